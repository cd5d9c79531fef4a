import type { WidgetTable } from '@velko/viewer/program/viewer-program';

/** The widgets that the app shows. Each is downloaded with the first object that holds one. */
export const widgets: WidgetTable = {
  'text-widget': () => import('@velko/viewer/renderers/text/text.component').then((m) => m.TextComponent),
};
