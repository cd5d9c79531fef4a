import { TestBed } from '@angular/core/testing';
import { FilterPipe } from './filter.pipe';
import { SafePipe } from './safe.pipe';
import { SortPipe } from './sort.pipe';
import { TimeAgoPipe } from './time-ago.pipe';

const items = (values: readonly unknown[], field = 'x') => values.map((value) => ({ [field]: value }));

it.each([
  { values: ['banana', 'Apple', 'Cherry'], sorted: ['Apple', 'banana', 'Cherry'] },
  { values: ['banana', 'Apple', 'Cherry'], order: 'desc', sorted: ['Cherry', 'banana', 'Apple'] },
  {
    values: ['Österlen', 'Ärla', 'Zorn', 'Åsa', 'Évert', 'eva'],
    sorted: ['eva', 'Évert', 'Zorn', 'Åsa', 'Ärla', 'Österlen'],
  },
  { values: ['10', '9', '100'], sorted: ['10', '100', '9'] },
  { values: [1, 10, 2], sorted: [1, 2, 10] },
  { values: [1, 3, 2], order: 'down', sorted: [3, 2, 1] },
  { values: [1, 3, 2], order: 'asc', sorted: [1, 2, 3] },
  {
    values: ['2027-01-02T00:00:00Z', '2026-12-31T10:00:00Z', '2027-01-02T08:00:00Z'],
    order: 'desc',
    sorted: ['2027-01-02T08:00:00Z', '2027-01-02T00:00:00Z', '2026-12-31T10:00:00Z'],
  },
  { values: [new Date(3), new Date(1), new Date(2)], sorted: [new Date(1), new Date(2), new Date(3)] },
  { values: [false, true, false], order: 'desc', sorted: [true, false, false] },
  { values: ['c', undefined, 'b', null, 'a'], sorted: ['a', 'b', 'c', undefined, null] },
])('sort: $values, order "$order"', ({ values, order, sorted }) => {
  const list = Object.freeze(items(values));
  expect(new SortPipe().transform(list, 'x', order)).toEqual(items(sorted));
});

it('sort and filter read fields of nested records, and take no list for an empty one', () => {
  const members = ['Maj', 'Astrid'].map((name) => ({ user: { user: { name } } }));
  expect(new SortPipe().transform(members, 'user.user.name')).toEqual(members.toReversed());
  expect(new FilterPipe().transform(members, 'user.user.name', 'm', true)).toEqual([members[0]]);
  expect(new FilterPipe().transform(members, 'user.nobody.name', 'm', true)).toEqual([]);
  expect(new SortPipe().transform(null, 'x')).toEqual([]);
  expect(new FilterPipe().transform(undefined, 'x', 'a')).toEqual([]);
});

it.each([
  { values: ['Abc', 'xab', 'AB'], value: 'ab', isPrefix: true, kept: ['Abc', 'AB'] },
  { values: ['Abc', 'xab', 'AB'], value: 'ab', isPrefix: false, kept: ['AB'] },
  { values: [true, false, undefined], value: false, kept: [false] },
  { values: [true, 'true', false], value: true, kept: [true, 'true'] },
  { values: [0, 1, null], value: 0, kept: [0] },
])('filter: $values by $value, as a prefix $isPrefix', ({ values, value, isPrefix, kept }) => {
  expect(new FilterPipe().transform(items(values), 'x', value, isPrefix)).toEqual(items(kept));
});

it.each([undefined, null, '', []])('filter by %j keeps the list itself', (value) => {
  const list = items(['a']);
  expect(new FilterPipe().transform(list, 'x', value)).toBe(list);
});

it.each([
  [-30, 'Alldeles nyss'],
  [59.9, 'Alldeles nyss'],
  [60, '1 minut sedan'],
  [119, '1 minut sedan'],
  [120, '2 minuter sedan'],
  [3599, '59 minuter sedan'],
  [3600, '1 timme sedan'],
  [7199, '1 timme sedan'],
  [7200, '2 timmar sedan'],
  [48 * 3600 - 1, '47 timmar sedan'],
])('%s seconds ago: %s', (seconds, text) => {
  vi.useFakeTimers({ now: new Date('2027-06-01T12:00:00Z'), toFake: ['Date'] });
  expect(new TimeAgoPipe().transform(new Date(Date.now() - seconds * 1000).toISOString())).toBe(text);
  vi.useRealTimers();
});

it('tells the date and time of what is older, and nothing of what is no date', () => {
  const old = 'Tue, 10 Jun 2003 04:00:00 GMT';
  const date = new Date(old);
  expect(new TimeAgoPipe().transform(old)).toBe(`${date.toLocaleDateString()} ${date.toLocaleTimeString()}`);
  expect(['someday', null].map((moment) => new TimeAgoPipe().transform(moment))).toEqual(['', '']);
});

it('"safe" is for style texts only', () => {
  const pipe = TestBed.runInInjectionContext(() => new SafePipe());
  expect(() => pipe.transform('<script>', 'html' as 'style')).toThrow('Invalid safe type specified:     html');
});
