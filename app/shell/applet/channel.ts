import { computed, inject, Injectable } from '@angular/core';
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
  private readonly isPhone = this.environment.environment === 'phone';

  /** The page is served from an applet's own domain. A phone's pages come from the phone itself. */
  readonly isCustomDomain = !this.isPhone && !this.environment.appUrl.includes(location.host);
  /** A phone app that shows one applet, and not the portal. */
  readonly isOwnApp = computed(() => this.isPhone && this.globals.nativeAppId() !== this.portalAppId);

  /**
   * What an address asks for. On an applet's own domain its one segment names the object, and its start has none; only
   * before an object there may be the domain of another applet.
   */
  readTarget(appletUrl = '', objectUrl?: string): { readonly key: string; readonly objectUrl?: string } {
    const isOwn = this.isCustomDomain && !(objectUrl && appletUrl.includes('.'));
    return isOwn ? { key: location.hostname, objectUrl: appletUrl || undefined } : { key: appletUrl, objectUrl };
  }

  current(): PublishingChannel {
    if (!this.isPhone) return this.isCustomDomain ? 'domain' : 'web-portal';
    if (this.isOwnApp()) return this.globals.nativeAppId()?.includes('.ios.') ? 'ios' : 'android';
    return this.globals.publishingChannel() ?? 'app-portal'; // a scanned code has set its own
  }
}
