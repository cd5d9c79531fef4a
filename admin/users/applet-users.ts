import { inject, Injectable } from '@angular/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import type { AccessValues, People } from '@velko/core/people/people';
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
    return this.users.getUsers(this.owner(), 'User');
  }
  get(guid: string): Promise<AppletUser> {
    return this.users.getUser(guid, 'User,UserGroups,UserGroups.UserGroup,Invitor');
  }
  holds({ appletId }: AppletUser): boolean {
    return appletId === this.area.applet().appletId;
  }
  async save(access: AppletUser, { Name, IsActive }: AccessValues): Promise<AppletUser> {
    const { appletUserId = 0, appletUserGuid, userId, user } = access;
    const { appletId } = this.area.applet();
    const { email: Email, culture: Culture } = user!;
    const values = { AppletUserId: appletUserId, AppletId: appletId, UserId: userId, Name, Email, IsActive };
    if (appletUserId) {
      await this.users.putUser({ ...values, appletUserGuid });
      return { ...access, isActive: IsActive };
    }
    const account = userId ? {} : { User: { Name, Email, Culture, IsActive: true } };
    return this.users.postUser({ ...values, ...account });
  }
  remove({ appletUserGuid }: AppletUser): Promise<void> {
    return this.users.deleteUser(appletUserGuid);
  }
  invite(user: AppletUser, isForAll: boolean): Promise<AppletUser> {
    return this.users.sendInvitation(user, isForAll);
  }
}
