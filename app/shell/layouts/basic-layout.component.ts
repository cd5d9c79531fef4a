import { Component, effect, ElementRef, inject, untracked, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, RouterOutlet } from '@angular/router';
import { PageFrame } from '@velko/viewer/page/page-frame';
import { PageMetadata } from '@velko/viewer/page/page-metadata';
import { AppGlobals } from '@velko/viewer/session/app-globals';
import { FooterComponent } from './footer.component';
import { FrameParts } from './frame-parts';
import { NavigationComponent } from './navigation.component';
import { TopnavbarComponent } from './topnavbar.component';

/** The frame of every page and every applet. */
@Component({
  selector: 'basic',
  imports: [FooterComponent, NavigationComponent, RouterOutlet, TopnavbarComponent],
  templateUrl: './basic-layout.component.html',
  styles: 'main { display: contents; } router-outlet { outline: none; }',
})
export class BasicLayoutComponent {
  protected readonly frame = inject(PageFrame);
  protected readonly globals = inject(AppGlobals);
  protected readonly opened = inject(PageMetadata).opened;
  protected readonly parts = inject(FrameParts);
  private readonly anchor = toSignal(inject(ActivatedRoute).fragment);
  /** Stands right before the page. */
  private readonly page = viewChild.required('page', { read: ElementRef<HTMLElement> });

  constructor() {
    effect(() => {
      const anchor = this.anchor();
      if (anchor && this.globals.object()) untracked(() => this.frame.scrollToAnchor(anchor));
    });
    effect((onCleanup) => {
      if (!this.globals.getAppletLayoutTemplate()?.settings.isSpa) return;
      // Parts that arrive late push the others on, without any scrolling.
      const sizes = new ResizeObserver(() => this.markPartInView());
      sizes.observe(document.body);
      const stopped = new AbortController();
      addEventListener('scroll', () => this.markPartInView(), { signal: stopped.signal });
      onCleanup(() => {
        sizes.disconnect();
        stopped.abort();
      });
    });
  }

  /** The drawer has closed over the chosen entry: whoever uses the keyboard goes on with the page. */
  protected onChosen(): void {
    this.page().nativeElement.focus({ preventScroll: true });
  }

  /** Of a single page's parts the last one that has come up to the middle of the window. */
  private markPartInView(): void {
    const parts = [...document.querySelectorAll('.embedded-object')];
    const part = parts.findLast((each) => each.getBoundingClientRect().top < innerHeight / 2);
    this.globals.objectInView.set(part?.id ?? null);
  }
}
