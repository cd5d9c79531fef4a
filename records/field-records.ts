import type { FilterRule, FilterType } from './field-filter.ts';
import { type Field, type FieldGroup, type FieldSettings, FieldType, type FieldValue } from './field.ts';

/**
 * Forms and the contacts' custom fields keep the same records under names of their own: "appletObjectFormFieldId",
 * "classificationFieldId". Here one turns into the other.
 */
type FieldOwner = 'appletObjectForm' | 'classification';

export type StoredField<O extends FieldOwner> = Record<`${O}FieldId` | `${O}FieldGroupId`, number> & {
  [K in keyof FieldSettings]?: (K extends 'predefinedValues' ? string : FieldSettings[K]) | null;
};
export type StoredFieldGroup<O extends FieldOwner> = Record<`${O}Id` | `${O}FieldGroupId`, number> & {
  name: string;
  sortOrder: number | null;
  fields?: StoredField<O>[];
};
export type StoredValue<O extends FieldOwner> = Record<`${O}ContentValueId` | `${O}FieldId`, number> & {
  value: string | number | null;
};
/** A rule as lists of them are kept, as JSON text. */
export interface ContentFilterRule<O extends FieldOwner = 'appletObjectForm'> {
  term: string;
  filterType: FilterType;
  field: Record<`${O}FieldId`, number> & { fieldType: FieldType };
}

const EMPTY: FieldSettings = {
  name: '',
  description: '',
  fieldType: FieldType.Text,
  isRequired: false,
  predefinedValues: [],
  minCharCount: null,
  maxCharCount: null,
  minValue: null,
  maxValue: null,
  sortOrder: null,
  rssField: 0,
  isHidden: false,
  isList: false,
  isSearchable: false,
  defaultValue: '',
};

export function newField(fieldId: number, settings: Partial<FieldSettings>): Field {
  return { ...EMPTY, ...settings, fieldId };
}

/** Options are stored and typed as "Inside;Outside". */
export const readOptions = (text: string | null | undefined): string[] => (text ? text.split(';') : []);

export function readField<O extends FieldOwner>(owner: O, stored: StoredField<O>): Field {
  const given = stored as Partial<FieldSettings>;
  const settings = Object.entries(EMPTY).map(([key, empty]) => [key, given[key as keyof FieldSettings] ?? empty]);
  const predefinedValues = readOptions(stored.predefinedValues);
  return newField(stored[`${owner}FieldId`], { ...Object.fromEntries(settings), predefinedValues });
}
export function readFieldGroups<O extends FieldOwner>(
  owner: O,
  groups: readonly StoredFieldGroup<O>[] | null | undefined,
): FieldGroup[] {
  return (groups ?? []).map((group) => ({
    fieldGroupId: group[`${owner}FieldGroupId`],
    name: group.name,
    sortOrder: group.sortOrder,
    fields: (group.fields ?? []).map((field) => readField(owner, field)),
  }));
}
/** The whole design of a form or of a register's custom fields, as it is sent: new groups and fields carry the id 0. */
export function writeFieldGroups<O extends FieldOwner>(
  owner: O,
  ownerId: number,
  groups: readonly FieldGroup[],
): StoredFieldGroup<O>[] {
  return groups.map(({ fieldGroupId, name, sortOrder, fields }) => {
    const groupId = Math.max(0, fieldGroupId);
    const stored = fields.map(({ fieldId, predefinedValues, ...settings }) => ({
      [`${owner}FieldGroupId`]: groupId,
      [`${owner}FieldId`]: Math.max(0, fieldId),
      ...settings,
      predefinedValues: predefinedValues.join(';'),
    }));
    const ids = { [`${owner}FieldGroupId`]: groupId, [`${owner}Id`]: ownerId };
    return { ...ids, name, sortOrder, fields: stored } as unknown as StoredFieldGroup<O>;
  });
}
export function readValues<O extends FieldOwner>(
  owner: O,
  values: readonly StoredValue<O>[] | null | undefined,
): FieldValue[] {
  return (values ?? []).map((stored) => ({
    fieldId: stored[`${owner}FieldId`],
    valueId: stored[`${owner}ContentValueId`],
    value: String(stored.value ?? ''),
  }));
}
export function readRules<O extends FieldOwner>(
  owner: O,
  rules: readonly ContentFilterRule<O>[] | null | undefined,
): FilterRule[] {
  return (rules ?? []).map(({ term, filterType, field }) => ({
    term: term ?? '',
    filterType,
    fieldId: Number(field[`${owner}FieldId`]),
    fieldType: field.fieldType,
  }));
}
/** An empty list is kept as none. */
export function writeRules<O extends FieldOwner>(
  owner: O,
  rules: readonly FilterRule[],
): ContentFilterRule<O>[] | null {
  if (!rules.length) return null;
  return rules.map(({ term, filterType, fieldId, fieldType }) => ({
    term,
    filterType,
    field: { [`${owner}FieldId`]: fieldId, fieldType } as ContentFilterRule<O>['field'],
  }));
}
