/**
 * The packages, in the order in which the admin offers them, each with the dictionaries of its parts. The one that is called
 * like the package serves its management: it reaches the admin alone.
 */
const packages = {
  forms: ['forms', 'forms-widget', 'forms-report-widget'],
  contacts: ['contacts-shared', 'contacts-widget'],
  places: ['places', 'places-widget'],
  files: ['files-shared', 'files-widget'],
  calendar: ['calendar-shared', 'calendar-widget'],
  ecommerce: ['ecommerce-shared', 'ecommerce-widget'],
  planner: ['planner', 'planner-shared', 'planner-widget'],
  projects: ['projects-widget'],
  'rss-feed': ['rss-feed-widget'],
  pdf: ['pdf-widget'],
  print: ['print-widget'],
};
export type PackageName = keyof typeof packages;
export const packageNames = Object.keys(packages) as readonly PackageName[];

/** Browsers keep a dictionary for as long as its address stays: the build puts a version here that changes with the texts. */
declare const TEXTS_VERSION: string | undefined;
const suffixOf = (version: string) => `.json?v=${typeof TEXTS_VERSION === 'undefined' ? version : TEXTS_VERSION}`;

const prefix = './assets/translations/i18n/';
const modules = ['velko-core', ...Object.values(packages).flat()];

/** Merged in this order: a later file replaces a whole group. One missing file loses the whole language. */
export const appDictionaries = [undefined, ...modules.filter((module) => !(module in packages))].map((module) => ({
  prefix,
  module,
  suffix: suffixOf('2.0.31'),
}));

const suffix = suffixOf('2.0.21');
/** With the texts of the applets that the admin previews, and last its own, which win. */
export const adminDictionaries = [
  ...modules.map((module) => ({ prefix, suffix, module })),
  { prefix: './assets/translations/portal/i18n/', suffix: suffixOf('1.0.0') },
  { prefix, suffix },
];
