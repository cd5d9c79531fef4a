import type { Place, PlaceType, Polyline } from '@velko/records/map';
import { typeOfLine } from './markers';

/** What places and lines without a type count as, and those whose type the map no longer has. */
export const STANDARD = 'standard';
export type TypeId = PlaceType['placeTypeId'] | typeof STANDARD;
/** The types that were switched off. Whatever is not named here shows, also while the types are unknown. */
export type HiddenTypes = ReadonlySet<TypeId>;

export const typeIdOf = (place: Place): TypeId => place.placeType?.placeTypeId ?? STANDARD;
export const typeIdOfLine = (line: Polyline, types: readonly PlaceType[]): TypeId =>
  typeOfLine(line, types)?.placeTypeId ?? STANDARD;

/** A new place or line must not vanish at once because its type is switched off. */
export const shown = (hidden: HiddenTypes, id: TypeId): HiddenTypes =>
  new Set([...hidden].filter((other) => other !== id));

export const hasStandardPlaceType = (
  places: readonly Place[],
  lines: readonly Polyline[],
  types: readonly PlaceType[],
): boolean =>
  places.some((place) => typeIdOf(place) === STANDARD) || lines.some((line) => typeIdOfLine(line, types) === STANDARD);

export const filterPlaces = (places: readonly Place[], hidden: HiddenTypes): Place[] =>
  places.filter((place) => !hidden.has(typeIdOf(place)));
export const filterPolylines = (
  lines: readonly Polyline[],
  types: readonly PlaceType[],
  hidden: HiddenTypes,
): Polyline[] => lines.filter((line) => !hidden.has(typeIdOfLine(line, types)));
