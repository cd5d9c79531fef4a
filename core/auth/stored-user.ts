import { sessionStore } from '../storage/browser-store';
import type { OidcUser } from './oidc-client';

/** Under which name a tab keeps the person that a client has signed in. */
export const userKey = (authority: string, clientId: string) => `oidc.user:${authority}:${clientId}`;

export function storedUser(key: string): OidcUser | null {
  const isWhole = (user: OidcUser) => user.access_token && user.profile.sub && user.expires_at > 0;
  return sessionStore.read(key, (user: OidcUser) => (isWhole(user) ? user : null));
}

/** The access token still holds. */
export function isValid(user: OidcUser | null): user is OidcUser {
  return !!user && user.expires_at * 1000 > Date.now();
}
