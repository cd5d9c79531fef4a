import { type Position, positionAt } from '@velko/core/map/map-marker';

const EARTH_RADIUS = 6371;
const radians = (degrees: number) => (degrees * Math.PI) / 180;

/** The way from one position to the other along the earth's surface, in kilometres. */
export function distanceBetween(from: Position, to: Position): number {
  const height = Math.sin(radians(to.latitude - from.latitude) / 2) ** 2;
  const width = Math.sin(radians(to.longitude - from.longitude) / 2) ** 2;
  const a = height + Math.cos(radians(from.latitude)) * Math.cos(radians(to.latitude)) * width;
  return EARTH_RADIUS * 2 * Math.atan2(Math.sqrt(a), Math.sqrt(1 - a));
}
export const displayDistance = (kilometres: number): string =>
  kilometres > 1 ? `${Math.round(kilometres)} km` : `${Math.round(kilometres * 1000)} m`;

/** The middle of the area that holds them all. */
export function middleOf(positions: readonly Position[]): Position {
  const between = (values: number[]) => (Math.min(...values) + Math.max(...values)) / 2;
  return positionAt(
    between(positions.map(({ latitude }) => latitude)),
    between(positions.map(({ longitude }) => longitude)),
  );
}
