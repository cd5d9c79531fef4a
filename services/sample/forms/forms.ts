import type { Json } from '../../engine/store.ts';
import { booking } from './booking.ts';
import { faults } from './faults.ts';
import { formRecords } from './form-sample.ts';
import { registration } from './registration.ts';

const tables = [booking, registration, faults].flatMap((sample) =>
  sample.applet.ids.map((_, language) => formRecords(sample, language)),
);

/** Forms of the large applets, with what people have answered. */
export const forms: Record<string, Json[]> = Object.fromEntries(
  ['appletobjectforms', 'appletobjectformcontent', 'appletobjectformsubscribers', 'appletobjectformreports'].map(
    (name) => [name, tables.flatMap((records) => records[name]!)],
  ),
);
