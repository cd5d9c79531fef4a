/**
 * The words that the app's own addresses begin with, or have after an applet's. No applet and no object is given one of
 * them as its `url`: it could not be opened. On an applet's own domain its objects' addresses stand first too.
 */
const RESERVED_URLS: readonly string[] = [
  'about',
  'error',
  'forbidden',
  'invitations',
  'loadingnativeapp',
  'notfound',
  'notifications',
  'unauthorized',
  'user',
  'user-authorize',
];

export function isReservedUrl(url: string): boolean {
  return RESERVED_URLS.includes(url.toLowerCase());
}
/** "." and ".." are steps in a path, also when they are encoded: no browser takes them for a name. */
export function isPathStep(segment: string): boolean {
  return segment === '.' || segment === '..';
}
/** Whether browsers open it as a link, typed, and scanned from a code. */
export function isOpenableUrl(url: string): boolean {
  return !isPathStep(url) && !!url.trim() && !/[/?#;%\\]/.test(url);
}
