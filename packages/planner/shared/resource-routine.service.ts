import { inject, Injectable } from '@angular/core';
import { address, query } from '@velko/core/api/address';
import { ApiService } from '@velko/core/api/api.service';
import type { Activity, ResourceRoutine } from '@velko/records/planner';

/** The client of what a resource does every week. */
@Injectable({ providedIn: 'root' })
export class ResourceRoutineService {
  private readonly api = inject(ApiService).at('planner');

  getResourceRoutines(resourceGuid: string, includes?: string): Promise<ResourceRoutine[]> {
    return this.api.get(address`api/resourceroutines/${resourceGuid}` + query({ includes }));
  }
  postResourceRoutine(routine: Partial<ResourceRoutine>): Promise<ResourceRoutine> {
    return this.api.post('api/resourceroutines', routine);
  }
  putResourceRoutine(routine: ResourceRoutine): Promise<ResourceRoutine> {
    return this.api.put(address`api/resourceroutines/${routine.resourceRoutineGuid}`, routine);
  }
  deleteResourceRoutine(resourceRoutineGuid: string): Promise<void> {
    return this.api.delete(address`api/resourceroutines/${resourceRoutineGuid}`);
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
