import type { CalendarViewEvent } from '@velko/core/calendar/drawn-events';
import {
  type ArticleResource,
  ArticleResourceType,
  type FreeTime,
  hasPlaces,
  type ResourceSlot,
} from '@velko/records/booking';

export const FREE = '#01af01';
export const TAKEN = '#ff0101';

/** A time that customers see, free or taken. */
export interface BookingEvent extends CalendarViewEvent {
  /** A free time has none until it is ordered. */
  readonly resourceSlotId: number;
  readonly color: string;
  readonly isTaken: boolean;
  /** What it is called, or who has taken it. */
  readonly name?: string;
  /** Of a planned time that takes several bookings. */
  readonly remaining?: number;
}

/** Made once: a week may have a thousand times. */
const twoDigits = new Intl.DateTimeFormat('sv', { hour: '2-digit', minute: '2-digit' });
/** "09:00-10:30" in every language. */
export const hoursOf = ({ startDate, endDate }: Pick<ResourceSlot, 'startDate' | 'endDate'>): string =>
  [startDate, endDate].map((date) => twoDigits.format(Date.parse(date))).join('-');

/** `booked` is what a free time is called that somebody has, unless customers may be named. */
export function bookingEvent(
  slot: ResourceSlot | FreeTime,
  { type, showCalendarEventName }: ArticleResource,
  { booked = '', showsCustomers = false } = {},
): BookingEvent {
  const { startDate, endDate, resourceSlotId = 0 } = slot;
  const isPlanned = type === ArticleResourceType.Planned;
  const { capacity, reservations } = slot as ResourceSlot;
  const isTaken = isPlanned ? !hasPlaces({ capacity, reservations }) : !!resourceSlotId;
  const hours = hoursOf(slot);
  const name = (showCalendarEventName && (isPlanned || showsCustomers) && slot.name) || undefined;
  return {
    id: resourceSlotId || startDate,
    resourceSlotId,
    startDate,
    endDate,
    title: name ?? (isTaken && !isPlanned ? booked : hours),
    name,
    color: isTaken ? TAKEN : FREE,
    isTaken,
    ...(isPlanned && !isTaken && { remaining: capacity - reservations }),
  };
}

/** Into how many rows an hour is divided, so that times begin and end with one. */
export function getHourSegments(times: readonly Pick<ResourceSlot, 'startDate' | 'endDate'>[]): number {
  const rows = times.map(({ startDate, endDate }) => {
    const minutes = Math.floor((Date.parse(endDate) - Date.parse(startDate)) / 60_000);
    return 60 / ([60, 30, 20, 15, 10, 5].find((row) => minutes % row === 0) ?? 60);
  });
  return Math.max(1, ...rows);
}
