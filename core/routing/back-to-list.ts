import { Location } from '@angular/common';
import { inject } from '@angular/core';
import { Router } from '@angular/router';

/**
 * Leads from a record that has just been made to its list: toList = backToList(), then toList(url). Whoever came from
 * there goes back, so that the browser's Back has no step on which nothing changes.
 */
export function backToList(): (url: string) => Promise<unknown> {
  const location = inject(Location);
  const router = inject(Router);
  return async (url) => {
    const before = router.lastSuccessfulNavigation()?.previousNavigation?.finalUrl;
    if (before && router.serializeUrl(before) === url) location.back();
    else await router.navigateByUrl(url, { replaceUrl: true });
  };
}
