import { Injectable } from '@angular/core';
import { address, query } from '@velko/core/api/address';
import { RecordClient } from '@velko/core/api/record-client';
import type { ActivityType, PlannerResource } from '@velko/records/planner';

/** The client of the people, groups, machines and rooms that are planned. */
@Injectable({ providedIn: 'root' })
export class PlannerResourceService extends RecordClient<PlannerResource, 'resourceGuid'> {
  constructor() {
    super({ api: 'planner', path: 'api/resources', guid: 'resourceGuid' });
  }

  /** Those of the applet who may sign activities. */
  getActivitySigners(appletGuid: string): Promise<PlannerResource[]> {
    return this.api.get(address`api/resources/${appletGuid}/activitysigners`);
  }
  /** What can be planned for the resource, and for those whose activities it signs. */
  getActivityTypes(resourceGuid: string): Promise<ActivityType[]> {
    return this.api.get(address`api/resources/${resourceGuid}/activitytypes`);
  }
  /** Those that the signed-in person works on. */
  getUserResources(appletGuid: string, includes?: string): Promise<PlannerResource[]> {
    return this.api.get(address`api/resources/user/${appletGuid}` + query({ includes }));
  }
}
