import { computed, inject, linkedSignal, type Signal, type WritableSignal } from '@angular/core';
import type { FramedList, ListViewMode } from '@velko/core/lists/list-frame.component';
import { loaded } from '@velko/core/lists/loaded';
import { isOnMap, type MapLine, type MapMarker, type Position } from '@velko/core/map/map-marker';
import { searchBy } from '@velko/core/pipes/filter.pipe';
import { sortBy } from '@velko/core/pipes/sort.pipe';
import { type Map, type Place, type PlaceType, type Polyline, readPolylines } from '@velko/records/map';
import { getMapPolylineColor, markerOf } from './markers';
import { PlaceTypeService } from './place-type.service';
import { PlaceService } from './place.service';
import { filterPlaces, filterPolylines, type HiddenTypes } from './type-filter';

/** What a map without places and lines shows: from the country's north to its capital. */
const COUNTRY: readonly Position[] = [
  { latitude: 67.8557995, longitude: 20.22528209999996 },
  { latitude: 59.32932349, longitude: 18.068580800000063 },
];

interface MapPlaces extends FramedList {
  readonly places: Signal<readonly Place[]>;
  readonly types: Signal<readonly PlaceType[]>;
  readonly lines: WritableSignal<readonly Polyline[]>;
  /** The map can show: places and types are there, or at least what could be read of them. */
  readonly isReady: Signal<boolean>;
  /** The types that are switched off. */
  readonly hidden: WritableSignal<HiddenTypes>;
  /** The places that pass filter and search, by name. */
  readonly shown: Signal<readonly Place[]>;
  readonly markers: Signal<readonly MapMarker[]>;
  /** Their ids are their places in `lines`. */
  readonly mapLines: Signal<readonly MapLine[]>;
  /** All that lies on the map, whatever is filtered. */
  readonly area: Signal<readonly Position[]>;
}

/** What lies on a map, narrowed by type and name, for the map itself and the list of its places. */
export function mapPlaces(
  map: () => Map | null | undefined,
  { canPressLines = false, viewMode: first = (): ListViewMode => 'map' } = {},
): MapPlaces {
  const [placeService, typeService] = [inject(PlaceService), inject(PlaceTypeService)];
  const guid = computed(() => map()?.mapGuid);
  const places = loaded(guid, (key) => placeService.getAll(key));
  const types = loaded(guid, (key) => typeService.getAll(key));
  const lines = linkedSignal<readonly Polyline[]>(() => readPolylines(map() ?? undefined));
  const hidden = linkedSignal<unknown, HiddenTypes>({ source: guid, computation: () => new Set() });
  const search = linkedSignal({ source: guid, computation: () => '' });
  const viewMode = linkedSignal(first);

  const all = computed(() => places.value() ?? []);
  const allTypes = computed(() => types.value() ?? []);
  const filtered = computed(() => sortBy(filterPlaces(all(), hidden()), 'name'));
  const shown = computed(() => searchBy(filtered(), 'name', search()));
  const positionsOf = ({ latLngs }: Polyline) => latLngs.map(({ lat, lng }) => ({ latitude: lat, longitude: lng }));

  const isReady = computed(() => !!places.value() && (!!types.value() || types.hasFailed()));

  return {
    isLoading: computed(() => places.isLoading() || types.isLoading()),
    hasFailed: places.hasFailed,
    reload: places.reload,
    isEmpty: computed(() => !isReady() || !all().length),
    search,
    viewMode,
    places: all,
    types: allTypes,
    lines,
    isReady,
    hidden,
    shown,
    hasNoHit: computed(() => !!all().length && !shown().length),
    markers: computed(() => shown().map((place) => markerOf(place, map()!))),
    mapLines: computed(() =>
      filterPolylines(lines(), allTypes(), hidden()).map((line) => ({
        id: lines().indexOf(line),
        color: getMapPolylineColor(line, allTypes()),
        points: positionsOf(line),
        isButton: canPressLines,
      })),
    ),
    area: computed(() => {
      const found = [...all(), ...lines().flatMap(positionsOf)].filter(isOnMap);
      return found.length ? found : COUNTRY;
    }),
  };
}
