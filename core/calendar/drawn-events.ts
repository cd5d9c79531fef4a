import type { CalendarEvent } from 'angular-calendar';
import { eachDayOfInterval, endOfDay } from 'date-fns';

/** What a calendar shows. Its host gets the record back when it is pressed. */
export interface CalendarViewEvent {
  readonly title: string;
  readonly startDate: string;
  readonly endDate: string;
  /** Gives it its colour. */
  readonly calendar?: { readonly name: string; readonly color: string };
}
export type DrawnEvent<E> = CalendarEvent<E> & { readonly end: Date; readonly meta: E };

/** In the order of their starts. An end that lies before its start is none. */
export function drawnEvents<E extends CalendarViewEvent>(events: readonly E[]): DrawnEvent<E>[] {
  const drawn = events.map((meta, id) => {
    const start = new Date(meta.startDate);
    // What ends at midnight has no part in the next day.
    const end = new Date(Math.max(start.getTime(), Date.parse(meta.endDate) - 1));
    return { id, title: meta.title, start, end, meta };
  });
  return drawn.sort((a, b) => a.start.getTime() - b.start.getTime());
}

export interface Period {
  readonly start: Date;
  readonly end: Date;
}
export const isWithin = (event: Period, { start, end }: Period): boolean => event.start <= end && event.end >= start;

const FIRST = 7;
const LAST = 22;

/** The hours that a period's days show: more than usual where an event needs them. */
export function shownHours(events: readonly Period[], period: Period): { first: number; last: number } {
  let [first, last] = [FIRST, LAST];
  for (const start of eachDayOfInterval(period)) {
    const end = endOfDay(start);
    for (const event of events) {
      if (!isWithin(event, { start, end })) continue;
      const from = event.start < start ? 0 : event.start.getHours();
      const to = event.end > end ? 23 : event.end.getHours();
      // What goes on for days needs no more hours on each of them, unless it could not be seen there.
      if (event.start >= start || to < FIRST) first = Math.min(first, from);
      if (event.end <= end || from > LAST) last = Math.max(last, to);
    }
  }
  return { first, last };
}
