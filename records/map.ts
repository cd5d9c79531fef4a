/** A picture of its own as ground, or the real world. */
export const MapType = { Drawing: 1, Geographic: 2 } as const;
export type MapType = (typeof MapType)[keyof typeof MapType];

/** What a plug-in or a widget works on. */
export type PlacesMode = 'maps' | 'drawings';
export const mapTypeOf = (mode: PlacesMode): MapType => (mode === 'drawings' ? MapType.Drawing : MapType.Geographic);
export const modeOf = ({ mapType }: Pick<Map, 'mapType'>): PlacesMode =>
  mapType === MapType.Drawing ? 'drawings' : 'maps';

/** A map or a drawing with its places. */
export interface Map {
  mapId: number;
  mapGuid: string;
  appletGuid: string;
  name: string;
  description?: string | null;
  mapType: MapType;
  /** The picture of a drawing. */
  customMapFilePath?: string | null;
  /** JSON text of a list of `Polyline`. */
  polylines?: string | null;
  /** The project that it belongs to. */
  systemTags?: string | null;
  createdDate?: string;
}

/** On a drawing latitude and longitude only tell where on its picture a place is. */
export interface Place {
  placeId: number;
  placeGuid: string;
  mapId: number;
  name: string;
  description?: string | null;
  placeTypeId?: number | null;
  placeType?: PlaceType | null;
  latitude: number;
  longitude: number;
  tags?: string | null;
  mapMarker?: string | null;
  /** The `url` of the object that tells more about the place. */
  targetAppletObjectUrl?: string | null;
  createdDate?: string;
}

/** Each map has types of its own. */
export interface PlaceType {
  placeTypeId: number;
  placeTypeGuid: string;
  mapId: number;
  name: string;
  color: string;
  /** A glyph of the icon font with its code point: "fa-map-marker|f041". */
  mapMarker: string;
  createdDate?: string;
}

export interface Polyline {
  latLngs: { lat: number; lng: number }[];
  /** The name of its type: lines know no ids. */
  placeType: string | null;
}
export function readPolylines(map: Pick<Map, 'polylines'> | undefined): Polyline[] {
  try {
    const lines: unknown = JSON.parse(map?.polylines || '[]');
    return Array.isArray(lines) ? lines : [];
  } catch {
    return [];
  }
}

/** The settings of a placed places widget. */
export interface PlacesWidgetSettings {
  widgetMode: PlacesMode;
  mapName: string;
  defaultMapType: 'roadmap' | 'satellite';
  enableTrackUserPosition: boolean;
  enableStreetView: boolean;
  enableFullscreen: boolean;
  searchText: string | null;
  allowCreatePlace: boolean;
  allowEditPlace: boolean;
}
