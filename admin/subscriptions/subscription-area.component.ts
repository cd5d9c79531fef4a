import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { loaded } from '@velko/core/lists/loaded';
import { LoadingStateComponent } from '@velko/core/lists/loading-state.component';
import { breadCrumbs } from '@velko/core/routing/breadcrumbs.service';
import { SubscriptionMemberService } from '@velko/core/users/subscription-member.service';
import { SubscriptionService } from '@velko/core/users/subscription.service';
import { MemberRole, type Subscription } from '@velko/records/user';

interface Account {
  readonly subscription: Subscription;
  readonly role?: number;
}

/** One customer's account, as the screens below its address see it. With "create" it is still to be made. */
@Component({
  selector: 'subscription-area',
  imports: [LoadingStateComponent, RouterOutlet],
  template: `
    @if (reading.value()) {
      <router-outlet />
    } @else {
      <loading-state text="subscription-detail.component.html.Fetching subscription" [of]="reading" />
    }
  `,
})
export class SubscriptionAreaComponent {
  private readonly members = inject(SubscriptionMemberService);
  private readonly service = inject(SubscriptionService);

  /** From the address. */
  readonly subscriptionGuid = input.required<string>();
  readonly url = computed(() => `/subscriptions/${this.subscriptionGuid()}`);

  protected readonly reading = loaded(this.subscriptionGuid, (guid) => this.read(guid));
  /** The screens are there only while there is one. While another is read it stays, since they have yet to go. */
  private readonly account = linkedSignal<Account | undefined, Account>({
    source: this.reading.value,
    computation: (now, before) => now ?? before!.value,
  });
  readonly subscription = computed(() => this.account().subscription);
  /** The signed-in person's. */
  readonly role = computed(() => this.account().role);
  /** Every member reads the account; who runs it changes it. */
  readonly canEdit = computed(() => this.role() === MemberRole.SubscriptionAdministrator);

  constructor() {
    breadCrumbs(() => {
      const subscription = this.reading.value()?.subscription;
      if (!subscription) return [];
      return [{ name: subscription.billingName || 'subscription-detail.component.ts.New subscription' }];
    });
  }

  /** Reads it again, unless it is still to be made. */
  async refresh(): Promise<void> {
    if (this.subscriptionGuid() !== 'create') await this.reading.refresh();
  }
  /** Takes the values of a save. */
  update(changes: Partial<Subscription>): void {
    this.reading.value.update(
      (account) => account && { ...account, subscription: { ...account.subscription, ...changes } },
    );
  }

  /** The person's own membership has another role, or has ended. */
  changeRole(role: number | undefined): void {
    const { subscriptionId } = this.subscription();
    this.members.changeActiveSubscriptionMember(subscriptionId, (member) => (role ? { ...member, role } : undefined));
    this.reading.value.update((account) => account && { ...account, role });
  }

  private async read(guid: string): Promise<Account> {
    if (guid === 'create') {
      const subscription = { subscriptionId: 0, subscriptionGuid: '', billingName: '', plan: 1 };
      return { subscription, role: MemberRole.SubscriptionAdministrator };
    }
    const subscription = await this.service.get(guid);
    return { subscription, role: await this.members.getOwnRole(subscription) };
  }
}
