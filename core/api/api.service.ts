import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { AuthService } from '../auth/auth.service';
import { type Environment, ENVIRONMENT, type PluginApi } from '../environment/environment';
import { ApiClient } from './api-client';

/** The backend, or a plug-in with an API of its own. */
export type ApiName = 'backend' | PluginApi;

/**
 * The programs' one way out: itself the backend's client, and the door to the others:
 * `private readonly api = inject(ApiService).at('contacts')`.
 */
@Injectable({ providedIn: 'root' })
export class ApiService extends ApiClient {
  private readonly environment: Environment;

  constructor() {
    const auth = inject(AuthService);
    const environment = inject(ENVIRONMENT);
    const developer = environment.production ? undefined : environment.devToken;
    super(inject(HttpClient), environment.apiEndpoint, () => auth.currentUser()?.access_token ?? developer);
    this.environment = environment;
  }

  at(api: ApiName): ApiClient {
    const { apiEndpoint, pluginEndpoints } = this.environment;
    return api === 'backend' ? this : this.withHost(pluginEndpoints[api] || apiEndpoint);
  }
}
