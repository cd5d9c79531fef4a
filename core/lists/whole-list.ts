import { computed, type Signal, signal } from '@angular/core';
import type { FieldPath } from '../pipes/field';
import { searchBy } from '../pipes/filter.pipe';
import { sortBy } from '../pipes/sort.pipe';
import { inParts } from './in-parts';
import type { FramedList, ListViewMode } from './list-frame.component';
import { type Loaded, loaded, type Reading } from './loaded';

/** A list whose records are all there. */
export interface ShownList<T> extends FramedList {
  /** In their order, those that begin with what is searched; of very many the first at once, the others soon after. */
  readonly shown: Signal<readonly T[]>;
}
export interface WholeList<T> extends Loaded<T[]>, ShownList<T> {}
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
interface ListOfOptions<T> extends WholeListOptions<T> {
  /** Those that pass a filter of the screen's own. */
  readonly only?: () => readonly T[];
}

/** A list that is read whole: a register's coupons, an applet's channels. `list-frame` shows it. */
export function wholeList<K, T>(
  key: () => K | undefined,
  read: (key: K) => Promise<T[]>,
  options: WholeListOptions<T>,
): WholeList<T> {
  const records = loaded<K, T[]>(key, read, []);
  return { ...listOf(records.value, () => records, options), ...records };
}

/** A list of records that its screen has read in its own way, with what it waits for: listOf(this.files.value, () => this.files, …). */
export function listOf<T>(
  records: () => readonly T[],
  reading: () => Reading,
  { by, newestBy, isOrdered, opensAs = 'cards', only = records }: ListOfOptions<T>,
): ShownList<T> {
  const search = signal('');
  const viewMode = signal<ListViewMode>(opensAs);
  const sorted = computed(() => (isOrdered ? only() : sortBy(only(), newestBy ?? by, newestBy ? 'desc' : 'asc')));
  const found = computed(() => searchBy(sorted(), by, search()));
  return {
    isLoading: computed(() => reading().isLoading()),
    hasFailed: computed(() => reading().hasFailed()),
    reload: () => reading().reload(),
    isEmpty: computed(() => !records().length),
    hasNoHit: computed(() => !!records().length && !found().length),
    search,
    viewMode,
    shown: inParts(found, viewMode),
  };
}
