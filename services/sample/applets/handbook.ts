/*
 * Describes one sample applet as plain data: a staff handbook of five pages, with its menu, one
 * chat and its settings. The object literal is evaluated once, when the module loads, so the
 * helpers from `pages.ts` have already run by the time another module reads `handbook`. Pages are
 * tied together by their `url` strings, which the start page, the links and the menu all repeat.
 * What concerns people comes from `applet-people.ts` and is attached through `more`, once on the
 * till page and once on the whole applet.
 */
import type { AppletSample } from '../applet-sample.ts';
import { handbookPeople, onlyForTheTill } from '../applet-people.ts';
import { links, rows, text, widget } from '../pages.ts';

/**
 * A page's `url` works as its key, so renaming one means editing each place that repeats it:
 * `kassan` stands in `pages`, in the links of `idag` and in `menu`, while `idag` stands in
 * `pages`, `startPage` and `menu`. A new page needs its own entry in both link lists, since
 * neither is built from `pages`. The chat is tied by name in the same way: `chatName: 'Personal'`
 * in the widget must equal the `name` under `chats`. Both keys of `omar` also occur in `plugins`.
 * The strings are single Swedish texts, not the language pairs that `town` uses.
 */
export const handbook: AppletSample = {
  ids: [8],
  name: 'Personalhandboken',
  url: 'personalhandboken',
  description: 'För dig som jobbar på Café Lotsen.',
  aboutText: 'Fråga Astrid om något saknas.',
  daysOld: 116,
  views: 2_150,
  colors: ['#FFFFFF', '#2B1C05', '#E99619', '#2B1C05', '#2B1C05', '#FFFFFF'],
  template: 3,
  startPage: 'idag',
  plugins: ['objects', 'applet-menu', 'design', 'users', 'permissions', 'forms', 'chat'],
  omar: { objects: 'r', chat: 'rc' },
  pages: [
    {
      url: 'idag',
      name: 'I dag',
      icon: 'fa-sun-o',
      description: 'Vem som öppnar och vad som är slut.',
      views: 0.4,
      columns: [
        [
          text('<h1>I dag</h1><p>Omar öppnar, Astrid stänger. Dillen är slut, så räkmackan får gräslök.</p>'),
          text(
            `<h2>Schema</h2>${rows(['Omar|Kassa och kaffe', '07–15'], ['Britt|Kök', '08–16'], ['Astrid|Kök och stängning', '11–19'])}`,
          ),
          links('objects-text-image'),
          text(
            '<h2>Kom ihåg</h2><ul><li>Kylen ska visa fyra grader.</li><li>Räkna kassan två gånger.</li><li>Mata inte måsarna.</li></ul>',
          ),
        ],
      ],
      links: [{ to: 'forsta-dagen' }, { to: 'allergener' }, { to: 'kassan' }, { to: 'fragor' }],
    },
    {
      url: 'forsta-dagen',
      name: 'Första dagen',
      icon: 'fa-hand-spock-o',
      views: 0.2,
      columns: [
        [
          text(
            '<h1>Första dagen</h1><p>Kom kvart i åtta till köksdörren. Du får förkläde, nyckel och en bulle, i den ordningen.</p>',
          ),
          text('<h2>Ta med</h2><ul><li>Inneskor som tål vatten</li><li>Kontonummer och id</li></ul>'),
        ],
      ],
    },
    {
      url: 'allergener',
      name: 'Allergener',
      icon: 'fa-exclamation-triangle',
      views: 0.16,
      columns: [
        [
          text(
            `<h1>Allergener</h1><p>Är du osäker säger du det, och frågar köket.</p>${rows(['Räkmacka', 'skaldjur, ägg, gluten'], ['Fisksoppa', 'fisk, skaldjur, ägg, mjölk'], ['Sallad', 'mjölk'], ['Kanelbulle', 'gluten, mjölk, ägg'])}`,
          ),
        ],
      ],
    },
    {
      url: 'kassan',
      name: 'Kassan',
      icon: 'fa-calculator',
      views: 0.1,
      columns: [
        [
          text(
            '<h1>Kassan</h1><ol><li>Logga in med din kod.</li><li>Räkna växeln: 2 000 kr.</li><li>Skriv ut dagsrapporten när du stänger.</li></ol>',
          ),
        ],
      ],
      more: onlyForTheTill,
    },
    {
      url: 'fragor',
      name: 'Fråga oss',
      icon: 'fa-comments-o',
      views: 0.08,
      columns: [[text('<h1>Fråga oss</h1>'), widget('chat', { chatName: 'Personal' })]],
    },
  ],
  menu: [{ page: 'idag' }, { page: 'forsta-dagen' }, { page: 'allergener' }, { page: 'kassan' }, { page: 'fragor' }],
  chats: [
    {
      name: 'Personal',
      users: ['Astrid', 'Omar'],
      messages: [
        [1, 'Måsen är tillbaka.', 55],
        [0, 'Ge honom inget. Han minns.', 52],
      ],
    },
  ],
  isListed: false,
  isPrivate: true,
  more: handbookPeople,
};
