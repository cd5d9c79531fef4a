import { computed, effect, Injectable, signal } from '@angular/core';

export interface BreadCrumb {
  /** A record's name, or a translation key. */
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
  readonly breadCrumbs = computed(() => trail(this.levels()));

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
  /** The trail, or its part from a level on: a host that has crumbs of its own shows only what follows them. */
  getBreadCrumbs(from = 0): readonly BreadCrumb[] {
    return trail(this.levels(), from);
  }
}

function trail(levels: ReadonlyMap<number, BreadCrumb>, from = 0): readonly BreadCrumb[] {
  const shown = [...levels].filter(([level]) => level >= from);
  return shown.toSorted(([a], [b]) => a - b).map(([, breadCrumb]) => breadCrumb);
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
