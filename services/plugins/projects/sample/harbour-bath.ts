/*
 * Describes a project type for building sites and two projects of that sort, a harbour bath with
 * nested child projects and a small playground. The type's plugin list, the question form and the
 * map types are constants shared by reference, so an edit to one reaches the projects that use it.
 * They are read while the module loads, which is why they and the type stand above the projects.
 * The harbour bath nests its children in categories, and withChildren later lays them out as
 * harbour-bath, piles, ramp, sauna-house, sauna-roof.
 */
import { on } from '../../../sample/calendars.ts';
import type { ProjectSample } from './project-sample.ts';

/**
 * Describes the Files plugin both for the building site and for the child projects. The const
 * assertion keeps it a pair of texts; without it the type would widen to an array of strings of
 * any length.
 */
const PAPERS = ['Planer, beslut och protokoll', 'Plans, decisions and minutes'] as const;
/**
 * The type is taken out of ProjectSample because FormSample is not exported; NonNullable drops the
 * undefined of the optional field. There are no entries here, so projects that use the form as it
 * stands get no answers. The harbour bath spreads it and adds entries whose texts follow the order
 * of the questions: first what is asked, then the e-mail address. Reordering the questions means
 * reordering those texts too.
 */
const QUESTIONS: NonNullable<ProjectSample['forms']>[number] = {
  name: ['Fråga om bygget', 'Ask about the works'],
  description: ['Vi svarar inom tre dagar.', 'You get an answer within three days.'],
  questions: [
    {
      type: 'MultiLineText',
      name: ['Vad undrar du?', 'What would you like to know?'],
      settings: { isRequired: true, isList: true, isSearchable: true },
    },
    { type: 'Email', name: ['E-postadress', 'E-mail address'], settings: { isRequired: true } },
  ],
};
/**
 * Places on a map name their type by its position in this list: the entrance from Hamngatan has
 * type 0 and the old bath, which is closed, type 1. Add new types at the end, or the numbers in
 * the places point at the wrong one.
 */
const TYPES = [
  [['Ingång', 'Entrance'], 'fa-sign-in|f090', '#1F6FB4'],
  [['Avstängt', 'Closed off'], 'fa-ban|f05e', '#C92A2A'],
] as const;

/** What every building site of the town begins with. */
export const buildingSite: ProjectSample = {
  key: 'building-site',
  name: ['Byggplats', 'Building site'],
  description: ['Allt som grannar och byggare frågar efter.', 'All that neighbours and builders ask for.'],
  icon: 'fa-wrench',
  daysOld: 210,
  isPublic: true,
  isProjectType: true,
  plugins: [
    ['Calendar', 'fa-calendar', ['Tidplan', 'Timetable']],
    ['Files', 'fa-folder-open-o', ['Handlingar', 'Papers'], PAPERS],
    ['Forms', 'fa-list-alt', ['Frågor', 'Questions']],
    ['Maps', 'fa-map', ['Karta över bygget', 'Site map']],
    ['Members', 'fa-users', ['Medlemmar', 'Members']],
  ],
  notes: [['Ring grannarna innan bygget börjar.', 'Call the neighbours before the works begin.']],
  forms: [QUESTIONS],
  calendars: [{ name: ['Tidplan', 'Timetable'], color: '#1D5B4C', events: [] }],
  files: [
    {
      file: 'town-permit.pdf',
      fileName: ['Så söker du bygglov.pdf', 'How to apply for a permit.pdf'],
      thumbnail: 'file-letter.svg',
      tags: ['lov', 'permits'],
    },
  ],
  maps: [
    {
      name: ['Karta över bygget', 'Site map'],
      description: ['Vägar in och ut.', 'Ways in and out.'],
      types: TYPES,
      places: [],
    },
  ],
};

/**
 * The default plugins of a child project. The sauna house spreads this list and adds Drawings,
 * since a list passed to child replaces this one instead of being joined to it.
 */
const CHILD_PLUGINS: ProjectSample['plugins'] = [
  ['Calendar', 'fa-calendar', ['Tidplan', 'Timetable']],
  ['Files', 'fa-folder-open-o', ['Handlingar', 'Papers'], PAPERS],
];
/**
 * Fills in what the child projects have in common. The fields in more are spread last and win over
 * the defaults, one whole field at a time: passing plugins drops CHILD_PLUGINS unless they are
 * spread into the new list. The key stands alone in the guid, as in project/piles, without the
 * parent's key, so it must differ from that of every other project in the applet, at whatever
 * depth.
 */
const child = (
  key: string,
  name: ProjectSample['name'],
  icon: string,
  description: ProjectSample['description'],
  more: Partial<ProjectSample> = {},
): ProjectSample => ({
  key,
  name,
  icon,
  description,
  daysOld: 90,
  isPublic: true,
  plugins: CHILD_PLUGINS,
  ...more,
});
/**
 * Makes a calendar with a single event, for the piling and for the playground. The return type is
 * inferred, so the name needs its own const assertion to stay a pair that fits Calendar.
 */
const timetable = (title: ProjectSample['name'], days: readonly number[], time: string) => ({
  name: ['Tidplan', 'Timetable'] as const,
  color: '#1D5B4C',
  events: [{ title, days, time }],
});

/**
 * Unlike the site map, this one brings its own picture, 1200 wide and 800 high, and its places lie
 * within those bounds: the largest first number is 880 and the largest second one 690. A change of
 * the picture's size therefore means moving the places. Types are again given by position, so type
 * 1 marks what is still to be decided; the steps into the water have no type.
 */
const saunaPlan: NonNullable<ProjectSample['maps']>[number] = {
  name: ['Planritning', 'Floor plan'],
  description: ['Bastun uppifrån.', 'The sauna from above.'],
  picture: { file: 'town-sauna-plan.svg', width: 1200, height: 800 },
  types: [
    [['Rum', 'Room'], 'fa-home|f015', '#1D5B4C'],
    [['Att bestämma', 'To be decided'], 'fa-question|f128', '#B35900'],
  ],
  places: [
    { at: [880, 320], name: ['Bastun', 'The sauna'], description: ['Fjorton platser.', 'Fourteen places.'], type: 0 },
    { at: [560, 220], name: ['Duschar', 'Showers'], type: 0 },
    { at: [270, 219], name: ['Omklädningsrum', 'Changing room'], type: 0 },
    {
      at: [765, 445],
      name: ['Ved eller el?', 'Wood or power?'],
      description: ['Beslutas i vår.', 'Will be decided in spring.'],
      type: 1,
    },
    { at: [615, 690], name: ['Trappan ner i vattnet', 'The steps into the water'] },
  ],
};

/** The town builds a new bath: its parts are projects of their own. */
export const harbourBath: ProjectSample = {
  key: 'harbour-bath',
  name: ['Nya hamnbadet', 'New harbour bath'],
  description: [
    'En brygga som rymmer alla, och en bastu med utsikt över inloppet.',
    'A jetty with room for everybody, and a sauna that looks out on the bay.',
  ],
  icon: 'fa-life-ring',
  daysOld: 120,
  isPublic: true,
  plugins: buildingSite.plugins,
  members: [
    { name: 'Astrid Lund' },
    { name: 'Elias Ek', userId: 4 },
    { name: 'Ingrid Dahl' },
    { name: 'Karin Berg' },
    { name: 'Tove Palm', isActive: false },
  ],
  notes: [
    ['Pålarna kommer med båt: håll kajen fri.', 'The piles come by boat: keep the quay free.'],
    ['Ring grannarna innan bygget börjar.', 'Call the neighbours before the works begin.'],
  ],
  categories: [
    {
      name: ['Bryggan', 'The jetty'],
      icon: 'fa-ship',
      projects: [
        child(
          'piles',
          ['Pålar och däck', 'Piles and deck'],
          'fa-anchor',
          [
            'Trettio pålar av ek från förra seklet, och ett däck av lärk.',
            'Thirty oak piles from the last century, and a deck of larch.',
          ],
          { calendars: [timetable(['Pålning', 'Piling'], on('tue', 0, 1, 2), '07:00–15:00')] },
        ),
        child('ramp', ['Rampen', 'The ramp'], 'fa-wheelchair', [
          'Ner i vattnet med rullstol.',
          'Into the water by wheelchair.',
        ]),
      ],
    },
    {
      name: ['Bastun', 'The sauna'],
      icon: 'fa-fire',
      projects: [
        child('sauna-house', ['Huset', 'The house'], 'fa-home', ['Plats för fjorton.', 'Room for fourteen.'], {
          plugins: [...CHILD_PLUGINS, ['Drawings', 'fa-map-o', ['Ritningar', 'Drawings']]],
          maps: [saunaPlan],
          categories: [
            {
              name: ['Hantverkare', 'Craftsmen'],
              icon: 'fa-wrench',
              projects: [
                child('sauna-roof', ['Taket', 'The roof'], 'fa-leaf', ['Sedum och plåt.', 'Sedum and sheet metal.'], {
                  files: [
                    {
                      file: 'town-plan-harbour.pdf',
                      fileName: ['Takritning.pdf', 'Plan of the roof.pdf'],
                      thumbnail: 'file-plan.svg',
                      tags: ['ritningar', 'plans'],
                    },
                  ],
                }),
              ],
            },
          ],
        }),
      ],
    },
  ],
  forms: [
    {
      ...QUESTIONS,
      entries: [
        [['Kan man bada under bygget?', 'Can we swim while you build?'], 'lina@example.com'],
        [
          ['Blir det en stege på norra sidan också?', 'Will there be a ladder on the north side too?'],
          'per@example.com',
        ],
        [['När öppnar bastun?', 'When does the sauna open?'], 'tove@example.com'],
      ],
    },
  ],
  calendars: [
    {
      name: ['Tidplan', 'Timetable'],
      color: '#1D5B4C',
      events: [
        {
          title: ['Öppet bygge', 'Open day'],
          description: ['Kom och titta. Hjälmar finns.', 'Come and have a look. We have helmets.'],
          days: on('sat', 0, 2),
          time: '10:00–14:00',
        },
        { title: ['Byggmöte', 'Site meeting'], days: on('thu', -1, 0, 1, 2, 3), time: '09:00–10:00' },
        { title: ['Kajen är avstängd', 'The quay is closed'], days: on('wed', 1), time: '07:00–16:00' },
      ],
    },
  ],
  files: [
    {
      file: 'town-plan-harbour.pdf',
      fileName: ['Ritning över badet.pdf', 'Plan of the bath.pdf'],
      thumbnail: 'file-plan.svg',
      tags: ['ritningar', 'plans'],
    },
    {
      file: 'town-decision.pdf',
      fileName: ['Byggstart, beslut.pdf', 'Decision to build.pdf'],
      thumbnail: 'file-letter.svg',
      tags: ['beslut', 'decisions'],
    },
    {
      file: 'outdoor-lake.svg',
      fileName: ['Så blir det.svg', 'What it will look like.svg'],
      tags: ['bilder', 'pictures'],
    },
  ],
  maps: [
    {
      name: ['Karta över bygget', 'Site map'],
      description: ['Vägar in och ut.', 'Ways in and out.'],
      types: TYPES,
      places: [
        {
          at: [1290, 560],
          name: ['Ingång från Hamngatan', 'Entrance from Hamngatan'],
          description: ['Öppen på vardagar 7–16.', 'Open on weekdays 7–16.'],
          type: 0,
        },
        {
          at: [1352, 590],
          name: ['Gamla badet', 'The old bath'],
          description: ['Stängt till midsommar.', 'Closed until midsummer.'],
          type: 1,
        },
      ],
    },
  ],
};

/**
 * Takes over from the building site just what is named here, its plugins and its question form;
 * the type's notes, files and map do not follow along. The fields left out are optional, and
 * contents turns missing maps and files into empty lists.
 */
export const playground: ProjectSample = {
  key: 'playground',
  name: ['Lekplatsen i Rosenlund', 'Rosenlund playground'],
  description: ['Nya gungor och en längre rutschkana.', 'New swings and a longer slide.'],
  icon: 'fa-child',
  daysOld: 40,
  isPublic: true,
  plugins: buildingSite.plugins,
  members: [{ name: 'Ingrid Dahl' }],
  forms: [QUESTIONS],
  calendars: [timetable(['Bygglek för barn', 'Children help building'], on('sun', 1), '11:00–13:00')],
};
