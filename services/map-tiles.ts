import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { FastifyInstance } from 'fastify';

/** The drawn town lies in the world as if one of its units were a pixel at this zoom. */
const ZOOM = 16;
const TILE = 256;
const CENTRE = { latitude: 58.352, longitude: 11.224, x: 720, y: 480 };
/** From this zoom outwards the whole coast is drawn, without streets. The town lies on its shore. */
const FAR = { from: 11, zoom: 9, x: 1200, y: 738 };

/** The pixel of a place, by default the town's centre, on a map of the whole world, as all web maps count them. */
function worldPoint(
  zoom: number,
  latitude = CENTRE.latitude,
  longitude = CENTRE.longitude,
): readonly [x: number, y: number] {
  const size = TILE * 2 ** zoom;
  const angle = (latitude * Math.PI) / 180;
  return [(longitude / 360 + 0.5) * size, (0.5 - Math.asinh(Math.tan(angle)) / (2 * Math.PI)) * size];
}
/** Where a drawing begins that has the town's centre at the given point. */
function cornerAt(
  zoom: number,
  centre: { readonly x: number; readonly y: number } = CENTRE,
): readonly [left: number, top: number] {
  const [x, y] = worldPoint(zoom);
  return [x - centre.x, y - centre.y];
}

/** Where a point of the drawing lies. */
export function placeOnMap(x: number, y: number): readonly [latitude: number, longitude: number] {
  const size = TILE * 2 ** ZOOM;
  const [left, top] = cornerAt(ZOOM);
  const latitude = Math.atan(Math.sinh((0.5 - (top + y) / size) * 2 * Math.PI)) * (180 / Math.PI);
  return [Number(latitude.toFixed(6)), Number((((left + x) / size - 0.5) * 360).toFixed(6))];
}

/** As seen from above: woods and water are dark, and nothing has a name. */
const FROM_ABOVE: Readonly<Record<string, string>> = {
  '#F3F1EB': '#8E9B6B',
  '#B9D9B4': '#3F6242',
  '#CFE6C6': '#587D4C',
  '#AFD6E2': '#1F4657',
  '#E6E2D8': '#B9755C',
  '#FFE9B0': '#B5B3AC',
};
/** It covers the rest of the town's drawing too. */
const SEA = '<path d="M646 1290L-4000 9000V9e4H9e4V-20000L1790 474V1290Z" fill="#AFD6E2"/>';
type Drawing = Readonly<Record<string, string>>;
function asMapAndFromAbove(roadmap: string): Drawing {
  const satellite = roadmap
    .replace(/<text.*?<\/text>/gs, '')
    .replace(/#[0-9a-f]{6}/gi, (color) => FROM_ABOVE[color.toUpperCase()] ?? color);
  return { roadmap, satellite };
}
let drawn: { readonly town: Drawing; readonly coast: Drawing } | undefined;
function drawings(): NonNullable<typeof drawn> {
  const read = (name: string) => readFileSync(join(import.meta.dirname, `pictures/${name}.svg`), 'utf8');
  return (drawn ??= {
    town: asMapAndFromAbove(read('town-surroundings') + read('town-map') + SEA),
    coast: asMapAndFromAbove(read('coast') + SEA),
  });
}

/** Stands in for a view from the street: a page that shows the spot from close by. */
export function addStreetView(app: FastifyInstance): void {
  app.get<{ Params: { place: string } }>('/street/:place', (request, reply) => {
    const [latitude, longitude] = request.params.place.split(',').map(Number);
    if (!Number.isFinite(latitude) || !Number.isFinite(longitude)) return reply.code(404).send();
    const [x, y] = worldPoint(ZOOM, latitude, longitude);
    const [left, top] = cornerAt(ZOOM);
    const view = [x - left - 80, y - top - 45, 160, 90].join(' ');
    return reply.type('text/html').send(
      `<!doctype html><title>${latitude}, ${longitude}</title>
      <style>body{margin:0} svg{display:block;width:100vw;height:100vh}</style>
      <svg viewBox="${view}" preserveAspectRatio="xMidYMid slice">${drawings().town['satellite']}</svg>`,
    );
  });
}

/** Stands in for a map of the world: the tiles around Strandvik, drawn from one picture. */
export function addMapTiles(app: FastifyInstance): void {
  app.get<{ Params: Record<'kind' | 'z' | 'x' | 'y', string> }>('/tiles/:kind/:z/:x/:y.svg', (request, reply) => {
    const { kind, z, x, y } = request.params;
    const isFar = Number(z) <= FAR.from;
    const drawing = drawings()[isFar ? 'coast' : 'town'][kind];
    const zoom = isFar ? FAR.zoom : ZOOM;
    const [left, top] = cornerAt(zoom, isFar ? FAR : CENTRE);
    const side = TILE * 2 ** (zoom - Number(z));
    const corner = [Number(x) * side - left, Number(y) * side - top];
    if (!drawing || !corner.every(Number.isFinite)) return reply.code(404).send();
    const view = [...corner, side, side].join(' ');
    return reply
      .type('image/svg+xml')
      .header('cache-control', 'max-age=86400')
      .send(
        `<svg xmlns="http://www.w3.org/2000/svg" width="${TILE}" height="${TILE}" viewBox="${view}">${drawing}</svg>`,
      );
  });
}
