import { InjectionToken } from '@angular/core';

/** The authorization server's answer that the page was opened with, or null. */
export const SIGN_IN_ANSWER = new InjectionToken<string | null>('sign-in answer', { factory: () => null });

/**
 * Takes the answer out of the page's address, before the router reads it for a route and the history keeps its tokens.
 * Runs first of all, in `main.ts`.
 */
export function takeSignInAnswer(): string | null {
  const { hash, pathname, search } = location;
  if (!/^#(id_token|access_token|error|state)=/.test(hash)) return null;
  history.replaceState(null, '', pathname + search);
  return hash.slice(1);
}
