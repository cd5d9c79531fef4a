import { Component, computed, inject, input } from '@angular/core';
import type { Candidate } from '@velko/core/lists/add-menu.component';
import { MembersPanelComponent } from '@velko/core/people/members-panel.component';
import type { Opened } from '@velko/core/panes/opened';
import { SubscriptionMemberGroupService } from '@velko/core/users/subscription-member-group.service';
import type { SubscriptionMember, SubscriptionMemberGroup } from '@velko/records/user';
import { SubscriptionMemberGroups } from './subscription-member-groups';

/** The groups that a member belongs to. */
@Component({
  selector: 'groups-of-member',
  imports: [MembersPanelComponent],
  template: `
    <members-panel
      list="SubscriptionMemberDetail"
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
export class GroupsOfMemberComponent {
  private readonly service = inject(SubscriptionMemberGroupService);
  protected readonly groups = inject(SubscriptionMemberGroups);
  readonly access = input.required<Opened<SubscriptionMember>>();
  /** The groups there are. */
  readonly all = input.required<readonly SubscriptionMemberGroup[]>();

  protected readonly texts = {
    add: 'subscription-member-detail.component.html.Add member group',
    nobody: 'subscription-member-detail.component.html.No member groups to add',
    fetching: 'subscription-member-detail.component.html.Fetching member groups',
    empty: 'subscription-member-detail.component.html.No member groups found',
    question: 'subscription-member-detail.component.html.Do you want to remove this member group?',
    added: 'subscription-member-detail.component.ts.The member group has been added',
    removed: 'subscription-member-detail.component.ts.The member group has been removed',
  };
  protected readonly members = computed(() =>
    (this.access().record().memberGroups ?? []).map((link) => ({
      id: link.subscriptionMemberGroupMemberGuid,
      candidateId: link.subscriptionMemberGroupId,
      name: link.memberGroup?.name ?? '',
      icon: 'fa-users',
      createdDate: link.memberGroup?.createdDate,
    })),
  );
  protected readonly candidates = computed(() =>
    this.all().map(({ subscriptionMemberGroupId: id, name }) => ({ id, name, icon: 'fa-users' })),
  );

  protected readonly add = ({ id }: Candidate) =>
    this.service.addToMemberGroup(this.access().record().subscriptionMemberId, Number(id));
  protected readonly remove = ({ id }: Candidate) => this.service.removeFromMemberGroup(String(id));
}
