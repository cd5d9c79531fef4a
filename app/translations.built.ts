// Takes the place of `translations.ts` in the builds for browsers, which join all its files to one (tools/builders).
export const dictionaries = [{ prefix: './assets/translations/i18n/', module: 'all', suffix: '.json?v=2.0.31' }];
