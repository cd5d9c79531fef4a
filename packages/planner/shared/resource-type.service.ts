import { Injectable } from '@angular/core';
import { RecordClient } from '@velko/core/api/record-client';
import type { ResourceType } from '@velko/records/planner';

/** The client of the kinds of resources that an applet has. */
@Injectable({ providedIn: 'root' })
export class ResourceTypeService extends RecordClient<ResourceType, 'resourceTypeGuid'> {
  constructor() {
    super({ api: 'planner', path: 'api/resourcetypes', guid: 'resourceTypeGuid' });
  }
}
