import { askedPage } from './asked-page';

const OWN = 'http://localhost:3000/'; // where the tests' page stands
const DOMAIN = 'https://app.example.com/';

it.each([
  ['/#/cafe/lunch', OWN, { channel: 'web-portal', appletKey: 'cafe', objectUrl: 'lunch' }],
  ['/cafe/lunch/', OWN, { channel: 'web-portal', appletKey: 'cafe', objectUrl: 'lunch' }], // a scanned code
  ['/#/cafe?from=mail#hours', OWN, { channel: 'web-portal', appletKey: 'cafe' }],
  ['/#/caf%C3%A9', OWN, { channel: 'web-portal', appletKey: 'café' }],
  ['/', OWN, undefined],
  ['/#/about', OWN, undefined],
  ['/#/cafe/about', OWN, undefined],
  ['/#/cafe/lunch/more', OWN, undefined],
  ['/#/..', OWN, undefined],
  ['/#/cafe/%2E', OWN, undefined],
  ['/#id_token=secret', OWN, undefined],
  ['/', DOMAIN, { channel: 'domain', appletKey: 'localhost' }],
  ['/#/lunch', DOMAIN, { channel: 'domain', appletKey: 'localhost', objectUrl: 'lunch' }],
  ['/#/lunch-2.0', DOMAIN, { channel: 'domain', appletKey: 'localhost', objectUrl: 'lunch-2.0' }],
  ['/#/other.example.com/lunch', DOMAIN, { channel: 'domain', appletKey: 'other.example.com', objectUrl: 'lunch' }],
])('%s of %s asks for %o', (address, appUrl, page) => {
  history.replaceState(null, '', address);
  expect(askedPage(appUrl)).toEqual(page);
});
