import { inject, Injectable } from '@angular/core';
import { address, query } from '@velko/core/api/address';
import { ApiService } from '@velko/core/api/api.service';
import { ActivityStatusCode } from '@velko/records/activity-status';
import { inPascalCase } from '@velko/records/key-case';
import type { Activity } from '@velko/records/planner';

/** The client of what is planned. */
@Injectable({ providedIn: 'root' })
export class ActivityService {
  private readonly api = inject(ApiService).at('planner');

  /** What the resource does and what it signs for others, by start. */
  getActivities(resourceGuid: string, startDate: Date, endDate: Date, includes?: string): Promise<Activity[]> {
    const period = { startDate: startDate.toUTCString(), endDate: endDate.toUTCString() };
    return this.api.get(address`api/activities/${resourceGuid}` + query({ ...period, includes }));
  }
  getActivity(activityGuid: string, includes?: string): Promise<Activity> {
    return this.api.get(address`api/activities/details/${activityGuid}` + query({ includes }));
  }
  postActivity(activity: Partial<Activity>): Promise<Activity> {
    return this.api.post('api/activities', inPascalCase(activity));
  }
  putActivity({ activityGuid, ...activity }: Partial<Activity> & Pick<Activity, 'activityGuid'>): Promise<Activity> {
    return this.api.put(address`api/activities/${activityGuid}`, { ...inPascalCase(activity), activityGuid });
  }
  /** Changes these values alone: since the activity was read, somebody may have signed it. */
  async changeActivity(activityGuid: string, changes: Partial<Activity>): Promise<Activity> {
    const { activityType: _type, activityStatus: _status, ...current } = await this.getActivity(activityGuid);
    const { activityStatusId, completedDate } = current;
    // What was once completed needs no approval any more.
    const status = activityStatusId || (completedDate ? ActivityStatusCode.Approved : activityStatusId);
    return this.putActivity({ ...current, activityStatusId: status, ...changes });
  }
  deleteActivity(activityGuid: string): Promise<void> {
    return this.api.delete(address`api/activities/${activityGuid}`);
  }
}
