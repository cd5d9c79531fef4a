import type { SubscriptionMember } from './user';

/** A calendar of an applet. Its events wear its colour, and widgets find it by its name. */
export interface AppletCalendar {
  appletCalendarId: number;
  appletCalendarGuid: string;
  appletId: number;
  name: string;
  description?: string | null;
  /** "#rrggbb" */
  color: string;
  /** The guid of the project that it belongs to. */
  systemTags?: string | null;
}

export interface AppletCalendarEvent {
  appletCalendarEventId: number;
  appletCalendarEventGuid: string;
  appletCalendarId: number;
  title: string;
  description?: string | null;
  startDate: string;
  /** May lie before the start. */
  endDate: string;
  notificationTime?: NotificationTime;
  repeatInterval?: RepeatInterval;
  /** The page of the applet that it links to. */
  targetAppletObjectId?: number | null;
  calendar?: AppletCalendar;
}
/** How many minutes before the start its subscribers are told: read as a number, written as text. */
type NotificationTime = number | string | null;
/** A count and a unit: "2w" is every other week. Only every week has a code of its own, "7w". */
type RepeatInterval = '1d' | '7w' | '2w' | '1m' | '2m' | '1y' | '2y' | null;

/** A member who is told of a calendar's events. */
export interface AppletCalendarSubscriber {
  appletCalendarSubscriberGuid: string;
  appletCalendarId: number;
  subscriptionMemberId: number;
  createdDate: string;
  subscriptionMember?: SubscriptionMember;
}
