import type { FieldGroup } from '@velko/records/field';
import { newField } from '@velko/records/field-records';
import type { AppletObjectFormContent } from '@velko/records/form';
import { entryOf, exportRows } from './entries';

const titles = { id: 'Id', created: 'Created', modified: 'Last modified' };
const field = (fieldId: number, name: string, fieldType: 1 | 10 = 1) =>
  newField(fieldId, { name, fieldType, sortOrder: fieldId });
const entry = (values: Record<number, string>) => {
  const content: AppletObjectFormContent = {
    appletObjectFormContentId: 7,
    appletObjectFormContentGuid: 'e',
    appletObjectFormId: 1,
    createdDate: new Date(2027, 0, 1, 8).toISOString(),
    filesBaseUrl: 'https://files.example/e',
    values: Object.entries(values).map(([id, value]) => ({
      appletObjectFormContentValueId: 1,
      appletObjectFormFieldId: Number(id),
      value,
    })),
  };
  return entryOf(content);
};

it('gives each field a column of its own, also one that is called as a date', () => {
  const fields = [
    field(1, 'Created'),
    field(2, 'Name'),
    field(3, 'Name'),
    field(4, 'Id'),
    field(5, 'Picture', 10),
    field(6, '2027'),
  ];
  const groups: FieldGroup[] = [{ fieldGroupId: 1, name: 'Visit', sortOrder: 1, fields }];
  const values = { 1: 'by hand', 2: 'Elin', 4: 'x', 5: 'https://elsewhere.example/a.png' };
  const rows = exportRows(groups, [entry(values), entry({ 5: 'http.pdf' })], titles);
  expect([...rows[0]!]).toEqual([
    ['Id', 7],
    ['Created', 'by hand'],
    ['Name', 'Elin'],
    ['Name (2)', ''],
    ['Id (2)', 'x'],
    ['Picture', 'https://elsewhere.example/a.png'],
    ['2027', ''],
    ['Created (2)', '2027-01-01 08:00'],
    ['Last modified', ''],
  ]);
  expect(rows[1]!.get('Picture')).toBe('https://files.example/e/http.pdf');
});

it('names the group where there are several', () => {
  const group = (id: number, name: string, ...fields: FieldGroup['fields']) => ({
    fieldGroupId: id,
    name,
    sortOrder: id,
    fields,
  });
  const groups = [group(2, 'Address', field(2, 'Street')), group(1, 'Person', field(1, 'Name'))];
  expect([...exportRows(groups, [entry({})], titles)[0]!.keys()]).toEqual([
    'Id',
    'Person (Name)',
    'Address (Street)',
    'Created',
    'Last modified',
  ]);
});
