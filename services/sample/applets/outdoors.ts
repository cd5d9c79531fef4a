/*
 * Describes a sample applet for a town's outdoor day: a start page with the programme and three
 * pages under it. Control flows no further than the literal, which calls the `pages.ts` helpers
 * once at load and stores what they return. The start page's links name the other three pages by
 * `url`, and no `menu` is given, so those links are the way to them that the data spells out. The
 * people of the applet are kept apart in `applet-people.ts` and joined through `more`.
 */
import type { AppletSample } from '../applet-sample.ts';
import { outdoorPeople } from '../applet-people.ts';
import { links, picture, rows, text, widget } from '../pages.ts';

/**
 * The date is spread over several strings: the year is in `name`, `url` and `description`, the
 * month in `description`, and the day in the text of `dagen`. Moving the event means changing them
 * together. Unlike `handbook`, this applet sets `isListed: false` without `isPrivate`, so the two
 * flags are separate choices. Two pictures serve four pages: `outdoor-lake.svg` for `dagen` and
 * `sjon`, `outdoor-trail.svg` for `stigen` and `packlista`, so swapping a file touches both of its
 * pages. The links of `dagen` repeat the three other `url` values, and a new page must be added
 * there by hand to be linked. Both keys of `omar` also occur in `plugins`.
 */
export const outdoors: AppletSample = {
  ids: [7],
  name: 'Friluftsdagen 2027',
  url: 'friluftsdagen-2027',
  description: 'En dag vid Tallsjön för hela Strandvik, i september 2027.',
  aboutText: 'Friluftsdagen ordnas av skolorna, föreningarna och Café Lotsen.',
  daysOld: 32,
  views: 860,
  followers: 12,
  colors: ['#FFFFFF', '#173A2E', '#2E7D5B', '#FFFFFF', '#E2683A', '#1B0F07'],
  template: 2,
  isListed: false,
  startPage: 'dagen',
  plugins: ['objects', 'applet-menu', 'design', 'links', 'users', 'permissions', 'analytics', 'publishing-portal'],
  omar: { objects: 'rced', design: 'r' },
  pages: [
    {
      url: 'dagen',
      name: 'Dagen',
      icon: 'fa-tree',
      picture: 'outdoor-lake.svg',
      description: 'En dag utan tak.',
      views: 0.5,
      columns: [
        [
          picture('outdoor-lake.svg', 'Ett läger vid en skogssjö'),
          text(
            '<h1>En dag utan tak</h1><p>Vandra, paddla, laga mat över eld eller lägg dig i en hängmatta. Tallsjön, den 12 september.</p>',
          ),
          links('objects-text-image'),
          text(
            `<h2>Så blir dagen</h2>${rows(['Buss från torget', '09.00'], ['Korv och vegokorv vid elden', '12.00'], ['Kanottävling', '14.00'], ['Buss hem', '16.30'])}`,
          ),
        ],
      ],
      links: [{ to: 'stigen' }, { to: 'sjon' }, { to: 'packlista' }],
    },
    {
      url: 'stigen',
      name: 'Stigen',
      icon: 'fa-map-signs',
      picture: 'outdoor-trail.svg',
      description: 'Fem kilometer med frågor.',
      views: 0.16,
      columns: [
        [
          picture('outdoor-trail.svg', 'Barn och vuxna på en skogsstig'),
          text(
            '<h1>Stigen</h1><p>Fem kilometer runt sjön, tolv frågor och en orm av trä. Barnvagn går bra till fråga sju.</p>',
          ),
        ],
      ],
    },
    {
      url: 'sjon',
      name: 'Sjön',
      icon: 'fa-tint',
      picture: 'outdoor-lake.svg',
      description: 'Kanoter och flytvästar finns.',
      views: 0.1,
      columns: [
        [
          text(
            '<h1>Sjön</h1><p>Vi har tolv kanoter och flytvästar i alla storlekar. Du måste kunna simma tvåhundra meter för att paddla utan vuxen.</p>',
          ),
        ],
      ],
    },
    {
      url: 'packlista',
      name: 'Packlista',
      icon: 'fa-check-square-o',
      picture: 'outdoor-trail.svg',
      description: 'Strumpor. Fler strumpor.',
      views: 0.14,
      columns: [
        [
          text(
            '<h1>Packlista</h1><ul><li>Oömma kläder och regnjacka</li><li>Två par torra strumpor</li><li>Vattenflaska och mugg</li><li>Något att sitta på</li></ul>',
          ),
          widget('print', { printText: 'Skriv ut listan' }),
        ],
      ],
    },
  ],
  more: outdoorPeople,
};
