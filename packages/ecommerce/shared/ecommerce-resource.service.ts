import { inject, Injectable } from '@angular/core';
import { address, query } from '@velko/core/api/address';
import { ApiService } from '@velko/core/api/api.service';
import type { EcommerceResource } from '@velko/records/booking';
import { ownKeysInPascalCase } from '@velko/records/key-case';

/** The client of what can be booked in a shop. */
@Injectable({ providedIn: 'root' })
export class EcommerceResourceService {
  private readonly api = inject(ApiService).at('ecommerce');

  getResources(shopGuid: string, includes?: string): Promise<EcommerceResource[]> {
    return this.api.get(address`api/resources/${shopGuid}` + query({ includes }));
  }
  getResource(resourceGuid: string, includes?: string): Promise<EcommerceResource> {
    return this.api.get(address`api/resources/details/${resourceGuid}` + query({ includes }));
  }
  postResource(resource: object): Promise<EcommerceResource> {
    return this.api.post('api/resources', ownKeysInPascalCase(resource));
  }
  putResource({ resourceGuid, ...resource }: Pick<EcommerceResource, 'resourceGuid'>): Promise<void> {
    return this.api.put(address`api/resources/${resourceGuid}`, { ...ownKeysInPascalCase(resource), resourceGuid });
  }
  deleteResource(resourceGuid: string): Promise<void> {
    return this.api.delete(address`api/resources/${resourceGuid}`);
  }
}
