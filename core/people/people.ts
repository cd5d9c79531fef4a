import type { PermissionRight } from '@velko/records/plugin';
import type { Access, User } from '@velko/records/user';
import type { Written } from '../api/record-client';

/** What a member can change of somebody's access. */
export interface AccessValues {
  name: string;
  isActive: boolean;
  role: number | null;
}

/**
 * The people who have access to something, an applet's users for example: what `people-list` and `person-properties` have
 * to know of them. All texts are translation keys.
 */
export interface People<T extends Access> {
  readonly texts: Readonly<
    Record<
      | 'add'
      | 'known' // the person that was found is in already
      | 'fetching'
      | 'empty'
      | 'question' // before somebody is removed
      | 'removed'
      | 'created'
      | 'saved'
      | 'invitationHint',
      string
    >
  >;
  /** Keeps the list's view in the browser, and for the new record who was chosen for it. */
  readonly list: string;
  readonly chosenKey: string;
  /** The list's address, which "create" and the guids follow. */
  url(): string;
  /** Whose people they are: the list is read again when it changes, and not while there is none. */
  owner(): unknown;
  /** "edit" covers invitations too. */
  can(right: PermissionRight): boolean;
  /** The roles that the signed-in member may give, if there are any: translation keys by role. */
  roles?(): ReadonlyMap<number, string> | undefined;
  /** One invitation can go out for all applets. */
  readonly invitesToAll?: boolean;

  guidOf(access: T): string;
  getAll(): Promise<T[]>;
  /** With `user` and `invitor`. */
  get(guid: string): Promise<T>;
  /** As in `opened`. */
  holds(access: T): boolean;
  readonly missingText: string;
  /** Makes the record, or changes it if it has a guid. Gives the values that are stored now. */
  save(access: T, values: AccessValues): Promise<Partial<T>>;
  delete(access: T): Promise<unknown>;
  invite(access: T, isForAll: boolean): Promise<Access>;
}

/** An account that the services make together with its first access. */
export const newAccount = (name: string | null, email: string, culture?: string): Written<User> => ({
  name,
  email,
  culture,
  isActive: true,
});

/** Who is given access, as the services are told. Somebody without an account gets one. */
export function personOf({ userId, user }: Access, name: string): Written<Access> {
  const { email, culture } = user!;
  const person = { userId, name, email };
  return userId ? person : { ...person, user: newAccount(name, email, culture) };
}
