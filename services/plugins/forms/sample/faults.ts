import { town } from '../../../sample/applets/town.ts';
import type { FormSample } from './form-sample.ts';

/** What is broken in the town: answered step by step, and read as a feed. */
export const faults: FormSample = {
  applet: town,
  place: 1,
  name: ['Felanmälan', 'Report a fault'],
  description: [
    'Ser du något som är trasigt? Berätta var det är, så åker vi dit.',
    'Have you seen something broken? Tell us where it is and we will go there.',
  ],
  thanks: [
    ['Tack för hjälpen!', 'Thank you for your help!'],
    ['Akuta fel lagas samma dag, annat inom en vecka.', 'Urgent faults are mended the same day, others within a week.'],
  ],
  groups: [
    {
      name: ['Var', 'Where'],
      questions: [
        {
          type: 'Text',
          name: ['Gata eller plats', 'Street or place'],
          settings: { isRequired: true, isList: true, isSearchable: true, rssField: 1 },
        },
        { type: 'Date', name: ['Sedan när?', 'Since when?'], settings: { defaultValue: '$current' } },
      ],
    },
    {
      name: ['Vad', 'What'],
      questions: [
        {
          type: 'SingleChoice',
          name: ['Vad är trasigt?', 'What has broken?'],
          options: [
            ['En gatlampa', 'A street light'],
            ['Vägen eller trottoaren', 'The road or pavement'],
            ['En lekplats', 'A playground'],
            ['Något annat', 'Something else'],
          ],
          settings: { isRequired: true, isList: true, isSearchable: true, rssField: 5 },
        },
        { type: 'MultiLineText', name: ['Berätta mer', 'Tell us more'], settings: { isRequired: true, rssField: 2 } },
        { type: 'File', name: ['Bild', 'Picture'] },
      ],
    },
    {
      name: ['Om dig', 'About you'],
      questions: [
        {
          type: 'Email',
          name: ['E-postadress', 'E-mail address'],
          help: ['Bara om du vill veta när felet är lagat.', 'Only if you want to hear when it is mended.'],
        },
        { type: 'Url', name: ['Länk till kartan', 'Link to a map'] },
      ],
    },
  ],
  entries: [
    [
      0.2,
      [
        'Storgatan 14',
        { days: -1 },
        0,
        ['Den blinkar hela natten och surrar när det regnar.', 'It blinks all night and buzzes when it rains.'],
        null,
        null,
        null,
      ],
    ],
    [
      1.3,
      [
        ['Hamnparken', 'Harbour park'],
        { days: -2 },
        2,
        ['Gungan saknar en kedja.', 'A chain of the swing is missing.'],
        null,
        'lina@example.com',
        null,
      ],
    ],
    [
      3,
      [
        'Skolvägen',
        { days: -5 },
        1,
        ['Ett hål som cyklar fastnar i.', 'A hole in which bicycles get stuck.'],
        null,
        null,
        null,
      ],
    ],
    [5, ['Kyrkogatan 2', { days: -5 }, 0, ['Lampan lyser på dagen.', 'It shines in the daytime.'], null, null, null]],
    [6, ['Norrgatan 21', { days: -9 }, 0, ['Stolpen lutar.', 'The post leans.'], null, null, null]],
    [
      8,
      ['Norra kajen', { days: -9 }, 3, ['Livbojen är borta.', 'The lifebuoy has gone.'], null, 'per@example.com', null],
    ],
    [9, ['Sjövägen', { days: -9 }, 1, ['Gatstenar har lossnat.', 'Cobblestones have come loose.'], null, null, null]],
    [20, ['Tallhöjden 3', { days: -22 }, 0, ['Lampan är släckt.', 'The lamp is out.'], null, null, null]],
    [24, ['Skolvägen', { days: -25 }, 1, ['Vatten över hela vägen.', 'Water across the road.'], null, null, null]],
    [
      30,
      ['Storgatan 3', { days: -32 }, 1, ['Trottoaren har spruckit.', 'The pavement has cracked.'], null, null, null],
    ],
  ],
  report: {
    name: ['Vad som har gått sönder', 'What has broken'],
    description: [
      'Anmälda fel i Strandvik, de senaste två veckorna.',
      'Reported faults in Strandvik, in the last two weeks.',
    ],
    fields: [
      [2, 'HorizontalBarChart'],
      [1, 'LineChart'],
    ],
  },
  more: { isRssActive: true, rssPredefinedValuesFormat: '', isFileArchiveActive: true, fileArchiveTags: 'felanmälan' },
};
