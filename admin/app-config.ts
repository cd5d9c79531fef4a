import { InjectionToken } from '@angular/core';

/** The admin's own settings, beside the `Environment` that it shares with the app and the packages. */
export interface AppConfig {
  /** The admin's own address. */
  readonly appUrl: string;
  /** The person's account is kept there. */
  readonly authorizationEndpoint: string;
  /** Where published applets open: an applet's address follows directly. */
  readonly appletUrl: string;
  /** Where a member lands after sign-in, and whenever a page cannot be shown. */
  readonly startRoute: string;
  /** The networks on which members let the system post for them. */
  readonly networks: Readonly<Record<SocialNetwork, NetworkConfig>>;
}
export type SocialNetwork = 'facebook' | 'googleplus' | 'linkedin' | 'twitter';
interface NetworkConfig {
  /** Where its page for this stands: the address that the page's own path follows. */
  readonly url: string;
  /** How it knows the system. Twitter is told by the backend. */
  readonly clientId: string;
}
export const APP_CONFIG = new InjectionToken<AppConfig>('app.config');
