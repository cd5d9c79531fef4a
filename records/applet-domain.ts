/** The host name in what a member has typed: "www.firm.se", also for "https://www.firm.se/". */
export function domainHost(domain: string): string {
  return domain
    .trim()
    .replace(/^[a-z]+:\/\//i, '')
    .replace(/[/?#:].*$/s, '')
    .toLowerCase();
}
/** The root of an applet's own domain. It is served from where the app is: on a developer's machine, from the same port. */
export function domainAddress(domain: string, appUrl: string): string {
  return `http://${domainHost(domain)}${/:\d+(?=\/)/.exec(appUrl)?.[0] ?? ''}`;
}
