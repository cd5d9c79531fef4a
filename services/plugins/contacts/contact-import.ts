import { readSheet } from 'read-excel-file/node';
import {
  CONTACT_COLUMNS,
  DATES,
  fieldColumns,
  NUMBERS,
  OWN_DATES,
  PERSON_COLUMNS,
  type SheetRefusal,
} from '../../../records/contact-sheet.ts';
import { ContactType } from '../../../records/contact.ts';
import { type Field, fieldProblems, FieldType, isChoice, isDate } from '../../../records/field.ts';
import { fieldOptions } from '../../../records/field-options.ts';
import { momentOf } from '../../clock.ts';
import { type Call, Refusal } from '../../engine/resource.ts';
import type { Json } from '../../engine/store.ts';
import { accessTo, refuse } from './contact-access.ts';
import { customFields } from './contact-search.ts';

type Cell = string | number | boolean | Date;
interface Row {
  /** As the spreadsheet counts. */
  readonly line: number;
  readonly cells: ReadonlyMap<string, Cell>;
}

function refuseSheet(text: string, why: SheetRefusal): never {
  throw new Refusal(400, text, { ...why });
}

/** The filled cells of the first sheet, by the titles of their columns: of these, or somebody's data would get lost. */
async function read(call: Call, known: readonly string[]): Promise<Row[]> {
  let rows: unknown[][];
  try {
    rows = await readSheet(call.file!);
  } catch {
    refuseSheet('This is no spreadsheet', { Problem: 'noSheet' });
  }
  const [titles = [], ...lines] = rows;
  const titleAt = (place: number): string => {
    const title = String(titles[place] ?? '').trim();
    if (known.includes(title)) return title;
    if (!title) refuseSheet(`Column ${place + 1} has no heading`, { Problem: 'noHeading', Column: place + 1 });
    refuseSheet(`There is no column "${title}" to import`, { Problem: 'unknownColumn', Column: title });
  };
  return lines
    .map((cells, index) => ({
      line: index + 2,
      cells: new Map(
        cells.flatMap((cell, place): [string, Cell][] =>
          cell === null || cell === '' ? [] : [[titleAt(place), cell as Cell]],
        ),
      ),
    }))
    .filter(({ cells }) => cells.size);
}
const wrong = ({ line }: Row, title: string): never =>
  refuseSheet(`Row ${line}: "${title}" cannot be read`, { Problem: 'unreadableCell', Column: title, Row: line });

/** A day without a time is kept as its noon. Sheets know no time zones: times are those of the clock on the wall. */
function dateOf(cell: Cell): string | undefined {
  // Sheets count in parts of a day: a full hour may lack a millisecond.
  const text = cell instanceof Date ? new Date(cell.getTime() + 500).toISOString().slice(0, 19) : String(cell).trim();
  // The parser would take "1/5 2026" for a day in January, a plain number for a year, and 31 April for 1 May.
  const [written] = /^\d{4}-\d\d-\d\d/.exec(text) ?? [];
  if (!written || Number.isNaN(Date.parse(text))) return undefined;
  if (!new Date(written).toISOString().startsWith(written)) return undefined;
  const [, day] = /^(.{10})(T00:00:00(\.000Z)?)?$/.exec(text) ?? [];
  if (day) return `${day}T12:00:00.000Z`;
  const hasZone = /(Z|[+-]\d\d:?\d\d)$/.test(text);
  const moment = Date.parse(hasZone ? text : `${text}Z`);
  if (Number.isNaN(moment)) return undefined; // "2027-01-15 7:00 PM"
  return new Date(hasZone ? moment : momentOf(moment)).toISOString();
}
function typeOf(cell: Cell): ContactType | undefined {
  const types: Record<string, ContactType> = { person: ContactType.Person, company: ContactType.Company };
  return types[String(cell).toLowerCase()] ?? Object.values(ContactType).find((type) => type === Number(cell));
}
function standardValue(key: string, cell: Cell): unknown {
  if (key === 'type') return typeOf(cell);
  if (DATES.includes(key)) return dateOf(cell);
  if (NUMBERS.includes(key)) return Number.isFinite(Number(cell)) ? Number(cell) : undefined;
  return String(cell).trim();
}
/** What a field keeps: of choices their ids, also where somebody has written their texts. */
function fieldValue(field: Field, cell: Cell): string | undefined {
  if (isDate(field)) return dateOf(cell);
  const text = String(cell).trim();
  if (isChoice(field)) {
    const idOf = (choice: string) =>
      fieldOptions(field).find(({ id, text: name, entry }) => [id, name, entry].includes(choice))?.id;
    if (field.fieldType === FieldType.SingleChoice || idOf(text) !== undefined) return idOf(text);
    const ids = text.split(',').map((choice) => idOf(choice.trim()));
    return ids.includes(undefined) ? undefined : ids.join(',');
  }
  if (field.fieldType === FieldType.Numeric && !Number.isFinite(Number(text))) return undefined;
  return fieldProblems(field, text).length ? undefined : text;
}

const registerOf = (call: Call): Json => {
  const register = call.api.find('contactregisters', call.args[0] ?? '', call);
  const { rights } = accessTo(register['contactRegisterId'], call);
  if (!rights.create || !rights.edit) refuse(call);
  return register;
};
const numbersOf = (contactRegisterId: unknown, { api }: Call): Map<string, Json> =>
  new Map(
    api
      .where('contacts', 'contactRegisterId', contactRegisterId)
      .filter(({ contactNumber }) => contactNumber)
      .map((contact) => [String(contact['contactNumber']), contact]),
  );

/** A known number changes its contact, any other row makes one. Empty cells change nothing. */
export async function importContacts(call: Call): Promise<void> {
  const { api } = call;
  const { contactRegisterId } = registerOf(call);
  const columns = fieldColumns(customFields(contactRegisterId, api));
  const rows = await read(
    call,
    [...CONTACT_COLUMNS, ...columns].map(({ title }) => title),
  );
  const known = numbersOf(contactRegisterId, call);
  const [classification] = api.where('classifications', 'contactRegisterId', contactRegisterId);
  // What the sheet itself brings is taken too.
  let next = rows.reduce(
    (free, { cells }) => Math.max(free, Number(cells.get('ContactNumber')) + 1 || 0),
    nextNumber(contactRegisterId, call),
  );

  api.store.together(() => {
    for (const row of rows) {
      const values: Json = {};
      for (const { key, title } of CONTACT_COLUMNS) {
        const cell = row.cells.get(title);
        if (cell !== undefined && !OWN_DATES.includes(key)) values[key] = standardValue(key, cell) ?? wrong(row, title);
      }
      const before = known.get(String(values['contactNumber']));
      if (!before && !values['name']) wrong(row, 'Name');
      const number = values['contactNumber'] ?? String(next++);
      const lastModifiedDate = new Date().toISOString();
      const contact = before
        ? api.update('contacts', before, { ...values, lastModifiedDate })
        : api.add('contacts', {
            type: ContactType.Person,
            isActive: true,
            ...values,
            contactNumber: number,
            contactRegisterId,
            lastModifiedDate,
          });
      known.set(String(number), contact);

      const answers = columns.flatMap(({ field, title }) => {
        const cell = row.cells.get(title);
        if (cell === undefined) return [];
        return [{ classificationFieldId: field.fieldId, value: fieldValue(field, cell) ?? wrong(row, title) }];
      });
      if (answers.length && classification) storeAnswers(contact, classification, answers, call);
    }
  });
}
function storeAnswers(contact: Json, classification: Json, answers: readonly Json[], { api }: Call): void {
  const { contactId } = contact;
  const { classificationId } = classification;
  const content =
    api.where('classificationcontent', 'contactId', contactId)[0] ??
    api.add('classificationcontent', { contactId, classificationId });
  const { classificationContentId } = content;
  const stored = api.where('classificationcontentvalues', 'classificationContentId', classificationContentId);
  for (const answer of answers) {
    const before = stored.find((each) => each['classificationFieldId'] === answer['classificationFieldId']);
    if (before) api.update('classificationcontentvalues', before, answer);
    else api.add('classificationcontentvalues', { ...answer, classificationContentId });
  }
}
export function nextNumber(contactRegisterId: unknown, call: Call): number {
  const numbers = [...numbersOf(contactRegisterId, call).keys()].map(Number).filter(Number.isFinite);
  return numbers.reduce((highest, number) => Math.max(highest, number), 0) + 1;
}

/** Each row names its contact by the number. Here too, empty cells change nothing. */
export async function importPersons(call: Call): Promise<void> {
  const { api } = call;
  const { contactRegisterId, appletGuid } = registerOf(call);
  const rows = await read(call, PERSON_COLUMNS);
  const known = numbersOf(contactRegisterId, call);
  api.store.together(() => {
    for (const row of rows) {
      const text = (title: string) => String(row.cells.get(title) ?? '').trim();
      const contact = known.get(text('ContactNumber')) ?? wrong(row, 'ContactNumber');
      const name = text('Name') || wrong(row, 'Name');
      const { contactId } = contact;
      const filled = Object.entries({ phoneNumber: 'PhoneNumber', emailAddress: 'EmailAddress', title: 'Title' })
        .map(([key, title]) => [key, text(title)])
        .filter(([, value]) => value);
      const values: Json = { ...Object.fromEntries(filled), lastModifiedDate: new Date().toISOString() };
      const same = api.where('contactpersons', 'contactId', contactId).find((person) => person['name'] === name);
      if (same) api.update('contactpersons', same, values);
      else api.add('contactpersons', { ...values, name, contactId, appletGuid, appletUserGuid: null });
    }
  });
}
