import { inject, Injectable } from '@angular/core';
import { address } from '@velko/core/api/address';
import { ApiService } from '@velko/core/api/api.service';
import { inPascalCase } from '@velko/records/key-case';
import type { ActivityType } from '@velko/records/planner';

/** The client of what can be planned for the resources of a type. */
@Injectable({ providedIn: 'root' })
export class ActivityTypeService {
  private readonly api = inject(ApiService).at('planner');

  getActivityTypes(resourceTypeGuid: string): Promise<ActivityType[]> {
    return this.api.get(address`api/activitytypes/${resourceTypeGuid}`);
  }
  getActivityType(activityTypeGuid: string): Promise<ActivityType> {
    return this.api.get(address`api/activitytypes/details/${activityTypeGuid}`);
  }
  postActivityType(type: Partial<ActivityType>): Promise<ActivityType> {
    return this.api.post('api/activitytypes', inPascalCase(type));
  }
  putActivityType({
    activityTypeGuid,
    ...type
  }: Partial<ActivityType> & Pick<ActivityType, 'activityTypeGuid'>): Promise<ActivityType> {
    return this.api.put(address`api/activitytypes/${activityTypeGuid}`, { ...inPascalCase(type), activityTypeGuid });
  }
  deleteActivityType(activityTypeGuid: string): Promise<void> {
    return this.api.delete(address`api/activitytypes/${activityTypeGuid}`);
  }
}
