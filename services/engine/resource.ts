import type { Includes } from './names.ts';
import type { Api } from './api.ts';
import type { Records } from './records.ts';
import type { Json } from './store.ts';

/** One request, as the tables see it. */
export interface Call {
  readonly api: Api;
  readonly method: string;
  /** What follows the resource in the path, decoded. */
  readonly args: readonly string[];
  readonly query: Readonly<Record<string, string | undefined>>;
  /** The query as it was sent, for lists whose texts may hold commas: only those between the texts stand bare. */
  readonly search?: string;
  readonly includes: Includes;
  readonly body: unknown;
  /** Where an uploaded file lies, for actions that read it. */
  readonly file?: string;
  /** The signed-in person's record; none without a valid token. */
  readonly user?: Json;
  /** What the person reads, as far as the records have texts in it. */
  readonly language?: 'en' | 'sv';
  /** Which records the person may read, as far as it has been asked: null, or why not. */
  readonly refusals: Map<Json, Refusal | null>;
}

/**
 * Becomes the answer: a status with a readable text. What has been deleted is a 404 without one: the programs say that in
 * their reader's language.
 */
export class Refusal extends Error {
  readonly status: number;
  /** What else the answer tells: which places are taken, for instance. */
  readonly details: Json;
  constructor(status: number, message = '', details: Json = {}) {
    super(message);
    this.status = status;
    this.details = details;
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
  /** What it is called in addresses, where its own name is taken: two plug-ins have "resources". */
  readonly address?: string;
  /** The resource whose guid stands in the address of a list: api/appletobjects/<appletGuid>. */
  readonly parent?: string;
  /** The field that names the parent; as a rule its id. Plug-ins' records name the backend's by "appletGuid". */
  readonly parentKey?: string;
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
  /** Narrows a list, or orders it, by what the query asks for. */
  select?(records: readonly Json[], call: Call): readonly Json[];
  /**
   * Throws a `Refusal` when the person may not do this. `record` is the stored one, or as it would be stored. Whoever may
   * not read a record sees nothing that belongs to it either, and does not find it inside others. Without a guard the
   * parent's decides.
   */
  guard?(right: Right, record: Json, call: Call, resource: string): void;
  /** Checks and completes a record before it is stored, or answers what of it may change. `before` is missing for a new one. */
  prepare?(record: Json, call: Call, before?: Json): Json;
  /** The stored record that a new one repeats: it is changed, and no second one made. */
  isSame?(record: Json, call: Call): Json | undefined;
  /** Completes the answer to a change, once the record is stored. */
  saved?(record: Json, call: Call): Json;
  /** Cleans up behind a removed record, where more goes than belongs to it. An `owner` that took it along is gone already. */
  dropped?(record: Json, records: Records, owner?: Json): void;
  /** Adds what is derived to each answered record. */
  derive?(record: Json, call: Call, includes: Includes): Json;
  /** Other addresses: "PUT accept" answers PUT api/<resource>/accept/…, "GET …/next" GET api/<resource>/<guid>/next */
  readonly actions?: Readonly<Record<string, (call: Call) => unknown>>;
}

/** A key that ends in "Guid" holds the other record's guid, any other its id. */
export type Relation = OneRelation | OwnedRelation | DerivedRelation;
interface RelationOptions {
  /** Part of every "details" answer, whether asked for or not. */
  readonly always?: boolean;
}
interface OneRelation extends RelationOptions {
  readonly kind: 'one';
  readonly resource: string;
  /** The field that names the other record; as a rule that id's own name. */
  readonly key?: string;
}
interface OwnedRelation extends RelationOptions {
  readonly kind: 'many' | 'single';
  readonly resource: string;
  /** The other records' field that names this record; as a rule this id's own name. */
  readonly key?: string;
  readonly parts?: PartsOptions;
}
interface PartsOptions {
  /** The field that tells parts apart which come without their ids: a form's entry has one value for each field. */
  readonly by?: string;
  /** Those that a body leaves out stay. */
  readonly isPartial?: boolean;
}
interface DerivedRelation extends RelationOptions {
  readonly kind: 'derived';
  readonly resource: string;
  readonly read: (record: Json, call: Call) => Json | readonly Json[] | undefined;
}
export const isOwned = (relation: Relation): relation is OwnedRelation =>
  relation.kind === 'many' || relation.kind === 'single';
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
/**
 * As `many`, but written with the record: the list in its body is the whole set, in which new parts have the id 0. A body
 * without the list changes none. The answer has them all, in the order in which they were sent.
 */
export const parts = (resource: string, options: PartsOptions = {}): Relation => ({
  kind: 'many',
  resource,
  parts: options,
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
/** Refuses with this text a record that would be stored without a name. */
export function requireName({ name }: Json, text: string): void {
  if (!String(name ?? '').trim()) throw new Refusal(400, text);
}
/**
 * Refuses dates by which a record would end before it begins. As with all that is refused below, what was stored with them
 * stays until they change.
 */
export function requirePeriod(record: Json, before: Json = {}, [start, end] = ['startDate', 'endDate']): void {
  const values: Json = { ...before, ...record };
  const isNew = [start!, end!].some((key) => values[key] !== before[key]);
  const [first, last] = [start!, end!].map((key) => Date.parse(String(values[key])));
  if (isNew && last! < first!) throw new Refusal(400, 'The end lies before the start');
}
/** Refuses what measures or counts something, and is below zero. */
export function requireAmounts(amounts: Json, before: Json = {}): void {
  for (const [name, amount] of Object.entries(amounts)) {
    if (Number(amount) < 0 && amount !== before[name]) throw new Refusal(400, `"${name}" can't be below zero`);
  }
}
/** Refuses a text that leads no letter to anybody. There may be none. */
export function requireEmail(address: unknown, before?: unknown): void {
  if (address && address !== before && !/^[^\s@]+@[^\s@]+$/.test(String(address).trim())) {
    throw new Refusal(400, `"${String(address)}" is no e-mail address`);
  }
}
/** The answer to an upload. The file is stored already; a record comes of it when the member saves. */
export function uploadedFile(call: Call): Json {
  signedIn(call);
  return call.body as Json;
}
/** The same for plug-ins, whose records keep a file's name and tell where the files lie (`filesBaseUrl`). */
export const uploadedName = (call: Call): Json => ({ filename: uploadedFile(call)['fileName'] });
export const FILES = '{origin}/files';
