import { computed, inject, Injectable } from '@angular/core';
import { linkAddress } from '@velko/core/markup/addresses';
import type { Applet } from '@velko/records/applet';
import { type AppletMenuItem, IconViewMode, MenuItemType } from '@velko/records/applet-menu';
import { type AppletObject, type AppletObjectLink, LinkType } from '@velko/records/applet-object';
import { AppletAddress } from '@velko/viewer/page/applet-address';
import { AppGlobals } from '@velko/viewer/session/app-globals';

/** One entry of a menu: what it shows and where it leads. Without an address it is a heading. */
export interface MenuEntry {
  readonly name: string;
  readonly address?: string;
  /** The window in which it opens. */
  readonly target?: string | null;
  /** The id of the element to which it scrolls. */
  readonly anchor?: string | null;
  readonly leadsOutside?: boolean;
  /** A glyph's class in the icon font, or else the address of a picture. */
  readonly icon?: string | null;
  readonly picture?: string | null;
  /** The object that it stands for in a menu made of objects. */
  readonly objectUrl?: string;
}

/** Makes the entries of menus out of records. */
@Injectable({ providedIn: 'root' })
export class MenuEntries {
  private readonly addresses = inject(AppletAddress);
  private readonly globals = inject(AppGlobals);
  /** The applet shows its objects as parts of one page. */
  private readonly isSpa = computed(() => !!this.globals.getAppletLayoutTemplate()?.settings.isSpa);

  /** An item that lists tagged objects stands once for each of them. */
  ofItem(item: AppletMenuItem): MenuEntry[] {
    const { taggedObjects } = item;
    return taggedObjects ? taggedObjects.map((object) => this.ofTarget(item, object)) : [this.ofTarget(item)];
  }

  ofObject(object: AppletObject, applet: Applet): MenuEntry {
    const { name, icon } = object;
    return { name, icon, picture: object.coverImageThumbnail, ...this.toObject(applet, object.url) };
  }

  ofLink(link: AppletObjectLink, applet: Applet): MenuEntry {
    const { name, targetApplet, targetObject } = link;
    if (link.linkType === LinkType.Applet) {
      const address = targetApplet ? this.addresses.of(targetApplet) : undefined;
      return { name, address, picture: targetApplet?.coverImagePortraitThumbnail };
    }
    const url = link.url || targetObject?.url;
    const picture = targetObject?.coverImageThumbnail;
    const owner = targetObject?.applet ?? applet;
    return { name, icon: targetObject?.icon, picture, ...(url ? this.toObject(owner, url) : {}) };
  }

  /** The entry stands for the object on screen, or for the part of a single page that is in view. */
  isActive({ objectUrl }: MenuEntry): boolean {
    return !!objectUrl && objectUrl === (this.isSpa() ? this.globals.objectInView() : this.globals.object()?.url);
  }

  private ofTarget(item: AppletMenuItem, tagged?: AppletObject): MenuEntry {
    const { applet, object, anchorObject, iconViewMode, icon, target } = item;
    const name = tagged?.name ?? item.name ?? '';
    switch (item.menuItemType) {
      case MenuItemType.Applet: {
        const address = applet ? this.addresses.of(applet) : undefined;
        const thumbnail = iconViewMode === IconViewMode.Thumbnail && applet?.coverImagePortraitThumbnail;
        const hasPicture = iconViewMode !== IconViewMode.None;
        return { name, address, target, picture: hasPicture ? thumbnail || applet?.icon : null };
      }
      case MenuItemType.Object: {
        const shown = tagged ?? object;
        const owner = applet ?? shown?.applet;
        const address = shown && owner ? this.addresses.of(owner, shown.url) : undefined;
        return { name, address, target, ...pictureOf(shown, iconViewMode) };
      }
      case MenuItemType.Anchor: {
        const page = object ?? tagged;
        const owner = applet ?? page?.applet;
        const anchor = item.url || (tagged ?? anchorObject)?.url;
        const address = page && owner ? this.addresses.of(owner, page.url, anchor) : undefined;
        return { name, address, target, anchor, icon, ...pictureOf(tagged ?? anchorObject ?? object, iconViewMode) };
      }
      case MenuItemType.External:
        return { name, address: linkAddress(item.url), target, leadsOutside: true, icon };
      default:
        return { name, icon };
    }
  }

  private toObject(applet: Applet, objectUrl: string): Pick<MenuEntry, 'address' | 'anchor' | 'objectUrl'> {
    if (applet.appletId !== this.globals.applet()?.appletId) return { address: this.addresses.of(applet, objectUrl) };
    if (!this.isSpa()) return { address: this.addresses.of(applet, objectUrl), objectUrl };
    return { address: this.addresses.of(applet, null, objectUrl), anchor: objectUrl, objectUrl };
  }
}

function pictureOf(object: AppletObject | null | undefined, mode: number): Pick<MenuEntry, 'icon' | 'picture'> {
  if (mode === IconViewMode.Icon && object?.icon) return { icon: object.icon };
  if (mode === IconViewMode.Thumbnail && object?.coverImageThumbnail) return { picture: object.coverImageThumbnail };
  return {};
}
