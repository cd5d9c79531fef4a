/*
 * Lists the café's three calendars with their events, each text as a pair of Swedish and English.
 * The days of an event come from the two helpers, which are given weekdays, so no fixed date is
 * written here. An event may point to a page by its Swedish address, such as kvall or boka-bord,
 * and that address has to exist among the café's pages.
 */
import { type Calendar, every, on } from '../calendars.ts';

/**
 * The café's calendar page picks the first two calendars by these names in both languages, so a
 * new name must be written there too. The third is not named on that page and has no subscribers.
 * Times have an en dash between start and end, and each event ends on the day it starts.
 */
export const cafeCalendars: readonly Calendar[] = [
  {
    name: ['Kvällar på kajen', 'Evenings on the quay'],
    color: '#12333b',
    description: ['Musik, frågesport och annat att stanna för.', 'Music, quizzes and more to stay for.'],
    subscribers: [1, 6],
    events: [
      {
        title: ['Livemusik', 'Live music'],
        description: ['Fri entré. Kom i tid om ni vill sitta.', 'Free entrance. Come early if you want a seat.'],
        days: every('fri'),
        time: '19:00–22:00',
        page: 'kvall',
      },
      { title: ['Frågesport', 'Quiz night'], days: every('wed'), time: '18:30–20:30', notice: 1440 },
      { title: ['Fullmåne på bryggan', 'Full moon on the pier'], days: on('sat', 1), time: '21:30–23:30' },
    ],
  },
  {
    name: ['Från köket', 'From the kitchen'],
    color: '#cc4226',
    description: ['När det luktar lite extra gott.', 'When it smells even better than usual.'],
    subscribers: [1],
    events: [
      { title: ['Våfflor hela dagen', 'Waffles all day'], days: every('sun'), time: '10:00–16:00', page: 'vafflor' },
      { title: ['Bullbak för barn', 'Baking for children'], days: on('sat', -2, 0, 2), time: '09:00–11:00' },
      {
        title: ['Skaldjursbuffé', 'Shellfish buffet'],
        description: ['Boka bord senast på torsdagen.', 'Please book by Thursday.'],
        days: on('sat', 0, 3),
        time: '17:00–21:00',
        notice: 2880,
        page: 'boka-bord',
      },
      { title: ['Fisk direkt från båten', 'Fish from the boat'], days: every('tue', 'thu'), time: '06:30–08:00' },
    ],
  },
  {
    name: ['Slutna sällskap', 'Private parties'],
    color: '#f2b705',
    description: ['Då är övervåningen upptagen.', 'The upper floor is taken then.'],
    events: [
      { title: ['Bröllop Lind', 'The Lind wedding'], days: on('sat', 2), time: '15:00–23:30' },
      { title: ['Avtackning hamnkontoret', 'Harbour office farewell'], days: on('mon', 1), time: '16:00–18:00' },
    ],
  },
];
