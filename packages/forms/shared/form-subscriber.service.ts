import { Injectable } from '@angular/core';
import { RecordClient } from '@velko/core/api/record-client';
import type { AppletObjectFormSubscriber } from '@velko/records/form';

/** The client of those who are told of a form's new entries. */
@Injectable({ providedIn: 'root' })
export class FormSubscriberService extends RecordClient<AppletObjectFormSubscriber, 'appletObjectFormSubscriberGuid'> {
  constructor() {
    super({
      api: 'backend',
      path: 'api/appletobjectformsubscribers',
      guid: 'appletObjectFormSubscriberGuid',
      write: (subscriber) => subscriber,
    });
  }
}
