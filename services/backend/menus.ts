import { derived, many, one, Refusal, type Resource } from '../engine/resource.ts';
import { ofPlugin } from './rights.ts';
import { isShown, tagged } from './shown-objects.ts';

export const menus: Record<string, Resource> = {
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
      // The menu editor names no channel: there an item outlives what it led to, with all below it, and can lead elsewhere.
      const isEdited = query['publishingChannel'] === undefined;
      return items
        .filter((item) => (item['parentAppletMenuItemId'] ?? null) === parent)
        .filter(({ appletId, appletObjectId }) => {
          if (!appletObjectId) return isEdited || !appletId || !!api.get('applets', appletId);
          const object = api.get('appletobjects', appletObjectId);
          return object ? isShown(object, call) : isEdited;
        });
    },
    prepare(item, { api }) {
      const parent = item['parentAppletMenuItemId'];
      if (parent && !api.get('appletmenuitems', parent)) throw new Refusal(404); // nobody would ever find the item
      return item;
    },
    derive: (item, { api }) => ({
      ...item,
      hasChildrenMenuItems: api.where('appletmenuitems', 'parentAppletMenuItemId', item['appletMenuItemId']).length > 0,
    }),
  },
};
