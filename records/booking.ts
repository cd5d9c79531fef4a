import type { Article } from './shop.ts';
import { type Weekday, weekdayKey, WEEKDAYS, weekdayNumber } from './weekday.ts';

/** The pictures that stand in for its own tell them apart. */
export const ResourceType = { Person: 1, Place: 2 } as const;
export type ResourceType = (typeof ResourceType)[keyof typeof ResourceType];

/** What customers book for a while: a boat, a room, a person; and the days on which it is open. */
export interface EcommerceResource extends Record<Lowercase<Weekday>, boolean> {
  resourceId: number;
  resourceGuid: string;
  shopId: number;
  name: string;
  /** May hold markup. */
  description?: string | null;
  /** A new one has 1. */
  resourceType: ResourceType;
  /** A file's name below `filesBaseUrl`, or a whole address. */
  imageFilePath?: string | null;
  filesBaseUrl?: string | null;
  /** Opening hours, "HH:mm:ss". */
  startTime?: string | null;
  endTime?: string | null;
  createdDate?: string;
}

/** General events fill the calendar only. */
export const ResourceSlotType = { General: 1, Bookable: 2 } as const;
export type ResourceSlotType = (typeof ResourceSlotType)[keyof typeof ResourceSlotType];

/** An event or a bookable time of a resource. */
export interface ResourceSlot {
  resourceSlotId: number;
  resourceSlotGuid: string;
  resourceId: number;
  resource?: EcommerceResource | null;
  name: string;
  description?: string | null;
  startDate: string;
  endDate: string;
  /** "HH:mm:ss"; "00:00:00" for a moment without an end. */
  length?: string;
  /** How many bookings it takes, and how many it has. */
  capacity: number;
  reservations: number;
  type: ResourceSlotType;
  articleResourceSlots?: ArticleResourceSlot[];
  createdDate?: string;
}

/** Customers book slots that the shop has planned, or any free time that the weekly rules leave. */
export const ArticleResourceType = { Planned: 1, Dynamic: 2 } as const;
export type ArticleResourceType = (typeof ArticleResourceType)[keyof typeof ArticleResourceType];

export const CalendarViewType = { Calendar: 1, List: 2, Both: 3 } as const;
export type CalendarViewType = (typeof CalendarViewType)[keyof typeof CalendarViewType];

/** That an article is booked on the times of a resource, and how. */
export interface ArticleResource {
  articleResourceId: number;
  articleResourceGuid: string;
  articleId: number;
  article?: Article;
  resourceId: number;
  resource?: EcommerceResource;
  type: ArticleResourceType;
  /** Minutes. */
  duration: number;
  calendarViewType: CalendarViewType;
  /** A week of times in place of a grid of hours. */
  showOnlyBookable: boolean;
  /** Times are called by their slot's name. */
  showCalendarEventName: boolean;
  createdDate?: string;
}
/** When a dynamic one can be booked, week by week. */
export interface ArticleResourceSlotRule {
  articleResourceId: number;
  /** 0 is Sunday. */
  dayOfWeek: number;
  /** "HH:mm:ss", by the shop's clock. */
  startTime: string;
  endTime: string;
}
/** A slot that can be booked through a planned one. */
export interface ArticleResourceSlot {
  articleResourceSlotId: number;
  articleResourceSlotGuid: string;
  articleResourceId: number;
  articleResource?: ArticleResource;
  resourceSlotId: number;
  resourceSlot?: ResourceSlot;
  createdDate?: string;
}

/** A time that weekly rules offer. A taken one has its slot's id; only members read who took it. */
export type FreeTime = Pick<ResourceSlot, 'startDate' | 'endDate'> &
  Partial<Pick<ResourceSlot, 'resourceSlotId' | 'name'>>;

/** The time that somebody has chosen. A free one has no slot yet (id 0): the order makes it. */
export interface BookedSlot extends Pick<
  ResourceSlot,
  'resourceSlotId' | 'resourceId' | 'startDate' | 'endDate' | 'length'
> {
  resource?: EcommerceResource | null;
  type: typeof ResourceSlotType.Bookable;
  /** What a planned one is called. */
  name?: string;
}
export interface BookingSelection {
  resourceSlot: BookedSlot;
  articleResource: ArticleResource;
}

/** Whose clock weekly rules go by. */
export const SHOP_TIME_ZONE = 'Europe/Stockholm';

export const hasPlaces = ({ capacity, reservations }: Pick<ResourceSlot, 'capacity' | 'reservations'>): boolean =>
  capacity > reservations;

/** Free times can be booked until they begin, planned ones until they end. */
export function isOver(
  { startDate, endDate }: Pick<ResourceSlot, 'startDate' | 'endDate'>,
  type: ArticleResourceType,
  now = Date.now(),
): boolean {
  return Date.parse(type === ArticleResourceType.Planned ? endDate : startDate) <= now;
}

/** What a calendar shows of a resource: `[dayStart] [dayEnd] [excludeDays]` of `<calendar-view>`. */
export function openTimes(
  resource: EcommerceResource | null | undefined,
): Record<'dayStart' | 'dayEnd', number> & { readonly excludeDays: readonly number[] } {
  if (!resource) return { dayStart: 0, dayEnd: 23, excludeDays: [] };
  const { startTime, endTime } = resource;
  return {
    dayStart: Number.parseInt(startTime ?? '') || 0,
    // An end at 00:00 is midnight.
    dayEnd: !endTime || endTime.startsWith('00:00') ? 23 : Number.parseInt(endTime),
    excludeDays: WEEKDAYS.filter((day) => !resource[weekdayKey(day)]).map(weekdayNumber),
  };
}
