import { Component, computed, signal } from '@angular/core';

interface Point {
  readonly x: number;
  readonly y: number;
}
const LARGEST = 4;
const distance = (a: Point, b: Point) => Math.hypot(a.x - b.x, a.y - b.y);

/** Lets two fingers enlarge what is inside, and one finger move it while it is large. */
@Component({
  selector: 'pinch-zoom',
  template: `<div class="pinch-zoom-content" [style.transform]="transform()"><ng-content /></div>`,
  styles: `
    :host {
      display: block;
      overflow: hidden;
    }
    .pinch-zoom-content {
      transform-origin: 0 0;
    }
  `,
  host: {
    '[style.touch-action]': 'scale() > 1 ? "none" : "pan-x pan-y"',
    '(pointerdown)': 'onDown($event)',
    '(pointermove)': 'onMove($event)',
    '(pointerup)': 'onUp($event)',
    '(pointercancel)': 'onUp($event)',
  },
})
export class PinchZoomComponent {
  protected readonly scale = signal(1);
  private readonly offset = signal<Point>({ x: 0, y: 0 });
  private readonly fingers = new Map<number, Point>();
  protected readonly transform = computed(() =>
    this.scale() > 1 ? `translate(${this.offset().x}px, ${this.offset().y}px) scale(${this.scale()})` : null,
  );

  protected onDown(event: PointerEvent): void {
    if (event.pointerType === 'touch') this.fingers.set(event.pointerId, this.pointOf(event));
  }
  protected onUp({ pointerId }: PointerEvent): void {
    this.fingers.delete(pointerId);
  }
  protected onMove(event: PointerEvent): void {
    const before = this.fingers.get(event.pointerId);
    if (!before) return;
    const now = this.pointOf(event);
    const other = [...this.fingers].find(([id]) => id !== event.pointerId)?.[1];
    if (other) this.zoom(distance(now, other) / distance(before, other), other);
    else if (this.scale() > 1) this.offset.update(({ x, y }) => ({ x: x + now.x - before.x, y: y + now.y - before.y }));
    this.fingers.set(event.pointerId, now);
  }

  /** The finger that rests keeps its place on the content. */
  private zoom(factor: number, { x, y }: Point): void {
    const scale = Math.min(Math.max(this.scale() * factor, 1), LARGEST);
    const change = scale / this.scale();
    this.offset.update((offset) =>
      scale === 1 ? { x: 0, y: 0 } : { x: x - (x - offset.x) * change, y: y - (y - offset.y) * change },
    );
    this.scale.set(scale);
  }
  private pointOf({ clientX, clientY, currentTarget }: PointerEvent): Point {
    const { left, top } = (currentTarget as HTMLElement).getBoundingClientRect();
    return { x: clientX - left, y: clientY - top };
  }
}
