import { Injectable } from '@angular/core';
import { address, query } from '@velko/core/api/address';
import { RecordClient, type Written } from '@velko/core/api/record-client';
import { ActivityStatusCode } from '@velko/records/activity-status';
import type { Activity } from '@velko/records/planner';

/** The client of what is planned. */
@Injectable({ providedIn: 'root' })
export class ActivityService extends RecordClient<Activity, 'activityGuid'> {
  constructor() {
    super({ api: 'planner', path: 'api/activities', guid: 'activityGuid' });
  }

  /** What the resource does and what it signs for others, by start. */
  getActivities(resourceGuid: string, startDate: Date, endDate: Date, includes?: string): Promise<Activity[]> {
    const period = { startDate: startDate.toUTCString(), endDate: endDate.toUTCString() };
    return this.api.get(address`api/activities/${resourceGuid}` + query({ ...period, includes }));
  }
  /** Changes these values alone: since the activity was read, somebody may have signed it. */
  async changeActivity(activityGuid: string, changes: Written<Activity>): Promise<Partial<Activity>> {
    const { activityType: _type, activityStatus: _status, ...current } = await this.get(activityGuid);
    const { activityStatusId, completedDate } = current;
    // What was once completed needs no approval any more.
    const status = activityStatusId || (completedDate ? ActivityStatusCode.Approved : activityStatusId);
    return this.save({ ...current, activityStatusId: status, ...changes });
  }
}
