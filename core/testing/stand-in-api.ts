import { HttpErrorResponse, HttpResponse, provideHttpClient, withInterceptors } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { defer, of, throwError } from 'rxjs';
import { RETURN_PATH, ReturnPath } from '../auth/return-path';
import { ENVIRONMENT, type Environment } from '../environment/environment';
import { localServices } from '../environment/local-services';

/**
 * What each request answers, by method and path: { 'GET api/applets/a1': () => [] }. A plug-in's own API stands before
 * it: 'GET contacts/api/coupons/r1'.
 */
export type Answers = Record<string, (body: string) => unknown>;

export const testEnvironment: Environment = {
  ...localServices('http://localhost/'),
  production: false,
  environment: 'development',
  appUrl: 'http://localhost/',
  apiClientId: 'test',
  apiScopes: '',
  signInReturnUrl: 'http://localhost',
  silentRenewalUrl: 'http://localhost/oidc.html',
  portalClientId: 'portal',
  devToken: '',
};

/**
 * Plays all API services in a test; a request without an answer fails with 404.
 * Returns the requests sent, in order, with their query.
 */
export function standInApi(answers: Answers): string[] {
  const requests: string[] = [];
  const api = withInterceptors([
    ({ method, url, body }) => {
      const request = `${method} ${url.replace(testEnvironment.apiEndpoint, '')}`;
      requests.push(request);
      const answer = answers[request.replace(/\?.*/, '')];
      return answer
        ? defer(() => of(new HttpResponse({ body: JSON.stringify(answer(body as string)) })))
        : throwError(() => new HttpErrorResponse({ status: 404, statusText: 'Not Found', url }));
    },
  ]);
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(api),
      { provide: ENVIRONMENT, useValue: testEnvironment },
      { provide: RETURN_PATH, useValue: new ReturnPath('returnPath') },
    ],
  });
  return requests;
}
