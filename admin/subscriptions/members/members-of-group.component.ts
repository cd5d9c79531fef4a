/*
 * Feeds the shared members panel with one opened member group. The group's links become the rows
 * and the subscription's members become the candidates, both recomputed when the inputs they read
 * change. Adding and removing go straight to the service, while SubscriptionMemberGroups just
 * decides whether editing is allowed and has to be provided by a component above this one.
 */
import { Component, computed, inject, input } from '@angular/core';
import type { Candidate } from '@velko/core/lists/add-menu.component';
import { MembersPanelComponent } from '@velko/core/people/members-panel.component';
import type { Opened } from '@velko/core/panes/opened';
import { SubscriptionMemberGroupService } from '@velko/core/users/subscription-member-group.service';
import type { SubscriptionMember, SubscriptionMemberGroup } from '@velko/records/user';
import { SubscriptionMemberGroups } from './subscription-member-groups';

/** The members who belong to a group. */
@Component({
  selector: 'members-of-group',
  imports: [MembersPanelComponent],
  template: `
    <members-panel
      list="SubscriptionMemberGroupDetail"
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
export class MembersOfGroupComponent {
  private readonly service = inject(SubscriptionMemberGroupService);
  protected readonly groups = inject(SubscriptionMemberGroups);
  readonly group = input.required<Opened<SubscriptionMemberGroup>>();
  /** The subscription's members. */
  readonly all = input.required<readonly SubscriptionMember[]>();

  protected readonly texts = {
    add: 'subscription-member-group-detail.component.html.Add member',
    nobody: 'subscription-member-group-detail.component.html.No members to add',
    fetching: 'subscription-member-group-detail.component.html.Fetching members',
    empty: 'subscription-member-group-detail.component.html.No members found',
    question: 'subscription-member-group-detail.component.html.Do you want to remove this member?',
    added: 'subscription-member-group-detail.component.ts.The member has been added',
    removed: 'subscription-member-group-detail.component.ts.The member has been removed',
  };
  /**
   * Each row takes the guid of the link as its id, because removal works on the link, while
   * candidateId carries the number of the member behind it. A record without members gives an
   * empty list, and a link without a user gives an empty name.
   */
  protected readonly members = computed(() =>
    (this.group().record().members ?? []).map((link) => ({
      id: link.subscriptionMemberGroupMemberGuid,
      candidateId: link.subscriptionMemberId,
      name: link.member?.user?.name ?? '',
      picture: link.member?.user?.picture,
      createdDate: link.createdDate,
    })),
  );
  protected readonly candidates = computed(() =>
    this.all().map(({ subscriptionMemberId: id, user }) => ({ id, name: user?.name ?? '', picture: user?.picture })),
  );

  /**
   * An arrow function in a field keeps its "this" when the panel calls it. The id is a member's
   * number here, as in candidates.
   */
  protected readonly add = ({ id }: Candidate) =>
    this.service.addToMemberGroup(Number(id), this.group().record().subscriptionMemberGroupId);
  /**
   * Here the id is the guid of a link, as set in members, not the number of a member.
   */
  protected readonly remove = ({ id }: Candidate) => this.service.removeFromMemberGroup(String(id));
}
