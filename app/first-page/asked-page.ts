import type { PublishingChannel } from '@velko/records/applet';
import { isPathStep, isReservedUrl } from '@velko/records/reserved-urls';

export interface AskedPage {
  readonly channel: PublishingChannel;
  /** The applet's address, or the host name of its own domain. */
  readonly appletKey: string;
  /** None for the page with which the applet starts. */
  readonly objectUrl?: string;
}

/** The address names no applet: the portal's start page shows them all. */
export const isPortal = (appUrl: string): boolean =>
  appUrl.includes(location.host) && /^(#?\/)?$/.test(location.hash || location.pathname);

/** The applet's page that the address names, as the router will read it; nothing for the app's own pages. */
export function askedPage(appUrl: string): AskedPage | undefined {
  const { hash, host, hostname, pathname } = location;
  const route = hash || `#${pathname}`;
  if (!route.startsWith('#/')) return undefined; // the answer to a sign-in
  const segments = route.slice(2).split(/[?#;]/)[0]!.split('/').filter(Boolean).map(decodeURIComponent);
  if (segments.length > 2 || segments.some(isReservedUrl)) return undefined; // a page of the app's own
  if (segments.some(isPathStep)) return undefined;

  const [first, second] = segments;
  if (appUrl.includes(host)) return first ? { channel: 'web-portal', appletKey: first, objectUrl: second } : undefined;
  const isOther = !!second && first!.includes('.');
  return { channel: 'domain', appletKey: isOther ? first! : hostname, objectUrl: isOther ? second : first };
}
