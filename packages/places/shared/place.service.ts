import { Injectable } from '@angular/core';
import { RecordClient } from '@velko/core/api/record-client';
import type { Place } from '@velko/records/map';

/** The client of a map's places. They come with their types. */
@Injectable({ providedIn: 'root' })
export class PlaceService extends RecordClient<Place, 'placeGuid'> {
  constructor() {
    super({ api: 'places', path: 'api/places', guid: 'placeGuid' });
  }

  override getAll(mapGuid: string, includes = 'PlaceType'): Promise<Place[]> {
    return super.getAll(mapGuid, includes);
  }
  override get(placeGuid: string, includes = 'PlaceType'): Promise<Place> {
    return super.get(placeGuid, includes);
  }
}
