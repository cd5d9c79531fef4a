import type { PublishingChannel } from '@velko/records/applet';

export interface AskedPage {
  readonly channel: PublishingChannel;
  /** The applet's address, or the host name of its own domain. */
  readonly appletKey: string;
  /** None for the page with which the applet starts. */
  readonly objectUrl?: string;
}

/** The app's own pages, also below an applet. */
const OWN_PAGES =
  /^(about|error|forbidden|invitations|loadingnativeapp|notfound|notifications|unauthorized|user(-authorize)?)$/;

/** The applet's page that the address names, as the router will read it; nothing for the app's own pages. */
export function askedPage(appUrl: string): AskedPage | undefined {
  const { hash, host, hostname, pathname } = location;
  const route = hash || `#${pathname}`;
  if (!route.startsWith('#/')) return undefined; // the answer to a sign-in
  const segments = route.slice(2).split(/[?#;]/)[0]!.split('/').filter(Boolean).map(decodeURIComponent);
  if (segments.length > 2 || OWN_PAGES.test(segments.at(-1) ?? '')) return undefined;

  const [first, second] = segments;
  if (appUrl.includes(host)) return first ? { channel: 'web-portal', appletKey: first, objectUrl: second } : undefined;
  const isObject = !first?.includes('.');
  return { channel: 'domain', appletKey: isObject ? hostname : first!, objectUrl: isObject ? first : second };
}
