import { Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { address } from '@velko/core/api/address';
import { ApiService } from '@velko/core/api/api.service';
import { AuthService } from '@velko/core/auth/auth.service';
import { openPath } from '@velko/core/auth/return-path';
import { loaded } from '@velko/core/lists/loaded';
import { LoaderComponent } from '@velko/core/lists/loader.component';
import { LoadingStateComponent } from '@velko/core/lists/loading-state.component';
import { NotificationService } from '@velko/core/notifications/notification.service';
import { localStore } from '@velko/core/storage/browser-store';
import { SubscriptionMemberService } from '@velko/core/users/subscription-member.service';
import { PersonService } from '@velko/core/users/person.service';
import type { User } from '@velko/records/user';
import { APP_CONFIG } from '../app-config';

/** Every sign-in comes back through this page: it finds out who the person is and works as, and goes on from there. */
@Component({
  selector: 'subscription-authorize',
  imports: [LoaderComponent, LoadingStateComponent],
  template: `
    <main class="arrival">
      <img src="assets/Icon.svg" alt="" />
      @if (arrival.hasFailed()) {
        <loading-state text="" [of]="arrival" />
      } @else {
        <loader loaderType="waves" />
      }
    </main>
  `,
  host: { class: 'd-flex flex-grow-1' },
})
export class SubscriptionAuthorizeComponent {
  private readonly api = inject(ApiService);
  private readonly auth = inject(AuthService);
  private readonly notifications = inject(NotificationService);
  private readonly router = inject(Router);
  private readonly members = inject(SubscriptionMemberService);
  private readonly persons = inject(PersonService);
  private readonly startRoute = inject(APP_CONFIG).startRoute;

  protected readonly arrival = loaded(
    () => true,
    () => this.authorize(),
  );

  private async authorize(): Promise<void> {
    const user = await this.persons.authorize();
    if (!user) {
      this.auth.refusal.set('unknown_person');
      return;
    }
    this.syncCulture(user);
    this.members.getInvitations().catch(() => undefined); // for their number in the top bar
    await this.members.getActiveSubscriptionMember();
    await this.gotoStartRoute();
  }

  /** The culture chosen at the start wins over the one stored with the person. Nothing waits for the answer. */
  private syncCulture(user: User): void {
    const culture = localStore.getItem('userCulture') ?? undefined;
    if (!culture || user.culture === culture) return;
    this.auth.user.update((current) => current && { ...current, culture });
    this.api.put(address`api/users/${user.userGuid}`, { ...user, culture }).catch((failure: unknown) => {
      this.notifications.toastrError(failure);
    });
  }

  private async gotoStartRoute(): Promise<void> {
    const { returnPath, user } = this.auth;
    const path = returnPath.get();
    returnPath.clear();
    const isLoop = path === 'subscription-authorize'; // the sign-in began on this page
    const startRoute = user()?.subscriptionMember ? this.startRoute : 'subscriptions';
    await openPath(this.router, path && !isLoop ? path : startRoute);
  }
}
