/**
 * The host name in what a member has typed, as browsers write it: "www.firm.se" for "https://www.Firm.se/", and
 * "xn--bthuset-exa.se" for "båthuset.se".
 */
export function domainHost(domain: string): string {
  const host = domain
    .trim()
    .replace(/^[a-z]+:\/\//i, '')
    .replace(/[/?#:].*$/s, '');
  const address = `http://${host}`;
  return URL.canParse(address) ? new URL(address).hostname : host.toLowerCase();
}
/** The root of an applet's own domain. It is served from where the app is: on a developer's machine, from the same port. */
export function domainAddress(domain: string, appUrl: string): string {
  return `http://${domainHost(domain)}${/:\d+(?=\/)/.exec(appUrl)?.[0] ?? ''}`;
}
