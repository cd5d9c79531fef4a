import { club } from '../../../sample/applets/club.ts';
import type { FormSample } from './form-sample.ts';

/** The club's football school. Whether somebody has paid is for the club alone. */
export const registration: FormSample = {
  applet: club,
  place: 1,
  name: ['Anmälan till fotbollsskolan', 'Sign up for the football school'],
  description: [
    'För barn mellan 6 och 12 år, första veckan på sommarlovet.',
    'For children from 6 to 12, in the first week of the summer holidays.',
  ],
  thanks: [
    ['Välkommen till Nordvik IF!', 'Welcome to Nordvik!'],
    [
      'Vi hör av oss med tider och lag en vecka före start.',
      'A week before it begins we will write about times and teams.',
    ],
  ],
  groups: [
    {
      name: ['Barnet', 'The child'],
      questions: [
        {
          type: 'SingleChoice',
          name: ['Avgiften', 'The fee'],
          options: [
            ['Obetald', 'Not paid'],
            ['Betald', 'Paid'],
          ],
          settings: { isHidden: true, isList: true, isSearchable: true },
        },
        {
          type: 'Text',
          name: ['Barnets namn', 'The child’s name'],
          settings: { isRequired: true, isList: true, isSearchable: true },
        },
        { type: 'Date', name: ['Född', 'Born'], settings: { isRequired: true, isList: true } },
        {
          type: 'SingleChoice',
          name: ['Tröjans storlek', 'Size of the shirt'],
          options: ['120', '130', '140', '150', '160'],
          settings: { isRequired: true, isList: true },
        },
        {
          type: 'MultiLineText',
          name: ['Allergier eller annat vi bör veta', 'Allergies, or what else we should know'],
        },
      ],
    },
    {
      name: ['Vårdnadshavare', 'Guardian'],
      questions: [
        { type: 'Text', name: ['Ditt namn', 'Your name'], settings: { isRequired: true } },
        { type: 'Email', name: ['E-postadress', 'E-mail address'], settings: { isRequired: true } },
        {
          type: 'MultipleChoice',
          name: ['Jag kan hjälpa till med', 'I can help with'],
          options: [
            ['Kiosken', 'The kiosk'],
            ['Frukt, dryck', 'Fruit, drinks'],
            ['Skjuts', 'Lifts'],
          ],
        },
      ],
    },
  ],
  entries: [
    [1, [0, 'Alva Lindqvist', { days: -3300 }, 2, null, 'Emma Lindqvist', 'emma@example.com', [0]]],
    [2, [1, 'Noah Haddad', { days: -2800 }, 1, ['Nötter', 'Nuts'], 'Omar Haddad', 'omar@example.com', [1, 2]]],
    [4, [1, 'Saga Ek', { days: -3900 }, 3, null, 'Elias Ek', 'elias@example.com', null]],
    [6, [1, 'Liam Berg', { days: -2500 }, 0, null, 'Elin Berg', 'elin.berg@example.com', [0, 1]]],
    [11, [1, 'Vera Åberg', { days: -3500 }, 2, null, 'Jonas Åberg', 'jonas@example.com', [2]]],
  ],
  subscribers: [{ member: 1 }],
  report: {
    name: ['Anmälda barn', 'Children signed up'],
    description: ['Tröjor att beställa, och avgifter att påminna om.', 'Shirts to order, and fees to remind of.'],
    fields: [
      [3, 'BarChart'],
      [0, 'PieChart'],
    ],
  },
};
