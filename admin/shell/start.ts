import { Location } from '@angular/common';
import { inject } from '@angular/core';
import { AuthService } from '@velko/core/auth/auth.service';
import { SIGN_IN_ANSWER } from '@velko/core/auth/sign-in-answer';

/** The admin is for members only: a page that was not opened by a sign-in leaves for one. */
export async function startAdmin(): Promise<void> {
  const auth = inject(AuthService);
  const address = inject(Location);
  const answer = inject(SIGN_IN_ANSWER);
  auth.mgr.userSignedOut.subscribe(() => void auth.signIn());

  if (answer) {
    if (await auth.signInRedirect(answer)) address.replaceState('/subscription-authorize');
    return;
  }
  await auth.signIn();
  // The page is being left: nothing else may begin. A server that can't be reached is told instead.
  if (!auth.refusal()) await new Promise(() => undefined);
}
