import { type LatLng, type Map as Leaflet, Polyline } from 'leaflet';
import type { Position } from './map-marker';

/** The presses of a double click lie this close together: they are one point. */
const SAME_POINT = 6;

/** A line that grows with each press on the map. */
export class LineDrawing {
  private readonly points: LatLng[] = [];
  private readonly line: Polyline;

  constructor(private readonly map: Leaflet) {
    this.line = new Polyline([], { className: 'map-new-line', interactive: false }).addTo(map);
  }

  add(point: LatLng): void {
    const last = this.points.at(-1);
    const isSame = last && this.map.project(last).distanceTo(this.map.project(point)) < SAME_POINT;
    if (!isSame) this.points.push(point);
    this.line.setLatLngs(this.points);
  }
  /** The line goes along with the pointer. */
  lead(pointer: LatLng): void {
    this.line.setLatLngs([...this.points, pointer]);
  }
  /** A single point is no line yet. Whoever draws from near draws finer than to the metre. */
  read(): readonly Position[] | undefined {
    if (this.points.length < 2) return undefined;
    return this.points.map(({ lat, lng }) => ({ latitude: lat, longitude: lng }));
  }
  remove(): void {
    this.line.remove();
  }
}
