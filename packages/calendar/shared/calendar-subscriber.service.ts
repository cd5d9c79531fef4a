import { Injectable } from '@angular/core';
import { RecordClient } from '@velko/core/api/record-client';
import type { AppletCalendarSubscriber } from '@velko/records/applet-calendar';

/** The client of those who are told of a calendar's events. */
@Injectable({ providedIn: 'root' })
export class CalendarSubscriberService extends RecordClient<AppletCalendarSubscriber, 'appletCalendarSubscriberGuid'> {
  constructor() {
    super({
      api: 'backend',
      path: 'api/appletcalendarsubscribers',
      guid: 'appletCalendarSubscriberGuid',
      write: (subscriber) => subscriber,
    });
  }
}
