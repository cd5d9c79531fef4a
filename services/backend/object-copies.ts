import { readSettings } from '../../records/layout-template.ts';
import type { Api } from '../engine/api.ts';
import type { Call } from '../engine/resource.ts';
import type { Json } from '../engine/store.ts';
import { copyReaders } from './access.ts';
import { freeName } from './free-name.ts';
import { requireRight } from './rights.ts';
import { freeUrl } from './urls.ts';

/** Copies an object with its widgets, texts and readers. A text belongs to its widget by name, and the names carry the widgets' guids. */
function copyObject(api: Api, source: Json, appletId: unknown, withTags: boolean): Json {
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

/** Copies objects of an applet with their links: what links to one that is copied too leads to its copy. */
export function copyWithLinks(api: Api, sources: readonly Json[], appletId: unknown, withTags = true): Json[] {
  const copies = sources.map((source) => copyObject(api, source, appletId, withTags));
  const idOfCopy = new Map(
    sources.map((source, index) => [source['appletObjectId'], copies[index]!['appletObjectId']]),
  );
  for (const source of sources) {
    for (const link of api.where('appletobjectlinks', 'appletObjectId', source['appletObjectId'])) {
      const { targetAppletId, targetAppletObjectId } = link;
      api.copy('appletobjectlinks', link, {
        appletObjectId: idOfCopy.get(source['appletObjectId']),
        targetAppletId: targetAppletId === source['appletId'] ? appletId : targetAppletId,
        targetAppletObjectId: idOfCopy.get(targetAppletObjectId) ?? targetAppletObjectId,
      });
    }
  }
  return copies;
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
  return copyWithLinks(api, sources, destination['appletId'], query['removeTags'] !== 'true');
}
