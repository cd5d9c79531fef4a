import type { Contact } from './contact.ts';
import { type Field, FieldType, isDate } from './field.ts';

/** The columns of a spreadsheet of contacts; the custom fields follow. Exports write them, imports read them. */
const KEYS = [
  ...['contactNumber', 'name', 'lastName', 'type', 'legalNumber'],
  ...['address', 'zipCode', 'city', 'county', 'countryCode'],
  ...['visitingAddress', 'visitingZipCode', 'visitingCity', 'visitingCounty', 'visitingCountryCode'],
  ...['invoiceAddress', 'invoiceZipCode', 'invoiceCity', 'invoiceCounty', 'invoiceCountryCode'],
  ...['phoneNumber', 'emailAddress', 'homePage', 'latitude', 'longitude', 'note'],
  ...['activationDate', 'inactivationDate', 'inactivationReason', 'createdDate', 'lastModifiedDate'],
] as (keyof Contact)[];
const titleOf = (key: string): string => key[0]!.toUpperCase() + key.slice(1);
export const CONTACT_COLUMNS = KEYS.map((key) => ({ key, title: titleOf(key) }));
/** Set by the services: imports leave these columns alone. */
export const OWN_DATES: readonly string[] = ['createdDate', 'lastModifiedDate'];
export const DATES: readonly string[] = ['activationDate', 'inactivationDate'];
export const NUMBERS: readonly string[] = ['latitude', 'longitude'];

export const PERSON_COLUMNS = [
  ...['ContactNumber', 'Name', 'PhoneNumber', 'EmailAddress', 'Title', 'CreatedDate', 'LastModifiedDate'],
] as const;

/** Why a spreadsheet was refused. It stands beside the refusal's own text, so that each member reads it in their language. */
export interface SheetRefusal {
  readonly Problem: 'noSheet' | 'unknownColumn' | 'noHeading' | 'unreadableCell';
  /** Its heading; its number where it has none. */
  readonly Column?: string | number;
  /** As the spreadsheet counts. */
  readonly Row?: number;
}

/** Each field has a column, also when its name is taken: the later one is called "Name (2)". */
export function fieldColumns(fields: readonly Field[]): { readonly field: Field; readonly title: string }[] {
  const taken = new Set(CONTACT_COLUMNS.map(({ title }) => title));
  return fields.map((field) => {
    const name = field.name.trim();
    let title = name;
    for (let count = 2; taken.has(title); count++) title = `${name} (${count})`;
    taken.add(title);
    return { field, title };
  });
}

/** The columns that hold texts. A sheet has to know them: it would take "070 123" for a number, and its first zero away. */
export function textColumns(fields: readonly Field[]): string[] {
  const others = [...OWN_DATES, ...DATES, ...NUMBERS];
  const standard = CONTACT_COLUMNS.filter(({ key }) => !others.includes(key));
  const custom = fieldColumns(fields).filter(({ field }) => !isDate(field) && field.fieldType !== FieldType.Numeric);
  return [...standard, ...custom].map(({ title }) => title);
}
