import type { Json } from '../engine/store.ts';

const RIGHTS = JSON.stringify({ permissions: ['read', 'create', 'edit', 'delete'] });

interface PluginRow {
  readonly name: string;
  readonly icon: string;
  readonly description: string;
  readonly selector: string;
  readonly isForObject?: boolean;
  readonly isForApplet?: boolean;
  readonly settings?: string;
}
const plugins: readonly PluginRow[] = [
  { selector: 'objects', name: 'Objects', icon: 'fa-file-text-o', description: 'The pages of the applet.' },
  { selector: 'applet-menu', name: 'Menu', icon: 'fa-sitemap', description: 'Leads visitors through the applet.' },
  { selector: 'design', name: 'Design', icon: 'fa-paint-brush', description: 'Pictures, colours and style rules.' },
  { selector: 'forms', name: 'Forms', icon: 'fa-list-alt', description: 'Collects answers and shows reports.' },
  { selector: 'media', name: 'Media', icon: 'fa-picture-o', description: 'Pictures, films, sound and documents.' },
  { selector: 'calendar', name: 'Calendar', icon: 'fa-calendar', description: 'Events that visitors can follow.' },
  { selector: 'chat', name: 'Chat', icon: 'fa-comments-o', description: 'Channels in which visitors talk.' },
  { selector: 'tv', name: 'TV', icon: 'fa-television', description: 'Plays pages one after the other on a screen.' },
  {
    selector: 'links',
    name: 'Links',
    icon: 'fa-link',
    description: 'Joins pages to others.',
    isForObject: true,
    isForApplet: false,
  },
  { selector: 'users', name: 'Users', icon: 'fa-users', description: 'People who sign in to the applet.' },
  { selector: 'permissions', name: 'Permissions', icon: 'fa-key', description: 'Who may do what.', isForObject: true },
  {
    selector: 'seo',
    name: 'Search engines',
    icon: 'fa-search',
    description: 'How the applet is found.',
    isForObject: true,
  },
  { selector: 'analytics', name: 'Analytics', icon: 'fa-line-chart', description: 'How often pages are read.' },
  {
    selector: 'promotion',
    name: 'Promotion',
    icon: 'fa-bullhorn',
    description: 'Messages to phones and social media.',
    settings: JSON.stringify({
      permissions: ['read', 'create', 'edit', 'delete'],
      channelTypes: ['apps', 'socialmedia'],
    }),
  },
  {
    selector: 'publishing-portal',
    name: 'Portal',
    icon: 'fa-globe',
    description: 'The web and app portal.',
    isForObject: true,
  },
  {
    selector: 'publishing-domain',
    name: 'Custom domain',
    icon: 'fa-at',
    description: 'An address of your own.',
    isForObject: true,
  },
  {
    selector: 'publishing-qr',
    name: 'QR code',
    icon: 'fa-qrcode',
    description: 'A code that opens the applet.',
    isForObject: true,
  },
  {
    selector: 'publishing-ios',
    name: 'iOS',
    icon: 'fa-apple',
    description: 'An app of your own for iPhones.',
    isForObject: true,
  },
  {
    selector: 'publishing-android',
    name: 'Android',
    icon: 'fa-android',
    description: 'An app of your own for Android.',
    isForObject: true,
  },
  {
    selector: 'publishing-facebook',
    name: 'Facebook',
    icon: 'fa-facebook',
    description: 'A tab on your page.',
    isForObject: true,
  },
  {
    selector: 'integration',
    name: 'RSS feeds',
    icon: 'fa-rss',
    description: 'News from other places.',
    isForObject: true,
  },
];

const widgets: readonly Json[] = [
  { selector: 'text-widget', name: 'Text', icon: 'fa-font' },
  {
    selector: 'media-widget',
    name: 'Media',
    icon: 'fa-picture-o',
    defaultSettings: {
      viewModes: [
        ...['image', 'images-gallery', 'images-swiper', 'icon'],
        ...['video', 'videos-text', 'videos-text-image'],
        ...['sound', 'sounds-text', 'sounds-text-image'],
        ...['document', 'documents-text', 'documents-text-image'],
        ...['archive-text', 'archive-text-image'],
      ],
      viewMode: 'image',
    },
  },
  { selector: 'links-widget', name: 'Links', icon: 'fa-link', defaultSettings: { viewMode: 'objects-text-image' } },
  { selector: 'divider-widget', name: 'Divider', icon: 'fa-minus' },
  {
    selector: 'search-widget',
    name: 'Search',
    icon: 'fa-search',
    defaultSettings: { viewModes: ['text', 'icon', 'thumbnail', 'puff'], viewMode: 'text' },
  },
  { selector: 'tv-player-widget', name: 'TV player', icon: 'fa-television' },
  { selector: 'follow-widget', name: 'Follow', icon: 'fa-user-plus' },
  { selector: 'chat-widget', name: 'Chat', icon: 'fa-comments-o' },
  { selector: 'forms-widget', name: 'Form', icon: 'fa-list-alt' },
  { selector: 'forms-report-widget', name: 'Report', icon: 'fa-bar-chart' },
  { selector: 'calendar-widget', name: 'Calendar', icon: 'fa-calendar' },
  { selector: 'rss-feeds-widget', name: 'RSS feeds', icon: 'fa-rss' },
  { selector: 'rss-feed-widget', name: 'RSS address', icon: 'fa-rss-square' },
  { selector: 'pdf-widget', name: 'PDF', icon: 'fa-file-pdf-o' },
  { selector: 'print-widget', name: 'Print', icon: 'fa-print' },
  {
    selector: 'links-widget',
    name: 'Embedded object',
    icon: 'fa-clone',
    defaultSettings: { viewMode: 'objects-embedded' },
  },
];

const placeOf = (list: readonly { selector?: unknown }[], selector: string): number => {
  const place = list.findIndex((each) => each.selector === selector);
  if (place < 0) throw new Error(`The catalogue has no "${selector}"`);
  return place + 1;
};
export const pluginId = (selector: string): number => placeOf(plugins, selector);
export const widgetId = (selector: string): number => placeOf(widgets, selector);

const SIDE = 'navigation navigationMenu navigationVersionsMenu navigationSystemMenu';
/** The templates that `assets/templates` holds, each with the switches that suit its design. */
const appletTemplates = [
  ['Pier', `${SIDE} navigationLogoMenu topnavbar topnavbarLogoMenu footer footerMenu`],
  ['Square', `${SIDE} navigationLogoMenu topnavbar topnavbarLogoMenu topnavbarMenu footer footerSystemMenu`],
  ['Deck', 'topnavbar topnavbarLogoMenu footer footerMenu footerSystemMenu'],
  ['Journal', 'topnavbar topnavbarLogoMenu topnavbarMenu footer footerSystemMenu'],
  ['Poster', `${SIDE} topnavbar topnavbarLogoMenu footer footerMenu`],
  ['Gallery', `${SIDE} navigationLogoMenu topnavbar topnavbarLogoMenu footer footerMenu`],
  ['Index', `${SIDE} navigationLogoMenu topnavbar topnavbarLogoMenu`],
].map(([name, switches]) => ({ name, on: switches!.split(' ') }));
const SWITCHES = [...new Set(appletTemplates.flatMap(({ on }) => on))];
const objectTemplates = ['Sheet', 'Pair', 'Board'];

/** What a backend brings with it: the kinds of plug-ins and widgets, and the layouts. */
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
