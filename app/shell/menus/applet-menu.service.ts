import { inject, Injectable } from '@angular/core';
import { address, query } from '@velko/core/api/address';
import type { Applet } from '@velko/records/applet';
import type { AppletMenu, AppletMenuItem } from '@velko/records/applet-menu';
import type { AppletObject, AppletObjectLink } from '@velko/records/applet-object';
import { SharedReads } from '@velko/viewer/program/shared-reads';
import { AppGlobals } from '@velko/viewer/session/app-globals';
import { MenuEntries } from './menu-entries';
import { MenuNode, type ReadNodes } from './menu-node';
import { menuLinks, topLevelObjects } from './top-level-objects';

const ITEM_INCLUDES =
  'Applet.Domain,Object,Object.Applet.Domain,AnchorObject,AnchorObject.Applet,AnchorObject.Applet.Domain,' +
  'TaggedObjects,TaggedObjects.Applet,TaggedObjects.Applet.Domain';
const OBJECT_INCLUDES = 'Links.TargetObject.Applet.Domain,Links.TargetApplet.Domain,Links.TaggedObject.Applet.Domain';

/** The menu that was built for an applet, or else one made of its objects and their links. */
interface LoadedMenu {
  readonly isBuilt: boolean;
  readonly nodes: readonly MenuNode[];
}

@Injectable({ providedIn: 'root' })
export class AppletMenuService {
  private readonly entries = inject(MenuEntries);
  private readonly globals = inject(AppGlobals);
  private readonly reads = inject(SharedReads);

  async getMenu(applet: Applet, linkLevels: number): Promise<LoadedMenu> {
    const menu = await this.reads.get<AppletMenu | null>(address`api/appletmenus/${applet.appletGuid}`);
    if (menu) return { isBuilt: true, nodes: await this.getItems(menu) };
    return { isBuilt: false, nodes: await this.getObjects(applet, linkLevels) };
  }

  private async getItems(menu: AppletMenu, parent?: AppletMenuItem): Promise<MenuNode[]> {
    const values = {
      parentAppletMenuItemGuid: parent?.appletMenuItemGuid ?? '',
      publishingChannel: this.globals.publishingChannel() ?? '',
      includes: ITEM_INCLUDES,
    };
    const items = await this.reads.get<AppletMenuItem[]>(
      address`api/appletmenuitems/${menu.appletMenuGuid}` + query(values),
    );
    return items
      .toSorted((a, b) => a.sortOrder - b.sortOrder)
      .map((item) => {
        const readChildren = item.hasChildrenMenuItems ? () => this.getItems(menu, item) : undefined;
        return new MenuNode(this.entries.ofItem(item), readChildren);
      });
  }

  private async getObjects(applet: Applet, linkLevels: number): Promise<MenuNode[]> {
    const values = {
      publishingChannel: this.globals.publishingChannel() ?? '',
      includes: OBJECT_INCLUDES,
      linkLevels: linkLevels || undefined,
    };
    const objects = await this.reads.get<AppletObject[]>(address`api/appletobjects/${applet.url}` + query(values));
    // The parts of a single page all stand in its menu, though the page leads to each of them.
    const { isSpa } = this.globals.getAppletLayoutTemplate()?.settings ?? {};
    return topLevelObjects(objects, isSpa ? 0 : linkLevels).map(
      (object) => new MenuNode([this.entries.ofObject(object, applet)], this.linksOf(object, applet, linkLevels - 1)),
    );
  }

  /** The level below an object: its links, while there are levels left to show. */
  private linksOf(object: AppletObject | null | undefined, applet: Applet, levels: number): ReadNodes | undefined {
    const links = levels > 0 ? menuLinks(object) : [];
    const nodeOf = (link: AppletObjectLink) =>
      new MenuNode([this.entries.ofLink(link, applet)], this.linksOf(link.targetObject, applet, levels - 1));
    return links.length ? () => Promise.resolve(links.map(nodeOf)) : undefined;
  }
}
