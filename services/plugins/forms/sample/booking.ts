import { cafe } from '../../../sample/applets/cafe.ts';
import type { FormSample } from './form-sample.ts';

const listed = { isList: true, isSearchable: true, isRequired: true };

/** The café's tables. */
export const booking: FormSample = {
  applet: cafe,
  place: 1,
  name: ['Boka bord', 'Book a table'],
  description: ['Vi svarar inom en timme när vi har öppet.', 'We answer within the hour while we are open.'],
  thanks: [
    ['Tack!', 'Thank you!'],
    ['Vi skriver så snart vi har läst din bokning.', 'We will write as soon as we have read your booking.'],
  ],
  groups: [
    {
      name: ['Besöket', 'Your visit'],
      questions: [
        { type: 'DateTime', name: ['När kommer ni?', 'When do you come?'], settings: listed },
        {
          type: 'Numeric',
          name: ['Hur många är ni?', 'How many are you?'],
          help: [
            'Fler än tolv? Ring oss först, så möblerar vi om.',
            'More than twelve? Call first, and we will move the tables.',
          ],
          settings: { ...listed, minValue: 1, maxValue: 40 },
        },
        {
          type: 'SingleChoice',
          name: ['Var vill ni sitta?', 'Where do you want to sit?'],
          options: [
            ['Inne', 'Inside'],
            ['På kajen', 'On the quay'],
            ['Där det finns plats', 'Where there is room'],
          ],
          settings: listed,
        },
        {
          type: 'MultipleChoice',
          name: ['Vi behöver också', 'We also need'],
          options: [
            ['En barnstol', 'A high chair'],
            ['Plats för en rullstol', 'Room for a wheelchair'],
            ['Plats för en hund', 'Room for a dog'],
          ],
        },
      ],
    },
    {
      name: ['Om dig', 'About you'],
      questions: [
        { type: 'Text', name: ['Namn', 'Name'], settings: { ...listed, maxCharCount: 80 } },
        { type: 'Email', name: ['E-postadress', 'E-mail address'], settings: { isRequired: true } },
        {
          type: 'MultiLineText',
          name: ['Meddelande', 'Message'],
          help: [
            'Allergier, en födelsedag, en båt som behöver en plats.',
            'Allergies, a birthday, a boat that needs a mooring.',
          ],
        },
        {
          type: 'SingleChoice',
          name: ['Hur hittade du oss?', 'How did you hear of us?'],
          options: [
            ['En vän', 'A friend'],
            ['Från båten', 'From the boat'],
            ['Tidningen', 'The newspaper'],
            ['På nätet', 'Online'],
          ],
        },
      ],
    },
  ],
  entries: [
    [0.1, [{ days: 2, hour: 18.5 }, 4, 1, [2], 'Elin Berg', 'elin.berg@example.com', null, 0]],
    [
      0.2,
      [
        { days: 1, hour: 19 },
        2,
        0,
        null,
        'Jonas Åberg',
        'jonas@example.com',
        ['Vi firar tio år.', 'It is our tenth anniversary.'],
        0,
      ],
    ],
    [
      0.4,
      [
        { days: 3, hour: 13 },
        12,
        1,
        null,
        'Strandviks segelsällskap',
        'styrelsen@example.com',
        ['Tre båtar, gärna vid kajen.', 'Three boats, if possible at the quay.'],
        1,
      ],
    ],
    [0.9, [{ days: 2, hour: 17.5 }, 6, 1, [0], 'Maria Holm', 'maria.holm@example.com', null, 3]],
    [1.1, [{ days: 0, hour: 18 }, 3, 2, null, 'Ali Nilsson', 'ali@example.com', null, 1]],
    [
      2,
      [
        { days: 4, hour: 12 },
        5,
        1,
        [0, 2],
        'Familjen Ek',
        'ek@example.com',
        ['En i sällskapet tål inte skaldjur.', 'One of us can’t eat shellfish.'],
        2,
      ],
    ],
    [3.3, [{ days: -1, hour: 19 }, 2, 0, null, 'Karin Sjö', 'karin@example.com', null, 0]],
    [5, [{ days: -2, hour: 18 }, 8, 1, [1], 'Nordvik IF', 'kansli@example.com', null, 3]],
    [9, [{ days: -6, hour: 13 }, 2, 1, null, 'Per Lind', 'per@example.com', null, 1]],
    [16, [{ days: -14, hour: 19.5 }, 4, 0, null, 'Sara Wallin', 'sara@example.com', null, 0]],
    [24, [{ days: -21, hour: 18 }, 2, 1, [2], 'Anders Ros', 'anders@example.com', null, 1]],
    [33, [{ days: -30, hour: 12.5 }, 6, 2, [0], 'Lina Falk', 'lina@example.com', null, 2]],
    [41, [{ days: -38, hour: 19 }, 4, 1, null, 'Tove Ask', 'tove@example.com', null, 0]],
  ],
  subscribers: [{ member: 1 }, { member: 2, only: [2, 1] }],
  report: {
    name: ['Bokningar hittills', 'Bookings so far'],
    description: ['Vad gästerna önskade när de bokade bord.', 'What guests asked for when they booked a table.'],
    fields: [
      [1, 'BarChart'],
      [2, 'DoughnutChart'],
      [3, 'Table'],
      [7, 'HorizontalBarChart'],
    ],
  },
  more: { isRssActive: false },
};
