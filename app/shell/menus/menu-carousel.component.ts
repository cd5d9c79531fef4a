import { afterNextRender, Component, DestroyRef, ElementRef, inject, signal, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** A strip that scrolls by itself. Where there is more than fits, buttons move it for those who can't swipe. */
@Component({
  selector: 'menu-carousel',
  imports: [TranslatePipe],
  template: `
    <button
      type="button"
      class="previous"
      [hidden]="!canGoBack()"
      [attr.aria-label]="'menu-carousel.component.html.Previous' | translate"
      (click)="onMove(-1)"
    >
      <i class="fa fa-chevron-left"></i>
    </button>
    <div #strip class="menu-slides" (scroll)="measure()"><ng-content /></div>
    <button
      type="button"
      class="next"
      [hidden]="!canGoOn()"
      [attr.aria-label]="'menu-carousel.component.html.Next' | translate"
      (click)="onMove(1)"
    >
      <i class="fa fa-chevron-right"></i>
    </button>
  `,
})
export class MenuCarouselComponent {
  private readonly strip = viewChild.required<ElementRef<HTMLElement>>('strip');
  protected readonly canGoBack = signal(false);
  protected readonly canGoOn = signal(false);

  constructor() {
    const sizes = new ResizeObserver(() => this.measure());
    afterNextRender(() => {
      const { nativeElement: strip } = this.strip();
      for (const element of [strip, ...strip.children]) sizes.observe(element);
    });
    inject(DestroyRef).onDestroy(() => sizes.disconnect());
  }

  protected onMove(direction: -1 | 1): void {
    const { nativeElement: strip } = this.strip();
    strip.scrollBy({ left: direction * strip.clientWidth * 0.8, behavior: 'smooth' });
  }
  protected measure(): void {
    const { scrollLeft, scrollWidth, clientWidth } = this.strip().nativeElement;
    this.canGoBack.set(scrollLeft > 1);
    this.canGoOn.set(scrollLeft + clientWidth < scrollWidth - 1);
  }
}
