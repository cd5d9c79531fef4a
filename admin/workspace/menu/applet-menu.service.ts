import { inject, Injectable } from '@angular/core';
import { address, query } from '@velko/core/api/address';
import { ApiService } from '@velko/core/api/api.service';
import type { Applet } from '@velko/records/applet';
import type { AppletMenu, AppletMenuItem } from '@velko/records/applet-menu';
import type { MenuItemBody } from './menu-item-values';

/** The client of an applet's menu. Its items are read one level at a time. */
@Injectable({ providedIn: 'root' })
export class AppletMenuService {
  private readonly api = inject(ApiService);

  /** Null when the applet has none. */
  getMenu(appletGuid: string): Promise<AppletMenu | null> {
    return this.api.get(address`api/appletmenus/${appletGuid}`);
  }
  postMenu({ appletId, name }: Applet): Promise<AppletMenu> {
    return this.api.post('api/appletmenus', { appletId, name });
  }

  /** Without a parent the items of the top level. */
  getMenuItems({ appletMenuGuid }: AppletMenu, parent?: AppletMenuItem): Promise<AppletMenuItem[]> {
    const values = {
      parentAppletMenuItemGuid: parent?.appletMenuItemGuid ?? '',
      includes: 'Applet,Object,AnchorObject',
    };
    return this.api.get(address`api/appletmenuitems/${appletMenuGuid}` + query(values));
  }
  postMenuItem(item: MenuItemBody): Promise<AppletMenuItem> {
    return this.api.post('api/appletmenuitems', item);
  }
  /** Others may have changed the rest of the item meanwhile. */
  putMenuItem(appletMenuItemGuid: string, changes: Partial<MenuItemBody>): Promise<void> {
    return this.api.put(address`api/appletmenuitems/${appletMenuItemGuid}`, { ...changes, appletMenuItemGuid });
  }
  deleteMenuItem(appletMenuItemGuid: string): Promise<void> {
    return this.api.delete(address`api/appletmenuitems/${appletMenuItemGuid}`);
  }
}
