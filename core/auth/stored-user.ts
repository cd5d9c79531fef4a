import { localStore, sessionStore, SIGNED_OUT } from '../storage/browser-store';
import type { OidcUser } from './oidc-client';

/** Under which name a tab keeps the person that a client has signed in. */
export const userKey = (authority: string, clientId: string) => `oidc.user:${authority}:${clientId}`;

export function storedUser(key: string): OidcUser | null {
  const isWhole = (user: OidcUser) => user.access_token && user.profile.sub && user.expires_at > 0;
  return sessionStore.read(key, (user: OidcUser) => (isWhole(user) ? user : null));
}

/** Somebody has signed out in this browser since: in another tab, perhaps while this one showed another site. */
export const isSignedOut = ({ lastSignOut = null }: OidcUser): boolean =>
  lastSignOut !== localStore.getItem(SIGNED_OUT);

/** The access token still holds. */
export function isValid(user: OidcUser | null): user is OidcUser {
  return !!user && !isSignedOut(user) && user.expires_at * 1000 > Date.now();
}
