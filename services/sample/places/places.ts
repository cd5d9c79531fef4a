import type { Json } from '../../engine/store.ts';
import { lifts } from './lifts.ts';
import { mapRecords } from './map-sample.ts';
import { moorings } from './moorings.ts';
import { charging, outside } from './town-maps.ts';

const tables = [outside, charging, moorings, lifts].flatMap((sample, index) =>
  sample.applet.ids.map((_, language) => mapRecords(sample, index * 2 + language + 1, language)),
);

/** The maps and drawings of the large applets. */
export const places: Record<string, Json[]> = Object.fromEntries(
  Object.keys(tables[0]!).map((name) => [name, tables.flatMap((records) => records[name]!)]),
);
