import { Injectable } from '@angular/core';
import { address, query } from '@velko/core/api/address';
import { RecordClient } from '@velko/core/api/record-client';
import type { Applet } from '@velko/records/applet';
import type { AppletMenu, AppletMenuItem } from '@velko/records/applet-menu';

/** The client of the items of an applet's menu, which are read one level at a time, and of the menu itself. */
@Injectable({ providedIn: 'root' })
export class AppletMenuService extends RecordClient<AppletMenuItem, 'appletMenuItemGuid'> {
  constructor() {
    super({ api: 'backend', path: 'api/appletmenuitems', guid: 'appletMenuItemGuid', write: (item) => item });
  }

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
}
