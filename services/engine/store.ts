import { DatabaseSync } from 'node:sqlite';

export type Json = Record<string, unknown>;

/** All records, held in memory and written through to one database file (or to none, with ":memory:"). */
export class Store {
  readonly #db: DatabaseSync;
  readonly #write;
  readonly #erase;
  readonly #records = new Map<string, Map<number, Json>>();
  /** By resource and field: which records hold a value. Made when first asked for, dropped at each change. */
  readonly #indexes = new Map<string, Map<string, Map<unknown, Json[]>>>();

  constructor(file = ':memory:') {
    this.#db = new DatabaseSync(file);
    this.#db.exec(`pragma journal_mode = wal;
      create table if not exists record (resource text, id integer, body text, primary key (resource, id)) strict;`);
    this.#write = this.#db.prepare('insert or replace into record (resource, id, body) values (?, ?, ?)');
    this.#erase = this.#db.prepare('delete from record where resource = ? and id = ?');
    for (const row of this.#db.prepare('select resource, id, body from record').all()) {
      this.#of(String(row['resource'])).set(Number(row['id']), JSON.parse(String(row['body'])));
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
    return Math.max(0, ...this.#of(resource).keys()) + 1;
  }
  save(resource: string, id: number, record: Json): void {
    this.#of(resource).set(id, record);
    this.#indexes.delete(resource);
    this.#write.run(resource, id, JSON.stringify(record));
  }
  remove(resource: string, id: number): void {
    this.#of(resource).delete(id);
    this.#indexes.delete(resource);
    this.#erase.run(resource, id);
  }
  clear(): void {
    this.#records.clear();
    this.#indexes.clear();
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

  #of(resource: string): Map<number, Json> {
    let records = this.#records.get(resource);
    if (!records) this.#records.set(resource, (records = new Map()));
    return records;
  }
}
