import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { filter, firstValueFrom } from 'rxjs';
import { AuthService, TOUCH_ID_KEY } from '../auth/auth.service';
import type { OidcUser, Popup } from '../auth/oidc-client';
import { ENVIRONMENT } from '../environment/environment';
import { localStore, sessionStore } from '../storage/browser-store';
import { TranslationService } from '../translation/translation.service';
import { CREDENTIALS_KEY, CredentialsHandOver, USE_CREDENTIALS_KEY } from './credentials-hand-over';
import { type InAppPage, PHONE, type PhoneSignIn } from './phone';

const DEFAULT_AFTER_MS = 2000;
const HIDDEN_TIMEOUT_MS = 10_000;

/** Signs in and out in a window over the app, and knows the person again by finger or face. */
@Injectable({ providedIn: 'root' })
export class PhoneSignInService implements PhoneSignIn {
  private readonly auth = inject(AuthService);
  private readonly phone = inject(PHONE);
  private readonly router = inject(Router);
  private readonly server = inject(ENVIRONMENT).authorizationEndpoint;
  private readonly translation = inject(TranslationService);

  async signIn(): Promise<void> {
    const user = await this.signInAgain().catch((error: Error) => this.refuse(error));
    if (user) await this.router.navigateByUrl('/user-authorize', { replaceUrl: true });
  }

  async signInAgain(person?: string, prompt?: 'login'): Promise<OidcUser | null> {
    const { keychain } = this.phone;
    void keychain.canVerify().then((can) => this.auth.hasTouchIDSupport.set(can));
    const isVerified = this.auth.useTouchIDAuthentication();
    sessionStore.setItem(USE_CREDENTIALS_KEY, String(isVerified));
    const handOver = isVerified
      ? new CredentialsHandOver(this.server, await keychain.read(CREDENTIALS_KEY, 'Verifiera dig'))
      : undefined;
    const popup: Popup = async (url, returnUri) => {
      const page = await this.open(url);
      handOver?.begin(page);
      return returnOf(page, returnUri);
    };
    const user = await this.auth.mgr.signinPopup(popup, person, prompt).finally(() => handOver?.end());
    const kept = user && handOver?.end();
    if (kept) void keychain.write(CREDENTIALS_KEY, kept).then(() => sessionStore.removeItem(USE_CREDENTIALS_KEY));
    if (user && !isVerified) setTimeout(() => this.verifyFromNowOn(), DEFAULT_AFTER_MS);
    return user;
  }

  async signOut(): Promise<void> {
    const popup: Popup = async (url, returnUri) => returnOf(await this.open(url), returnUri);
    await this.auth.mgr.signoutPopup(popup).catch(() => this.auth.mgr.forgetUser());
  }

  readonly openHidden: Popup = async (url, returnUri) => {
    const page = this.phone.openInApp(url, 'hidden=yes');
    const timer = setTimeout(() => page.close(), HIDDEN_TIMEOUT_MS);
    return returnOf(page, returnUri).finally(() => clearTimeout(timer));
  };

  private async open(url: string): Promise<InAppPage> {
    const caption = await this.translation.get('auth.service.ts.Cancel');
    const bar = `toolbar=yes,toolbarcolor=#000000,closebuttoncaption=${caption},closebuttoncolor=#FFFFFF`;
    return this.phone.openInApp(url, `location=no,zoom=no,${bar},hidenavigationbuttons=yes,enableViewportScale=no`);
  }

  /** On by default where the phone can do it, until the person switches it off. */
  private verifyFromNowOn(): void {
    const hasChosen = localStore.getItem(TOUCH_ID_KEY) !== null;
    if (!hasChosen && this.auth.hasTouchIDSupport()) this.auth.switchTouchIDAuthentication(true);
  }

  private refuse({ message }: Error): null {
    if (message !== 'access_denied') this.auth.refusal.set(message); // "Cancel" on the page is no failure
    return null;
  }
}

/** The address at which the server sends the window back to the app; null when somebody closes it before. */
async function returnOf(page: InAppPage, returnUri: string): Promise<string | null> {
  const isReturn = (address: string) => address.startsWith(returnUri);
  const address = await firstValueFrom(page.started.pipe(filter(isReturn)), { defaultValue: null });
  page.close();
  return address;
}
