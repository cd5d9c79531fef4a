import { dictionaryOf, flagOf, localeOf } from './language';

it.each([
  ['sv-SE', 'sv', 'se', 'sv-SE'],
  ['sv', 'sv', 'se', 'sv'],
  ['se', 'sv', 'se', 'en'],
  ['en-GB', 'en', 'gb', 'en-GB'],
  ['en-US', 'en', 'us', 'en-US'],
  ['en', 'en', 'gb', 'en'],
  ['gb', 'en', 'gb', 'en'],
  ['de', 'en', 'de', 'en'],
  ['da-DK', 'en', 'dk', 'en'],
  ['', 'en', '', 'en'],
])('the stored language "%s": texts "%s", flag "%s", dates "%s"', (stored, dictionary, flag, locale) => {
  expect([dictionaryOf(stored), flagOf(stored), localeOf(stored)]).toEqual([dictionary, flag, locale]);
});
