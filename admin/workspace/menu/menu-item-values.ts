import type { AppletMenuItem } from '@velko/records/applet-menu';
import { IconViewMode, linkTypeOf, MenuItemLinkType, MenuItemType } from '@velko/records/applet-menu';
import { tagsOf } from '@velko/records/tags';
import type { MenuNode } from './menu-node';

/** A new item, or a stored one, in the place where it stands or will stand. */
export interface OpenedItem {
  readonly menuItemType: number;
  readonly parent: MenuNode;
  readonly item?: AppletMenuItem;
}

/** What the form of an item holds. */
export interface MenuItemValues {
  LinkType: number;
  AppletId: number | null;
  AppletObjectId: number | null;
  AnchorAppletObjectId: number | null;
  Tags: string[];
  Url: string;
  Icon: string | null;
  Name: string;
  SortOrder: number | null;
  IconViewMode: number;
  IsInNewWindow: boolean;
}
export type MenuItemField = keyof MenuItemValues;

/** The fields that an item of this kind and link type has. */
export function fieldsOf(menuItemType: number, linkType: number): readonly MenuItemField[] {
  const all = ['SortOrder'] as const;
  if (menuItemType === MenuItemType.Label) return [...all, 'Icon', 'Name'];
  const link = [...all, 'IsInNewWindow'] as const;
  if (menuItemType === MenuItemType.External) return [...link, 'Icon', 'Name', 'Url'];
  const target = [...link, 'AppletId'] as const;
  if (menuItemType === MenuItemType.Applet) return [...target, 'Name', 'IconViewMode'];
  const isAnchor = menuItemType === MenuItemType.Anchor;
  const object = [...target, 'LinkType', ...(isAnchor ? (['AppletObjectId'] as const) : [])] as const;
  if (linkType === MenuItemLinkType.Dynamic) return [...object, 'Tags', 'IconViewMode'];
  if (linkType === MenuItemLinkType.Section) return [...object, 'Url', 'Icon', 'Name'];
  return [...object, isAnchor ? 'AnchorAppletObjectId' : 'AppletObjectId', 'Name', 'IconViewMode'];
}

export function toMenuItemValues({ menuItemType, item }: OpenedItem, editedAppletId: number): MenuItemValues {
  const isInApplet = menuItemType === MenuItemType.Object || menuItemType === MenuItemType.Anchor;
  return {
    LinkType: item ? linkTypeOf(item) : MenuItemLinkType.Static,
    AppletId: item?.object?.appletId ?? item?.appletId ?? (isInApplet ? editedAppletId : null),
    AppletObjectId: item?.appletObjectId ?? null,
    AnchorAppletObjectId: item?.anchorAppletObjectId ?? null,
    Tags: tagsOf(item ?? {}),
    Url: item?.url ?? '',
    Icon: item?.icon || null,
    Name: item?.name ?? '',
    SortOrder: item?.sortOrder ?? 1,
    IconViewMode: item?.iconViewMode ?? IconViewMode.None,
    IsInNewWindow: item?.target === '_blank',
  };
}

/** What the API wants: an item keeps nothing that its kind has no use for. */
export function toMenuItemBody({ menuItemType, item, parent }: OpenedItem, values: MenuItemValues) {
  const fields = fieldsOf(menuItemType, values.LinkType);
  const used = <K extends MenuItemField>(field: K) => (fields.includes(field) && values[field]) || null;
  const isFoundByObject = fields.includes('AppletObjectId'); // which belongs to one applet
  return {
    AppletMenuItemId: item?.appletMenuItemId ?? 0,
    AppletMenuId: parent.menu.appletMenuId,
    AppletId: isFoundByObject ? null : used('AppletId'),
    AppletObjectId: used('AppletObjectId'),
    AnchorAppletObjectId: used('AnchorAppletObjectId'),
    Name: used('Name'),
    Url: used('Url'),
    Tags: used('Tags')?.join(',') ?? null,
    SortOrder: values.SortOrder,
    Target: used('IsInNewWindow') ? '_blank' : null,
    Icon: used('Icon'),
    IconViewMode: used('IconViewMode') ?? IconViewMode.None,
    appletMenuItemGuid: item?.appletMenuItemGuid,
    parentAppletMenuItemId: parent.item?.appletMenuItemId ?? null,
    MenuItemType: menuItemType,
  };
}
