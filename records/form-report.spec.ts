import { type FieldSettings, FieldType } from './field';
import { newField } from './field-records';
import { countAnswers, figuresOf, isWithin } from './form-report';

const field = (fieldType: FieldType, settings: Partial<FieldSettings> = {}) => newField(1, { fieldType, ...settings });
const drinks = { predefinedValues: ['Water=0', 'Tea, black=1', 'Coffee=2'] };

it('counts the last day of a period as a whole', () => {
  const [first, last] = [new Date(2027, 4, 1), new Date(2027, 4, 3)].map((date) => date.toISOString());
  const at = (day: number, hour: number, minute = 0) => new Date(2027, 4, day, hour, minute).toISOString();
  const isIn = (date: string) => isWithin(date, { startDate: first, endDate: last });
  expect([at(1, 0), at(3, 23, 59), at(4, 0)].map(isIn)).toEqual([true, true, false]);
  expect(isIn(new Date(2027, 3, 30, 23, 59).toISOString())).toBe(false);
  expect([isWithin(at(9, 1), { startDate: first, endDate: null }), isWithin(at(9, 1), {})]).toEqual([true, true]);
});

it.each([
  {
    type: FieldType.MultipleChoice,
    answers: ['Coffee=2,Tea, black=1', 'Tea, black=1', ''],
    counts: 'Tea, black 2; Coffee 1',
  },
  { type: FieldType.SingleChoice, answers: ['gone', 'Coffee=2'], counts: 'Coffee 1; gone 1' },
  { type: FieldType.Numeric, answers: ['10', '9', '10'], counts: '9 1; 10 2' },
  // Written in Sweden, and in New Zealand's winter and summer.
  {
    type: FieldType.Date,
    answers: ['2027-05-02T10:00:00.000Z', '2027-05-02T00:00:00.000Z', '2027-01-01T23:00:00.000Z'],
    counts: '2027-01-02 1; 2027-05-02 2',
  },
  {
    type: FieldType.DateTime,
    answers: ['2027-05-02T00:30:00+02:00', '2027-05-02T23:30:00+02:00', 'soon'],
    counts: '2027-05-02 2; soon 1',
  },
  { type: FieldType.Text, answers: ['', ''], counts: '' },
])('counts the answers to a field of type $type: $counts', ({ type, answers, counts }) => {
  const [values = []] = countAnswers(field(type, drinks), [answers]);
  expect(values.map(({ value, count }) => `${value} ${count}`).join('; ')).toBe(counts);
});

it('lists the same answers for all periods', () => {
  expect(countAnswers(field(FieldType.Text), [['Anna'], ['Åke', 'Anna'], []])).toEqual([
    [
      { value: 'Anna', count: 1 },
      { value: 'Åke', count: 0 },
    ],
    [
      { value: 'Anna', count: 1 },
      { value: 'Åke', count: 1 },
    ],
    [
      { value: 'Anna', count: 0 },
      { value: 'Åke', count: 0 },
    ],
  ]);
});

it('puts each count under its own answer, whatever the order in which a period tells them', () => {
  const { labels, series } = figuresOf([
    { startDate: 'a', values: [{ value: 'Yes', count: 3 }] },
    {
      startDate: 'b',
      values: [
        { value: 'No', count: 4 },
        { value: 'Yes', count: 1 },
      ],
    },
  ]);
  expect(labels).toEqual(['Yes', 'No']);
  expect(series.map(({ data }) => data)).toEqual([
    [3, 0],
    [1, 4],
  ]);
});
