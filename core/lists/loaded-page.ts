import { computed, debounced, linkedSignal, type Signal, signal } from '@angular/core';
import { inParts } from './in-parts';
import type { FramedList, ListPages, ListViewMode } from './list-frame.component';
import { loaded } from './loaded';

/** One page of a list, and how many records there are in all. */
interface Page<T> {
  readonly items: readonly T[];
  readonly totalItems: number;
}
export interface PageQuery {
  readonly search: string;
  /** Counted from 1. */
  readonly page: number;
  readonly pageSize: number;
}
interface PageOptions {
  /** The key holds a filter that may leave nothing. */
  readonly isFiltered?: () => boolean;
  readonly pageSize?: number;
}
interface LoadedPage<T> extends FramedList {
  readonly items: Signal<readonly T[]>;
  /** The same as a list draws them: those in the window first. */
  readonly shown: Signal<readonly T[]>;
  readonly pages: ListPages;
}
const PAUSE_MS = 300;

/**
 * A list of many thousands, read page by page and searched where it is stored. A search is sent once the member pauses,
 * and begins on the first page, as does another `key` (a filter, another register).
 */
export function loadedPage<K, T>(
  key: () => K | undefined,
  read: (key: K, query: PageQuery) => Promise<Page<T>>,
  { isFiltered = () => false, pageSize = 50 }: PageOptions = {},
): LoadedPage<T> {
  const current = computed(key);
  const search = signal('');
  const typed = debounced(search, PAUSE_MS);
  const term = computed(() => typed.value().trim());
  const page = linkedSignal({ source: () => [current(), term()], computation: () => 1 });
  const query = computed(() => {
    const now = current();
    return now === undefined ? undefined : { key: now, search: term(), page: page() };
  });

  const answer = loaded<{ key: K; search: string; page: number }, Page<T>>(
    query,
    async ({ key, search, page: asked }) => {
      const found = await read(key, { search, page: asked, pageSize });
      // The last record of the last page was deleted
      if (!found.items.length && found.totalItems && asked > 1) page.set(Math.ceil(found.totalItems / pageSize));
      return found;
    },
    { items: [], totalItems: 0 },
    { keepsLast: (now, before) => now.key === before.key },
  );
  const items = computed(() => answer.value().items);
  const viewMode = signal<ListViewMode>('cards');
  return {
    items,
    shown: inParts(items, viewMode),
    isEmpty: computed(() => !items().length),
    hasNoHit: computed(() => !items().length && (!!term() || isFiltered())),
    isLoading: computed(() => answer.isLoading() || typed.isLoading()),
    hasFailed: answer.hasFailed,
    reload: answer.reload,
    pages: { totalItems: computed(() => answer.value().totalItems), pageSize, page },
    search,
    viewMode,
  };
}
