import type { Words } from '../../../sample/applet-sample.ts';
import { cafe } from '../../../sample/applets/cafe.ts';
import type { RegisterSample, SampleContact } from './contact-sample.ts';

const guest = (
  contactNumber: string,
  name: string,
  phone: string,
  address: string,
  own: readonly [usual: Words, allergies: string | null, table: number | null],
  notes: readonly Words[] = [],
): SampleContact => {
  const [first = '', lastName = ''] = name.split(' ');
  const emailAddress = `${first.toLowerCase()}@example.com`;
  const phoneNumber = `073-555 ${phone}`;
  const values = { contactNumber, name: first, lastName, phoneNumber, emailAddress, address, zipCode: '612 30' };
  return { values, own, notes };
};
const [MILK, NUTS, GLUTEN] = ['1', '2', '3'];

/** Whom the café knows, and what they always have. */
export const regulars: RegisterSample = {
  applet: cafe,
  name: ['Stamgäster', 'Regulars'],
  town: 'Strandvik',
  groupName: ['Vid bordet', 'At the table'],
  fields: [
    { type: 'Text', name: ['Det vanliga', 'The usual'], settings: { isList: true, isSearchable: true } },
    {
      type: 'MultipleChoice',
      name: ['Allergier', 'Allergies'],
      options: [
        ['Mjölk', 'Milk'],
        ['Nötter', 'Nuts'],
        ['Gluten', 'Gluten'],
      ],
      settings: { isList: true, isSearchable: true },
    },
    { type: 'Numeric', name: ['Bord', 'Table'] },
  ],
  contacts: [
    guest('1', 'Britt Sandell', '10 21', 'Norra kajen 4', [['Räksmörgås', 'Shrimp sandwich'], null, 4]),
    guest('2', 'Tove Palm', '10 34', 'Hamngatan 9', [['Kardemummabulle', 'Cardamom bun'], NUTS!, 7]),
    guest(
      '3',
      'Leo Grahn',
      '10 40',
      'Skeppargatan 11',
      [['Fisksoppa', 'Fish soup'], `${MILK},${GLUTEN}`, null],
      [['Sitter helst ute, även i november.', 'Would rather sit outside, even in November.']],
    ),
    guest('4', 'Ingrid Dahl', '10 52', 'Kyrkogatan 3', [
      ['Bryggkaffe och ostfralla', 'Filter coffee, cheese roll'],
      null,
      2,
    ]),
    guest('5', 'Yusuf Demir', '10 66', 'Södra hamnen 1', [['Dagens sallad', 'Salad of the day'], GLUTEN!, null]),
    guest('7', 'Elias Ek', '01 83', 'Skeppargatan 4', [['Kaffe och en våffla', 'Coffee and a waffle'], null, 2]),
    guest('6', 'Anna Wik', '10 73', 'Sjövägen 21', [['Våffla med hjortron', 'Waffle with cloudberries'], null, 4]),
  ],
};
