import { computed, type Signal, signal } from '@angular/core';
import type { FieldPath } from '../pipes/field';
import { searchBy } from '../pipes/filter.pipe';
import { sortBy } from '../pipes/sort.pipe';
import { inParts } from './in-parts';
import type { FramedList, ListViewMode } from './list-frame.component';
import { type Loaded, loaded } from './loaded';

export interface WholeList<T> extends Loaded<T[]>, FramedList {
  /** In their order, those that begin with what is searched; of very many the first at once, the others soon after. */
  readonly shown: Signal<readonly T[]>;
}
export interface WholeListOptions<T> {
  /** The field that names the records: they are searched by it, and sorted too. */
  readonly by: FieldPath<T>;
  /** The newest first, by this date. */
  readonly newestBy?: FieldPath<T>;
  /** They stay as they came. */
  readonly isOrdered?: boolean;
  /** How they are shown until somebody chooses otherwise. */
  readonly opensAs?: ListViewMode;
}

/** A list that is read whole: a register's coupons, an applet's channels. `list-frame` shows it. */
export function wholeList<K, T>(
  key: () => K | undefined,
  read: (key: K) => Promise<T[]>,
  { by, newestBy, isOrdered, opensAs = 'cards' }: WholeListOptions<T>,
): WholeList<T> {
  const records = loaded<K, T[]>(key, read, []);
  const search = signal('');
  const viewMode = signal<ListViewMode>(opensAs);
  const sorted = computed(() => {
    if (isOrdered) return records.value();
    return sortBy(records.value(), newestBy ?? by, newestBy ? 'desc' : 'asc');
  });
  const found = computed(() => searchBy(sorted(), by, search()));
  const isEmpty = computed(() => !records.value().length);
  return { ...records, isEmpty, search, viewMode, shown: inParts(found, viewMode) };
}
