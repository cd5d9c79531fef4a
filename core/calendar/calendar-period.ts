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
    // With the days of other months that stand in its weeks.
    drawn: (day: Date) => ({ start: week(startOfMonth(day)).start, end: week(endOfMonth(day)).end }),
  },
  week: { title: "'vecka' w - Y", add: addWeeks, drawn: week },
  day: { title: 'EEEE d MMMM y', add: addDays, drawn: wholeDay },
};
export type CalendarViewName = keyof typeof VIEWS;
/** What is shown, and the time that it covers. */
export interface CalendarPeriod extends Period {
  readonly view: CalendarViewName;
  /** The shown day, or one of the week or month, at midnight. */
  readonly date: Date;
}

/** The day itself, or the next one in the direction of the step that isn't closed. */
export function openDay(day: Date, isClosed: (day: Date) => boolean, step: 1 | -1): Date {
  return isClosed(day) ? openDay(addDays(day, step), isClosed, step) : day;
}
