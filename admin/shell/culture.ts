const COOKIE = '.AspNetCore.Culture=';

/** The culture that the sign-in server's cookie names ("c=sv-SE|uic=sv-SE"), else the browser's. */
export function readCulture(): string {
  const value = decode(document.cookie)
    .split(';')
    .map((cookie) => cookie.trimStart())
    .find((cookie) => cookie.startsWith(COOKIE));
  return value?.slice(COOKIE.length).split('|')[0]?.split('=')[1] || navigator.language;
}

function decode(cookies: string): string {
  try {
    return decodeURIComponent(cookies);
  } catch {
    return cookies;
  }
}
