import { inject, type Signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationEnd, Router } from '@angular/router';
import type { NgbDropdown } from '@ng-bootstrap/ng-bootstrap/dropdown';
import { filter } from 'rxjs';

/** Closes the menus of a bar that stays while the page below it changes, by the browser's Back for example. */
export function closeMenusAfterNavigation(menus: Signal<readonly NgbDropdown[]>): void {
  const arrivals = inject(Router).events.pipe(filter((event) => event instanceof NavigationEnd));
  arrivals.pipe(takeUntilDestroyed()).subscribe(() => menus().forEach((menu) => menu.close()));
}
