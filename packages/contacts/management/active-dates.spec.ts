import { activeDates } from './active-dates';

const now = new Date(2027, 4, 10, 9);
const noon = (day: number) => new Date(2027, 4, day, 12).toISOString();
const today = noon(10);

it.each([
  ['on', {}, { activationDate: today, inactivationDate: null }],
  ['on', { activationDate: noon(1) }, { activationDate: noon(1), inactivationDate: null }],
  ['on', { activationDate: noon(20) }, { activationDate: today, inactivationDate: null }],
  ['on', { inactivationDate: noon(5) }, { activationDate: today, inactivationDate: null }],
  ['on', { activationDate: noon(1), inactivationDate: today }, { activationDate: noon(1), inactivationDate: null }],
  ['on', { inactivationDate: noon(20) }, { activationDate: today, inactivationDate: noon(20) }],
  ['off', {}, { inactivationDate: today }],
  ['off', { inactivationDate: noon(5) }, { inactivationDate: noon(5) }],
  ['off', { inactivationDate: noon(20) }, { inactivationDate: today }],
])('a contact is switched %s with %j', (state, stored, expected) => {
  expect(activeDates(state === 'on', stored, now)).toEqual(expected);
});
