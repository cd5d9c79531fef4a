import { links, type Page, picture, rows, text, widget } from '../pages.ts';

/** The way to the café, also for those who come by boat. */
export const findUsPages: readonly Page[] = [
  {
    url: ['hitta-hit', 'find-us'],
    name: ['Hitta hit', 'Find us'],
    icon: 'fa-map-marker',
    picture: 'cafe-map.svg',
    description: ['Med båt, buss eller cykel.', 'By boat, bus or bicycle.'],
    views: 0.09,
    columns: [
      [
        picture('cafe-map.svg', 'Karta över hamnen', 'Map of the harbour'),
        text(
          `<h1>Hitta hit</h1><p>Längst ut på Norra kajen, det röda båthuset. Från stationen går du i tolv minuter längs vattnet.</p>${rows(
            ['Buss 4|Hållplats Hamnen, tre minuter härifrån', 'var 20:e minut'],
            ['Bil|Parkering vid Fiskhallen', '10 kr i timmen'],
            ['Båt|Gästbrygga för två timmar', 'gratis'],
          )}`,
          `<h1>Find us</h1><p>At the very end of the North Quay, the red boathouse. From the station it is a twelve-minute walk along the water.</p>${rows(
            ['Bus 4|Get off at Hamnen, three minutes from here', 'every 20 minutes'],
            ['Car|Park at the fish market', '10 kr an hour'],
            ['Boat|Guest moorings for two hours', 'free'],
          )}`,
        ),
      ],
      [links('objects-embedded'), links('objects-text')],
    ],
    links: [{ embed: 'oppettider' }, { to: 'farjan' }, { to: 'gastbryggor' }],
    more: { allowZoom: true },
  },
  {
    url: ['gastbryggor', 'guest-moorings'],
    name: ['Gästbryggorna', 'Guest moorings'],
    icon: 'fa-anchor',
    picture: 'cafe-moorings.svg',
    description: ['Här finns det plats för er båt.', 'Where there is room for your boat.'],
    columns: [
      [
        text('<h1>Lägg till hos oss</h1>', '<h1>Moor with us</h1>'),
        widget('places', { widgetMode: 'drawings', mapName: 'Gästbryggorna' }, { mapName: 'Guest moorings' }),
      ],
    ],
  },
];
