/**
 * The packages, each with the dictionaries of its parts. The one that is called like the package serves its management: it
 * reaches the admin alone.
 */
const packages = {
  calendar: ['calendar-shared', 'calendar-widget'],
  contacts: ['contacts-shared', 'contacts-widget'],
  ecommerce: ['ecommerce-shared', 'ecommerce-widget'],
  files: ['files-shared', 'files-widget'],
  forms: ['forms', 'forms-widget', 'forms-report-widget'],
  pdf: ['pdf-widget'],
  places: ['places', 'places-widget'],
  planner: ['planner', 'planner-shared', 'planner-widget'],
  print: ['print-widget'],
  projects: ['projects-widget'],
  'rss-feed': ['rss-feed-widget'],
};
export type PackageName = keyof typeof packages;

const prefix = './assets/translations/i18n/';
const modules = ['velko-core', ...Object.values(packages).flat()];

/** Merged in this order: a later file replaces a whole group. One missing file loses the whole language. */
export const appDictionaries = [undefined, ...modules.filter((module) => !(module in packages))].map((module) => ({
  prefix,
  module,
  suffix: '.json?v=2.0.31',
}));

const suffix = '.json?v=2.0.21';
/** With the texts of the applets that the admin previews, and last its own, which win. */
export const adminDictionaries = [
  ...modules.map((module) => ({ prefix, suffix, module })),
  { prefix: './assets/translations/portal/i18n/', suffix: '.json?v=1.0.0' },
  { prefix, suffix },
];
