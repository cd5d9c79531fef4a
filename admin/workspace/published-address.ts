import type { Applet } from '@velko/records/applet';
import { domainAddress } from '@velko/records/applet-domain';
import type { AppletObject } from '@velko/records/applet-object';

/** Where visitors read an applet, or one page of it: under its own domain, or where all applets open. */
export function publishedAddress(appletUrl: string, applet: Applet, object?: AppletObject): string {
  const domain = applet.domain?.domain;
  const home = domain ? domainAddress(domain, appletUrl) : appletUrl + encodeURIComponent(applet.url);
  return object ? `${home}/${encodeURIComponent(object.url)}` : home;
}
