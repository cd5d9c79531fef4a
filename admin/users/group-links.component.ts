import { Component, computed, inject, input, type Signal } from '@angular/core';
import { type Member, MembersPanelComponent } from '@velko/core/people/members-panel.component';
import type { Opened } from '@velko/core/panes/opened';
import type { AppletUser, AppletUserGroup } from '@velko/records/applet-user';
import { AppletUserGroupService } from './applet-user-group.service';
import { AppletUserGroups } from './applet-user-groups';
import { grantItem, type GrantItem, grantSides } from './grant-sides';

/** The users of a group, or the groups of a user: <group-links shows="user" [opened]="group" [all]="users.value()" /> */
@Component({
  selector: 'group-links',
  imports: [MembersPanelComponent],
  template: `
    <members-panel
      [list]="shows() === 'user' ? 'UserGroupDetail' : 'UserDetailGrousList'"
      [texts]="texts()"
      [reading]="opened()"
      [members]="members()"
      [candidates]="candidates()"
      [canEdit]="groups.can('edit')"
      [add]="add"
      [remove]="remove"
    />
  `,
})
export class GroupLinksComponent {
  private readonly service = inject(AppletUserGroupService);
  protected readonly groups = inject(AppletUserGroups);
  readonly shows = input.required<'user' | 'userGroup'>();
  readonly opened = input.required<
    Pick<Opened<unknown>, 'isLoading' | 'hasFailed' | 'reload'> & {
      readonly record: Signal<AppletUser | AppletUserGroup>;
    }
  >();
  /** All users or groups of the applet. */
  readonly all = input.required<readonly (AppletUser | AppletUserGroup)[]>();

  protected readonly texts = computed(() => grantSides[this.shows()].texts);
  private readonly record = computed(() => this.opened().record() as Partial<AppletUser & AppletUserGroup>);
  protected readonly members = computed(() => {
    const { users, userGroups = [] } = this.record();
    return (users ?? userGroups).map((link): Member => {
      const record = link[this.shows()];
      const item = record && grantItem(this.shows(), record);
      const createdDate = link.userGroup?.createdDate ?? link.createdDate;
      const id = link.appletUserGroupUserGuid;
      const candidateId = this.shows() === 'user' ? link.appletUserId : link.appletUserGroupId;
      return { name: '', ...item, email: item?.description, id, candidateId, createdDate };
    });
  });
  protected readonly candidates = computed(() => this.all().map((record) => grantItem(this.shows(), record)));

  protected readonly add = ({ id }: GrantItem): Promise<void> => {
    const { appletUserGroupId = id, appletUserId = id } = this.record();
    return this.service.addUser(appletUserGroupId, appletUserId);
  };
  protected readonly remove = ({ id }: Member): Promise<void> => this.service.removeUser(String(id));
}
