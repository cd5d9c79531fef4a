import { inject, Injectable } from '@angular/core';
import { address, query } from '@velko/core/api/address';
import { ApiService } from '@velko/core/api/api.service';
import type { AppletCalendar, AppletCalendarEvent, AppletCalendarSubscriber } from '@velko/records/applet-calendar';

/** Where an applet's calendars are read: all, those with these names, or those of one project. */
export function calendarsPath(appletGuid: string, names: readonly string[] = [], scope?: string | null): string {
  // A name may hold a comma: only those between the names stand bare.
  const named = names.length && `calendarNames=${names.map(encodeURIComponent).join(',')}`;
  const scoped = scope && address`systemTags=${scope}`;
  const values = [named, scoped].filter(Boolean).join('&');
  return address`api/appletcalendars/${appletGuid}` + (values && `?${values}`);
}
export const eventsPath = (appletCalendarGuid: string): string =>
  address`api/appletcalendarevents/${appletCalendarGuid}` + query({ includes: 'Calendar' });

/** The client of an applet's calendars, with their events and subscribers. */
@Injectable({ providedIn: 'root' })
export class CalendarService {
  private readonly api = inject(ApiService);

  getCalendars(appletGuid: string, names?: readonly string[], scope?: string): Promise<AppletCalendar[]> {
    return this.api.get(calendarsPath(appletGuid, names, scope));
  }
  getCalendar(appletCalendarGuid: string): Promise<AppletCalendar> {
    return this.api.get(address`api/appletcalendars/details/${appletCalendarGuid}`);
  }
  postCalendar(calendar: object): Promise<AppletCalendar> {
    return this.api.post('api/appletcalendars', calendar);
  }
  putCalendar(calendar: { readonly AppletCalendarGuid: string }): Promise<void> {
    return this.api.put(address`api/appletcalendars/${calendar.AppletCalendarGuid}`, calendar);
  }
  deleteCalendar(appletCalendarGuid: string): Promise<void> {
    return this.api.delete(address`api/appletcalendars/${appletCalendarGuid}`);
  }
  /** With its events, and without its subscribers. */
  copyCalendar(appletCalendarGuid: string): Promise<void> {
    return this.api.get(address`api/appletcalendars/copy/${appletCalendarGuid}`);
  }

  getCalendarEvents(appletCalendarGuid: string): Promise<AppletCalendarEvent[]> {
    return this.api.get(eventsPath(appletCalendarGuid));
  }
  getCalendarEvent(appletCalendarEventGuid: string): Promise<AppletCalendarEvent> {
    return this.api.get(address`api/appletcalendarevents/details/${appletCalendarEventGuid}`);
  }
  postCalendarEvent(event: object): Promise<AppletCalendarEvent> {
    return this.api.post('api/appletcalendarevents', event);
  }
  putCalendarEvent(event: { readonly AppletCalendarEventGuid: string }): Promise<void> {
    return this.api.put(address`api/appletcalendarevents/${event.AppletCalendarEventGuid}`, event);
  }
  deleteCalendarEvent(appletCalendarEventGuid: string): Promise<void> {
    return this.api.delete(address`api/appletcalendarevents/${appletCalendarEventGuid}`);
  }

  getCalendarSubscribers(appletCalendarGuid: string, includes?: string): Promise<AppletCalendarSubscriber[]> {
    return this.api.get(address`api/appletcalendarsubscribers/${appletCalendarGuid}` + query({ includes }));
  }
  postCalendarSubscriber(
    subscriber: Pick<AppletCalendarSubscriber, 'appletCalendarId' | 'subscriptionMemberId'>,
  ): Promise<void> {
    return this.api.post('api/appletcalendarsubscribers', subscriber);
  }
  deleteCalendarSubscriber(appletCalendarSubscriberGuid: string): Promise<void> {
    return this.api.delete(address`api/appletcalendarsubscribers/${appletCalendarSubscriberGuid}`);
  }
}
