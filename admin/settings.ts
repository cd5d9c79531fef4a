// The local services: they listen 100 ports above the admin, the app 100 below. `settings.live.ts` takes this file's
// place in a real build.
import type { Environment } from '@velko/core/environment/environment';
import { localServices } from '@velko/core/environment/local-services';
import type { AppConfig } from './app-config';

const port = Number(location.port);
const address = `http://localhost:${port + 100}/`;
const services = localServices(address);

export const appConfig: AppConfig = {
  appUrl: `${location.origin}/`,
  authorizationEndpoint: services.authorizationEndpoint,
  appletUrl: `http://localhost:${port - 100}/`,
  startRoute: 'applets',
  networks: {
    facebook: { url: `${address}facebook`, clientId: 'velko' },
    googleplus: { url: `${address}google`, clientId: 'velko' },
    linkedin: { url: `${address}linkedin`, clientId: 'velko' },
    twitter: { url: `${address}twitter`, clientId: '' },
  },
};

export const environment: Environment = {
  ...services,
  production: false,
  environment: 'development',
  appUrl: appConfig.appletUrl,
  apiClientId: 'VelkoApplets.App',
  apiScopes: 'VelkoApplets.API',
  signInReturnUrl: location.origin,
  silentRenewalUrl: `${location.origin}/oidc.html`,
  portalClientId: '',
  devToken: '',
};
