/*
 * Adapts a subscription's members to the People contract that the shared list and form work with.
 * Which subscription is meant, and what the signed-in person can do, comes from the surrounding
 * SubscriptionAreaComponent; the service reads and stores. Saving and deleting have one more step:
 * when the membership is the person's own, the area is told of the new role, so that the screens
 * change without being read again.
 */
import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { AuthService } from '@velko/core/auth/auth.service';
import { type AccessValues, type People, personOf } from '@velko/core/people/people';
import { SubscriptionMemberService } from '@velko/core/users/subscription-member.service';
import type { PermissionRight } from '@velko/records/plugin';
import { MemberRole, type SubscriptionMember } from '@velko/records/user';
import { SubscriptionAreaComponent } from '../subscription-area.component';

/**
 * The choices for a role with their text keys, in the order in which they were entered, which a
 * Map keeps.
 */
const ROLES = new Map([
  [MemberRole.Normal, 'subscription-member-detail.component.html.Normal'],
  [MemberRole.AppletAdministrator, 'subscription-member-detail.component.html.Applet administrator'],
  [MemberRole.SubscriptionAdministrator, 'subscription-member-detail.component.html.Subscription administrator'],
]);

/** The people who build a subscription's applets. */
@Injectable()
export class SubscriptionMembers implements People<SubscriptionMember> {
  private readonly area = inject(SubscriptionAreaComponent);
  private readonly auth = inject(AuthService);
  private readonly router = inject(Router);
  private readonly service = inject(SubscriptionMemberService);

  readonly texts = {
    add: 'subscription-members-list.component.html.Add member',
    known: 'subscription-members-list.component.html.The Velko-ID is already a member',
    fetching: 'subscription-members-list.component.html.Fetching members',
    empty: 'subscription-members-list.component.html.No members found',
    question: 'subscription-members-list.component.html.Do you want to remove this member?',
    removed: 'subscription-members-list.component.ts.The member has been removed',
    created: 'subscription-member-detail.component.ts.The member has been created',
    saved: 'subscription-member-detail.component.ts.The member has been saved',
    invitationHint:
      'subscription-member-detail.component.html.An invitation must be sent for the new member to accept. You can choose to send the invitation now or at a later stage.',
  };
  readonly missingText = 'subscription-member-detail.component.ts.There is no such member';
  readonly list = 'SubscriptionMembersList';
  readonly chosenKey = 'newSubscriptionMemberGuidOrEmail';

  url(): string {
    return `${this.area.url()}/members`;
  }
  /**
   * Without a role there is no owner, as after the own membership has ended through follow.
   * Callers that use this as a source then get undefined instead of a guid.
   */
  owner(): string | undefined {
    return this.area.role() ? this.area.subscriptionGuid() : undefined;
  }
  can(right: PermissionRight): boolean {
    return right === 'read' || this.area.canEdit();
  }
  /**
   * Undefined means that there is no role to choose, as the form shows no combobox then.
   */
  roles(): ReadonlyMap<number, string> | undefined {
    return this.area.canEdit() ? ROLES : undefined;
  }
  guidOf({ subscriptionMemberGuid }: SubscriptionMember): string {
    return subscriptionMemberGuid;
  }

  getAll(): Promise<SubscriptionMember[]> {
    return this.service.getAll(this.area.subscriptionGuid(), 'User');
  }
  get(guid: string): Promise<SubscriptionMember> {
    return this.service.get(guid, 'User,Subscription,MemberGroups,MemberGroups.MemberGroup,Invitor');
  }
  /**
   * Compares numbers, not guids, to tell whether a member belongs to the subscription in the
   * address.
   */
  holds({ subscriptionId }: SubscriptionMember): boolean {
    return subscriptionId === this.area.subscription().subscriptionId;
  }
  async save(member: SubscriptionMember, { name, isActive, role }: AccessValues): Promise<Partial<SubscriptionMember>> {
    // The number decides between new and existing: it is 0 for someone still to be made, and that
    // 0 also steers the culture and the call to follow below.
    const { subscriptionMemberId = 0, subscriptionMemberGuid } = member;
    const { subscriptionId } = this.area.subscription();
    // Whoever is new begins with the language of the one who adds them.
    const { culture } = subscriptionMemberId ? member : (this.auth.user()?.subscriptionMember ?? {});
    const ids = { subscriptionId, subscriptionMemberId, subscriptionMemberGuid };
    // What personOf returns is spread last, so its values win over equally named ones before it.
    const stored = await this.service.save({ ...ids, role, culture, isActive, ...personOf(member, name) });
    // Runs after the save has succeeded, so a failure leaves the own role as it was. Making a
    // membership inactive counts as losing it: with isActive false the role passed on is
    // undefined, whatever was chosen. A new member is skipped.
    if (subscriptionMemberId) this.follow(member, isActive ? role! : undefined);
    return stored;
  }
  async delete(member: SubscriptionMember): Promise<void> {
    // Has to succeed first; if it throws, the area keeps its role and the person stays on the
    // page.
    await this.service.delete(member);
    this.follow(member, undefined);
  }
  invite(member: SubscriptionMember): Promise<SubscriptionMember> {
    return this.service.sendMemberInvitation(member);
  }

  /** Who has changed the own membership meets that at once; without one there is nothing more to see here. */
  private follow({ userId }: SubscriptionMember, role: number | undefined): void {
    // Changes to somebody else's membership end here, since they do not affect what the signed-in
    // person can do.
    if (userId !== this.auth.user()?.userId) return;
    // Comes before the navigation, so the active membership is already updated when the next page
    // opens. With a role the person stays here, possibly with fewer rights; without one the page
    // is left.
    this.area.changeRole(role);
    if (!role) void this.router.navigate(['/subscriptions']);
  }
}
