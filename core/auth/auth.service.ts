import { computed, inject, Injectable, signal } from '@angular/core';
import type { User } from '@velko/records/user';
import { ENVIRONMENT } from '../environment/environment';
import { OidcClient, type OidcUser } from './oidc-client';
import { RETURN_PATH } from './return-path';

/** Who is signed in, and the way in and out. */
@Injectable({ providedIn: 'root' })
export class AuthService {
  private readonly environment = inject(ENVIRONMENT);
  readonly returnPath = inject(RETURN_PATH);
  readonly mgr = new OidcClient({
    authority: this.environment.authorizationEndpoint,
    clientId: this.environment.apiClientId,
    redirectUri: this.environment.signInReturnUrl,
    postLogoutRedirectUri: this.environment.signInReturnUrl,
    popupRedirectUri: this.environment.silentRenewalUrl,
    scope: `openid profile ${this.environment.apiScopes}`,
    monitorSession: this.environment.environment !== 'phone',
  });

  /** The person as the authorization server knows them, with the token that requests carry. */
  readonly currentUser = signal<OidcUser | null>(this.mgr.getUser());
  readonly isLoggedIn = computed(() => this.currentUser() !== null);
  /** The same person as the backend knows them: there once it has answered. */
  readonly user = signal<User | null>(null);
  /** Why the last sign-in was refused, until somebody tries again. */
  readonly refusal = signal<string | null>(null);

  constructor() {
    this.mgr.userLoaded.subscribe((user) => this.currentUser.set(user)); // a renewed token too, else calls go on with the old one
    this.mgr.userUnloaded.subscribe(() => {
      this.currentUser.set(null);
      this.user.set(null);
    });
    this.mgr.accessTokenExpired.subscribe(() => void this.signOut());
  }

  /** The portal has signed somebody in, in this tab. */
  get usesAuthentication(): boolean {
    const { authorizationEndpoint, portalClientId } = this.environment;
    return sessionStorage.getItem(`oidc.user:${authorizationEndpoint}:${portalClientId}`) !== null;
  }

  /** Leaves the page for the authorization server, and keeps the route to come back to. */
  async signIn(): Promise<void> {
    if (!this.refusal()) this.returnPath.keep(); // a second try goes where the first one meant to
    this.refusal.set(null);
    await this.mgr.signinRedirect().catch((error: unknown) => this.refuse(error));
  }
  async signOut(): Promise<void> {
    if (this.returnPath.isKeptAtSignOut) this.returnPath.keep();
    await this.mgr.signoutRedirect().catch(() => this.mgr.removeUser());
  }
  /** Completes a sign-in from the server's answer; true when it holds. */
  async signInRedirect(answer: string): Promise<boolean> {
    try {
      await this.mgr.signinCallback(answer);
      return true;
    } catch (error) {
      this.refuse(error);
      return false;
    }
  }

  private refuse(error: unknown): void {
    this.refusal.set(error instanceof Error ? error.message : String(error));
  }
}
