import { Injectable } from '@angular/core';
import { address } from '@velko/core/api/address';
import { RecordClient } from '@velko/core/api/record-client';
import type { AppletUserGroup } from '@velko/records/applet-user';

/** The client of the groups of an applet's users, and of who belongs to them. */
@Injectable({ providedIn: 'root' })
export class AppletUserGroupService extends RecordClient<AppletUserGroup, 'appletUserGroupGuid'> {
  constructor() {
    super({ api: 'backend', path: 'api/appletusergroups', guid: 'appletUserGroupGuid' });
  }

  addUser(appletUserGroupId: number, appletUserId: number): Promise<void> {
    return this.api.post('api/appletusergroupusers', { appletUserGroupUserId: 0, appletUserGroupId, appletUserId });
  }
  removeUser(appletUserGroupUserGuid: string): Promise<void> {
    return this.api.delete(address`api/appletusergroupusers/${appletUserGroupUserGuid}`);
  }
}
