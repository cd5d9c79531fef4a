import type { CdkDragEnd, CdkDragMove } from '@angular/cdk/drag-drop';
import { afterNextRender, DestroyRef, ElementRef, inject, Injectable, Injector, signal } from '@angular/core';
import type { AppletObjectWidget, Widget } from '@velko/records/applet-object';
import { LayoutTemplateService } from '@velko/viewer/widgets/layout-template.service';
import { EditedObject } from './edited-object';
import { nextPlace, type WidgetPlace } from './placed-widgets';

interface Point {
  readonly x: number;
  readonly y: number;
}
/** The bar that shows where a dragged widget would land, measured from the canvas. */
interface DropMark extends WidgetPlace {
  readonly element: Element;
  readonly top: number;
  readonly left: number;
  readonly width: number;
}

/** Brings widgets to their places: dragged from the palette or by their handle, or step by step with the arrow keys. */
@Injectable()
export class WidgetMover {
  private readonly edited = inject(EditedObject);
  private readonly editor = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly host = inject(LayoutTemplateService);
  private readonly injector = inject(Injector);
  private pointer: Point = { x: 0, y: 0 };
  private whileDragging = new AbortController();

  readonly mark = signal<DropMark | undefined>(undefined);
  /** Until it is dropped or given up. */
  readonly dragged = signal<AppletObjectWidget | Widget | undefined>(undefined);

  constructor() {
    inject(DestroyRef).onDestroy(() => this.whileDragging.abort());
  }

  onStarted(dragged: AppletObjectWidget | Widget): void {
    this.dragged.set(dragged);
    if ('selector' in dragged) void this.host.loadComponent(dragged.selector); // there by the time of the drop
    this.whileDragging = new AbortController();
    const { signal } = this.whileDragging;
    document.addEventListener('scroll', () => this.showMark(), { passive: true, signal }); // under a resting pointer
    document.addEventListener('keydown', ({ key }) => key === 'Escape' && this.giveUp(), { signal });
  }
  onMoved({ pointerPosition }: CdkDragMove): void {
    this.pointer = pointerPosition;
    this.showMark();
  }
  onEnded({ source }: CdkDragEnd<AppletObjectWidget | Widget>): void {
    const place = this.mark();
    this.whileDragging.abort();
    this.giveUp();
    if (!place) return;
    if (!('appletObjectWidgetGuid' in source.data)) return void this.edited.addWidget(source.data, place);
    this.edited.moveWidget(source.data, place);
    void this.edited.editWidget(source.data);
  }

  onKey(event: KeyboardEvent, widget: AppletObjectWidget): void {
    const place = nextPlace(this.edited.widgets(), widget, event.key, this.edited.layout());
    if (!place) return;
    event.preventDefault();
    this.edited.moveWidget(widget, place);
    // A moved element loses the keyboard, and in another container it is a new one.
    const handle = `[appletObjectWidgetGuid="${widget.appletObjectWidgetGuid}"] .move`;
    const focus = () => this.editor.querySelector<HTMLElement>(handle)?.focus();
    afterNextRender(focus, { injector: this.injector });
  }

  private giveUp(): void {
    this.dragged.set(undefined);
    this.showMark();
  }
  private showMark(): void {
    const mark = this.dragged() && findPlace(this.editor, this.pointer);
    const before = this.mark()?.element;
    if (before !== mark?.element) {
      before?.classList.remove('active');
      mark?.element.classList.add('active');
    }
    this.mark.set(mark);
  }
}

/** The gap between two widgets that is nearest to the pointer, while that is over the canvas. */
function findPlace(editor: HTMLElement, { x, y }: Point): DropMark | undefined {
  const canvas = document.elementFromPoint(x, y)?.closest('.canvas');
  if (!canvas || !editor.contains(canvas)) return undefined;
  const distance = ({ left, right, top, bottom }: DOMRect) => ({
    across: Math.max(left - x, x - right, 0),
    down: Math.max(top - y, y - bottom, 0),
  });
  const [nearest] = [...canvas.querySelectorAll('.template-container:not(widget-placeholder *)')]
    .map((element) => ({ element, ...distance(element.getBoundingClientRect()) }))
    .toSorted((a, b) => a.across - b.across || a.down - b.down);
  if (!nearest) return undefined;

  const frames = [...nearest.element.querySelectorAll(':scope > widget-placeholder')];
  const rects = frames.map((frame) => frame.getBoundingClientRect());
  const found = rects.findIndex(({ top, bottom }) => y < (top + bottom) / 2);
  const index = found < 0 ? frames.length : found;
  const area = nearest.element.getBoundingClientRect();
  const above = rects[index - 1]?.bottom ?? area.top;
  const below = rects[index]?.top ?? area.bottom;
  const isEnd = index && index === frames.length;
  const origin = canvas.getBoundingClientRect();
  return {
    element: nearest.element,
    container: nearest.element.id,
    before: frames[index]?.getAttribute('appletObjectWidgetGuid') ?? undefined,
    top: (isEnd ? above : (above + below) / 2) - origin.top,
    left: area.left - origin.left,
    width: area.width,
  };
}
