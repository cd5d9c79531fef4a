import { Injectable } from '@angular/core';
import { RecordClient } from '@velko/core/api/record-client';
import type { ActivityStatus } from '@velko/records/planner';

/** The client of the statuses that an activity type adds to the fixed ones. */
@Injectable({ providedIn: 'root' })
export class ActivityStatusService extends RecordClient<ActivityStatus, 'activityStatusGuid'> {
  constructor() {
    super({ api: 'planner', path: 'api/activitystatuses', guid: 'activityStatusGuid' });
  }
}
