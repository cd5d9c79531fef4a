import { afterEveryRender, DestroyRef, DOCUMENT, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationEnd, NavigationStart, PRIMARY_OUTLET, Router, type UrlSegmentGroup } from '@angular/router';
import { standAt } from './stand-at';

const linkTo = (address: string, which = '') => `main a[href="${CSS.escape(address)}"]${which}`;

/** The address without that of a panel over the page. */
function pageOf({ segments, children: { [PRIMARY_OUTLET]: below } }: UrlSegmentGroup): string {
  return segments.join('/') + (below ? `/${pageOf(below)}` : '');
}

/**
 * On another page the keyboard goes on at its start, and screen readers with it: also for those who have come there by a
 * menu that stays. `starts` find it, the best one first. Whoever has changed a tab is still at the tabs; whoever goes back
 * is at the link that had led away, and so at their place in a list. For the whole program, called once, before `keepFocus`.
 */
export function startAtNewPages(...starts: readonly string[]): void {
  const document = inject(DOCUMENT);
  const router = inject(Router);
  const stopped = new AbortController();
  inject(DestroyRef).onDestroy(() => stopped.abort());

  let pressed: HTMLAnchorElement | null = null;
  /** The address that was chosen on each page, by the navigation that had opened it. */
  const chosen = new Map<number, string>();
  let page: string | undefined;
  /** Finds where to go on rather than at the start. */
  let place: string | undefined;
  /** Nobody has gone on in the page yet. */
  let isNew = false;

  const { signal } = stopped;
  /** Screen readers set the focus without any key. What can't be pressed has it by itself. */
  const onAct = ({ type, target }: Event) => {
    if (type !== 'focusin' || (target as HTMLElement).tabIndex >= 0) isNew = false;
  };
  for (const act of ['focusin', 'keydown', 'pointerdown', 'wheel']) {
    document.addEventListener(act, onAct, { signal, passive: true });
  }
  const onClick = ({ target }: Event) => (pressed = (target as Element).closest('a'));
  document.addEventListener('click', onClick, { signal, capture: true });

  router.events.pipe(takeUntilDestroyed()).subscribe((event) => {
    if (event instanceof NavigationStart) {
      const address = pressed?.getAttribute('href');
      const left = router.lastSuccessfulNavigation();
      if (left && address) chosen.set(left.id, address);
      const before = event.restoredState && chosen.get(event.restoredState.navigationId);
      place = before ? linkTo(before) : address ? linkTo(address, '[aria-current]') : undefined;
    } else if (event instanceof NavigationEnd) {
      const opened = pageOf(router.parseUrl(event.urlAfterRedirects).root);
      isNew ||= page !== undefined && page !== opened;
      page = opened;
    }
  });

  /** Only who has pressed a link, or stands beside what can be pressed, is led on; a menu or a field keeps the keyboard. */
  const isFree = (active: HTMLElement) =>
    [document.body, pressed].includes(active) || (active.tabIndex < 0 && !!active.closest('main'));

  afterEveryRender(() => {
    if (!isNew) return;
    const again = place && document.querySelector<HTMLElement>(place);
    if (again) {
      again.focus();
      isNew = document.activeElement !== again; // it may still be hidden
      return;
    }
    const first = starts.map((start) => document.querySelector<HTMLElement>(start)).find(Boolean);
    if (!first || first === document.activeElement || !isFree(document.activeElement as HTMLElement)) return;
    standAt(first);
  });
}
