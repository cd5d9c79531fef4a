import { Pipe, type PipeTransform } from '@angular/core';
import { readField } from './field';

/** The items whose field equals a value, or begins with it; case does not matter. An empty value keeps all. */
@Pipe({ name: 'filter' })
export class FilterPipe implements PipeTransform {
  transform<T>(list: readonly T[] | null | undefined, field: string, value: unknown, isPrefix = false): readonly T[] {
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
}
