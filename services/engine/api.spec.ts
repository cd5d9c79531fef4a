import { beforeEach, expect, it } from 'vitest';
import { Api } from './api.ts';
import { many, one, parts, Refusal, type Resource } from './resource.ts';
import { type Json, Store } from './store.ts';

const farms: Record<string, Resource> = {
  farms: { record: 'Farm', isOpen: true, relations: { tools: many('tools') } },
  tools: { record: 'Tool', parent: 'farms' },
};
const orchards: Record<string, Resource> = {
  orchards: {
    record: 'Orchard',
    isOpen: true,
    parent: 'farms',
    parentKey: 'farmGuid',
    relations: { farm: one('farms', 'farmGuid'), rows: parts('rows') },
  },
  rows: { record: 'Row', parent: 'orchards', relations: { trees: parts('trees', { by: 'place', isPartial: true }) } },
  trees: {
    record: 'Tree',
    parent: 'rows',
    prepare(tree) {
      if (!tree['sort']) throw new Refusal(400, 'A tree of no sort');
      return tree;
    },
  },
  orchardtools: { record: 'Tool', address: 'tools', isPublic: true },
};
let api: Api;
const ask = (method: string, path: string, body?: unknown, query = {}) =>
  api.answer({ plugin: 'orchards', method, path, body, query }) as Json;

beforeEach(() => {
  api = new Api(new Store(), { '': farms, orchards });
  api.put('farms', { farmGuid: 'f', tools: [{ name: 'Spade' }] });
  api.put('orchardtools', { name: 'Ladder' });
});

it('keeps the parts that a record brings, and answers their ids', () => {
  const [pear, apple, plum] = ['pear', 'apple', 'plum'].map((sort, place) => ({ Place: place, Sort: sort }));
  const made = ask('POST', 'orchards', { FarmGuid: 'f', Rows: [{ RowId: 0, Trees: [pear, apple] }, { Name: 'B' }] });
  expect(made).toMatchObject({
    rows: [{ rowId: 1, trees: [{ treeId: 1 }, { treeId: 2, sort: 'apple' }] }, { rowId: 2 }],
  });

  // The first row goes, the second is changed by its id, a third is new; trees are known by their place.
  const path = `orchards/${made['orchardGuid']}`;
  const rows = [
    { RowId: 0, Name: 'C' },
    { RowId: 2, Name: 'D', Trees: [plum] },
  ];
  expect(ask('PUT', path, { Rows: rows })).toMatchObject({
    rows: [
      { rowId: 3, name: 'C' },
      { rowId: 2, name: 'D' },
    ],
  });
  expect(api.all('trees')).toMatchObject([{ sort: 'plum', rowId: 2 }]);
  const again = { Rows: [{ RowId: 2, Trees: [{ ...plum, TreeId: 0, Sort: 'cherry' }, apple] }] };
  expect(ask('PUT', path, again)).toMatchObject({ rows: [{ name: 'D', trees: [{ treeId: 3, sort: 'cherry' }, {}] }] });
  expect(ask('PUT', path, { Name: 'Hill' })).toMatchObject({ name: 'Hill', rows: [{ trees: [{}, {}] }] });
});

it('changes all or nothing', () => {
  expect(() => ask('POST', 'orchards', { FarmGuid: 'f', Rows: [{ Trees: [{ Place: 1 }] }] })).toThrow('of no sort');
  expect([api.all('orchards'), api.all('rows'), api.where('rows', 'orchardId', 1)]).toEqual([[], [], []]);
});

it('lets a plug-in name records of the backend, which take its own along', () => {
  ask('POST', 'orchards', { farmGuid: 'f', rows: [{}] });
  expect(ask('GET', 'orchards/f', undefined, { includes: 'Farm' })).toMatchObject([{ farm: { farmId: 1 } }]);
  expect(() => ask('POST', 'orchards', { farmGuid: 'elsewhere' })).toThrow();
  api.drop('farms', api.get('farms', 1)!);
  expect(api.all('rows')).toEqual([]);
});

it('tells resources apart that two APIs call the same', () => {
  expect(ask('GET', 'tools')).toMatchObject([{ name: 'Ladder' }]);
  expect(() => new Api(new Store(), { '': farms, orchards: { tools: orchards['trees']! } })).toThrow('tools');
});

it('answers one page of a list', () => {
  for (let number = 1; number <= 5; number++) api.put('orchards', { farmGuid: 'f', number });
  const query = { numberOfItemsPerPage: '2', currentPage: '3' };
  expect(ask('GET', 'orchards/f', undefined, query)).toMatchObject({ orchards: [{ number: 5 }], totalItems: 5 });
});
