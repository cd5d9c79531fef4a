import { DatePipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { AuthService } from '@velko/core/auth/auth.service';
import { DeletionService } from '@velko/core/lists/deletion.service';
import { ListFrameComponent } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import { loaded } from '@velko/core/lists/loaded';
import { wholeList } from '@velko/core/lists/whole-list';
import { NotificationService } from '@velko/core/notifications/notification.service';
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
  private readonly deletions = inject(DeletionService);
  private readonly notifications = inject(NotificationService);
  private readonly router = inject(Router);
  private readonly service = inject(SubscriptionService);

  protected readonly subscriptions = wholeList(
    () => true,
    () => this.service.getSubscriptions(),
    { by: 'billingName' },
  );
  /** The person's roles, in the same order. */
  private readonly roles = loaded(
    this.subscriptions.value,
    (subscriptions) => Promise.all(subscriptions.map((each) => this.service.getOwnRole(each))),
    [],
  );

  protected isActive({ subscriptionId }: Subscription): boolean {
    return this.auth.user()?.subscriptionMember?.subscriptionId === subscriptionId;
  }
  protected canDelete(subscription: Subscription): boolean {
    const role = this.roles.value()[this.subscriptions.value().indexOf(subscription)];
    return role === MemberRole.SubscriptionAdministrator;
  }

  protected async onCreate(): Promise<void> {
    await this.router.navigate(['/subscriptions/create']);
  }
  protected async onSelectSubscription(subscription: Subscription): Promise<void> {
    await this.service
      .setActiveSubscriptionMember(undefined, subscription)
      .catch((failure: unknown) => this.notifications.toastrError(failure));
  }
  protected async onDeleteSubscription(subscription: Subscription): Promise<void> {
    const isGone = await this.deletions.delete({
      question: 'subscriptions-list.component.html.Do you want to delete this subscription?',
      success: 'subscriptions-list.component.ts.The subscription has been deleted',
      request: () => this.service.deleteSubscription(subscription.subscriptionGuid),
      list: this.subscriptions,
    });
    if (isGone) this.service.changeActiveSubscriptionMember(subscription.subscriptionId, () => undefined);
  }
}
