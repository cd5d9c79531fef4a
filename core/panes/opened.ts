import { computed, linkedSignal, type Signal } from '@angular/core';
import { type Loaded, loaded } from '../lists/loaded';
import type { BreadCrumb } from '../routing/breadcrumbs.service';

/** The one record that an address shows. */
export interface Opened<T> extends Loaded<T | undefined> {
  /** The last one that was read, for panes that are shown only while there is one. */
  readonly record: Signal<T>;
  /** The address says "create". */
  readonly isNew: Signal<boolean>;
  /** The record's own address, which its tabs follow. */
  readonly url: Signal<string>;
}

interface RecordList<T> {
  /** The address that the records' guids follow. */
  url(): string;
  get(guid: string): Promise<T>;
  /** An address may name what belongs elsewhere, to another applet for example: the rights that hold here say nothing of it. */
  holds?(record: T): boolean;
  /** What is told then: a translation key. */
  readonly missingText?: string;
}

/**
 * Reads the record that follows its list in the address; for "create" it is begun. Called while the screen is made:
 * coupon = opened({ url: () => …, get: (guid) => … }, this.couponGuid, () => ({ name: '' }));
 */
export function opened<T>(
  list: RecordList<T>,
  guid: () => string,
  begin: () => T | undefined | Promise<T | undefined>,
): Opened<T> {
  const isNew = computed(() => guid() === 'create');
  const url = computed(() => `${list.url()}/${guid()}`);
  // Where a new one is to stand belongs to it: another address begins another.
  const reading = loaded(
    () => (isNew() ? url() : guid()),
    async (wanted) => {
      if (isNew()) return begin();
      const record = await list.get(wanted);
      if (list.holds?.(record) === false) throw new Error(list.missingText);
      return record;
    },
  );
  return {
    ...reading,
    record: linkedSignal<T | undefined, T>({
      source: reading.value,
      computation: (now, before) => now ?? (before?.value as T),
    }),
    isNew,
    url,
    refresh: async () => {
      if (!isNew()) await reading.refresh();
    },
  };
}

/** The record's own crumb: breadCrumbs(() => recordCrumb(this.note, '….ts.New note', ({ text }) => text)). None while it is read. */
export function recordCrumb<T>(
  { isNew, value }: Opened<T>,
  newText: string,
  nameOf: (record: T) => string | undefined,
): BreadCrumb[] {
  if (isNew()) return [{ name: newText }];
  const record = value();
  const name = record && nameOf(record);
  return name === undefined ? [] : [{ name }];
}
