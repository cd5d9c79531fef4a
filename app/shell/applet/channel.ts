import { inject, Injectable } from '@angular/core';
import { ENVIRONMENT } from '@velko/core/environment/environment';
import type { PublishingChannel } from '@velko/records/applet';
import { AppGlobals } from '@velko/viewer/session/app-globals';
import { APP_CONFIG } from '../../app-config';

/** Through which channel the app shows applets: told by the address of its page, or by the phone app that it is. */
@Injectable({ providedIn: 'root' })
export class Channel {
  private readonly environment = inject(ENVIRONMENT);
  private readonly globals = inject(AppGlobals);
  private readonly portalAppId = inject(APP_CONFIG).portalAppId;

  /** The page is served from an applet's own domain. A phone's pages come from the phone itself. */
  get isCustomDomain(): boolean {
    return this.environment.environment !== 'phone' && !this.environment.appUrl.includes(location.host);
  }

  current(): PublishingChannel {
    if (this.environment.environment !== 'phone') return this.isCustomDomain ? 'domain' : 'web-portal';
    const appId = this.globals.nativeAppId();
    if (appId !== this.portalAppId) return appId?.includes('.ios.') ? 'ios' : 'android';
    return this.globals.publishingChannel() ?? 'app-portal'; // a scanned code has set its own
  }
}
