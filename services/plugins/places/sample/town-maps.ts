import { town } from '../../../sample/applets/town.ts';
import type { MapSample } from './map-sample.ts';

/** What there is to do outside, with the path along the shore. */
export const outside: MapSample = {
  applet: town,
  name: ['Ute i Strandvik', 'Out and about'],
  description: ['Bad, lekplatser, utsikter och återvinning.', 'Bathing, playgrounds, views and recycling.'],
  types: [
    [['Bad', 'Bathing'], 'fa-life-ring|f1cd', '#1F6FB4'],
    [['Lekplats', 'Playground'], 'fa-child|f1ae', '#D9480F'],
    [['Återvinning', 'Recycling'], 'fa-recycle|f1b8', '#2B8A3E'],
    [['Utsikt', 'Viewpoint'], 'fa-binoculars|f1e5', '#7A3FA0'],
    [['Strandpromenad', 'Shore path'], 'fa-map-signs|f277', '#8A5200'],
  ],
  places: [
    {
      at: [1012, 500],
      name: ['Rosenlunds lekplats', 'Rosenlund playground'],
      description: [
        'Gungor, sandlåda och en liten rutschkana. Vatten på sommaren.',
        'Swings, a sandpit and a small slide. Water in summer.',
      ],
      type: 1,
      page: 'lekplatser',
    },
    {
      at: [852, 664],
      name: ['Återvinning, Hamngatan', 'Recycling, Hamngatan'],
      description: ['Glas, papper, metall och kläder.', 'Glass, paper, metal and clothes.'],
      type: 2,
      page: 'avfall',
    },
    {
      at: [1352, 590],
      name: ['Hamnbadet', 'Harbour bath'],
      description: [
        'Brygga med stege, omklädningsrum och en ramp i vattnet. I morse var det 17 grader i vattnet.',
        'Jetty with a ladder, changing rooms and a ramp into the water. The water was 17 degrees this morning.',
      ],
      type: 0,
      page: 'bada',
      tags: ['bad, ramp', 'swimming, ramp'],
    },
    {
      at: [1180, 742],
      name: ['Bastuflotten', 'Sauna raft'],
      description: ['Vid mellersta bryggan. Bokas på caféet.', 'By the middle pier. Booked at the café.'],
      type: 0,
    },
    {
      at: [470, 905],
      name: ['Sjövägens lekplats', 'Sjövägen playground'],
      description: ['För de minsta, med staket.', 'For the smallest, with a fence.'],
      type: 1,
      page: 'lekplatser',
    },
    {
      at: [1470, 846],
      name: 'Lotsholmen',
      description: [
        'Sandstrand mot söder. Båten går varje timme.',
        'Beach towards the south. The boat goes each hour.',
      ],
      type: 0,
      page: 'bada',
    },
    {
      at: [330, 330],
      name: ['Återvinning, Tallhöjden', 'Recycling, Tallhöjden'],
      description: ['Glas och papper.', 'Glass and paper.'],
      type: 2,
      page: 'avfall',
    },
    {
      at: [214, 196],
      name: 'Tallhöjden',
      description: ['Hela viken, och en eldstad med ved.', 'The whole bay, and a fireplace with wood.'],
      type: 3,
    },
    {
      at: [745, 560],
      name: ['Dricksvatten', 'Drinking water'],
      description: ['Kran vid bron, april till oktober.', 'A tap by the bridge, April to October.'],
    },
  ],
  lines: [
    {
      type: 4,
      // prettier-ignore
      points: [
        [1560, 540], [1518, 546], [1481, 547], [1447, 545], [1414, 545], [1381, 553], [1346, 572], [1317, 598],
        [1297, 626], [1282, 654], [1268, 681], [1251, 706], [1226, 726], [1191, 742], [1154, 753], [1117, 762],
        [1080, 773], [1047, 790], [1018, 816], [1000, 844], [990, 874], [984, 903], [977, 933], [966, 963],
        [946, 992], [914, 1020], [875, 1042], [833, 1060], [789, 1078], [746, 1100], [706, 1130],
      ],
    },
  ],
};

export const charging: MapSample = {
  applet: town,
  name: ['Ladda bilen', 'Charging points'],
  description: ['Kommunens laddplatser.', 'Where the town lets you charge your car.'],
  types: [],
  places: [
    { at: [800, 250], name: ['Kyrkogatan, 4 platser', 'Kyrkogatan, 4 cars'] },
    { at: [1250, 700], name: ['Norra kajen, 6 platser', 'North quay, 6 cars'] },
    { at: [266, 560], name: ['Skogsvallen, 2 platser', 'Skogsvallen, 2 cars'] },
  ],
};
