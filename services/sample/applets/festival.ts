/*
 * Builds the sample of a music festival in a single language, so its texts are plain strings where
 * a bilingual sample has pairs. The artist pages come from one helper, act, which gives them the
 * same layout and the same tag; the remaining pages are written out in place. Menu and channel
 * refer to the artists by that tag, and to other pages by url. Everything is evaluated once on
 * load, which is why act has to stand before the object that calls it.
 */
import type { AppletSample } from '../applet-sample.ts';
import { links, type Page, picture, rows, text } from '../pages.ts';

/**
 * Makes an artist page from six strings. Since all six have the same type, two swapped arguments
 * still compile, so keep to the order of the parameters. The name serves as page name, heading and
 * picture text, and the file both as the page's own picture and as the one in the column. For Ines
 * Falk the column shows festival-act-1.svg, then her name, the body, and "Friday 18.00, sea stage"
 * in bold at the end. Name, body and time go into the markup unchanged and must be valid HTML
 * text. The short description is not repeated in the column.
 */
const act = (url: string, name: string, file: string, description: string, when: string, body: string): Page => ({
  url,
  name,
  picture: file,
  description,
  tags: 'artists',
  views: 0.06,
  columns: [[picture(file, name), text(`<h1>${name}</h1><p>${body}</p><p><strong>${when}</strong></p>`)]],
});

/**
 * A further page made with act carries the 'artists' tag that the menu and the channel use, but
 * the links on the first page name each artist by url and need an entry of their own. The sections
 * in the menu equal the id attributes of the programme's headings: 'friday' belongs to
 * id="friday", so rename both together. The Artists entry has a name and items but no page.
 * '{origin}' stands in ordinary quotes, not in a template string, so it stays in the address as
 * literal text here. The bar in 'Ines Falk|Sea stage' likewise reaches rows as part of one string.
 * Playing times are written separately in the rows and in the act calls.
 */
export const festival: AppletSample = {
  ids: [4],
  name: 'Harbour festival',
  url: 'harbour-festival',
  languages: ['gb'],
  description: 'Three days of music on the quay in Strandvik, the last weekend of August.',
  aboutText: 'The harbour festival is made by 140 volunteers. All music is free, and so is the ferry home.',
  daysOld: 244,
  views: 12_700,
  followers: 158,
  pictures: 'festival',
  colors: ['#FFF1D6', '#0E1030', '#FFB43C', '#0E1030', '#0E1030', '#FFF1D6'],
  template: 5,
  plugins: ['objects', 'applet-menu', 'design', 'links', 'analytics', 'publishing-portal', 'tv'],
  omar: { objects: 'r' },
  pages: [
    {
      url: 'tonight',
      name: 'Tonight',
      icon: 'fa-bolt',
      picture: 'festival-stage.svg',
      description: 'Who plays, and when.',
      views: 0.4,
      columns: [
        [
          picture('festival-stage.svg', 'A band on the stage in the harbour'),
          text('<h1>Three nights by the sea</h1><p>Music from noon to midnight, on the quay, for free.</p>'),
          links('objects-text-image'),
          text(
            `<h2>Tonight</h2>${rows(['Ines Falk|Sea stage', '18.00'], ['The Tides|Sea stage', '20.00'], ['Drum School|Fish market', '21.30'], ['Fireworks|Lighthouse', '23.00'])}`,
          ),
          links('external-text'),
        ],
      ],
      links: [
        { to: 'ines-falk' },
        { to: 'the-tides' },
        { to: 'drum-school' },
        { address: '{origin}/pictures/ferries.html', name: 'Ferry home' },
      ],
    },
    {
      url: 'programme',
      name: 'Programme',
      icon: 'fa-list',
      description: 'Friday, Saturday and Sunday.',
      views: 0.22,
      columns: [
        [
          text('<h1>Programme</h1><p>Come early: the best places are on the steps by the fish market.</p>'),
          text(
            `<h2 id="friday">Friday</h2>${rows(['Opening|The mayor rings the ship’s bell', '17.00'], ['Ines Falk|Sea stage', '18.00'], ['The Tides|Sea stage', '20.00'])}`,
          ),
          text(
            `<h2 id="saturday">Saturday</h2>${rows(['Children’s choir|Fish market', '12.00'], ['Drum School|Come and play along', '14.00'], ['The long table|Bring your own food', '18.00'])}`,
          ),
          text(
            `<h2 id="sunday">Sunday</h2>${rows(['Brass on boats|All along the quay', '11.00'], ['Last dance|Sea stage', '15.00'])}`,
          ),
        ],
      ],
    },
    act(
      'ines-falk',
      'Ines Falk',
      'festival-act-1.svg',
      'Songs about people who miss the ferry.',
      'Friday 18.00, sea stage',
      'One guitar, one voice and songs about people who miss the last ferry. Her second record came out in spring.',
    ),
    act(
      'the-tides',
      'The Tides',
      'festival-act-2.svg',
      'Soul from the fish market.',
      'Friday 20.00, sea stage',
      'Six people who met at the fish market and never went home. Soul, horns and a lot of clapping.',
    ),
    act(
      'drum-school',
      'Drum School',
      'festival-act-3.svg',
      'Forty children and one beat.',
      'Saturday 14.00, fish market',
      'Forty children have practised since January. Bring something to beat on, and you are in the band.',
    ),
    {
      url: 'practical',
      name: 'Practical',
      icon: 'fa-info',
      description: 'Food, toilets and the way home.',
      views: 0.1,
      columns: [
        [
          text('<h1>Practical</h1><p>Everything you need is within two hundred steps of the stage.</p>'),
          text(
            `<h2>Good to know</h2>${rows(['Water|Free, by the crane', 'all day'], ['First aid|White tent', '12–01'], ['Last ferry|Pier 2', '00.30'])}`,
          ),
        ],
      ],
    },
  ],
  menu: [
    { page: 'tonight' },
    {
      page: 'programme',
      items: [
        { page: 'programme', section: 'friday', name: 'Friday' },
        { page: 'programme', section: 'saturday', name: 'Saturday' },
        { page: 'programme', section: 'sunday', name: 'Sunday' },
      ],
    },
    { name: 'Artists', items: [{ tags: 'artists' }] },
    { page: 'practical' },
  ],
  channels: [
    {
      name: 'Big screen',
      items: [
        { page: 'tonight', length: 12 },
        { tags: 'artists', length: 8 },
      ],
    },
  ],
  more: { animation: 'slideInUp;fadeOut' },
};
