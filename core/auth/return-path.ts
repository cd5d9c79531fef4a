import { InjectionToken } from '@angular/core';
import type { Router } from '@angular/router';
import { sessionStore } from '../storage/browser-store';

/**
 * The route to open once somebody has signed in, kept for the tab. Its name is both the key in session storage and
 * the query parameter by which other sites ask for a route; "session_storage" there stands for the route kept before.
 */
export class ReturnPath {
  /** What the page was opened for. The router's first navigation takes the query out of the address. */
  private asked?: string;

  constructor(
    private readonly name: string,
    private readonly options: { fallback?: string; isKeptAtSignOut?: boolean } = {},
  ) {
    this.asked = this.read(new URL(location.href));
  }
  get isKeptAtSignOut(): boolean {
    return !!this.options.isKeptAtSignOut;
  }

  /**
   * Keeps the route that the page was opened for, else the one that it shows. Without either it is the program's
   * fallback, or what was kept before.
   */
  keep(): void {
    const { hash } = location;
    const path = this.asked ?? (hash ? hash.replace(/^#\/?/, '') : this.options.fallback);
    if (path !== undefined) this.set(path);
  }
  set(path: string): void {
    sessionStore.setItem(this.name, path);
  }
  get(): string | null {
    return sessionStore.getItem(this.name);
  }
  clear(): void {
    this.asked = undefined;
    sessionStore.removeItem(this.name);
  }

  private read({ search, searchParams }: URL): string | undefined {
    const path = searchParams.get(this.name)?.replace('session_storage', () => this.get() ?? '');
    const rest = search
      .slice(1)
      .split('&')
      .filter((pair) => pair && pair.split('=')[0] !== this.name);
    return path && rest.length ? `${path}/?${rest.join('&')}` : path;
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
