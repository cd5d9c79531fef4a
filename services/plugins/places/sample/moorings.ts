import { cafe } from '../../../sample/applets/cafe.ts';
import type { MapSample } from './map-sample.ts';

/** Boats see where there is room for them, on a drawing of the piers. */
export const moorings: MapSample = {
  applet: cafe,
  name: ['Gästbryggorna', 'Guest moorings'],
  description: ['Platser för den som kommer med båt.', 'Berths for those who come by boat.'],
  picture: { file: 'cafe-moorings.svg', width: 1600, height: 1000 },
  types: [
    [['Ledig plats', 'Free berth'], 'fa-anchor|f13d', '#1F6FB4'],
    [['El och vatten', 'Power and water'], 'fa-plug|f1e6', '#B35900'],
    [['Stege', 'Ladder'], 'fa-life-ring|f1cd', '#C92A2A'],
    [['Vägen till caféet', 'The way to the café'], 'fa-coffee|f0f4', '#FFF7E9'],
  ],
  places: [
    {
      at: [280, 370],
      name: 'A2',
      description: ['Upp till 9 meter. Två timmar ingår i lunchen.', 'Up to 9 metres. Two hours come with lunch.'],
      type: 0,
      page: 'hitta-hit',
    },
    { at: [1180, 370], name: 'A7', description: ['Upp till 9 meter.', 'Up to 9 metres.'], type: 0, page: 'hitta-hit' },
    { at: [460, 870], name: 'B3', description: ['Upp till 7 meter.', 'Up to 7 metres.'], type: 0, page: 'hitta-hit' },
    { at: [1360, 870], name: 'B8', description: ['Upp till 7 meter.', 'Up to 7 metres.'], type: 0, page: 'hitta-hit' },
    { at: [730, 240], name: ['El och vatten, brygga A', 'Power and water, pier A'], type: 1 },
    { at: [730, 720], name: ['El och vatten, brygga B', 'Power and water, pier B'], type: 1 },
    { at: [1500, 240], name: ['Stege, brygga A', 'Ladder, pier A'], type: 2 },
    { at: [1500, 720], name: ['Stege, brygga B', 'Ladder, pier B'], type: 2 },
    { at: [230, 720], name: ['Hamnvärden', 'Harbour master'], description: ['Ring på klockan.', 'Ring the bell.'] },
  ],
  lines: [
    {
      type: 3,
      points: [
        [1560, 262],
        [30, 262],
      ],
    },
    {
      type: 3,
      points: [
        [1560, 742],
        [30, 742],
      ],
    },
  ],
};
