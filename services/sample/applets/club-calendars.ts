/*
 * Holds the club's four calendars as plain data: matches, training, kiosk duty and board. The
 * array is built once when the module loads, with on and every called as each event is evaluated,
 * and it is then handed over whole as the calendars of the club sample. No event has a fixed date:
 * its days come from weekdays, with on also taking whole numbers that may be zero or negative.
 * Events point to the club's pages by url, so the two modules have to agree on those strings.
 */
import { type Calendar, every, on } from '../calendars.ts';

/**
 * Text is a pair with Swedish first and English second, or one string where both languages read
 * the same, as in 'Nordvik – Hamra'. A page value is the Swedish url of a club page even when that
 * page has an English one too: 'skjutsschema', not 'lifts'. The names Matcher and Träning, with
 * their English forms, are repeated in the calendar widget on the training page, so rename them in
 * both places. Times are repeated as well: 17:30–19:00 for Girls 12 stands as 17.30 in the page
 * texts, and nothing derives one from the other.
 */
export const clubCalendars: readonly Calendar[] = [
  {
    name: ['Matcher', 'Matches'],
    color: '#2446b8',
    description: ['Alla lags matcher, hemma och borta.', 'The matches of all teams, at home and away.'],
    subscribers: [1, 6],
    events: [
      {
        title: 'Nordvik – Åsby',
        description: [
          'F12 hemma. Samling 10.15, och kiosken har våfflor.',
          'Girls 12 at home. Meet at 10.15, the kiosk has waffles.',
        ],
        days: on('sat', 0),
        time: '11:00–12:30',
        notice: 1440,
        page: 'nytt',
      },
      { title: 'Nordvik – Hamra', days: on('sat', 0, 4), time: '13:00–14:15', notice: 120 },
      { title: 'Tallhöjden – Nordvik', days: on('wed', -1, 1), time: '18:30–20:15', page: 'skjutsschema' },
      { title: 'Nordvik – Sundby', days: on('sun', 0, 3), time: '14:00–15:30' },
      { title: ['Damer: Nordvik – Viken', 'Women: Nordvik – Viken'], days: on('sun', -2, 1), time: '15:00–16:45' },
      { title: 'Åsby – Nordvik', days: on('sat', -3, 2), time: '13:00–14:30' },
    ],
  },
  {
    name: ['Träning', 'Training'],
    color: '#2e9e5b',
    description: ['Skogsvallen och sporthallen.', 'Skogsvallen and the sports hall.'],
    subscribers: [1],
    events: [
      { title: ['P10', 'Boys 10'], days: every('mon', 'wed'), time: '17:00–18:30', page: 'p10' },
      { title: ['F12', 'Girls 12'], days: every('tue', 'thu'), time: '17:30–19:00', page: 'f12' },
      { title: ['Damer', 'Women'], days: every('tue', 'thu'), time: '19:00–20:30', page: 'damlaget' },
      { title: ['Gåfotboll', 'Walking football'], days: every('fri'), time: '10:00–11:00' },
      { title: ['Fotbollslek', 'Football play'], days: every('sat'), time: '09:30–10:30' },
    ],
  },
  {
    name: ['Kiosken', 'Kiosk'],
    color: '#e08a00',
    description: ['Vem som står när.', 'Who serves when.'],
    events: [
      { title: 'Ek, Berg', days: on('sat', 0, 4), time: '10:00–14:00', notice: 2880, page: 'kiosken' },
      { title: 'Holm, Haddad', days: on('sun', 0, 3), time: '13:00–16:00', notice: 2880, page: 'kiosken' },
    ],
  },
  {
    name: ['Styrelsen', 'Board'],
    color: '#7a3fa0',
    subscribers: [1, 6],
    events: [
      { title: ['Styrelsemöte', 'Board meeting'], days: on('wed', -4, 0, 4), time: '19:00–20:30', notice: 10080 },
      { title: ['Ledarträff', 'Coaches meet'], days: on('fri', -1, 3), time: '18:00–20:00' },
      { title: ['Städdag på Skogsvallen', 'Work day at Skogsvallen'], days: on('sun', 2), time: '10:00–13:00' },
    ],
  },
];
