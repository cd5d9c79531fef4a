import { randomUUID } from 'node:crypto';
import { camelCase, type Includes, readIncludes, withKnownKeys } from './names.ts';
import { type Call, Refusal, type Relation, type Resource, signedIn } from './resource.ts';
import type { Json, Store } from './store.ts';

export interface ApiRequest {
  readonly method: string;
  /** What follows "api/", still encoded. */
  readonly path: string;
  readonly query: Readonly<Record<string, string | undefined>>;
  readonly body: unknown;
  readonly user?: Json;
  readonly language?: Call['language'];
}

/** Answers the API's grammar for all resources of one table. */
export class Api {
  readonly store: Store;
  readonly #resources: Readonly<Record<string, Resource>>;
  /** Keeps the records of two services apart that name a resource alike. */
  readonly #space: string;

  constructor(store: Store, resources: Readonly<Record<string, Resource>>, space = '') {
    this.store = store;
    this.#resources = resources;
    this.#space = space;
  }

  answer(request: ApiRequest): unknown {
    const [resource = '', ...args] = request.path.split('/').map(decodeURIComponent);
    const name = resource.toLowerCase();
    const table = this.#resources[name];
    if (!table) throw new Refusal(404, `There is no resource "${resource}"`);
    const { method, query, body, user, language } = request;
    const includes = readIncludes(query['includes']);
    const call: Call = { api: this, method, args, query, includes, body, user, language };

    const [first = '', second] = args;
    const action = table.actions?.[`${method} ${first.toLowerCase()}`];
    if (action) return action({ ...call, args: args.slice(1) });
    if (!table.isOpen && !(method === 'GET' && table.isPublic)) signedIn(call);
    switch (method) {
      case 'GET':
        return first === 'details' && second !== undefined ? this.#details(name, second, call) : this.#list(name, call);
      case 'POST':
        return this.#create(name, call);
      case 'PUT':
        return this.#change(name, this.find(name, first, call), call);
      case 'DELETE':
        return this.#remove(name, this.find(name, first, call), call);
      default:
        throw new Refusal(405, 'Method not allowed');
    }
  }

  table(name: string): Resource {
    const table = this.#resources[name];
    if (!table) throw new Error(`No table describes "${name}"`);
    return table;
  }
  idKey(name: string): string {
    return `${camelCase(this.table(name).record)}Id`;
  }
  guidKey(name: string): string {
    return `${camelCase(this.table(name).record)}Guid`;
  }
  all(name: string): Json[] {
    return this.store.all(this.#space + name);
  }
  where(name: string, field: string, value: unknown): Json[] {
    return this.store.where(this.#space + name, field, value);
  }
  get(name: string, id: unknown): Json | undefined {
    return this.store.get(this.#space + name, id);
  }
  byGuid(name: string, guid: unknown): Json | undefined {
    return this.where(name, this.guidKey(name), guid)[0];
  }
  /** The record that an address names; refuses when there is none. */
  find(name: string, key: string, call: Call): Json {
    const record = this.byGuid(name, key) ?? this.table(name).find?.(key, call);
    if (!record) throw new Refusal(404, 'Not found');
    return record;
  }

  /** A record as it is answered: with what was asked for, and what is derived. */
  expand(name: string, record: Json, call: Call, includes: Includes = {}, isTop = false): Json {
    const table = this.table(name);
    const answer = { ...record };
    for (const [field, relation] of Object.entries(table.relations ?? {})) {
      const deeper = includes[field] ?? (isTop && relation.always ? {} : undefined);
      if (!deeper || answer[field] !== undefined) continue; // a table's own list may have filled it
      const related = this.#related(name, record, relation, call);
      const answers = [related ?? []]
        .flat()
        .filter((each) => relation.kind === 'derived' || this.#mayRead(relation.resource, each, call))
        .map((each) => this.expand(relation.resource, each, call, deeper));
      answer[field] = Array.isArray(related) ? answers : (answers[0] ?? null);
    }
    return table.derive?.(answer, call, includes) ?? answer;
  }

  /** Stores a new record. Ids and guids that it brings are kept. */
  add(name: string, values: Json): Json {
    const id = Number(values[this.idKey(name)]) || this.store.nextId(this.#space + name);
    const record = {
      createdDate: new Date().toISOString(),
      ...values,
      [this.idKey(name)]: id,
      [this.guidKey(name)]: values[this.guidKey(name)] || randomUUID(),
    };
    this.store.save(this.#space + name, id, record);
    return record;
  }
  /** Stores a new record that begins as another one is. */
  copy(name: string, source: Json, changes: Json): Json {
    const { createdDate: _date, numberOfViews: _views, ...fields } = source;
    return this.add(name, { ...fields, [this.idKey(name)]: 0, [this.guidKey(name)]: '', ...changes });
  }
  /** Changes a record; keys that `values` leaves out keep their value. */
  update(name: string, record: Json, values: Json): Json {
    const changed = { ...record, ...values };
    this.store.save(this.#space + name, Number(record[this.idKey(name)]), changed);
    return changed;
  }
  /** Removes a record with all that belongs to it. */
  drop(name: string, record: Json): void {
    const id = record[this.idKey(name)];
    this.store.remove(this.#space + name, Number(id));
    for (const relation of Object.values(this.table(name).relations ?? {})) {
      if (relation.kind !== 'many' && relation.kind !== 'single') continue;
      for (const child of this.where(relation.resource, relation.key ?? this.idKey(name), id)) {
        this.drop(relation.resource, child);
      }
    }
  }

  /** Stores records as sample data and tests write them: related ones nested, or named by their ids. */
  put(name: string, values: Json): Json {
    const relations = this.table(name).relations ?? {};
    const own = Object.fromEntries(Object.entries(values).filter(([key]) => !relations[key]));
    const nested = Object.entries(relations).filter(([key]) => values[key]);
    for (const [key, relation] of nested) {
      if (relation.kind !== 'one') continue;
      const target = this.put(relation.resource, values[key] as Json);
      own[relation.key ?? this.idKey(relation.resource)] = target[this.idKey(relation.resource)];
    }
    const record = this.add(name, own);
    for (const [key, relation] of nested) {
      if (relation.kind !== 'many' && relation.kind !== 'single') continue;
      const parent: Json = { [relation.key ?? this.idKey(name)]: record[this.idKey(name)] };
      const { parent: owner } = this.table(name);
      // an item below an item belongs to the same menu
      if (relation.resource === name && owner) parent[this.idKey(owner)] = record[this.idKey(owner)];
      for (const child of [values[key]].flat() as Json[]) this.put(relation.resource, { ...child, ...parent });
    }
    return record;
  }

  #mayRead(name: string, record: Json, call: Call): boolean {
    try {
      this.#requireRead(name, record, call);
      return true;
    } catch (refusal) {
      if (refusal instanceof Refusal) return false;
      throw refusal;
    }
  }
  #requireRead(name: string, record: Json, call: Call): void {
    const { guard, parent } = this.table(name);
    guard?.('read', record, call);
    const owner = parent && this.get(parent, record[this.idKey(parent)]);
    if (owner) this.#requireRead(parent, owner, call);
  }

  #related(name: string, record: Json, relation: Relation, call: Call): Json | readonly Json[] | undefined {
    if (relation.kind === 'derived') return relation.read(record, call);
    if (relation.kind === 'one')
      return this.get(relation.resource, record[relation.key ?? this.idKey(relation.resource)]);
    const found = this.where(relation.resource, relation.key ?? this.idKey(name), record[this.idKey(name)]);
    return relation.kind === 'single' ? found[0] : this.#ordered(relation.resource, found);
  }
  #ordered(name: string, records: readonly Json[]): readonly Json[] {
    const { order } = this.table(name);
    return order ? records.toSorted((a, b) => Number(a[order] ?? 0) - Number(b[order] ?? 0)) : records;
  }

  #details(name: string, key: string, call: Call): Json {
    const record = this.find(name, key, call);
    this.#requireRead(name, record, call);
    return this.expand(name, record, call, call.includes, true);
  }
  #list(name: string, call: Call): Json[] | Json | null {
    const { parent, list, isSingle } = this.table(name);
    const parentGuid = call.args[0];
    let records: readonly Json[];
    if (list) records = list(call);
    else if (!parent) records = this.all(name);
    else if (!parentGuid) throw new Refusal(400, `Name the record of "${parent}" whose list you want`);
    else records = this.where(name, this.idKey(parent), this.find(parent, parentGuid, call)[this.idKey(parent)]);
    const visible = records.filter((record) => this.#mayRead(name, record, call));
    const answers = this.#ordered(name, visible).map((record) =>
      this.expand(name, record, call, call.includes, isSingle),
    );
    return isSingle ? (answers[0] ?? null) : answers;
  }
  #create(name: string, call: Call): Json {
    const table = this.table(name);
    const { parent, isSingle } = table;
    const { [this.idKey(name)]: _id, ...body } = this.#ownFields(name, call.body); // a known one would replace its record
    if (parent && call.args[0]) body[this.idKey(parent)] = this.find(parent, call.args[0], call)[this.idKey(parent)];
    table.guard?.('create', body, call);
    const rivals = isSingle && parent ? this.where(name, this.idKey(parent), body[this.idKey(parent)]) : [];
    if (rivals.length) throw new Refusal(409, 'There is one already');
    const record = table.prepare?.(body, call) ?? body;
    const same = table.isSame?.(record, call);
    return this.#saved(name, same ? this.update(name, same, record) : this.add(name, record), call);
  }
  #change(name: string, before: Json, call: Call): Json {
    const table = this.table(name);
    table.guard?.('edit', before, call);
    const kept = { [this.idKey(name)]: before[this.idKey(name)], [this.guidKey(name)]: before[this.guidKey(name)] };
    const body = { ...this.#ownFields(name, call.body, before), ...kept };
    table.guard?.('edit', { ...before, ...body }, call); // it may come to belong to somebody else
    return this.#saved(name, this.update(name, before, table.prepare?.(body, call, before) ?? body), call);
  }
  #saved(name: string, record: Json, call: Call): Json {
    return this.table(name).saved?.(record, call) ?? this.expand(name, record, call, call.includes, true);
  }
  #remove(name: string, record: Json, call: Call): void {
    this.table(name).guard?.('delete', record, call);
    this.drop(name, record);
  }

  /** A body without the related records that screens send back with it: those have addresses of their own. */
  #ownFields(name: string, body: unknown, before: Json = {}): Json {
    if (!body || typeof body !== 'object' || Array.isArray(body)) throw new Refusal(400, 'The body must be a record');
    const relations = this.table(name).relations ?? {};
    const fields = Object.entries(withKnownKeys(body, { ...relations, ...before }));
    return Object.fromEntries(fields.filter(([key]) => !relations[key]));
  }
}
