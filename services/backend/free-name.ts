import type { Json } from '../engine/store.ts';

/** "Booking", "Booking 2", "Booking 3": widgets find records by their names, so a copy needs one of its own. */
export function freeName(name: string, taken: readonly Json[]): string {
  const names = new Set(taken.map((record) => record['name']));
  const start = name.replace(/ \d+$/, '');
  let count = 2;
  while (names.has(`${start} ${count}`)) count++;
  return `${start} ${count}`;
}
