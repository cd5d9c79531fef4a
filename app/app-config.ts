import { InjectionToken } from '@angular/core';

/** The app's own settings, beside the `Environment` that it shares with the admin and the packages. */
export interface AppConfig {
  /** Package id of the phone app that lists all applets. */
  readonly portalAppId: string;
  readonly version: string;
  /** Opened after a sign-in that nobody asked a page for. */
  readonly startRoute: string;
  readonly errorReportEmail: string;
  /** Of the product's maker, for the about pages. */
  readonly makerUrl: string;
  readonly makerEmail: string;
}
export const APP_CONFIG = new InjectionToken<AppConfig>('app.config');
