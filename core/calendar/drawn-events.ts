import type { CalendarEvent } from 'calendar-utils';
import { endOfDay, startOfDay } from 'date-fns';

/** What a calendar shows. Its host gets the record back when it is pressed. */
export interface CalendarViewEvent {
  /** Its record's own: while others come and go it keeps its place, and the keyboard. */
  readonly id: string | number;
  readonly title: string;
  readonly description?: string | null;
  readonly startDate: string;
  readonly endDate: string;
  /** Gives it its colour, unless it has one of its own. */
  readonly calendar?: { readonly name: string; readonly color: string };
  readonly color?: string;
  /** Classes of a glyph and the address of a picture: in a week or day they stand before the name, in place of the time. */
  readonly icon?: string;
  readonly image?: string;
  /** It can't be pressed. */
  readonly isTaken?: boolean;
}
export type DrawnEvent<E> = CalendarEvent<E> & { readonly end: Date; readonly meta: E };

/** An end that lies before its start is none. */
export function timeOf({ startDate, endDate }: Pick<CalendarViewEvent, 'startDate' | 'endDate'>): Period {
  const start = new Date(startDate);
  // What ends at midnight has no part in the next day.
  return { start, end: new Date(Math.max(start.getTime(), Date.parse(endDate) - 1)) };
}
/** In the order of their starts. */
export function drawnEvents<E extends CalendarViewEvent>(events: readonly E[]): DrawnEvent<E>[] {
  const drawn = events.map((meta) => ({ id: meta.id, title: meta.title, ...timeOf(meta), meta }));
  return drawn.sort((a, b) => a.start.getTime() - b.start.getTime());
}

export interface Period {
  readonly start: Date;
  readonly end: Date;
}
/** By numbers: dates themselves take ten times as long to compare, and a month asks this for each event and day. */
export const isWithin = (event: Period, { start, end }: Period): boolean =>
  event.start.getTime() <= end.getTime() && event.end.getTime() >= start.getTime();
export function eventsOf<E>(day: Date, events: readonly DrawnEvent<E>[]): DrawnEvent<E>[] {
  const period = { start: startOfDay(day), end: endOfDay(day) };
  return events.filter((event) => isWithin(event, period));
}

/** The hours that some days show: more than are open where an event needs them. */
export function shownHours(
  events: readonly Period[],
  days: readonly Date[],
  open: { first: number; last: number },
): { first: number; last: number } {
  // Nothing opens after it has closed: then any hour may be meant.
  if (open.last < open.first) return { first: 0, last: 23 };
  let { first, last } = open;
  for (const start of days) {
    const end = endOfDay(start);
    for (const event of events) {
      if (!isWithin(event, { start, end })) continue;
      const from = event.start < start ? 0 : event.start.getHours();
      const to = event.end > end ? 23 : event.end.getHours();
      // What goes on for days needs no more hours on each of them, unless it could not be seen there.
      if (event.start >= start || to < open.first) first = Math.min(first, from);
      if (event.end <= end || from > open.last) last = Math.max(last, to);
    }
  }
  return { first, last };
}
