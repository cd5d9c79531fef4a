import { computed, effect, Injectable, signal } from '@angular/core';

export interface BreadCrumb {
  readonly name: string;
  /** Where the crumb leads back to; the last one usually has none. */
  readonly url?: string;
}
const KEY = 'BreadCrumbs';

/** The trail of titles above the packages' screens, one per level, kept for the tab. */
@Injectable({ providedIn: 'root' })
export class BreadcrumbsService {
  private readonly levels = signal<ReadonlyMap<number, BreadCrumb>>(read());
  /** The trail, lowest level first. */
  readonly breadCrumbs = computed(() =>
    [...this.levels()].toSorted(([a], [b]) => a - b).map(([, breadCrumb]) => breadCrumb),
  );

  constructor() {
    effect(() => sessionStorage.setItem(KEY, JSON.stringify(Object.fromEntries(this.levels()))));
  }

  /** Ends the trail at the crumb's own level, or at a higher one that is named. */
  addBreadCrumb(breadCrumb: BreadCrumb, level: number, keepUpTo = 0): void {
    this.levels.update((levels) => cut(new Map(levels).set(level, breadCrumb), keepUpTo || level));
  }
  clearBreadCrumb(level: number): void {
    this.levels.update((levels) => cut(levels, level));
  }
  getBreadCrumbs(): readonly BreadCrumb[] {
    return this.breadCrumbs();
  }
}

function cut(levels: ReadonlyMap<number, BreadCrumb>, last: number): ReadonlyMap<number, BreadCrumb> {
  return new Map([...levels].filter(([level]) => level <= last));
}
function read(): ReadonlyMap<number, BreadCrumb> {
  try {
    const stored = JSON.parse(sessionStorage.getItem(KEY) ?? '{}') as Record<string, BreadCrumb>;
    return new Map(Object.entries(stored).map(([level, breadCrumb]) => [Number(level), breadCrumb]));
  } catch {
    return new Map();
  }
}
