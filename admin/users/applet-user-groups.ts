import { inject, Injectable } from '@angular/core';
import { address } from '@velko/core/api/address';
import { ApiService } from '@velko/core/api/api.service';
import { AppletArea } from '@velko/core/applets/applet-area';
import type { Groups, GroupValues } from '@velko/core/people/groups';
import type { AppletUserGroup } from '@velko/records/applet-user';
import type { PermissionRight } from '@velko/records/plugin';

/** The groups of an applet's users, and who belongs to them. */
@Injectable()
export class AppletUserGroups implements Groups<AppletUserGroup> {
  private readonly api = inject(ApiService);
  private readonly area = inject(AppletArea);

  readonly texts = {
    add: 'user-groups-list.component.html.New user group',
    fetching: 'user-groups-list.component.html.Fetching user groups',
    empty: 'user-groups-list.component.html.No user groups found',
    question: 'user-groups-list.component.html.Do you want to delete this user group?',
    deleted: 'user-groups-list.component.ts.The user group has been deleted',
    created: 'user-group-detail.component.ts.The user group has been created',
    saved: 'user-group-detail.component.ts.The user group has been saved',
  };
  readonly missingText = 'user-group-detail.component.ts.There is no such user group';
  readonly list = 'UserGroupsList';
  readonly canRest = true;

  url(): string {
    return `${this.area.url()}/user-groups`;
  }
  owner(): string {
    return this.area.applet().appletGuid;
  }
  can(right: PermissionRight): boolean {
    return this.area.hasPermission(right);
  }
  guidOf({ appletUserGroupGuid }: AppletUserGroup): string {
    return appletUserGroupGuid;
  }

  getAll(): Promise<AppletUserGroup[]> {
    return this.api.get(address`api/appletusergroups/${this.owner()}`);
  }
  get(guid: string): Promise<AppletUserGroup> {
    return this.api.get(address`api/appletusergroups/details/${guid}` + '?includes=Users,Users.User,Users.User.User');
  }
  holds({ appletId }: AppletUserGroup): boolean {
    return appletId === this.area.applet().appletId;
  }
  async save(group: AppletUserGroup, { Name, IsActive }: GroupValues): Promise<AppletUserGroup> {
    const { appletUserGroupId = 0, appletUserGroupGuid } = group;
    const { appletId } = this.area.applet();
    const values = { AppletId: appletId, AppletUserGroupId: appletUserGroupId, Name, IsActive };
    if (!appletUserGroupId) return this.api.post('api/appletusergroups', values);
    await this.api.put(address`api/appletusergroups/${appletUserGroupGuid}`, { ...values, appletUserGroupGuid });
    return { ...group, name: Name, isActive: IsActive };
  }
  remove({ appletUserGroupGuid }: AppletUserGroup): Promise<void> {
    return this.api.delete(address`api/appletusergroups/${appletUserGroupGuid}`);
  }

  addUser(appletUserGroupId: number, appletUserId: number): Promise<void> {
    return this.api.post('api/appletusergroupusers', { appletUserGroupUserId: 0, appletUserGroupId, appletUserId });
  }
  removeUser(appletUserGroupUserGuid: string): Promise<void> {
    return this.api.delete(address`api/appletusergroupusers/${appletUserGroupUserGuid}`);
  }
}
