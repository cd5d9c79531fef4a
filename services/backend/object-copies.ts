import { readSettings } from '../../records/layout-template.ts';
import type { Api } from '../engine/api.ts';
import type { Call } from '../engine/resource.ts';
import type { Json } from '../engine/store.ts';
import { copyReaders } from './access.ts';
import { freeName } from './free-name.ts';
import { requireRight } from './rights.ts';
import { freeUrl } from './urls.ts';

/** Copies an object with its widgets, texts and readers. A text belongs to its widget by name, and the names carry the widgets' guids. */
export function copyObject(api: Api, source: Json, appletId: unknown, withTags = true): Json {
  const { appletObjectId, tags } = source;
  const isRival = (other: Json) => other['appletId'] === appletId;
  const url = freeUrl(api, 'appletobjects', String(source['url'] || source['name']), isRival);
  const name = freeName(source, api.where('appletobjects', 'appletId', appletId));
  const copy = api.copy('appletobjects', source, { appletId, name, url, tags: withTags ? tags : '' });
  const parent = { appletObjectId: copy['appletObjectId'] };
  const texts = new Map(
    api.where('appletobjecttexts', 'appletObjectId', appletObjectId).map((text) => [text['name'], text]),
  );
  for (const widget of api.where('appletobjectwidgets', 'appletObjectId', appletObjectId)) {
    const placed = api.copy('appletobjectwidgets', widget, parent);
    const settings = readSettings<Json>(widget['settings'] as string);
    const text = texts.get(settings['textName']);
    if (!text) continue;
    const name = `Text_${String(placed['appletObjectWidgetGuid'])}`;
    api.add('appletobjecttexts', { ...parent, name, content: text['content'] });
    api.update('appletobjectwidgets', placed, { settings: JSON.stringify({ ...settings, textName: name }) });
  }
  return copyReaders('appletobjects', source, copy, api);
}

/** Copies one object, or all of an applet, into an applet. */
export function copyObjects(call: Call): Json[] {
  const { api, query } = call;
  const destination = api.find('applets', query['destinationAppletGuid'] ?? '', call);
  requireRight('create', destination, call, 'objects');
  const sources = query['appletObjectGuid']
    ? [api.find('appletobjects', query['appletObjectGuid'], call)]
    : api.where('appletobjects', 'appletId', api.find('applets', query['appletGuid'] ?? '', call)['appletId']);
  for (const source of sources) requireRight('read', api.get('applets', source['appletId']), call, 'objects');
  return sources.map((source) => copyObject(api, source, destination['appletId'], query['removeTags'] !== 'true'));
}
