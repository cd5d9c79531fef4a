import { DatabaseSync } from 'node:sqlite';

export type Json = Record<string, unknown>;

/** All records, held in memory and written through to one database file (or to none, with ":memory:"). */
export class Store {
  readonly #db: DatabaseSync;
  readonly #write;
  readonly #records = new Map<string, Map<number, Json>>();
  /** The highest id that each resource ever gave: what named a removed record must not lead to a new one. */
  readonly #lastIds = new Map<string, number>();
  /** By resource and field: which records hold a value. Made when first asked for, dropped at each change. */
  readonly #indexes = new Map<string, Map<string, Map<unknown, Json[]>>>();

  constructor(file = ':memory:') {
    this.#db = new DatabaseSync(file);
    this.#db.exec(`pragma journal_mode = wal;
      create table if not exists record (resource text, id integer, body text, primary key (resource, id)) strict;`);
    this.#write = this.#db.prepare('insert or replace into record (resource, id, body) values (?, ?, ?)');
    for (const row of this.#db.prepare('select resource, id, body from record').all()) {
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
    if (!index) fields.set(field, (index = Map.groupBy(this.all(resource), (record) => record[field])));
    return index.get(value) ?? [];
  }
  nextId(resource: string): number {
    return (this.#lastIds.get(resource) ?? 0) + 1;
  }
  save(resource: string, id: number, record: Json): void {
    this.#of(resource).set(id, record);
    this.#countId(resource, id);
    this.#indexes.delete(resource);
    this.#write.run(resource, id, JSON.stringify(record));
  }
  remove(resource: string, id: number): void {
    this.#of(resource).delete(id);
    this.#indexes.delete(resource);
    this.#write.run(resource, id, 'null');
  }
  clear(): void {
    this.#records.clear();
    this.#indexes.clear();
    this.#lastIds.clear();
    this.#db.exec('delete from record');
  }
  /** Many changes at once: one write to the disk. */
  together(changes: () => void): void {
    this.#db.exec('begin');
    try {
      changes();
    } finally {
      this.#db.exec('commit');
    }
  }
  close(): void {
    this.#db.close();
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
