import { formatDate } from '@angular/common';
import { inject, LOCALE_ID, Pipe, type PipeTransform } from '@angular/core';
import { type Field, FieldType, isChoice, isDate } from '@velko/records/field';
import { shownOptions } from '@velko/records/field-options';

/**
 * An answer as people read it: {{ value | fieldText: field }}. `keepsIds` is for records that keep the ids of choices.
 */
@Pipe({ name: 'fieldText' })
export class FieldTextPipe implements PipeTransform {
  private readonly locale = inject(LOCALE_ID);
  private readonly isSwedish = document.documentElement.lang.startsWith('sv');

  transform(value: string | null | undefined, field: Field, keepsIds = false): string {
    if (!value) return '';
    if (isDate(field)) return this.writeDate(value, field.fieldType === FieldType.DateTime);
    if (field.fieldType === FieldType.Numeric && this.isSwedish) return value.replace('.', ','); // as it was typed
    if (!keepsIds || !isChoice(field)) return value;
    return shownOptions(field, value)
      .map(({ text }) => text)
      .join(', ');
  }

  /** What is no date stands as it is: one odd answer must not take a whole list away. */
  private writeDate(value: string, hasTime: boolean): string {
    if (Number.isNaN(Date.parse(value))) return value;
    const day = formatDate(value, 'shortDate', this.locale);
    return hasTime && value.length > 'YYYY-MM-DD'.length
      ? `${day} ${formatDate(value, 'shortTime', this.locale)}`
      : day;
  }
}
