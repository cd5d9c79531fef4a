import { getObjectTags } from './tags';

it.each([
  [
    ['a,b', 'b,c', '', null],
    ['a', 'b', 'c'],
  ],
  [
    ['a, b', 'A'],
    ['a', ' b', 'A'],
  ],
  [['a,,b'], ['a', '', 'b']],
  [[], []],
])('%j gives the tags %j', (tags, expected) => {
  expect(getObjectTags(tags.map((each) => ({ tags: each })))).toEqual(expected);
});
