import { type FieldSettings, FieldType, fieldProblems } from './field';
import { type FilterRule, FilterType, filterEntries, matches } from './field-filter';
import { chosenOptions, fieldOptions, readChoices, shownOptions } from './field-options';
import { newField, readFieldGroups, writeFieldGroups } from './field-records';
import { fileAddress } from './file-address';
import { firstValue } from './first-value';

const field = (fieldType: FieldType, settings: Partial<FieldSettings> = {}) => newField(1, { fieldType, ...settings });

describe('what is wrong with a value', () => {
  it.each([
    [field(FieldType.Text, { isRequired: true }), '', ['required']],
    [field(FieldType.Text, { isRequired: true, minCharCount: 3 }), '  ', ['required']],
    [field(FieldType.SingleChoice, { isRequired: true, predefinedValues: ['Yes', 'No'] }), '', ['required']],
    [field(FieldType.SingleChoice, { isRequired: true }), '', []],
    [field(FieldType.Text, { minCharCount: 3, maxCharCount: 4 }), '', []],
    [field(FieldType.Text, { minCharCount: 3, maxCharCount: 4 }), 'ab', ['length']],
    [field(FieldType.Text, { minCharCount: 3, maxCharCount: 4 }), 'abcde', ['length']],
    [field(FieldType.Numeric, { minValue: 0, maxValue: 10 }), '-5', []],
    [field(FieldType.Numeric, { minValue: 0, maxValue: 10 }), '11', ['range']],
    [field(FieldType.Numeric, { minValue: 0, maxValue: 10 }), 'many', ['range']],
    [field(FieldType.Email, { minCharCount: 9 }), 'elin@', ['length', 'format']],
    [field(FieldType.Email), 'elin.berg@mail.example.com', []],
    [field(FieldType.Email), 'elin@example.com, jonas@example.com', ['format']],
    [field(FieldType.Url), 'ftp://example.com/a', []],
    [field(FieldType.Url), 'example', ['format']],
    [field(FieldType.Url), 'https://a b', ['format']],
  ])('%# %o: "%s"', (asked, value, problems) => {
    expect(fieldProblems(asked, value)).toEqual(problems);
  });

  it('is told at once for a long text, whatever stands in it', () => {
    const start = performance.now();
    fieldProblems(field(FieldType.Url), `https://${'a:0@'.repeat(50_000)} `);
    fieldProblems(field(FieldType.Email), `${'a'.repeat(50_000)}@${'a-'.repeat(50_000)}`);
    expect(performance.now() - start).toBeLessThan(1000);
  });
});

it('begins with the default; the present day is kept as its noon', () => {
  const now = new Date(2027, 4, 1, 23, 30);
  expect(firstValue(field(FieldType.Date, { defaultValue: '$current' }), now)).toBe(
    new Date(2027, 4, 1, 12).toISOString(),
  );
  expect(firstValue(field(FieldType.DateTime, { defaultValue: '$current' }), now)).toBe(now.toISOString());
  expect(firstValue(field(FieldType.Text, { defaultValue: '$current' }), now)).toBe('$current');
  expect(firstValue(field(FieldType.Date), now)).toBe('');
});
it.each([
  [FieldType.Numeric, '1,65', '1.65'],
  [FieldType.Numeric, 'tall', ''],
  [FieldType.Date, '2027-05-01', '2027-05-01'],
  [FieldType.Date, '1/5 2027', ''],
  [FieldType.DateTime, '2027-05-01 18:00', new Date(2027, 4, 1, 18).toISOString()],
  [FieldType.SingleChoice, 'Best', ''],
  [FieldType.SingleChoice, 'Good', 'Good=5'],
  [FieldType.SingleChoice, 'Good=5', 'Good=5'],
  [FieldType.SingleChoice, '5', 'Good=5'],
  [FieldType.MultipleChoice, 'Bad, I fear,Good=5', 'Bad, I fear,Good=5'],
])('begins with a default only where its question can show it: %# "%s"', (fieldType, defaultValue, value) => {
  const settings = { defaultValue, predefinedValues: ['Bad, I fear', 'Good=5'] };
  expect(firstValue(field(fieldType, settings))).toBe(value);
});

describe('options', () => {
  it('have a text and an id, and are kept as they were written', () => {
    expect(fieldOptions({ predefinedValues: ['Bad=0', 'Good=5=6', ' Best', '', '=7'] })).toEqual([
      { text: 'Bad', id: '0', entry: 'Bad=0' },
      { text: 'Good', id: '5', entry: 'Good=5=6' },
      { text: ' Best', id: ' Best', entry: ' Best' },
    ]);
  });

  it.each([
    ['Tea, black,Coffee', ['Tea, black', 'Coffee']],
    ['Coffee,Tea', ['Coffee', 'Tea']],
    ['Teapot,gone', ['Teapot', 'gone']],
    ['', []],
  ])('are found in "%s"', (value, choices) => {
    expect(readChoices(value, ['Tea', 'Tea, black', 'Coffee', ''])).toEqual(choices);
  });

  it('are known whole and by their ids', () => {
    const rating = field(FieldType.MultipleChoice, { predefinedValues: ['Bad=0', 'Good=1', 'Best=10'] });
    expect(chosenOptions(rating, '10,Bad=0,other').map(({ text }) => text)).toEqual(['Best', 'Bad', 'other']);
    expect(shownOptions(rating, '10,Bad=0,other').map(({ text }) => text)).toEqual(['Bad', 'Best']);
  });
});

describe('a rule', () => {
  const rating = { predefinedValues: ['Bad=0', 'Good=1', 'Best=10'] };
  const midnight = new Date(2027, 4, 1).toISOString();
  const at = (day: number, hour: number) => new Date(2027, 4, day, hour).toISOString();

  it.each([
    { type: FieldType.Text, term: 'Ann', found: ['Ann'], searched: ['Ann', 'Anna'], others: ['anna', 'Joanna', ''] },
    { type: FieldType.Numeric, term: '1', found: ['1', '1.0'], searched: ['1', '1.0', '10'], others: ['2', ''] },
    { type: FieldType.SingleChoice, term: '1', found: ['Good=1', '1'], others: ['Best=10', '10', ''] },
    { type: FieldType.SingleChoice, term: 'Good=1', found: ['Good=1', '1'], others: ['Best=10'] },
    { type: FieldType.MultipleChoice, term: '10,0', found: ['Bad=0,Good=1,Best=10', '0,10'], others: ['Best=10', ''] },
    {
      type: FieldType.Date,
      term: midnight,
      found: [at(1, 0), at(1, 12), '2027-05-01'],
      others: [at(2, 0), 'soon', ''],
    },
    { type: FieldType.DateTime, term: midnight, found: [at(1, 23)], others: [at(0, 23), at(2, 0)] },
  ])('on type $type with "$term"', ({ type, term, found, searched = found, others }) => {
    const asked = field(type, rating);
    const rule = (filterType: FilterType): FilterRule => ({ fieldId: 1, fieldType: type, filterType, term });
    const all = [...new Set([...found, ...searched, ...others])];
    const passing = (filterType: FilterType, isSearch = false) =>
      all.filter((value) => matches(rule(filterType), asked, value, isSearch));
    expect(passing('=')).toEqual(all.filter((value) => found.includes(value)));
    expect(passing('=', true)).toEqual(all.filter((value) => searched.includes(value)));
    expect(passing('!=')).toEqual(all.filter((value) => !found.includes(value)));
    expect(passing('!=<empty>')).toEqual(all.filter(Boolean));
  });

  it('must hold with all others; one whose field has been deleted lets nothing pass', () => {
    const fields = [newField(1, {}), newField(2, {})];
    const rule = (fieldId: number, term: string): FilterRule => ({ fieldId, fieldType: 1, filterType: '=', term });
    const entries: Record<number, string>[] = [{ 1: 'a', 2: 'b' }, { 1: 'a' }];
    const valueOf = (entry: Record<number, string>, fieldId: number) => entry[fieldId] ?? '';
    const found = (...rules: FilterRule[]) => filterEntries(entries, rules, fields, valueOf);
    expect(found(rule(1, 'a'), rule(2, 'b'))).toEqual([entries[0]]);
    expect(found(rule(1, 'a'), rule(3, 'x'))).toEqual([]);
    expect(found({ ...rule(3, ''), filterType: FilterType.Empty })).toEqual([]);
  });
});

it('records keep their own names, and new ones go out without an id', () => {
  const stored = {
    appletObjectFormId: 7,
    appletObjectFormFieldGroupId: 3,
    name: 'Visit',
    sortOrder: 1,
    fields: [{ appletObjectFormFieldId: 9, appletObjectFormFieldGroupId: 3, name: 'When', fieldType: 6 as const }],
  };
  const [group] = readFieldGroups('appletObjectForm', [stored]);
  expect(group!.fields).toEqual([newField(9, { name: 'When', fieldType: 6 })]);
  group!.fields.push(newField(-1, { name: 'New' }));
  const [sent] = writeFieldGroups('appletObjectForm', 7, [group!]);
  expect(sent).toMatchObject({ ...stored, fields: [stored.fields[0], { appletObjectFormFieldId: 0, name: 'New' }] });
});

it.each([
  ['http-codes.pdf', 'https://files.example/e1', 'https://files.example/e1/http-codes.pdf'],
  ['https://elsewhere.example/a.png', 'https://files.example/e1', 'https://elsewhere.example/a.png'],
  ['a.png', undefined, ''],
  ['', 'https://files.example/e1', ''],
])('the file "%s" below %s lies at "%s"', (name, base, address) => {
  expect(fileAddress(name, base)).toBe(address);
});
