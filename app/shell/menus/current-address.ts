import { computed, inject, type Signal } from '@angular/core';
import { PRIMARY_OUTLET, Router } from '@angular/router';

/** The route on screen, as links name it: "#/cafe/about". */
export function currentAddress(): Signal<string> {
  const router = inject(Router);
  return computed(() => {
    const { finalUrl } = router.lastSuccessfulNavigation() ?? {};
    const segments = finalUrl?.root.children[PRIMARY_OUTLET]?.segments ?? [];
    return `#/${segments.map(({ path }) => encodeURIComponent(path)).join('/')}`;
  });
}
