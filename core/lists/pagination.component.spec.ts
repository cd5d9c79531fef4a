import { pageNumbers } from './pagination.component';

it.each([
  [1, 3, '1 2 3'],
  [1, 9, '1 2 3 … 9'],
  [5, 9, '1 … 4 5 6 … 9'],
  [9, 9, '1 … 7 8 9'],
])('page %i of %i', (page, count, expected) => {
  const numbers = pageNumbers(page, count).map((each) => each ?? '…');
  expect(numbers.join(' ')).toBe(expected);
});
