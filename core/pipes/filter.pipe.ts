import { Pipe, type PipeTransform } from '@angular/core';
import { type FieldPath, readField } from './field';

/** The items whose field equals a value, or begins with it; case does not matter. An empty value keeps all. */
function filterBy<T>(
  list: readonly T[] | null | undefined,
  field: FieldPath<T>,
  value: unknown,
  isPrefix = false,
): readonly T[] {
  if (!list) return [];
  if (value === undefined || value === null || value === '' || (Array.isArray(value) && !value.length)) return list;
  const wanted = String(value).toLowerCase();
  return list.filter((item) => {
    const found = readField(item, field);
    if (found === undefined || found === null) return false;
    const text = String(found).toLowerCase();
    return isPrefix ? text.startsWith(wanted) : text === wanted;
  });
}

/** What a list's search box leaves of it: the items whose field begins with what is typed. */
export const searchBy = <T>(list: readonly T[], field: FieldPath<T>, typed: string): readonly T[] =>
  filterBy(list, field, typed.trim(), true);

@Pipe({ name: 'filter' })
export class FilterPipe implements PipeTransform {
  readonly transform = filterBy;
}
