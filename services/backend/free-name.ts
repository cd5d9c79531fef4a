import type { Json } from '../engine/store.ts';

/**
 * "Booking", "Booking 2", "Booking 3": widgets find records by their names, so a copy needs one of its own. What stands in
 * other projects may be called the same.
 */
export function freeName({ name, systemTags = null }: Json, others: readonly Json[]): string {
  const near = others.filter((record) => (record['systemTags'] ?? null) === systemTags);
  const names = new Set(near.map((record) => record['name']));
  const start = String(name).replace(/ \d+$/, '');
  let count = 2;
  while (names.has(`${start} ${count}`)) count++;
  return `${start} ${count}`;
}
