import { afterNextRender, Component, effect, ElementRef, input, model, signal, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { AppletFile } from '@velko/records/applet-file';

/** Pictures side by side, one at a time: swiped, or turned with the arrows, the dots and the keyboard. */
@Component({
  selector: 'image-slides',
  imports: [TranslatePipe],
  templateUrl: './image-slides.component.html',
  styleUrl: './image-slides.component.css',
  host: {
    class: 'carousel',
    '(pointerenter)': 'isHeld.set(true)',
    '(pointerleave)': 'isHeld.set(false)',
    '(focusin)': 'isHeld.set(true)',
    '(focusout)': 'isHeld.set(false)',
    '(keydown.arrowleft)': 'onKey($event, -1)',
    '(keydown.arrowright)': 'onKey($event, 1)',
  },
})
export class ImageSlidesComponent {
  readonly images = input.required<readonly AppletFile[]>();
  /** Follows the picture in view. */
  readonly index = model(0);
  /** Milliseconds until the next picture comes by itself; it waits while somebody is busy with this one. */
  readonly interval = input<number>();

  protected readonly isHeld = signal(false);
  private readonly track = viewChild.required<ElementRef<HTMLElement>>('track');

  constructor() {
    const isStill = matchMedia('(prefers-reduced-motion: reduce)').matches;
    effect((onCleanup) => {
      const interval = this.interval();
      const next = this.index() + 1;
      if (!interval || isStill || this.isHeld() || this.images().length < 2) return;
      const timer = setInterval(() => this.show(next), interval);
      onCleanup(() => clearInterval(timer));
    });
    afterNextRender(() => this.show(this.index(), 'instant'));
  }

  protected show(wanted: number, behavior?: ScrollBehavior): void {
    const track = this.track().nativeElement;
    const count = this.images().length;
    const index = (wanted + count) % count;
    const isWrap = index !== wanted;
    track.scrollTo({ left: index * track.clientWidth, behavior: behavior ?? (isWrap ? 'instant' : 'auto') });
  }
  protected onKey(event: Event, step: number): void {
    event.preventDefault();
    this.show(this.index() + step);
  }
  protected onScroll(): void {
    const { scrollLeft, clientWidth } = this.track().nativeElement;
    if (clientWidth) this.index.set(Math.round(scrollLeft / clientWidth));
  }
}
