import { Injectable } from '@angular/core';
import { address, query } from '@velko/core/api/address';
import { RecordClient } from '@velko/core/api/record-client';
import type { ResourceSlot } from '@velko/records/booking';
import { ownKeysInPascalCase } from '@velko/records/key-case';

/** The client of a resource's calendar. */
@Injectable({ providedIn: 'root' })
export class ResourceSlotService extends RecordClient<ResourceSlot, 'resourceSlotGuid'> {
  constructor() {
    super({ api: 'ecommerce', path: 'api/resourceSlots', guid: 'resourceSlotGuid', write: ownKeysInPascalCase });
  }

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
}
