import { type Page, picture, rows, text, widget } from '../pages.ts';

/** The town's map, and the pages to which its places lead. */
export const outsidePages: readonly Page[] = [
  {
    url: ['ute', 'outside'],
    name: ['Ute i Strandvik', 'Out and about'],
    icon: 'fa-map-marker',
    description: ['Bad, lekplatser, utsikter och återvinning.', 'Bathing, playgrounds, views and recycling.'],
    views: 0.09,
    columns: [
      [
        widget(
          'places',
          { widgetMode: 'maps', mapName: 'Ute i Strandvik', enableTrackUserPosition: true },
          { mapName: 'Out and about' },
        ),
      ],
    ],
  },
  {
    url: ['bada', 'bathing'],
    name: ['Bada i Strandvik', 'Bathing in Strandvik'],
    icon: 'fa-life-ring',
    picture: 'outdoor-lake.svg',
    views: 0.04,
    columns: [
      [
        picture('outdoor-lake.svg', 'Stranden på Lotsholmen', 'The beach of Lotsholmen'),
        text(
          `<h1>Bada i Strandvik</h1><p>Vi mäter vattnet varje morgon från juni till augusti.</p>${rows(['Hamnbadet', '17°'], ['Lotsholmen', '18°'], ['Bastuflotten', '17°'])}`,
          `<h1>Bathing in Strandvik</h1><p>We measure the water each morning from June to August.</p>${rows(['Harbour bath', '17°'], ['Lotsholmen', '18°'], ['Sauna raft', '17°'])}`,
        ),
      ],
    ],
  },
  {
    url: ['lekplatser', 'playgrounds'],
    name: ['Lekplatser', 'Playgrounds'],
    icon: 'fa-child',
    views: 0.03,
    columns: [
      [
        text(
          `<h1>Lekplatser</h1><p>Alla ses över två gånger om året. Är något trasigt? Gör en felanmälan, så lagar vi det.</p>${rows(['Rosenlund|Gungor, sandlåda, rutschkana', '2–9 år'], ['Sjövägen|Staket runt om', '1–5 år'])}`,
          `<h1>Playgrounds</h1><p>We check all of them twice a year. Is something broken? Report it and we will mend it.</p>${rows(['Rosenlund|Swings, a sandpit, a slide', '2–9 years'], ['Sjövägen|With a fence around it', '1–5 years'])}`,
        ),
      ],
    ],
  },
];
