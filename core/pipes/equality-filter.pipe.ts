import { Pipe, type PipeTransform } from '@angular/core';
import { readField } from './field';

/** The items whose field equals a value, a number also its text. Zero and other empty values keep all. */
@Pipe({ name: 'filter' })
export class EqualityFilterPipe implements PipeTransform {
  transform<T>(list: readonly T[] | null | undefined, field: string, value: unknown): readonly T[] {
    if (!list) return [];
    return value ? list.filter((item) => String(readField(item, field) ?? '') === String(value)) : list;
  }
}
