import { DatabaseSync } from 'node:sqlite';

export type Json = Record<string, unknown>;

/** All records, held in memory and written through to one database file (or to none, with ":memory:"). */
export class Store {
  readonly #db: DatabaseSync;
  readonly #write;
  readonly #records = new Map<string, Map<number, Json>>();
  /** The highest id that each resource ever gave: what named a removed record must not lead to a new one. */
  readonly #lastIds = new Map<string, number>();
  /** By resource and field: which records hold a value. Made when first asked for, and kept up with each change. */
  readonly #indexes = new Map<string, Map<string, Index>>();
  /** What stood in place of the records that `together` has changed so far. */
  #before: [resource: string, id: number, record: Json | undefined][] | undefined;

  constructor(file = ':memory:') {
    this.#db = new DatabaseSync(file);
    this.#db.exec(`pragma journal_mode = wal; pragma synchronous = normal;
      create table if not exists record (resource text, id integer, body text, primary key (resource, id)) strict;`);
    this.#write = this.#db.prepare(
      'insert into record (resource, id, body) values (?, ?, ?) on conflict do update set body = excluded.body',
    );
    for (const row of this.#db.prepare('select resource, id, body from record order by rowid').all()) {
      const record = JSON.parse(String(row['body'])) as Json | null; // null: removed
      if (record) this.#of(String(row['resource'])).set(Number(row['id']), record);
      this.#countId(String(row['resource']), Number(row['id']));
    }
  }

  get isEmpty(): boolean {
    return this.#records.size === 0;
  }
  all(resource: string): Json[] {
    return [...this.#of(resource).values()];
  }
  get(resource: string, id: unknown): Json | undefined {
    return this.#of(resource).get(Number(id));
  }
  where(resource: string, field: string, value: unknown): Json[] {
    let fields = this.#indexes.get(resource);
    if (!fields) this.#indexes.set(resource, (fields = new Map()));
    let index = fields.get(field);
    if (!index) {
      fields.set(field, (index = new Map()));
      for (const [id, record] of this.#of(resource)) addTo(index, record[field], id, record);
    }
    return [...(index.get(value)?.values() ?? [])];
  }
  nextId(resource: string): number {
    return (this.#lastIds.get(resource) ?? 0) + 1;
  }
  save(resource: string, id: number, record: Json): void {
    this.#change(resource, id, record);
    this.#countId(resource, id);
  }
  remove(resource: string, id: number): void {
    this.#change(resource, id, undefined);
  }
  clear(): void {
    this.#records.clear();
    this.#indexes.clear();
    this.#lastIds.clear();
    this.#db.exec('delete from record');
  }
  /** Many changes at once: one write to the disk, and none of them when one fails. */
  together<T>(changes: () => T): T {
    if (this.#before) return changes();
    this.#before = [];
    this.#db.exec('begin');
    try {
      const result = changes();
      this.#db.exec('commit');
      return result;
    } catch (error) {
      this.#db.exec('rollback');
      for (const [resource, id, record] of this.#before.reverse()) this.#hold(resource, id, record);
      throw error;
    } finally {
      this.#before = undefined;
    }
  }
  close(): void {
    this.#db.close();
  }

  #change(resource: string, id: number, record: Json | undefined): void {
    this.#before?.push([resource, id, this.get(resource, id)]);
    this.#hold(resource, id, record);
    this.#write.run(resource, id, JSON.stringify(record ?? null));
  }
  #hold(resource: string, id: number, record: Json | undefined): void {
    const records = this.#of(resource);
    const before = records.get(id);
    for (const [field, index] of this.#indexes.get(resource) ?? []) {
      // A record that moves must find its place in the order: that index is made anew.
      if (before && record && before[field] !== record[field]) this.#indexes.get(resource)?.delete(field);
      else if (record) addTo(index, record[field], id, record);
      else index.get(before?.[field])?.delete(id);
    }
    if (record) records.set(id, record);
    else records.delete(id);
  }
  #countId(resource: string, id: number): void {
    this.#lastIds.set(resource, Math.max(id, this.#lastIds.get(resource) ?? 0));
  }
  #of(resource: string): Map<number, Json> {
    let records = this.#records.get(resource);
    if (!records) this.#records.set(resource, (records = new Map()));
    return records;
  }
}

type Index = Map<unknown, Map<number, Json>>;
function addTo(index: Index, value: unknown, id: number, record: Json): void {
  const same = index.get(value);
  if (same) same.set(id, record);
  else index.set(value, new Map([[id, record]]));
}
