// The local services: they listen 200 ports above the app. `settings.live.ts` takes this file's place in a real build.
import type { Environment } from '@velko/core/environment/environment';
import type { AppConfig } from './app-config';

const port = Number(location.port);
const services = `localhost:${port + 200}`;
const appUrl = `http://localhost:${port}/`;

export const environment: Environment = {
  production: false,
  environment: 'development',
  appUrl,
  apiEndpoint: `http://${services}/`,
  authorizationEndpoint: `http://${services}/signin`,
  apiClientId: 'VelkoApplets.MobileApp',
  apiScopes: 'VelkoApplets.API VelkoApplets.Plugins.API',
  signInReturnUrl: location.origin,
  silentRenewalUrl: `${location.origin}/oidc.html`,
  portalClientId: 'VelkoApplets.Portal',
  devToken: '',
};

export const appConfig: AppConfig = {
  portalAppId: 'com.example.velko',
  version: '2.0.49',
  wsEndpoint: `ws://${services}/notifications`,
  startRoute: '',
  errorReportEmail: 'support@example.com',
};
