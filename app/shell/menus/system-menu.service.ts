import { computed, effect, inject, Injectable, resource, untracked } from '@angular/core';
import { address } from '@velko/core/api/address';
import { ApiService } from '@velko/core/api/api.service';
import { AuthService } from '@velko/core/auth/auth.service';
import { PersonService } from '@velko/core/users/person.service';
import type { Applet } from '@velko/records/applet';
import { AppGlobals } from '@velko/viewer/session/app-globals';

/** What the system menus of a page have to ask the backend. They do without what it doesn't answer. */
@Injectable({ providedIn: 'root' })
export class SystemMenuService {
  private readonly api = inject(ApiService);
  private readonly auth = inject(AuthService);
  private readonly globals = inject(AppGlobals);
  private readonly persons = inject(PersonService);

  private readonly hasUsers = resource({
    params: () => (this.auth.isLoggedIn() ? undefined : this.globals.applet()?.appletGuid),
    loader: async ({ params: appletGuid }) => {
      const path = address`api/applets/details/${appletGuid}?includes=Plugins,Plugins.Plugin`;
      const applet = await this.api.get<Applet | null>(path);
      return !!applet?.plugins?.some(({ plugin }) => plugin?.selector === 'users');
    },
  });
  /** People can sign in to the open applet. */
  readonly usesAuthentication = computed(() => this.hasUsers.hasValue() && this.hasUsers.value());

  private readonly invitedPerson = computed(() => (this.globals.applet() ? undefined : this.auth.user()?.userGuid));
  private readonly invitations = resource({
    params: this.invitedPerson,
    loader: () => this.persons.getInvitations('Applet,Applet.Subscription,Invitor'),
  });

  constructor() {
    effect(() => {
      if (!this.invitations.hasValue()) return;
      const numberOfUnansweredInvitations = this.invitations.value().length;
      // The page on which they are answered keeps the number on.
      untracked(() => this.auth.user.update((user) => user && { ...user, numberOfUnansweredInvitations }));
    });
  }
}
