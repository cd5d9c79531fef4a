import { Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { AuthService } from '@velko/core/auth/auth.service';
import { loaded } from '@velko/core/lists/loaded';
import { LoadingStateComponent } from '@velko/core/lists/loading-state.component';
import { NotificationService } from '@velko/core/notifications/notification.service';
import { breadCrumbs } from '@velko/core/routing/breadcrumbs.service';
import { SubscriptionService } from '@velko/core/users/subscription.service';
import type { Subscription } from '@velko/records/user';
import { APP_CONFIG } from '../app-config';
import { PageHeadComponent } from '../shell/page-head.component';

/** The subscriptions that the person belongs to; choosing one makes it the one to work in. */
@Component({
  selector: 'subscription',
  imports: [LoadingStateComponent, PageHeadComponent, TranslatePipe],
  templateUrl: './subscriptions-list.component.html',
})
export class SubscriptionsListComponent {
  private readonly auth = inject(AuthService);
  private readonly notifications = inject(NotificationService);
  private readonly router = inject(Router);
  private readonly subscriptionService = inject(SubscriptionService);
  private readonly startRoute = inject(APP_CONFIG).startRoute;

  protected readonly subscriptions = loaded(
    () => this.auth.user()?.userGuid,
    () => this.subscriptionService.getSubscriptions(),
  );

  constructor() {
    breadCrumbs(() => [{ name: 'subscriptions-list.component.html.Subscriptions' }]);
  }

  protected isActive({ subscriptionGuid }: Subscription): boolean {
    return this.auth.user()?.subscriptionMember?.subscription?.subscriptionGuid === subscriptionGuid;
  }

  protected async onChoose(subscription: Subscription): Promise<void> {
    try {
      await this.subscriptionService.setActiveSubscriptionMember(undefined, subscription);
      await this.router.navigate([this.startRoute]);
    } catch (failure) {
      this.notifications.toastrError(failure);
    }
  }
}
