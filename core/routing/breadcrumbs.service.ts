import { computed, DestroyRef, effect, inject, Injectable, type Signal, signal, untracked } from '@angular/core';
import { sessionStore } from '../storage/browser-store';

export interface BreadCrumb {
  /** A record's name, or a translation key. */
  readonly name: string;
  /** Where the crumb leads back to; the last one usually has none. */
  readonly url?: string;
}
type Screen = Signal<readonly BreadCrumb[]>;
const KEY = 'BreadCrumbs';

/**
 * States a screen's part of the trail, which is there for as long as the screen is, and follows its signals:
 * breadCrumbs(() => [{ name: '….ts.Contacts', url: area.url() }, { name: contact().name }]). Called while a component is
 * made, so that a host's part comes before that of what it hosts. A screen whose record is on its way states nothing yet.
 */
export function breadCrumbs(read: () => readonly BreadCrumb[]): void {
  const service = inject(BreadcrumbsService);
  const screen = computed(read);
  service.add(screen);
  inject(DestroyRef).onDestroy(() => service.remove(screen));
}

/** The trail of titles above the screens, one per level, kept for the tab. Screens write it with `breadCrumbs`. */
@Injectable({ providedIn: 'root' })
export class BreadcrumbsService {
  private readonly levels = signal<ReadonlyMap<number, BreadCrumb>>(read());
  /** The trail, lowest level first. */
  readonly breadCrumbs = computed(() => this.getBreadCrumbs());

  /** The open ones, from the outermost to the innermost. */
  private readonly screens = signal<readonly Screen[]>([]);
  /** The page was reloaded: while its screens read their records, it has the trail that the tab remembers. */
  private isRemembered = true;

  constructor() {
    effect(() => {
      const parts = this.screens().map((screen) => screen());
      this.isRemembered &&= !parts.at(-1)?.length;
      untracked(() => this.show(parts.flat()));
    });
    effect(() => sessionStore.setItem(KEY, JSON.stringify(Object.fromEntries(this.levels()))));
  }

  add(screen: Screen): void {
    this.screens.update((screens) => [...screens, screen]);
  }
  remove(screen: Screen): void {
    this.isRemembered = false;
    this.screens.update((screens) => screens.filter((each) => each !== screen));
  }

  /** Ends the trail at the crumb's own level, or at a higher one that is named. */
  addBreadCrumb(breadCrumb: BreadCrumb, level: number, keepUpTo = 0): void {
    this.levels.update((levels) => cut(new Map(levels).set(level, breadCrumb), keepUpTo || level));
  }
  clearBreadCrumb(level: number): void {
    this.levels.update((levels) => cut(levels, level));
  }
  getBreadCrumbs(): readonly BreadCrumb[] {
    return [...this.levels()].toSorted(([a], [b]) => a - b).map(([, breadCrumb]) => breadCrumb);
  }

  private show(trail: readonly BreadCrumb[]): void {
    for (const [level, breadCrumb] of trail.entries()) {
      const before = this.levels().get(level);
      const isThere = before?.name === breadCrumb.name && before.url === breadCrumb.url;
      this.addBreadCrumb(breadCrumb, level, isThere ? Infinity : level);
    }
    if (!this.isRemembered) this.clearBreadCrumb(trail.length - 1);
  }
}

function cut(levels: ReadonlyMap<number, BreadCrumb>, last: number): ReadonlyMap<number, BreadCrumb> {
  return new Map([...levels].filter(([level]) => level <= last));
}
function read(): ReadonlyMap<number, BreadCrumb> {
  const entriesOf = (stored: Record<string, BreadCrumb>) =>
    Object.entries(stored).map(([level, breadCrumb]) => [Number(level), breadCrumb] as const);
  return new Map(sessionStore.read(KEY, entriesOf));
}
