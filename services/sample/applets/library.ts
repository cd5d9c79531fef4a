/*
 * Holds the data of a sample applet for a city library's journal: five pages, a menu and the look
 * of the whole. Each page puts its content into one column made of blocks from the `pages.ts`
 * helpers, and opening hours and similar tables are built by `rows` inside the HTML given to
 * `text`. The start page links to three pages by `url`, while the menu mixes pages named by `url`
 * with a group chosen by tag. Nothing here runs after the module has loaded.
 */
import type { AppletSample } from '../applet-sample.ts';
import { links, picture, rows, text, widget } from '../pages.ts';

/**
 * The id 6 is used from outside: the libraries page of `town` links here with `applet: 6`, so
 * changing `ids` means changing that link too. The menu group Kalendarium names no pages, just the
 * tag `kalendarium`, which `sagokvall` and `lasecirkeln` carry. A misspelt tag would therefore
 * part a page from the group with no type or name to show it, if tags are plain strings. `om` is
 * named in the menu but not in the links of `nytt`, so the menu entry is what leads to it here.
 * `startPage` has to repeat the `url` of a page, here `nytt`. Where a page has both a `picture`
 * field and a `picture` block, as `nytt` and `sagokvall` do, the file name is written twice and
 * both need the same edit.
 */
export const library: AppletSample = {
  ids: [6],
  name: 'Stadsbiblioteket',
  url: 'stadsbiblioteket',
  description: 'Boktips, läsecirklar och kvällar på Stadsbiblioteket i Strandvik.',
  aboutText: 'Bibliotekets tidning skrivs av personalen och kommer ut när det finns något att berätta.',
  daysOld: 410,
  views: 9_320,
  followers: 121,
  pictures: 'library',
  covers: { landscape: 'town-library.svg', portrait: 'library-cover-portrait.svg' },
  colors: ['#FBF7EF', '#2A211C', '#FBF7EF', '#2A211C', '#9C3324', '#FFFFFF'],
  template: 4,
  startPage: 'nytt',
  plugins: ['objects', 'applet-menu', 'design', 'links', 'analytics', 'publishing-portal', 'seo'],
  omar: { objects: 'r' },
  pages: [
    {
      url: 'nytt',
      name: 'Nytt',
      icon: 'fa-newspaper-o',
      picture: 'library-books.svg',
      description: 'Det vi läser just nu.',
      views: 0.35,
      columns: [
        [
          picture('library-books.svg', 'Tre nya böcker på ett bord'),
          text(
            '<h1>Tre böcker som ville bli lästa i en följd</h1><p>Personalen har lånat hem vårens romaner. Tre av dem kom tillbaka sent, och det är det bästa betyg vi känner till.</p>',
          ),
          text(
            '<blockquote>Jag åkte förbi min hållplats två gånger.</blockquote><p>Så skriver Karin i barnavdelningen om den gröna, som handlar om en skogsvaktare och ett brev som kommer fyrtio år för sent. Den röda är kortare och argare. Den blå läser du på en båt, helst din egen.</p>',
          ),
          links('objects-text-image'),
          text(`<h2>Öppet</h2>${rows(['Måndag till torsdag', '09–20'], ['Fredag', '09–18'], ['Helgen', '11–16'])}`),
        ],
      ],
      links: [{ to: 'sagokvall' }, { to: 'lasecirkeln' }, { to: 'barn' }],
    },
    {
      url: 'sagokvall',
      name: 'Sagokväll på torsdag',
      picture: 'library-evening.svg',
      description: 'Ta med en kudde.',
      tags: 'kalendarium',
      views: 0.12,
      columns: [
        [
          picture('library-evening.svg', 'Högläsning under en lampa'),
          text(
            '<h1>Sagokväll på torsdag</h1><p>Klockan 18 släcker vi taket och tänder lampan. Britta läser tre sagor, varav en är lite läskig. Ta med en kudde.</p>',
          ),
          text(
            `<h2>Praktiskt</h2>${rows(['Ålder', 'från fyra år'], ['Pris', 'gratis'], ['Plats', 'mattan på plan 2'])}`,
          ),
        ],
      ],
    },
    {
      url: 'lasecirkeln',
      name: 'Läsecirkeln',
      picture: 'town-library.svg',
      description: 'En bok i månaden, och kaffe.',
      tags: 'kalendarium',
      views: 0.09,
      columns: [
        [
          text(
            '<h1>Läsecirkeln</h1><p>En bok i månaden, åtta personer och en kanna kaffe. Du behöver inte ha läst ut boken, men det hjälper.</p>',
          ),
          text(`<h2>Våren</h2>${rows(['Februari', 'Den gröna'], ['Mars', 'Den röda'], ['April', 'Den blå'])}`),
        ],
      ],
    },
    {
      url: 'barn',
      name: 'Barn och unga',
      icon: 'fa-child',
      picture: 'library-cover-portrait.svg',
      views: 0.1,
      columns: [
        [
          text(
            '<h1>Barn och unga</h1><p>Lånekortet är gratis från den dag du kan skriva ditt namn. Försenade barnböcker kostar ingenting.</p>',
          ),
          text('<h2>Sommarboken</h2><p>Läs fem böcker under lovet, så får du en sjätte att behålla.</p>'),
        ],
      ],
    },
    {
      url: 'om',
      name: 'Om biblioteket',
      icon: 'fa-info-circle',
      views: 0.06,
      columns: [
        [
          text(
            '<h1>Om biblioteket</h1><p>Huset byggdes 1908 för fiskauktioner. Hyllorna i källaren luktar fortfarande lite hav.</p>',
          ),
          text(`<h2>Hitta hit</h2>${rows(['Besök', 'Torget 3'], ['Buss', '4 och 7'], ['Hiss', 'från Norra gatan'])}`),
          widget('print', { printText: 'Skriv ut' }),
        ],
      ],
    },
  ],
  menu: [
    { page: 'nytt' },
    { name: 'Kalendarium', items: [{ tags: 'kalendarium', picture: 3 }] },
    { page: 'barn' },
    { page: 'om' },
  ],
};
