import { inject, Injectable } from '@angular/core';
import { address } from '@velko/core/api/address';
import { ApiService } from '@velko/core/api/api.service';
import { inPascalCase } from '@velko/records/key-case';
import type { ActivityStatus } from '@velko/records/planner';

/** The client of the statuses that an activity type adds to the fixed ones. */
@Injectable({ providedIn: 'root' })
export class ActivityStatusService {
  private readonly api = inject(ApiService).at('planner');

  getActivityStatuses(activityTypeGuid: string): Promise<ActivityStatus[]> {
    return this.api.get(address`api/activitystatuses/${activityTypeGuid}`);
  }
  getActivityStatus(activityStatusGuid: string): Promise<ActivityStatus> {
    return this.api.get(address`api/activitystatuses/details/${activityStatusGuid}`);
  }
  postActivityStatus(status: Partial<ActivityStatus>): Promise<ActivityStatus> {
    return this.api.post('api/activitystatuses', inPascalCase(status));
  }
  putActivityStatus({
    activityStatusGuid,
    ...status
  }: Partial<ActivityStatus> & Pick<ActivityStatus, 'activityStatusGuid'>): Promise<ActivityStatus> {
    return this.api.put(address`api/activitystatuses/${activityStatusGuid}`, {
      ...inPascalCase(status),
      activityStatusGuid,
    });
  }
  deleteActivityStatus(activityStatusGuid: string): Promise<void> {
    return this.api.delete(address`api/activitystatuses/${activityStatusGuid}`);
  }
}
