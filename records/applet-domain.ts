/** The root of an applet's own domain. It is served from where the app is: on a developer's machine, from the same port. */
export function domainAddress(domain: string, appUrl: string): string {
  return `http://${domain}${/:\d+(?=\/)/.exec(appUrl)?.[0] ?? ''}`;
}
