import { markerOfIcon } from './icon-codes';

it.each([
  ['fa-map-marker', 'f041'],
  ['fa-rss', 'f09e'], // also called "feed", which looks like a code
  ['fa-feed', 'f09e'],
  ['fa-meetup', 'f2e0'],
])('%s is drawn on maps by its code %s', (icon, code) => expect(markerOfIcon(icon)).toBe(`${icon}|${code}`));
