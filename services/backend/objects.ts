import type { Api } from '../engine/api.ts';
import {
  type Call,
  derived,
  many,
  one,
  Refusal,
  requireName,
  requirePeriod,
  type Resource,
  signedIn,
  single,
  uploadedFile,
} from '../engine/resource.ts';
import type { Json } from '../engine/store.ts';
import { accessFlags, closedTo } from './access.ts';
import { freeName } from './free-name.ts';
import { inLanguage } from './language.ts';
import { isObjectPublished } from './publishing.ts';
import { appletOf, asPart, hasPlugin, ofPlugin, onlyRead, requireRight } from './rights.ts';
import { freeUrl, urlFor } from './urls.ts';

/** The type of a link that arrives from its target's side; none is stored with it. */
const INCOMING = 99;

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

/** Copies an object with its widgets and texts. A text belongs to its widget by name, and the names carry the widgets' guids. */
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
    const settings = readSettings(widget['settings']);
    const text = texts.get(settings['textName']);
    if (!text) continue;
    const name = `Text_${String(placed['appletObjectWidgetGuid'])}`;
    api.add('appletobjecttexts', { ...parent, name, content: text['content'] });
    api.update('appletobjectwidgets', placed, { settings: JSON.stringify({ ...settings, textName: name }) });
  }
  return copy;
}
function readSettings(settings: unknown): Json {
  return (typeof settings === 'string' ? JSON.parse(settings || '{}') : (settings ?? {})) as Json;
}

function copyObjects(call: Call): Json[] {
  const { api, query } = call;
  const destination = api.find('applets', query['destinationAppletGuid'] ?? '', call);
  requireRight('create', destination, call, 'objects');
  const sources = query['appletObjectGuid']
    ? [api.find('appletobjects', query['appletObjectGuid'], call)]
    : api.where('appletobjects', 'appletId', api.find('applets', query['appletGuid'] ?? '', call)['appletId']);
  for (const source of sources) requireRight('read', api.get('applets', source['appletId']), call, 'objects');
  return sources.map((source) => copyObject(api, source, destination['appletId'], query['removeTags'] !== 'true'));
}

/** An object with its links, nested as deep as the navigation asks: pages link to each other in circles. */
function withLinks(object: Json, levels: number, call: Call): Json {
  const rows = call.api.where('appletobjectlinks', 'appletObjectId', object['appletObjectId']);
  const links = rows
    .flatMap((link) => expandLink(link, call))
    .map((link) => {
      const target = link['targetObject'] as Json | undefined;
      const isObject = link['linkType'] === 2 && target;
      if (!isObject) return link;
      return { ...link, url: target['url'], targetObject: levels > 1 ? withLinks(target, levels - 1, call) : target };
    });
  return { ...object, links };
}

/** A link's targets. One that names tags stands for a link to each object that carries them. */
function expandLink(link: Json, call: Call): Json[] {
  const { api } = call;
  const object = api.get('appletobjects', link['targetAppletObjectId']);
  if (link['linkType'] === 1) {
    const applet = api.get('applets', link['targetAppletId']);
    if (!applet || closedTo('applets', applet, call)) return [];
    return [{ ...link, targetApplet: withDomain(applet, call) }];
  }
  if (link['linkType'] !== 2 && link['linkType'] !== 4) return [link];
  if (link['targetAppletObjectId']) {
    return isShown(object, call) ? [{ ...link, targetObject: withApplet(object, call) }] : [];
  }
  const appletId = link['targetAppletId'] ?? api.get('appletobjects', link['appletObjectId'])?.['appletId'];
  return tagged(link, appletId, call)
    .filter((each) => isShown(each, call))
    .map((each) => ({ ...link, name: each['name'], targetObject: withApplet(each, call) }));
}
const withApplet = (object: Json, call: Call): Json => ({
  ...object,
  applet: withDomain(call.api.get('applets', object['appletId'])!, call),
});
function withDomain(applet: Json, { api }: Call): Json {
  const [domain] = api.where('appletdomains', 'appletId', applet['appletId']);
  return domain ? { ...applet, domain } : applet;
}

/**
 * A widget leaves its page with its plug-in, and is back with it: what visitors send, order or book would wait unseen. The
 * widget editor still shows it. Pictures and documents are the page's own, whatever looks after them.
 */
function requirePluginOf(widget: Json, call: Call): void {
  const { api } = call;
  const plugin = api.get('plugins', api.get('widgets', widget['widgetId'])?.['pluginId']);
  if (!plugin || plugin['selector'] === 'media') return;
  const applet = appletOf('appletobjectwidgets', widget, call);
  if (!hasPlugin(plugin['selector'], applet, call)) throw new Refusal(404, 'Its plug-in is not installed');
}

export const objects: Record<string, Resource> = {
  appletobjects: {
    record: 'AppletObject',
    parent: 'applets',
    isPublic: true,
    relations: {
      applet: one('applets'),
      layoutTemplate: one('layouttemplates'),
      widgets: many('appletobjectwidgets'),
      texts: many('appletobjecttexts'),
      links: many('appletobjectlinks'),
      seo: single('appletobjectseo'),
      portal: single('appletobjectportals'),
      domain: single('appletobjectdomains'),
      qrCode: single('appletobjectqrcodes'),
      facebook: single('appletobjectfacebook'),
      ios: single('appletobjectios'),
      android: single('appletobjectandroid'),
      userGrants: many('appletobjectuserpermissions'),
    },
    find: (key, call) => {
      const { api, query } = call;
      if (query['appletObjectGuid']) return api.byGuid('appletobjects', query['appletObjectGuid']);
      const applet = api.find('applets', query['appletUrl'] ?? '', call);
      return api.where('appletobjects', 'url', key).find((object) => object['appletId'] === applet['appletId']);
    },
    select(own, call) {
      const { query, includes } = call;
      const term = query['searchTerm']?.toLowerCase();
      const found = term === undefined ? own : own.filter((object) => matches(object, term, call));
      if (!includes['links']) return found;
      return found.map((object) => withLinks(object, Number(query['linkLevels'] ?? 1), call));
    },
    guard(right, object, call) {
      if (right !== 'read') return requireRight(right, call.api.get('applets', object['appletId']), call, 'objects');
      const refusal = closedTo('appletobjects', object, call);
      if (refusal) throw refusal;
      if (!isObjectPublished(object, call)) throw new Refusal(403, 'This page is not published');
    },
    prepare(object, call, before) {
      const { api } = call;
      const values: Json = { ...before, ...object };
      requireName(values, 'An object needs a name');
      requirePeriod(object, before, ['publishStartDate', 'publishEndDate']);
      const isRival = (other: Json) =>
        other['appletId'] === values['appletId'] && other['appletObjectId'] !== before?.['appletObjectId'];
      const picture = values['coverImageFileName'];
      const isSame = (picture || '') === (before?.['coverImageFileName'] || '');
      const cover = isSame ? values['coverImage'] : picture && `{origin}/files/${picture}`;
      const [plain] = api.where('layouttemplates', 'type', 2);
      const layoutTemplateId = plain?.['layoutTemplateId'];
      return {
        ...(before ? {} : { layoutTemplateId, isPublished: true, publishStartDate: new Date().toISOString() }),
        ...object,
        files: object['files'] ?? before?.['files'], // null says that they were not sent
        ...accessFlags(api.get('applets', values['appletId']), object, call, before),
        url: urlFor(api, 'appletobjects', values, isRival, 'object of this applet'),
        coverImage: cover || null,
        coverImageThumbnail: cover || null,
      };
    },
    derive: (object) => ({ ...object, thumbnail: { thumbnailPath: object['coverImageThumbnail'] ?? null } }),
    actions: { 'GET copy': copyObjects, 'POST upload': uploadedFile }, // coverimage
  },
  appletobjectseo: {
    record: 'AppletObjectSEO',
    parent: 'appletobjects',
    isSingle: true,
    guard: asPart(ofPlugin('seo')),
  },

  layouttemplates: {
    record: 'LayoutTemplate',
    isPublic: true,
    guard: onlyRead,
    derive: inLanguage,
    list: ({ api, query }) =>
      query['type'] ? api.where('layouttemplates', 'type', Number(query['type'])) : api.all('layouttemplates'),
  },
  widgets: {
    record: 'Widget',
    guard: onlyRead,
    derive: inLanguage,
    select: (widgets) => widgets.filter(({ isRetired }) => !isRetired),
  },
  appletobjectwidgets: {
    record: 'AppletObjectWidget',
    parent: 'appletobjects',
    order: 'sortOrder',
    relations: { widget: one('widgets') },
    guard(right, widget, call, name) {
      asPart(ofPlugin('objects'))(right, widget, call, name);
      if (right === 'read' && call.query['publishingChannel']) requirePluginOf(widget, call);
    },
  },
  appletobjecttexts: {
    record: 'AppletObjectText',
    parent: 'appletobjects',
    isPublic: true,
    guard: asPart(ofPlugin('objects')),
  },
  appletobjectlinks: {
    record: 'AppletObjectLink',
    parent: 'appletobjects',
    isPublic: true,
    order: 'sortOrder',
    relations: {
      object: one('appletobjects'),
      targetObject: one('appletobjects', 'targetAppletObjectId'),
      targetApplet: one('applets', 'targetAppletId'),
    },
    guard: ofPlugin('links', 'objects'),
    prepare(link, call, before) {
      if (link['linkType'] !== INCOMING) return link;
      // Written from its target's side, where it may get another source.
      const source = call.api.get('appletobjects', link['appletObjectId']);
      const applet = call.api.get('applets', source?.['appletId']);
      requireRight(before ? 'edit' : 'create', applet, call, 'links', 'objects');
      return { ...link, linkType: before?.['linkType'] ?? 2 };
    },
    actions: {
      'GET targetlinks': (call) => {
        signedIn(call);
        const { api, args, includes } = call;
        const target = api.find('appletobjects', args[0] ?? '', call);
        const links = api.where('appletobjectlinks', 'targetAppletObjectId', target['appletObjectId']);
        return links.map((link) => api.expand('appletobjectlinks', link, call, includes));
      },
    },
    // The link manager reads them as they are stored; the widget, which names its channel, with their targets.
    select: (links, call) =>
      call.query['publishingChannel'] === undefined ? links : links.flatMap((link) => expandLink(link, call)),
  },

  appletmenus: {
    record: 'AppletMenu',
    parent: 'applets',
    isSingle: true,
    isPublic: true,
    relations: { items: many('appletmenuitems') },
    guard: ofPlugin('applet-menu'),
  },
  appletmenuitems: {
    record: 'AppletMenuItem',
    parent: 'appletmenus',
    isPublic: true,
    order: 'sortOrder',
    relations: {
      applet: one('applets'),
      object: one('appletobjects'),
      anchorObject: one('appletobjects', 'anchorAppletObjectId'),
      childrenMenuItems: many('appletmenuitems', 'parentAppletMenuItemId'),
      taggedObjects: derived('appletobjects', (item, call) => {
        if (!item['tags']) return undefined;
        const page = call.api.get('appletobjects', item['appletObjectId']);
        return tagged(item, item['appletId'] ?? page?.['appletId'], call).filter((object) => isShown(object, call));
      }),
    },
    select(items, call) {
      const { api, query } = call;
      const parent = query['parentAppletMenuItemGuid']
        ? api.find('appletmenuitems', query['parentAppletMenuItemGuid'], call)['appletMenuItemId']
        : null;
      return items
        .filter((item) => (item['parentAppletMenuItemId'] ?? null) === parent)
        .filter((item) => !item['appletObjectId'] || isShown(api.get('appletobjects', item['appletObjectId']), call));
    },
    derive: (item, { api }) => ({
      ...item,
      hasChildrenMenuItems: api.where('appletmenuitems', 'parentAppletMenuItemId', item['appletMenuItemId']).length > 0,
    }),
  },
};

function matches(object: Json, term: string, { api, query }: Call): boolean {
  const texts =
    query['useFreeTextSearch'] === 'true'
      ? api.where('appletobjecttexts', 'appletObjectId', object['appletObjectId']).map((text) => text['content'])
      : [];
  const words = [object['name'], object['description'], ...texts].join(' ').replace(/<[^>]*>/g, ' ');
  return words.toLowerCase().includes(term);
}
