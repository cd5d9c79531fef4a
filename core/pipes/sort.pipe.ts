import { Pipe, type PipeTransform } from '@angular/core';
import { readField } from './field';

/** A copy of the list in the order of a field: ascending without an order or with "asc", else descending. */
@Pipe({ name: 'sort' })
export class SortPipe implements PipeTransform {
  transform<T>(list: readonly T[] | null | undefined, field: string, order?: string): T[] {
    const direction = !order || order === 'asc' ? 1 : -1;
    return list?.toSorted((a, b) => direction * compare(readField(a, field), readField(b, field))) ?? [];
  }
}

function compare(a: unknown, b: unknown): number {
  // Texts that begin with a number (dates, say) are compared as they stand.
  const isPlain = a && b && Number.isNaN(parseFloat(String(a))) && Number.isNaN(parseFloat(String(b)));
  const [x, y] = (isPlain ? [String(a).toLowerCase(), String(b).toLowerCase()] : [a, b]) as [number, number];
  return x < y ? -1 : x > y ? 1 : 0;
}
