import { effect, inject } from '@angular/core';
import { Router } from '@angular/router';
import type { Access } from '@velko/records/user';
import { AuthService } from '../auth/auth.service';
import { sessionStore } from '../storage/browser-store';
import { PersonService } from '../users/person.service';
import { type Opened, opened } from '../panes/opened';
import type { People } from './people';

export interface PersonAccess<T extends Access> extends Opened<T> {
  readonly people: People<T>;
}

/**
 * The access that an address names, or with "create" a new one for whom was chosen in the list. Called while the screen is
 * made. Without anybody chosen there is nothing to create, and the screen leads back to the list.
 */
export function personAccess<T extends Access>(people: People<T>, guid: () => string): PersonAccess<T> {
  const persons = inject(PersonService);
  const auth = inject(AuthService);
  const router = inject(Router);
  const chosen = () => sessionStore.getItem(people.chosenKey);

  const access = opened(people, guid, async () => {
    const guidOrEmail = chosen();
    if (!guidOrEmail) return undefined;
    const culture = auth.user()?.subscriptionMember?.culture;
    const isKnown = !guidOrEmail.includes('@');
    const user = isKnown ? await persons.getPerson(guidOrEmail) : { userId: 0, email: guidOrEmail, culture };
    return { userId: user.userId, user, isActive: true } as T;
  });
  effect(() => {
    if (access.isNew() && !chosen()) void router.navigateByUrl(people.url(), { replaceUrl: true });
  });
  return { ...access, people };
}
