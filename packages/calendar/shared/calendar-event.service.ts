import { Injectable } from '@angular/core';
import { RecordClient } from '@velko/core/api/record-client';
import type { AppletCalendarEvent } from '@velko/records/applet-calendar';

/** The client of a calendar's events. */
@Injectable({ providedIn: 'root' })
export class CalendarEventService extends RecordClient<AppletCalendarEvent, 'appletCalendarEventGuid'> {
  constructor() {
    super({
      api: 'backend',
      path: 'api/appletcalendarevents',
      guid: 'appletCalendarEventGuid',
      putGuid: 'AppletCalendarEventGuid',
    });
  }
}
