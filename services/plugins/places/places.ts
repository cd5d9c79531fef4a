import { type Map as MapRecord, MapType, modeOf, type PlacesWidgetSettings } from '../../../records/map.ts';
import { placedWidgets } from '../../backend/placed-widgets.ts';
import {
  inScope,
  isNamedOnPage,
  isShownInProjects,
  meantBy,
  projectOf,
  requireRecordRight,
} from '../../backend/project-scope.ts';
import { hasPluginRight } from '../../backend/rights.ts';
import type { Api } from '../../engine/api.ts';
import type { Records } from '../../engine/records.ts';
import { type Call, one, Refusal, requireName, type Resource, type Right, signedIn } from '../../engine/resource.ts';
import type { Json } from '../../engine/store.ts';

const kindOf = (map: Json) => modeOf(map as unknown as MapRecord);
const appletOf = ({ appletGuid }: Json, api: Api) => api.byGuid('applets', appletGuid);
const mapOf = ({ mapId }: Json, api: Api): Json => {
  const map = api.get('maps', mapId);
  if (!map) throw new Refusal(404);
  return map;
};
const mapsOf = (appletGuid: unknown, api: Api) => api.where('maps', 'appletGuid', appletGuid);
/** Widgets know their map by its name: of several with one name it is the oldest. */
const mapNamed = (name: unknown, appletGuid: unknown, api: Api) => meantBy(name, mapsOf(appletGuid, api), api)[0];

/** Two plug-ins share them: one has the maps, the other the drawings. */
function guardMap(right: Right, map: Json, call: Call): void {
  const { api } = call;
  const applet = appletOf(map, api);
  const isOnPage = () => isNamedOnPage(map, mapsOf(map['appletGuid'], api), applet, api, 'mapName', 'places-widget');
  // A list of both kinds is asked for by nobody in particular.
  const plugins = map['mapType'] ? [kindOf(map)] : ['maps', 'drawings'];
  requireRecordRight(right, map, applet, call, plugins, isOnPage);
}
/** People without rights add and change places where a widget of the applet lets them. */
function guardPlace(right: Right, place: Json, call: Call): void {
  if (right === 'read') return;
  signedIn(call);
  const map = mapOf(place, call.api);
  const applet = appletOf(map, call.api);
  if (hasPluginRight(right, applet, call, kindOf(map), ...(projectOf(map, call.api) ? ['projects'] : []))) return;
  call.api.requireRead('maps', map, call);
  const isInProjects = isShownInProjects(map, applet, call.api, kindOf(map) === 'maps' ? 'showMaps' : 'showDrawings');
  if (right !== 'delete' && isInProjects) return;
  const widgets: Partial<PlacesWidgetSettings>[] = applet ? placedWidgets('places-widget', applet, call.api) : [];
  const isOffered = widgets.some(
    ({ mapName, allowCreatePlace, allowEditPlace }) =>
      ((right === 'create' && allowCreatePlace) || (right === 'edit' && allowEditPlace)) &&
      mapNamed(mapName, map['appletGuid'], call.api)?.['mapId'] === map['mapId'],
  );
  if (!isOffered) throw new Refusal(403, 'You have no right to do this');
}
const guardPart = (right: Right, part: Json, call: Call): void => guardMap(right, mapOf(part, call.api), call);

const position = (value: unknown, limit: number): number => {
  const degrees = value === null || value === '' ? NaN : Number(value);
  if (!(Math.abs(degrees) <= limit)) throw new Refusal(400, 'A place needs a latitude and a longitude');
  return degrees;
};
/** "Town", "Town (2)", … What stands in other projects may be called the same. */
function freeName({ name, appletGuid, systemTags = null }: Json, api: Api): string {
  const near = mapsOf(appletGuid, api).filter((map) => (map['systemTags'] ?? null) === systemTags);
  const begin = String(name).replace(/ \(\d+\)$/, '');
  for (let number = 2; ; number++) {
    const next = `${begin} (${number})`;
    if (!near.some((map) => map['name'] === next)) return next;
  }
}
/** A map of the same applet with the same types, places and lines. */
export function copyMap(map: Json, changes: Json, api: Records): void {
  const { mapId } = api.copy('maps', map, changes);
  const types = new Map(
    api
      .where('placetypes', 'mapId', map['mapId'])
      .map((type) => [type['placeTypeId'], api.copy('placetypes', type, { mapId })['placeTypeId']]),
  );
  for (const place of api.where('places', 'mapId', map['mapId'])) {
    api.copy('places', place, { mapId, placeTypeId: types.get(place['placeTypeId']) ?? null });
  }
}

/** Maps and drawings with places, types of places and lines. */
export const places: Record<string, Resource> = {
  maps: {
    record: 'Map',
    parent: 'applets',
    parentKey: 'appletGuid',
    isPublic: true,
    guard: guardMap,
    select(maps, call) {
      const { mapType } = call.query;
      return inScope('maps', maps, call).filter((map) => !mapType || map['mapType'] === Number(mapType));
    },
    prepare(changes, _call, before) {
      const map = { ...before, ...changes };
      requireName(map, 'A map needs a name');
      if (map['mapType'] === MapType.Drawing && !map['customMapFilePath']) {
        throw new Refusal(400, 'A drawing needs its picture');
      }
      return before ? { ...changes, appletGuid: before['appletGuid'], mapType: before['mapType'] } : changes;
    },
    actions: {
      'GET details': (call) => {
        const { appletGuid, name } = call.query;
        const guid = call.args[0] ?? mapNamed(name, appletGuid, call.api)?.['mapGuid'];
        return guid ? call.api.details('maps', String(guid), call) : null;
      },
      'GET copy': (call) => {
        const { api } = call;
        signedIn(call);
        const map = api.find('maps', call.args[0] ?? '', call);
        guardMap('create', map, call);
        copyMap(map, { name: freeName(map, api) }, api);
      },
      'POST …/polylines': (call) => {
        const map = call.api.find('maps', call.args[0]!, call);
        signedIn(call);
        guardMap('edit', map, call);
        if (!isList(call.body)) throw new Refusal(400, 'The lines must be the JSON text of a list');
        call.api.update('maps', map, { polylines: call.body });
      },
    },
  },
  places: {
    record: 'Place',
    parent: 'maps',
    isPublic: true,
    relations: { placeType: one('placetypes') },
    guard: guardPlace,
    prepare(changes, { api }, before) {
      const place = { ...before, ...changes };
      requireName(place, 'A place needs a name');
      const type = api.get('placetypes', place['placeTypeId']);
      return {
        ...changes,
        latitude: position(place['latitude'], 90),
        longitude: position(place['longitude'], 180),
        // The type may have been deleted while somebody had the place open.
        placeTypeId: type && type['mapId'] === place['mapId'] ? type['placeTypeId'] : null,
      };
    },
  },
  placetypes: {
    record: 'PlaceType',
    parent: 'maps',
    isPublic: true,
    guard: guardPart,
    prepare(changes, _call, before) {
      requireName({ ...before, ...changes }, 'A type needs a name');
      return before ? { ...changes, mapId: before['mapId'] } : changes;
    },
    dropped(type, records) {
      for (const place of records.where('places', 'placeTypeId', type['placeTypeId'])) {
        records.update('places', place, { placeTypeId: null });
      }
    },
  },
};

function isList(text: unknown): boolean {
  try {
    return typeof text === 'string' && Array.isArray(JSON.parse(text));
  } catch {
    return false;
  }
}
