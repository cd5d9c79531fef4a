import { inject, Injectable } from '@angular/core';
import { address, query } from '@velko/core/api/address';
import { ApiService } from '@velko/core/api/api.service';
import type {
  AppletPluginSubscriptionMemberPermission,
  AppletSubscriptionMemberPermission,
} from '@velko/records/member-permission';
import type { Rights } from '@velko/records/plugin';
import type { HolderKind } from './right-holders';

/** The client of the rights that members and their groups hold on applets. */
@Injectable({ providedIn: 'root' })
export class RightsService {
  private readonly api = inject(ApiService);

  getRights({ path, includes }: HolderKind, appletGuid: string): Promise<AppletSubscriptionMemberPermission[]> {
    const rows = address`api/appletsubscriptionmemberpermissions/${path}/${appletGuid}`;
    return this.api.get(rows + query({ includes }));
  }
  /** Lets a member, or a group of them, read the applet. */
  postRights({ idKey }: HolderKind, appletId: number, holderId: number): Promise<AppletSubscriptionMemberPermission> {
    return this.api.post('api/appletsubscriptionmemberpermissions', {
      read: true,
      appletSubscriptionMemberPermissionId: 0,
      appletId,
      [idKey]: holderId,
    });
  }
  putRights(row: AppletSubscriptionMemberPermission, { read, edit, delete: mayDelete }: Rights): Promise<void> {
    const { appletSubscriptionMemberPermissionGuid: guid } = row;
    return this.api.put(address`api/appletsubscriptionmemberpermissions/${guid}`, {
      AppletSubscriptionMemberPermissionId: row.appletSubscriptionMemberPermissionId,
      AppletId: row.appletId,
      ...(row.subscriptionMemberId
        ? { SubscriptionMemberId: row.subscriptionMemberId }
        : { SubscriptionMemberGroupId: row.subscriptionMemberGroupId }),
      Read: read,
      Edit: edit,
      Delete: mayDelete,
      AppletSubscriptionMemberPermissionGuid: guid,
    });
  }
  deleteRights(guid: string): Promise<void> {
    return this.api.delete(address`api/appletsubscriptionmemberpermissions/${guid}`);
  }

  getPluginRights(
    { path, guidKey, includes }: HolderKind,
    appletGuid: string,
    holderGuid: string,
  ): Promise<AppletPluginSubscriptionMemberPermission[]> {
    const rows = address`api/appletpluginsubscriptionmemberpermissions/${path}/${appletGuid}`;
    return this.api.get(rows + query({ [guidKey]: holderGuid, includes: `Plugin,Plugin.Plugin,${includes}` }));
  }
  postPluginRights({ idKey }: HolderKind, appletPluginId: number, holderId: number): Promise<unknown> {
    return this.api.post('api/appletpluginsubscriptionmemberpermissions', {
      read: true,
      appletPluginSubscriptionMemberPermissionId: 0,
      appletPluginId,
      [idKey]: holderId,
    });
  }
  putPluginRights(row: AppletPluginSubscriptionMemberPermission): Promise<unknown> {
    const { appletPluginSubscriptionMemberPermissionGuid: guid } = row;
    return this.api.put(address`api/appletpluginsubscriptionmemberpermissions/${guid}`, row);
  }
  deletePluginRights({ appletPluginSubscriptionMemberPermissionGuid: guid }: AppletPluginSubscriptionMemberPermission) {
    return this.api.delete(address`api/appletpluginsubscriptionmemberpermissions/${guid}`);
  }
}
