import {
  addDays,
  addMonths,
  addWeeks,
  endOfDay,
  endOfMonth,
  endOfWeek,
  startOfDay,
  startOfMonth,
  startOfWeek,
} from 'date-fns';
import type { Period } from './drawn-events';

export const MONDAY = { weekStartsOn: 1 } as const;
export const wholeDay = (day: Date): Period => ({ start: startOfDay(day), end: endOfDay(day) });
const week = (day: Date): Period => ({ start: startOfWeek(day, MONDAY), end: endOfWeek(day, MONDAY) });
/** The titles are meant to be Swedish in every language. */
export const VIEWS = {
  month: {
    title: 'LLLL y',
    add: addMonths,
    period: (day: Date): Period => ({ start: startOfMonth(day), end: endOfMonth(day) }),
    // With the days of other months that stand in its weeks.
    drawn: (day: Date): Period => ({ start: week(startOfMonth(day)).start, end: week(endOfMonth(day)).end }),
  },
  week: { title: "'vecka' w - Y", add: addWeeks, period: week, drawn: week },
  day: { title: 'EEEE d MMMM y', add: addDays, period: wholeDay, drawn: wholeDay },
};
export type CalendarViewName = keyof typeof VIEWS;
/** A day of what is shown, and in which direction closed ones are stepped over from there. */
export interface ViewDate {
  readonly date: Date;
  readonly step?: 1 | -1;
}
/** The month, week or day that was chosen, or another time that a list shows in its place. */
export interface CalendarPeriod extends Period {
  /** What a calendar needs the events of: days around its month too, and closed ones that were stepped over. */
  readonly drawn?: Period;
}

/** The day itself, or the next one in the direction of the step that isn't closed. */
export function openDay(day: Date, isClosed: (day: Date) => boolean, step: 1 | -1 = 1): Date {
  return isClosed(day) ? openDay(addDays(day, step), isClosed, step) : day;
}
