import { Location } from '@angular/common';
import { inject } from '@angular/core';
import { AuthService } from '@velko/core/auth/auth.service';
import { SIGN_IN_ANSWER } from '@velko/core/auth/sign-in-answer';
import { TranslationService } from '@velko/core/translation/translation.service';

/** The admin is for members only: a page that was not opened by a sign-in leaves for one. */
export async function startAdmin(): Promise<void> {
  const auth = inject(AuthService);
  const address = inject(Location);
  const answer = inject(SIGN_IN_ANSWER);

  if (answer) {
    if (await auth.signInRedirect(answer)) address.replaceState('/subscription-authorize');
    return;
  }
  await auth.signIn({ unasked: true });
  // The page is being left: nothing else may begin. A server that can't be reached is told instead.
  if (!auth.refusal()) await new Promise(() => undefined);
}

/** A page that comes before its texts would show their keys. */
export async function waitForTexts(): Promise<void> {
  await inject(TranslationService)
    .get('topnavbar.component.html.Applets')
    .catch(() => undefined);
}
