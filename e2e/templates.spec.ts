import { expect, test } from './fixtures.ts';

/** One applet for each template. */
const applets = [
  'lotsen',
  'nordvikscupen',
  'nordvik',
  'stadsbiblioteket',
  'harbour-festival',
  'lunch-pa-kajen',
  'strandviks-kommun',
];

/** What a visitor would see as broken. */
function findFaults(): string[] {
  const faults: string[] = [];
  const { scrollWidth, clientWidth } = document.documentElement;
  if (scrollWidth > clientWidth) faults.push(`wider than the screen by ${scrollWidth - clientWidth} px`);
  for (const { naturalWidth, src } of document.images) if (!naturalWidth) faults.push(`no picture ${src}`);
  if (document.querySelector('loader') || !document.querySelector('.template-container > *')) faults.push('loading');
  const title = document.querySelector('velko-applet h1:not(tv-player *)');
  if (title) {
    title.scrollIntoView({ block: 'center' });
    const { left, top, height } = title.getBoundingClientRect();
    const hit = document.elementFromPoint(left + 4, top + height / 2);
    if (!hit?.contains(title) && !title.contains(hit)) faults.push(`"${title.textContent}" is covered`);
  }
  return faults;
}

for (const [index, url] of applets.entries()) {
  test(`every page of ${url} fits the phone and the desk`, async ({ page, addresses }) => {
    await page.goto(`#/${url}`);
    await expect(page.locator(`link[href*="applet${index + 1}.css"]`)).toBeAttached();
    const pages = await (await page.request.get(`${addresses.services}api/appletobjects/${url}`)).json();
    for (const { url: object, name } of pages) {
      await page.goto(`#/${url}/${object}`);
      await expect(page).toHaveTitle(name);
      for (const width of [390, 1280]) {
        await page.setViewportSize({ width, height: 844 });
        await expect.poll(() => page.evaluate(findFaults), `${name}, ${width} px`).toEqual([]);
      }
    }
  });
}
