import { inject, Injectable } from '@angular/core';
import { address } from '@velko/core/api/address';
import { ApiService } from '@velko/core/api/api.service';
import { inPascalCase } from '@velko/records/key-case';
import type { ResourceUser } from '@velko/records/planner';

/** The client of the users who work on a resource. */
@Injectable({ providedIn: 'root' })
export class ResourceUserService {
  private readonly api = inject(ApiService).at('planner');

  getResourceUsers(resourceGuid: string): Promise<ResourceUser[]> {
    return this.api.get(address`api/resourceusers/${resourceGuid}`);
  }
  getResourceUser(resourceUserGuid: string): Promise<ResourceUser> {
    return this.api.get(address`api/resourceusers/details/${resourceUserGuid}`);
  }
  postResourceUser(user: Partial<ResourceUser>): Promise<ResourceUser> {
    return this.api.post('api/resourceusers', inPascalCase(user));
  }
  putResourceUser({
    resourceUserGuid,
    ...user
  }: Partial<ResourceUser> & Pick<ResourceUser, 'resourceUserGuid'>): Promise<ResourceUser> {
    return this.api.put(address`api/resourceusers/${resourceUserGuid}`, { ...inPascalCase(user), resourceUserGuid });
  }
  deleteResourceUser(resourceUserGuid: string): Promise<void> {
    return this.api.delete(address`api/resourceusers/${resourceUserGuid}`);
  }
}
