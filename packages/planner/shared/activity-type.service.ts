import { Injectable } from '@angular/core';
import { RecordClient } from '@velko/core/api/record-client';
import type { ActivityType } from '@velko/records/planner';

/** The client of what can be planned for the resources of a type. */
@Injectable({ providedIn: 'root' })
export class ActivityTypeService extends RecordClient<ActivityType, 'activityTypeGuid'> {
  constructor() {
    super({ api: 'planner', path: 'api/activitytypes', guid: 'activityTypeGuid' });
  }
}
