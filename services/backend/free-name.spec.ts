import { expect, it } from 'vitest';
import { freeName } from './free-name.ts';

it.each([
  ['Lunch', 'Lunch'],
  ['Booking', 'Booking 3'],
  ['Booking 2', 'Booking 3'],
  ['Summer camp 2027', 'Summer camp 2027 2'],
])('a copy of "%s" is called "%s"', (name, copy) => {
  const others = ['Booking', 'Booking 2', 'Summer camp 2027'].map((other) => ({ name: other }));
  expect(freeName({ name }, others)).toBe(copy);
});
