// What the admin has of its own in a real deployment: `npm run ng build admin -- --configuration=live`.
import type { Environment } from '@velko/core/environment/environment';
import { liveServices } from '@velko/core/environment/live-services';
import type { AppConfig } from './app-config';

export const appConfig: AppConfig = {
  appUrl: 'https://admin.example.com/',
  authorizationEndpoint: liveServices.authorizationEndpoint,
  appletUrl: 'https://app.example.com/',
  startRoute: 'applets',
  networks: {
    facebook: { url: 'https://www.facebook.com', clientId: '' },
    googleplus: { url: 'https://accounts.google.com', clientId: '' },
    linkedin: { url: 'https://www.linkedin.com', clientId: '' },
    twitter: { url: 'https://api.twitter.com', clientId: '' },
  },
};

export const environment: Environment = {
  ...liveServices,
  production: true,
  environment: 'production',
  appUrl: appConfig.appletUrl,
  apiClientId: 'VelkoApplets.App',
  apiScopes: 'VelkoApplets.API',
  signInReturnUrl: 'https://admin.example.com',
  silentRenewalUrl: 'https://admin.example.com/oidc.html',
  portalClientId: '',
  devToken: '',
};
