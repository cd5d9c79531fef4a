import type { Call } from '../engine/resource.ts';
import type { Json } from '../engine/store.ts';
import { closedTo } from './access.ts';
import { isObjectPublished } from './publishing.ts';

const tagsOf = (record: Json): string[] =>
  String(record['tags'] ?? '')
    .split(',')
    .filter(Boolean);

/** The applet's objects that carry one of the record's tags. */
export function tagged(record: Json, appletId: unknown, { api }: Call): Json[] {
  const tags = tagsOf(record);
  return api
    .where('appletobjects', 'appletId', appletId)
    .filter((object) => tagsOf(object).some((t) => tags.includes(t)));
}

/** Whether a page may be shown among others, which may be another applet's. */
export function isShown(object: Json | undefined, call: Call): object is Json {
  const applet = call.api.get('applets', object?.['appletId']);
  if (!object || !applet || !isObjectPublished(object, call)) return false;
  return !closedTo('appletobjects', object, call) && !closedTo('applets', applet, call);
}
