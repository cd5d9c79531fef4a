import type { ExcelRow } from '@velko/core/files/excel.service';
import { type Contact, ContactType } from '@velko/records/contact';
import { CONTACT_COLUMNS, fieldColumns } from '@velko/records/contact-sheet';
import { type Field, FieldType } from '@velko/records/field';
import { readValues } from '@velko/records/field-records';
import { fileAddress } from '@velko/records/file-address';

const TYPES: Readonly<Record<number, string>> = { [ContactType.Person]: 'Person', [ContactType.Company]: 'Company' };

/** The rows of a spreadsheet of contacts, as the import reads them again. */
export function contactRows(contacts: readonly Partial<Contact>[], fields: readonly Field[]): ExcelRow[] {
  const columns = fieldColumns(fields);
  return contacts.map((contact) => {
    const answers = new Map(
      readValues('classification', contact.classificationContent?.values).map(({ fieldId, value }) => [fieldId, value]),
    );
    const filesBaseUrl = contact.classificationContent?.filesBaseUrl ?? contact.filesBaseUrl;
    const standard = CONTACT_COLUMNS.map(({ key, title }) => {
      const value = key === 'type' ? TYPES[Number(contact.type)] : contact[key];
      return [title, (value as string | number | null | undefined) || ''] as const;
    });
    const own = columns.map(({ field, title }) => {
      const value = answers.get(field.fieldId) ?? '';
      return [title, field.fieldType === FieldType.File ? fileAddress(value, filesBaseUrl) : value] as const;
    });
    return new Map([...standard, ...own]);
  });
}
