import { Location } from '@angular/common';
import { inject } from '@angular/core';
import { AuthService } from '@velko/core/auth/auth.service';
import { SIGN_IN_ANSWER } from '@velko/core/auth/sign-in-answer';
import { PersonService } from '@velko/core/users/person.service';

/** QR codes and links name pages by plain paths ("/cafe/lunch"): the router's addresses begin with "#/". */
export function turnPathIntoRoute(): void {
  const { pathname, search, hash } = location;
  if (pathname === '/' || hash.startsWith('#/')) return;
  history.replaceState(null, '', `/${search}#${pathname.replace(/\/$/, '')}${hash}`);
}

/** Settles who is signed in. The first navigation waits for it, so that no route is asked for without its token. */
export async function startApp(): Promise<void> {
  const auth = inject(AuthService);
  const address = inject(Location);
  const answer = inject(SIGN_IN_ANSWER);
  const persons = inject(PersonService);

  if (answer) {
    if (await auth.signInRedirect(answer)) address.replaceState('/user-authorize');
  } else if (auth.isLoggedIn()) {
    // After a reload the token is back, but not the person: without them the menus would say "signed out".
    persons.authorize().catch(() => undefined);
  } else if (auth.usesAuthentication) {
    void auth.signIn({ unasked: true });
  }
}
