import { type ChannelGroup, MessageChannelType } from '../../records/message-channel.ts';
import type { Json } from '../engine/store.ts';
import type { Words } from './applet-sample.ts';
import { projectPlugins } from './projects/project-plugins.ts';
import { widgets } from './widget-kinds.ts';

const offering = (...permissions: string[]) => JSON.stringify({ permissions });
const RIGHTS = offering('read', 'create', 'edit', 'delete');
const promoting = (channelTypes: ChannelGroup) => JSON.stringify({ ...JSON.parse(RIGHTS), channelTypes });

interface PluginRow {
  readonly name: Words;
  readonly icon: string;
  readonly description: Words;
  readonly selector: string;
  /** Its segment in addresses, where that isn't its selector. */
  readonly url?: string;
  readonly isForObject?: boolean;
  readonly isForApplet?: boolean;
  readonly settings?: string;
}
const plugins: readonly PluginRow[] = [
  {
    selector: 'objects',
    name: ['Objekt', 'Objects'],
    icon: 'fa-file-text-o',
    description: ['Appletens sidor.', 'The pages of the applet.'],
  },
  {
    selector: 'applet-menu',
    name: ['Meny', 'Menu'],
    icon: 'fa-sitemap',
    description: ['Leder besökare genom appleten.', 'Leads visitors through the applet.'],
  },
  {
    selector: 'design',
    name: 'Design',
    icon: 'fa-paint-brush',
    description: ['Bilder, färger och stilregler.', 'Pictures, colours and style rules.'],
    settings: offering('read', 'edit'),
  },
  {
    selector: 'forms',
    name: ['Formulär', 'Forms'],
    icon: 'fa-list-alt',
    description: ['Samlar in svar och visar rapporter.', 'Collects answers and shows reports.'],
  },
  {
    selector: 'contacts',
    name: ['Kontakter', 'Contacts'],
    icon: 'fa-address-book-o',
    description: ['Register över medlemmar, gäster och företag.', 'Registers of members, guests and companies.'],
  },
  {
    selector: 'coupons',
    name: ['Kuponger', 'Coupons'],
    icon: 'fa-ticket',
    description: ['Kontakter får kuponger att använda.', 'Contacts get coupons to use.'],
    settings: offering(),
  },
  {
    selector: 'maps',
    name: ['Kartor', 'Maps'],
    icon: 'fa-map',
    description: ['Platser som besökare hittar till.', 'Places to which visitors find their way.'],
  },
  {
    selector: 'drawings',
    name: ['Ritningar', 'Drawings'],
    icon: 'fa-map-o',
    description: ['Platser på en egen bild.', 'Places on a picture of your own.'],
  },
  {
    selector: 'media',
    name: 'Media',
    icon: 'fa-picture-o',
    description: ['Bilder, filmer, ljud och dokument.', 'Pictures, films, sound and documents.'],
  },
  {
    selector: 'calendar',
    name: ['Kalender', 'Calendar'],
    icon: 'fa-calendar',
    description: ['Händelser som besökare kan följa.', 'Events that visitors can follow.'],
  },
  {
    selector: 'ecommerce',
    url: 'shops',
    name: ['Butik', 'E-commerce'],
    icon: 'fa-shopping-basket',
    description: ['Säljer varor och bokar tider.', 'Sells goods and books times.'],
  },
  {
    selector: 'planner',
    name: ['Planering', 'Planner'],
    icon: 'fa-calendar-check-o',
    description: ['Vad personal, maskiner och lokaler gör när.', 'What staff, machines and rooms do when.'],
  },
  {
    selector: 'projects',
    name: ['Projekt', 'Projects'],
    icon: 'fa-cubes',
    description: [
      'Byggen, lag och evenemang, vart och ett med sina egna filer, tider och formulär.',
      'Building sites, teams and events, each with its own files, times and forms.',
    ],
  },
  {
    selector: 'chat',
    name: ['Chatt', 'Chat'],
    icon: 'fa-comments-o',
    description: ['Kanaler där besökare pratar.', 'Channels in which visitors talk.'],
  },
  {
    selector: 'tv',
    name: 'TV',
    icon: 'fa-television',
    description: ['Spelar sidor efter varandra på en skärm.', 'Plays pages one after the other on a screen.'],
  },
  {
    selector: 'links',
    name: ['Länkar', 'Links'],
    icon: 'fa-link',
    description: ['Knyter sidor till andra.', 'Joins pages to others.'],
    isForObject: true,
    isForApplet: false,
  },
  {
    selector: 'users',
    name: ['Användare', 'Users'],
    icon: 'fa-users',
    description: ['Personer som loggar in i appleten.', 'People who sign in to the applet.'],
  },
  {
    selector: 'permissions',
    name: ['Behörigheter', 'Permissions'],
    icon: 'fa-key',
    description: ['Vem som får göra vad.', 'Who may do what.'],
    isForObject: true,
    settings: offering(),
  },
  {
    selector: 'seo',
    name: ['Sökmotorer', 'Search engines'],
    icon: 'fa-search',
    description: ['Hur appleten hittas.', 'How the applet is found.'],
    isForObject: true,
    settings: offering('read', 'edit'),
  },
  {
    selector: 'analytics',
    name: ['Statistik', 'Analytics'],
    icon: 'fa-line-chart',
    description: ['Hur ofta sidor läses.', 'How often pages are read.'],
    settings: offering('read'),
  },
  {
    selector: 'promotion',
    name: ['Marknadsföring', 'Promotion'],
    icon: 'fa-bullhorn',
    description: ['Meddelanden till appletens egna appar.', 'Messages to the applet’s own apps.'],
    settings: promoting('apps'),
  },
  {
    selector: 'promotion',
    url: 'social-media',
    name: ['Sociala medier', 'Social media'],
    icon: 'fa-share-alt',
    description: ['Inlägg på sidor och konton.', 'Posts on pages and accounts.'],
    settings: promoting('socialmedia'),
  },
  {
    selector: 'publishing-portal',
    name: 'Portal',
    icon: 'fa-globe',
    description: ['Webb- och apportalen.', 'The web and app portal.'],
    isForObject: true,
    settings: offering('read', 'edit'),
  },
  {
    selector: 'publishing-domain',
    name: ['Egen domän', 'Custom domain'],
    icon: 'fa-at',
    description: ['En egen adress.', 'An address of your own.'],
    isForObject: true,
    settings: offering('read', 'edit'),
  },
  {
    selector: 'publishing-qr',
    name: ['QR-kod', 'QR code'],
    icon: 'fa-qrcode',
    description: ['En kod som öppnar appleten.', 'A code that opens the applet.'],
    isForObject: true,
    settings: offering('read', 'edit'),
  },
  {
    selector: 'publishing-ios',
    name: 'iOS',
    icon: 'fa-apple',
    description: ['En egen app för iPhone.', 'An app of your own for iPhones.'],
    isForObject: true,
    settings: offering('read', 'edit'),
  },
  {
    selector: 'publishing-android',
    name: 'Android',
    icon: 'fa-android',
    description: ['En egen app för Android.', 'An app of your own for Android.'],
    isForObject: true,
    settings: offering('read', 'edit'),
  },
  {
    selector: 'publishing-facebook',
    name: 'Facebook',
    icon: 'fa-facebook',
    description: ['En flik på er sida.', 'A tab on your page.'],
    isForObject: true,
    settings: offering('read', 'edit'),
  },
  {
    selector: 'integration-rss-feeds',
    url: 'integration',
    name: ['RSS-flöden', 'RSS feeds'],
    icon: 'fa-rss',
    description: ['Nyheter från andra ställen.', 'News from other places.'],
    isForObject: true,
  },
];

const placeOf = (list: readonly { selector?: unknown; url?: unknown }[], name: string): number => {
  const place = list.findIndex(({ selector, url }) => selector === name || url === name);
  if (place < 0) throw new Error(`The catalogue has no "${name}"`);
  return place + 1;
};
/** By the plug-in's selector, or by its segment in addresses where others have the same one. */
export const pluginId = (name: string): number => placeOf(plugins, name);
/** Of several with one selector, the one that begins with these settings: a drawing is no map. */
export function widgetId(selector: string, settings: Json): number {
  const beginsSo = ({ defaultSettings = {} }: Json) =>
    Object.entries(defaultSettings as Json).every(([key, value]) => settings[key] === value);
  const place = widgets.findIndex((widget) => widget['selector'] === selector && beginsSo(widget));
  return place < 0 ? placeOf(widgets, selector) : place + 1;
}

const SIDE = 'navigation navigationMenu navigationVersionsMenu navigationSystemMenu';
/** The templates that `assets/templates` holds, each with the switches that suit its design. */
const appletTemplates = (
  [
    [['Brygga', 'Pier'], `${SIDE} navigationLogoMenu topnavbar topnavbarLogoMenu footer footerMenu`],
    [
      ['Torg', 'Square'],
      `${SIDE} navigationLogoMenu topnavbar topnavbarLogoMenu topnavbarMenu footer footerSystemMenu`,
    ],
    [['Däck', 'Deck'], 'topnavbar topnavbarLogoMenu footer footerMenu footerSystemMenu'],
    [['Tidning', 'Journal'], 'topnavbar topnavbarLogoMenu topnavbarMenu footer footerSystemMenu'],
    [['Affisch', 'Poster'], `${SIDE} topnavbar topnavbarLogoMenu footer footerMenu`],
    [['Galleri', 'Gallery'], `${SIDE} navigationLogoMenu topnavbar topnavbarLogoMenu footer footerMenu`],
    [['Register', 'Index'], `${SIDE} navigationLogoMenu topnavbar topnavbarLogoMenu`],
  ] satisfies [Words, string][]
).map(([name, switches]) => ({ name, on: switches.split(' ') }));
const SWITCHES = [...new Set(appletTemplates.flatMap(({ on }) => on))];
const objectTemplates: readonly Words[] = [
  ['Ark', 'Sheet'],
  ['Par', 'Pair'],
  ['Anslagstavla', 'Board'],
];

const messageChannels: readonly (readonly [channelType: number, name: Words])[] = [
  [MessageChannelType.PortalApp, ['Velko-portalen', 'Velko portal']],
  [MessageChannelType.IOSApp, ['iOS-appen', 'iOS app']],
  [MessageChannelType.AndroidApp, ['Android-appen', 'Android app']],
  [MessageChannelType.FacebookUser, ['Facebook-konto', 'Facebook user']],
  [MessageChannelType.FacebookPage, ['Facebook-sida', 'Facebook page']],
  [MessageChannelType.FacebookGroup, ['Facebook-grupp', 'Facebook group']],
  [MessageChannelType.Twitter, 'Twitter'],
  [MessageChannelType.GooglePlusUser, ['Google+-konto', 'Google+ user']],
  [MessageChannelType.GooglePlusPage, ['Google+-sida', 'Google+ page']],
  [MessageChannelType.LinkedInUser, ['LinkedIn-konto', 'LinkedIn user']],
  [MessageChannelType.LinkedInPage, ['LinkedIn-sida', 'LinkedIn page']],
];

/** What a backend brings with it: the kinds of plug-ins, widgets and message channels, and the layouts. */
export const catalogue: Record<string, Json[]> = {
  plugins: plugins.map((plugin, index) => ({
    settings: RIGHTS,
    isForApplet: true,
    isForObject: false,
    url: plugin.selector,
    ...plugin,
    pluginId: index + 1,
    sortOrder: index + 1,
  })),
  widgets: widgets.map((widget, index) => ({ ...widget, widgetId: index + 1, pluginId: 0 })),
  projectplugindefinitions: projectPlugins,
  messagechannels: messageChannels.map(([channelType, name]) => ({ messageChannelId: channelType, channelType, name })),
  layouttemplates: [
    ...appletTemplates.map(({ name, on }, index) => ({
      layoutTemplateId: index + 1,
      type: 1,
      name,
      preview: `{origin}/pictures/templates/applet${index + 1}.svg`,
      settings: JSON.stringify({
        isSpa: false,
        topnavbarSystemMenu: false,
        ...Object.fromEntries(SWITCHES.map((name) => [name, on.includes(name)])),
        cssFile: `applet${index + 1}.css`,
      }),
    })),
    ...objectTemplates.map((name, index) => ({
      layoutTemplateId: index + 11,
      type: 2,
      name,
      preview: `{origin}/pictures/templates/object${index + 1}.svg`,
      settings: JSON.stringify({ layout: index + 1, cssFile: `object${index + 1}.css` }),
    })),
  ],
};
