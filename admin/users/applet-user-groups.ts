import { inject, Injectable } from '@angular/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import type { Groups, GroupValues } from '@velko/core/people/groups';
import type { AppletUserGroup } from '@velko/records/applet-user';
import type { PermissionRight } from '@velko/records/plugin';
import { AppletUserGroupService } from './applet-user-group.service';

/** The groups of an applet's users. */
@Injectable()
export class AppletUserGroups implements Groups<AppletUserGroup> {
  private readonly area = inject(AppletArea);
  private readonly service = inject(AppletUserGroupService);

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
    return this.service.getAll(this.owner());
  }
  get(guid: string): Promise<AppletUserGroup> {
    return this.service.get(guid, 'Users,Users.User,Users.User.User');
  }
  holds({ appletId }: AppletUserGroup): boolean {
    return appletId === this.area.applet().appletId;
  }
  save(group: AppletUserGroup, values: GroupValues): Promise<Partial<AppletUserGroup>> {
    const { appletUserGroupId = 0, appletUserGroupGuid } = group;
    const { appletId } = this.area.applet();
    return this.service.save({ appletId, appletUserGroupId, appletUserGroupGuid, ...values });
  }
  delete(group: AppletUserGroup): Promise<void> {
    return this.service.delete(group);
  }
}
