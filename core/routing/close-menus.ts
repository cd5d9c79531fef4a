import { inject, type Signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationStart, Router } from '@angular/router';
import type { NgbDropdown } from '@ng-bootstrap/ng-bootstrap/dropdown';
import { filter } from 'rxjs';

/**
 * Closes the menus of a bar that stays while the page below it changes, by the browser's Back for example. Not once that
 * page is there: by then somebody may have opened one again.
 */
export function closeMenusOnLeaving(menus: Signal<readonly NgbDropdown[]>): void {
  const departures = inject(Router).events.pipe(filter((event) => event instanceof NavigationStart));
  departures.pipe(takeUntilDestroyed()).subscribe(() => menus().forEach((menu) => menu.close()));
}
