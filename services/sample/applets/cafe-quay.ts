import { type Channel, type Page, picture, text, widget } from '../pages.ts';
import { club } from './club.ts';

/** Pages for the screen outside, read in passing: a picture and a few large words. The last one plays them. */
export const quayPages: readonly Page[] = [
  {
    url: ['nasta-bat', 'next-boat'],
    name: ['Nästa båt', 'Next boat'],
    icon: 'fa-ship',
    picture: 'cafe-moorings.svg',
    tags: ['kajen', 'quay'],
    columns: [
      [
        picture('cafe-moorings.svg', 'Bryggorna uppifrån', 'The piers from above'),
        text(
          '<h1>Nästa båt till Fyrön går 13.40</h1><p>Från brygga två. Du hinner med en soppa.</p>',
          '<h1>Next boat to the lighthouse: 13.40</h1><p>From pier two. There is time for a soup.</p>',
        ),
      ],
    ],
  },
  {
    url: ['badet', 'swimming'],
    name: ['Vattnet i dag', 'The water today'],
    icon: 'fa-tint',
    picture: 'outdoor-lake.svg',
    tags: ['kajen', 'quay'],
    columns: [
      [
        picture('outdoor-lake.svg', 'Viken bakom fyren', 'The bay behind the lighthouse'),
        text(
          '<h1>19 grader i vattnet</h1><p>Hoppa från trappan, inte från piren. Handdukar finns i kassan.</p>',
          '<h1>19 degrees in the water</h1><p>Jump from the steps, not from the pier. There are towels at the till.</p>',
        ),
      ],
    ],
  },
  {
    url: ['kajskarmen', 'quay-screen'],
    name: ['Skärmen på kajen', 'The screen on the quay'],
    icon: 'fa-television',
    description: ['För dem som väntar på båten.', 'For those who wait for their boat.'],
    columns: [
      [widget('tv-player', { tvChannelNames: ['Skärmen på kajen'] }, { tvChannelNames: ['Screen on the quay'] })],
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
