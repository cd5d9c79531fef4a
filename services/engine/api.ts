import { camelCase } from '../../records/key-case.ts';
import { type Includes, readIncludes, withKnownKeys } from './names.ts';
import { Records, type Resources } from './records.ts';
import { type Call, Refusal, type Relation, type Right, signedIn } from './resource.ts';
import type { Json, Store } from './store.ts';

interface ApiRequest {
  /** The plug-in whose API is asked; the backend's without one. */
  readonly plugin?: string;
  readonly method: string;
  /** What follows "api/", still encoded. */
  readonly path: string;
  readonly query: Readonly<Record<string, string | undefined>>;
  readonly search?: string;
  readonly body: unknown;
  readonly file?: string;
  readonly user?: Json;
  readonly language?: Call['language'];
}

/**
 * Answers the API's grammar for all resources, the backend's and the plug-ins'. They are one family: each name belongs to
 * one resource, and any may refer to any other. An address finds those of the API that is asked.
 */
export class Api extends Records {
  /** By API: the resources' names by what its addresses call them. */
  readonly #addresses: Readonly<Record<string, ReadonlyMap<string, string>>>;

  constructor(store: Store, apis: Readonly<Record<string, Resources>>) {
    const resources: Resources = Object.assign({}, ...Object.values(apis));
    super(store, resources);
    const addressesOf = ([api, own]: [string, Resources]) => {
      const taken = Object.keys(own).find((name) => own[name] !== resources[name]);
      if (taken) throw new Error(`"${taken}" is the name of two resources: rename one, and keep its "address"`);
      return [api, new Map(Object.entries(own).map(([name, { address = name }]) => [address, name]))];
    };
    this.#addresses = Object.fromEntries(Object.entries(apis).map(addressesOf));
  }

  answer({ plugin = '', path, ...request }: ApiRequest): unknown {
    const segments = path.split('/').map(decodeURIComponent);
    const nameAt = (length: number) => this.#addresses[plugin]?.get(segments.slice(0, length).join('/').toLowerCase());
    const length = nameAt(2) ? 2 : 1; // "projects/members" is a resource beside "projects"
    const name = nameAt(length);
    if (!name) throw new Refusal(404, `There is no resource "${segments[0]}"`);
    const includes = readIncludes(request.query['includes']);
    const call: Call = { ...request, api: this, args: segments.slice(length), includes, refusals: new Map() };
    return this.store.together(() => this.#answer(name, call));
  }
  #answer(name: string, call: Call): unknown {
    const table = this.table(name);
    const { method, args } = call;
    const [first = '', second = ''] = args;
    const action = table.actions?.[`${method} ${first.toLowerCase()}`];
    if (action) return action({ ...call, args: args.slice(1) });
    const ownAction = table.actions?.[`${method} …/${second.toLowerCase()}`];
    if (ownAction) return ownAction(call);
    if (!table.isOpen && !(method === 'GET' && table.isPublic)) signedIn(call);
    switch (method) {
      case 'GET':
        return first === 'details' && args.length > 1 ? this.details(name, second, call) : this.#list(name, call);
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

  /** The record that an address names; refuses when there is none. */
  find(name: string, key: string, call: Call): Json {
    const record = this.byGuid(name, key) ?? this.table(name).find?.(key, call);
    if (!record) throw new Refusal(404);
    return record;
  }
  /** The record that an address names, as it is answered to somebody who may read it. */
  details(name: string, key: string, call: Call): Json {
    const record = this.find(name, key, call);
    this.requireRead(name, record, call);
    return this.expand(name, record, call, call.includes, true);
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
        .filter((each) => relation.kind === 'derived' || !this.#refusal(relation.resource, each, call))
        .map((each) => this.expand(relation.resource, each, call, deeper));
      answer[field] = Array.isArray(related) ? answers : (answers[0] ?? null);
    }
    return table.derive?.(answer, call, includes) ?? answer;
  }
  /** Records as a list answers them: those that the person may read, in their order, and one page where it is asked for. */
  list(name: string, records: readonly Json[], call: Call): unknown {
    const found = this.#ordered(
      name,
      records.filter((record) => !this.#refusal(name, record, call)),
    );
    const expand = (record: Json) => this.expand(name, record, call, call.includes, this.table(name).isSingle);
    const size = Number(call.query['numberOfItemsPerPage']);
    if (!size) return found.map(expand);
    const start = (Number(call.query['currentPage'] || 1) - 1) * size;
    const page = found.slice(start, start + size).map(expand);
    return { [`${camelCase(this.table(name).record)}s`]: page, totalItems: found.length };
  }

  /** Asks the resource's guard, or that of what the record belongs to. */
  #require(right: Right, name: string, record: Json, call: Call): void {
    const { guard, parent } = this.table(name);
    if (guard) return guard(right, record, call, name);
    if (!parent) return;
    const owner = this.parentOf(name, record);
    if (!owner && record[this.parentKey(name)]) throw new Refusal(404);
    if (!owner) throw new Refusal(400, `Name the record of "${parent}" to which this belongs`);
    this.#require(right, parent, owner, call);
  }
  /** Why the person may not read a record, because of itself or of what it belongs to. */
  #refusal(name: string, record: Json, call: Call): Refusal | null {
    let refusal = call.refusals.get(record);
    if (refusal !== undefined) return refusal;
    const { guard, parent } = this.table(name);
    try {
      guard?.('read', record, call, name);
      const owner = this.parentOf(name, record);
      refusal = parent && owner ? this.#refusal(parent, owner, call) : null;
    } catch (error) {
      if (!(error instanceof Refusal)) throw error;
      refusal = error;
    }
    call.refusals.set(record, refusal);
    return refusal;
  }
  isReadable(name: string, record: Json, call: Call): boolean {
    return !this.#refusal(name, record, call);
  }
  /** Refuses when the person may not read a record, or what it belongs to. */
  requireRead(name: string, record: Json, call: Call): void {
    const refusal = this.#refusal(name, record, call);
    if (refusal) throw refusal;
  }

  #related(name: string, record: Json, relation: Relation, call: Call): Json | readonly Json[] | undefined {
    if (relation.kind === 'derived') return relation.read(record, call);
    if (relation.kind === 'one') return this.named(relation.resource, record, relation.key);
    const found = this.ownedBy(name, record, relation.resource, relation.key);
    return relation.kind === 'single' ? found[0] : this.#ordered(relation.resource, found);
  }
  #ordered(name: string, records: readonly Json[]): readonly Json[] {
    const { order } = this.table(name);
    return order ? records.toSorted((a, b) => Number(a[order] ?? 0) - Number(b[order] ?? 0)) : records;
  }

  #list(name: string, call: Call): unknown {
    const { isSingle, list, parent, select } = this.table(name);
    let records: readonly Json[];
    if (list) records = list(call);
    else if (!parent) records = this.all(name);
    else if (!call.args[0]) throw new Refusal(400, `Name the record of "${parent}" whose list you want`);
    else {
      const owner = this.find(parent, call.args[0], call);
      const key = this.parentKey(name);
      // An empty list would say that there is nothing.
      this.requireRead(name, { [key]: this.nameOf(parent, owner, key) }, call);
      records = this.ownedBy(parent, owner, name, key);
    }
    const answer = this.list(name, select?.(records, call) ?? records, call);
    return isSingle ? ((answer as Json[])[0] ?? null) : answer;
  }
  #create(name: string, call: Call): Json {
    const { parent, isSame, isSingle, prepare } = this.table(name);
    const { [this.idKey(name)]: _id, ...body } = this.#ownFields(name, call.body); // a known one would replace its record
    const key = this.parentKey(name);
    if (parent && call.args[0]) body[key] = this.nameOf(parent, this.find(parent, call.args[0], call), key);
    this.#require('create', name, body, call);
    const rivals = isSingle && parent ? this.where(name, key, body[key]) : [];
    if (rivals.length) throw new Refusal(409, 'There is one already');
    const same = isSame?.(body, call);
    const record = prepare?.(body, call, same) ?? body;
    return this.#saved(name, same ? this.update(name, same, record) : this.add(name, record), call);
  }
  #change(name: string, before: Json, call: Call): Json {
    this.#require('edit', name, before, call);
    const kept = { [this.idKey(name)]: before[this.idKey(name)], [this.guidKey(name)]: before[this.guidKey(name)] };
    const body = { ...this.#ownFields(name, call.body, before), ...kept };
    this.#require('edit', name, { ...before, ...body }, call); // it may come to belong to somebody else
    const record = this.table(name).prepare?.(body, call, before) ?? body;
    return this.#saved(name, this.update(name, before, record), call);
  }
  #saved(name: string, record: Json, call: Call): Json {
    const answer = this.#withParts(name, record, call.body as Json, call, call.includes);
    return this.table(name).saved?.(answer, call) ?? this.expand(name, answer, call, call.includes, true);
  }
  /** Stores the parts that a body brings, and answers the record with all that it now has. */
  #withParts(name: string, record: Json, body: Json, call: Call, includes: Includes = {}): Json {
    const relations = this.table(name).relations ?? {};
    const sent = withKnownKeys(body, relations);
    const answer = { ...record };
    for (const [field, relation] of Object.entries(relations)) {
      if (relation.kind !== 'many' || !relation.parts) continue;
      const { resource, parts } = relation;
      const rows = (sent[field] || undefined) as Json[] | undefined;
      if (rows && !Array.isArray(rows)) throw new Refusal(400, `"${field}" must be a list`);
      const written = new Map(
        (rows ?? []).map((row) => [this.#savePart(name, record, resource, row, call, parts.by), row]),
      );
      const ids = new Set([...written.keys()].map((part) => part[this.idKey(resource)]));
      for (const other of this.ownedBy(name, record, resource)) {
        if (ids.has(other[this.idKey(resource)])) continue;
        if (rows && !parts.isPartial) this.drop(resource, other);
        else written.set(other, {});
      }
      answer[field] = [...written].map(([part, row]) => {
        const whole = this.#withParts(resource, part, row, call, includes[field]);
        return this.expand(resource, whole, call, includes[field]);
      });
    }
    return answer;
  }
  #savePart(name: string, owner: Json, resource: string, row: Json, call: Call, by = ''): Json {
    const { [this.idKey(resource)]: id, [this.guidKey(resource)]: _guid, ...values } = this.#ownFields(resource, row);
    const before = this.ownedBy(name, owner, resource).find(
      (part) => part[this.idKey(resource)] === id || (by && part[by] === values[by]),
    );
    const fields = { ...values, [this.idKey(name)]: owner[this.idKey(name)] };
    const part = this.table(resource).prepare?.(fields, call, before) ?? fields;
    return before ? this.update(resource, before, part) : this.add(resource, part);
  }
  #remove(name: string, record: Json, call: Call): void {
    this.#require('delete', name, record, call);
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
