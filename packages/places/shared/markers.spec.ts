import { toggled } from '@velko/core/lists/toggled';
import type { Place, PlaceType, Polyline } from '@velko/records/map';
import { displayDistance, distanceBetween } from './distance';
import { getMapPolylineColor, markerOf } from './markers';
import { filterPlaces, filterPolylines, hasStandardPlaceType, shown, STANDARD, type TypeId } from './type-filter';

const type = (placeTypeId: number, name: string): PlaceType => ({
  placeTypeId,
  placeTypeGuid: `t${placeTypeId}`,
  mapId: 1,
  name,
  color: '#07c',
  mapMarker: 'fa-anchor|f13d',
});
const place = (placeId: number, placeType?: PlaceType): Place => ({
  placeId,
  placeGuid: `p${placeId}`,
  mapId: 1,
  name: `Place ${placeId}`,
  latitude: 1,
  longitude: 2,
  placeTypeId: placeType?.placeTypeId ?? 99, // a type that is gone
  placeType,
});
const line = (placeType: string | null): Polyline => ({ latLngs: [], placeType });

const harbour = type(1, 'Harbour');
const places = [place(1, harbour), place(2)];
const lines = [line('Harbour'), line('Renamed'), line(null)];

it('draws a place as its type does, and without one as its kind of map does', () => {
  expect(markerOf(places[0]!, { mapType: 2 })).toMatchObject({ icon: 'fa-anchor', color: '#07c' });
  expect(markerOf(places[1]!, { mapType: 2 })).toMatchObject({ icon: 'fa-map-marker', color: 'red' });
  expect(markerOf(places[1]!, { mapType: 1 })).toMatchObject({ icon: 'fa-sticky-note', color: 'red' });
  expect(lines.map((each) => getMapPolylineColor(each, [harbour]))).toEqual(['#07c', 'red', 'red']);
});

it('hides only what was switched off; what has no known type goes with "Standard"', () => {
  expect(hasStandardPlaceType(places, [], [harbour])).toBe(true);
  expect(hasStandardPlaceType(places.slice(0, 1), lines.slice(0, 1), [harbour])).toBe(false);
  const withoutStandard = toggled<TypeId>(new Set(), STANDARD);
  expect(filterPlaces(places, withoutStandard)).toEqual([places[0]]);
  expect(filterPolylines(lines, [harbour], withoutStandard)).toEqual([lines[0]]);
  expect(filterPlaces(places, toggled<TypeId>(new Set(), 1))).toEqual([places[1]]);
  expect(filterPlaces(places, shown(withoutStandard, STANDARD))).toEqual(places);
  expect(toggled(withoutStandard, STANDARD).size).toBe(0);
});

it('tells distances in whole metres up to a kilometre', () => {
  const start = { latitude: 59.33095652686129, longitude: 18.058518756225567 };
  const end = { latitude: 59.32932349, longitude: 18.068580800000063 };
  expect(displayDistance(distanceBetween(start, end))).toBe('599 m');
  expect([1, 0.9996, 1.5, 0.0004, 0, 12345.4].map(displayDistance)).toEqual([
    '1000 m',
    '1000 m',
    '2 km',
    '0 m',
    '0 m',
    '12345 km',
  ]);
});
