import { type HttpClient, HttpErrorResponse, HttpEventType } from '@angular/common/http';
import { firstValueFrom, lastValueFrom, tap } from 'rxjs';
import { ApiFailure } from './api-failure';

/**
 * One API's requests. Paths begin with "api/" and are built with `address` and `query`. A request that fails rejects
 * with an `ApiFailure`.
 */
export class ApiClient {
  constructor(
    private readonly http: HttpClient,
    /** The API's base address, with a "/" at the end. */
    private readonly host: string,
    /** Asked anew for each request: the person may have signed in or out. */
    private readonly token: () => string | undefined,
  ) {}

  get<T>(path: string): Promise<T> {
    return this.send('GET', path);
  }
  getBlob(path: string): Promise<Blob> {
    const headers = this.createAuthorizationHeader();
    return settle(firstValueFrom(this.http.get(this.host + path, { headers, responseType: 'blob' })));
  }
  post<T = void>(path: string, body: unknown): Promise<T> {
    return this.send('POST', path, JSON.stringify(body ?? null));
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
    body.append('file', file, file.name);
    const events = this.http.post(this.host + path, body, {
      headers: this.createBearerHeader(),
      observe: 'events',
      reportUploadProgress: true,
      responseType: 'text',
    });
    const progress = tap((event: { type: HttpEventType; loaded?: number; total?: number }) => {
      if (event.type === HttpEventType.UploadProgress && event.total) onProgress?.(event.loaded! / event.total);
    });
    const answer = (await settle(lastValueFrom(events.pipe(progress)))) as { body?: string | null };
    return JSON.parse(answer.body || '{}') as T;
  }

  /** The same API, asked without anybody's token. */
  asVisitor(): ApiClient {
    return new ApiClient(this.http, this.host, () => undefined);
  }
  protected withHost(host: string): ApiClient {
    return new ApiClient(this.http, host, this.token);
  }

  private createAuthorizationHeader(): Record<string, string> {
    return { ...this.createBearerHeader(), 'Content-Type': 'application/json' };
  }
  private createBearerHeader(): Record<string, string> {
    const token = this.token();
    return token ? { Authorization: `Bearer ${token}` } : {};
  }

  private async send<T>(method: string, path: string, body?: string | null): Promise<T> {
    const headers = this.createAuthorizationHeader();
    // Asked for as text: an answer that nobody reads may be empty or no JSON, and is still a success.
    const answer = this.http.request(method, this.host + path, { body, headers, responseType: 'text' });
    const text = await settle(firstValueFrom(answer));
    try {
      return JSON.parse(text || 'null') as T;
    } catch (failure) {
      if (method === 'GET') throw failure;
      return null as T;
    }
  }
}

async function settle<T>(answer: Promise<T>): Promise<T> {
  try {
    return await answer;
  } catch (failure) {
    throw failure instanceof HttpErrorResponse ? new ApiFailure(failure) : failure;
  }
}
