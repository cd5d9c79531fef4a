import { Component, computed, inject, input } from '@angular/core';
import type { Candidate } from '@velko/core/lists/add-menu.component';
import { MembersPanelComponent } from '@velko/core/people/members-panel.component';
import type { Opened } from '@velko/core/panes/opened';
import type { AppletUser, AppletUserGroup } from '@velko/records/applet-user';
import { AppletUserGroups } from './applet-user-groups';
import { grantItem } from './grant-sides';

/** The users who belong to a group. */
@Component({
  selector: 'group-users',
  imports: [MembersPanelComponent],
  template: `
    <members-panel
      list="UserGroupDetail"
      [texts]="texts"
      [reading]="group()"
      [members]="members()"
      [candidates]="candidates()"
      [canEdit]="groups.can('edit')"
      [add]="add"
      [remove]="remove"
    />
  `,
})
export class GroupUsersComponent {
  protected readonly groups = inject(AppletUserGroups);
  readonly group = input.required<Opened<AppletUserGroup>>();
  /** The applet's users. */
  readonly all = input.required<readonly AppletUser[]>();

  protected readonly texts = {
    add: 'user-group-detail.component.html.Add user',
    nobody: 'user-group-detail.component.html.No users to add',
    fetching: 'user-group-detail.component.html.Fetching users',
    empty: 'user-group-detail.component.html.No users found',
    question: 'user-group-detail.component.html.Do you want to remove this user?',
    added: 'user-group-detail.component.ts.The user has been added',
    removed: 'user-group-detail.component.ts.The user has been removed',
  };
  private readonly record = computed(() => this.group().record());
  protected readonly members = computed(() =>
    (this.record().users ?? []).map((link) => ({
      id: link.appletUserGroupUserGuid,
      candidateId: link.appletUserId,
      name: link.user?.user?.name ?? '',
      picture: link.user?.user?.picture,
      email: link.user?.user?.email,
      createdDate: link.createdDate,
      link,
    })),
  );
  protected readonly candidates = computed(() => this.all().map((user) => grantItem('user', user)));

  protected readonly add = ({ id }: Candidate) => this.groups.addUser(this.record().appletUserGroupId, Number(id));
  protected readonly remove = ({ link }: ReturnType<typeof this.members>[number]) => this.groups.removeUser(link);
}
