// The local services: they listen 100 ports above the admin, the app 100 below. `settings.live.ts` takes this file's
// place in a real build.
import type { Environment } from '@velko/core/environment/environment';
import { localMap, localPluginEndpoints } from '@velko/core/environment/local-endpoints';
import type { AppConfig } from './app-config';

const port = Number(location.port);
const services = `localhost:${port + 100}`;

export const appConfig: AppConfig = {
  appUrl: `${location.origin}/`,
  authorizationEndpoint: `http://${services}/signin`,
  appletUrl: `http://localhost:${port - 100}/`,
  startRoute: 'applets',
  networks: {
    facebook: { url: `http://${services}/facebook`, clientId: 'velko' },
    googleplus: { url: `http://${services}/google`, clientId: 'velko' },
    linkedin: { url: `http://${services}/linkedin`, clientId: 'velko' },
    twitter: { url: `http://${services}/twitter`, clientId: '' },
  },
};

export const environment: Environment = {
  production: false,
  environment: 'development',
  appUrl: appConfig.appletUrl,
  apiEndpoint: `http://${services}/`,
  pluginEndpoints: localPluginEndpoints(`http://${services}/`),
  wsEndpoint: `ws://${services}/notifications`,
  map: localMap(`http://${services}/`),
  authorizationEndpoint: appConfig.authorizationEndpoint,
  apiClientId: 'VelkoApplets.App',
  apiScopes: 'VelkoApplets.API',
  signInReturnUrl: location.origin,
  silentRenewalUrl: `${location.origin}/oidc.html`,
  portalClientId: '',
  devToken: '',
};
