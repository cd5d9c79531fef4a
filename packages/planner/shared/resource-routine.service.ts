import { Injectable } from '@angular/core';
import { query } from '@velko/core/api/address';
import { RecordClient } from '@velko/core/api/record-client';
import type { Activity, ResourceRoutine } from '@velko/records/planner';

/** The client of what a resource does every week. */
@Injectable({ providedIn: 'root' })
export class ResourceRoutineService extends RecordClient<ResourceRoutine, 'resourceRoutineGuid'> {
  constructor() {
    super({ api: 'planner', path: 'api/resourceroutines', guid: 'resourceRoutineGuid', write: (routine) => routine });
  }

  /**
   * Plans the activities of all its routines, from midnight here on the first day through the last. Answers the new ones,
   * where the API tells them.
   */
  scheduleResourceRoutines(resourceGuid: string, startDate: Date, endDate: Date): Promise<Activity[] | null> {
    const period = { startDate: startDate.toUTCString(), endDate: endDate.toUTCString() };
    return this.api.post('api/resourceroutines/schedule' + query({ resourceGuid, ...period }), null);
  }
}
