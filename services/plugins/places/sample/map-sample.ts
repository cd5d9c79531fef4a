import { MapType } from '../../../../records/map.ts';
import type { Json } from '../../../engine/store.ts';
import { placeOnMap } from '../../../map-tiles.ts';
import { type AppletSample, daysAgo, pictureAddress, type Words } from '../../../sample/applet-sample.ts';
import { editionOf } from '../../../sample/edition.ts';

/** On the town's drawn map, or on the map's own picture. */
type Point = readonly [x: number, y: number];
export interface MapSample {
  readonly applet: AppletSample;
  readonly name: Words;
  readonly description: Words;
  /** A drawing's ground, and its size. */
  readonly picture?: { readonly file: string; readonly width: number; readonly height: number };
  readonly types: readonly (readonly [name: Words, marker: string, color: string])[];
  /** `type` is a place among the types; without one a place is of none. `page` is its target. */
  readonly places: readonly {
    readonly at: Point;
    readonly name: Words;
    readonly description?: Words;
    readonly type?: number;
    readonly page?: string;
    readonly tags?: Words;
  }[];
  readonly lines?: readonly { readonly type?: number; readonly points: readonly Point[] }[];
}

/** The longer side of a drawing's picture, on a map of the whole world that is 256 wide. */
const SIDE = 10;
/** Where a point of a picture lies that is spread around latitude 0, longitude 0. */
function placeOnPicture([x, y]: Point, width: number, height: number): Point {
  const unit = (SIDE / Math.max(width, height) / 256) * 2 * Math.PI;
  const degrees = 180 / Math.PI;
  return [Math.atan(Math.sinh((height / 2 - y) * unit)) * degrees, (x - width / 2) * unit * degrees];
}

/** A map in one language, with all that belongs to it, as the API stores it. */
export function mapRecords(sample: MapSample, mapId: number, language: number): Record<string, Json[]> {
  const { guid, page, say } = editionOf(sample.applet, language);
  const { picture, lines = [] } = sample;
  const position = (point: Point) =>
    picture ? placeOnPicture(point, picture.width, picture.height) : placeOnMap(...point);
  const typeId = (type: number | undefined) => (type === undefined ? null : mapId * 100 + type);
  const polylines = lines.map(({ type, points }) => ({
    latLngs: points.map(position).map(([lat, lng]) => ({ lat, lng })),
    placeType: type === undefined ? null : say(sample.types[type]![0]),
  }));
  return {
    maps: [
      {
        mapId,
        mapGuid: guid(`map/${mapId}`),
        appletGuid: guid(),
        name: say(sample.name),
        description: say(sample.description),
        mapType: picture ? MapType.Drawing : MapType.Geographic,
        customMapFilePath: picture ? pictureAddress(picture.file) : null,
        polylines: JSON.stringify(polylines),
        systemTags: null,
        createdDate: daysAgo(sample.applet.daysOld / 2),
      },
    ],
    placetypes: sample.types.map(([name, mapMarker, color], type) => ({
      placeTypeId: typeId(type),
      placeTypeGuid: guid(`map/${mapId}/type/${type}`),
      mapId,
      name: say(name),
      mapMarker,
      color,
      createdDate: daysAgo(sample.applet.daysOld / 2),
    })),
    places: sample.places.map(({ at, name, description, type, page: target, tags }, index) => {
      const [latitude, longitude] = position(at);
      return {
        placeId: mapId * 100 + index,
        placeGuid: guid(`map/${mapId}/place/${index}`),
        mapId,
        name: say(name),
        description: say(description) ?? null,
        placeTypeId: typeId(type),
        latitude,
        longitude,
        tags: say(tags) ?? null,
        targetAppletObjectUrl: page(target)?.url ?? null,
        createdDate: daysAgo(190 - index * 7),
      };
    }),
  };
}
