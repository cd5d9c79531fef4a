import { computed, type Signal, signal, type WritableSignal } from '@angular/core';
import { FilterPipe } from '../pipes/filter.pipe';
import { SortPipe } from '../pipes/sort.pipe';
import type { ListViewMode } from './list-frame.component';
import { type Loaded, loaded } from './loaded';

export interface WholeList<T> extends Loaded<T[]> {
  readonly search: WritableSignal<string>;
  readonly viewMode: WritableSignal<ListViewMode>;
  /** In their order, those that begin with what is searched. */
  readonly shown: Signal<readonly T[]>;
}
interface Options {
  /** The field that names the records: they are sorted and searched by it. */
  readonly by: string;
  /** They stay as they came. */
  readonly isOrdered?: boolean;
}

/** A list that is read whole, as its `list-frame` shows it: a register's coupons, an applet's channels. */
export function wholeList<T>(
  key: () => string | undefined,
  read: (key: string) => Promise<T[]>,
  { by, isOrdered }: Options,
): WholeList<T> {
  const records = loaded<string, T[]>(key, read, []);
  const search = signal('');
  const shown = computed(() => {
    const all = isOrdered ? records.value() : new SortPipe().transform(records.value(), by);
    return new FilterPipe().transform(all, by, search().trim(), true);
  });
  return { ...records, search, viewMode: signal<ListViewMode>('cards'), shown };
}
