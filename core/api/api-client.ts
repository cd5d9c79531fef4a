import { type HttpClient, HttpErrorResponse, HttpEventType } from '@angular/common/http';
import { lastValueFrom, type Observable, tap } from 'rxjs';
import type { SignInKeeper } from '../auth/sign-in-keeper.service';
import type { NotificationService } from '../notifications/notification.service';
import { ApiFailure } from './api-failure';

/**
 * One API's requests. Paths begin with "api/" and are built with `address` and `query`. A request that fails rejects
 * with an `ApiFailure`.
 */
export class ApiClient {
  constructor(
    protected readonly http: HttpClient,
    protected readonly notifications: NotificationService,
    /** The API's base address, with a "/" at the end. */
    private readonly host: string,
    /** Whose requests they are; a visitor's without one. */
    protected readonly signIn?: SignInKeeper,
    private readonly isVisitorFirst = false,
  ) {}

  get<T>(path: string): Promise<T> {
    return this.send('GET', path);
  }
  getBlob(path: string): Promise<Blob> {
    return this.ask('GET', path, (url, headers) => this.http.get(url, { headers, responseType: 'blob' }));
  }
  /** For an address that makes a copy: the APIs take it as a GET. */
  copy<T = void>(path: string): Promise<T> {
    return this.send('GET', path, undefined, true);
  }
  post<T = void>(path: string, body: unknown): Promise<T> {
    return this.send('POST', path, JSON.stringify(body ?? null), true);
  }
  put<T = void>(path: string, body: unknown): Promise<T> {
    return this.send('PUT', path, body == null ? null : JSON.stringify(body));
  }
  delete(path: string): Promise<void> {
    return this.send('DELETE', path);
  }
  /** Sends one file. `onProgress` is told the part that has gone, from 0 to 1. */
  async upload<T>(path: string, file: File, onProgress?: (sent: number) => unknown): Promise<T> {
    const body = new FormData();
    // A Mac takes å apart, into a letter and its ring: then nobody's search would find the file.
    body.append('file', file, file.name.normalize());
    const progress = tap((event: { type: HttpEventType; loaded?: number; total?: number }) => {
      if (event.type === HttpEventType.UploadProgress && event.total) onProgress?.(event.loaded! / event.total);
    });
    const request = (url: string, headers: Record<string, string>) =>
      this.http
        .post(url, body, { headers, observe: 'events', reportUploadProgress: true, responseType: 'text' })
        .pipe(progress);
    // A phone gives all its pictures the same name, and another date each time that one is chosen.
    const answer = await this.ask('POST', path, request, false, `${file.name} ${file.size}`);
    return JSON.parse((answer as { body?: string | null }).body || '{}') as T;
  }

  /** The same API, asked without anybody's token. */
  asVisitor(): ApiClient {
    return new ApiClient(this.http, this.notifications, this.host);
  }

  /** The same API, asked with the person's token only for what is closed to visitors. */
  asVisitorFirst(): ApiClient {
    return new ApiClient(this.http, this.notifications, this.host, this.signIn, true);
  }

  private async send<T>(method: string, path: string, body?: string | null, isNew?: boolean): Promise<T> {
    const request = (url: string, bearer: Record<string, string>) => {
      const headers = { ...bearer, 'Content-Type': 'application/json' };
      // Asked for as text: an answer that nobody reads may be empty or no JSON, and is still a success.
      return this.http.request(method, url, { body, headers, responseType: 'text' });
    };
    // Several new things are sent to one address.
    const text = await this.ask(method, path, request, isNew, isNew && body ? body : '');
    try {
      return JSON.parse(text || 'null') as T;
    } catch {
      const isPage = text.trimStart().startsWith('<'); // a proxy's or a hotel's: the service was never asked
      if (method === 'GET' || isPage) throw new ApiFailure(new HttpErrorResponse({ status: 200, error: text }));
      return null as T;
    }
  }

  /** Asks once more when the sign-in had ended and there is a new one. */
  private async ask<T>(
    method: string,
    path: string,
    request: (url: string, bearer: Record<string, string>) => Observable<T>,
    isNew?: boolean,
    content = '',
  ): Promise<T> {
    // Browsers take dots for steps up the path, to another resource, however they are encoded.
    if (/\/\.\.?([/?]|$)/.test(path)) throw new ApiFailure(new HttpErrorResponse({ status: 404 }));
    const attempt = [method, this.host + path.replace(/\?.*/, ''), content].join(' ');
    for (let isVisitor = this.isVisitorFirst; ;) {
      // A person's change must not be taken for a visitor's. What is only read may be open to everybody.
      if (method !== 'GET' && !isVisitor && this.signIn?.isWaiting) await this.signIn.wait();
      const token = isVisitor ? undefined : this.signIn?.token();
      const wasOnline = navigator.onLine;
      try {
        const answer = await lastValueFrom(
          request(this.host + path, token ? { Authorization: `Bearer ${token}` } : {}),
        );
        this.notifications.closeFailed(attempt);
        return answer;
      } catch (failure) {
        if (!(failure instanceof HttpErrorResponse)) throw failure;
        if (isVisitor && [401, 403].includes(failure.status)) {
          isVisitor = false;
          continue;
        }
        if (failure.status === 401 && (await this.signIn?.canRepeat(token))) continue;
        throw new ApiFailure(failure, wasOnline, isNew, attempt);
      }
    }
  }
}
