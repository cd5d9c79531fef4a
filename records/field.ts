/** What a field takes. Forms and the contacts' custom fields know the same ten kinds. */
export const FieldType = {
  Text: 1,
  MultiLineText: 2,
  Email: 3,
  Url: 4,
  Numeric: 5,
  Date: 6,
  DateTime: 7,
  SingleChoice: 8,
  MultipleChoice: 9,
  File: 10,
} as const;
export type FieldType = (typeof FieldType)[keyof typeof FieldType];

/** One question, as its designer has set it up. A limit of 0 or null is none. */
export interface FieldSettings {
  name: string;
  /** Help for whoever answers: a text, or the address of a page, a picture or a film. */
  description: string;
  fieldType: FieldType;
  isRequired: boolean;
  /** The options of a choice: "Inside", or with an id "Excellent=5". */
  predefinedValues: string[];
  minCharCount: number | null;
  maxCharCount: number | null;
  minValue: number | null;
  maxValue: number | null;
  sortOrder: number | null;
  /** The part of a feed's item that the answer fills: 0 for none. */
  rssField: number;
  isHidden: boolean;
  isList: boolean;
  isSearchable: boolean;
  /** What a new entry begins with; "$current" is the moment at which it is begun. */
  defaultValue: string;
}
export interface Field extends FieldSettings {
  /** Below 0 until the field is stored. */
  fieldId: number;
}
export interface FieldGroup {
  /** Below 0 until the group is stored. */
  fieldGroupId: number;
  name: string;
  sortOrder: number | null;
  fields: Field[];
}
/** The answer to one field. */
export interface FieldValue {
  readonly fieldId: number;
  /** 0 until the value is stored. */
  readonly valueId: number;
  readonly value: string;
}

/** The default that stands for the moment at which an entry is begun. */
export const CURRENT = '$current';

export const isDate = ({ fieldType }: Pick<FieldSettings, 'fieldType'>): boolean =>
  fieldType === FieldType.Date || fieldType === FieldType.DateTime;
export const isChoice = ({ fieldType }: Pick<FieldSettings, 'fieldType'>): boolean =>
  fieldType === FieldType.SingleChoice || fieldType === FieldType.MultipleChoice;

/** A copy in the order of `sortOrder`; those that are equal stay as they came. */
export function inOrder<T extends { readonly sortOrder: number | null }>(items: readonly T[]): T[] {
  return items.toSorted((a, b) => Number(a.sortOrder) - Number(b.sortOrder));
}
export const fieldsOf = (groups: readonly FieldGroup[]): Field[] =>
  inOrder(groups).flatMap(({ fields }) => inOrder(fields));

export type FieldProblem = 'required' | 'length' | 'range' | 'format';

const EMAIL = /^[\w.!#$%&'*+/=?^`{|}~-]+@[a-z\d](?:[a-z\d-]*[a-z\d])?(?:\.[a-z\d](?:[a-z\d-]*[a-z\d])?)*$/i;
const URL = /^(ftp|https?):\/\/\S+$/;

/** What is wrong with a value. An empty one, or one of blanks, is only ever missing, and never where there is nothing to choose from. */
export function fieldProblems(field: FieldSettings, value: string): FieldProblem[] {
  if (!value.trim())
    return field.isRequired && !(isChoice(field) && !field.predefinedValues.length) ? ['required'] : [];
  const { fieldType, minCharCount, maxCharCount, minValue, maxValue } = field;
  const problems: FieldProblem[] = [];
  if ((minCharCount && value.length < minCharCount) || (maxCharCount && value.length > maxCharCount)) {
    problems.push('length');
  }
  // Negated, so that what is no number fails too.
  if ((minValue && !(Number(value) >= minValue)) || (maxValue && !(Number(value) <= maxValue))) problems.push('range');
  const format = fieldType === FieldType.Email ? EMAIL : fieldType === FieldType.Url ? URL : undefined;
  if (format && !format.test(value)) problems.push('format');
  return problems;
}
