import type { Json } from '../engine/store.ts';
import type { Words } from './applet-sample.ts';
import type { Edition } from './edition.ts';

/** Its events lie around the day of the start, so that there is always something to see. */
export interface Calendar {
  readonly name: Words;
  readonly description?: Words;
  readonly color: string;
  readonly events: readonly PlannedEvent[];
  /** The ids of the members who are told. */
  readonly subscribers?: readonly number[];
}
/** What happens on one day or on several, each time for itself. */
interface PlannedEvent {
  readonly title: Words;
  readonly description?: Words;
  /** How many days from today. */
  readonly days: readonly number[];
  /** "17:30–19:00" */
  readonly time: string;
  /** Its subscribers are told so many minutes before. */
  readonly notice?: number;
  readonly page?: string;
}

const WEEKDAYS = ['mon', 'tue', 'wed', 'thu', 'fri', 'sat', 'sun'] as const;
export type Weekday = (typeof WEEKDAYS)[number];
const today = new Date();

/** A weekday of this week, and of those that are so many weeks away. */
export const on = (weekday: Weekday, ...weeks: readonly number[]): number[] =>
  weeks.map((week) => WEEKDAYS.indexOf(weekday) - ((today.getDay() + 6) % 7) + 7 * week);
const SEASON = [-4, -3, -2, -1, 0, 1, 2, 3, 4, 5, 6, 7, 8];
export const every = (...weekdays: readonly Weekday[]): number[] => weekdays.flatMap((day) => on(day, ...SEASON));

/** A time of day, so many days from today. */
export function moment(day: number, time: string): string {
  const [hours, minutes] = time.split(':').map(Number);
  return new Date(today.getFullYear(), today.getMonth(), today.getDate() + day, hours, minutes).toISOString();
}

export function calendarRecord({ page, say }: Edition, calendar: Calendar): Json {
  return {
    name: say(calendar.name),
    description: say(calendar.description) ?? '',
    color: calendar.color,
    subscribers: calendar.subscribers?.map((subscriptionMemberId) => ({ subscriptionMemberId })),
    events: calendar.events.flatMap((event) => {
      const [start = '', end = ''] = event.time.split('–');
      return event.days.map((day) => ({
        title: say(event.title),
        description: say(event.description) ?? '',
        startDate: moment(day, start),
        endDate: moment(day, end),
        notificationTime: event.notice ?? null,
        repeatInterval: null,
        targetAppletObjectId: page(event.page)?.id ?? null,
      }));
    }),
  };
}
