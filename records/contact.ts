import type { StoredFieldGroup, StoredValue } from './field-records.ts';
import { readSettings } from './layout-template.ts';

export const ContactType = { Person: 1, Company: 2 } as const;
export type ContactType = (typeof ContactType)[keyof typeof ContactType];

/** A list of people or companies, with custom fields. */
export interface ContactRegister {
  contactRegisterId: number;
  contactRegisterGuid: string;
  appletGuid: string;
  name: string;
  /** JSON text. */
  settings?: ContactRegisterSettings | string | null;
  /** One at most. */
  classifications?: Classification[];
  createdDate?: string;
  lastModifiedDate?: string;
}

/** The standard fields that a register can name in its own words, and all but the number switch off. */
export type OptionalContactField =
  'ContactNumber' | 'Image' | 'ActivationDate' | 'InactivationDate' | 'InactivationReason';
export interface ContactRegisterSettings {
  /** What a register calls its fields. What is missing has its usual name. */
  translations: Partial<Record<OptionalContactField, string>>;
  UseImage: boolean;
  UseActivationDate: boolean;
  UseInactivationDate: boolean;
  UseInactivationReason: boolean;
}
export function registerSettings({ settings }: Pick<ContactRegister, 'settings'>): ContactRegisterSettings {
  const read = readSettings(settings);
  return {
    translations: read.translations ?? {},
    UseImage: !!read.UseImage,
    UseActivationDate: !!read.UseActivationDate,
    UseInactivationDate: !!read.UseInactivationDate,
    UseInactivationReason: !!read.UseInactivationReason,
  };
}

/** The custom fields of a register's contacts. */
export interface Classification {
  classificationId: number;
  classificationGuid: string;
  contactRegisterId: number;
  name: string;
  createdDate?: string;
  fieldGroups?: StoredFieldGroup<'classification'>[];
}
/** What one contact has in them. */
export interface ClassificationContent {
  classificationContentId: number;
  classificationContentGuid: string;
  classificationId: number;
  contactId: number;
  /** Where its files lie. */
  filesBaseUrl?: string | null;
  values?: StoredValue<'classification'>[];
}

type AddressPart = 'Address' | 'ZipCode' | 'City' | 'County' | 'CountryCode';
type Addresses = Partial<
  Record<Uncapitalize<AddressPart> | `${'visiting' | 'invoice'}${AddressPart}`, string | number | null>
>;
/** A person or a company of a register. People without rights on contacts get only a part of it. */
export interface Contact extends Addresses {
  contactId: number;
  contactGuid: string;
  contactRegisterId?: number;
  contactRegisterGuid?: string;
  contactNumber?: string | number | null;
  /** A person's first name. */
  name?: string | null;
  lastName?: string | null;
  type?: ContactType | null;
  legalNumber?: string | null;
  phoneNumber?: string | null;
  emailAddress?: string | null;
  homePage?: string | null;
  note?: string | null;
  tags?: string | null;
  isActive?: boolean | null;
  activationDate?: string | null;
  inactivationDate?: string | null;
  inactivationReason?: string | null;
  latitude?: number | null;
  longitude?: number | null;
  /** A file's name below `filesBaseUrl`, or a whole address. */
  imageFilePath?: string | null;
  filesBaseUrl?: string | null;
  classificationContentId?: number | null;
  classificationContent?: ClassificationContent | null;
  createdDate?: string;
  lastModifiedDate?: string;
}
/** "Elias Ek"; companies have no last name. */
export function contactName({ type, name, lastName }: Pick<Contact, 'type' | 'name' | 'lastName'>): string {
  return [name, Number(type) !== ContactType.Company && lastName].filter(Boolean).join(' ');
}

/** The three addresses of a contact, each with the names of its parts. */
export const ADDRESSES = {
  mailAddress: ['address', 'zipCode', 'city', 'county', 'countryCode'],
  visitingAddress: ['visitingAddress', 'visitingZipCode', 'visitingCity', 'visitingCounty', 'visitingCountryCode'],
  invoiceAddress: ['invoiceAddress', 'invoiceZipCode', 'invoiceCity', 'invoiceCounty', 'invoiceCountryCode'],
} as const satisfies Record<string, readonly (keyof Contact)[]>;
export type AddressKind = keyof typeof ADDRESSES;
export const ADDRESS_KINDS = Object.keys(ADDRESSES) as AddressKind[];

/** Somebody to talk to at a contact, perhaps with access to the applet. */
export interface ContactPerson {
  contactPersonId: number;
  contactPersonGuid: string;
  contactId: number;
  appletGuid: string;
  name: string;
  title?: string | null;
  /** The access through which the person finds the contact in the app. */
  appletUserGuid?: string | null;
  phoneNumber?: string | null;
  emailAddress?: string | null;
  createdDate?: string;
  lastModifiedDate?: string;
}
export interface ContactNote {
  contactNoteId: number;
  contactNoteGuid: string;
  contactId: number;
  appletGuid: string;
  text: string;
  targetAppletObjectGuid?: string | null;
  createdDate?: string;
}
