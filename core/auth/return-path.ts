import { InjectionToken } from '@angular/core';
import type { Router } from '@angular/router';
import { sessionStore } from '../storage/browser-store';

/**
 * The route to open once somebody has signed in, kept for the tab. Its name is both the key in session storage and
 * the query parameter by which other sites ask for a route; "session_storage" there stands for the route kept before.
 */
export class ReturnPath {
  constructor(
    private readonly name: string,
    private readonly options: { fallback?: string; isKeptAtSignOut?: boolean } = {},
  ) {}
  get isKeptAtSignOut(): boolean {
    return !!this.options.isKeptAtSignOut;
  }

  /** Keeps the route that the page's address asks for. When it asks for none, the program's fallback or what was kept before. */
  keep(address = location.href): void {
    const path = this.read(new URL(address)) ?? this.options.fallback;
    if (path !== undefined) this.set(path);
  }
  set(path: string): void {
    sessionStore.setItem(this.name, path);
  }
  get(): string | null {
    return sessionStore.getItem(this.name);
  }
  clear(): void {
    sessionStore.removeItem(this.name);
  }

  private read({ search, searchParams, hash }: URL): string | undefined {
    const asked = searchParams.get(this.name);
    if (asked !== null) {
      const path = asked.replace('session_storage', () => this.get() ?? '');
      const rest = search
        .slice(1)
        .split('&')
        .filter((pair) => pair && pair.split('=')[0] !== this.name);
      return rest.length ? `${path}/?${rest.join('&')}` : path;
    }
    return hash ? hash.replace(/^#\/?/, '') : undefined;
  }
}

export const RETURN_PATH = new InjectionToken<ReturnPath>('return path');

/** Opens a kept route, in place of the address at which the sign-in came back, or a route that a message names. */
export async function openPath(router: Router, path: string, replaceUrl = true): Promise<boolean> {
  const [route = '', query] = path.split('?');
  const address = `/${route.replace(/^\/|\/$/g, '')}`;
  try {
    return await router.navigateByUrl(query ? `${address}?${query}` : address, { replaceUrl });
  } catch {
    return router.navigateByUrl('/', { replaceUrl }); // the address could not be read
  }
}
