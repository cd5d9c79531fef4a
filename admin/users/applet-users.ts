import { inject, Injectable } from '@angular/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { type AccessValues, type People, personOf } from '@velko/core/people/people';
import { UserService } from '@velko/core/users/user.service';
import type { AppletUser } from '@velko/records/applet-user';
import type { PermissionRight } from '@velko/records/plugin';

/** The people who use an applet. */
@Injectable()
export class AppletUsers implements People<AppletUser> {
  private readonly area = inject(AppletArea);
  private readonly users = inject(UserService);

  readonly texts = {
    add: 'users-list.component.html.Add user',
    known: 'users-list.component.html.The Velko-ID is already a user',
    fetching: 'users-list.component.html.Fetching users',
    empty: 'users-list.component.html.No users found',
    question: 'users-list.component.html.Do you want to remove this user?',
    removed: 'users-list.component.ts.The user has been removed',
    created: 'user-detail.component.ts.The user has been created',
    saved: 'user-detail.component.ts.The user has been saved',
    invitationHint:
      'user-detail.component.html.An invitation must be sent for the new user to accept. You can choose to send the invitation now or at a later stage.',
  };
  readonly missingText = 'user-detail.component.ts.There is no such user';
  readonly list = 'UsersList';
  readonly chosenKey = 'newUserGuidOrEmail';
  readonly invitesToAll = true;

  url(): string {
    return `${this.area.url()}/users`;
  }
  owner(): string {
    return this.area.applet().appletGuid;
  }
  can(right: PermissionRight): boolean {
    return this.area.hasPermission(right);
  }
  guidOf({ appletUserGuid }: AppletUser): string {
    return appletUserGuid;
  }

  getAll(): Promise<AppletUser[]> {
    return this.users.getAll(this.owner(), 'User');
  }
  get(guid: string): Promise<AppletUser> {
    return this.users.get(guid, 'User,UserGroups,UserGroups.UserGroup,Invitor');
  }
  holds({ appletId }: AppletUser): boolean {
    return appletId === this.area.applet().appletId;
  }
  save(access: AppletUser, { name, isActive }: AccessValues): Promise<Partial<AppletUser>> {
    const { appletUserId = 0, appletUserGuid } = access;
    const { appletId } = this.area.applet();
    return this.users.save({ appletId, appletUserId, appletUserGuid, isActive, ...personOf(access, name) });
  }
  delete(access: AppletUser): Promise<void> {
    return this.users.delete(access);
  }
  invite(user: AppletUser, isForAll: boolean): Promise<AppletUser> {
    return this.users.sendInvitation(user, isForAll);
  }
}
