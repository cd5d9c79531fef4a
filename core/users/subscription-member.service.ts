import { inject, Injectable } from '@angular/core';
import type { Subscription, SubscriptionMember } from '@velko/records/user';
import { address } from '../api/address';
import { RecordClient } from '../api/record-client';
import { AuthService } from '../auth/auth.service';
import { localStore, sessionStore } from '../storage/browser-store';
import { SubscriptionService } from './subscription.service';

const LAST_MEMBER = 'LastSubscriptionMemberGuid';

/** The client of memberships in subscriptions, from the invitation on, and of the one that the person works as. */
@Injectable({ providedIn: 'root' })
export class SubscriptionMemberService extends RecordClient<SubscriptionMember, 'subscriptionMemberGuid'> {
  private readonly auth = inject(AuthService);
  private readonly subscriptions = inject(SubscriptionService);
  private lastChoice?: object;

  constructor() {
    super({ api: 'backend', path: 'api/subscriptionmembers', guid: 'subscriptionMemberGuid' });
  }

  /** The invitations to subscriptions that wait for the signed-in person's answer. The top bar shows how many. */
  async getInvitations(): Promise<SubscriptionMember[]> {
    const userGuid = this.auth.user()?.userGuid ?? '';
    const path = address`api/subscriptionmembers/invitations/${userGuid}`;
    const invitations = await this.api.get<SubscriptionMember[]>(path + '?includes=Subscription,Invitor');
    this.auth.user.update((user) => user && { ...user, numberOfUnansweredInvitations: invitations.length });
    return invitations;
  }
  sendMemberInvitation({ subscriptionMemberGuid }: SubscriptionMember): Promise<SubscriptionMember> {
    return this.api.post(address`api/subscriptionmembers/sendinvitation/${subscriptionMemberGuid}`, null);
  }
  acceptAllMemberInvitations(): Promise<void> {
    return this.api.put('api/subscriptionmembers/acceptallinvitations', null);
  }
  acceptMemberInvitation(subscriptionMemberGuid: string): Promise<void> {
    return this.api.put(address`api/subscriptionmembers/acceptinvitation/${subscriptionMemberGuid}`, null);
  }
  declineInvitation({ subscriptionMemberGuid }: SubscriptionMember): Promise<void> {
    return this.api.put(address`api/subscriptionmembers/declineinvitation/${subscriptionMemberGuid}`, null);
  }

  /** Makes a membership the active one: the one given, or the person's own of a subscription. */
  async setActiveSubscriptionMember(given?: SubscriptionMember, subscription?: Subscription): Promise<void> {
    const choice = (this.lastChoice = {});
    const member = given?.subscription ? given : await this.findOwnMember(subscription);
    if (!member || choice !== this.lastChoice) return; // another one was chosen in the meantime
    this.workHereAs(member);
    localStore.setItem(LAST_MEMBER, member.subscriptionMemberGuid);
  }
  /** Makes a membership the active one in this tab only: the others go on in the subscription that they show. */
  workHereAs(member: SubscriptionMember): void {
    this.lastChoice = {};
    this.activate(member);
    sessionStore.setItem(LAST_MEMBER, member.subscriptionMemberGuid);
  }

  /**
   * Restores the membership last worked as in this tab, or else the one last chosen in this browser. Each counts only if it
   * is the signed-in person's own: somebody else may have worked here before. From now on this tab keeps it, whatever is
   * chosen in others.
   */
  async getActiveSubscriptionMember(): Promise<SubscriptionMember | null> {
    const user = this.auth.user();
    for (const store of [sessionStore, localStore]) {
      const guid = store.getItem(LAST_MEMBER);
      const member = guid ? await this.get(guid, 'Subscription').catch(() => null) : null;
      if (!member || member.userId !== user?.userId) continue;
      this.workHereAs(member);
      return member;
    }
    // What could not be read now counts again at the next try.
    if (user?.subscriptionMember && !sessionStore.getItem(LAST_MEMBER)) this.workHereAs(user.subscriptionMember);
    return null;
  }

  /** What has changed of the active membership, if it is one of this subscription; nobody works as one that has ended. */
  changeActiveSubscriptionMember(
    subscriptionId: number,
    change: (member: SubscriptionMember) => SubscriptionMember | undefined,
  ): void {
    const member = this.auth.user()?.subscriptionMember;
    if (member?.subscriptionId !== subscriptionId) return;
    const subscriptionMember = change(member);
    this.auth.user.update((user) => user && { ...user, subscriptionMember });
    if (!subscriptionMember) for (const store of [sessionStore, localStore]) store.removeItem(LAST_MEMBER);
  }

  /** The person's own membership of a subscription, the active one or another. */
  async getOwnMember(subscriptionId: number): Promise<SubscriptionMember | undefined> {
    const active = this.auth.user()?.subscriptionMember;
    if (active?.subscriptionId === subscriptionId) return active;
    const subscriptions = await this.subscriptions.getSubscriptions();
    return this.findOwnMember(subscriptions.find((each) => each.subscriptionId === subscriptionId));
  }
  /** The person's role in a subscription, the active one or another. */
  async getOwnRole(subscription: Subscription): Promise<number | undefined> {
    const active = this.auth.user()?.subscriptionMember;
    const isActive = active?.subscriptionId === subscription.subscriptionId;
    return (isActive ? active : await this.findOwnMember(subscription))?.role;
  }

  private async findOwnMember(subscription?: Subscription): Promise<SubscriptionMember | undefined> {
    if (!subscription) return undefined;
    const members = await this.getAll(subscription.subscriptionGuid, 'Subscription');
    return members.find(({ userId }) => userId === this.auth.user()?.userId);
  }
  private activate(subscriptionMember: SubscriptionMember): void {
    this.auth.user.update((user) => user && { ...user, subscriptionMember });
  }
}
