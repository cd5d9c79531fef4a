import { inject, Injectable } from '@angular/core';
import { address, query } from '@velko/core/api/address';
import { ApiService } from '@velko/core/api/api.service';
import { inPascalCase } from '@velko/records/key-case';
import type { ActivityType, PlannerResource } from '@velko/records/planner';

/** The client of the people, groups, machines and rooms that are planned. */
@Injectable({ providedIn: 'root' })
export class PlannerResourceService {
  private readonly api = inject(ApiService).at('planner');

  getResources(appletGuid: string, includes?: string): Promise<PlannerResource[]> {
    return this.api.get(address`api/resources/${appletGuid}` + query({ includes }));
  }
  getResource(resourceGuid: string, includes?: string): Promise<PlannerResource> {
    return this.api.get(address`api/resources/details/${resourceGuid}` + query({ includes }));
  }
  postResource(resource: Partial<PlannerResource>): Promise<PlannerResource> {
    return this.api.post('api/resources', inPascalCase(resource));
  }
  putResource({
    resourceGuid,
    ...resource
  }: Partial<PlannerResource> & Pick<PlannerResource, 'resourceGuid'>): Promise<PlannerResource> {
    return this.api.put(address`api/resources/${resourceGuid}`, { ...inPascalCase(resource), resourceGuid });
  }
  deleteResource(resourceGuid: string): Promise<void> {
    return this.api.delete(address`api/resources/${resourceGuid}`);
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
