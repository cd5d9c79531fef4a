import type { JWTPayload, JWTVerifyGetKey } from 'jose';
import { Subject } from 'rxjs';
import { localStore, sessionStore, SIGNED_OUT } from '../storage/browser-store';
import { SessionMonitor } from './session-monitor';
import { isSignedOut, isValid, storedUser, userKey } from './stored-user';

export interface OidcUser {
  readonly id_token: string;
  readonly access_token: string;
  readonly token_type: string;
  readonly scope: string;
  readonly profile: Record<string, unknown> & { sub: string };
  /** Seconds since 1970. */
  readonly expires_at: number;
  /** What the server's session-monitoring frame compares. */
  readonly session_state?: string;
  /** The frame has known the session. It never does where a browser gives other sites' frames no cookies. */
  readonly isSessionKnown?: boolean;
  /** When somebody had last signed out in this browser before. */
  readonly lastSignOut?: string | null;
}

interface OidcSettings {
  readonly authority: string;
  readonly clientId: string;
  readonly redirectUri: string;
  readonly postLogoutRedirectUri: string;
  /** Where a sign-in in a popup or a hidden frame comes back. */
  readonly popupRedirectUri: string;
  readonly scope: string;
  /** Notices a sign-out in another tab or program, where the server offers that. */
  readonly monitorSession: boolean;
  /** Opens the server's pages where nobody sees them. */
  readonly openHidden: Popup;
}

interface Discovery {
  issuer: string;
  authorization_endpoint: string;
  end_session_endpoint: string;
  userinfo_endpoint: string;
  jwks_uri: string;
  check_session_iframe?: string;
}

/** Opens `url`, and delivers the address at which the sign-in or sign-out came back, or null when it was closed. */
export type Popup = (url: string, returnUri: string) => Promise<string | null>;

const PROTOCOL_CLAIMS = ['nonce', 'at_hash', 'iat', 'nbf', 'exp', 'aud', 'iss', 'c_hash', 'azp'];
const ALGORITHMS = ['RS256', 'RS384', 'RS512', 'PS256', 'ES256', 'ES384'];
const RENEW_SECONDS_BEFORE_EXPIRY = 60;
const LONGEST_TIMER_MS = 2 ** 31 - 1;

/** OpenID Connect by the implicit flow ("id_token token"). The user is kept in session storage. */
export class OidcClient {
  /** A completed sign-in, and each silent renewal. */
  readonly userLoaded = new Subject<OidcUser>();
  readonly accessTokenExpired = new Subject<void>();
  readonly userUnloaded = new Subject<void>();
  /** The person has signed out elsewhere in this browser, or another one has signed in. The tokens no longer hold. */
  readonly userSignedOut = new Subject<void>();
  private readonly key: string;
  private readonly monitor = new SessionMonitor(
    () => this.knowSession(),
    () => void this.checkSession(),
  );
  private discovery?: Promise<Discovery>;
  private keys?: JWTVerifyGetKey;
  private renewal?: Promise<OidcUser>;
  private timers: ReturnType<typeof setTimeout>[] = [];

  constructor(readonly settings: OidcSettings) {
    this.key = userKey(settings.authority, settings.clientId);
    // The server's frame, where it gets no cookies, can't tell.
    addEventListener('storage', ({ key }) => {
      const user = this.stored();
      if (key === SIGNED_OUT && user && isSignedOut(user)) this.userSignedOut.next();
    });
    // Browsers keep the pages that one leaves, and show them as they were: also to the next one on the device.
    let lastSignOut = localStore.getItem(SIGNED_OUT);
    this.userLoaded.subscribe((user) => (lastSignOut = user.lastSignOut ?? null));
    addEventListener('pageshow', ({ persisted }) => {
      if (!persisted || localStore.getItem(SIGNED_OUT) === lastSignOut) return;
      document.documentElement.hidden = true; // a slow line would leave it in view
      location.reload();
    });
    // Nobody is asked there about what is half written, and stays on an empty page. Added before all that ask.
    addEventListener('beforeunload', (event) => {
      if (document.documentElement.hidden) event.stopImmediatePropagation();
    });
  }

  /** The stored user. A token that has expired since is renewed at once. */
  getUser(): OidcUser | null {
    const user = this.stored();
    if (!user) return null;
    if (isSignedOut(user)) {
      sessionStore.removeItem(this.key);
      return null;
    }
    this.watch(user);
    void import('jose').catch(() => undefined); // for the renewal: by then a release may have taken its file away
    return user;
  }

  /** For a sign-in that has ended. What the person has left on the device waits for them. */
  removeUser(): void {
    this.timers.forEach(clearTimeout);
    this.monitor.stop();
    sessionStore.removeItem(this.key);
    this.userUnloaded.next();
  }
  /** For somebody who signs out: the next one finds nothing of theirs. */
  forgetUser(): void {
    localStore.forgetPerson();
    sessionStore.forgetPerson();
    localStore.setItem(SIGNED_OUT, String(Date.now()));
    this.removeUser();
  }

  /** A page that leaves `unasked`, as the admin does at each reload, would catch everybody who goes back past it. */
  async signinRedirect(unasked = false): Promise<void> {
    const address = await this.request(this.settings.redirectUri);
    if (sessionStore.isRefused) throw new Error('storage_refused'); // nobody would know the answer again
    if (unasked) location.replace(address);
    else location.assign(address);
  }

  /** Null when the window was closed. Refuses another person than the one named; `prompt` "login" asks who it is. */
  async signinPopup(popup: Popup, person?: string, prompt?: 'login'): Promise<OidcUser | null> {
    const { popupRedirectUri } = this.settings;
    const answer = await popup(await this.request(popupRedirectUri, prompt && { prompt }), popupRedirectUri);
    return answer === null ? null : this.signinCallback(answer, person);
  }

  /** Renews the tokens unseen. The stored user stays as it is when that fails. */
  signinSilent(): Promise<OidcUser> {
    const renew = async () => {
      const { popupRedirectUri, openHidden } = this.settings;
      const person = this.stored()?.profile.sub;
      const answer = await openHidden(await this.request(popupRedirectUri, { prompt: 'none' }), popupRedirectUri);
      return this.signinCallback(answer ?? '', person);
    };
    this.renewal ??= renew().finally(() => (this.renewal = undefined)); // several requests may ask at once
    return this.renewal;
  }

  /** Whether the server still takes a token: it may end one before its time. */
  async isAccepted(accessToken: string): Promise<boolean> {
    return (await this.askUserInfo(accessToken)).status !== 401;
  }

  /**
   * Completes a sign-in from the address, or the fragment, that it came back with. Throws when the answer is refused,
   * or names another person than the one expected.
   */
  async signinCallback(address: string, person?: string): Promise<OidcUser> {
    const answer = new URLSearchParams(address.slice(address.indexOf('#') + 1));
    const stateKey = `oidc.state:${answer.get('state')}`;
    const nonce = sessionStore.getItem(stateKey);
    sessionStore.removeItem(stateKey);
    if (!nonce) throw new Error('Unknown state');
    if (answer.has('error')) throw new SignInRefusal(answer.get('error')!);
    const idToken = answer.get('id_token') ?? '';
    const accessToken = answer.get('access_token') ?? '';
    const claims = await this.verify(idToken, accessToken, nonce);
    if (person && claims.sub !== person)
      throw new SignInRefusal('sign-in-keeper.service.ts.Another person is signed in there. Try again.');
    const info = await this.userInfo(accessToken);
    if (info.sub !== claims.sub) throw new Error('User info of another user');

    const profile = Object.entries({ ...claims, ...info }).filter(([name]) => !PROTOCOL_CLAIMS.includes(name));
    const user: OidcUser = {
      id_token: idToken,
      access_token: accessToken,
      token_type: answer.get('token_type') ?? 'Bearer',
      scope: answer.get('scope') ?? this.settings.scope,
      profile: Object.fromEntries(profile) as OidcUser['profile'],
      expires_at: Math.floor(Date.now() / 1000) + Number(answer.get('expires_in') ?? 0),
      session_state: answer.get('session_state') ?? undefined,
      isSessionKnown: this.stored()?.isSessionKnown,
      lastSignOut: localStore.getItem(SIGNED_OUT),
    };
    this.store(user);
    this.watch(user);
    this.userLoaded.next(user);
    return user;
  }

  /** Sent as a form, since it names the person by their token, and addresses are kept and logged. */
  async signoutRedirect(): Promise<void> {
    const { end_session_endpoint } = await this.metadata();
    const form = document.createElement('form');
    form.method = 'post';
    form.action = end_session_endpoint;
    const { clientId, postLogoutRedirectUri } = this.settings;
    // Needed even when it has expired: without it the server does not send the browser back.
    const hint = this.stored()?.id_token ?? '';
    const fields = { id_token_hint: hint, client_id: clientId, post_logout_redirect_uri: postLogoutRedirectUri };
    for (const [name, value] of Object.entries(fields)) {
      form.append(Object.assign(document.createElement('input'), { type: 'hidden', name, value }));
    }
    document.body.append(form);
    // Not before the page goes: the browser may ask about unsaved work, and the person stay. Then they leave it another time.
    const forget = () => this.forgetUser();
    let hasAsked = false;
    addEventListener('pagehide', forget, { once: true });
    addEventListener('beforeunload', () => {
      if (hasAsked) removeEventListener('pagehide', forget);
      hasAsked = true;
    });
    form.submit();
  }

  /** Without the person's token, since a window is given an address only. They stay signed in when they close it. */
  async signoutPopup(popup: Popup): Promise<void> {
    const { end_session_endpoint } = await this.metadata();
    const { clientId, popupRedirectUri } = this.settings;
    const query = new URLSearchParams({ client_id: clientId, post_logout_redirect_uri: popupRedirectUri });
    const isDone = (await popup(`${end_session_endpoint}?${query}`, popupRedirectUri)) !== null;
    if (isDone || !isValid(this.stored())) this.forgetUser();
  }

  private async verify(idToken: string, accessToken: string, nonce: string): Promise<JWTPayload> {
    const { issuer, jwks_uri } = await this.metadata();
    const { createRemoteJWKSet, jwtVerify } = await import('jose'); // only those who sign in download it
    this.keys ??= createRemoteJWKSet(new URL(jwks_uri));
    const { payload, protectedHeader } = await jwtVerify(idToken, this.keys, {
      issuer,
      audience: this.settings.clientId,
      algorithms: ALGORITHMS,
      requiredClaims: ['sub', 'iat', 'exp', 'nonce', 'at_hash'],
      clockTolerance: 300,
    }).catch((error: { code?: string }) => {
      // It was written a moment ago: what is over is this device's hour.
      throw error.code === 'ERR_JWT_EXPIRED' ? new Error('wrong_clock') : error;
    });
    if (payload['nonce'] !== nonce) throw new Error('Wrong nonce');
    const hash = await halfHash(accessToken, protectedHeader.alg);
    if (payload['at_hash'] !== hash) throw new Error('Wrong at_hash');
    return payload;
  }

  private async askUserInfo(accessToken: string): Promise<Response> {
    const { userinfo_endpoint } = await this.metadata();
    return fetch(userinfo_endpoint, { headers: { Authorization: `Bearer ${accessToken}` } });
  }
  private async userInfo(accessToken: string): Promise<JWTPayload> {
    const response = await this.askUserInfo(accessToken);
    if (!response.ok) throw new Error(`User info: ${response.status}`);
    return (await response.json()) as JWTPayload;
  }

  private async request(redirectUri: string, more: Record<string, string> = {}): Promise<string> {
    const { authorization_endpoint } = await this.metadata();
    const state = crypto.randomUUID();
    const nonce = crypto.randomUUID();
    sessionStore.setItem(`oidc.state:${state}`, nonce);
    const query = new URLSearchParams({
      client_id: this.settings.clientId,
      redirect_uri: redirectUri,
      response_type: 'id_token token',
      scope: this.settings.scope,
      state,
      nonce,
      ...more,
    });
    return `${authorization_endpoint}?${query}`;
  }

  private metadata(): Promise<Discovery> {
    const load = async (): Promise<Discovery> => {
      const authority = this.settings.authority.replace(/\/$/, '');
      const response = await fetch(`${authority}/.well-known/openid-configuration`);
      if (!response.ok) throw new Error(`Discovery: ${response.status}`);
      return (await response.json()) as Discovery;
    };
    this.discovery ??= load().catch((error: unknown) => {
      this.discovery = undefined;
      throw error;
    });
    return this.discovery;
  }

  private stored(): OidcUser | null {
    return storedUser(this.key);
  }
  private store(user: OidcUser): void {
    sessionStore.setItem(this.key, JSON.stringify(user));
  }

  private watch(user: OidcUser): void {
    this.timers.forEach(clearTimeout);
    const left = user.expires_at * 1000 - Date.now();
    const later = (ms: number, run: () => void) => setTimeout(run, Math.min(Math.max(ms, 0), LONGEST_TIMER_MS));
    this.timers = [
      later(left - RENEW_SECONDS_BEFORE_EXPIRY * 1000, () => void this.signinSilent().catch(() => undefined)),
      later(left, () => this.accessTokenExpired.next()),
    ];
    if (this.settings.monitorSession && user.session_state) void this.startMonitor(user.session_state);
  }

  private async startMonitor(sessionState: string): Promise<void> {
    const { check_session_iframe: page } = await this.metadata();
    if (page) this.monitor.start(page, this.settings.clientId, sessionState);
  }

  private knowSession(): void {
    const user = this.stored();
    if (user && !user.isSessionKnown) this.store({ ...user, isSessionKnown: true });
  }
  /** The server's session has changed: the same person may still be signed in, with a new one. */
  private async checkSession(): Promise<void> {
    const before = this.stored();
    try {
      await this.signinSilent();
    } catch (error) {
      if (!before || this.stored()?.access_token !== before.access_token) return; // somebody has signed in meanwhile
      // The server could not be asked: the next look finds the change again.
      if (!(error instanceof SignInRefusal)) return this.watch(before);
      // Where its frames have no cookies they know nobody: there the tokens hold for as long as they say.
      if (before.isSessionKnown) this.userSignedOut.next();
    }
  }
}

/** The server's own no, in its word for it ("login_required"), or another person's yes. */
export class SignInRefusal extends Error {}

async function halfHash(text: string, algorithm: string): Promise<string> {
  const bytes = new TextEncoder().encode(text);
  const digest = new Uint8Array(await crypto.subtle.digest(`SHA-${algorithm.slice(2)}`, bytes));
  const half = String.fromCharCode(...digest.slice(0, digest.length / 2));
  return btoa(half).replaceAll('+', '-').replaceAll('/', '_').replaceAll('=', '');
}
