import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import type { PackageName } from '@velko/records/packages';
import { SignInKeeper } from '../auth/sign-in-keeper.service';
import { ENVIRONMENT } from '../environment/environment';
import { NotificationService } from '../notifications/notification.service';
import { ApiClient } from './api-client';

/** The backend, or a package with an API of its own. */
export type ApiName = 'backend' | PackageName;

/**
 * The programs' one way out: itself the backend's client, and the door to the others:
 * `private readonly api = inject(ApiService).at('contacts')`.
 */
@Injectable({ providedIn: 'root' })
export class ApiService extends ApiClient {
  private readonly packageEndpoint = inject(ENVIRONMENT).packageEndpoint;

  constructor() {
    super(inject(HttpClient), inject(NotificationService), inject(ENVIRONMENT).apiEndpoint, inject(SignInKeeper));
  }

  at(api: ApiName): ApiClient {
    const host = api !== 'backend' && this.packageEndpoint(api);
    return host ? new ApiClient(this.http, this.notifications, host, this.signIn) : this;
  }
}
