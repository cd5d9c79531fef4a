import { inject, Injectable } from '@angular/core';
import { address, query } from '@velko/core/api/address';
import { ApiService } from '@velko/core/api/api.service';
import type { ResourceSlot } from '@velko/records/booking';
import { ownKeysInPascalCase } from '@velko/records/key-case';

/** The client of a resource's calendar. */
@Injectable({ providedIn: 'root' })
export class ResourceSlotService {
  private readonly api = inject(ApiService).at('ecommerce');

  /** What touches a period. */
  getResourceSlots(
    resourceGuid: string,
    includes: string | undefined,
    start: Date,
    end: Date,
  ): Promise<ResourceSlot[]> {
    const values = { includes, startDate: start.toISOString(), endDate: end.toISOString() };
    return this.api.get(address`api/resourceSlots/${resourceGuid}` + query(values));
  }
  getResourceSlot(resourceSlotGuid: string, includes?: string): Promise<ResourceSlot> {
    return this.api.get(address`api/resourceSlots/details/${resourceSlotGuid}` + query({ includes }));
  }
  postResourceSlot(slot: object): Promise<ResourceSlot> {
    return this.api.post('api/resourceSlots', ownKeysInPascalCase(slot));
  }
  putResourceSlot({ resourceSlotGuid, ...slot }: Pick<ResourceSlot, 'resourceSlotGuid'>): Promise<void> {
    return this.api.put(address`api/resourceSlots/${resourceSlotGuid}`, {
      ...ownKeysInPascalCase(slot),
      resourceSlotGuid,
    });
  }
  deleteResourceSlot(resourceSlotGuid: string): Promise<void> {
    return this.api.delete(address`api/resourceSlots/${resourceSlotGuid}`);
  }
}
