import { fieldOptions, readChoices } from './field-options.ts';
import { CURRENT, type FieldSettings, FieldType, isChoice, isDate } from './field.ts';

/**
 * What a field's value is in an entry that has never answered it. Defaults are typed freely: one that is no number, or
 * none of the options, would go out with the entry while its question looks empty.
 */
export function firstValue(field: FieldSettings, now = new Date(), keepsIds = false): string {
  const { fieldType, defaultValue } = field;
  if (defaultValue === CURRENT && isDate(field)) {
    return (fieldType === FieldType.Date ? noon(now) : now).toISOString();
  }
  if (isDate(field)) return writtenMoment(defaultValue);
  if (fieldType === FieldType.Numeric) {
    const number = defaultValue.trim().replace(',', '.');
    return Number.isNaN(Number(number)) ? '' : number;
  }
  return isChoice(field) ? defaultChoices(field, keepsIds) : defaultValue;
}
/** The options of the default, whether it names them by "Good", "5" or "Good=5", as the record keeps them. */
function defaultChoices(field: FieldSettings, keepsIds: boolean): string {
  const options = fieldOptions(field);
  const isMultiple = field.fieldType === FieldType.MultipleChoice;
  const known = options.flatMap(({ entry, text, id }) => [entry, text, id]);
  const names = isMultiple ? readChoices(field.defaultValue, known) : [field.defaultValue];
  // One option's text may be another one's id.
  const chosen = names.map(
    (name) =>
      options.find(({ entry }) => entry === name) ??
      options.find(({ text }) => text === name) ??
      options.find(({ id }) => id === name),
  );
  return options
    .filter((option) => chosen.includes(option))
    .map(({ entry, id }) => (keepsIds ? id : entry))
    .join(',');
}
/** A time is kept as a point in time: whoever reads "18:00" elsewhere would take it for his own. */
function writtenMoment(text: string): string {
  const moment = new Date(text.replace(' ', 'T'));
  if (!/^\d{4}-\d\d-\d\d/.test(text) || Number.isNaN(moment.getTime())) return '';
  return text.length > 'YYYY-MM-DD'.length ? moment.toISOString() : text;
}
/** A day is kept as its noon, so that people some hours away read the same day. */
function noon(day: Date): Date {
  return new Date(day.getFullYear(), day.getMonth(), day.getDate(), 12);
}
