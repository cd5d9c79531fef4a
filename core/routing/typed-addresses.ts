import { Location } from '@angular/common';
import { inject } from '@angular/core';
import { NavigationEnd, NavigationStart, Router } from '@angular/router';

/** Where a page stands in the browser's history, as the router notes it there. */
interface HistoryState {
  readonly ɵrouterPageId?: number;
}

/**
 * The router counts the pages of the browser's history: when a page may not be left, it knows how far to go back or
 * forward to it. Addresses that were typed, or come from outside links, it leaves uncounted, and would then show the
 * address of one page over another.
 */
export function countTypedAddresses(): void {
  const location = inject(Location);
  const pageId = () => (location.getState() as HistoryState | null)?.ɵrouterPageId;
  let last = 0;
  inject(Router).events.subscribe((event) => {
    if (event instanceof NavigationEnd) last = pageId() ?? last;
    const isTyped =
      event instanceof NavigationStart && event.navigationTrigger !== 'imperative' && pageId() === undefined;
    if (isTyped) location.replaceState(location.path(true), '', { ɵrouterPageId: last + 1 } satisfies HistoryState);
  });
}
