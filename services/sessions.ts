import { DatabaseSync } from 'node:sqlite';
import type { Adapter, AdapterPayload } from 'oidc-provider';

/** Keeps people signed in while the services restart. */
export class Sessions {
  readonly #db: DatabaseSync;
  constructor(file: string) {
    this.#db = new DatabaseSync(file);
    this.#db.exec('create table if not exists session (kind text, id text, body text, primary key (kind, id)) strict');
  }
  close(): void {
    this.#db.close();
  }
  forget(): void {
    this.#db.exec(`delete from session where kind <> 'secret'`);
  }
  /** Made once and then kept. */
  secret<T>(id: string, make: () => T): T {
    const kept = this.#find('secret', 'id', id) as { value: T } | undefined;
    if (kept) return kept.value;
    const value = make();
    this.#save('secret', id, { value });
    return value;
  }
  adapter(kind: string): Adapter {
    return {
      upsert: async (id, payload) => this.#save(kind, id, payload),
      find: async (id) => this.#find(kind, 'id', id),
      findByUid: async (uid) => this.#find(kind, `body ->> 'uid'`, uid),
      findByUserCode: async (code) => this.#find(kind, `body ->> 'userCode'`, code),
      destroy: async (id) => void this.#db.prepare('delete from session where kind = ? and id = ?').run(kind, id),
      revokeByGrantId: async (id) =>
        void this.#db.prepare(`delete from session where kind = ? and body ->> 'grantId' = ?`).run(kind, id),
      consume: async (id) => this.#save(kind, id, { ...this.#find(kind, 'id', id), consumed: Date.now() / 1000 }),
    };
  }
  #save(kind: string, id: string, body: object): void {
    this.#db.prepare('insert or replace into session values (?, ?, ?)').run(kind, id, JSON.stringify(body));
  }
  #find(kind: string, field: string, value: string): AdapterPayload | undefined {
    const row = this.#db.prepare(`select body from session where kind = ? and ${field} = ?`).get(kind, value);
    return row && (JSON.parse(String(row['body'])) as AdapterPayload);
  }
}
