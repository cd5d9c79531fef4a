import { Pipe, type PipeTransform } from '@angular/core';
import { type FieldPath, readField } from './field';

/**
 * A copy of the list in the order of a field: ascending without an order or with "asc", else descending. Items without
 * a value stand last.
 */
export function sortBy<T>(list: readonly T[] | null | undefined, field: FieldPath<T>, order?: string): T[] {
  const direction = !order || order === 'asc' ? 1 : -1;
  const items = (list ?? []).map((item) => {
    const value = readField(item, field) ?? undefined;
    return { item, value, name: isName(value) ? value : undefined };
  });
  // An undefined value equals all others: among them, it would keep them from finding their places.
  const valued = items.filter(({ value }) => value !== undefined);
  const others = items.filter(({ value }) => value === undefined);
  valued.sort((a, b) => direction * (a.name && b.name ? compareNames(a.name, b.name) : compare(a.value, b.value)));
  return [...valued, ...others].map(({ item }) => item);
}
/** As Swedes look a name up: É beside E, and Å, Ä and Ö after Z. Capitals make no difference. */
const { compare: compareNames } = new Intl.Collator('sv', { sensitivity: 'accent' });
/** Texts that begin with a number (dates, say) are compared as they stand. */
const isName = (value: unknown): value is string => typeof value === 'string' && Number.isNaN(parseFloat(value));
function compare(a: unknown, b: unknown): number {
  const [x, y] = [a, b] as [number, number];
  return x < y ? -1 : x > y ? 1 : 0;
}

/** `sortBy` for templates. */
@Pipe({ name: 'sort' })
export class SortPipe implements PipeTransform {
  readonly transform = sortBy;
}
