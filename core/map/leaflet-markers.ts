import { DivIcon, type LatLngTuple, Marker, type Point } from 'leaflet';
import type { MapMarker, Position } from './map-marker';

export const placeOf = ({ latitude, longitude }: Position): LatLngTuple => [latitude, longitude];

/** Two of the same look can be one marker that has moved. */
export const lookOf = ({ name, icon, color, picture, isMovable }: MapMarker): string =>
  JSON.stringify([name, icon, color, picture, isMovable]);

const { _setPos } = Marker.prototype as unknown as { _setPos(this: Marker, point: Point): void };
/** The library moves markers in depth: each would be a layer of its own, and a thousand of them stop a phone. */
class FlatMarker extends Marker {
  protected _setPos(point: Point): void {
    _setPos.call(this, point);
    this.getElement()!.style.transform = `translate(${point.x}px, ${point.y}px)`;
  }
}

export function markerOf(place: MapMarker, choose: () => void): Marker {
  const marker = new FlatMarker(placeOf(place), {
    title: place.name,
    draggable: !!place.isMovable,
    autoPan: true,
    // Its size is the stylesheet's.
    icon: new DivIcon({ className: 'map-marker', iconSize: undefined, html: signOf(place) }),
  });
  marker.on('add', () => {
    const element = marker.getElement()!;
    element.style.setProperty('--mark', place.color ?? null);
    if (place.isMovable) element.setAttribute('aria-keyshortcuts', 'ArrowUp ArrowDown ArrowLeft ArrowRight');
  });
  marker.on('click', choose);
  marker.on('keypress', ({ originalEvent }) => originalEvent.key === 'Enter' && choose());
  return marker;
}

export const ownMarker = (position: Position): Marker =>
  new Marker(placeOf(position), {
    interactive: false,
    keyboard: false,
    zIndexOffset: -1000,
    icon: new DivIcon({ className: 'own-position', iconSize: undefined }),
  });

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
