import { dictionaryOf, flagOf, localeOf } from './language';

it.each([
  ['sv-SE', 'sv', 'se', 'sv-SE'],
  ['sv', 'sv', 'se', 'sv'],
  ['se', 'sv', 'se', 'en-GB'],
  ['en-GB', 'en', 'gb', 'en-GB'],
  ['en-US', 'en', 'us', 'en-US'],
  ['en-AU', 'en', 'au', 'en-GB'],
  ['en', 'en', 'gb', 'en'],
  ['gb', 'en', 'gb', 'en-GB'],
  ['de', 'en', 'de', 'en-GB'],
  ['da-DK', 'en', 'dk', 'en-GB'],
  ['', 'en', '', 'en-GB'],
])('the stored language "%s": texts "%s", flag "%s", dates "%s"', (stored, dictionary, flag, locale) => {
  expect([dictionaryOf(stored), flagOf(stored), localeOf(stored)]).toEqual([dictionary, flag, locale]);
});
