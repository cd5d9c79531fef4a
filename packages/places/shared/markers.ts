import type { MapMarker } from '@velko/core/map/map-marker';
import { type Map, modeOf, type Place, type PlacesMode, type PlaceType, type Polyline } from '@velko/records/map';

type MaybeType = PlaceType | null | undefined;

/** The icon of a type; of a place without one, what stands for places in general. */
export const getMapMarker = (type: MaybeType, mode: PlacesMode): string =>
  type?.mapMarker.split('|')[0] || (mode === 'drawings' ? 'fa-sticky-note' : 'fa-map-marker');
export const getMapMarkerColor = (type: MaybeType): string => type?.color || 'red';
export const getMapPolylineColor = (line: Polyline, types: readonly PlaceType[]): string =>
  getMapMarkerColor(typeOfLine(line, types));

/** Lines name their type. Where two have the same name, the first counts. */
export const typeOfLine = ({ placeType }: Polyline, types: readonly PlaceType[]): PlaceType | undefined =>
  types.find(({ name }) => name === placeType);

export const markerOf = (place: Place, map: Pick<Map, 'mapType'>): MapMarker => ({
  id: place.placeId,
  name: place.name,
  icon: getMapMarker(place.placeType, modeOf(map)),
  color: getMapMarkerColor(place.placeType),
  latitude: place.latitude,
  longitude: place.longitude,
});
