import { Injectable } from '@angular/core';
import { address } from '@velko/core/api/address';
import { RecordClient } from '@velko/core/api/record-client';
import type { AppletCalendar } from '@velko/records/applet-calendar';

/** Where an applet's calendars are read: all, those with these names, or those of one project. */
export function calendarsPath(appletGuid: string, names: readonly string[], scope: string | null | undefined): string {
  // A name may hold a comma: only those between the names stand bare.
  const named = names.length && `calendarNames=${names.map(encodeURIComponent).join(',')}`;
  const scoped = scope && address`systemTags=${scope}`;
  const values = [named, scoped].filter(Boolean).join('&');
  return address`api/appletcalendars/${appletGuid}` + (values && `?${values}`);
}

/** The client of an applet's calendars. */
@Injectable({ providedIn: 'root' })
export class CalendarService extends RecordClient<AppletCalendar, 'appletCalendarGuid'> {
  constructor() {
    super({ api: 'backend', path: 'api/appletcalendars', guid: 'appletCalendarGuid', putGuid: 'AppletCalendarGuid' });
  }

  /** Those of one project; without a scope all. */
  getCalendars(appletGuid: string, scope: string | undefined): Promise<AppletCalendar[]> {
    return this.api.get(calendarsPath(appletGuid, [], scope));
  }
  /** With its events, and without its subscribers. */
  copyCalendar(appletCalendarGuid: string): Promise<void> {
    return this.api.copy(address`api/appletcalendars/copy/${appletCalendarGuid}`);
  }
}
