import { DestroyRef, inject, Injectable, signal } from '@angular/core';

const NARROW = '(max-width: 768.98px)';
const LONGEST_WAIT_MS = 5000;

/** The marks on the page's body that the applets' stylesheets read, and what belongs to them. */
@Injectable({ providedIn: 'root' })
export class PageFrame {
  private readonly body = document.body.classList;
  private readonly isOpen = signal(false);
  /** The side navigation has been opened: where it is a drawer, it lies over the page. */
  readonly isNavigationOpen = this.isOpen.asReadonly();
  private opener: Element | null = null;
  private stopWaiting?: () => void;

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
      this.fadeInSideMenu();
    } else if (this.opener instanceof HTMLElement) {
      this.opener.focus();
    }
  }
  hideSideMenu(): void {
    this.body.remove('mini-navbar');
    this.isOpen.set(false);
  }

  /** Brings an element into view as soon as it is there: the parts of a page arrive one by one. */
  scrollToAnchor(id: string): void {
    this.stopWaiting?.();
    const observer = new MutationObserver(() => scroll());
    const timer = setTimeout(() => this.stopWaiting?.(), LONGEST_WAIT_MS);
    this.stopWaiting = () => {
      observer.disconnect();
      clearTimeout(timer);
    };
    const scroll = () => {
      const element = document.getElementById(id);
      if (!element) return;
      this.stopWaiting?.();
      element.scrollIntoView();
    };
    observer.observe(document.body, { childList: true, subtree: true });
    scroll();
  }

  private fadeInSideMenu(): void {
    if (!this.body.contains('body-small') || matchMedia('(prefers-reduced-motion: reduce)').matches) return;
    const timing = { duration: 400, delay: 200, fill: 'backwards' } as const;
    document.getElementById('side-menu')?.animate([{ opacity: 0 }, { opacity: 1 }], timing);
  }
}
