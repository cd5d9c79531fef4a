import type { Json } from '../../engine/store.ts';
import { quayShop } from './quay-shop.ts';
import { shopRecords } from './shop-sample.ts';

const tables = quayShop.applet.ids.map((_, language) => shopRecords(quayShop, language));

/** The café's shop, with what can be booked and what has been ordered. */
export const shops: Record<string, Json[]> = Object.fromEntries(
  Object.keys(tables[0]!).map((name) => [name, tables.flatMap((records) => records[name]!)]),
);
