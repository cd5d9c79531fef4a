import { inject, Injectable } from '@angular/core';
import { ENVIRONMENT } from '@velko/core/environment/environment';
import type { Applet } from '@velko/records/applet';
import { domainAddress } from '@velko/records/applet-domain';
import { AppGlobals } from '../session/app-globals';

type Target = Pick<Applet, 'url' | 'domain'>;
/** Where applets and their objects are found, from the page that is open. */
@Injectable({ providedIn: 'root' })
export class AppletAddress {
  private readonly appUrl = inject(ENVIRONMENT).appUrl;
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
    if (this.isCustomDomain && !this.isOpen(applet)) return this.published(applet, objectUrl);
    const route = join('#/', this.isCustomDomain ? object : [applet.url, ...object]);
    return anchor ? `${route}#${encodeURIComponent(anchor)}` : route;
  }

  /** The address to give away: on the applet's own domain if it has one, else on the app's. */
  published(applet: Target, objectUrl?: string | null): string {
    const object = objectUrl ? [objectUrl] : [];
    const domain = applet.domain?.domain;
    return domain ? join(`${domainAddress(domain, this.appUrl)}/`, object) : join(this.appUrl, [applet.url, ...object]);
  }

  private isOpen({ url }: Target): boolean {
    const open = this.globals.applet();
    return open?.url === url || open?.domain?.domain === url;
  }
}

function join(start: string, segments: readonly string[]): string {
  return start + segments.map(encodeURIComponent).join('/');
}
