import { Injectable } from '@angular/core';
import { address, query } from '@velko/core/api/address';
import { RecordClient } from '@velko/core/api/record-client';
import type { Map, MapType, Polyline } from '@velko/records/map';

/** The client of maps and drawings, with the lines on them. */
@Injectable({ providedIn: 'root' })
export class MapService extends RecordClient<Map, 'mapGuid'> {
  constructor() {
    super({ api: 'places', path: 'api/maps', guid: 'mapGuid' });
  }

  /** Those of one kind. `systemTags`: only the maps of this project. */
  getMaps(appletGuid: string, mapType: MapType, systemTags?: string): Promise<Map[]> {
    return this.api.get(address`api/maps/${appletGuid}` + query({ mapType, systemTags: systemTags || undefined }));
  }
  /** Null when the applet has no map of this name. */
  getMapByName(appletGuid: string, name: string): Promise<Map | null> {
    return this.api.get('api/maps/details' + query({ appletGuid, name }));
  }
  copyMap(mapGuid: string): Promise<void> {
    return this.api.copy(address`api/maps/copy/${mapGuid}`);
  }
  /** All lines of the map, in place of those before. The body is one text that holds JSON. */
  postPolylines(mapGuid: string, polylines: readonly Polyline[]): Promise<void> {
    return this.api.post(address`api/maps/${mapGuid}/polylines`, JSON.stringify(polylines));
  }
}
