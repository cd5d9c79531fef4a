import { readMoment, writeDay, writeMoment } from './moment';

afterEach(() => void vi.unstubAllEnvs());

it.each([
  { zone: 'Europe/Stockholm', stored: '2027-04-29T22:00:00Z', day: '2027-04-30', moment: '2027-04-30 00:00' },
  { zone: 'Europe/Stockholm', stored: '2027-12-31T23:30:00.000Z', day: '2028-01-01', moment: '2028-01-01 00:30' },
  { zone: 'America/New_York', stored: '2027-04-30T04:00:00Z', day: '2027-04-30', moment: '2027-04-30 00:00' },
  { zone: 'America/New_York', stored: '2027-04-30', day: '2027-04-30', moment: '2027-04-30 00:00' },
  { zone: 'America/New_York', stored: '2027-04-30T08:15:00', day: '2027-04-30', moment: '2027-04-30 08:15' },
  { zone: 'Asia/Kolkata', stored: '2027-04-30T08:15:00+02:00', day: '2027-04-30', moment: '2027-04-30 11:45' },
  { zone: 'UTC', stored: null, day: '', moment: '' },
  { zone: 'UTC', stored: 'soon', day: 'soon', moment: 'soon' },
])('$stored is shown in $zone as $moment', ({ zone, stored, day, moment }) => {
  vi.stubEnv('TZ', zone);
  expect([writeMoment(stored, false), writeMoment(stored, true)]).toEqual([day, moment]);
});

it.each([
  ['Europe/Stockholm', '2027-04-29T22:00:00.000Z', '2027-04-30'],
  ['America/Los_Angeles', '2027-04-29T22:00:00.000Z', '2027-04-30'],
  ['Australia/Sydney', '2027-04-29T22:00:00.000Z', '2027-04-30'],
  ['Pacific/Auckland', '2027-01-14T23:00:00.000Z', '2027-01-15'],
  ['Europe/Stockholm', '2027-04-30T21:59:59.999Z', '2027-04-30'],
  ['Europe/Stockholm', null, ''],
])('in %s the day that begins at %s is %s', (zone, midnight, day) => {
  vi.stubEnv('TZ', zone);
  expect(writeDay(midnight)).toBe(day);
});

it.each([
  ['Europe/Stockholm', '2027-04-30', '2027-04-29T22:00:00.000Z'],
  ['Europe/Stockholm', ' 2027-4-3 8:05 ', '2027-04-03T06:05:00.000Z'],
  ['Europe/Stockholm', '20270430', '2027-04-29T22:00:00.000Z'],
  ['Europe/Stockholm', '2027/04/30 8', '2027-04-30T06:00:00.000Z'],
  ['Europe/Stockholm', '2027-04-30 0815', '2027-04-30T06:15:00.000Z'],
  ['Europe/Stockholm', '2027-03-28 02:30', '2027-03-28T01:30:00.000Z'], // the hour that summer time takes away
  ['America/New_York', '2027-04-30', '2027-04-30T04:00:00.000Z'],
  ['UTC', '2028-02-29', '2028-02-29T00:00:00.000Z'],
  ['UTC', '2027-02-29', undefined],
  ['UTC', '2027-13-01', undefined],
  ['UTC', '2027-04-30 24:00', undefined],
  ['UTC', '2027-04-30 12:60', undefined],
  ['UTC', '30/4 2027', undefined],
  ['UTC', '190512', undefined],
  ['UTC', 'tomorrow', undefined],
  ['UTC', '', undefined],
])('in %s "%s" is %s', (zone, text, moment) => {
  vi.stubEnv('TZ', zone);
  expect(readMoment(text)).toBe(moment);
});
