import { shownOptions } from './field-options.ts';
import { CURRENT, type FieldSettings, FieldType, isChoice, isDate } from './field.ts';

/**
 * What a field's value is in an entry that has never answered it. Defaults are typed freely: one that is no number, or
 * none of the options, would go out with the entry while its question looks empty.
 */
export function firstValue(field: FieldSettings, now = new Date()): string {
  const { fieldType, defaultValue } = field;
  if (defaultValue === CURRENT && isDate(field)) {
    return (fieldType === FieldType.Date ? noon(now) : now).toISOString();
  }
  if (fieldType === FieldType.Numeric) {
    const number = defaultValue.trim().replace(',', '.');
    return Number.isNaN(Number(number)) ? '' : number;
  }
  return isChoice(field) && !shownOptions(field, defaultValue).length ? '' : defaultValue;
}
/** A day is kept as its noon, so that people some hours away read the same day. */
function noon(day: Date): Date {
  return new Date(day.getFullYear(), day.getMonth(), day.getDate(), 12);
}
