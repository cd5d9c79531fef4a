import { CONTACTS_WIDGET_DEFAULTS } from '../../records/contact-widget.ts';
import type { Json } from '../engine/store.ts';

const FILE_MODES = [
  ...['image', 'images-gallery', 'images-swiper', 'icon'],
  ...['video', 'videos-text', 'videos-text-image'],
  ...['sound', 'sounds-text', 'sounds-text-image'],
  ...['document', 'documents-text', 'documents-text-image'],
];
/** What the admin offers to place on a page. */
export const widgets: readonly Json[] = [
  { selector: 'text-widget', name: 'Text', icon: 'fa-font' },
  {
    selector: 'files-widget',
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
  { selector: 'tv-player-widget', name: ['TV-spelare', 'TV player'], icon: 'fa-television' },
  { selector: 'follow-widget', name: ['Följ', 'Follow'], icon: 'fa-user-plus' },
  { selector: 'chat-widget', name: ['Chatt', 'Chat'], icon: 'fa-comments-o' },
  {
    selector: 'forms-widget',
    name: ['Formulär', 'Form'],
    icon: 'fa-list-alt',
    defaultSettings: {
      showAllForms: false,
      showMenu: true,
      allowCreate: true,
      allowList: false,
      allowView: false,
      allowEdit: false,
      allowTempSave: false,
      allowSearch: false,
      allowChangeViewMode: true,
      allowForward: false,
      showListFieldLabels: true,
      showHiddenFieldsInList: false,
      createdByFilter: 'user',
    },
  },
  {
    selector: 'forms-report-widget',
    name: ['Rapport', 'Report'],
    icon: 'fa-bar-chart',
    defaultSettings: {
      showTitleAndDescription: false,
      showFieldLabels: true,
      allowChangeTimePeriod: false,
      allowDownload: false,
    },
  },
  {
    selector: 'contacts-widget',
    name: ['Kontakter', 'Contacts'],
    icon: 'fa-address-book-o',
    defaultSettings: { ...CONTACTS_WIDGET_DEFAULTS, viewLegalNumber: false, viewInactivationReason: false },
  },
  {
    selector: 'ecommerce-widget',
    name: ['Butik', 'Shop'],
    icon: 'fa-shopping-basket',
    defaultSettings: { shopName: null, header: '' },
  },
  { selector: 'places-widget', name: ['Karta', 'Map'], icon: 'fa-map', defaultSettings: { widgetMode: 'maps' } },
  {
    selector: 'places-widget',
    name: ['Ritning', 'Drawing'],
    icon: 'fa-map-o',
    defaultSettings: { widgetMode: 'drawings' },
  },
  { selector: 'calendar-widget', name: ['Kalender', 'Calendar'], icon: 'fa-calendar' },
  { selector: 'projects-widget', name: ['Projekt', 'Projects'], icon: 'fa-cubes' },
  { selector: 'planner-widget', name: ['Planering', 'Planner'], icon: 'fa-calendar-check-o' },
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
