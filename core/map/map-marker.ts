export interface Position {
  readonly latitude: number;
  readonly longitude: number;
}
const rounded = (degrees: number) => Number(degrees.toFixed(5));
/** To about a metre: further digits only make numbers that nobody can read. */
export const positionAt = (latitude: number, longitude: number): Position => ({
  latitude: rounded(latitude),
  longitude: rounded(longitude),
});
/** A place on a map. */
export interface MapMarker extends Position {
  readonly id: string | number;
  readonly name: string;
  /** A glyph of the icon font, "fa-users". */
  readonly icon: string;
  /** The glyph's colour, which fills the chosen marker. */
  readonly color?: string;
  /** Stands in the glyph's place. */
  readonly picture?: string;
  /** It can be dragged to another place, or brought there with the arrow keys. */
  readonly isMovable?: boolean;
}
export interface MapLine {
  readonly id: string | number;
  readonly color: string;
  readonly points: readonly Position[];
  /** It can be pressed. */
  readonly isButton?: boolean;
}
/** A coordinate of 0 counts as none. */
export const hasPosition = <T extends { latitude?: number | null; longitude?: number | null }>(
  record: T,
): record is T & Position => !!record.latitude && !!record.longitude;

/** A form's field, or an old record, may hold no number, whatever the type says, or a latitude beyond the poles. */
export const isOnMap = ({ latitude, longitude }: Position): boolean =>
  Number.isFinite(latitude) && Math.abs(latitude) <= 90 && Number.isFinite(longitude);
