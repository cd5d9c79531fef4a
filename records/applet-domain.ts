/** The root of an applet's own domain. It is served from where the app is: on a developer's machine, from the same port. */
export function domainAddress(domain: string, appUrl: string): string {
  return `http://${domain}${/:\d+(?=\/)/.exec(appUrl)?.[0] ?? ''}`;
}

/** The domain in what was typed or pasted ("https://Quay.se/"), as browsers name it: applets are found by that. */
export function domainIn(text: string): string | undefined {
  const host = text.trim().replace(/^https?:\/\//i, '');
  return URL.canParse(`http://${host}`) ? new URL(`http://${host}`).hostname : undefined;
}
