// What the app has of its own in a real deployment: `npm run ng build app -- --configuration=live`.
import type { Environment } from '@velko/core/environment/environment';
import { liveServices } from '@velko/core/environment/live-services';
import type { AppConfig } from './app-config';

export const environment: Environment = {
  ...liveServices,
  production: true,
  environment: 'production',
  appUrl: 'https://app.example.com/',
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
  startRoute: '',
  errorReportEmail: 'support@example.com',
  makerUrl: 'https://www.example.com',
  makerEmail: 'info@example.com',
};
