import { ownLook } from './applet-look';

it.each([
  { page: 'background-color: navy', look: '--primary-color:var(--behind,navy);--primary-text-color:white;' },
  { page: 'background-image: url(quay.png)', look: '' },
  { page: null, look: '--primary-text-color:white;' },
])("a widget's white text is mixed with what lies behind it: $page", ({ page, look }) => {
  expect(ownLook('color: white', page)).toBe(look);
});
