export interface Position {
  readonly latitude: number;
  readonly longitude: number;
}
/** A place on a map. */
export interface MapMarker extends Position {
  readonly id: string | number;
  readonly name: string;
  /** A glyph of the icon font, "fa-users". */
  readonly icon: string;
  readonly color?: string;
  /** Stands in the glyph's place. */
  readonly picture?: string;
  /** It can be dragged to another place. */
  readonly isMovable?: boolean;
}
/** A coordinate of 0 counts as none. */
export const hasPosition = <T extends { latitude?: number | null; longitude?: number | null }>(
  record: T,
): record is T & Position => !!record.latitude && !!record.longitude;
