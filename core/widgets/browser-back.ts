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
  /** The pane that it stands in. */
  readonly pane: KeptPaneDirective | null;
  /** Its screens hide what was typed in them, and lose nothing. */
  readonly keepsWork: boolean;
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
 * Whoever opens kept panes says `keepsWork`: nobody is asked about what stays there.
 */
export function browserBack(depth: () => number, back: () => void, { keepsWork = false } = {}): () => void {
  const steps = inject(BrowserSteps);
  const pane = inject(KeptPaneDirective, { optional: true });
  const { nativeElement: element } = inject<ElementRef<HTMLElement>>(ElementRef);
  const widget = { depth: () => (!pane || pane.isShown() ? depth() : 0), back, element, pane, keepsWork };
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
  /** What was begun in each screen of a hidden pane: it is still theirs when they are shown again. */
  private readonly hidden = new Map<Widget, readonly (readonly Work[])[]>();
  private page = location.href;
  private readonly moving = signal(false);
  /** The browser has been sent back, and isn't there yet: then the page stands where it stood. */
  readonly isMoving = this.moving.asReadonly();

  constructor() {
    // Before the router hears of it, for whom nothing has changed.
    const onMoved = (event: PopStateEvent) => this.onMoved(event);
    addEventListener('popstate', onMoved, { capture: true });
    // A link to the page itself closes what is open in it. Firefox tells of one by this event alone.
    const onNavigate = (event: NavigateEvent) => {
      const steps = stepsOf(history.state);
      const isLink = event.userInitiated && event.navigationType === 'replace';
      if (!steps || !isLink || event.destination.url !== location.href) return;
      event.preventDefault();
      if (!this.isMoving()) history.go(-steps); // a double click follows it twice
      this.moving.set(true);
    };
    window.navigation?.addEventListener('navigate', onNavigate);
    inject(DestroyRef).onDestroy(() => {
      removeEventListener('popstate', onMoved, { capture: true });
      window.navigation?.removeEventListener('navigate', onNavigate);
    });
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
    this.hidden.delete(widget);
  }

  /** Embedded widgets are made after the one around them. */
  closeInside(element: HTMLElement): void {
    const isOpen = (widget: Widget) => element.contains(widget.element) && widget.depth() > 0;
    this.widgets().findLast(isOpen)?.back();
  }
  /** Whether the way back in a widget's head may close what is open there: nothing typed is lost, or the visitor says so. */
  async mayClose(head: HTMLElement): Promise<boolean> {
    const around = this.widgets().findLast(({ element }) => element.contains(head));
    // With nothing open inside, its way back leaves it for the widget that it stands in.
    const innermost = this.screens.findLast(
      ({ widget: { element } }) => around?.element.contains(element) || element.contains(head),
    );
    return !innermost || innermost.widget.keepsWork || this.unsavedWork.mayCloseSince(innermost.begun);
  }

  private follow(depths: ReadonlyMap<Widget, number>): void {
    if (this.isMoving()) return;
    this.page = location.href;
    const left = new Map(depths);
    const stillOpen = this.screens.filter(({ widget }) => {
      const count = left.get(widget) ?? 0;
      left.set(widget, count - 1);
      return count > 0;
    });
    const begun = this.unsavedWork.begun();
    const opened = [...left].flatMap(([widget, count]) =>
      Array.from({ length: Math.max(count, 0) }, (_, index) => {
        const own = this.hidden.get(widget)?.[index];
        const others = begun.filter((work) => !own?.includes(work));
        return { widget, opener: document.activeElement, top: scrollY, begun: others };
      }),
    );
    const gone = this.screens.filter((screen) => !stillOpen.includes(screen));
    for (const widget of new Set(gone.map((screen) => screen.widget))) {
      if (widget.pane?.isShown() !== false) continue;
      const screens = gone.filter((screen) => screen.widget === widget);
      const own = screens.map((screen) => begun.filter((work) => !screen.begun.includes(work)));
      this.hidden.set(widget, own);
    }
    for (const { widget } of opened) this.hidden.delete(widget);
    const [closed] = gone;
    this.screens = [...stillOpen, ...opened];

    const steps = stepsOf(history.state);
    for (let step = steps + 1; step <= this.screens.length; step++) {
      history.pushState({ ...history.state, steps: step }, '');
    }
    // Also steps that an earlier visit to the page, or a reload, has left behind: nothing is open there any more.
    if (steps > this.screens.length) {
      this.moving.set(true);
      history.go(this.screens.length - steps);
    }
    if (opened.length) this.afterRender(() => showTop(opened[0]!.widget.element));
    else if (closed) this.afterRender(() => showAgain(closed));
  }

  private onMoved(event: PopStateEvent): void {
    this.moving.set(false);
    // To another page: what is open here goes with its widgets.
    if (location.href !== this.page || this.router.currentNavigation()) return;
    event.stopImmediatePropagation();
    void this.close(this.screens.slice(stepsOf(event.state)).toReversed());
  }
  private async close(screens: readonly OpenScreen[]): Promise<void> {
    for (const { widget, begun } of screens) {
      if (!widget.keepsWork && this.unsavedWork.isLostSince(begun)) {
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
function showAgain({ widget, opener, top }: OpenScreen): void {
  const isElsewhere = document.activeElement !== document.body && !widget.element.contains(document.activeElement);
  if (opener instanceof HTMLElement && !isElsewhere) opener.focus({ preventScroll: true });
  if (scrollY !== top) scrollTo(0, top);
}
