import { DivIcon, LatLngBounds, type LatLngTuple, Map as Leaflet, Marker, TileLayer } from 'leaflet';
import type { MapMarker, Position } from './map-marker';

interface Events {
  /** A marker was pressed. */
  readonly chosen: (id: MapMarker['id']) => void;
  /** The map was pressed beside its markers. */
  readonly pressed: (position: Position) => void;
  readonly moved: (position: Position) => void;
}
const placeOf = ({ latitude, longitude }: Position): LatLngTuple => [latitude, longitude];
/** Room around the markers, for their own size. */
const MARGIN = 24;
const CLOSEST = 16;

/** All that is known of the map library: the component loads this file when a map shows. */
export class LeafletMap {
  private readonly map: Leaflet;
  private readonly layer = new TileLayer('', { maxZoom: 19 });
  private readonly resized: ResizeObserver;
  private markers = new Map<MapMarker['id'], Marker>();

  constructor(
    host: HTMLElement,
    start: Position & { readonly zoom: number },
    private readonly events: Events,
  ) {
    this.map = new Leaflet(host, { zoomControl: false, attributionControl: false, worldCopyJump: true });
    this.map.setView(placeOf(start), start.zoom);
    this.map.on('click', ({ latlng }) => this.events.pressed({ latitude: latlng.lat, longitude: latlng.lng }));
    this.layer.addTo(this.map);
    // It sees only the window's changes by itself. Hidden, it keeps its place.
    this.resized = new ResizeObserver(() => host.clientWidth && this.map.invalidateSize({ animate: false }));
    this.resized.observe(host);
  }

  setTiles(address: string): void {
    this.layer.setUrl(address);
  }
  /** The same places keep the map where it is; with others it shows them all. */
  show(places: readonly MapMarker[], zoom = CLOSEST): void {
    const before = [...this.markers.keys()].join();
    for (const marker of this.markers.values()) marker.remove();
    this.markers = new Map(places.map((place) => [place.id, this.markerOf(place).addTo(this.map)]));
    if (!places.length) return;
    const bounds = new LatLngBounds(places.map(placeOf));
    if ([...this.markers.keys()].join() !== before) {
      this.map.fitBounds(bounds, { padding: [MARGIN, MARGIN], maxZoom: zoom, animate: false });
    } else if (places.length === 1 && !this.map.getBounds().contains(bounds)) {
      this.map.panTo(bounds.getCenter());
    }
  }
  choose(chosen: MapMarker['id'] | undefined): void {
    for (const [id, marker] of this.markers) {
      marker.setZIndexOffset(id === chosen ? 1000 : 0);
      marker.getElement()?.classList.toggle('active', id === chosen);
    }
  }
  /** Moves the map until the marker stands free above what covers the lower edge. */
  reveal(id: MapMarker['id'], covered: number): void {
    const marker = this.markers.get(id);
    if (!marker) return;
    this.map.panInside(marker.getLatLng(), {
      paddingTopLeft: [MARGIN, MARGIN],
      paddingBottomRight: [MARGIN, covered + MARGIN],
    });
  }
  zoomBy(steps: number): void {
    this.map.setZoom(this.map.getZoom() + steps);
  }
  remove(): void {
    this.resized.disconnect();
    this.map.remove();
  }

  private markerOf(place: MapMarker): Marker {
    const marker = new Marker(placeOf(place), {
      title: place.name,
      draggable: !!place.isMovable,
      // Its size is the stylesheet's.
      icon: new DivIcon({ className: 'map-marker', iconSize: undefined, html: signOf(place) }),
    });
    marker.on('click', () => this.events.chosen(place.id));
    marker.on('dragend', () => {
      const { lat, lng } = marker.getLatLng();
      this.events.moved({ latitude: lat, longitude: lng });
    });
    return marker;
  }
}

/** An element: texts of records joined into markup could carry more than a name. */
function signOf({ icon, picture }: MapMarker): HTMLElement {
  if (picture) {
    const image = document.createElement('img');
    image.src = picture;
    image.alt = '';
    return image;
  }
  const glyph = document.createElement('i');
  glyph.className = 'fa';
  glyph.classList.add(...icon.split(/\s+/).filter(Boolean));
  return glyph;
}
