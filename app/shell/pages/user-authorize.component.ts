import { Component, DestroyRef, inject } from '@angular/core';
import { Router } from '@angular/router';
import { AuthService } from '@velko/core/auth/auth.service';
import { openPath } from '@velko/core/auth/return-path';
import { NotificationService } from '@velko/core/notifications/notification.service';
import { PersonService } from '@velko/core/users/person.service';
import { APP_CONFIG } from '../../app-config';
import { FailurePages } from '../failure-pages.service';

/** Every sign-in comes back through this page. It fetches the person and goes on to where the sign-in began. */
@Component({ selector: 'user-authorize', template: '' })
export class UserAuthorizeComponent {
  private readonly auth = inject(AuthService);
  private readonly failurePages = inject(FailurePages);
  private readonly notifications = inject(NotificationService);
  private readonly page = inject(DestroyRef);
  private readonly router = inject(Router);
  private readonly persons = inject(PersonService);
  private readonly startRoute = inject(APP_CONFIG).startRoute;

  constructor() {
    void this.authorize();
  }

  private async authorize(): Promise<void> {
    try {
      await this.persons.authorize();
    } catch (failure) {
      this.notifications.toastrError(failure);
      this.failurePages.open(failure as Error, true);
      return;
    }
    const path = this.auth.returnPath.get();
    this.auth.returnPath.clear();
    if (this.page.destroyed || this.router.currentNavigation()) return; // the person has gone on meanwhile
    const isLoop = path === 'user-authorize'; // the sign-in began on this page
    if (this.auth.user()) await openPath(this.router, path && !isLoop ? path : this.startRoute);
    else this.failurePages.unAuthorized(true); // the backend doesn't know them
  }
}
