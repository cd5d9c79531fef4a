import { randomUUID } from 'node:crypto';
import { camelCase } from '../../records/key-case.ts';
import { isOwned, type Resource } from './resource.ts';
import type { Json, Store } from './store.ts';

export type Resources = Readonly<Record<string, Resource>>;

/** The stored records of all resources, and how they belong together. */
export class Records {
  readonly store: Store;
  readonly #resources: Resources;
  /** By resource: the fields that hold its records' ids and guids. */
  readonly #keys: ReadonlyMap<string, readonly [id: string, guid: string]>;
  /** By resource: those whose records belong to its own. */
  readonly #children: ReadonlyMap<string | undefined, readonly string[]>;

  constructor(store: Store, resources: Resources) {
    this.store = store;
    this.#resources = resources;
    const keysOf = (record: string) => [`${camelCase(record)}Id`, `${camelCase(record)}Guid`] as const;
    this.#keys = new Map(Object.entries(resources).map(([name, { record }]) => [name, keysOf(record)]));
    this.#children = Map.groupBy(Object.keys(resources), (name) => resources[name]?.parent);
  }

  table(name: string): Resource {
    const table = this.#resources[name];
    if (!table) throw new Error(`No table describes "${name}"`);
    return table;
  }
  idKey(name: string): string {
    return this.#keysOf(name)[0];
  }
  guidKey(name: string): string {
    return this.#keysOf(name)[1];
  }
  #keysOf(name: string): readonly [id: string, guid: string] {
    const keys = this.#keys.get(name);
    if (!keys) throw new Error(`No table describes "${name}"`);
    return keys;
  }
  parentKey(name: string): string {
    const { parent, parentKey } = this.table(name);
    return parentKey ?? (parent ? this.idKey(parent) : '');
  }

  all(name: string): Json[] {
    return this.store.all(name);
  }
  where(name: string, field: string, value: unknown): Json[] {
    return this.store.where(name, field, value);
  }
  get(name: string, id: unknown): Json | undefined {
    return this.store.get(name, id);
  }
  byGuid(name: string, guid: unknown): Json | undefined {
    return this.where(name, this.guidKey(name), guid)[0];
  }

  /** How a field names a record: "appletGuid" by its guid, any other by its id. */
  nameOf(name: string, record: Json, key: string): unknown {
    return record[key.endsWith('Guid') ? this.guidKey(name) : this.idKey(name)];
  }
  /** The record of a resource that a field of another record names. */
  named(name: string, other: Json, key = this.idKey(name)): Json | undefined {
    return key.endsWith('Guid') ? this.byGuid(name, other[key]) : this.get(name, other[key]);
  }
  /** The record to which another one belongs. */
  parentOf(name: string, record: Json): Json | undefined {
    const { parent } = this.table(name);
    return parent ? this.named(parent, record, this.parentKey(name)) : undefined;
  }
  /** The records of a resource whose field names this one. */
  ownedBy(name: string, record: Json, resource: string, key = this.idKey(name)): Json[] {
    return this.where(resource, key, this.nameOf(name, record, key));
  }

  /** Stores a new record. Ids and guids that it brings are kept. */
  add(name: string, values: Json): Json {
    const id = Number(values[this.idKey(name)]) || this.store.nextId(name);
    const record = {
      createdDate: new Date().toISOString(),
      ...values,
      [this.idKey(name)]: id,
      [this.guidKey(name)]: values[this.guidKey(name)] || randomUUID(),
    };
    this.store.save(name, id, record);
    return record;
  }
  /** Stores a new record that begins as another one is. */
  copy(name: string, source: Json, changes: Json): Json {
    const { createdDate: _date, numberOfViews: _views, ...fields } = source;
    return this.add(name, { ...fields, [this.idKey(name)]: 0, [this.guidKey(name)]: '', ...changes });
  }
  /** Changes a record; what `values` leaves out, or undefined, keeps its value. */
  update(name: string, record: Json, values: Json): Json {
    const changed = { ...record };
    for (const [key, value] of Object.entries(values)) if (value !== undefined) changed[key] = value;
    this.store.save(name, Number(record[this.idKey(name)]), changed);
    return changed;
  }
  /** Removes a record with all that belongs to it, whose `owner` it then is. */
  drop(name: string, record: Json, owner?: Json): void {
    this.store.remove(name, Number(record[this.idKey(name)]));
    const relations = Object.values(this.table(name).relations ?? {});
    const owned = [
      ...relations.filter(isOwned),
      ...(this.#children.get(name) ?? []).map((resource) => ({ resource, key: this.parentKey(resource) })),
    ];
    for (const { resource, key } of owned) {
      for (const child of this.ownedBy(name, record, resource, key)) this.drop(resource, child, record);
    }
    this.table(name).dropped?.(record, this, owner);
  }

  /** Stores records as sample data and tests write them: related ones nested, or named by their ids. */
  put(name: string, values: Json): Json {
    const relations = this.table(name).relations ?? {};
    const own = Object.fromEntries(Object.entries(values).filter(([key]) => !relations[key]));
    const nested = Object.entries(relations).filter(([key]) => values[key]);
    for (const [field, relation] of nested) {
      if (relation.kind !== 'one') continue;
      const { resource, key = this.idKey(resource) } = relation;
      own[key] = this.nameOf(resource, this.put(resource, values[field] as Json), key);
    }
    const record = this.add(name, own);
    for (const [field, relation] of nested) {
      if (!isOwned(relation)) continue;
      const { resource, key = this.idKey(name) } = relation;
      const owner: Json = { [key]: this.nameOf(name, record, key) };
      // an item below an item belongs to the same menu
      if (resource === name) owner[this.parentKey(name)] = record[this.parentKey(name)];
      for (const child of [values[field]].flat() as Json[]) this.put(resource, { ...child, ...owner });
    }
    return record;
  }
}
