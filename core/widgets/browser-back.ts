import {
  afterNextRender,
  DestroyRef,
  effect,
  ElementRef,
  inject,
  Injectable,
  Injector,
  signal,
  untracked,
} from '@angular/core';
import { Router } from '@angular/router';
import { UnsavedWorkService, type Work } from '../panes/unsaved-work.service';
import { KeptPaneDirective } from './kept-pane.directive';

interface Widget {
  /** How many screens are open, one inside the other. */
  readonly depth: () => number;
  /** Closes the innermost, as the widget's own way back does. One that has to stay stays. */
  readonly back: () => void;
  readonly element: HTMLElement;
}
interface OpenScreen {
  readonly widget: Widget;
  /** What was pressed to open it, how far down the page was then, and what had been begun there. */
  readonly opener: Element | null;
  readonly top: number;
  readonly begun: readonly Work[];
}

/**
 * Lets the browser's Back close what a widget has opened inside itself, screen by screen, before it leaves the page:
 * browserBack(() => Number(!!this.contact()), () => this.contact.set(null)). Called while the widget is made.
 * A widget that embeds others gets its own way back: like the browser's, it closes the innermost screen of them all.
 */
export function browserBack(depth: () => number, back: () => void): () => void {
  const steps = inject(BrowserSteps);
  const pane = inject(KeptPaneDirective, { optional: true });
  const { nativeElement: element } = inject<ElementRef<HTMLElement>>(ElementRef);
  const widget = { depth: () => (!pane || pane.isShown() ? depth() : 0), back, element };
  steps.add(widget);
  inject(DestroyRef).onDestroy(() => steps.remove(widget));
  return () => steps.closeInside(element);
}

/** Keeps as many steps in the browser's history, each at the page's own address, as screens are open in its widgets. */
@Injectable({ providedIn: 'root' })
export class BrowserSteps {
  private readonly injector = inject(Injector);
  private readonly router = inject(Router);
  private readonly unsavedWork = inject(UnsavedWorkService);
  private readonly widgets = signal<readonly Widget[]>([]);
  private readonly moves = signal(0);
  private screens: readonly OpenScreen[] = [];
  private page = location.href;
  /** The browser has been sent back, and isn't there yet. */
  private isMoving = false;

  constructor() {
    // Before the router hears of it, for whom nothing has changed.
    const onMoved = (event: PopStateEvent) => this.onMoved(event);
    addEventListener('popstate', onMoved, { capture: true });
    inject(DestroyRef).onDestroy(() => removeEventListener('popstate', onMoved, { capture: true }));
    effect(() => {
      this.moves();
      if (this.router.currentNavigation()) return;
      const depths = new Map(this.widgets().map((widget) => [widget, widget.depth()]));
      untracked(() => this.follow(depths));
    });
  }

  add(widget: Widget): void {
    this.widgets.update((widgets) => [...widgets, widget]);
  }
  remove(widget: Widget): void {
    this.widgets.update((widgets) => widgets.filter((each) => each !== widget));
  }

  /** Embedded widgets are made after the one around them. */
  closeInside(element: HTMLElement): void {
    const isOpen = (widget: Widget) => element.contains(widget.element) && widget.depth() > 0;
    this.widgets().findLast(isOpen)?.back();
  }
  /** Whether the way back in a widget's head may close what is open there: nothing typed is lost, or the visitor says so. */
  async mayClose(head: HTMLElement): Promise<boolean> {
    const around = this.widgets().findLast(({ element }) => element.contains(head));
    const innermost = this.screens.findLast(({ widget }) => around?.element.contains(widget.element));
    return !innermost || this.unsavedWork.mayCloseSince(innermost.begun);
  }

  private follow(depths: ReadonlyMap<Widget, number>): void {
    if (this.isMoving) return;
    this.page = location.href;
    const left = new Map(depths);
    const stillOpen = this.screens.filter(({ widget }) => {
      const count = left.get(widget) ?? 0;
      left.set(widget, count - 1);
      return count > 0;
    });
    const opened = [...left].flatMap(([widget, count]) =>
      Array.from({ length: Math.max(count, 0) }, () => ({
        widget,
        opener: document.activeElement,
        top: scrollY,
        begun: this.unsavedWork.begun(),
      })),
    );
    const closed = this.screens.find((screen) => !stillOpen.includes(screen));
    this.screens = [...stillOpen, ...opened];

    const steps = stepsOf(history.state);
    for (let step = steps + 1; step <= this.screens.length; step++) {
      history.pushState({ ...history.state, steps: step }, '');
    }
    // Also steps that an earlier visit to the page, or a reload, has left behind: nothing is open there any more.
    if (steps > this.screens.length) {
      this.isMoving = true;
      history.go(this.screens.length - steps);
    }
    if (opened.length) this.afterRender(() => showTop(opened[0]!.widget.element));
    else if (closed) this.afterRender(() => showAgain(closed));
  }

  private onMoved(event: PopStateEvent): void {
    this.isMoving = false;
    // To another page: what is open here goes with its widgets.
    if (location.href !== this.page || this.router.currentNavigation()) return;
    event.stopImmediatePropagation();
    void this.close(this.screens.slice(stepsOf(event.state)).toReversed());
  }
  private async close(screens: readonly OpenScreen[]): Promise<void> {
    for (const { widget, begun } of screens) {
      if (this.unsavedWork.isLostSince(begun)) {
        this.catchUp(); // the screen stands while its visitor is asked, and so does its step
        if (!(await this.unsavedWork.mayCloseSince(begun))) return;
      }
      widget.back();
    }
    this.catchUp();
  }
  private catchUp(): void {
    this.moves.update((moves) => moves + 1);
  }

  private afterRender(then: () => void): void {
    afterNextRender(then, { injector: this.injector });
  }
}

function stepsOf(state: { steps?: number } | null): number {
  return state?.steps ?? 0;
}
/** A screen begins with its head, also when it was opened from far down a list. */
function showTop(element: HTMLElement): void {
  if (element.getBoundingClientRect().top < 0) element.scrollIntoView();
}
/** The page stands where it stood, and the keyboard goes on from there. */
function showAgain({ opener, top }: OpenScreen): void {
  if (document.activeElement === document.body && opener instanceof HTMLElement) opener.focus({ preventScroll: true });
  if (scrollY !== top) scrollTo(0, top);
}
