import { registerLocaleData } from '@angular/common';
import { provideHttpClient, withXhr } from '@angular/common/http';
import localeSv from '@angular/common/locales/sv';
import { LOCALE_ID, provideAppInitializer, provideBrowserGlobalErrorListeners } from '@angular/core';
import { bootstrapApplication } from '@angular/platform-browser';
import {
  provideRouter,
  withComponentInputBinding,
  withHashLocation,
  withNavigationErrorHandler,
  withRouterConfig,
} from '@angular/router';
import { RETURN_PATH, ReturnPath } from '@velko/core/auth/return-path';
import { SIGN_IN_ANSWER, takeSignInAnswer } from '@velko/core/auth/sign-in-answer';
import { ENVIRONMENT } from '@velko/core/environment/environment';
import { NotificationService } from '@velko/core/notifications/notification.service';
import { localStore } from '@velko/core/storage/browser-store';
import { countTypedAddresses } from '@velko/core/routing/typed-addresses';
import { dictionaryOf } from '@velko/core/translation/language';
import { provideTranslations } from '@velko/core/translation/translation.service';
import { adminDictionaries } from '@velko/records/packages';
import { APP_CONFIG } from './app-config';
import { appConfig, environment } from './settings';
import { AdminAppComponent } from './shell/admin-app.component';
import { AdminNotifications } from './shell/admin-notifications.service';
import { adminRoutes } from './shell/admin.routes';
import { readCulture } from './shell/culture';
import { onNavigationError } from './shell/navigation-error';
import { linkPdfs } from './shell/pdf-links';
import { startAdmin, waitForTexts } from './shell/start';
import { provideViewerProgram } from './shell/viewer-program';

const signInAnswer = takeSignInAnswer();
const culture = readCulture();
localStore.setItem('userCulture', culture);
document.documentElement.lang = dictionaryOf(culture);
registerLocaleData(localeSv);
linkPdfs();

void bootstrapApplication(AdminAppComponent, {
  providers: [
    provideBrowserGlobalErrorListeners(),
    provideHttpClient(withXhr()),
    provideRouter(
      adminRoutes,
      withHashLocation(),
      withComponentInputBinding(),
      withRouterConfig({ paramsInheritanceStrategy: 'always', canceledNavigationResolution: 'computed' }),
      withNavigationErrorHandler(onNavigationError),
    ),
    provideTranslations(adminDictionaries, culture),
    { provide: LOCALE_ID, useValue: 'sv-SE' },
    { provide: ENVIRONMENT, useValue: environment },
    { provide: APP_CONFIG, useValue: appConfig },
    { provide: RETURN_PATH, useValue: new ReturnPath('postLoginUrl') },
    { provide: SIGN_IN_ANSWER, useValue: signInAnswer },
    { provide: NotificationService, useClass: AdminNotifications },
    provideViewerProgram(),
    provideAppInitializer(countTypedAddresses),
    provideAppInitializer(startAdmin),
    provideAppInitializer(waitForTexts),
  ],
});
