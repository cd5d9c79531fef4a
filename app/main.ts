import { registerLocaleData } from '@angular/common';
import localeEnGb from '@angular/common/locales/en-GB';
import localeSv from '@angular/common/locales/sv';
import { provideHttpClient, withXhr } from '@angular/common/http';
import { LOCALE_ID, provideAppInitializer, provideBrowserGlobalErrorListeners } from '@angular/core';
import { bootstrapApplication } from '@angular/platform-browser';
import {
  provideRouter,
  UrlSerializer,
  withComponentInputBinding,
  withHashLocation,
  withNavigationErrorHandler,
  withRouterConfig,
} from '@angular/router';
import { RETURN_PATH, ReturnPath } from '@velko/core/auth/return-path';
import { IS_PUBLIC } from '@velko/core/auth/sign-in-keeper.service';
import { SIGN_IN_ANSWER, takeSignInAnswer } from '@velko/core/auth/sign-in-answer';
import { ENVIRONMENT } from '@velko/core/environment/environment';
import { localStore } from '@velko/core/storage/browser-store';
import { countTypedAddresses } from '@velko/core/routing/typed-addresses';
import { dictionaryOf, localeOf } from '@velko/core/translation/language';
import { provideTranslations } from '@velko/core/translation/translation.service';
import { APP_CONFIG } from './app-config';
import { platform } from './platform';
import { fetchFirstCode } from './first-page/head-start';
import { appConfig, environment } from './settings';
import { AppComponent } from './shell/app.component';
import { appRoutes } from './shell/app.routes';
import { onNavigationError } from './shell/failure-pages.service';
import { NameSerializer } from './shell/name-serializer';
import { startApp, turnPathIntoRoute } from './shell/start';
import { provideViewerProgram } from './shell/viewer-program';
import { dictionaries } from './translations';

fetchFirstCode();
const signInAnswer = takeSignInAnswer();
turnPathIntoRoute();
const culture = navigator.language;
localStore.setItem('userCulture', culture);
document.documentElement.lang = dictionaryOf(culture);
for (const data of [localeEnGb, localeSv]) registerLocaleData(data);

void bootstrapApplication(AppComponent, {
  providers: [
    provideBrowserGlobalErrorListeners(),
    provideHttpClient(withXhr()),
    provideRouter(
      appRoutes,
      withHashLocation(),
      withComponentInputBinding(),
      withRouterConfig({ paramsInheritanceStrategy: 'always', canceledNavigationResolution: 'computed' }),
      withNavigationErrorHandler(onNavigationError),
    ),
    { provide: UrlSerializer, useClass: NameSerializer },
    provideTranslations(dictionaries, culture),
    { provide: LOCALE_ID, useValue: localeOf(culture) },
    { provide: ENVIRONMENT, useValue: environment },
    { provide: APP_CONFIG, useValue: appConfig },
    { provide: RETURN_PATH, useValue: new ReturnPath('redirectUrl', { fallback: '/', isKeptAtSignOut: true }) },
    { provide: SIGN_IN_ANSWER, useValue: signInAnswer },
    { provide: IS_PUBLIC, useValue: true },
    provideViewerProgram(),
    provideAppInitializer(countTypedAddresses),
    provideAppInitializer(startApp),
    platform,
  ],
});
