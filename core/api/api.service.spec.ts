import { waitFor } from '@testing-library/dom';
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { AuthService } from '../auth/auth.service';
import { IS_PUBLIC } from '../auth/sign-in-keeper.service';
import { ENVIRONMENT } from '../environment/environment';
import { NotificationService } from '../notifications/notification.service';
import { testEnvironment } from '../testing/stand-in-api';
import { address, query } from './address';
import type { ApiFailure } from './api-failure';
import { ApiService } from './api.service';

function start(options: { token?: string; devToken?: string; production?: boolean } = {}) {
  const { token, devToken = '', production = false } = options;
  const currentUser = signal(token ? { access_token: token } : null);
  const signInAs = (access_token: string) => {
    currentUser.set({ access_token });
    mgr.userLoaded.next();
  };
  const mgr = {
    accessTokenExpired: new Subject<void>(),
    userLoaded: new Subject<void>(),
    userSignedOut: new Subject<void>(),
    userUnloaded: new Subject<void>(),
    isAccepted: async (asked: string) => asked !== 'ended',
    signinSilent: vi.fn(async () => signInAs('new')),
    removeUser: () => {
      currentUser.set(null);
      mgr.userUnloaded.next();
    },
  };
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(),
      provideHttpClientTesting(),
      { provide: AuthService, useValue: { currentUser, mgr } },
      { provide: IS_PUBLIC, useValue: true },
      { provide: ENVIRONMENT, useValue: { ...testEnvironment, production, devToken } },
    ],
  });
  return { api: TestBed.inject(ApiService), http: TestBed.inject(HttpTestingController), currentUser, mgr, signInAs };
}

it.each([
  { token: 'T', devToken: 'D', production: false, sent: 'Bearer T' },
  { token: 'T', devToken: 'D', production: true, sent: 'Bearer T' },
  { devToken: 'D', production: false, sent: 'Bearer D' },
  { devToken: 'D', production: true, sent: null },
  { devToken: '', production: false, sent: null },
])('signed in with $token, development token "$devToken", production $production: $sent', ({ sent, ...options }) => {
  const { api, http } = start(options);
  void api.get('api/applets');
  const { headers } = http.expectOne('http://localhost/api/applets').request;
  expect([headers.get('Authorization'), headers.get('Content-Type')]).toEqual([sent, 'application/json']);
});

it('follows a sign-in and a sign-out from one request to the next', () => {
  const { api, http, currentUser } = start({ token: 'T' });
  currentUser.set(null);
  void api.get('api/applets');
  expect(http.expectOne('http://localhost/api/applets').request.headers.has('Authorization')).toBe(false);
});

it('sends bodies as JSON, to each plug-in at its own address, or the backend for one without', async () => {
  const { api, http } = start();
  const bodies = () => http.match(() => true).map(({ request }) => [request.method, request.url, request.body]);
  void api.post('api/a', null);
  void api.at('contacts').post('api/a', { Name: 'å' });
  void api.at('forms').put('api/a/1', null);
  void api.put('api/a/1', [1]);
  expect(bodies()).toEqual([
    ['POST', 'http://localhost/api/a', 'null'],
    ['POST', 'http://localhost/contacts/api/a', '{"Name":"å"}'],
    ['PUT', 'http://localhost/api/a/1', null],
    ['PUT', 'http://localhost/api/a/1', '[1]'],
  ]);
});

it('takes an empty answer for a success', async () => {
  const { api, http } = start();
  const done = api.delete('api/a/1');
  http.expectOne('http://localhost/api/a/1').flush('', { status: 204, statusText: '' });
  expect(await done).toBeNull();
});

it.each([
  { status: 404, body: '', message: 'api.service.ts.This no longer exists (404 Not Found)' },
  { status: 404, body: 'No such town', message: '404 Not Found: No such town' },
  { status: 403, body: '{"ErrorMessage":"Only owners"}', message: '403 Forbidden: Only owners' },
  { status: 400, body: 'Too many pixels', message: '400 Bad Request: Too many pixels' },
  { status: 502, body: '<html><h1>Bad gateway</h1></html>', message: '502 Bad Gateway' },
  { status: 500, body: '{"code":7}', message: '500 Internal Server Error' },
  { status: 200, body: '<html>Welcome to our hotel</html>', message: '200 Unreadable answer' },
])('tells a failure as "$message"', async ({ status, body, message }) => {
  const { api, http } = start();
  const failure = api.get('api/a').catch((reason: ApiFailure) => reason) as Promise<ApiFailure>;
  http.expectOne('http://localhost/api/a').flush(body, { status, statusText: 'OK' });
  expect(await failure).toMatchObject({ status, message });
});

it.each(['..', '.'])('finds nothing at "%s", which would lead up the path', async (guid) => {
  const { api, http } = start();
  await expect(api.delete(address`api/applets/${guid}`)).rejects.toThrow('404 Not Found');
  await expect(api.get(address`api/applets/details/${guid}` + query({ includes: 'SEO' }))).rejects.toThrow('404');
  http.verify();
});

it.each([401, 403])("a visitor's request is the person's only where visitors are refused: %i", async (status) => {
  const { api, http } = start({ token: 'T' });
  const saved = api.asVisitorFirst().post('api/a', {});
  const visit = http.expectOne('http://localhost/api/a');
  expect(visit.request.headers.get('Authorization')).toBeNull();
  visit.flush('', { status, statusText: '' });
  const again = await waitFor(() => http.expectOne('http://localhost/api/a'));
  expect(again.request.headers.get('Authorization')).toBe('Bearer T');
  again.flush('{"id":1}');
  expect(await saved).toEqual({ id: 1 });
});

describe('a refused token', () => {
  const refuse = { status: 401, statusText: '' };
  /** The next request, once it has been sent. */
  const next = (http: HttpTestingController) =>
    waitFor(() => {
      const call = http.expectOne('http://localhost/api/a');
      return { call, token: call.request.headers.get('Authorization') };
    });

  it('is renewed, and the request sent again', async () => {
    const { api, http } = start({ token: 'ended' });
    const saved = api.post('api/a', {});
    http.expectOne('http://localhost/api/a').flush('', refuse);
    const { call, token } = await next(http);
    expect(token).toBe('Bearer new');
    call.flush('{"id":1}');
    expect(await saved).toEqual({ id: 1 });
  });

  it('is none when the server still takes it: this person may not see that', async () => {
    const { api, http, mgr } = start({ token: 'good' });
    const failure = api.get('api/a').catch((reason: ApiFailure) => reason.status);
    http.expectOne('http://localhost/api/a').flush('', refuse);
    expect(await failure).toBe(401);
    expect(mgr.signinSilent).not.toHaveBeenCalled();
  });

  it('that can not be renewed leaves public pages readable, and changes waiting for a new sign-in', async () => {
    const { api, http, mgr, signInAs } = start({ token: 'ended' });
    mgr.signinSilent.mockRejectedValue(new Error('login_required'));
    const page = api.get('api/a');
    http.expectOne('http://localhost/api/a').flush('', refuse);
    const visit = await next(http);
    expect(visit.token).toBeNull();
    visit.call.flush('"text"');
    expect(await page).toBe('text');

    const { toasts } = TestBed.inject(NotificationService);
    expect(toasts()).toHaveLength(1);
    void api.put('api/a', {});
    await Promise.resolve();
    http.expectNone('http://localhost/api/a');
    signInAs('newer');
    expect((await next(http)).token).toBe('Bearer newer');
    expect(toasts()).toEqual([]);
  });

  it('is forgotten when the person goes on without', async () => {
    const { api, http, mgr } = start({ token: 'ended' });
    mgr.signinSilent.mockRejectedValue(new Error('login_required'));
    const failure = api.get('api/a').catch((reason: ApiFailure) => reason.status);
    http.expectOne('http://localhost/api/a').flush('', refuse);
    (await next(http)).call.flush('', refuse); // closed to visitors: it waits
    await new Promise((resolve) => setTimeout(resolve));
    TestBed.inject(NotificationService).toasts()[0]!.answers![1]!.choose();
    const last = await next(http);
    expect(last.token).toBeNull();
    last.call.flush('', refuse);
    expect(await failure).toBe(401);
  });
});

it('takes back what was told of a request once that has succeeded, and of no other', async () => {
  const { api, http } = start();
  const notifications = TestBed.inject(NotificationService);
  const told = () => notifications.toasts().map(({ text }) => text);
  const fail = async (path: string, status: number) => {
    const isDone = notifications.report(api.delete(path));
    http.expectOne(`http://localhost/${path}`).flush('', { status, statusText: '' });
    await isDone;
  };
  await fail('api/files/a', 403);
  await fail('api/files/b', 500);
  await fail('api/files/c', 500);
  expect(told()).toEqual(['403 Forbidden', '500 Internal Server Error']);
  const succeed = async (path: string) => {
    const isDone = api.delete(path);
    http.expectOne(`http://localhost/${path}`).flush('');
    await isDone;
  };
  await succeed('api/files/a');
  await succeed('api/files/b');
  expect(told()).toEqual(['500 Internal Server Error']);
  await fail('api/files/c', 403);
  expect(told()).toEqual(['403 Forbidden']);
  await succeed('api/files/c');
  expect(told()).toEqual([]);
});
