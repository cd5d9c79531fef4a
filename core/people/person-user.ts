import { computed, inject, linkedSignal, type Signal, signal, untracked, type WritableSignal } from '@angular/core';
import { unlessGone } from '../api/until-gone';
import { AppletArea } from '../applets/applet-area';
import { type Loaded, loaded } from '../lists/loaded';
import { NotificationService } from '../notifications/notification.service';
import { InvitationService } from './invitation.service';
import { newAccount } from './people';
import type { ChosenPerson } from './person-search.component';
import { UserService } from '../users/user.service';
import type { AppletUser } from '@velko/records/applet-user';
import type { User } from '@velko/records/user';

export interface PersonUser {
  /** The access to the applet that is linked. */
  readonly linked: Loaded<AppletUser | undefined>;
  /** Somebody without access yet: a save gives it. */
  readonly chosen: Signal<ChosenPerson | undefined>;
  /** What somebody without an account will be called. */
  readonly name: WritableSignal<string>;
  /** Whether the save that gives access also invites. */
  readonly sendsInvitation: WritableSignal<boolean>;
  /** There is something to save. */
  readonly isChanged: Signal<boolean>;
  choose(person: ChosenPerson): Promise<void>;
  disconnect(): void;
  /** Gives access to whom was chosen. The guid that the record is saved with. */
  store(): Promise<string | null>;
}
interface Options {
  /** Which record it is: a choice for one is never saved with another. */
  readonly record: () => unknown;
  /** The `appletUserGuid` that the record has by now. */
  readonly stored: () => string | null | undefined;
  /** What the record calls the person. So is a new account called, unless it is given another name. */
  readonly named?: () => string;
}

/** The account of a record that stands for a person: linked, chosen but not stored yet, or none. */
export function personUser({ record, stored, named = () => '' }: Options): PersonUser {
  const area = inject(AppletArea);
  const invitations = inject(InvitationService);
  const notifications = inject(NotificationService);
  const users = inject(UserService);
  const link = linkedSignal<{ record: unknown; guid: string | null }, string | null>({
    source: () => ({ record: record(), guid: stored() ?? null }),
    // The record may be read again between a choice and its save.
    computation: (now, before) => {
      const isChosen = before?.source.record === now.record && before?.value !== before?.source.guid;
      return isChosen ? before!.value : now.guid;
    },
  });
  const linked = loaded(
    () => (area.hasPermission('read', 'users') ? (link() ?? undefined) : undefined),
    (guid) => unlessGone(users.get(guid, 'User')),
  );
  const chosen = linkedSignal<unknown, ChosenPerson | undefined>({ source: record, computation: () => undefined });
  const name = linkedSignal<string, string>({
    source: named,
    computation: (now, before) => (before && before.value !== before.source ? before.value : now),
  });
  const sendsInvitation = signal(false);
  /** Who was chosen last. An answer about somebody else comes too late. */
  const wanted = linkedSignal<unknown, ChosenPerson | undefined>({ source: record, computation: () => undefined });
  /** Whether that person has access. A save waits for it, and fails with it: else it would lose the person. */
  let asked: Promise<void> | undefined;
  function choosePending(person: ChosenPerson | undefined): void {
    chosen.set(person);
    name.set(untracked(named));
    sendsInvitation.set(false);
  }

  async function ask(person: User): Promise<void> {
    const access = await users.getUserByApplet(area.applet().appletGuid, person.userGuid, 'User');
    if (wanted() !== person) return;
    if (access) link.set(access.appletUserGuid);
    else choosePending(person);
  }

  async function choose(person: ChosenPerson): Promise<void> {
    notifications.closeErrors();
    choosePending(undefined);
    wanted.set(person);
    asked = undefined;
    if (!person.userGuid) return choosePending(person);
    const asking = (asked = ask(person));
    await asking.catch((failure: unknown) => {
      const again = { text: 'loading-state.component.html.Try again', choose: () => void choose(person) };
      if (wanted() === person) notifications.toastrError(failure, [again]);
    });
    if (asked === asking) asked = undefined;
  }

  return {
    linked,
    chosen,
    name,
    sendsInvitation,
    isChanged: computed(() => !!chosen() || link() !== (stored() ?? null)),
    choose,
    disconnect() {
      choosePending(undefined);
      wanted.set(undefined);
      asked = undefined;
      link.set(null);
    },
    async store() {
      await asked;
      const person = chosen();
      if (!person) return link();
      const { email } = person;
      const access = await users.post({
        appletId: area.applet().appletId,
        appletUserId: 0,
        userId: person.userGuid ? person.userId : 0,
        isActive: true,
        user: person.userGuid ? null : newAccount(name().trim() || null, email, 'sv-SE'),
      });
      const isInvited = sendsInvitation();
      // From here on it is there, whatever fails next.
      choosePending(undefined);
      link.set(access.appletUserGuid);
      notifications.toastrSuccess('person-user.component.ts.The user has been created');
      if (isInvited) {
        const invited = { ...access, user: access.user ?? { userId: access.userId, userGuid: '', name: '', email } };
        await invitations.send(invited, users.sendInvitation(access));
        linked.reload();
      }
      return access.appletUserGuid;
    },
  };
}
