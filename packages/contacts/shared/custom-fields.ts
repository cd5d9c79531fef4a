import type { Contact, ContactRegister } from '@velko/records/contact';
import type { FieldGroup, FieldValue } from '@velko/records/field';
import { readFieldGroups, readValues } from '@velko/records/field-records';

// The API calls a register's custom fields its classification, and what a contact has in them the content of that.

export const customFieldGroups = ({ classifications }: Pick<ContactRegister, 'classifications'>): FieldGroup[] =>
  readFieldGroups('classification', classifications?.[0]?.fieldGroups);

type Held = Pick<Contact, 'classificationContent' | 'filesBaseUrl'>;
export const customValues = ({ classificationContent }: Held): FieldValue[] =>
  readValues('classification', classificationContent?.values);
/** Where the files among them lie. */
export const customFilesUrl = ({ classificationContent, filesBaseUrl }: Held): string | null | undefined =>
  classificationContent?.filesBaseUrl ?? filesBaseUrl;
