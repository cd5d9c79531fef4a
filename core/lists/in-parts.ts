import {
  afterNextRender,
  afterRenderEffect,
  computed,
  DestroyRef,
  ElementRef,
  inject,
  linkedSignal,
  type Signal,
} from '@angular/core';
import { afterOthers } from './in-turn';
import type { ListViewMode } from './list-frame.component';

/** About what a window shows: a phone draws no more of them without a pause that one feels. */
const PART = 20;
/** So many are soon on the page, where the browser's own search finds them. More would keep it busy for seconds. */
const SOON = 1200;

/**
 * The items of a long list that are on the page so far: the first part at once, the others one after the other while the
 * page stays free, and those of a very long list as one scrolls down to them. So neither a search nor the step from cards
 * to rows is held up by what nobody sees yet.
 */
export function inParts<T>(list: () => readonly T[], viewMode: () => ListViewMode): Signal<readonly T[]> {
  const screen = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  const count = linkedSignal<{ length: number; viewMode: ListViewMode }, number>({
    source: () => ({ length: list().length, viewMode: viewMode() }),
    computation: (now, before) => {
      // A few records more or less leave the list where it is. A search that finds many others begins anew.
      const isSame = before?.source.viewMode === now.viewMode && Math.abs(now.length - before.source.length) < PART;
      const isWhole = isSame && before.value >= before.source.length;
      return isSame ? Math.max(PART, isWhole ? now.length : before.value) : PART;
    },
  });
  const addPart = () => count.update((before) => before + PART);
  afterRenderEffect((onCleanup) => {
    // Behind a map or a calendar the items are drawn for nobody.
    const isHidden = viewMode() === 'map' || viewMode() === 'calendar';
    if (!isHidden && count() < Math.min(list().length, SOON)) onCleanup(afterOthers(addPart));
  });
  const onScroll = () => {
    const isNearEnd = screen.getBoundingClientRect().bottom < 3 * innerHeight;
    if (isNearEnd && count() >= SOON && count() < list().length) addPart();
  };
  // Caught on its way down: the list may stand in a part of the page that scrolls by itself.
  const options = { capture: true, passive: true };
  // Before it is drawn, a screen may not have been given its list yet.
  afterNextRender(() => document.addEventListener('scroll', onScroll, options));
  inject(DestroyRef).onDestroy(() => document.removeEventListener('scroll', onScroll, options));
  return computed(() => list().slice(0, count()));
}
