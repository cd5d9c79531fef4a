import { computed, DestroyRef, inject, Injectable, signal, type Signal } from '@angular/core';
import type { BreadCrumb } from '@velko/core/routing/breadcrumbs.service';

/** The trail in the page's head: what the open screens say of themselves, from the outermost to the innermost. */
@Injectable({ providedIn: 'root' })
export class AdminGlobals {
  private readonly screens = signal<readonly Signal<readonly BreadCrumb[]>[]>([]);
  readonly breadCrumbs = computed(() => this.screens().flatMap((screen) => screen()));

  add(crumbs: Signal<readonly BreadCrumb[]>): void {
    this.screens.update((screens) => [...screens, crumbs]);
  }
  remove(crumbs: Signal<readonly BreadCrumb[]>): void {
    this.screens.update((screens) => screens.filter((screen) => screen !== crumbs));
  }
}

/**
 * Adds a screen's part of the trail for as long as the screen is there, and follows its signals. Called while a
 * component is made, so that a host's part comes before that of what it hosts.
 */
export function breadCrumbs(read: () => readonly BreadCrumb[]): void {
  const globals = inject(AdminGlobals);
  const crumbs = computed(read);
  globals.add(crumbs);
  inject(DestroyRef).onDestroy(() => globals.remove(crumbs));
}
