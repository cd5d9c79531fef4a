import type { Json } from '../../engine/store.ts';
import { associations } from './associations.ts';
import { registerRecords } from './contact-sample.ts';
import { members } from './members.ts';
import { regulars } from './regulars.ts';

const tables = [members, regulars, associations].flatMap((sample) =>
  sample.applet.ids.map((_, language) => registerRecords(sample, language)),
);

/** Registers of the large applets, with their coupons. */
export const contacts: Record<string, Json[]> = Object.fromEntries(
  Object.keys(tables[0]!).map((name) => [name, tables.flatMap((records) => records[name]!)]),
);
