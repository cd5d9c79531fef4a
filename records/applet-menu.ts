import type { Applet } from './applet';
import type { AppletObject } from './applet-object';

/** The menu of one applet: a tree of items, read level by level. */
export interface AppletMenu {
  appletMenuId: number;
  appletMenuGuid: string;
  appletId: number;
  name: string;
}

export const MenuItemType = { Applet: 1, Object: 2, External: 3, Label: 4, Anchor: 5 } as const;
/** How an object or an anchor item finds what it leads to. Not stored: it follows from the item. */
export const MenuItemLinkType = { Static: 1, Dynamic: 2, Section: 3 } as const;
/** Which picture of its target stands beside an item's name. */
export const IconViewMode = { Icon: 1, Thumbnail: 2, None: 3 } as const;

export interface AppletMenuItem {
  appletMenuItemId: number;
  appletMenuItemGuid: string;
  appletMenuId: number;
  parentAppletMenuItemId: number | null;
  menuItemType: number;
  /** Its own, or the one whose tagged objects it lists. */
  appletId: number | null;
  /** The object that it opens; for an anchor the page that holds it. */
  appletObjectId: number | null;
  anchorAppletObjectId: number | null;
  /** None on items that list tagged objects: those show their own. */
  name: string | null;
  /** An outside address, or the name of a section on the page. */
  url: string | null;
  /** Joined by ",". */
  tags: string | null;
  sortOrder: number;
  target: string | null;
  icon: string | null;
  iconViewMode: number;
  hasChildrenMenuItems: boolean;
  applet?: Applet | null;
  object?: AppletObject | null;
  anchorObject?: AppletObject | null;
  /** Only on items with tags: the item stands once for each of them. */
  taggedObjects?: AppletObject[] | null;
}

/** The link type of a stored object or anchor item. */
export function linkTypeOf({ menuItemType, object, tags, url }: AppletMenuItem): number {
  if (menuItemType === MenuItemType.Object) return tags && !object ? MenuItemLinkType.Dynamic : MenuItemLinkType.Static;
  if (tags) return MenuItemLinkType.Dynamic;
  return url ? MenuItemLinkType.Section : MenuItemLinkType.Static;
}
