import { inject, Injectable } from '@angular/core';
import { ENVIRONMENT } from '@velko/core/environment/environment';
import type { Applet } from '@velko/records/applet';
import { AppGlobals } from '../session/app-globals';

type Target = Pick<Applet, 'url' | 'domain'>;
/** Where applets and their objects are found, from the page that is open. */
@Injectable({ providedIn: 'root' })
export class AppletAddress {
  private readonly appUrl = inject(ENVIRONMENT).appUrl;
  private readonly globals = inject(AppGlobals);

  /** The page is served from an applet's own domain. */
  get isCustomDomain(): boolean {
    return this.globals.publishingChannel() === 'domain';
  }

  /** The link to an applet, or to one of its objects: a route ("#/…") where this page can show it. */
  of(applet: Target, objectUrl?: string | null): string {
    const object = objectUrl ? [objectUrl] : [];
    if (!this.isCustomDomain) return join('#/', [applet.url, ...object]);
    return this.isOpen(applet) ? join('#/', object) : this.published(applet, objectUrl);
  }

  /** The address to give away: on the applet's own domain if it has one, else on the app's. */
  published(applet: Target, objectUrl?: string | null): string {
    const object = objectUrl ? [objectUrl] : [];
    const domain = applet.domain?.domain;
    return domain ? join(`http://${domain}/`, object) : join(this.appUrl, [applet.url, ...object]);
  }

  private isOpen({ url }: Target): boolean {
    const open = this.globals.applet();
    return open?.url === url || open?.domain?.domain === url;
  }
}

function join(start: string, segments: readonly string[]): string {
  return start + segments.map(encodeURIComponent).join('/');
}
