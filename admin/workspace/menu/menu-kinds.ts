import { type AppletMenuItem, IconViewMode, MenuItemType } from '@velko/records/applet-menu';

/** The kinds of menu items, as they are offered. */
export const KINDS = [
  { menuItemType: MenuItemType.Object, name: 'applet-menu.component.html.Object', icon: 'fa-file-text-o' },
  { menuItemType: MenuItemType.Anchor, name: 'applet-menu.component.html.Anchor', icon: 'fa-anchor' },
  { menuItemType: MenuItemType.Applet, name: 'applet-menu.component.html.Applet', icon: 'fa-th-large' },
  { menuItemType: MenuItemType.External, name: 'applet-menu.component.html.External link', icon: 'fa-external-link' },
  { menuItemType: MenuItemType.Label, name: 'applet-menu.component.html.Label', icon: 'fa-tag' },
] as const;

export const kindOf = (menuItemType: number) => KINDS.find((kind) => kind.menuItemType === menuItemType) ?? KINDS[0];

/** The picture or glyph that visitors see beside the item; without one that of its kind. */
export function pictureOf(item: AppletMenuItem): { readonly picture?: string; readonly icon: string } {
  const { applet, object, anchorObject, iconViewMode } = item;
  const target = anchorObject ?? object;
  const icon = item.icon || (iconViewMode === IconViewMode.Icon && target?.icon) || kindOf(item.menuItemType).icon;
  if (iconViewMode === IconViewMode.None) return { icon };
  const thumbnail = target?.coverImageThumbnail ?? applet?.coverImagePortraitThumbnail;
  const picture = iconViewMode === IconViewMode.Thumbnail ? thumbnail : applet?.icon;
  return picture ? { icon, picture } : { icon };
}
