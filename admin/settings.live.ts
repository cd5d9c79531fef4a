// The settings of a real deployment: fill in its addresses, then `npm run ng build admin -- --configuration=live`.
import type { Environment } from '@velko/core/environment/environment';
import type { AppConfig } from './app-config';

export const appConfig: AppConfig = {
  appUrl: 'https://admin.example.com/',
  authorizationEndpoint: 'https://signin.example.com',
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
  production: true,
  environment: 'production',
  appUrl: appConfig.appletUrl,
  apiEndpoint: 'https://api.example.com/',
  pluginEndpoints: {
    contacts: 'https://contacts.example.com/',
    ecommerce: 'https://ecommerce.example.com/',
    forms: '', // the backend's
    places: 'https://places.example.com/',
    planner: 'https://planner.example.com/',
    projects: 'https://projects.example.com/',
  },
  wsEndpoint: 'wss://api.example.com/notifications',
  map: {
    tiles: {
      roadmap: 'https://tiles.example.com/roadmap/{z}/{x}/{y}.png',
      satellite: 'https://tiles.example.com/satellite/{z}/{x}/{y}.png',
    },
    name: 'Google maps',
    credit: '',
    streetView: '',
    start: { latitude: 62.4, longitude: 16.3, zoom: 4 },
  },
  authorizationEndpoint: appConfig.authorizationEndpoint,
  apiClientId: 'VelkoApplets.App',
  apiScopes: 'VelkoApplets.API',
  signInReturnUrl: 'https://admin.example.com',
  silentRenewalUrl: 'https://admin.example.com/oidc.html',
  portalClientId: '',
  devToken: '',
};
