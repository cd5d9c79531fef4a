import type { Applet } from '@velko/records/applet';
import type { Plugin } from '@velko/records/plugin';

/** The installed channels, in their order. */
export const publishingPlugins = ({ plugins = [] }: Applet): Plugin[] =>
  plugins.flatMap(({ plugin }) => plugin ?? []).filter(({ selector }) => selector.includes('publishing'));
