import { club } from '../../../sample/applets/club.ts';
import { on } from '../../../sample/calendars.ts';
import type { PlannerSample } from './planner-sample.ts';

const MAJ = 'Maj Holm';
/** Who trains which team, and who has the minibus. */
export const trainers: PlannerSample = {
  applet: club,
  types: [
    {
      name: ['Ledare', 'Coaches'],
      icon: 'fa-user',
      kind: 'Person',
      signs: true,
      activityTypes: [
        { name: ['Träningspass', 'Training'], icon: 'fa-futbol-o', length: 90 },
        { name: ['Matchledning', 'Match duty'], icon: 'fa-flag', length: 120, is: 'signed' },
      ],
    },
    {
      name: ['Fordon', 'Vehicles'],
      icon: 'fa-bus',
      kind: 'Machine',
      activityTypes: [
        {
          name: ['Bortaresa', 'Away trip'],
          description: ['Tanka innan du lämnar tillbaka den.', 'Fill it up before you bring it back.'],
          icon: 'fa-road',
          length: 240,
          is: 'approved',
          statuses: [
            [['På väg', 'On the road'], '#2d7dd2'],
            [['Tillbaka, ej tankad', 'Back, not filled up'], '#b5541c'],
          ],
        },
        { name: ['Tillsyn', 'Check'], icon: 'fa-wrench', length: 30, is: 'signed' },
      ],
    },
  ],
  resources: [
    {
      name: MAJ,
      type: 'Ledare',
      picture: 'person-maj.svg',
      users: { 3: MAJ },
      hours: [8, 21],
      routines: [
        { name: ['F12', 'Girls 12'], type: 'Träningspass', time: '17:30', days: ['tue', 'thu'] },
        { name: ['Fotbollslek', 'Football play'], type: 'Träningspass', time: '09:30', length: 60, days: ['sat'] },
      ],
      activities: [
        {
          name: 'Nordvik – Åsby',
          type: 'Matchledning',
          days: on('sat', 0),
          time: '11:00–12:30',
          signer: 'Hassan Saleh',
        },
      ],
    },
    {
      name: 'Hassan Saleh',
      type: 'Ledare',
      hours: [8, 21],
      closed: ['sun'],
      routines: [{ name: ['P10', 'Boys 10'], type: 'Träningspass', time: '17:00', days: ['mon', 'wed'] }],
    },
    {
      name: ['Minibussen', 'Minibus'],
      description: ['Nio platser. Nyckeln hänger i kiosken.', 'Nine seats. The key hangs in the kiosk.'],
      type: 'Fordon',
      users: { 3: MAJ, 4: 'Elias Ek' },
      hours: [7, 22],
      routines: [
        {
          name: ['Däck, olja, första hjälpen', 'Tyres, oil, first aid'],
          type: 'Tillsyn',
          time: '18:00',
          days: ['mon'],
          signer: MAJ,
          notice: 60,
        },
      ],
      activities: [
        { name: ['Till Tallhöjden', 'To Tallhöjden'], type: 'Bortaresa', days: [-6], time: '17:00–21:30', signer: MAJ },
        {
          name: ['Cup i Hamra', 'Tournament in Hamra'],
          type: 'Bortaresa',
          days: [0],
          time: '07:00–23:30',
          status: 'På väg',
          signer: MAJ,
        },
        {
          name: ['Till Åsby', 'To Åsby'],
          type: 'Bortaresa',
          days: [2],
          time: '11:30–16:00',
          status: 'Unapproved',
          signer: MAJ,
          notice: 1440,
        },
        {
          name: ['Flytta en soffa', 'Move a sofa'],
          type: 'Bortaresa',
          days: [1],
          time: '10:00–12:00',
          status: 'Rejected',
          signer: MAJ,
          comments: ['Bussen är bara till för lagen.', 'The bus is only for the teams.'],
        },
      ],
    },
  ],
};
