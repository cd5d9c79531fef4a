import { HttpClient, HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { firstValueFrom, type Observable } from 'rxjs';
import { AuthService } from '../auth/auth.service';
import { ENVIRONMENT } from '../environment/environment';
import { ApiFailure } from './api-failure';

/**
 * The programs' one way to the backend and to the plug-ins' services. Paths begin with "api/" and are built with
 * `address` and `query`. A request that fails rejects with an `ApiFailure`.
 */
@Injectable({ providedIn: 'root' })
export class ApiService {
  private readonly http = inject(HttpClient);
  private readonly auth = inject(AuthService);
  private readonly environment = inject(ENVIRONMENT);
  readonly host = this.environment.apiEndpoint;

  get<T>(path: string, host?: string): Promise<T> {
    return this.send('GET', path, undefined, host);
  }
  getBlob(path: string, host?: string): Promise<Blob> {
    const headers = this.createAuthorizationHeader();
    return settle(this.http.get((host || this.host) + path, { headers, responseType: 'blob' }));
  }
  post<T = void>(path: string, body: unknown, host?: string): Promise<T> {
    return this.send('POST', path, JSON.stringify(body ?? null), host);
  }
  put<T = void>(path: string, body: unknown, host?: string): Promise<T> {
    return this.send('PUT', path, body == null ? null : JSON.stringify(body), host);
  }
  delete(path: string, host?: string): Promise<void> {
    return this.send('DELETE', path, undefined, host);
  }

  /** The headers of every request; uploads take the first one only. */
  createAuthorizationHeader(): Record<string, string> {
    return { ...this.createBearerHeader(), 'Content-Type': 'application/json' };
  }
  createBearerHeader(): Record<string, string> {
    const { production, devToken } = this.environment;
    const token = this.auth.currentUser()?.access_token ?? (production ? '' : devToken);
    return token ? { Authorization: `Bearer ${token}` } : {};
  }

  private async send<T>(method: string, path: string, body: string | null | undefined, host?: string): Promise<T> {
    const headers = this.createAuthorizationHeader();
    // Asked for as text: an answer that nobody reads may be empty or no JSON, and is still a success.
    const answer = this.http.request(method, (host || this.host) + path, { body, headers, responseType: 'text' });
    const text = await settle(answer);
    try {
      return JSON.parse(text || 'null') as T;
    } catch (failure) {
      if (method === 'GET') throw failure;
      return null as T;
    }
  }
}

async function settle<T>(answer: Observable<T>): Promise<T> {
  try {
    return await firstValueFrom(answer);
  } catch (failure) {
    throw failure instanceof HttpErrorResponse ? new ApiFailure(failure) : failure;
  }
}
