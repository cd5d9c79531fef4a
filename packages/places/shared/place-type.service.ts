import { Injectable } from '@angular/core';
import { RecordClient } from '@velko/core/api/record-client';
import type { PlaceType } from '@velko/records/map';

/** The client of the types that a map's places can have. */
@Injectable({ providedIn: 'root' })
export class PlaceTypeService extends RecordClient<PlaceType, 'placeTypeGuid'> {
  constructor() {
    super({ api: 'places', path: 'api/placetypes', guid: 'placeTypeGuid' });
  }
}
