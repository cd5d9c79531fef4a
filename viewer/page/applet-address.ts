import { inject, Injectable } from '@angular/core';
import { ENVIRONMENT } from '@velko/core/environment/environment';
import type { Applet } from '@velko/records/applet';
import { domainAddress } from '@velko/records/applet-domain';
import { AppGlobals } from '../session/app-globals';

type Target = Pick<Applet, 'url' | 'domain'>;
/** Where applets and their objects are found, from the page that is open. */
@Injectable({ providedIn: 'root' })
export class AppletAddress {
  private readonly environment = inject(ENVIRONMENT);
  private readonly globals = inject(AppGlobals);

  /** The page is served from an applet's own domain. */
  private get isCustomDomain(): boolean {
    return this.globals.publishingChannel() === 'domain';
  }

  /**
   * The link to an applet, or to one of its objects: a route ("#/…") where this page can show it. There it may name an
   * anchor: the id of the element to scroll to.
   */
  of(applet: Target, objectUrl?: string | null, anchor?: string | null): string {
    const object = objectUrl ? [objectUrl] : [];
    if (this.isElsewhere(applet)) return this.published(applet, objectUrl, anchor);
    const route = join('#/', this.isCustomDomain ? object : [applet.url, ...object]);
    return route + fragment(anchor);
  }

  /** The address to give away: on the applet's own domain if it has one, else on the app's. */
  published(applet: Target, objectUrl?: string | null, anchor?: string | null): string {
    const { appUrl } = this.environment;
    const object = objectUrl ? [objectUrl] : [];
    const domain = applet.domain?.domain;
    const address = domain ? join(`${domainAddress(domain, appUrl)}/`, object) : join(appUrl, [applet.url, ...object]);
    return address + fragment(anchor);
  }

  /** In a browser an applet with a domain of its own is found there; and on such a domain there is no other applet. */
  private isElsewhere(applet: Target): boolean {
    if (this.environment.environment === 'phone' || this.isOpen(applet)) return false;
    return this.isCustomDomain || !!applet.domain?.domain;
  }

  private isOpen({ url }: Target): boolean {
    const open = this.globals.applet();
    return open?.url === url || open?.domain?.domain === url;
  }
}

function join(start: string, segments: readonly string[]): string {
  return start + segments.map(encodeURIComponent).join('/');
}
function fragment(anchor: string | null | undefined): string {
  return anchor ? `#${encodeURIComponent(anchor)}` : '';
}
