import { linkedSignal, type Signal } from '@angular/core';
import { differenceInCalendarDays } from 'date-fns';
import { type CalendarViewEvent, type DrawnEvent, drawnEvents } from './drawn-events';

type Edge = 'start' | 'end';
/** What the calendar draws: its days in their order, and how its hours are divided. */
interface Grid {
  readonly element: HTMLElement;
  readonly days: Signal<readonly Date[]>;
  readonly hourHeight: Signal<number>;
  readonly hourSegments: Signal<number>;
}

/** Takes an event of a calendar along with the pointer, or one of its edges, by whole rows and days. */
export class EventDrag<E extends CalendarViewEvent> {
  /** The event at its new place, until the calendar gets new ones. */
  readonly moved;

  constructor(
    events: Signal<readonly E[]>,
    private readonly grid: Grid,
  ) {
    this.moved = linkedSignal<readonly E[], DrawnEvent<E> | undefined>({
      source: events,
      computation: () => undefined,
    });
  }

  /** Answers the event with its new times, or nothing where it was only pressed. */
  async follow(press: PointerEvent, event: DrawnEvent<E>, edge?: Edge): Promise<DrawnEvent<E> | undefined> {
    const from = this.timeAt(press);
    if (!from) return undefined;
    const rowMinutes = 60 / this.grid.hourSegments();
    const isDragged = await followDrag(press, (pointer) => {
      const to = this.timeAt(pointer);
      if (!to) return;
      const minutes = Math.round((to.minutes - from.minutes) / rowMinutes) * rowMinutes;
      this.moved.set(movedEvent(event, edge ? 0 : differenceInCalendarDays(to.day, from.day), minutes, edge));
    });
    if (!isDragged) this.moved.set(undefined);
    return this.moved();
  }

  private timeAt({ clientX, clientY }: PointerEvent): { day: Date; minutes: number } | undefined {
    const places = [...this.grid.element.querySelectorAll('.cal-day-column, .cal-month-view td')];
    const isMonth = places[0]?.localName === 'td';
    const number = places.findIndex((place) => {
      const { left, right, top, bottom } = place.getBoundingClientRect();
      return clientX >= left && clientX <= right && (!isMonth || (clientY >= top && clientY <= bottom));
    });
    const day = this.grid.days()[number];
    if (!day) return undefined;
    const { top } = places[number]!.getBoundingClientRect();
    return { day, minutes: isMonth ? 0 : ((clientY - top) / this.grid.hourHeight()) * 60 };
  }
}

/** By the clock: what begins at nine still does so after the clocks have changed. */
function movedEvent<E extends CalendarViewEvent>(
  { meta }: DrawnEvent<E>,
  days: number,
  minutes: number,
  edge?: Edge,
): DrawnEvent<E> {
  const moved = (time: string) => {
    const date = new Date(time);
    date.setDate(date.getDate() + days);
    date.setMinutes(date.getMinutes() + minutes);
    return date.toISOString();
  };
  const { startDate, endDate } = meta;
  // One edge stops at the other.
  const times = {
    start: { startDate: [moved(startDate), endDate].sort(byTime)[0]!, endDate },
    end: { startDate, endDate: [startDate, moved(endDate)].sort(byTime)[1]! },
  };
  const [event] = drawnEvents([
    { ...meta, ...(edge ? times[edge] : { startDate: moved(startDate), endDate: moved(endDate) }) },
  ]);
  return event!;
}
const byTime = (a: string, b: string): number => Date.parse(a) - Date.parse(b);

/** How long a finger rests on something before it takes it along: until then it scrolls the page. */
const HOLD = 400;
/** In pixels: a hand that presses is never quite still. */
const STILL = 5;

/**
 * Follows a pressed pointer until it is let go. Answers whether something was dragged: neither a press by itself nor what
 * Escape or the page's scrolling ends is a drag.
 */
function followDrag(press: PointerEvent, onMove: (pointer: PointerEvent) => void): Promise<boolean> {
  const isFinger = press.pointerType === 'touch';
  const ended = new AbortController();
  const { signal } = ended;
  let isDragging = false;
  return new Promise((resolve) => {
    const take = () => {
      isDragging = true;
      ignoreItsClick();
    };
    const end = (isDone: boolean) => {
      clearTimeout(timer);
      ended.abort();
      resolve(isDone && isDragging);
    };
    const timer = isFinger ? setTimeout(take, HOLD) : undefined;
    const onPointer = (pointer: PointerEvent) => {
      if (pointer.pointerId !== press.pointerId) return;
      const hasMoved = Math.hypot(pointer.clientX - press.clientX, pointer.clientY - press.clientY) >= STILL;
      if (isFinger && hasMoved && !isDragging) return end(false);
      if (hasMoved && !isDragging) take();
      if (isDragging) onMove(pointer);
    };
    document.addEventListener('pointermove', onPointer, { signal });
    document.addEventListener('pointerup', () => end(true), { signal });
    document.addEventListener('pointercancel', () => end(false), { signal });
    document.addEventListener('keydown', ({ key }) => key === 'Escape' && end(false), { signal });
    // A finger that has taken something along no longer scrolls.
    press.target!.addEventListener('touchmove', (move) => isDragging && move.preventDefault(), {
      signal,
      passive: false,
    });
  });
}

/** The browser makes a click of a drag all the same: it must not open what was moved. */
function ignoreItsClick(): void {
  const over = new AbortController();
  const stop = (click: Event) => {
    click.preventDefault();
    click.stopImmediatePropagation();
  };
  window.addEventListener('click', stop, { capture: true, signal: over.signal });
  for (const end of ['pointerup', 'pointercancel']) {
    window.addEventListener(end, () => setTimeout(() => over.abort()), { signal: over.signal });
  }
}
