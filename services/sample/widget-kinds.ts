import type { Json } from '../engine/store.ts';
import { localPlugins } from '../plugins/local-plugin.ts';
import { pluginId } from './plugin-kinds.ts';

const FILE_MODES = [
  ...['image', 'images-gallery', 'images-swiper', 'icon'],
  ...['video', 'videos-text', 'videos-text-image'],
  ...['sound', 'sounds-text', 'sounds-text-image'],
  ...['document', 'documents-text', 'documents-text-image'],
];
/** Those that belong to a plug-in name it: only applets that have it are offered them. */
const kinds = (): readonly Json[] => [
  { selector: 'text-widget', name: 'Text', icon: 'fa-font' },
  {
    selector: 'files-widget',
    plugin: 'media',
    name: ['Filer', 'Files'],
    icon: 'fa-picture-o',
    defaultSettings: { viewModes: [...FILE_MODES, 'archive'], viewMode: 'image' },
  },
  {
    selector: 'links-widget',
    name: ['Länkar', 'Links'],
    icon: 'fa-link',
    defaultSettings: { viewMode: 'objects-text-image' },
  },
  { selector: 'divider-widget', name: ['Avdelare', 'Divider'], icon: 'fa-minus' },
  {
    selector: 'search-widget',
    name: ['Sök', 'Search'],
    icon: 'fa-search',
    defaultSettings: { viewModes: ['text', 'icon', 'thumbnail', 'puff'], viewMode: 'text' },
  },
  { selector: 'tv-player-widget', plugin: 'tv', name: ['TV-spelare', 'TV player'], icon: 'fa-television' },
  { selector: 'follow-widget', name: ['Följ', 'Follow'], icon: 'fa-user-plus' },
  { selector: 'chat-widget', plugin: 'chat', name: ['Chatt', 'Chat'], icon: 'fa-comments-o' },
  ...localPlugins().flatMap((plugin) => {
    return (plugin.widgets ?? []).map((widget) => ({ plugin: plugin.kinds[0]!.selector, ...widget }));
  }),
  { selector: 'rss-feed-widget', name: ['RSS-adress', 'RSS address'], icon: 'fa-rss-square' },
  { selector: 'pdf-widget', name: 'PDF', icon: 'fa-file-pdf-o' },
  { selector: 'print-widget', name: ['Skriv ut', 'Print'], icon: 'fa-print' },
  {
    selector: 'links-widget',
    name: ['Inbäddat objekt', 'Embedded object'],
    icon: 'fa-clone',
    defaultSettings: { viewMode: 'objects-embedded' },
  },
  // The app doesn't show these: placed ones can still be edited, and no new ones placed.
  {
    selector: 'media-widget',
    name: 'Media',
    icon: 'fa-picture-o',
    defaultSettings: { viewModes: [...FILE_MODES, 'archive-text', 'archive-text-image'], viewMode: 'image' },
    isRetired: true,
  },
  { selector: 'rss-feeds-widget', name: ['RSS-flöden', 'RSS feeds'], icon: 'fa-rss', isRetired: true },
];

/** What the admin offers to place on a page. */
export const widgetKinds = (): Json[] =>
  kinds().map(({ plugin, ...kind }, index) => {
    return { ...kind, widgetId: index + 1, pluginId: plugin ? pluginId(String(plugin)) : 0 };
  });
/** Of several with one selector, the one that begins with these settings: a drawing is no map. */
export function widgetId(selector: string, settings: Json): number {
  const beginsSo = ({ defaultSettings = {} }: Json) =>
    Object.entries(defaultSettings as Json).every(([key, value]) => settings[key] === value);
  const alike = widgetKinds().filter((kind) => kind['selector'] === selector);
  const kind = alike.find(beginsSo) ?? alike[0];
  if (!kind) throw new Error(`There is no widget "${selector}"`);
  return Number(kind['widgetId']);
}
