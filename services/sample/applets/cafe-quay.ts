import { type Channel, type Page, picture, rows, text } from '../pages.ts';
import { club } from './club.ts';

/** Pages for the screen outside, read in passing: a picture beside a few large words. */
export const quayPages: readonly Page[] = [
  {
    url: ['nasta-bat', 'next-boat'],
    name: ['Nästa båt', 'Next boat'],
    icon: 'fa-ship',
    picture: 'cafe-moorings.svg',
    tags: ['kajen', 'quay'],
    columns: [
      [picture('cafe-moorings.svg', 'Bryggorna uppifrån', 'The piers from above')],
      [
        text(
          `<h1>Båtar härifrån</h1>${rows(['Fyrön', '11.40'], ['Storholmen', '12.15'], ['Fyrön', '13.40'], ['Stationen', '14.05'])}`,
          `<h1>Boats from here</h1>${rows(['Lighthouse', '11.40'], ['Storholmen', '12.15'], ['Lighthouse', '13.40'], ['Station', '14.05'])}`,
        ),
      ],
    ],
  },
  {
    url: ['badet', 'swimming'],
    name: ['Vattnet i dag', 'The water today'],
    icon: 'fa-tint',
    picture: 'cafe-cover-landscape.svg',
    tags: ['kajen', 'quay'],
    columns: [
      [
        text(
          '<h1>19 grader i vattnet</h1><p>Hoppa från trappan, inte från piren. Handdukar lånar vi ut i kassan.</p>',
          '<h1>19 degrees in the water</h1><p>Jump from the steps, not from the pier. We lend towels at the till.</p>',
        ),
      ],
      [picture('cafe-cover-landscape.svg', 'Kajen i dag', 'The quay today')],
    ],
  },
];

/** What passengers see while they wait: boats, lunch, and who plays at home on Saturday. */
export const quayChannel: Channel = {
  name: ['Skärmen på kajen', 'Screen on the quay'],
  items: [
    { tags: ['kajen', 'quay'], length: 12 },
    { page: 'fisksoppa', length: 8 },
    { page: 'matcher', of: club, length: 10 },
  ],
};
