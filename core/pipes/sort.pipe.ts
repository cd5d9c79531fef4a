import { Pipe, type PipeTransform } from '@angular/core';
import { type FieldPath, readField } from './field';

/**
 * A copy of the list in the order of a field: ascending without an order or with "asc", else descending. Items without
 * a value stand last.
 */
export function sortBy<T>(list: readonly T[] | null | undefined, field: FieldPath<T>, order?: string): T[] {
  const direction = !order || order === 'asc' ? 1 : -1;
  const items = (list ?? []).map((item) => ({ item, value: readField(item, field) ?? undefined }));
  // An undefined value equals all others: among them, it would keep them from finding their places.
  const valued = items.filter(({ value }) => value !== undefined);
  const others = items.filter(({ value }) => value === undefined);
  return [...valued.sort((a, b) => direction * compare(a.value, b.value)), ...others].map(({ item }) => item);
}

function compare(a: unknown, b: unknown): number {
  // Texts that begin with a number (dates, say) are compared as they stand.
  const isPlain = [a, b].every((value) => typeof value === 'string' && value && Number.isNaN(parseFloat(value)));
  const [x, y] = (isPlain ? [String(a).toLowerCase(), String(b).toLowerCase()] : [a, b]) as [number, number];
  return x < y ? -1 : x > y ? 1 : 0;
}

/** `sortBy` for templates. */
@Pipe({ name: 'sort' })
export class SortPipe implements PipeTransform {
  readonly transform = sortBy;
}
