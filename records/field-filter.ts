import { type Field, type FieldGroup, fieldsOf, FieldType, isChoice, isDate } from './field.ts';
import { chosenOptions } from './field-options.ts';

export const FilterType = { Equal: '=', NotEqual: '!=', Empty: '=<empty>', NotEmpty: '!=<empty>' } as const;
export type FilterType = (typeof FilterType)[keyof typeof FilterType];

/** One test of an entry's answers. A list has one rule for each field at most; all of them must hold. */
export interface FilterRule {
  readonly fieldId: number;
  readonly fieldType: FieldType;
  readonly filterType: FilterType;
  /** A text, the ids of options joined by ",", or the midnight with which a day begins. */
  readonly term: string;
}

const DAY_MS = 24 * 60 * 60 * 1000;
const DAY_ALONE = /^\d{4}-\d\d-\d\d$/;

/** Whether a search has any field to offer: without one its panel would be empty. */
export const hasSearchFields = (groups: readonly FieldGroup[], showsHidden = true): boolean =>
  fieldsOf(groups).some(({ isSearchable, isHidden }) => isSearchable && (!isHidden || showsHidden));

/**
 * Whether an answer passes a rule. Screens and services both ask here. A search finds texts by their beginning, stored
 * rules want them whole.
 */
export function matches(rule: FilterRule, field: Field, value: string, isSearch = false): boolean {
  switch (rule.filterType) {
    case FilterType.Empty:
      return !value;
    case FilterType.NotEmpty:
      return !!value;
    case FilterType.NotEqual:
      return !isEqual(rule.term, field, value, isSearch);
    default:
      return isEqual(rule.term, field, value, isSearch);
  }
}
function isEqual(term: string, field: Field, value: string, isSearch: boolean): boolean {
  if (!term || !value) return term === value;
  if (isDate(field)) return isOnDay(value, term);
  if (isChoice(field)) {
    const chosen = chosenOptions(field, value);
    return chosenOptions(field, term).every(({ entry }) => chosen.some((option) => option.entry === entry));
  }
  if (isSearch) return value.startsWith(term);
  return value === term || (field.fieldType === FieldType.Numeric && Number(value) === Number(term));
}
function isOnDay(value: string, midnight: string): boolean {
  // A day without a time would be read as midnight in Greenwich, and belong to the day before west of it.
  const passed = Date.parse(DAY_ALONE.test(value) ? `${value}T12:00Z` : value) - Date.parse(midnight);
  return passed >= 0 && passed < DAY_MS;
}

/**
 * The entries that pass all rules. A rule whose field has been deleted lets none pass: without it all would show that it
 * kept back. `valueOf` gives an entry's answer, '' for none.
 */
export function filterEntries<T>(
  entries: readonly T[],
  rules: readonly FilterRule[] | null | undefined,
  fields: readonly Field[],
  valueOf: (entry: T, fieldId: number) => string,
  isSearch = false,
): readonly T[] {
  if (!rules?.length) return entries;
  const tests = rules.map((rule) => ({ rule, field: fields.find(({ fieldId }) => fieldId === rule.fieldId) }));
  return entries.filter((entry) =>
    tests.every(({ rule, field }) => field && matches(rule, field, valueOf(entry, field.fieldId), isSearch)),
  );
}
