// What the app for phones has of its own, beside the addresses in `settings.live.ts`.
import type { Environment } from '@velko/core/environment/environment';
import type { PhoneSettings } from '../phone/provide-phone';
import * as live from '../settings.live';

/** A sign-in's window is closed as soon as it is sent here, so nothing needs to answer at this address. */
const signInReturnUrl = 'http://localhost/oidc';

export const appConfig = live.appConfig;
export const environment: Environment = {
  ...live.environment,
  environment: 'phone',
  signInReturnUrl,
  silentRenewalUrl: signInReturnUrl,
};

/** Names the newest code as JSON: `bundleId`, `url`, `checksum`, `signature`. Without it code comes through the stores. */
export const codeUpdatesUrl = '';

export const phoneSettings: PhoneSettings = {
  codeKey: '',
  documentViewer: 'https://viewer.example.com',
};
