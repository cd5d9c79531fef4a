/*
 * Puts the café together as one sample from its own pages and those of the neighbouring modules,
 * along with files, calendars, screens, chats and publishing data. Its parts find each other by
 * text alone: menu items and screens by a page's Swedish address or by tags, widgets by the
 * Swedish and English names of a calendar, chat or screen channel. A new name or address therefore
 * has to be changed wherever it is used. A widget's second set of options holds just what differs
 * in English, while settings such as viewMode are given once, in the first.
 */
import type { AppletSample } from '../applet-sample.ts';
import { links, off, picture, rows, text, widget } from '../pages.ts';
import { cafeChannels } from './cafe-channels.ts';
import { cafeCalendars } from './cafe-calendars.ts';
import { cafeFiles } from './cafe-files.ts';
import { findUsPages } from './cafe-find-us.ts';
import { menuPages } from './cafe-menu.ts';
import { cafePromotion } from './cafe-promotion.ts';
import { shopPage } from './cafe-shop.ts';
import { quayChannel, quayPages } from './cafe-quay.ts';
import { staffPage } from './cafe-staff.ts';

/**
 * Id 1 is the Swedish applet and 9 the English one. The lunch items in the menu point to the
 * sections fisk and gront, which are heading ids in the lunch page's text; the English text keeps
 * the same Swedish ids, so one menu serves both languages. The opening hours are a page of their
 * own that the today and find-us pages embed, so they are edited in one place. In omar, "rce"
 * gives read, create and edit; no plug-in here gives delete, and each one named there also stands
 * in plugins.
 */
export const cafe: AppletSample = {
  ids: [1, 9],
  name: ['Café Lotsen', 'Lotsen Café'],
  url: ['lotsen', 'harbour-cafe'],
  description: [
    'Café och lunch på kajen i Strandvik: soppa, räkmackor och bullar med utsikt över fyren.',
    'Café and lunch on the quay in Strandvik: soup, shrimp sandwiches and buns with a view of the lighthouse.',
  ],
  aboutText: [
    'Lotsen var båthus i hundra år innan det blev café. Här finns dagens lunch, öppettiderna och vägen hit.',
    'Lotsen was a boathouse for a hundred years before it became a café. Here you find today’s lunch, the opening hours and the way here.',
  ],
  daysOld: 295,
  views: 18_460,
  followers: 214,
  pictures: 'cafe',
  colors: ['#FFFFFF', '#1C2B30', '#12333B', '#FFF7E9', '#CC4226', '#FFFFFF'],
  template: 1,
  plugins: [
    'objects',
    'applet-menu',
    'design',
    'media',
    'links',
    'forms',
    'contacts',
    'drawings',
    'calendar',
    'ecommerce',
    'chat',
    'tv',
    'analytics',
    'seo',
    'promotion',
    'social-media',
    'users',
    'permissions',
    'publishing-portal',
    'publishing-domain',
    'publishing-qr',
    'publishing-ios',
    'publishing-android',
    'publishing-facebook',
    'planner',
  ],
  omar: {
    objects: 'rce',
    design: 're',
    media: 'rc',
    'applet-menu': 'r',
    links: 'rce',
    analytics: 'r',
    chat: 'rc',
    planner: 'r',
  },
  pages: [
    {
      url: ['i-dag', 'today'],
      name: ['I dag', 'Today'],
      icon: 'fa-sun-o',
      picture: 'cafe-cover-landscape.svg',
      description: ['Dagens lunch och hur länge vi har öppet.', 'Today’s lunch, and how long we are open.'],
      views: 0.34,
      columns: [
        [
          picture('cafe-cover-landscape.svg', 'Caféet på kajen', 'The café on its quay'),
          text(
            `<h1>Lunch på kajen</h1><p>Het soppa, kalla räkor och hamnens bästa bänk. Vi öppnar när första båten går, och kaffet står på tills fyren tänds. <a href="tel:+46701740610">Ring 070-174 06 10</a></p>`,
            `<h1>Lunch on the quay</h1><p>Hot soup, cold shrimps and the best bench in the harbour. We open when the first boat comes in, and the coffee is on until the lighthouse is lit. <a href="tel:+46701740610">Call +46 70 174 06 10</a></p>`,
          ),
          links('objects-text-image'),
          text(
            `<h2>Dagens meny</h2>${rows(
              ['Räkmacka|Surdegsbröd, ägg, dill och citron', '185 kr'],
              ['Fisksoppa|Lax, musslor och aioli med saffran', '165 kr'],
              ['Sallad|Rädisor, getost och honung', '139 kr'],
              ['Kanelbulle|Bakad klockan sex i morse', '42 kr'],
            )}`,
            `<h2>Today’s menu</h2>${rows(
              ['Shrimp sandwich|Sourdough, egg, dill and lemon', '185 kr'],
              ['Fish soup|Salmon, mussels and saffron aioli', '165 kr'],
              ['Salad|Radishes, goat cheese and honey', '139 kr'],
              ['Cinnamon bun|Baked at six this morning', '42 kr'],
            )}`,
          ),
          links('objects-embedded'),
          links('external-text'),
        ],
      ],
      links: [
        { to: 'rakmacka' },
        { to: 'fisksoppa' },
        { to: 'kanelbullar' },
        { to: 'vafflor' },
        { embed: 'oppettider' },
        { address: 'https://example.com/presentkort', name: ['Presentkort', 'Gift cards'] },
        { address: '{origin}/pictures/ferries.html', name: ['Färjetider', 'Ferry times'] },
      ],
    },
    ...menuPages,
    {
      url: ['boka-bord', 'book-a-table'],
      name: ['Boka bord', 'Book a table'],
      icon: 'fa-calendar-check-o',
      description: ['Ring, skriv eller fråga i chatten.', 'Call, write or ask in the chat.'],
      views: 0.08,
      columns: [
        [
          text(
            `<h1>Boka bord</h1><p>Till lunch är det bara att komma. På kvällen och för fler än sex personer är det bra att boka.</p>${rows(
              ['Telefon', '<a href="tel:+46701740610">070-174 06 10</a>'],
              ['E-post', '<a href="mailto:hej@lotsen.example.com">hej@lotsen.example.com</a>'],
              ['Bord ute', 'bokas inte'],
            )}<h2>För tio eller fler</h2><p>Välj en meny för alla, och säg till tre dagar före.</p>`,
            `<h1>Book a table</h1><p>For lunch, just come. In the evenings and for more than six people it is best to book.</p>${rows(
              ['Telephone', '<a href="tel:+46701740610">+46 70 174 06 10</a>'],
              ['E-mail', '<a href="mailto:hej@lotsen.example.com">hej@lotsen.example.com</a>'],
              ['Tables outside', 'are not booked'],
            )}<h2>For ten or more</h2><p>Choose one menu for everybody, and tell us three days before.</p>`,
          ),
          widget(
            'files',
            { viewMode: 'documents-text-image', layout: 'full', selectedTags: ['sällskap'] },
            { selectedTags: ['parties'] },
          ),
          text('<h2>Boka här</h2>', '<h2>Book here</h2>'),
          widget('forms', { formName: 'Boka bord' }, { formName: 'Book a table' }),
        ],
        [
          text('<h2>Fråga köket</h2>', '<h2>Ask the kitchen</h2>'),
          widget('chat', { chatName: 'Fråga köket' }, { chatName: 'Ask the kitchen' }),
        ],
      ],
    },
    {
      url: ['bilder', 'gallery'],
      name: ['Bilder', 'Gallery'],
      icon: 'fa-picture-o',
      picture: 'cafe-moorings.svg',
      description: ['Från bryggan, köket och kvällarna.', 'From the quay, the kitchen and the evenings.'],
      views: 0.04,
      columns: [
        [
          text('<h1>Ett år på kajen</h1>', '<h1>A year on the quay</h1>'),
          widget('files', { viewMode: 'images-swiper', selectedTags: ['hamnen'] }, { selectedTags: ['harbour'] }),
          text(
            '<p>Augusti är bäst. Vattnet är varmt, kvällarna är mörka och lyktorna speglar sig hela vägen till fyren.</p>',
            '<p>August is best. The water is warm, the evenings are dark and the lamps are mirrored all the way to the lighthouse.</p>',
          ),
          widget(
            'files',
            { viewMode: 'images-gallery', selectedTags: ['mat', 'fika'] },
            { selectedTags: ['food', 'coffee'] },
          ),
          text('<h2>Så låter det</h2>', '<h2>What it sounds like</h2>'),
          widget('files', { viewMode: 'sound', fileName: 'harbour-waves.wav' }),
        ],
      ],
    },
    ...findUsPages,
    {
      url: ['stamgast', 'regulars'],
      name: ['Stamgäst', 'Regulars'],
      icon: 'fa-heart-o',
      description: ['Det vi vet om dig.', 'What we know about you.'],
      views: 0.02,
      columns: [
        [
          text(
            '<h1>Som vanligt?</h1><p>Det här minns vi om dig. Stämmer det inte längre ändrar du det själv.</p>',
            '<h1>The usual?</h1><p>This is what we remember about you. If it has changed, tell us here.</p>',
          ),
          widget(
            'contacts',
            {
              contactRegisterName: 'Stamgäster',
              showContacts: 'showContactsForUser',
              showDetailsIfOnlyOneContact: true,
              showMap: false,
              allowView: true,
              allowEdit: true,
              ...off('viewName', 'viewType', 'viewContactNumber', 'viewLegalNumber', 'viewInactivationReason'),
            },
            { contactRegisterName: 'Regulars' },
          ),
        ],
      ],
    },
    {
      url: ['farjan', 'ferry'],
      name: ['Färjans tider', 'Ferry times'],
      icon: 'fa-ship',
      views: 0.03,
      columns: [
        [
          text(
            '<h1>Färjan till Fyrön</h1><p>Från bryggan utanför. Köp biljett ombord.</p>',
            '<h1>The ferry to the lighthouse</h1><p>From the pier outside. Buy your ticket on board.</p>',
          ),
          links('external-embedded'),
        ],
      ],
      links: [{ frame: '{origin}/pictures/ferries.html', name: ['Färjetider', 'Ferry times'] }],
    },
    {
      url: ['oppettider', 'opening-hours'],
      name: ['Öppettider', 'Opening hours'],
      icon: 'fa-clock-o',
      views: 0.11,
      columns: [
        [
          text(
            `<h2>Öppettider</h2>${rows(['Måndag till torsdag', '08–18'], ['Fredag, lördag', '08–22'], ['Söndag', '10–16'])}`,
            `<h2>Opening hours</h2>${rows(['Monday to Thursday', '08–18'], ['Friday, Saturday', '08–22'], ['Sunday', '10–16'])}`,
          ),
        ],
      ],
    },
    {
      url: ['skarmen', 'screen'],
      name: ['Skärmen i baren', 'The screen at the bar'],
      icon: 'fa-television',
      description: ['Rullar på väggen hela dagen.', 'Plays on the wall all day.'],
      views: 0.01,
      columns: [[widget('tv-player', { tvChannelNames: ['Baren'] }, { tvChannelNames: ['The bar'] })]],
    },
    ...quayPages,
    {
      url: ['kalender', 'calendar'],
      name: ['På gång', 'What’s on'],
      icon: 'fa-calendar',
      picture: 'cafe-evening.svg',
      description: [
        'Musik, frågesport och sådant som bara finns ibland.',
        'Music, quizzes and what is there only at times.',
      ],
      views: 0.05,
      columns: [
        [
          text('<h1>På gång hos Lotsen</h1>', '<h1>What’s on at Lotsen</h1>'),
          widget(
            'calendar',
            { calendarNames: ['Kvällar på kajen', 'Från köket'], allowSubscriptions: true },
            { calendarNames: ['Evenings on the quay', 'From the kitchen'] },
          ),
        ],
      ],
    },
    shopPage,
    staffPage,
  ],
  menu: [
    { page: 'i-dag' },
    {
      page: 'meny',
      items: [
        { page: 'frukost', picture: 3 },
        {
          page: 'lunch',
          picture: 3,
          items: [
            { page: 'lunch', section: 'fisk', name: ['Från havet', 'From the sea'] },
            { page: 'lunch', section: 'gront', name: ['Från landet', 'From the land'] },
          ],
        },
        { page: 'kvall', picture: 3 },
        { name: ['Favoriter', 'Favourites'], items: [{ tags: ['favoriter', 'favourites'], picture: 2 }] },
      ],
    },
    { page: 'boka-bord' },
    { page: 'butik' },
    { page: 'bilder' },
    { page: 'hitta-hit' },
    {
      name: ['Mer', 'More'],
      icon: 'fa-ellipsis-h',
      items: [
        { page: 'kalender', picture: 3 },
        { page: 'personal', picture: 3 },
        { page: 'i-dag', anchor: 'oppettider', name: ['Öppettider', 'Opening hours'], picture: 3 },
        { applet: 5, name: ['Vår lunchvagn', 'Our lunch truck'] },
        { address: 'https://example.com/presentkort', name: ['Presentkort', 'Gift cards'] },
      ],
    },
  ],
  files: cafeFiles,
  calendars: cafeCalendars,
  channels: [
    {
      name: ['Baren', 'The bar'],
      items: [
        { page: 'i-dag', length: 12 },
        { tags: ['favoriter', 'favourites'], length: 6 },
        { page: 'kvall', length: 10 },
      ],
    },
    quayChannel,
  ],
  chats: [
    {
      name: ['Fråga köket', 'Ask the kitchen'],
      users: [['Astrid Lund', 1], 'Elin', 'Jonas'],
      messages: [
        [1, ['Hej! Är fisksoppan utan gluten?', 'Hi! Is the fish soup free from gluten?'], 190],
        [
          0,
          [
            'Ja, bara du hoppar över brödet. Vi har knäcke utan.',
            'Yes, if you skip the bread. We have crispbread without.',
          ],
          184,
        ],
        [1, ['Kan ni visa hur den ser ut?', 'Can you show what it looks like?'], 183],
        [0, ['Gärna! Så här ser den ut i dag.', 'Gladly! It looks like this today.'], 181, 'dish-fish-soup.svg'],
        [2, ['Finns det bullar kvar?', 'Are there any buns left?'], 41],
        [0, ['Elva stycken. Nio nu.', 'Eleven. Nine now.'], 38],
      ],
    },
    {
      name: ['Färjor och väder', 'Ferries and weather'],
      users: ['Kajsa', 'Ture', ['Omar Haddad', 2]],
      messages: [
        [
          0,
          ['Halvtolvan är inställd, det blåser för mycket.', 'The half past eleven is cancelled: too much wind.'],
          320,
        ],
        [1, ['Går den klockan två?', 'Does the one at two go?'], 310],
        [0, ['Ja, vinden vänder efter lunch.', 'Yes, the wind turns after lunch.'], 305],
        [2, ['Då håller vi soppan varm.', 'Then we keep the soup warm.'], 300],
        [1, ['Så här ser det ut nu.', 'This is how it looks now.'], 120, 'harbour-evening.webm'],
      ],
    },
  ],
  published: { ...cafeChannels, ...cafePromotion },
};
