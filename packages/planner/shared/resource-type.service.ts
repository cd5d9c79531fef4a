import { inject, Injectable } from '@angular/core';
import { address } from '@velko/core/api/address';
import { ApiService } from '@velko/core/api/api.service';
import { inPascalCase } from '@velko/records/key-case';
import type { ResourceType } from '@velko/records/planner';

/** The client of the kinds of resources that an applet has. */
@Injectable({ providedIn: 'root' })
export class ResourceTypeService {
  private readonly api = inject(ApiService).at('planner');

  getResourceTypes(appletGuid: string): Promise<ResourceType[]> {
    return this.api.get(address`api/resourcetypes/${appletGuid}`);
  }
  getResourceType(resourceTypeGuid: string): Promise<ResourceType> {
    return this.api.get(address`api/resourcetypes/details/${resourceTypeGuid}`);
  }
  postResourceType(type: Partial<ResourceType>): Promise<ResourceType> {
    return this.api.post('api/resourcetypes', inPascalCase(type));
  }
  putResourceType({
    resourceTypeGuid,
    ...type
  }: Partial<ResourceType> & Pick<ResourceType, 'resourceTypeGuid'>): Promise<ResourceType> {
    return this.api.put(address`api/resourcetypes/${resourceTypeGuid}`, { ...inPascalCase(type), resourceTypeGuid });
  }
  deleteResourceType(resourceTypeGuid: string): Promise<void> {
    return this.api.delete(address`api/resourcetypes/${resourceTypeGuid}`);
  }
}
