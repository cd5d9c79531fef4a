import { inject } from '@angular/core';
import { inPascalCase } from '@velko/records/key-case';
import { address, query } from './address';
import type { ApiClient } from './api-client';
import { type ApiName, ApiService } from './api.service';

/** Where an API keeps one kind of record. */
interface RecordKind<G extends string> {
  readonly api: ApiName;
  /** "api/articles" */
  readonly path: string;
  /** The key of a record's guid: "articleGuid". */
  readonly guid: G;
  /** New ones are sent to this path, where it is another. */
  readonly postPath?: string;
  /** Changes name the guid by this key, where it is another: "ArticleGuid". */
  readonly putGuid?: string;
  /** How a record is written for the API: with its keys and those of all records inside it in PascalCase. */
  readonly write?: (record: object) => object;
}

/**
 * What is written of a record: the values that its form holds. Those left out stay as they are stored, an emptied one is
 * null, and records inside it are written in the same way.
 */
export type Written<T> = { readonly [K in keyof T]?: WrittenValue<T[K]> | null };
type WrittenValue<V> = V extends readonly (infer R)[] ? readonly WrittenValue<R>[] : V extends object ? Written<V> : V;

/**
 * The client of one kind of record: the five requests that the APIs have for each. What else a kind has, its own client adds:
 * class ArticleService extends RecordClient<Article, 'articleGuid'>
 * `Missing` is what `get` answers for an unknown guid, where that is no failure.
 */
export abstract class RecordClient<T extends object, G extends keyof T & string, Missing = never> {
  protected readonly api: ApiClient;
  protected readonly write: (record: object) => object;
  private readonly path: string;
  private readonly postPath: string;
  private readonly guid: G;
  private readonly putGuid: string;

  constructor({ api, path, guid, postPath = path, putGuid = guid, write = inPascalCase }: RecordKind<G>) {
    this.api = inject(ApiService).at(api);
    this.path = path;
    this.postPath = postPath;
    this.guid = guid;
    this.putGuid = putGuid;
    this.write = write;
  }

  /** Those of a parent: an applet's shops, a shop's articles. */
  getAll(parentGuid: string, includes?: string): Promise<T[]> {
    return this.api.get(this.path + address`/${parentGuid}` + query({ includes }));
  }
  get(guid: string, includes?: string): Promise<T | Missing> {
    return this.api.get(this.path + address`/details/${guid}` + query({ includes }));
  }
  post(record: Written<T>): Promise<T> {
    return this.api.post(this.postPath, this.write(record));
  }
  /** Not every API answers the record. */
  put(record: Written<T> & Pick<T, G>): Promise<T | null> {
    const { [this.guid]: guid, ...values } = record;
    return this.api.put(this.path + address`/${String(guid)}`, { ...this.write(values), [this.putGuid]: guid });
  }
  delete(record: Pick<T, G>): Promise<void> {
    return this.api.delete(this.path + address`/${String(record[this.guid])}`);
  }

  /**
   * Makes the record, or changes it if it has a guid: whole, or in what `changes` name alone, where others may have changed
   * the rest. Gives the values that are stored now.
   */
  async save(record: Written<T>, changes = record): Promise<Partial<T>> {
    const { [this.guid]: guid, ...values } = record;
    const answer = await (guid
      ? this.put({ ...changes, [this.guid]: guid } as Written<T> & Pick<T, G>)
      : this.post(values as Written<T>));
    return { ...record, ...answer } as Partial<T>;
  }
}
