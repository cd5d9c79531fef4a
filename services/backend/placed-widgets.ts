import { readSettings } from '../../records/layout-template.ts';
import type { Records } from '../engine/records.ts';
import type { Json } from '../engine/store.ts';

/** The settings of all widgets of a kind that stand on the pages of an applet, which any of its records may name. */
export function placedWidgets(selector: string, { appletId }: Json, api: Records): Json[] {
  const kinds = new Set(api.where('widgets', 'selector', selector).map(({ widgetId }) => widgetId));
  return api
    .where('appletobjects', 'appletId', appletId)
    .flatMap((object) => api.ownedBy('appletobjects', object, 'appletobjectwidgets'))
    .filter(({ widgetId }) => kinds.has(widgetId))
    .map((widget) => readSettings<Json>(widget['settings'] as string));
}
