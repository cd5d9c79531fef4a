import type { ChannelGroup } from '../../records/message-channel.ts';
import { packageNames } from '../../records/packages.ts';
import type { Resources } from '../engine/records.ts';
import type { Right } from '../engine/resource.ts';
import type { Json } from '../engine/store.ts';
import type { Words } from '../sample/applet-sample.ts';
import * as plugins from './plugins.ts';

/** What a plug-in brings to the local services. */
export interface LocalPlugin {
  /** Its resources, below /<name>/api/. Without any the backend has them. */
  readonly api?: Resources;
  /** As what the admin offers it: maps and drawings are one package. */
  readonly kinds: readonly PluginKind[];
  /** They come with the first of its kinds, or with the one whose selector they name as `plugin`. */
  readonly widgets?: readonly Json[];
  /** Sample records by the names of their resources, each of which may refer to earlier ones. */
  samples?(): readonly Readonly<Record<string, readonly Json[]>>[];
}
export interface PluginKind {
  readonly name: Words;
  readonly icon: string;
  readonly description: Words;
  readonly selector: string;
  /** Its segment in addresses, where that isn't its selector. */
  readonly url?: string;
  readonly isForObject?: boolean;
  readonly isForApplet?: boolean;
  /** Which rights there are on it, where those aren't all four. */
  readonly rights?: readonly Right[];
  /** To which channels its messages go. */
  readonly channelTypes?: ChannelGroup;
}

/** In the order in which the admin offers them. A function, since samples may ask while they are still being loaded. */
export const localPlugins = (): LocalPlugin[] =>
  packageNames.flatMap((name) => (plugins as Partial<Record<string, LocalPlugin>>)[name] ?? []);
