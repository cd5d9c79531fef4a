const MODULES = [
  undefined, // the app's own dictionary
  'velko-core',
  'places-widget',
  'forms',
  'forms-widget',
  'forms-report-widget',
  'pdf-widget',
  'print-widget',
  'contacts-widget',
  'contacts-shared',
  'files-widget',
  'files-shared',
  'calendar-widget',
  'calendar-shared',
  'rss-feed-widget',
  'projects-widget',
  'planner-shared',
  'planner-widget',
  'planner',
  'ecommerce-shared',
  'ecommerce-widget',
];

/** Merged in this order. One missing file loses the whole language, so the empty ones are there too. */
export const dictionaries = MODULES.map((module) => ({
  prefix: './assets/translations/i18n/',
  module,
  suffix: '.json?v=2.0.31',
}));
