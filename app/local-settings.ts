import type { Environment } from '@velko/core/environment/environment';
import { localServices } from '@velko/core/environment/local-services';
import type { AppConfig } from './app-config';

/** For development and tests. The local services listen 200 ports above the app. */
export function localSettings(port: number) {
  const environment: Environment = {
    ...localServices(`http://localhost:${port + 200}/`),
    production: false,
    environment: 'development',
    appUrl: `http://localhost:${port}/`,
    apiClientId: 'VelkoApplets.MobileApp',
    apiScopes: 'VelkoApplets.API VelkoApplets.Plugins.API',
    signInReturnUrl: location.origin,
    silentRenewalUrl: `${location.origin}/oidc.html`,
    portalClientId: 'VelkoApplets.Portal',
    devToken: '',
  };
  const appConfig: AppConfig = {
    portalAppId: 'com.example.velko',
    version: '2.0.49',
    startRoute: '',
    errorReportEmail: 'support@example.com',
    makerUrl: 'https://www.example.com',
    makerEmail: 'info@example.com',
  };
  return { environment, appConfig };
}
