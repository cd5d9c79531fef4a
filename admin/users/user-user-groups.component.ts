import { Component, computed, inject, input } from '@angular/core';
import type { Candidate } from '@velko/core/lists/add-menu.component';
import { MembersPanelComponent } from '@velko/core/people/members-panel.component';
import type { PersonAccess } from '@velko/core/people/person-access';
import type { AppletUser, AppletUserGroup } from '@velko/records/applet-user';
import { AppletUserGroups } from './applet-user-groups';
import { grantItem } from './grant-sides';

/** The groups that a user belongs to. */
@Component({
  selector: 'user-user-groups',
  imports: [MembersPanelComponent],
  template: `
    <members-panel
      list="UserDetailGrousList"
      [texts]="texts"
      [reading]="access()"
      [members]="members()"
      [candidates]="candidates()"
      [canEdit]="groups.can('edit')"
      [add]="add"
      [remove]="remove"
    />
  `,
})
export class UserUserGroupsComponent {
  protected readonly groups = inject(AppletUserGroups);
  readonly access = input.required<PersonAccess<AppletUser>>();
  /** The groups there are. */
  readonly all = input.required<readonly AppletUserGroup[]>();

  protected readonly texts = {
    add: 'user-detail.component.html.Add user group',
    nobody: 'user-detail.component.html.No user groups to add',
    fetching: 'user-detail.component.html.Fetching user groups',
    empty: 'user-detail.component.html.No user groups found',
    question: 'user-detail.component.html.Do you want to remove this user group?',
    added: 'user-detail.component.ts.The user group has been added',
    removed: 'user-detail.component.ts.The user group has been removed',
  };
  private readonly user = computed(() => this.access().record());
  protected readonly members = computed(() =>
    (this.user().userGroups ?? []).map((link) => ({
      id: link.appletUserGroupUserGuid,
      candidateId: link.appletUserGroupId,
      name: link.userGroup?.name ?? '',
      icon: 'fa-users',
      createdDate: link.userGroup?.createdDate,
      link,
    })),
  );
  protected readonly candidates = computed(() => this.all().map((group) => grantItem('userGroup', group)));

  protected readonly add = ({ id }: Candidate) => this.groups.addUser(Number(id), this.user().appletUserId);
  protected readonly remove = ({ link }: ReturnType<typeof this.members>[number]) => this.groups.removeUser(link);
}
