import { computed, inject, type Signal } from '@angular/core';
import { Router } from '@angular/router';
import type { Tab } from './tab-frame.component';
import type { BreadCrumb } from '../routing/breadcrumbs.service';

/** The segment that follows an address in that of the open page: which of its tabs is shown. */
export function openSegment(url: () => string): Signal<string> {
  const router = inject(Router);
  return computed(() => {
    // The first page below it is still on the way while its frame is made.
    const pages = [router.lastSuccessfulNavigation(), router.currentNavigation()];
    const start = `${url()}/`;
    const open = pages.map((page) => String(page?.finalUrl ?? '')).find((each) => each.startsWith(start));
    return open?.slice(start.length).split(/[/?#]/, 1)[0] ?? '';
  });
}

/** The open tab's part of the trail: what stands below its list follows it. */
export function tabCrumb(tabs: readonly Tab[], active: string, url: string): BreadCrumb[] {
  const tab = tabs.find(({ path }) => path === active);
  return tab ? [{ name: tab.name, url: `${url}/${tab.path}` }] : [];
}
