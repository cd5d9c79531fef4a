import { inLanguages } from '../../sample/edition.ts';
import type { LocalPlugin } from '../local-plugin.ts';
import { places } from './places.ts';
import { lifts } from './sample/lifts.ts';
import { mapRecords } from './sample/map-sample.ts';
import { moorings } from './sample/moorings.ts';
import { charging, outside } from './sample/town-maps.ts';

export const plugin: LocalPlugin = {
  api: places,
  kinds: [
    {
      selector: 'maps',
      name: ['Kartor', 'Maps'],
      icon: 'fa-map',
      description: ['Platser som besökare hittar till.', 'Places to which visitors find their way.'],
    },
    {
      selector: 'drawings',
      name: ['Ritningar', 'Drawings'],
      icon: 'fa-map-o',
      description: ['Platser på en egen bild.', 'Places on a picture of your own.'],
    },
  ],
  widgets: [
    { selector: 'places-widget', name: ['Karta', 'Map'], icon: 'fa-map', defaultSettings: { widgetMode: 'maps' } },
    {
      selector: 'places-widget',
      plugin: 'drawings',
      name: ['Ritning', 'Drawing'],
      icon: 'fa-map-o',
      defaultSettings: { widgetMode: 'drawings' },
    },
  ],
  samples: () =>
    inLanguages([outside, charging, moorings, lifts], (sample, language, place) =>
      mapRecords(sample, place * 2 + language + 1, language),
    ),
};
