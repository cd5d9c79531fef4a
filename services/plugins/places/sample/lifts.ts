import { club } from '../../../sample/applets/club.ts';
import type { MapSample } from './map-sample.ts';

/** Parents tell where they can be picked up: the widget lets them add places. */
export const lifts: MapSample = {
  applet: club,
  name: ['Här plockar vi upp', 'Where we pick you up'],
  description: ['Familjerna lägger själva till sina hållplatser.', 'Families add their own stops.'],
  types: [
    [['Bil med plats över', 'Car with seats left'], 'fa-car|f1b9', '#2446B8'],
    [['Behöver skjuts', 'Needs a lift'], 'fa-hand-paper-o|f256', '#C2255C'],
  ],
  places: [
    {
      at: [266, 560],
      name: ['Klubbhuset', 'The clubhouse'],
      description: ['Alla bilar går härifrån 17.15.', 'All cars leave from here at 17.15.'],
      page: 'traning',
    },
    { at: [560, 960], name: ['Familjen Berg', 'The Bergs'], description: ['4 platser', '4 seats'], type: 0 },
    { at: [760, 430], name: ['Familjen Haddad', 'The Haddads'], description: ['3 platser', '3 seats'], type: 0 },
    { at: [1010, 590], name: 'Elias, Rosenlund', type: 1 },
  ],
};
