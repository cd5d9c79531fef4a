import type { Json } from '../../engine/store.ts';
import { kitchen } from './kitchen.ts';
import { plannerRecords } from './planner-sample.ts';
import { trainers } from './trainers.ts';

const tables = [kitchen, trainers].flatMap((sample) =>
  sample.applet.ids.map((_, language) => plannerRecords(sample, language)),
);

/** What is planned in the café and in the club. */
export const planner: Record<string, Json[]> = Object.fromEntries(
  Object.keys(tables[0]!).map((name) => [name, tables.flatMap((records) => records[name]!)]),
);
