import type { Json } from '../engine/store.ts';
import { localPlugins, type PluginKind } from '../plugins/local-plugin.ts';

const kinds = (): readonly PluginKind[] => [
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
    rights: ['read', 'edit'],
  },
  ...localPlugins().flatMap((plugin) => plugin.kinds),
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
    rights: [],
  },
  {
    selector: 'seo',
    name: ['Sökmotorer', 'Search engines'],
    icon: 'fa-search',
    description: ['Hur appleten hittas.', 'How the applet is found.'],
    isForObject: true,
    rights: ['read', 'edit'],
  },
  {
    selector: 'analytics',
    name: ['Statistik', 'Analytics'],
    icon: 'fa-line-chart',
    description: ['Hur ofta sidor läses.', 'How often pages are read.'],
    rights: ['read'],
  },
  {
    selector: 'promotion',
    name: ['Marknadsföring', 'Promotion'],
    icon: 'fa-bullhorn',
    description: ['Meddelanden till appletens egna appar.', 'Messages to the applet’s own apps.'],
    channelTypes: 'apps',
  },
  {
    selector: 'promotion',
    url: 'social-media',
    name: ['Sociala medier', 'Social media'],
    icon: 'fa-share-alt',
    description: ['Inlägg på sidor och konton.', 'Posts on pages and accounts.'],
    channelTypes: 'socialmedia',
  },
  {
    selector: 'publishing-portal',
    name: 'Portal',
    icon: 'fa-globe',
    description: ['Webb- och apportalen.', 'The web and app portal.'],
    isForObject: true,
    rights: ['read', 'edit'],
  },
  {
    selector: 'publishing-domain',
    name: ['Egen domän', 'Custom domain'],
    icon: 'fa-at',
    description: ['En egen adress.', 'An address of your own.'],
    isForObject: true,
    rights: ['read', 'edit'],
  },
  {
    selector: 'publishing-qr',
    name: ['QR-kod', 'QR code'],
    icon: 'fa-qrcode',
    description: ['En kod som öppnar appleten.', 'A code that opens the applet.'],
    isForObject: true,
    rights: ['read', 'edit'],
  },
  {
    selector: 'publishing-ios',
    name: 'iOS',
    icon: 'fa-apple',
    description: ['En egen app för iPhone.', 'An app of your own for iPhones.'],
    isForObject: true,
    rights: ['read', 'edit'],
  },
  {
    selector: 'publishing-android',
    name: 'Android',
    icon: 'fa-android',
    description: ['En egen app för Android.', 'An app of your own for Android.'],
    isForObject: true,
    rights: ['read', 'edit'],
  },
  {
    selector: 'publishing-facebook',
    name: 'Facebook',
    icon: 'fa-facebook',
    description: ['En flik på er sida.', 'A tab on your page.'],
    isForObject: true,
    rights: ['read', 'edit'],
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

/** What can be installed in an applet. */
export const pluginKinds = (): Json[] =>
  kinds().map(({ rights = ['read', 'create', 'edit', 'delete'], channelTypes, ...kind }, index) => ({
    settings: JSON.stringify({ permissions: rights, channelTypes }),
    isForApplet: true,
    isForObject: false,
    url: kind.selector,
    ...kind,
    pluginId: index + 1,
    sortOrder: index + 1,
  }));
/** By the plug-in's selector, or by its segment in addresses where others have the same one. */
export function pluginId(name: string): number {
  const kind = pluginKinds().find(({ selector, url }) => selector === name || url === name);
  if (!kind) throw new Error(`There is no plug-in "${name}"`);
  return Number(kind['pluginId']);
}
