import type { AppletMenuItem } from '@velko/records/applet-menu';
import { fieldsOf, type OpenedItem, toMenuItemBody, toMenuItemValues } from './menu-item-values';

const EDITED = 7;
const parent = { menu: { appletMenuId: 3 }, item: { appletMenuItemId: 20 } } as unknown as OpenedItem['parent'];
/** All that an item can hold, as if it had been of every kind in turn. */
const everything = {
  AppletId: 1,
  AppletObjectId: 2,
  AnchorAppletObjectId: 3,
  Tags: ['news', 'sport'],
  Url: 'top',
  Icon: 'fa-star',
  Name: 'Name',
  SortOrder: 4,
  IconViewMode: 2,
  IsInNewWindow: true,
};
const empty = { AppletId: null, AppletObjectId: null, AnchorAppletObjectId: null, Name: null, Url: null, Tags: null };

it.each([
  { kind: 'applet', menuItemType: 1, LinkType: 1, sent: { AppletId: 1, Name: 'Name', IconViewMode: 2 } },
  { kind: 'object', menuItemType: 2, LinkType: 1, sent: { AppletObjectId: 2, Name: 'Name', IconViewMode: 2 } },
  { kind: 'tagged objects', menuItemType: 2, LinkType: 2, sent: { AppletId: 1, Tags: 'news,sport', IconViewMode: 2 } },
  { kind: 'address', menuItemType: 3, LinkType: 1, sent: { Name: 'Name', Url: 'top', Icon: 'fa-star' } },
  { kind: 'label', menuItemType: 4, LinkType: 1, sent: { Name: 'Name', Icon: 'fa-star', Target: null } },
  {
    kind: 'anchor',
    menuItemType: 5,
    LinkType: 1,
    sent: { AppletObjectId: 2, AnchorAppletObjectId: 3, Name: 'Name', IconViewMode: 2 },
  },
  {
    kind: 'tagged anchors',
    menuItemType: 5,
    LinkType: 2,
    sent: { AppletObjectId: 2, Tags: 'news,sport', IconViewMode: 2 },
  },
  {
    kind: 'section',
    menuItemType: 5,
    LinkType: 3,
    sent: { AppletObjectId: 2, Name: 'Name', Url: 'top', Icon: 'fa-star' },
  },
])('stores of an item of the kind "$kind" only what it uses', ({ menuItemType, LinkType, sent }) => {
  expect(toMenuItemBody({ menuItemType, parent }, { ...everything, LinkType })).toEqual({
    ...empty,
    Icon: null,
    IconViewMode: 3,
    Target: '_blank',
    ...sent,
    AppletMenuItemId: 0,
    AppletMenuId: 3,
    SortOrder: 4,
    MenuItemType: menuItemType,
    parentAppletMenuItemId: 20,
  });
});

it.each([
  { stored: { menuItemType: 2, object: { appletId: 5 }, appletObjectId: 2 }, LinkType: 1, AppletId: 5 },
  { stored: { menuItemType: 2, appletId: 6, tags: 'news' }, LinkType: 2, AppletId: 6 },
  { stored: { menuItemType: 5, object: { appletId: 5 }, tags: 'news', url: 'top' }, LinkType: 2, AppletId: 5 },
  { stored: { menuItemType: 5, object: { appletId: 5 }, url: 'top' }, LinkType: 3, AppletId: 5 },
  { stored: { menuItemType: 5, object: null, appletId: null }, LinkType: 1, AppletId: EDITED },
])('opens $stored with link type $LinkType and applet $AppletId', ({ stored, LinkType, AppletId }) => {
  const item = stored as unknown as AppletMenuItem;
  const values = toMenuItemValues({ menuItemType: item.menuItemType, parent, item }, EDITED);
  expect(values).toMatchObject({ LinkType, AppletId });
  expect(fieldsOf(item.menuItemType, values.LinkType).includes('Tags')).toBe(!!item.tags);
});
