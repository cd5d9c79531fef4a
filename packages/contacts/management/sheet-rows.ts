import type { ExcelRow } from '@velko/core/files/excel.service';
import { type Contact, ContactType } from '@velko/records/contact';
import { CONTACT_COLUMNS, fieldColumns } from '@velko/records/contact-sheet';
import { type Field, FieldType } from '@velko/records/field';
import { fileAddress } from '@velko/records/file-address';
import { customFilesUrl, customValues } from '../shared/custom-fields';

const TYPES: Readonly<Record<number, string>> = { [ContactType.Person]: 'Person', [ContactType.Company]: 'Company' };

/** The rows of a spreadsheet of contacts, as the import reads them again. */
export function contactRows(contacts: readonly Partial<Contact>[], fields: readonly Field[]): ExcelRow[] {
  const columns = fieldColumns(fields);
  return contacts.map((contact) => {
    const answers = new Map(customValues(contact).map(({ fieldId, value }) => [fieldId, value]));
    const standard = CONTACT_COLUMNS.map(({ key, title }) => {
      const value = key === 'type' ? TYPES[Number(contact.type)] : contact[key];
      return [title, (value as string | number | null | undefined) || ''] as const;
    });
    const custom = columns.map(({ field, title }) => {
      const value = answers.get(field.fieldId) ?? '';
      return [title, field.fieldType === FieldType.File ? fileAddress(value, customFilesUrl(contact)) : value] as const;
    });
    return new Map([...standard, ...custom]);
  });
}
