import { computed, inject, Injectable, signal } from '@angular/core';
import type { User } from '@velko/records/user';
import { ENVIRONMENT } from '../environment/environment';
import { PHONE_SIGN_IN } from '../phone/phone';
import { localStore, sessionStore } from '../storage/browser-store';
import { OidcClient, type OidcUser } from './oidc-client';
import { RETURN_PATH } from './return-path';
import { NoWindow, openInFrame, openWindow } from './server-pages';
import { userKey } from './stored-user';

/** In other sites' frames the authorization server gets no cookies, and most refuse to be shown there. */
const isFramed = self !== top;
export const TOUCH_ID_KEY = 'UseTouchIDAuthentication';

/** Who is signed in, and the way in and out. */
@Injectable({ providedIn: 'root' })
export class AuthService {
  private readonly environment = inject(ENVIRONMENT);
  readonly returnPath = inject(RETURN_PATH);
  private readonly phone = inject(PHONE_SIGN_IN, { optional: true });
  readonly mgr = new OidcClient({
    authority: this.environment.authorizationEndpoint,
    clientId: this.environment.apiClientId,
    redirectUri: this.environment.signInReturnUrl,
    postLogoutRedirectUri: this.environment.signInReturnUrl,
    popupRedirectUri: this.environment.silentRenewalUrl,
    scope: `openid profile ${this.environment.apiScopes}`,
    monitorSession: !this.phone,
    openHidden: async (url, returnUri) => (this.phone ? (await this.phone()).openHidden : openInFrame)(url, returnUri),
  });

  /** The person as the authorization server knows them, with the token that requests carry. */
  readonly currentUser = signal<OidcUser | null>(this.mgr.getUser());
  readonly isLoggedIn = computed(() => this.currentUser() !== null);
  /** The same person as the backend knows them: there once it has answered. */
  readonly user = signal<User | null>(null);
  /** Their name, e-mail address and picture: the authorization server's until the backend has answered. */
  readonly person = computed<Partial<User>>(() => this.user() ?? this.currentUser()?.profile ?? {});
  /** Why the last sign-in was refused, until somebody tries again. */
  readonly refusal = signal<string | null>(null);

  /** The phone can verify a person by finger or face; known once a sign-in has begun on it. */
  readonly hasTouchIDSupport = signal(false);
  /** Signs in on a phone with what its keychain holds, once it has verified the person. */
  readonly useTouchIDAuthentication = signal(localStore.getItem(TOUCH_ID_KEY) === 'true');

  constructor() {
    this.mgr.userLoaded.subscribe((user) => this.currentUser.set(user)); // a renewed token too, else calls go on with the old one
    this.mgr.userUnloaded.subscribe(() => {
      this.currentUser.set(null);
      this.user.set(null);
    });
  }

  /** The portal has signed somebody in, in this tab. */
  get usesAuthentication(): boolean {
    const { authorizationEndpoint, portalClientId } = this.environment;
    return sessionStore.getItem(userKey(authorizationEndpoint, portalClientId)) !== null;
  }

  /** The person's choice, kept on the phone. */
  switchTouchIDAuthentication(isOn: boolean): void {
    localStore.setItem(TOUCH_ID_KEY, String(isOn));
    this.useTouchIDAuthentication.set(isOn);
  }

  /** Leaves the page for the authorization server, or opens it in a window of the phone; keeps the route to come back to. */
  async signIn({ unasked = false } = {}): Promise<void> {
    if (!this.refusal()) this.returnPath.keep(); // a second try goes where the first one meant to
    this.refusal.set(null);
    if (this.phone) return (await this.phone()).signIn();
    const isDone = isFramed && !unasked && (await this.signInBeside());
    if (!isDone) await this.mgr.signinRedirect(unasked).catch((error: unknown) => this.refuse(error));
  }
  /** Signs the same person in anew over the page, which stays as it is. Must be called by a click. */
  async signInAgain(prompt?: 'login'): Promise<void> {
    const person = this.currentUser()?.profile.sub;
    if (this.phone) await (await this.phone()).signInAgain(person, prompt);
    else await this.mgr.signinPopup(openWindow(), person, prompt);
  }
  async signOut(): Promise<void> {
    if (this.returnPath.isKeptAtSignOut) this.returnPath.keep();
    if (this.phone) return (await this.phone()).signOut();
    const leaving = isFramed ? this.mgr.signoutPopup(openWindow()) : this.mgr.signoutRedirect();
    await leaving.catch(() => this.mgr.forgetUser());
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

  /** False where the browser opens no window. */
  private async signInBeside(): Promise<boolean> {
    try {
      if (await this.mgr.signinPopup(openWindow())) location.replace('#/user-authorize');
    } catch (error) {
      if (error instanceof NoWindow) return false;
      if ((error as Error).message !== 'access_denied') this.refuse(error); // "Cancel" on the page is no failure
    }
    return true;
  }
  private refuse(error: unknown): void {
    this.refusal.set(error instanceof Error ? error.message : String(error));
  }
}
