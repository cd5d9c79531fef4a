import { type Call, one, type Resource, signedIn } from '../engine/resource.ts';
import type { Json } from '../engine/store.ts';
import { closedTo } from './access.ts';
import { ofPlugin, requireRight } from './rights.ts';
import { isShown, tagged } from './shown-objects.ts';

/** The type of a link that arrives from its target's side; none is stored with it. */
const INCOMING = 99;

/** An object with its links, nested as deep as the navigation asks: pages link to each other in circles. */
export function withLinks(object: Json, levels: number, call: Call): Json {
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

export const links: Record<string, Resource> = {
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
};
