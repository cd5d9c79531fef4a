import {
  type Call,
  many,
  one,
  Refusal,
  requireName,
  requirePeriod,
  type Resource,
  single,
  uploadedFile,
} from '../engine/resource.ts';
import type { Json } from '../engine/store.ts';
import { accessFlags, closedTo } from './access.ts';
import { inLanguage } from './language.ts';
import { withLinks } from './links.ts';
import { copyObjects } from './object-copies.ts';
import { isObjectPublished } from './publishing.ts';
import { appletOf, asPart, hasPlugin, ofPlugin, onlyRead, requireRight } from './rights.ts';
import { urlFor } from './urls.ts';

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
    /** Places know the page to which they lead by its address only. */
    dropped({ appletId, url }, records) {
      const applet = records.get('applets', appletId);
      for (const place of records.where('places', 'targetAppletObjectUrl', url)) {
        const isOwn = records.get('maps', place['mapId'])?.['appletGuid'] === applet?.['appletGuid'];
        if (isOwn) records.update('places', place, { targetAppletObjectUrl: null });
      }
    },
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
};

function matches(object: Json, term: string, { api, query }: Call): boolean {
  const texts =
    query['useFreeTextSearch'] === 'true'
      ? api.where('appletobjecttexts', 'appletObjectId', object['appletObjectId']).map((text) => text['content'])
      : [];
  const words = [object['name'], object['description'], ...texts].join(' ').replace(/<[^>]*>/g, ' ');
  return words.toLowerCase().includes(term);
}
