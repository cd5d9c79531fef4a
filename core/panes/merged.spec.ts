import { merged } from './merged';

const field = (fieldId: number, name: string) => ({ fieldId, name, isRequired: false });

it.each([
  [
    'fields',
    { name: 'Kiosk', city: 'Strandvik' },
    { name: 'Kiosk 2' },
    { city: 'Malmö' },
    { name: 'Kiosk 2', city: 'Malmö' },
  ],
  ['one field', { name: 'Kiosk' }, { name: 'Own' }, { name: 'Of others' }, { name: 'Own' }],
  [
    'groups of fields',
    { invoice: { street: 'Quay 1', city: 'Strandvik' } },
    { invoice: { street: 'Quay 2', city: 'Strandvik' } },
    { invoice: { street: 'Quay 1', city: 'Malmö' } },
    { invoice: { street: 'Quay 2', city: 'Malmö' } },
  ],
  [
    'another record, which is taken whole',
    { slot: { slotId: 1, start: '10:00', end: '11:00' } },
    { slot: { slotId: 2, start: '12:00', end: '11:00' } },
    { slot: { slotId: 3, start: '10:00', end: '17:00' } },
    { slot: { slotId: 2, start: '12:00', end: '11:00' } },
  ],
  [
    'days of a week',
    { days: [['8'], [['9']]] },
    { days: [['7'], [['9']]] },
    { days: [['8'], []] },
    { days: [['7'], []] },
  ],
  ['choices', { ids: [1, 2] }, { ids: [2, 3] }, { ids: [1, 2, 4] }, { ids: [2, 3, 4] }],
  [
    'records in a list: changed, added and removed by both',
    { fields: [field(1, 'Boat'), field(2, 'Length'), field(3, 'Berth')] },
    { fields: [{ ...field(1, 'Boat'), isRequired: true }, field(3, 'Berth'), field(-1, 'Own')] },
    { fields: [field(1, 'Ship'), field(2, 'Length'), field(4, 'Of others')] },
    { fields: [{ ...field(1, 'Ship'), isRequired: true }, field(-1, 'Own'), field(4, 'Of others')] },
  ],
  [
    'records in a list that others have deleted, if the member has changed them',
    { fields: [field(1, 'Boat'), field(2, 'Length')] },
    { fields: [field(1, 'Ship'), field(2, 'Length')] },
    { fields: [] },
    { fields: [field(1, 'Ship')] },
  ],
])('what two have changed at once meets: %s', (_what, before, own, others, expected) => {
  expect(merged({ ...before, ...own }, before, { ...before, ...others })).toEqual(expected);
});
