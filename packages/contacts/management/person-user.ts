import { computed, inject, type Signal, signal, type WritableSignal } from '@angular/core';
import { type Loaded, loaded } from '@velko/core/lists/loaded';
import { NotificationService } from '@velko/core/notifications/notification.service';
import { InvitationService } from '@velko/core/people/invitation.service';
import type { ChosenPerson } from '@velko/core/people/person-search.component';
import { UserService } from '@velko/core/users/user.service';
import type { Applet } from '@velko/records/applet';
import type { AppletUser } from '@velko/records/applet-user';

export interface PersonUser {
  /** The access to the applet that is linked. */
  readonly linked: Loaded<AppletUser | undefined>;
  /** Somebody without access yet: a save gives it. */
  readonly chosen: Signal<ChosenPerson | undefined>;
  readonly isChosen: Signal<boolean>;
  /** Whether the save that gives access also invites. */
  readonly sendsInvitation: WritableSignal<boolean>;
  choose(person: ChosenPerson): Promise<void>;
  disconnect(): void;
  /** Gives access to whom was chosen. The guid that the person is saved with. */
  store(): Promise<string | null>;
}
interface Options {
  readonly applet: Signal<Applet>;
  readonly appletUserGuid: Signal<string | null>;
  readonly link: (appletUserGuid: string | null) => void;
}

/** The account of a contact person: linked, chosen but not stored yet, or none. */
export function personUser({ applet, appletUserGuid, link }: Options): PersonUser {
  const invitations = inject(InvitationService);
  const notifications = inject(NotificationService);
  const users = inject(UserService);
  const linked = loaded(
    () => appletUserGuid() ?? undefined,
    (guid) => users.getUser(guid, 'User'),
  );
  const chosen = signal<ChosenPerson | undefined>(undefined);
  const sendsInvitation = signal(false);

  return {
    linked,
    chosen,
    isChosen: computed(() => !!chosen()),
    sendsInvitation,
    async choose(person) {
      chosen.set(undefined);
      sendsInvitation.set(false);
      if (!person.userGuid) return chosen.set(person);
      try {
        const access = await users.getUserByApplet(applet().appletGuid, person.userGuid, 'User');
        if (access) link(access.appletUserGuid);
        else chosen.set(person);
      } catch (failure) {
        notifications.toastrError(failure);
      }
    },
    disconnect() {
      chosen.set(undefined);
      link(null);
    },
    async store() {
      const person = chosen();
      if (!person) return appletUserGuid();
      const { email } = person;
      const access = await users.postUser({
        AppletId: applet().appletId,
        AppletUserId: 0,
        UserId: person.userGuid ? person.userId : 0,
        IsActive: true,
        User: person.userGuid ? null : { Culture: 'sv-SE', Email: email, IsActive: true, Name: null },
      });
      // From here on it is there, whatever fails next.
      chosen.set(undefined);
      link(access.appletUserGuid);
      notifications.toastrSuccess('contact-person-properties.component.ts.The user has been created');
      if (sendsInvitation()) {
        const invited = { ...access, user: access.user ?? { userId: access.userId, userGuid: '', name: '', email } };
        await invitations.send(invited, users.sendInvitation(access));
        linked.reload();
      }
      return access.appletUserGuid;
    },
  };
}
