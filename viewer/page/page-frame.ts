import { DestroyRef, inject, Injectable } from '@angular/core';

const NARROW = '(max-width: 768.98px)';

/** The marks on the page's body that the applets' stylesheets read, and how the side menu comes in. */
@Injectable({ providedIn: 'root' })
export class PageFrame {
  private readonly body = document.body.classList;

  constructor() {
    const narrow = matchMedia(NARROW);
    const updateBodySmall = () => this.body.toggle('body-small', narrow.matches);
    narrow.addEventListener('change', updateBodySmall);
    inject(DestroyRef).onDestroy(() => narrow.removeEventListener('change', updateBodySmall));
    updateBodySmall();
  }

  /** Opens or closes the side navigation. */
  toggleNavigation(): void {
    this.body.toggle('mini-navbar');
    this.fadeInSideMenu();
  }
  hideSideMenu(): void {
    this.body.remove('mini-navbar');
  }

  private fadeInSideMenu(): void {
    const isStill = this.body.contains('mini-navbar') && !this.body.contains('body-small');
    if (isStill || matchMedia('(prefers-reduced-motion: reduce)').matches) return;
    const timing = { duration: 400, delay: 200, fill: 'backwards' } as const;
    document.getElementById('side-menu')?.animate([{ opacity: 0 }, { opacity: 1 }], timing);
  }
}
