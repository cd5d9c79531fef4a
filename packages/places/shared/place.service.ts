import { inject, Injectable } from '@angular/core';
import { address, query } from '@velko/core/api/address';
import { ApiService } from '@velko/core/api/api.service';
import { inPascalCase } from '@velko/records/key-case';
import type { Map, MapType, Place, PlaceType, Polyline } from '@velko/records/map';

function bodyOf(map: Map) {
  const { appletGuid, mapId, name, description, mapType, customMapFilePath, polylines, systemTags } = map;
  return inPascalCase({ appletGuid, mapId, name, description, mapType, customMapFilePath, polylines, systemTags });
}

/** The client of maps and drawings, with their places, types of places and lines. */
@Injectable({ providedIn: 'root' })
export class PlaceService {
  private readonly api = inject(ApiService).at('places');

  /** `systemTags`: only the maps of this project. */
  getMaps(appletGuid: string, mapType: MapType, systemTags?: string): Promise<Map[]> {
    return this.api.get(address`api/maps/${appletGuid}` + query({ mapType, systemTags: systemTags || undefined }));
  }
  getMap(mapGuid: string): Promise<Map> {
    return this.api.get(address`api/maps/details/${mapGuid}`);
  }
  /** Null when the applet has no map of this name. */
  getMapByName(appletGuid: string, name: string): Promise<Map | null> {
    return this.api.get('api/maps/details' + query({ appletGuid, name }));
  }
  postMap(map: Map): Promise<Map> {
    return this.api.post('api/maps', bodyOf(map));
  }
  putMap(map: Map): Promise<void> {
    const { mapGuid } = map;
    return this.api.put(address`api/maps/${mapGuid}`, { ...bodyOf(map), mapGuid });
  }
  deleteMap(mapGuid: string): Promise<void> {
    return this.api.delete(address`api/maps/${mapGuid}`);
  }
  copyMap(mapGuid: string): Promise<void> {
    return this.api.get(address`api/maps/copy/${mapGuid}`);
  }
  /** All lines of the map, in place of those before. The body is one text that holds JSON. */
  postPolylines(mapGuid: string, polylines: readonly Polyline[]): Promise<void> {
    return this.api.post(address`api/maps/${mapGuid}/polylines`, JSON.stringify(polylines));
  }

  /** With their types. */
  getPlaces(mapGuid: string): Promise<Place[]> {
    return this.api.get(address`api/places/${mapGuid}` + query({ includes: 'PlaceType' }));
  }
  getPlace(placeGuid: string): Promise<Place> {
    return this.api.get(address`api/places/details/${placeGuid}` + query({ includes: 'PlaceType' }));
  }
  postPlace(place: Omit<Place, 'placeGuid'>): Promise<Place> {
    return this.api.post('api/places', inPascalCase(place));
  }
  putPlace({ placeGuid, ...place }: Place): Promise<Place> {
    return this.api.put(address`api/places/${placeGuid}`, { ...inPascalCase(place), placeGuid });
  }
  deletePlace(placeGuid: string): Promise<void> {
    return this.api.delete(address`api/places/${placeGuid}`);
  }

  getPlaceTypes(mapGuid: string): Promise<PlaceType[]> {
    return this.api.get(address`api/placetypes/${mapGuid}`);
  }
  getPlaceType(placeTypeGuid: string): Promise<PlaceType> {
    return this.api.get(address`api/placetypes/details/${placeTypeGuid}`);
  }
  postPlaceType({ placeTypeId, mapId, name, color, mapMarker }: PlaceType): Promise<void> {
    return this.api.post('api/placetypes', inPascalCase({ placeTypeId, mapId, name, color, mapMarker }));
  }
  putPlaceType({ placeTypeGuid, placeTypeId, mapId, name, color, mapMarker }: PlaceType): Promise<void> {
    const body = inPascalCase({ placeTypeId, mapId, name, color, mapMarker });
    return this.api.put(address`api/placetypes/${placeTypeGuid}`, { ...body, placeTypeGuid });
  }
  deletePlaceType(placeTypeGuid: string): Promise<void> {
    return this.api.delete(address`api/placetypes/${placeTypeGuid}`);
  }
}
