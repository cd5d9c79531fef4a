/*
 * Holds two project samples, the data from which projectRecords in project-sample.ts writes stored
 * records. The committee is marked as a project type and brings just an empty calendar, while the
 * board is a filled project with members, notes, a form with one answer, a meeting calendar and
 * files. Both point at the same list of plugins, and neither sets isPublic, so projectRecord
 * stores false for both.
 */
import { on } from '../../../sample/calendars.ts';
import type { ProjectSample } from './project-sample.ts';

/**
 * A tuple gives the plugin's type, its icon and its name in Swedish and English, in the order
 * PluginSample asks for. The type has to be a key of ProjectPluginType. Committee and board share
 * this very array, so a plugin added here turns up in both.
 */
const plugins: ProjectSample['plugins'] = [
  ['Calendar', 'fa-calendar', ['Möten', 'Meetings']],
  ['Files', 'fa-folder-open-o', ['Protokoll', 'Minutes']],
  ['Forms', 'fa-list-alt', ['Förslag', 'Proposals']],
  ['Notes', 'fa-sticky-note-o', ['Att göra', 'To do']],
  ['Members', 'fa-users', ['Ledamöter', 'Members']],
];

/** How groups within the club begin. */
export const committee: ProjectSample = {
  key: 'committee',
  name: ['Grupp i klubben', 'Committee'],
  icon: 'fa-users',
  daysOld: 300,
  isProjectType: true,
  plugins,
  calendars: [{ name: ['Möten', 'Meetings'], color: '#2446B8', events: [] }],
};

/** What the board talks about is for its members alone. */
export const board: ProjectSample = {
  key: 'board',
  name: ['Styrelsen', 'The board'],
  description: ['Möten, protokoll och budget.', 'Meetings, minutes and the budget.'],
  icon: 'fa-gavel',
  daysOld: 280,
  plugins,
  members: [{ name: 'Maj Holm', userId: 3 }, { name: 'Elias Ek', userId: 4 }, { name: 'Karin Berg' }],
  notes: [
    ['Boka hallen för årsmötet.', 'Book the hall for the annual meeting.'],
    ['Fråga kommunen om ljuset på planen.', 'Ask the town about the lights on the pitch.'],
  ],
  forms: [
    {
      name: ['Förslag till styrelsen', 'A proposal to the board'],
      description: ['Tas upp på nästa möte.', 'Comes up at the next meeting.'],
      questions: [
        { type: 'Text', name: ['Rubrik', 'Title'], settings: { isRequired: true, isList: true, isSearchable: true } },
        { type: 'MultiLineText', name: ['Förslag', 'Proposal'], settings: { isRequired: true } },
      ],
      entries: [
        [
          ['Ny gräsklippare', 'A new lawn mower'],
          ['Den gamla startar bara på varma dagar.', 'The old one only starts on warm days.'],
        ],
      ],
    },
  ],
  calendars: [
    {
      name: ['Möten', 'Meetings'],
      color: '#2446B8',
      events: [{ title: ['Styrelsemöte', 'Board meeting'], days: on('mon', -4, 0, 4), time: '18:30–20:30' }],
    },
  ],
  files: [
    {
      file: 'town-decision.pdf',
      fileName: ['Protokoll, senaste mötet.pdf', 'Minutes of the last meeting.pdf'],
      thumbnail: 'file-letter.svg',
      tags: ['protokoll', 'minutes'],
    },
    { file: 'town-fees.xlsx', fileName: ['Budget.xlsx', 'Budget.xlsx'], tags: 'budget' },
  ],
};
