import {
  type FitBoundsOptions,
  ImageOverlay,
  type LatLng,
  LatLngBounds,
  LayerGroup,
  Map as Leaflet,
  type LeafletMouseEvent,
  type Marker,
  Polyline,
  TileLayer,
} from 'leaflet';
import { inTurn } from '../lists/in-turn';
import { lookOf, markerOf, ownMarker, placeOf } from './leaflet-markers';
import { LineDrawing } from './line-drawing';
import { isOnMap, type MapLine, type MapMarker, type Position, positionAt } from './map-marker';
import type { MapPicture } from './map-picture';

interface Events {
  /** A marker was pressed. */
  readonly chosen: (id: MapMarker['id']) => void;
  readonly linePressed: (id: MapLine['id']) => void;
  /** The map was pressed beside its markers; what lies beside a picture has no position. */
  readonly pressed: (position?: Position) => void;
  readonly pressedTwice: (position: Position) => void;
  readonly moved: (position: Position) => void;
  readonly lineGrown: () => void;
  readonly drawn: (points: readonly Position[]) => void;
}
interface Ground {
  readonly start: Position & { readonly zoom: number };
  /** It takes the place of the world's tiles. */
  readonly picture?: MapPicture;
  /** How far around a picture one may wander, in pixels of the world at zoom 0; without it the view's middle stays on it. */
  readonly room?: number;
}
/** Room around the markers, for their own size. */
const MARGIN = 24;
/** What the map's own buttons take in its upper corners: no marker begins there, where nobody could press it. */
const BUTTONS = { width: 52, height: 146 };
const CLOSEST = 16;
/** How far each key takes a marker that can be dragged, in pixels: whoever needs less brings the map closer. */
const STEPS: Readonly<Record<string, [number, number]>> = {
  ArrowUp: [0, -10],
  ArrowDown: [0, 10],
  ArrowLeft: [-10, 0],
  ArrowRight: [10, 0],
};
/** So many markers or lines are made at once: a phone takes a while to make a thousand. */
const PART = 50;
/** The first part at once, the others one after the other. What it answers ends it. */
function drawInParts<T>(all: readonly T[], draw: (part: readonly T[]) => void): () => void {
  draw(all.slice(0, PART));
  if (all.length <= PART) return () => {};
  let end = inTurn(() => (end = drawInParts(all.slice(PART), draw)));
  return () => end();
}
/** Places keep where they lie on a picture, so that its size in the world can't change: it is that of its longer side. */
const PICTURE = { minZoom: 1, maxZoom: 10, side: 10 };
const positionOf = (point: LatLng): Position => {
  const { lat, lng } = point.wrap();
  return positionAt(lat, lng);
};

/** All that is known of the map library: the component loads this file when a map shows. */
export class LeafletMap {
  private readonly map: Leaflet;
  private readonly tiles = new TileLayer('', { maxZoom: 19 });
  private readonly lines = new LayerGroup();
  private readonly resized = new ResizeObserver(() => this.onResized());
  private readonly picture?: LatLngBounds;
  /** The picture's height for each pixel of its width. */
  private readonly slope?: number;
  /** Also those that are hidden. */
  private readonly markers = new Map<MapMarker['id'], { readonly place: MapMarker; readonly marker: Marker }>();
  /** Which markers show, and how close a single one is seen. */
  private sight = '';
  private endMarkers = () => {};
  private endLines = () => {};
  private chosenId?: MapMarker['id'];
  private chosen?: Marker;
  private own?: Marker;
  private drawing?: LineDrawing;
  /** What the map was last asked to show, and the view that came of it. */
  private shown?: {
    readonly area: LatLngBounds;
    readonly zoom: number;
    readonly isHidden: boolean;
    readonly view: string;
  };

  constructor(
    private readonly host: HTMLElement,
    { start, picture, room }: Ground,
    private readonly events: Events,
  ) {
    this.map = new Leaflet(host, {
      zoomControl: false,
      attributionControl: false,
      trackResize: false, // it sees only the window's changes
      worldCopyJump: !picture,
      // With whole steps the places would often fill but half of the map. Tiles blur between them, a picture doesn't.
      zoomSnap: picture ? 0 : 0.25,
      ...(picture && { minZoom: PICTURE.minZoom, maxZoom: PICTURE.maxZoom }),
    });
    // The library focuses the map when it is pressed. Safari would then move the page under the press.
    host.focus = () => HTMLElement.prototype.focus.call(host, { preventScroll: true });
    this.map.setView(placeOf(start), start.zoom);
    if (picture) {
      const scale = PICTURE.side / Math.max(picture.width, picture.height);
      this.picture = this.boxOf(picture.width * scale, picture.height * scale);
      this.slope = picture.height / picture.width;
      new ImageOverlay(picture.address, this.picture).addTo(this.map);
      this.fit(this.picture, PICTURE.maxZoom);
      this.keepWithin(room ? this.boxOf(room, room) : this.picture);
    }
    this.lines.addTo(this.map);
    this.listen();
    this.resized.observe(host);
  }

  /** To be called once the map shows its area: else it would ask for the tiles of another one, too. */
  setTiles(address: string): void {
    if (!this.picture) this.tiles.setUrl(address).addTo(this.map);
  }
  /** `zoom` is how close a single position is seen. */
  showArea(positions: readonly Position[], zoom = CLOSEST): void {
    if (!positions.length || this.picture) return;
    this.fit(new LatLngBounds(positions.map(placeOf)), positions.length > 1 ? CLOSEST : zoom);
  }
  /** The same places keep the map where it is; others, or another zoom, are brought into view, where `fits` says so. */
  showMarkers(places: readonly MapMarker[], fits: boolean, zoom?: number): void {
    const shown = new Set(places.map(({ id }) => id));
    // What a search leaves out is only hidden, and need not be made anew.
    for (const [id, { marker }] of this.markers) marker.getElement()!.hidden = !shown.has(id);
    this.endMarkers();
    this.endMarkers = drawInParts(places, (part) => {
      for (const place of part) this.markers.set(place.id, { place, marker: this.markerFor(place) });
      if (this.chosenId !== undefined) this.choose(this.chosenId);
    });
    const sight = [zoom, ...shown].join();
    const isOther = sight !== this.sight;
    this.sight = sight;
    if (fits && isOther) return this.showArea(places, zoom);
    if (places.length !== 1) return;
    const place = placeOf(places[0]!);
    if (!this.map.getBounds().contains(place)) this.map.panTo(place);
  }
  showLines(lines: readonly MapLine[]): void {
    this.endLines();
    this.lines.clearLayers();
    this.endLines = drawInParts(lines, (part) => part.forEach((line) => this.addLine(line)));
  }
  /** Where the visitor is. */
  showOwn(position: Position | null, goesThere: boolean): void {
    this.own?.remove();
    this.own = position ? ownMarker(position).addTo(this.map) : undefined;
    if (position && goesThere) this.map.panTo(placeOf(position));
  }
  choose(id: MapMarker['id'] | undefined): void {
    const before = this.chosen;
    this.chosenId = id;
    this.chosen = id === undefined ? undefined : this.markers.get(id)?.marker;
    for (const marker of new Set([before, this.chosen])) {
      marker?.setZIndexOffset(marker === this.chosen ? 1000 : 0);
      marker?.getElement()?.classList.toggle('active', marker === this.chosen);
    }
  }
  focus(id: MapMarker['id']): void {
    this.markers.get(id)?.marker.getElement()?.focus({ preventScroll: true });
  }
  /** Moves the map until the marker stands free above what covers the lower edge. */
  reveal(id: MapMarker['id'], covered: number): void {
    const marker = this.markers.get(id)?.marker;
    if (!marker) return;
    this.map.panInside(marker.getLatLng(), {
      paddingTopLeft: [MARGIN, MARGIN],
      paddingBottomRight: [MARGIN, covered + MARGIN],
    });
  }
  zoomBy(steps: number): void {
    this.map.setZoom(this.map.getZoom() + steps);
  }
  getMiddle(): Position {
    return positionOf(this.map.getCenter());
  }
  /** Otherwise a double press brings the map closer. */
  tellDoublePresses(isTold: boolean): void {
    this.map.doubleClickZoom[isTold ? 'disable' : 'enable']();
  }

  beginLine(): void {
    this.drawing = new LineDrawing(this.map);
  }
  endLine(): void {
    const points = this.drawing?.read();
    if (points) this.events.drawn(points);
  }
  dropLine(): void {
    this.drawing?.remove();
    this.drawing = undefined;
  }
  remove(): void {
    this.endMarkers();
    this.endLines();
    this.resized.disconnect();
    this.map.remove();
  }

  private listen(): void {
    const isOnGround = (point: LatLng) => !this.picture || this.picture.contains(point);
    this.map.on('mousemove', ({ latlng }: LeafletMouseEvent) => this.drawing?.lead(latlng));
    this.map.on('click', ({ latlng }: LeafletMouseEvent) => {
      if (this.drawing) {
        this.drawing.add(latlng);
        this.events.lineGrown();
      } else this.events.pressed(isOnGround(latlng) ? positionOf(latlng) : undefined);
    });
    this.map.on('dblclick', ({ latlng, originalEvent }: LeafletMouseEvent) => {
      if (this.drawing) return this.endLine();
      const isBeside = !(originalEvent.target as Element).closest('.leaflet-interactive');
      if (isBeside && isOnGround(latlng)) this.events.pressedTwice(positionOf(latlng));
    });
  }
  private addLine({ id, color, points, isButton }: MapLine): void {
    const places = points.filter(isOnMap).map(placeOf);
    this.lines.addLayer(new Polyline(places, { color, weight: 5, className: 'map-line', interactive: false }));
    if (!isButton) return;
    // A finger needs more than the line's own width.
    const edge = new Polyline(places, { className: 'map-line-edge', weight: 24, opacity: 0 });
    this.lines.addLayer(edge.on('click', () => this.events.linePressed(id)));
  }
  private markerFor(place: MapMarker): Marker {
    const known = this.markers.get(place.id);
    if (known && lookOf(known.place) === lookOf(place)) {
      const hasMoved = !known.marker.getLatLng().equals(placeOf(place));
      return hasMoved ? known.marker.setLatLng(placeOf(place)) : known.marker;
    }
    known?.marker.remove();
    const marker = markerOf(place, () => this.events.chosen(place.id)).addTo(this.map);
    const settle = () => {
      const point = marker.getLatLng();
      if (!this.picture || this.picture.contains(point)) this.events.moved(positionOf(point));
      else marker.setLatLng(placeOf(this.markers.get(place.id)!.place));
    };
    marker.on('keydown', ({ originalEvent }) => {
      const step = place.isMovable && STEPS[originalEvent.key];
      if (!step) return;
      originalEvent.preventDefault(); // the page stays where it is
      marker.setLatLng(this.map.unproject(this.map.project(marker.getLatLng()).add(step)));
      settle();
    });
    return marker.on('dragend', settle);
  }

  /** A box around the middle of the world, by its size there at zoom 0. */
  private boxOf(width: number, height: number): LatLngBounds {
    const [x, y] = [width / 2, height / 2];
    const corner = (side: 1 | -1) => this.map.unproject([128 + side * x, 128 - side * y], 0);
    return new LatLngBounds(corner(-1), corner(1));
  }
  private keepWithin(box: LatLngBounds): void {
    this.map.on('moveend', () => {
      const { lat, lng } = this.map.getCenter();
      // The map stands on whole pixels, a little beside the edge that it was sent to.
      if (box.pad(0.01).contains([lat, lng])) return;
      const between = (least: number, value: number, most: number) => Math.min(Math.max(least, value), most);
      this.map.panTo([between(box.getSouth(), lat, box.getNorth()), between(box.getWest(), lng, box.getEast())]);
    });
  }

  private fit(area: LatLngBounds, zoom: number): void {
    // Hidden, it has no size to fit anything into.
    const isHidden = !this.host.clientWidth;
    if (!isHidden) this.map.fitBounds(area, { ...this.readPadding(), maxZoom: zoom, animate: false });
    this.shown = { area, zoom, isHidden, view: this.readView() };
  }
  private readPadding(): FitBoundsOptions {
    const { clientWidth: width, clientHeight: height } = this.host;
    if (this.slope) {
      // A picture fills the map. A wide one leaves height over on a phone: it lies below the buttons as far as it can, with
      // room for the markers at its lower edge.
      const free = height - width * this.slope;
      return { paddingTopLeft: [0, Math.max(0, Math.min(2 * BUTTONS.height - free, free - 2 * MARGIN))] };
    }
    // Markers stand between the buttons, or below them where that leaves more room: on a phone.
    const [x, y] = height > width ? [MARGIN, MARGIN + BUTTONS.height] : [MARGIN + BUTTONS.width, MARGIN];
    return { paddingTopLeft: [x, y], paddingBottomRight: [x, MARGIN] };
  }
  private readView(): string {
    return `${this.map.getCenter()} ${this.map.getZoom()}`;
  }
  /** Until somebody moves the map, it shows all it was made for, however large it becomes. */
  private onResized(): void {
    const { clientWidth: width, clientHeight: height } = this.host;
    const { shown } = this;
    // It hears of the size with which it begins, too: all that is drawn would be placed anew.
    const isKnown = !shown?.isHidden && this.map.getSize().equals([width, height]);
    if (!width || isKnown) return;
    const isUntouched = shown?.view === this.readView();
    this.map.invalidateSize({ animate: false });
    if (isUntouched) this.fit(shown.area, shown.zoom);
  }
}
