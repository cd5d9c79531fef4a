import type { Json } from '../engine/store.ts';

/**
 * Its own name, or "Booking 2", "Booking 3" where that is taken: widgets find records by their names, and so do people.
 * What stands in other projects may be called the same.
 */
export function freeName({ name, systemTags = null }: Json, others: readonly Json[]): string {
  const near = others.filter((record) => (record['systemTags'] ?? null) === systemTags);
  const names = new Set(near.map((record) => record['name']));
  const start = String(name).replace(/ \d\d?$/, ''); // four digits are a year
  let free = String(name);
  for (let count = 2; names.has(free); count++) free = `${start} ${count}`;
  return free;
}
