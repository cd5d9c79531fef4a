/*
 * Adapts a subscription's member groups to the Groups contract that the shared list and form work
 * with. The surrounding SubscriptionAreaComponent tells which subscription is meant and whether it
 * can be edited, and the service does the reading and storing. Nothing is cached here: each call
 * looks at the area's current state, so the answers follow a change of address or role.
 */
import { inject, Injectable } from '@angular/core';
import type { Groups, GroupValues } from '@velko/core/people/groups';
import { SubscriptionMemberGroupService } from '@velko/core/users/subscription-member-group.service';
import type { PermissionRight } from '@velko/records/plugin';
import type { SubscriptionMemberGroup } from '@velko/records/user';
import { SubscriptionAreaComponent } from '../subscription-area.component';

/** The groups of a subscription's members, which can be given rights together. */
@Injectable()
export class SubscriptionMemberGroups implements Groups<SubscriptionMemberGroup> {
  private readonly area = inject(SubscriptionAreaComponent);
  private readonly service = inject(SubscriptionMemberGroupService);

  readonly texts = {
    add: 'subscription-member-groups-list.component.html.New member group',
    fetching: 'subscription-member-groups-list.component.html.Fetching member groups',
    empty: 'subscription-member-groups-list.component.html.No member groups found',
    question: 'subscription-member-groups-list.component.html.Do you want to delete this member group?',
    deleted: 'subscription-member-groups-list.component.ts.The member group has been deleted',
    created: 'subscription-member-group-detail.component.ts.The member group has been created',
    saved: 'subscription-member-group-detail.component.ts.The member group has been saved',
  };
  readonly missingText = 'subscription-member-group-detail.component.ts.There is no such member group';
  readonly list = 'SubscriptionMemberGroupsList';

  url(): string {
    return `${this.area.url()}/membergroups`;
  }
  owner(): string {
    return this.area.subscriptionGuid();
  }
  /**
   * Reading is open to everyone; any other right needs the role that runs the subscription.
   */
  can(right: PermissionRight): boolean {
    return right === 'read' || this.area.canEdit();
  }
  guidOf({ subscriptionMemberGroupGuid }: SubscriptionMemberGroup): string {
    return subscriptionMemberGroupGuid;
  }

  getAll(): Promise<SubscriptionMemberGroup[]> {
    return this.service.getAll(this.owner());
  }
  get(guid: string): Promise<SubscriptionMemberGroup> {
    // Names the relations to read along. MembersOfGroupComponent takes the names and pictures from
    // Members.Member.User.
    return this.service.get(guid, 'Members,Members.Member,Members.Member.User');
  }
  /**
   * Tells whether a group belongs to the subscription in the address. A group with subscriptionId
   * 2 under an account with id 1 gives false, even though its guid exists.
   */
  holds({ subscriptionId }: SubscriptionMemberGroup): boolean {
    return subscriptionId === this.area.subscription().subscriptionId;
  }
  save(group: SubscriptionMemberGroup, { name }: GroupValues): Promise<Partial<SubscriptionMemberGroup>> {
    // A new group has no number, so 0 is sent for it, along with an undefined guid. An existing
    // one, say 7, keeps both.
    const { subscriptionMemberGroupId = 0, subscriptionMemberGroupGuid } = group;
    const { subscriptionId } = this.area.subscription();
    // Sends these four fields and not the whole record, so the members that were read along stay
    // out of the save.
    return this.service.save({ subscriptionId, subscriptionMemberGroupId, subscriptionMemberGroupGuid, name });
  }
  delete(group: SubscriptionMemberGroup): Promise<void> {
    return this.service.delete(group);
  }
}
