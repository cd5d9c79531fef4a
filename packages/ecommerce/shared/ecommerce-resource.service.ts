import { Injectable } from '@angular/core';
import { RecordClient } from '@velko/core/api/record-client';
import type { EcommerceResource } from '@velko/records/booking';
import { ownKeysInPascalCase } from '@velko/records/key-case';

/** The client of what can be booked in a shop. */
@Injectable({ providedIn: 'root' })
export class EcommerceResourceService extends RecordClient<EcommerceResource, 'resourceGuid'> {
  constructor() {
    super({ api: 'ecommerce', path: 'api/resources', guid: 'resourceGuid', write: ownKeysInPascalCase });
  }
}
