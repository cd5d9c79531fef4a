import { Injectable } from '@angular/core';
import { RecordClient } from '@velko/core/api/record-client';
import type { ResourceUser } from '@velko/records/planner';

/** The client of the users who work on a resource. */
@Injectable({ providedIn: 'root' })
export class ResourceUserService extends RecordClient<ResourceUser, 'resourceUserGuid'> {
  constructor() {
    super({ api: 'planner', path: 'api/resourceusers', guid: 'resourceUserGuid' });
  }
}
