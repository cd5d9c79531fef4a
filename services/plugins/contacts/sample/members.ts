import type { Words } from '../../../sample/applet-sample.ts';
import { club } from '../../../sample/applets/club.ts';
import type { RegisterSample, SampleContact } from './contact-sample.ts';

const [GIRLS, BOYS, WOMEN, MEN, WALKING] = [1, 2, 3, 4, 5];
function member(
  contactNumber: string,
  name: string,
  phone: string,
  [address, zipCode]: readonly [string, string],
  own: SampleContact['own'],
  more: Partial<Omit<SampleContact, 'values' | 'own'>> & { readonly email?: string; readonly left?: Words } = {},
): SampleContact {
  const [first = '', lastName = ''] = name.split(' ');
  const plain = name.toLowerCase().replace(' ', '.').replaceAll('ö', 'o').replaceAll('å', 'a').replaceAll('ä', 'a');
  const { email = `${plain}@example.com`, left, ...rest } = more;
  const values = { contactNumber, name: first, lastName, phoneNumber: `070-555 ${phone}`, emailAddress: email };
  return {
    values: { ...values, address, zipCode, ...(left && { isActive: false, inactivationReason: left }) },
    own,
    ...rest,
  };
}
const PAID = '2026-08-24T10:00:00.000Z';

/** The club's members. Who has helped in the kiosk gets coffee and a waffle. */
export const members: RegisterSample = {
  applet: club,
  name: ['Medlemmar', 'Members'],
  town: 'Strandvik',
  numberName: ['Medlemsnummer', 'Member number'],
  settings: { UseActivationDate: true, UseInactivationDate: true, UseInactivationReason: true },
  groupName: ['Föreningen', 'The club'],
  fields: [
    {
      type: 'SingleChoice',
      name: ['Lag', 'Team'],
      options: [
        ['F12', 'Girls 12'],
        ['P10', 'Boys 10'],
        ['Damer', 'Women'],
        ['Herrar', 'Men'],
        ['Gåfotboll', 'Walking football'],
      ],
      settings: { isList: true, isSearchable: true },
    },
    { type: 'Numeric', name: ['Nyckelnummer', 'Key number'], settings: { isHidden: true } },
    { type: 'Date', name: ['Avgift betald', 'Fee paid'], settings: { isSearchable: true } },
  ],
  contacts: [
    member('104', 'Alva Berg', '01 12', ['Ekbacken 3', '612 31'], [GIRLS, null, PAID], { coupon: 0 }),
    member('117', 'Bo Lindqvist', '01 47', ['Storgatan 18', '612 30'], [WALKING, 4, PAID], { coupon: 6 }),
    member('131', 'Elias Ek', '01 83', ['Skeppargatan 4', '612 30'], [BOYS, 7, PAID], {
      email: 'elias@example.com',
      picture: 'person-elias.svg',
      coupon: 0,
      notes: [
        [
          'Hjälper gärna till i kiosken på lördagar, men inte före klockan tio.',
          'Likes to help in the kiosk on Saturdays, but not before ten.',
        ],
        ['Har nyckel till materialförrådet.', 'Has a key to the equipment store.'],
      ],
      persons: [{ name: 'Sara Ek', title: 'Vårdnadshavare', phoneNumber: '070-555 01 84' }],
    }),
    member('98', 'Greta Nyström', '01 09', ['Sjövägen 12', '612 32'], [GIRLS, null, PAID]),
    member('142', 'Hassan Saleh', '02 20', ['Norrgatan 7', '612 30'], [MEN, null, null], { coupon: 0 }),
    member('87', 'Ida Falk', '01 31', ['Kyrkogatan 22', '612 30'], [WOMEN, 2, PAID], { coupon: 2 }),
    member('151', 'Jonas Öberg', '02 44', ['Ekbacken 9', '612 31'], [BOYS, null, null]),
    member('66', 'Kerstin Ahl', '01 02', ['Storgatan 2', '612 30'], [WALKING, 1, PAID], { coupon: 0 }),
    member('138', 'Liv Sand', '02 05', ['Hamngatan 14', '612 30'], [GIRLS, null, PAID]),
    member('73', 'Maj Holm', '01 04', ['Tallvägen 6', '612 32'], [WOMEN, 3, PAID], {
      email: 'maj@example.com',
      picture: 'person-maj.svg',
      coupon: 0,
    }),
    member('120', 'Nils Grahn', '01 58', ['Sjövägen 3', '612 32'], [MEN, null, PAID]),
    member('52', 'Rut Palm', '00 71', ['Norrgatan 30', '612 30'], [WALKING, null, null], {
      left: ['Har flyttat till Åsby', 'Has moved to Åsby'],
    }),
  ],
  coupon: {
    name: ['Kaffe och våffla', 'Coffee and a waffle'],
    description: [
      'Till alla som har jobbat i kiosken. Visa den där, och dra när du får din våffla.',
      'For everyone who has worked in the kiosk. Show it there, and slide when you are served.',
    ],
    picture: 'kiosk-waffle.svg',
  },
};
