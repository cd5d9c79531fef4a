import type { Includes } from './names.ts';
import type { Api } from './api.ts';
import type { Json } from './store.ts';

/** One request, as the tables see it. */
export interface Call {
  readonly api: Api;
  readonly method: string;
  /** What follows the resource in the path, decoded. */
  readonly args: readonly string[];
  readonly query: Readonly<Record<string, string | undefined>>;
  readonly includes: Includes;
  readonly body: unknown;
  /** The signed-in person's record; none without a valid token. */
  readonly user?: Json;
  /** What the person reads, as far as the records have texts in it. */
  readonly language?: 'en' | 'sv';
}

/** Becomes the answer: a status with a readable text. */
export class Refusal extends Error {
  readonly status: number;
  constructor(status: number, message: string) {
    super(message);
    this.status = status;
  }
}

export type Right = 'read' | 'create' | 'edit' | 'delete';

/**
 * What a resource is called, whom its records belong to and what they refer to.
 * The API's grammar (list, details, create, change, delete) follows from that; the functions are for the exceptions.
 */
export interface Resource {
  /** The record's name: its id and guid are called after it ("Applet": appletId, appletGuid). */
  readonly record: string;
  /** The resource whose guid stands in the address of a list: api/appletobjects/<appletGuid>. */
  readonly parent?: string;
  readonly relations?: Readonly<Record<string, Relation>>;
  /** Each parent has one record at most: its "list" answers that record, or null. */
  readonly isSingle?: boolean;
  /** The field by which lists are ordered; otherwise the order of creation. */
  readonly order?: string;
  /** Reading needs no token. */
  readonly isPublic?: boolean;
  /** Changes need none either: visitors and phones make these records. */
  readonly isOpen?: boolean;
  /** Finds a record by something other than its guid. */
  find?(key: string, call: Call): Json | undefined;
  /** Replaces the list of a parent's records. */
  list?(call: Call): readonly Json[];
  /**
   * Throws a `Refusal` when the person may not do this. `record` is the stored one, or as it would be stored. Whoever may
   * not read a record sees nothing that belongs to it either, and does not find it inside others.
   */
  guard?(right: Right, record: Json, call: Call): void;
  /** Checks and completes a record before it is stored. `before` is missing for a new one. */
  prepare?(record: Json, call: Call, before?: Json): Json;
  /** The stored record that a new one repeats: it is changed, and no second one made. */
  isSame?(record: Json, call: Call): Json | undefined;
  /** Completes the answer to a change, once the record is stored. */
  saved?(record: Json, call: Call): Json;
  /** Adds what is derived to each answered record. */
  derive?(record: Json, call: Call, includes: Includes): Json;
  /** Other addresses: "PUT acceptinvitation" answers PUT api/<resource>/acceptinvitation/… */
  readonly actions?: Readonly<Record<string, (call: Call) => unknown>>;
}

export type Relation = OneRelation | OwnedRelation | DerivedRelation;
interface RelationOptions {
  /** Part of every "details" answer, whether asked for or not. */
  readonly always?: boolean;
}
interface OneRelation extends RelationOptions {
  readonly kind: 'one';
  readonly resource: string;
  /** The field that holds the other record's id; as a rule that id's own name. */
  readonly key?: string;
}
interface OwnedRelation extends RelationOptions {
  readonly kind: 'many' | 'single';
  readonly resource: string;
  /** The other records' field that holds this record's id; as a rule this id's own name. */
  readonly key?: string;
}
interface DerivedRelation extends RelationOptions {
  readonly kind: 'derived';
  readonly resource: string;
  readonly read: (record: Json, call: Call) => Json | readonly Json[] | undefined;
}
export const one = (resource: string, key?: string, options: RelationOptions = {}): Relation => ({
  ...options,
  kind: 'one',
  resource,
  key,
});
/** The other records belong to this one: they are deleted with it. */
export const many = (resource: string, key?: string, options: RelationOptions = {}): Relation => ({
  ...options,
  kind: 'many',
  resource,
  key,
});
/** As `many`, where there is one record at most. */
export const single = (resource: string, key?: string): Relation => ({ kind: 'single', resource, key });
export const derived = (resource: string, read: DerivedRelation['read'], options: RelationOptions = {}): Relation => ({
  ...options,
  kind: 'derived',
  resource,
  read,
});

export function signedIn({ user }: Call): Json {
  if (!user) throw new Refusal(401, 'Sign in first');
  return user;
}
/** The answer to an upload. The file is stored already; a record comes of it when the member saves. */
export function uploadedFile(call: Call): Json {
  signedIn(call);
  return call.body as Json;
}
