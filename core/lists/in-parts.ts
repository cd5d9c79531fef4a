import { afterRenderEffect, computed, linkedSignal, type Signal } from '@angular/core';
import type { ListViewMode } from './list-frame.component';

/** More than a window shows. */
const PART = 60;

/**
 * The items of a long list that are on the page so far: the first part at once, the others one after the other while the
 * page stays free. So neither a search nor the step from cards to rows is held up by what nobody sees yet.
 */
export function inParts<T>(list: () => readonly T[], viewMode: () => ListViewMode): Signal<readonly T[]> {
  const count = linkedSignal<{ length: number; viewMode: ListViewMode }, number>({
    source: () => ({ length: list().length, viewMode: viewMode() }),
    computation: (now, before) => {
      const isThere = before && before.source.viewMode === now.viewMode;
      return isThere ? Math.max(PART, Math.min(before.value, before.source.length)) : PART;
    },
  });
  afterRenderEffect(() => {
    // Behind a map or a calendar the items are drawn for nobody.
    const isHidden = viewMode() === 'map' || viewMode() === 'calendar';
    if (!isHidden && count() < list().length) requestAnimationFrame(() => count.update((before) => before + PART));
  });
  return computed(() => list().slice(0, count()));
}
