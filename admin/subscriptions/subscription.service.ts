import { inject, Injectable } from '@angular/core';
import { address } from '@velko/core/api/address';
import { ApiService } from '@velko/core/api/api.service';
import { AuthService } from '@velko/core/auth/auth.service';
import type { Subscription, SubscriptionMember } from '@velko/records/user';

const LAST_MEMBER = 'LastSubscriptionMemberGuid';

/** Subscriptions, the person's invitations to them, and the membership that the person works as. */
@Injectable({ providedIn: 'root' })
export class SubscriptionService {
  private readonly api = inject(ApiService);
  private readonly auth = inject(AuthService);

  getInvitations(): Promise<SubscriptionMember[]> {
    const userGuid = this.auth.user()?.userGuid ?? '';
    return this.api.get(address`api/subscriptionmembers/invitations/${userGuid}` + '?includes=Subscription,Invitor');
  }
  sendMemberInvitation({ subscriptionMemberGuid }: SubscriptionMember): Promise<SubscriptionMember> {
    return this.api.post(address`api/subscriptionmembers/sendinvitation/${subscriptionMemberGuid}`, null);
  }
  acceptAllMemberInvitations(): Promise<void> {
    return this.api.put('api/subscriptionmembers/acceptallinvitations', null);
  }
  acceptMemberInvitation({ subscriptionMemberGuid }: SubscriptionMember): Promise<void> {
    return this.api.put(address`api/subscriptionmembers/acceptinvitation/${subscriptionMemberGuid}`, null);
  }
  declineInvitation({ subscriptionMemberGuid }: SubscriptionMember): Promise<void> {
    return this.api.put(address`api/subscriptionmembers/declineinvitation/${subscriptionMemberGuid}`, null);
  }
  getSubscriptions(): Promise<Subscription[]> {
    return this.api.get('api/subscriptions');
  }
  getSubscription(subscriptionGuid: string): Promise<Subscription> {
    return this.api.get(address`api/subscriptions/details/${subscriptionGuid}`);
  }

  /** Makes a membership the active one: the one given, or the person's own of a subscription. */
  async setActiveSubscriptionMember(given?: SubscriptionMember, subscription?: Subscription): Promise<void> {
    const member = given?.subscription ? given : await this.findOwnMember(subscription ?? given?.subscription);
    if (!member) return;
    this.activate(member);
    localStorage.setItem(LAST_MEMBER, member.subscriptionMemberGuid);
  }

  /** Restores the membership last worked as in this browser. It counts only if it is the signed-in person's own. */
  async getActiveSubscriptionMember(): Promise<SubscriptionMember | null> {
    const guid = localStorage.getItem(LAST_MEMBER);
    if (!guid) return null;
    const path = address`api/subscriptionmembers/details/${guid}` + '?includes=Subscription';
    const member = await this.api.get<SubscriptionMember | null>(path);
    if (!member || member.userId !== this.auth.user()?.userId) return null;
    this.activate(member);
    return member;
  }

  private async findOwnMember(subscription?: Subscription): Promise<SubscriptionMember | undefined> {
    if (!subscription) return undefined;
    const path = address`api/subscriptionmembers/${subscription.subscriptionGuid}` + '?includes=Subscription';
    const members = await this.api.get<SubscriptionMember[]>(path);
    return members.find(({ userId }) => userId === this.auth.user()?.userId);
  }
  private activate(subscriptionMember: SubscriptionMember): void {
    this.auth.user.update((user) => user && { ...user, subscriptionMember });
  }
}
