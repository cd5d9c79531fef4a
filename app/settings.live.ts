// The settings of a real deployment: fill in its addresses, then `npm run ng build app -- --configuration=live`.
import type { Environment } from '@velko/core/environment/environment';
import type { AppConfig } from './app-config';

export const environment: Environment = {
  production: true,
  environment: 'production',
  appUrl: 'https://app.example.com/',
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
  authorizationEndpoint: 'https://signin.example.com',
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
