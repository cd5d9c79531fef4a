/** Changes with the texts: the build puts it here. */
declare const TEXTS_VERSION: string;

// Takes the place of `translations.ts` in the builds for browsers, which join all its files to one (tools/builders).
export const dictionaries = [
  { prefix: './assets/translations/i18n/', module: 'all', suffix: `.json?v=${TEXTS_VERSION}` },
];
