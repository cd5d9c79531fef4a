import { Injectable } from '@angular/core';
import { RecordClient } from '@velko/core/api/record-client';
import type { ActivitySigning } from '@velko/records/planner';

/** The client of the steps in an activity's history. A new one changes the activity as well. */
@Injectable({ providedIn: 'root' })
export class ActivitySigningService extends RecordClient<ActivitySigning, 'activitySigningGuid'> {
  constructor() {
    super({ api: 'planner', path: 'api/activitysignings', guid: 'activitySigningGuid' });
  }
}
