/*
 * Builds the sample applet of a lunch truck from one overview page, four dishes and an order page.
 * The dishes share a layout, so `plate` makes each of them from five strings, and the literal
 * below calls it while the module loads. The tag that `plate` sets joins the parts: the links of
 * the first page and a menu group both ask for `veckans` and do not list the dishes. Links to
 * another applet go by its number, and links for ordering carry an address.
 */
import type { AppletSample } from '../applet-sample.ts';
import { links, type Page, picture, rows, text } from '../pages.ts';

/**
 * Makes the page of one dish. `name` is used three times, as page name, as the second argument of
 * `picture` and as heading, and `body` twice, as `description` and as the paragraph. Both go into
 * the HTML as they are, so they should be plain words without markup characters. `price` is shown
 * in the text alone and includes its unit: `'65 kr'` for `vaffla` gives `<strong>65 kr</strong>,
 * med bröd och kaffe.` The fixed `views` of 0.07 applies to each dish, so four dishes add up to
 * 0.28. Being a `const`, it must stand above `lunch`, which calls it at load.
 */
const plate = (url: string, name: string, file: string, price: string, body: string): Page => ({
  url,
  name,
  picture: file,
  description: body,
  tags: 'veckans',
  views: 0.07,
  columns: [
    [picture(file, name), text(`<h1>${name}</h1><p>${body}</p><p><strong>${price}</strong>, med bröd och kaffe.</p>`)],
  ],
});

/**
 * A fifth dish takes one more `plate` call and no edit to links or menu, because both select by
 * the tag `veckans`. The texts that say `fyra rätter` are written by hand, though, in
 * `description` and twice on the page `veckan`, and need changing with it. That page has two
 * `links` blocks and two kinds of link: `objects-text-image` beside the tagged pages,
 * `applets-text` beside the link to applet 1. `bestall` has addresses instead and uses
 * `external-text`. Keep the block and the kind of link in step when adding one. The menu gives
 * `bestall` a shorter name of its own, so renaming the page leaves the menu as it was.
 */
export const lunch: AppletSample = {
  ids: [5],
  name: 'Lunch på kajen',
  url: 'lunch-pa-kajen',
  description: 'Café Lotsens lunchvagn: fyra rätter i veckan, på kajen mellan elva och två.',
  aboutText: 'Lunchvagnen lagar samma mat som Café Lotsen, men står där du jobbar.',
  daysOld: 120,
  views: 6_840,
  followers: 73,
  pictures: 'lunch',
  covers: { landscape: 'dish-shrimp-sandwich.svg', portrait: 'lunch-cover-portrait.svg' },
  colors: ['#FBF8F1', '#20312F', '#FFFFFF', '#20312F', '#1F6E76', '#FFFFFF'],
  template: 6,
  startPage: 'veckan',
  plugins: ['objects', 'applet-menu', 'design', 'links', 'analytics', 'publishing-portal'],
  omar: { objects: 'rce' },
  pages: [
    {
      url: 'veckan',
      name: 'Veckan',
      icon: 'fa-cutlery',
      picture: 'lunch-truck.svg',
      description: 'Fyra rätter, från måndag till fredag.',
      views: 0.44,
      columns: [
        [
          picture('lunch-truck.svg', 'Lunchvagnen på kajen'),
          text(
            '<h1>Lunch på stående fot</h1><p>Fyra rätter i veckan, lagade på morgonen och serverade ur en vagn med havsutsikt.</p>',
          ),
          links('objects-text-image'),
          text(
            `<h2>Här står vi</h2>${rows(['Måndag, tisdag|Norra kajen', '11–14'], ['Onsdag|Tallhöjdens industriområde', '11–13'], ['Torsdag, fredag|Norra kajen', '11–14'])}`,
          ),
          links('applets-text'),
        ],
      ],
      links: [{ tags: 'veckans' }, { applet: 1, name: 'Kvällsmat? Café Lotsen' }],
    },
    plate(
      'rakmacka',
      'Räkmacka',
      'dish-shrimp-sandwich.svg',
      '149 kr',
      'Handskalade räkor, ägg och dill på rostat surdegsbröd.',
    ),
    plate(
      'fisksoppa',
      'Fisksoppa',
      'dish-fish-soup.svg',
      '139 kr',
      'Lax och musslor i buljong med saffran, att dricka eller äta med sked.',
    ),
    plate(
      'sallad',
      'Getostsallad',
      'dish-salad.svg',
      '125 kr',
      'Rädisor, gröna blad, getost och honung från Tallhöjden.',
    ),
    plate(
      'vaffla',
      'Fredagsvåffla',
      'dish-waffle.svg',
      '65 kr',
      'Frasig, med grädde och hjortronsylt. Bara på fredagar.',
    ),
    {
      url: 'bestall',
      name: 'Beställ till jobbet',
      icon: 'fa-phone',
      description: 'Tio luncher eller fler kör vi ut.',
      views: 0.12,
      columns: [
        [
          text(
            '<h1>Beställ till jobbet</h1><p>Tio luncher eller fler kör vi ut i hela Strandvik. Hör av dig före klockan nio samma dag.</p>',
          ),
          links('external-text'),
        ],
      ],
      links: [
        { address: 'tel:+46701740611', name: 'Ring vagnen' },
        { address: 'mailto:lunch@lotsen.example.com', name: 'Skriv till oss' },
      ],
    },
  ],
  menu: [
    { page: 'veckan' },
    { name: 'Rätterna', icon: 'fa-cutlery', items: [{ tags: 'veckans', picture: 2 }] },
    { page: 'bestall', name: 'Beställ' },
    { applet: 1, name: 'Café Lotsen', picture: 1 },
  ],
};
