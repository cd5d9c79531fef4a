import { domainAddress, domainHost } from './applet-domain';

it.each([
  ['www.firm.se', 'www.firm.se'],
  [' https://www.Firm.se:80/start?a=1#b ', 'www.firm.se'],
  ['https://Båthuset.se/', 'xn--bthuset-exa.se'],
  ['xn--bthuset-exa.se', 'xn--bthuset-exa.se'],
  ['not a host', 'not a host'],
  ['', ''],
])('"%s" is served at %s', (typed, host) => {
  expect(domainHost(typed)).toBe(host);
  expect(domainAddress(typed, 'http://localhost:4200/')).toBe(`http://${host}:4200`);
});
