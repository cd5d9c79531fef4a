/*
 * Puts together the largest of these samples, a town's guide in Swedish and English. Most pages
 * are written in the literal, while associations, outdoor places and building works come from
 * modules beside it and are placed among the rest. Texts are pairs with Swedish first, and `text`,
 * `picture` and `widget` take the two languages in the same order. Links and menu refer to a page
 * by its Swedish `url`, the file archive picks files by tag, and the news page shares its address
 * with the list of feeds. All of it is evaluated once, at load.
 */
import type { AppletSample } from '../applet-sample.ts';
import { links, picture, rows, text, widget } from '../pages.ts';
import { associationsPage } from './town-associations.ts';
import { outsidePages } from './town-outside.ts';
import { worksPage } from './town-works.ts';

/**
 * One constant for two places that must agree: the `rss-feed` widget on the page `nyheter` and the
 * first entry of `feeds`. With the address typed twice, an edit to one would leave the page asking
 * for a feed that the list does not name. It has to be declared before `town`, because the literal
 * reads it while the module loads, and a `const` read before its declaration throws.
 */
export const NEWS_FEED = 'https://strandvik.example.com/nyheter.xml';

/**
 * Menu and links use the first half of a `url` pair, as in `byggen` for `worksPage`. Of the 18
 * pages, the menu names 16; `bada` and `lekplatser` are left to the map page. `outsidePages` is a
 * list and is therefore spread, unlike the two single pages. A widget's second object holds just
 * the words that differ: the search box repeats `placeholder`, not `viewMode`. Tags decide what
 * the archive on `planer` asks for: six of the eight files carry one of its three.
 * `town-library.svg` is listed twice with different tags, so `file` is no unique key. The pages'
 * `views` sum to 1.29, so they are not parts of one whole.
 */
export const town: AppletSample = {
  ids: [3, 11],
  name: ['Strandviks kommun', 'Town of Strandvik'],
  url: ['strandviks-kommun', 'strandvik-guide'],
  description: [
    'Sophämtning, skolor, bibliotek och allt annat som kommunen sköter i Strandvik.',
    'Waste, schools, libraries and everything else that the town of Strandvik looks after.',
  ],
  aboutText: [
    'Kommunens vägvisare. Hittar du inte det du söker svarar kontaktcentret på vardagar mellan 8 och 17.',
    'The town’s guide. If you don’t find what you need, the contact centre answers on weekdays between 8 and 17.',
  ],
  daysOld: 704,
  views: 52_900,
  followers: 640,
  pictures: 'town',
  colors: ['#FFFFFF', '#17352D', '#E4F0E6', '#17352D', '#1D5B4C', '#FFFFFF'],
  template: 7,
  plugins: [
    'objects',
    'applet-menu',
    'design',
    'users',
    'media',
    'forms',
    'contacts',
    'maps',
    'integration-rss-feeds',
    'seo',
    'analytics',
    'publishing-portal',
    'projects',
  ],
  omar: { objects: 'r', analytics: 'r' },
  pages: [
    {
      url: ['avfall', 'waste'],
      name: ['Avfall och återvinning', 'Waste and recycling'],
      icon: 'fa-recycle',
      description: ['Vad slängs var, och när hämtas det?', 'What goes where, and when is it fetched?'],
      views: 0.17,
      columns: [
        [
          text(
            '<h1>Avfall och återvinning</h1><p>Kärlen töms varannan vecka. Ställ ut dem före klockan sex, med handtaget mot vägen.</p>',
            '<h1>Waste and recycling</h1><p>Bins are emptied every other week. Put them out before six, with the handle towards the road.</p>',
          ),
          widget(
            'search',
            { viewMode: 'icon', placeholder: 'Vad vill du slänga?', allowFreeTextSearch: true },
            { placeholder: 'What do you want to throw away?' },
          ),
          links('objects-text-image'),
          text(
            `<h2>Vanliga frågor</h2>${rows(['Pizzakartong', 'papper'], ['Glödlampa', 'återvinningscentral'], ['Kaffesump', 'matavfall'], ['Trasigt glas', 'restavfall'])}`,
            `<h2>Often asked</h2>${rows(['Pizza box', 'paper'], ['Light bulb', 'recycling centre'], ['Coffee grounds', 'food waste'], ['Broken glass', 'other waste'])}`,
          ),
        ],
      ],
      links: [{ to: 'sophamtning' }, { to: 'atervinningscentral' }, { to: 'grovsopor' }],
    },
    {
      url: ['sophamtning', 'bins'],
      name: ['Din hämtningsdag', 'Your collection day'],
      icon: 'fa-calendar',
      views: 0.08,
      columns: [
        [
          text(
            `<h1>Din hämtningsdag</h1>${rows(['Hamnen och centrum', 'måndag'], ['Tallhöjden', 'tisdag'], ['Norra stranden', 'onsdag'], ['Byarna', 'torsdag'])}<p>Vid röda dagar hämtar vi en dag senare.</p>`,
            `<h1>Your collection day</h1>${rows(['The harbour and the centre', 'Monday'], ['Tallhöjden', 'Tuesday'], ['North shore', 'Wednesday'], ['The villages', 'Thursday'])}<p>After a public holiday we come a day later.</p>`,
          ),
          widget('print', { printText: 'Skriv ut' }, { printText: 'Print' }),
        ],
      ],
    },
    {
      url: ['atervinningscentral', 'recycling-centre'],
      name: ['Återvinningscentralen', 'The recycling centre'],
      icon: 'fa-map-marker',
      views: 0.07,
      columns: [
        [
          text(
            `<h1>Återvinningscentralen</h1><p>Verkstadsgatan 12. Bakom infarten finns en bod där du lämnar sådant som någon annan kan använda.</p>${rows(['Måndag till fredag', '07–19'], ['Lördag', '09–16'], ['Söndag', 'stängt'])}`,
            `<h1>The recycling centre</h1><p>Verkstadsgatan 12. Behind the entrance there is a shed for things that somebody else can use.</p>${rows(['Monday to Friday', '07–19'], ['Saturday', '09–16'], ['Sunday', 'closed'])}`,
          ),
        ],
      ],
    },
    {
      url: ['grovsopor', 'large-items'],
      name: ['Hämta en soffa', 'Fetch a sofa'],
      icon: 'fa-truck',
      views: 0.03,
      columns: [
        [
          text(
            '<h1>Hämta en soffa</h1><p>Två gånger om året hämtar vi stora saker utan kostnad. Ring kontaktcentret, så får du en dag inom två veckor.</p>',
            '<h1>Fetch a sofa</h1><p>Twice a year we fetch large things free of charge. Call the contact centre and you get a day within two weeks.</p>',
          ),
          links('objects-text'),
        ],
      ],
      links: [{ to: 'kontakt' }],
    },
    {
      url: ['skola', 'schools'],
      name: ['Förskola och skola', 'Preschool and school'],
      icon: 'fa-graduation-cap',
      description: ['Köa, välj och anmäl frånvaro.', 'Queue, choose and report absence.'],
      views: 0.15,
      columns: [
        [
          text(
            '<h1>Förskola och skola</h1><p>I Strandvik finns fyra förskolor och tre skolor. Barnet får plats inom tre månader, oftast där du önskar.</p>',
            '<h1>Preschool and school</h1><p>Strandvik has four preschools and three schools. Your child gets a place within three months, mostly where you wish.</p>',
          ),
          links('objects-text-image'),
          text(
            `<h2>Lov och lediga dagar</h2>${rows(['Sportlov', 'vecka 9'], ['Påsklov', 'vecka 13'], ['Sommarlov', 'från 11 juni'])}`,
            `<h2>Holidays</h2>${rows(['Winter break', 'week 9'], ['Easter break', 'week 13'], ['Summer', 'from 11 June'])}`,
          ),
        ],
      ],
      links: [{ to: 'skolmaten' }, { to: 'kontakt', name: ['Fråga om en plats', 'Ask for a place'] }],
    },
    {
      url: ['skolmaten', 'school-lunch'],
      name: ['Skolmaten i veckan', 'This week’s school lunch'],
      icon: 'fa-cutlery',
      picture: 'dish-fish-soup.svg',
      views: 0.09,
      columns: [
        [
          text(
            `<h1>Skolmaten i veckan</h1>${rows(['Måndag', 'Pasta med tomatsås'], ['Tisdag', 'Fiskgryta och ris'], ['Onsdag', 'Köttbullar eller vegobullar'], ['Torsdag', 'Soppa och pannkakor'], ['Fredag', 'Tacobuffé'])}`,
            `<h1>This week’s school lunch</h1>${rows(['Monday', 'Pasta with tomato sauce'], ['Tuesday', 'Fish stew and rice'], ['Wednesday', 'Meatballs, with or without meat'], ['Thursday', 'Soup and pancakes'], ['Friday', 'Tacos'])}`,
          ),
        ],
      ],
    },
    {
      url: ['bygga', 'building'],
      name: ['Bygga och bo', 'Building and living'],
      icon: 'fa-home',
      description: ['När du behöver lov, och när du slipper.', 'When you need a permit, and when you don’t.'],
      views: 0.07,
      columns: [
        [
          text(
            `<h1>Bygga och bo</h1><p>Du får svar inom tio veckor när alla papper är inne. Det här behöver du inte söka för:</p>${rows(['Friggebod', 'upp till 15 m²'], ['Altan', 'högst 1,2 m hög'], ['Staket', 'högst 1,1 m'])}`,
            `<h1>Building and living</h1><p>You get an answer within ten weeks once all papers are in. These need no permit:</p>${rows(['Garden shed', 'up to 15 m²'], ['Terrace', 'up to 1.2 m high'], ['Fence', 'up to 1.1 m'])}`,
          ),
          text(
            `<h2>Så går det till</h2><ol><li>Rita huset på en karta i skala 1:500.</li><li>Skicka in ansökan och ritningar.</li><li>Vi frågar grannarna.</li><li>Du får ditt beslut och ett startbesked.</li></ol>`,
            `<h2>How it works</h2><ol><li>Draw the house on a map, 1:500.</li><li>Send us the application and the drawings.</li><li>We ask the neighbours.</li><li>You get the decision and may begin.</li></ol>`,
          ),
          links('external-text'),
        ],
      ],
      links: [{ address: 'https://example.com/bygglov', name: ['Ansök om bygglov', 'Apply for a permit'] }],
    },
    {
      url: ['planer', 'plans'],
      name: ['Planer och beslut', 'Plans and decisions'],
      icon: 'fa-folder-open-o',
      description: ['Detaljplaner, beslut och blanketter.', 'Detailed plans, decisions and forms.'],
      views: 0.04,
      columns: [
        [
          text('<h1>Planer och beslut</h1>', '<h1>Plans and decisions</h1>'),
          widget(
            'files',
            { viewMode: 'archive', allowSearch: true, selectedTags: ['planer', 'beslut', 'blanketter'] },
            { selectedTags: ['plans', 'decisions', 'forms'] },
          ),
        ],
      ],
    },
    {
      url: ['bibliotek', 'libraries'],
      name: ['Bibliotek', 'Libraries'],
      icon: 'fa-book',
      picture: 'town-library.svg',
      description: ['Låna, reservera och läs.', 'Borrow, reserve and read.'],
      views: 0.1,
      columns: [
        [
          text(
            '<h1>Bibliotek</h1><p>Låna med ditt kort eller med mobilen. Alla bibliotek lämnar ut reserverade böcker dygnet runt i skåpen vid entrén.</p>',
            '<h1>Libraries</h1><p>Borrow with your card or your phone. All libraries hand out reserved books day and night from the lockers at the entrance.</p>',
          ),
          links('applets-text-image'),
          links('external-text'),
          text(
            `<h2>Öppettider</h2>${rows(['Stadsbiblioteket', '09–20'], ['Hamnens bibliotek', '10–18'], ['Bokbussen, Tallhöjden', 'ons 16–18'])}`,
            `<h2>Opening hours</h2>${rows(['City library', '09–20'], ['Harbour library', '10–18'], ['Book bus, Tallhöjden', 'Wed 16–18'])}`,
          ),
          picture('town-library.svg', 'Läsare mellan hyllorna', 'Readers between the shelves'),
        ],
      ],
      links: [
        { applet: 6, name: ['Stadsbibliotekets tidning', 'The city library’s journal'] },
        { address: 'https://example.com/katalog', name: ['Sök och reservera', 'Search and reserve'] },
        { address: 'https://example.com/lan', name: ['Låna om', 'Renew'] },
      ],
    },
    associationsPage,
    ...outsidePages,
    {
      url: ['felanmalan', 'report'],
      name: ['Felanmälan', 'Report a fault'],
      icon: 'fa-wrench',
      description: ['Trasig lampa, hål i vägen eller klotter.', 'A broken lamp, a hole in the road or graffiti.'],
      views: 0.06,
      columns: [
        [
          text(
            '<h1>Felanmälan</h1><p>Ser du något som är trasigt? Berätta var det är, så åker vi dit. Akuta fel lagas samma dag.</p>',
            '<h1>Report a fault</h1><p>Have you seen something broken? Tell us where it is and we will go there. Urgent faults are mended the same day.</p>',
          ),
          widget(
            'forms',
            { formName: 'Felanmälan', viewModeFieldGroups: 'steps', allowTempSave: true },
            { formName: 'Report a fault' },
          ),
          text(
            `<h2>Ring direkt</h2>${rows(['Vatten och avlopp|Dygnet runt', '<a href="tel:+46701740620">070-174 06 20</a>'], ['Gator och belysning|Vardagar 7–16', '<a href="tel:+46701740621">070-174 06 21</a>'])}`,
            `<h2>Call us</h2>${rows(['Water|Day and night', '<a href="tel:+46701740620">+46 70 174 06 20</a>'], ['Streets and lamps|Weekdays 7–16', '<a href="tel:+46701740621">+46 70 174 06 21</a>'])}`,
          ),
          widget(
            'forms-report',
            { formName: 'Felanmälan', reportName: 'Vad som har gått sönder', showTitleAndDescription: true },
            { formName: 'Report a fault', reportName: 'What has broken' },
          ),
        ],
      ],
    },
    {
      url: ['nyheter', 'news'],
      name: ['Nyheter', 'News'],
      icon: 'fa-newspaper-o',
      description: ['Direkt från kommunens webbplats.', 'Straight from the town’s web site.'],
      views: 0.06,
      columns: [
        [
          text('<h1>Nyheter</h1>', '<h1>News</h1><p>In Swedish, from the town’s web site.</p>'),
          widget('rss-feed', { rssFeedUrl: NEWS_FEED }),
        ],
      ],
    },
    {
      url: ['anslagstavla', 'notice-board'],
      name: ['Anslagstavla', 'Notice board'],
      icon: 'fa-thumb-tack',
      description: ['Möten, beslut och evenemang.', 'Meetings, decisions and events.'],
      views: 0.05,
      columns: [
        [
          text(
            '<h1>Anslagstavla</h1><p>Det som har satts upp den senaste månaden.</p>',
            '<h1>Notice board</h1><p>What has been put up during the last month.</p>',
          ),
          text(
            `<h2>Möten</h2>${rows(['Fullmäktige|Rådhuset, öppet för alla', 'mån 18.00'], ['Ungdomsrådet|Kulturhuset', 'ons 16.00'])}`,
            `<h2>Meetings</h2>${rows(['Town council|Town hall, open to all', 'Mon 18.00'], ['Youth council|Arts centre', 'Wed 16.00'])}`,
          ),
        ],
        [
          picture('town-cover-landscape.svg', 'Storgatan', 'The high street'),
          text(
            '<h2>Storgatan blir gågata</h2><p>Från maj till september går och cyklar vi mellan torget och hamnen. Bussarna kör Norra gatan.</p>',
            '<h2>The high street without cars</h2><p>From May to September we walk and cycle between the square and the harbour. Buses take Norra gatan.</p>',
          ),
          text(
            '<h2>Sökes: simlärare</h2><p>Tre veckor i juli, vid badet i Norra viken.</p>',
            '<h2>Wanted: swimming teacher</h2><p>Three weeks in July, at the beach in the North Bay.</p>',
          ),
        ],
        [
          links('objects-embedded'),
          text(
            '<h2>Upphittat</h2><p>En röd barncykel med korg, vid biblioteket. Hämtas i receptionen.</p>',
            '<h2>Found</h2><p>A red children’s bicycle with a basket, at the library. Ask at the reception.</p>',
          ),
        ],
      ],
      links: [{ embed: 'skolmaten' }],
    },
    {
      url: ['kontakt', 'contact'],
      name: ['Kontakt', 'Contact'],
      icon: 'fa-phone',
      description: ['Vi svarar på vardagar mellan 8 och 17.', 'We answer on weekdays between 8 and 17.'],
      views: 0.07,
      columns: [
        [
          text(
            '<h1>Kontakt</h1><p>Kontaktcentret hjälper dig direkt med nio frågor av tio. Annars kopplar vi dig till rätt person.</p><p>Du kan också komma förbi. Rådhuset ligger vid torget, och i receptionen finns en dator att låna.</p>',
            '<h1>Contact</h1><p>The contact centre answers nine questions out of ten at once. If not, we put you through to the right person.</p><p>You are welcome to drop in, too. The town hall stands on the square, and there is a computer to borrow at the reception.</p>',
          ),
        ],
        [
          text(
            `<h2>Så når du oss</h2>${rows(['Telefon', '<a href="tel:+46701740622">070-174 06 22</a>'], ['E-post', '<a href="mailto:kommun@strandvik.example.com">Skriv till oss</a>'], ['Besök', 'Torget 1'])}`,
            `<h2>How to reach us</h2>${rows(['Telephone', '<a href="tel:+46701740622">+46 70 174 06 22</a>'], ['E-mail', '<a href="mailto:kommun@strandvik.example.com">Write to us</a>'], ['Visit', 'Torget 1'])}`,
          ),
          text(
            `<h2>Öppet</h2>${rows(['Måndag till torsdag', '08–17'], ['Fredag', '08–15'])}`,
            `<h2>Open</h2>${rows(['Monday to Thursday', '08–17'], ['Friday', '08–15'])}`,
          ),
        ],
      ],
    },
    worksPage,
  ],
  menu: [
    {
      page: 'avfall',
      items: [
        { page: 'sophamtning', picture: 3 },
        { page: 'atervinningscentral', picture: 3 },
        { page: 'grovsopor', picture: 3 },
      ],
    },
    { page: 'skola', items: [{ page: 'skolmaten', picture: 3 }] },
    {
      page: 'bygga',
      items: [
        { page: 'planer', picture: 3 },
        { page: 'byggen', picture: 3 },
      ],
    },
    { page: 'ute' },
    { page: 'bibliotek' },
    { page: 'foreningar' },
    { page: 'felanmalan' },
    { page: 'nyheter' },
    { page: 'anslagstavla' },
    { page: 'kontakt' },
  ],
  files: [
    {
      file: 'town-plan-hill.pdf',
      fileName: ['Detaljplan Tallhöjden.pdf', 'Detailed plan, Tallhöjden.pdf'],
      thumbnail: 'file-plan.svg',
      tags: ['planer', 'plans'],
    },
    {
      file: 'town-decision.pdf',
      fileName: ['Beslut om hamnbadet.pdf', 'Decision on the harbour bath.pdf'],
      thumbnail: 'file-letter.svg',
      tags: ['beslut', 'decisions'],
    },
    {
      file: 'town-permit.pdf',
      fileName: ['Ansökan om bygglov.pdf', 'Building permit, application.pdf'],
      thumbnail: 'file-form.svg',
      tags: ['blanketter', 'forms'],
    },
    {
      file: 'town-fees.xlsx',
      fileName: ['Avgifter för bygglov.xlsx', 'Fees for permits.xlsx'],
      tags: ['beslut', 'decisions'],
    },
    {
      file: 'town-plan-harbour.pdf',
      fileName: ['Detaljplan Södra hamnen.pdf', 'Detailed plan, Södra hamnen.pdf'],
      thumbnail: 'file-plan.svg',
      tags: ['planer', 'plans'],
    },
    {
      file: 'town-library.svg',
      fileName: ['Nya biblioteket, skiss.svg', 'New library, sketch.svg'],
      tags: ['planer', 'plans'],
    },
    { file: 'town-cover-landscape.svg', name: ['Storgatan', 'The high street'], tags: ['staden', 'town'] },
    { file: 'town-library.svg', name: ['Biblioteket', 'The library'], tags: ['bibliotek', 'libraries'] },
  ],
  feeds: [
    { name: ['Nyheter från rådhuset', 'News from the town hall'], url: NEWS_FEED },
    { name: ['Färjans tider', 'Ferry times'], url: 'https://farjor.example.com/strandvik.xml' },
    { name: ['Väder vid fyren', 'Weather at the lighthouse'], url: 'https://vader.example.com/fyron.xml' },
  ],
};
