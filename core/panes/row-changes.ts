import { computed, linkedSignal, type Signal, untracked, type WritableSignal } from '@angular/core';
import { mergedFields } from './merged';

/** A record whose id and guid are called after its kind: `formReportId` and `formReportGuid`. */
export type RowOf<K extends string> = Readonly<Record<`${K}Id`, number> & Record<`${K}Guid`, string>>;

export interface RowsSource<K extends string, T> {
  /** What the rows' ids and guids are called after: "appletTVChannelItem". */
  readonly kind: K;
  /**
   * Which parent they belong to: no row of one is ever saved into another. Its guid in the address, for example: a new
   * parent keeps what it has there until its rows are stored too.
   */
  readonly record: () => unknown;
  /** The rows as they are stored. */
  readonly stored: () => readonly T[];
  /** What is stored of a row, where that isn't all of it. */
  readonly content?: (row: T) => unknown;
  /** A new row in which nothing has been chosen yet: there is nothing to save, and nothing to lose. */
  readonly isBlank?: (row: T) => boolean;
  /** How the member's changes of a row meet those of others, where that isn't field by field. */
  readonly merge?: (own: T, before: T | undefined, now: T) => T;
  /** Whether what the member has changed in a row is work that outlives it when others delete it: it is made anew. */
  readonly outlives?: (own: T, before: T) => boolean;
}
/** What the services hold of a row. Without a content only perhaps: it was sent, and no answer has said so. */
interface Held<T> {
  readonly row: T;
  readonly content?: string;
}
/** Takes down what the services hold by now. Of no effect once another parent is shown. */
interface HeldNotes<T> {
  /** They hold the row as it is, or perhaps. */
  hold(row: T, isSure?: boolean): void;
  letGo(row: T): void;
}
interface RowChanges<T> {
  readonly rows: WritableSignal<T[]>;
  /** Those that the services don't hold as they are now, and those that they still hold. */
  readonly changed: Signal<readonly T[]>;
  readonly removed: Signal<readonly T[]>;
  readonly guidOf: (row: T) => string;
  /** What the services hold under the row's guid. */
  held(row: T): Held<T> | undefined;
  /** For the parent of the moment. */
  notes(): HeldNotes<T>;
}

/** Stored rows, and beside them the member's own, which follow the stored ones where they weren't changed. */
export function rowChanges<K extends string, T extends RowOf<K>>(source: RowsSource<K, T>): RowChanges<T> {
  const { merge = mergedFields } = source;
  const guidOf = (row: T) => row[`${source.kind}Guid`] as string;
  /** Records are never changed in place: each is read once. */
  const contents = new WeakMap<T, string>();
  function contentOf(row: T): string {
    const content = contents.get(row) ?? JSON.stringify(source.content ? source.content(row) : row);
    contents.set(row, content);
    return content;
  }

  const read = computed(() => ({ record: source.record(), rows: source.stored() }), {
    equal: (a, b) => a.record === b.record && a.rows.map(contentOf).join() === b.rows.map(contentOf).join(),
  });
  type Read = ReturnType<typeof read>;
  type AllHeld = ReadonlyMap<string, Held<T>>;
  const held = linkedSignal<Read, { now: AllHeld; before?: AllHeld }>({
    source: read,
    computation: ({ record, rows }, last) => ({
      now: new Map(rows.map((row) => [guidOf(row), { row, content: contentOf(row) }])),
      before: last && last.source.record === record ? last.value.now : undefined,
    }),
  });
  const rows = linkedSignal<Read, T[]>({
    source: read,
    computation: (now, last) => {
      const { before } = untracked(held);
      return last && before ? takeOver(now.rows, before, last.value) : [...now.rows];
    },
  });
  /** The rows were read again: what the member has changed, added and removed in the meantime stays so. */
  function takeOver(stored: readonly T[], before: AllHeld, own: readonly T[]): T[] {
    const owned = new Map(own.map((row) => [guidOf(row), row]));
    const isOwn = (row?: T) => !!row && contentOf(row) !== before.get(guidOf(row))?.content;
    const isLeft = (row: T) => {
      if (stored.some((each) => guidOf(each) === guidOf(row))) return false;
      const last = before.get(guidOf(row));
      return !last?.content || (isOwn(row) && !!source.outlives?.(row, last.row));
    };
    const isThere = (row: T) => owned.has(guidOf(row)) || !before.has(guidOf(row));
    const merged = stored.filter(isThere).map((row) => {
      const mine = owned.get(guidOf(row));
      return isOwn(mine) ? merge(mine!, before.get(guidOf(row))?.row, row) : row;
    });
    return [...merged, ...own.filter(isLeft)];
  }

  function notes(): HeldNotes<T> {
    const record = source.record();
    const write = (guid: string, entry?: Held<T>) => {
      if (source.record() !== record) return;
      held.update(({ now, before }) => {
        const others = [...now].filter(([each]) => each !== guid);
        return { now: new Map(entry ? [...others, [guid, entry]] : others), before };
      });
    };
    return {
      hold: (row, isSure = true) => write(guidOf(row), { row, content: isSure ? contentOf(row) : undefined }),
      letGo: (row) => write(guidOf(row)),
    };
  }
  return {
    rows,
    guidOf,
    changed: computed(() => {
      const isStored = (row: T) => held().now.get(guidOf(row))?.content === contentOf(row);
      return rows().filter((row) => !isStored(row) && !source.isBlank?.(row));
    }),
    removed: computed(() => {
      const guids = new Set(rows().map(guidOf));
      return [...held().now.values()].map(({ row }) => row).filter((row) => !guids.has(guidOf(row)));
    }),
    held: (row) => held().now.get(guidOf(row)),
    notes,
  };
}
