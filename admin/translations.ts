import type { TranslationResource } from '@velko/core/translation/translation-loader';

const prefix = './assets/translations/i18n/';
const suffix = '.json?v=2.0.21';

/** The shared pieces, and the packages whose widgets objects are built of. */
const MODULES = [
  'velko-core',
  'calendar-shared',
  'calendar-widget',
  'contacts-shared',
  'contacts-widget',
  'ecommerce-shared',
  'ecommerce-widget',
  'files-shared',
  'files-widget',
  'forms',
  'forms-widget',
  'forms-report-widget',
  'pdf-widget',
  'planner',
  'planner-shared',
  'planner-widget',
  'places',
  'places-widget',
  'print-widget',
  'projects-widget',
  'rss-feed-widget',
];

/** With the texts of the applets that it previews, and last the admin's own, which win. */
export const dictionaries: readonly TranslationResource[] = [
  ...MODULES.map((module) => ({ prefix, suffix, module })),
  { prefix: './assets/translations/portal/i18n/', suffix: '.json?v=1.0.0' },
  { prefix, suffix },
];
