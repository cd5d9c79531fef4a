import { inject, Injectable, InjectionToken } from '@angular/core';
import { firstValueFrom, merge } from 'rxjs';
import { ENVIRONMENT } from '../environment/environment';
import { NotificationService, type Toast } from '../notifications/notification.service';
import { Leaving } from '../routing/leaving';
import { AuthService } from './auth.service';
import { SignInRefusal } from './oidc-client';
import { NoWindow } from './server-pages';

/** Whether a program serves people who are signed out, too. */
export const IS_PUBLIC = new InjectionToken<boolean>('is public', { factory: () => false });

/**
 * Gives requests their token. When it ends or is refused, it is renewed unseen. Where that fails the page stays as it
 * is, with all that was typed, and offers a new sign-in; what changes something waits for that.
 */
@Injectable({ providedIn: 'root' })
export class SignInKeeper {
  private readonly auth = inject(AuthService);
  private readonly environment = inject(ENVIRONMENT);
  private readonly isPublic = inject(IS_PUBLIC);
  private readonly leaving = inject(Leaving);
  private readonly notifications = inject(NotificationService);
  private readonly settled = merge(this.auth.mgr.userLoaded, this.auth.mgr.userUnloaded);
  /** There while the sign-in has ended and no new one has come. */
  private offer?: Toast;
  private prompt?: 'login';

  constructor() {
    const { mgr } = this.auth;
    mgr.accessTokenExpired.subscribe(async () => {
      const failure = await this.renew();
      if (failure instanceof SignInRefusal) this.offerSignIn(); // else the connection failed: the next request finds out
    });
    mgr.userSignedOut.subscribe(() => {
      // Visitors go on as such, unless a form of theirs would go with the sign-in.
      if (this.isPublic && !this.leaving.losesWork()) mgr.removeUser();
      else this.offerSignIn();
    });
    this.settled.subscribe(() => {
      if (this.offer) this.notifications.close(this.offer);
      this.offer = undefined;
    });
  }

  get isWaiting(): boolean {
    return !!this.offer;
  }
  /** Until there is a new sign-in, or the person goes on without. */
  async wait(): Promise<void> {
    if (this.offer) await firstValueFrom(this.settled);
  }

  /** What a request carries. Nothing when the sign-in has ended: public pages stay readable. */
  token(): string | undefined {
    const { production, devToken } = this.environment;
    if (this.offer) return undefined;
    return this.auth.currentUser()?.access_token ?? (production ? undefined : devToken);
  }

  /** Whether a request that was refused with 401 is worth sending again; it may wait for a new sign-in. */
  async canRepeat(token: string | undefined): Promise<boolean> {
    const { currentUser, mgr } = this.auth;
    if (token !== this.token()) return true;
    if (this.offer) return this.wait().then(() => true);
    // Of a good token it says that this person may not see what was asked for.
    if (!token || !currentUser() || (await mgr.isAccepted(token).catch(() => true))) return false;
    if (await this.renew()) this.offerSignIn();
    return true;
  }

  /** Delivers why it failed. */
  private renew(): Promise<unknown> {
    return this.auth.mgr.signinSilent().then(
      () => undefined,
      (failure: unknown) => failure,
    );
  }

  /** Over the page, which stays as it is with all that was typed. Must be called by a click. */
  async signIn(): Promise<void> {
    try {
      await this.auth.signInAgain(this.prompt);
    } catch (failure) {
      if (failure instanceof Error && failure.message === 'access_denied') return; // "Cancel" on the page is no failure
      // Then the page is left for it. Whoever has a sign-in that ended may have typed a lot, and allows the window.
      if (failure instanceof NoWindow && !this.auth.isLoggedIn()) return this.auth.signIn();
      this.prompt = 'login'; // somebody else may be signed in there
      this.notifications.toastrError(failure);
    }
  }

  private offerSignIn(): void {
    const goOn = { text: 'sign-in-keeper.service.ts.Go on without', choose: () => this.auth.mgr.removeUser() };
    this.offer ??= this.notifications.ask(
      'sign-in-keeper.service.ts.Your sign-in has ended. Sign in again to go on: what you have typed stays here.',
      [
        { text: 'sign-in-keeper.service.ts.Sign in again', choose: () => void this.signIn() },
        ...(this.isPublic ? [goOn] : []),
      ],
    );
  }
}
