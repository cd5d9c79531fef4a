import { Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { ApiService } from '@velko/core/api/api.service';
import { AuthService } from '@velko/core/auth/auth.service';
import { openPath } from '@velko/core/auth/return-path';
import { NotificationService } from '@velko/core/notifications/notification.service';
import type { User } from '@velko/records/user';
import { APP_CONFIG } from '../../app-config';

/** Every sign-in comes back through this page. It fetches the person and goes on to where the sign-in began. */
@Component({ selector: 'user-authorize', template: '' })
export class UserAuthorizeComponent {
  private readonly api = inject(ApiService);
  private readonly auth = inject(AuthService);
  private readonly notifications = inject(NotificationService);
  private readonly router = inject(Router);
  private readonly startRoute = inject(APP_CONFIG).startRoute;

  constructor() {
    void this.authorize();
  }

  private async authorize(): Promise<void> {
    try {
      const user = await this.api.get<User | null>('api/users/authorize');
      if (user) this.auth.user.set(user);
    } catch (failure) {
      this.notifications.toastrError(failure);
      return;
    }
    const path = this.auth.returnPath.get();
    this.auth.returnPath.clear();
    if (this.auth.user()) await openPath(this.router, path ?? this.startRoute);
  }
}
