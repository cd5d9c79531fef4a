import type { PermissionRight } from '@velko/records/plugin';

/** A named group, of an applet's users for example. */
export interface Group {
  readonly name: string;
  readonly createdDate?: string;
  readonly isActive?: boolean;
}
export type GroupValues = Required<Pick<Group, 'name' | 'isActive'>>;

/** The groups of something: what `groups-list` and `group-properties` have to know of them. All texts are translation keys. */
export interface Groups<G extends Group> {
  readonly texts: Readonly<Record<'add' | 'fetching' | 'empty' | 'question' | 'deleted' | 'created' | 'saved', string>>;
  /** Keeps the list's view in the browser. */
  readonly list: string;
  /** They can be switched off. */
  readonly canRest?: boolean;
  /** The list's address, which "create" and the guids follow. */
  url(): string;
  /** Whose groups they are: the list is read again when it changes, and not while there is none. */
  owner(): unknown;
  can(right: PermissionRight): boolean;

  guidOf(group: G): string;
  getAll(): Promise<G[]>;
  get(guid: string): Promise<G>;
  /** As in `opened`. */
  holds(group: G): boolean;
  readonly missingText: string;
  /** Makes the group, or changes it if it has a guid. Gives the values that are stored now. */
  save(group: G, values: GroupValues): Promise<Partial<G>>;
  delete(group: G): Promise<unknown>;
}
