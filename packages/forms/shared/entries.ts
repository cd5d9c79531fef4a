import type { ExcelCell, ExcelRow } from '@velko/core/files/excel.service';
import { writeMoment } from '@velko/core/forms/moment';
import { sortBy } from '@velko/core/pipes/sort.pipe';
import { type FieldGroup, FieldType, inOrder, isDate } from '@velko/records/field';
import { readValues } from '@velko/records/field-records';
import { fileAddress } from '@velko/records/file-address';
import type { AppletObjectFormContent } from '@velko/records/form';

/** An entry with its answers at hand: lists ask for them often. */
export interface Entry {
  readonly content: AppletObjectFormContent;
  /** By the ids of their fields. */
  readonly answers: ReadonlyMap<number, string>;
}
export const newestFirst = (contents: readonly AppletObjectFormContent[]): Entry[] =>
  sortBy(contents, 'createdDate', 'desc').map(entryOf);

/** Of thousands of entries only those in sight are read, unless a filter asks for all. */
export function entryOf(content: AppletObjectFormContent): Entry {
  let answers: ReadonlyMap<number, string> | undefined;
  const read = () =>
    readValues('appletObjectForm', content.values).map(({ fieldId, value }) => [fieldId, value] as const);
  return {
    content,
    get answers() {
      return (answers ??= new Map(read()));
    },
  };
}

interface Titles {
  readonly id: string;
  readonly created: string;
  readonly modified: string;
}

/** The rows of a spreadsheet: one column for each field, hidden ones too, under names of which none comes twice. */
export function exportRows(groups: readonly FieldGroup[], entries: readonly Entry[], titles: Titles): ExcelRow[] {
  const taken = new Set<string>();
  const unique = (name: string) => {
    let title = name;
    for (let count = 2; taken.has(title); count++) title = `${name} (${count})`;
    taken.add(title);
    return title;
  };
  const id = unique(titles.id);
  const columns = inOrder(groups).flatMap((group) =>
    inOrder(group.fields).map((field) => ({
      field,
      title: unique(groups.length > 1 ? `${group.name} (${field.name})` : field.name),
    })),
  );
  const created = unique(titles.created);
  const modified = unique(titles.modified);
  return entries.map(({ content, answers }) => {
    const cells = columns.map(({ field, title }) => {
      const value = answers.get(field.fieldId) ?? '';
      if (isDate(field)) return [title, writeMoment(value, field.fieldType === FieldType.DateTime)] as const;
      return [title, field.fieldType === FieldType.File ? fileAddress(value, content.filesBaseUrl) : value] as const;
    });
    return new Map<string, ExcelCell>([
      [id, content.appletObjectFormContentId],
      ...cells,
      [created, writeMoment(content.createdDate, true)],
      [modified, writeMoment(content.lastModifiedDate, true)],
    ]);
  });
}
