import { DestroyRef, inject, Injectable, signal } from '@angular/core';

const NARROW = '(max-width: 768.98px)';
const GROWING_MS = 5000;

/** The marks on the page's body that the applets' stylesheets read, and what belongs to them. */
@Injectable({ providedIn: 'root' })
export class PageFrame {
  private readonly body = document.body.classList;
  private readonly isOpen = signal(false);
  /** The side navigation has been opened: where it is a drawer, it lies over the page. */
  readonly isNavigationOpen = this.isOpen.asReadonly();
  private opener: Element | null = null;
  private scrolling?: AbortController;
  private backTo?: number;

  constructor() {
    const narrow = matchMedia(NARROW);
    const updateBodySmall = () => this.body.toggle('body-small', narrow.matches);
    narrow.addEventListener('change', updateBodySmall);
    inject(DestroyRef).onDestroy(() => narrow.removeEventListener('change', updateBodySmall));
    updateBodySmall();
  }

  /** Opens or closes the side navigation. Once it is closed, the keyboard is back where it was before. */
  toggleNavigation(): void {
    this.isOpen.set(this.body.toggle('mini-navbar'));
    if (this.isOpen()) {
      this.opener = document.activeElement;
      const menu = document.getElementById('side-menu');
      menu?.focus({ preventScroll: true }); // at once: the next key is meant for it
      if (menu) this.fadeIn(menu);
    } else if (this.opener instanceof HTMLElement) {
      this.opener.focus();
    }
  }
  hideSideMenu(): void {
    this.body.remove('mini-navbar');
    this.isOpen.set(false);
  }

  scrollToAnchor(name: string): void {
    this.keepAt(() => findAnchor(name)?.scrollIntoView());
  }
  /** For somebody who comes back to a page: there is more of it than its top. */
  scrollBackTo(top: number): void {
    this.keepAt(() => scrollTo(0, top));
    this.backTo = top;
  }
  /** How far down the page is, or will be once there is enough of it. */
  get place(): number {
    return this.backTo ?? scrollY;
  }

  /** Another page is on its way. */
  stopScrolling(): void {
    this.scrolling?.abort();
    this.backTo = undefined;
  }

  /** Scrolls, and again while the page still grows: its parts arrive one by one. Whoever moves on by hand is left alone. */
  private keepAt(scroll: () => void): void {
    this.stopScrolling();
    this.scrolling = new AbortController();
    const { signal } = this.scrolling;
    const stop = () => this.stopScrolling();
    const sizes = new ResizeObserver(scroll);
    sizes.observe(document.body); // which reports the size it has, too
    const timer = setTimeout(stop, GROWING_MS);
    for (const move of ['wheel', 'pointerdown', 'keydown']) addEventListener(move, stop, { signal, passive: true });
    signal.addEventListener('abort', () => {
      sizes.disconnect();
      clearTimeout(timer);
    });
  }

  private fadeIn(menu: HTMLElement): void {
    if (!this.body.contains('body-small') || matchMedia('(prefers-reduced-motion: reduce)').matches) return;
    const timing = { duration: 400, delay: 200, fill: 'backwards' } as const;
    menu.animate([{ opacity: 0 }, { opacity: 1 }], timing);
  }
}

/** By its id or its name; no name means the page's top, and so does "top" where nothing is called so. */
function findAnchor(name: string): Element | undefined {
  if (!name) return document.body;
  const named = document.getElementById(name) ?? document.getElementsByName(name)[0];
  return named ?? (name === 'top' ? document.body : undefined);
}
