/*
 * Builds a complete bilingual sample of a sports club: settings, pages, menu, files, calendars and
 * a chat. The object is evaluated once on load, and the page helpers run during that evaluation,
 * so team has to be initialised before club. Three team pages share one layout through team, while
 * the other pages are written out in place. The parts find each other by strings rather than by
 * references: page urls, tag pairs, and calendar and chat names. A changed string therefore has to
 * be changed wherever it is repeated, and the compiler may not notice a miss.
 */
import type { AppletSample } from '../applet-sample.ts';
import { links, off, type Page, picture, rows, text, widget } from '../pages.ts';
import { clubCalendars } from './club-calendars.ts';

/**
 * Turns the facts about one team into a page with two columns. Index 0 of each pair feeds the
 * Swedish text and index 1 the English, so ['F12', 'Girls 12'] gives the headings F12 and Girls
 * 12, and the captions "F12 efter träningen" and "Girls 12 after training". The coach is one
 * string because it reads the same in both. The body is used twice, as description and as
 * paragraph, and is put into the markup as it stands, so it must be valid HTML text. The fixed tag
 * pair is what the teams page and the menu refer to, so neither lists teams by url.
 */
const team = (
  url: Page['url'],
  name: readonly [string, string],
  coach: string,
  when: readonly [string, string],
  body: readonly [string, string],
  views: number,
): Page => ({
  url,
  name,
  icon: 'fa-users',
  picture: 'club-team.svg',
  description: body,
  tags: ['lag', 'teams'],
  views,
  columns: [
    [
      picture('club-team.svg', `${name[0]} efter träningen`, `${name[1]} after training`),
      text(`<h1>${name[0]}</h1><p>${body[0]}</p>`, `<h1>${name[1]}</h1><p>${body[1]}</p>`),
    ],
    [
      text(
        `<h2>Bra att veta</h2>${rows(['Ledare', coach], ['Träning', when[0]], ['Ta med', 'vatten och benskydd'])}`,
        `<h2>Good to know</h2>${rows(['Coach', coach], ['Training', when[1]], ['Bring', 'water and shin guards'])}`,
      ),
      links('objects-text'),
    ],
  ],
  links: [{ to: 'chatten', name: ['Skriv i chatten', 'Write in the chat'] }],
});

/**
 * Pairs run Swedish then English, ids included: 2 goes with the first language and 10 with the
 * second. The language link on the first page turns both pairs round, [10, 2] with 'Read this in
 * English' first, so the Swedish side leads to 10 under an English label. startPage, menu entries
 * and links use the first url of a page. Third arguments to widget hold just the settings whose
 * words differ, such as calendarNames without allowSubscriptions. The chat widget's name pair
 * equals that of the chat at the end, where each message starts with a number from 0 to 3,
 * matching the four users.
 */
export const club: AppletSample = {
  ids: [2, 10],
  name: ['Nordvik IF', 'Nordvik Sports Club'],
  url: ['nordvik', 'north-bay-sports'],
  description: [
    'Matcher, träningar och lag i Nordvik IF, för spelare och föräldrar.',
    'Matches, training and teams of Nordvik IF, for players and parents.',
  ],
  aboutText: [
    'Nordvik IF har spelat fotboll på Skogsvallen sedan 1924. Här samlas allt som spelare och föräldrar behöver veta.',
    'Nordvik IF has played football at Skogsvallen since 1924. Everything that players and parents need to know is here.',
  ],
  daysOld: 500,
  views: 31_240,
  followers: 386,
  pictures: 'club',
  colors: ['#FFFFFF', '#14224A', '#2446B8', '#FFFFFF', '#FFD02E', '#14224A'],
  template: 3,
  startPage: 'nytt',
  plugins: [
    'objects',
    'applet-menu',
    'design',
    'media',
    'calendar',
    'chat',
    'forms',
    'contacts',
    'coupons',
    'maps',
    'users',
    'analytics',
    'publishing-portal',
    'planner',
    'projects',
  ],
  omar: { objects: 'r', design: 'r', chat: 'r', contacts: 'r' },
  pages: [
    {
      url: ['nytt', 'news'],
      name: ['Nytt', 'News'],
      icon: 'fa-newspaper-o',
      picture: 'club-team.svg',
      description: ['Det som händer i veckan.', 'What happens this week.'],
      views: 0.36,
      columns: [
        [
          picture('club-team.svg', 'F12 på Skogsvallen', 'The girls’ team at Skogsvallen'),
          text(
            '<h1>Hemmamatch på lördag</h1><p>F12 möter Åsby på Skogsvallen klockan 11. Samling 10.15, och kiosken har våfflor.</p>',
            '<h1>Home match on Saturday</h1><p>The girls’ team meets Åsby at Skogsvallen at 11. We gather at 10.15, and the kiosk has waffles.</p>',
          ),
          links('external-text'),
          widget('follow', { followText: 'Följ klubben', layout: 'full' }, { followText: 'Follow the club' }),
          text(
            `<h2>Nästa matcher</h2>${rows(
              ['Nordvik – Åsby|Lördag, Skogsvallen', '11.00'],
              ['Tallhöjden – Nordvik|Onsdag, Tallvallen', '18.30'],
              ['Nordvik – Sundby|Söndag, Skogsvallen', '14.00'],
            )}`,
            `<h2>Next matches</h2>${rows(
              ['Nordvik – Åsby|Saturday, Skogsvallen', '11.00'],
              ['Tallhöjden – Nordvik|Wednesday, Tallvallen', '18.30'],
              ['Nordvik – Sundby|Sunday, Skogsvallen', '14.00'],
            )}`,
          ),
          links('objects-text-image'),
          links('applets-text'),
        ],
      ],
      links: [
        { applet: [10, 2], name: ['Read this in English', 'Läs på svenska'] },
        { address: 'mailto:f12@nordvikif.example.com?subject=Jag%20kommer', name: ['Jag kommer', 'I am coming'] },
        { to: 'laguppstallning' },
        { to: 'skjutsschema' },
        { to: 'bilder' },
        { to: 'chatten' },
      ],
    },
    {
      url: ['matcher', 'matches'],
      name: ['Matcher', 'Matches'],
      icon: 'fa-futbol-o',
      description: ['Vårens alla matcher.', 'All matches of the spring.'],
      views: 0.15,
      columns: [
        [
          text(
            `<h1>Matcher</h1>${rows(
              ['Nordvik – Åsby|F12, Skogsvallen', 'lör 11.00'],
              ['Nordvik – Hamra|P10, Skogsvallen', 'lör 13.00'],
              ['Tallhöjden – Nordvik|Damer, Tallvallen', 'ons 18.30'],
              ['Nordvik – Sundby|F12, Skogsvallen', 'sön 14.00'],
            )}`,
            `<h1>Matches</h1>${rows(
              ['Nordvik – Åsby|Girls 12, Skogsvallen', 'Sat 11.00'],
              ['Nordvik – Hamra|Boys 10, Skogsvallen', 'Sat 13.00'],
              ['Tallhöjden – Nordvik|Women, Tallvallen', 'Wed 18.30'],
              ['Nordvik – Sundby|Girls 12, Skogsvallen', 'Sun 14.00'],
            )}`,
          ),
          text(
            `<h2>Tabellen</h2>${rows(['1. Tallhöjden', '19 poäng'], ['2. Nordvik', '17 poäng'], ['3. Åsby', '14 poäng'], ['4. Sundby', '9 poäng'])}`,
            `<h2>The table</h2>${rows(['1. Tallhöjden', '19 points'], ['2. Nordvik', '17 points'], ['3. Åsby', '14 points'], ['4. Sundby', '9 points'])}`,
          ),
          widget('print', { printText: 'Skriv ut till kylskåpet' }, { printText: 'Print for the fridge' }),
        ],
      ],
    },
    {
      url: ['traning', 'training'],
      name: ['Träning', 'Training'],
      icon: 'fa-calendar',
      description: ['Tider för alla lag.', 'Times for all teams.'],
      views: 0.11,
      columns: [
        [
          text(
            `<h1>Träning</h1><p>Vid åska eller kallare än tio minusgrader ställer vi in. Besked kommer i chatten en timme före.</p>`,
            `<h1>Training</h1><p>We cancel when there is thunder or when it is colder than minus ten. You will read it in the chat an hour before.</p>`,
          ),
          text(
            `<h2>Skogsvallen</h2>${rows(['F12|Samling vid klubbhuset', 'tis, tor 17.30'], ['P10|Samling vid klubbhuset', 'mån, ons 17.00'], ['Damer|Stora planen', 'tis, tor 19.00'])}`,
            `<h2>Skogsvallen</h2>${rows(['Girls 12|Meet at the clubhouse', 'Tue, Thu 17.30'], ['Boys 10|Meet at the clubhouse', 'Mon, Wed 17.00'], ['Women|Main pitch', 'Tue, Thu 19.00'])}`,
          ),
          text(
            `<h2>Sporthallen</h2>${rows(['Fotbollslek|Från fyra år, ingen anmälan', 'lör 09.30'], ['Gåfotboll|För alla åldrar', 'fre 10.00'])}`,
            `<h2>The sports hall</h2>${rows(['Football play|From four years, just come', 'Sat 09.30'], ['Walking football|For all ages', 'Fri 10.00'])}`,
          ),
          text('<h2>Fotbollsskolan</h2>', '<h2>Football school</h2>'),
          widget(
            'forms',
            { formName: 'Anmälan till fotbollsskolan', viewModeFieldGroups: 'expandcollapse', allowForward: true },
            { formName: 'Sign up for the football school' },
          ),
        ],
        [
          widget(
            'calendar',
            { calendarNames: ['Matcher', 'Träning'], allowSubscriptions: true },
            { calendarNames: ['Matches', 'Training'] },
          ),
        ],
      ],
    },
    {
      url: ['lagen', 'teams'],
      name: ['Lagen', 'Teams'],
      icon: 'fa-users',
      description: ['Tre lag, och plats för fler spelare.', 'Three teams, and room for more players.'],
      views: 0.08,
      columns: [
        [
          text(
            '<h1>Lagen</h1><p>Alla får spela. Kom och prova på två träningar innan du bestämmer dig.</p>',
            '<h1>Teams</h1><p>Everybody gets to play. Come and try two trainings before you make up your mind.</p>',
          ),
          links('objects-puff'),
        ],
      ],
      links: [{ tags: ['lag', 'teams'] }],
    },
    team(
      'f12',
      ['F12', 'Girls 12'],
      'Maj Holm',
      ['tisdag och torsdag 17.30', 'Tuesday and Thursday 17.30'],
      [
        'Tjugotvå flickor födda 2015 och 2016. Laget spelar sjumanna och vann höstens cup i Åsby.',
        'Twenty-two girls born in 2015 and 2016. They play seven a side and won the autumn cup in Åsby.',
      ],
      0.06,
    ),
    team(
      'p10',
      ['P10', 'Boys 10'],
      'Elias Ek',
      ['måndag och onsdag 17.00', 'Monday and Wednesday 17.00'],
      [
        'Arton pojkar som just har lärt sig vad offside är. Vi letar efter en målvakt och en förälder som kan blåsa.',
        'Eighteen boys who have just learnt what offside means. We are looking for a goalkeeper, and for a parent who can blow a whistle.',
      ],
      0.04,
    ),
    team(
      ['damlaget', 'women'],
      ['Damlaget', 'The women’s team'],
      'Astrid Lund',
      ['tisdag och torsdag 19.00', 'Tuesday and Thursday 19.00'],
      [
        'Division 3, med sikte på tvåan. Hemmamatcherna är gratis och läktaren har tak.',
        'Third division, aiming for the second. Home matches are free and the stand has a roof.',
      ],
      0.05,
    ),
    {
      url: ['kiosken', 'kiosk'],
      name: ['Kiosken', 'Kiosk'],
      icon: 'fa-coffee',
      picture: 'dish-waffle.svg',
      description: ['Våfflor, kaffe och vem som står när.', 'Waffles, coffee and who serves when.'],
      views: 0.05,
      columns: [
        [
          picture('dish-waffle.svg', 'Våffla med grädde och sylt', 'Waffle with cream and jam'),
          text(
            `<h1>Kiosken</h1><p>Öppen vid alla hemmamatcher. Pengarna går till resan i juni.</p>${rows(['Våffla', '30 kr'], ['Korv med bröd', '25 kr'], ['Kaffe eller te', '15 kr'])}`,
            `<h1>The kiosk</h1><p>Open at all home matches. The money goes to the trip in June.</p>${rows(['Waffle', '30 kr'], ['Hot dog', '25 kr'], ['Coffee or tea', '15 kr'])}`,
          ),
          text(
            '<h2>Din kupong</h2><p>Den som har stått i kiosken bjuds på kaffe och våffla.</p>',
            '<h2>Your coupon</h2><p>Whoever has served in the kiosk gets coffee and a waffle.</p>',
          ),
          widget(
            'contacts',
            {
              contactRegisterName: 'Medlemmar',
              showContacts: 'showContactsForUser',
              showDetailsIfOnlyOneContact: true,
              showMap: false,
              allowView: true,
              allowEdit: true,
              ...off(
                'viewName',
                'viewType',
                'viewLegalNumber',
                'viewVisitingAddress',
                'viewInvoiceAddress',
                'viewMap',
                'viewInactivationDate',
                'viewInactivationReason',
              ),
            },
            { contactRegisterName: 'Members' },
          ),
          text(
            `<h2>Vem står när</h2>${rows(['Lördag 10–12', 'familjerna Ek och Berg'], ['Lördag 12–14', 'familjen Haddad'], ['Söndag 13–16', 'någon som du?'])}`,
            `<h2>Who serves when</h2>${rows(['Saturday 10–12', 'the Eks and the Bergs'], ['Saturday 12–14', 'the Haddads'], ['Sunday 13–16', 'somebody like you?'])}`,
          ),
        ],
      ],
    },
    {
      url: ['laguppstallning', 'line-up'],
      name: ['Laguppställning', 'Line-up'],
      icon: 'fa-users',
      views: 0.03,
      columns: [
        [
          text(
            `<h1>Laguppställning</h1><p>F12 mot Åsby. Byten var tionde minut, så att alla spelar lika mycket.</p>${rows(['1', 'Tyra'], ['4', 'Leila'], ['5', 'Signe'], ['7', 'Alva'], ['8', 'Nora'], ['10', 'Ines'], ['11', 'Amina'])}`,
            `<h1>Line-up</h1><p>The girls’ team against Åsby. We change players every ten minutes, so that all play equally much.</p>${rows(['1', 'Tyra'], ['4', 'Leila'], ['5', 'Signe'], ['7', 'Alva'], ['8', 'Nora'], ['10', 'Ines'], ['11', 'Amina'])}`,
          ),
        ],
      ],
    },
    {
      url: ['skjutsschema', 'lifts'],
      name: ['Skjutsschema', 'Lifts'],
      icon: 'fa-car',
      views: 0.03,
      columns: [
        [
          text(
            `<h1>Skjuts till Tallvallen</h1><p>Vi åker från klubbhuset klockan 17.15 på onsdag.</p>${rows(['Familjen Berg', '4 platser'], ['Familjen Haddad', '3 platser'], ['Familjen Ek', 'full bil'])}`,
            `<h1>Lifts to Tallvallen</h1><p>We leave from the clubhouse at 17.15 on Wednesday.</p>${rows(['The Bergs', '4 seats'], ['The Haddads', '3 seats'], ['The Eks', 'full car'])}`,
          ),
          widget(
            'places',
            {
              widgetMode: 'maps',
              mapName: 'Här plockar vi upp',
              enableTrackUserPosition: true,
              allowCreatePlace: true,
              allowEditPlace: true,
            },
            { mapName: 'Where we pick you up' },
          ),
        ],
      ],
    },
    {
      url: ['bilder', 'pictures'],
      name: ['Bilder', 'Pictures'],
      icon: 'fa-camera',
      picture: 'club-cover-landscape.svg',
      views: 0.03,
      columns: [
        [
          picture('club-cover-landscape.svg', 'Kvällsmatch på Skogsvallen', 'Evening match at Skogsvallen'),
          text(
            '<h1>Kvällsmatchen mot Hamra</h1><p>3–2 i sista minuten.</p>',
            '<h1>The evening match against Hamra</h1><p>3–2 in the last minute.</p>',
          ),
          picture('club-team.svg', 'Laget efter matchen', 'The team after the match'),
        ],
      ],
    },
    {
      url: ['chatten', 'chat'],
      name: ['Chatten', 'Chat'],
      icon: 'fa-comments-o',
      views: 0.07,
      columns: [
        [
          text(
            '<h1>Chatten</h1><p>För spelare och föräldrar i alla lag.</p>',
            '<h1>Chat</h1><p>For players and parents of all teams.</p>',
          ),
          widget('chat', { chatName: 'Föräldrar' }, { chatName: 'Parents' }),
        ],
      ],
    },
    {
      url: ['ledare', 'coaches'],
      name: ['För ledare', 'For coaches'],
      icon: 'fa-calendar-check-o',
      description: ['Vem som tränar vilka, och vem som har bussen.', 'Who trains whom, and who has the bus.'],
      views: 0.02,
      columns: [[widget('planner', { header: 'Ledare' }, { header: 'Coaches' })]],
    },
    {
      url: ['grupper', 'committees'],
      name: ['Dina grupper', 'Your committees'],
      icon: 'fa-users',
      description: ['Styrelsen och andra grupper som du är med i.', 'The board and other groups that you belong to.'],
      views: 0.01,
      columns: [[widget('projects', { projectType: 'user', header: 'Dina grupper' }, { header: 'Your committees' })]],
    },
  ],
  menu: [
    { page: 'nytt' },
    { page: 'matcher' },
    { page: 'traning' },
    { page: 'lagen', items: [{ tags: ['lag', 'teams'] }] },
    { page: 'kiosken' },
    { page: 'ledare' },
    { page: 'grupper' },
  ],
  files: [
    { file: 'club-team.svg', name: ['F12', 'Girls 12'], tags: ['lag', 'teams'] },
    { file: 'club-cover-landscape.svg', name: ['Kvällsmatch', 'Evening match'], tags: ['matcher', 'matches'] },
  ],
  calendars: clubCalendars,
  chats: [
    {
      name: ['Föräldrar', 'Parents'],
      users: ['Maj', 'Omar', 'Karin Berg', 'Elias'],
      messages: [
        [0, ['Vem kan ta med västarna på lördag?', 'Who can bring the vests on Saturday?'], 1560],
        [2, ['Vi har dem i bilen sedan sist.', 'They are still in our car.'], 1548],
        [1, ['Jag kokar kaffe från tio.', 'I make coffee from ten.'], 320],
        [3, ['Målvakten är frisk igen!', 'The goalkeeper is well again!'], 74],
        [0, ['Äntligen. Då kör vi.', 'At last. Let’s go.'], 70],
      ],
    },
  ],
};
