import { DatePipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AuthService } from '@velko/core/auth/auth.service';
import { ListFrameComponent } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import { loaded } from '@velko/core/lists/loaded';
import { recordList } from '@velko/core/lists/record-list';
import { NotificationService } from '@velko/core/notifications/notification.service';
import { SubscriptionMemberService } from '@velko/core/users/subscription-member.service';
import { SubscriptionService } from '@velko/core/users/subscription.service';
import { MemberRole, type Subscription } from '@velko/records/user';

/** The subscriptions that the person belongs to; a click makes one the active one. */
@Component({
  selector: 'subscriptions-list',
  imports: [DatePipe, ListFrameComponent, ListItemComponent, TranslatePipe],
  templateUrl: './subscriptions-list.component.html',
})
export class SubscriptionsListComponent {
  private readonly auth = inject(AuthService);
  private readonly members = inject(SubscriptionMemberService);
  private readonly notifications = inject(NotificationService);
  private readonly service = inject(SubscriptionService);

  protected readonly subscriptions = recordList(
    () => true,
    { getAll: () => this.service.getSubscriptions(), delete: (subscription) => this.service.delete(subscription) },
    {
      by: 'billingName',
      url: () => '/subscriptions',
      question: 'subscriptions-list.component.html.Do you want to delete this subscription?',
      deleted: 'subscriptions-list.component.ts.The subscription has been deleted',
      onDeleted: ({ subscriptionId }) => this.members.changeActiveSubscriptionMember(subscriptionId, () => undefined),
      can: () => true, // each is deleted by those who run it
    },
  );
  /** The person's roles, in the same order. */
  private readonly roles = loaded(
    this.subscriptions.value,
    (subscriptions) => Promise.all(subscriptions.map((each) => this.members.getOwnRole(each))),
    [],
  );

  protected isActive({ subscriptionId }: Subscription): boolean {
    return this.auth.user()?.subscriptionMember?.subscriptionId === subscriptionId;
  }
  protected canDelete(subscription: Subscription): boolean {
    const role = this.roles.value()[this.subscriptions.value().indexOf(subscription)];
    return role === MemberRole.SubscriptionAdministrator;
  }

  protected async onSelectSubscription(subscription: Subscription): Promise<void> {
    await this.notifications.report(this.members.setActiveSubscriptionMember(undefined, subscription));
  }
}
