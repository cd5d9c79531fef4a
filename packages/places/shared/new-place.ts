import type { Position } from '@velko/core/map/map-marker';
import { type Map, MapType, type Place } from '@velko/records/map';

/** Where a new place lies that nobody has pointed at: in the country's capital, or in the middle of a drawing. */
const DEFAULT_POSITION: Position = { latitude: 59.33095652686129, longitude: 18.058518756225567 };
const MIDDLE: Position = { latitude: 0, longitude: 0 };

export function newPlace({ mapId, mapType }: Pick<Map, 'mapId' | 'mapType'>, position?: Position): Place {
  const { latitude, longitude } = position ?? (mapType === MapType.Drawing ? MIDDLE : DEFAULT_POSITION);
  return { placeId: 0, placeGuid: '', mapId, name: '', latitude, longitude };
}
