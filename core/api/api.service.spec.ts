import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { AuthService } from '../auth/auth.service';
import { ENVIRONMENT } from '../environment/environment';
import { testEnvironment } from '../testing/stand-in-api';
import type { ApiFailure } from './api-failure';
import { ApiService } from './api.service';

function start(options: { token?: string; devToken?: string; production?: boolean } = {}) {
  const { token, devToken = '', production = false } = options;
  const currentUser = signal(token ? { access_token: token } : null);
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(),
      provideHttpClientTesting(),
      { provide: AuthService, useValue: { currentUser } },
      { provide: ENVIRONMENT, useValue: { ...testEnvironment, production, devToken } },
    ],
  });
  return { api: TestBed.inject(ApiService), http: TestBed.inject(HttpTestingController), currentUser };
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
  { status: 404, body: '', message: '404 Not Found' },
  { status: 403, body: '{"ErrorMessage":"Only owners"}', message: '403 Forbidden: Only owners' },
  { status: 400, body: 'Too many pixels', message: '400 Bad Request: Too many pixels' },
  { status: 502, body: '<html><h1>Bad gateway</h1></html>', message: '502 Bad Gateway' },
  { status: 500, body: '{"code":7}', message: '500 Internal Server Error' },
])('tells a failure as "$message"', async ({ status, body, message }) => {
  const { api, http } = start();
  const failure = api.get('api/a').catch((reason: ApiFailure) => reason) as Promise<ApiFailure>;
  http.expectOne('http://localhost/api/a').flush(body, { status, statusText: 'OK' });
  expect(await failure).toMatchObject({ status, message });
});
