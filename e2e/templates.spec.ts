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
  const side = document.querySelector('.navbar-static-side');
  if (side && side.scrollWidth > side.clientWidth) faults.push('names are cut off in the side navigation');
  const title = document.querySelector('#applet h1:not(tv-player *)');
  if (title) {
    title.scrollIntoView({ block: 'center' });
    const { left, top, height } = title.getBoundingClientRect();
    const hit = document.elementFromPoint(left + 4, top + height / 2);
    if (!hit?.contains(title) && !title.contains(hit)) faults.push(`"${title.textContent}" is covered`);
  }
  return faults;
}

test('an applet that is still bare has its menu on every screen, beside its words and tables', async ({
  page,
  door,
}) => {
  const row = Array.from({ length: 7 }, (_, hour) => `<td>${hour + 8}.00–${hour + 9}.00</td>`).join('');
  const content = `<h1>Welcome</h1><table><tbody><tr>${row}</tr></tbody></table>`;
  const widgets = [{ widgetId: 1, targetContainer: 'Container1', sortOrder: 1, settings: { textName: 'a' } }];
  const objects = [{ name: 'Home', url: 'home', layoutTemplateId: 11, texts: [{ name: 'a', content }], widgets }];
  const settings = { navigation: true, navigationLogoMenu: true, navigationMenu: true, topnavbar: true };
  const templates = applets.map((_, index) => ({
    layoutTemplateId: 91 + index,
    settings: { ...settings, cssFile: `applet${index + 1}.css` },
  }));
  await door.put({
    layouttemplates: templates,
    applets: templates.map(({ layoutTemplateId: webLayoutTemplateId }, index) => ({
      name: 'Verksamhetsplaneringsavdelningen',
      url: `new-${index + 1}`,
      subscriptionId: 1,
      objects,
      portal: { publishOnWeb: true, webLayoutTemplateId },
    })),
  });
  for (const index of applets.keys()) {
    await page.goto(`#/new-${index + 1}/home`);
    await expect(page.locator(`link[href*="applet${index + 1}.css"]`)).toBeAttached();
    for (const width of [390, 768, 769]) {
      await page.setViewportSize({ width, height: 844 });
      await expect.poll(() => page.evaluate(findFaults), `template ${index + 1}, ${width} px`).toEqual([]);
      const entry = page.locator('navigation').getByRole('link', { name: 'Home' });
      const toggle = page.getByRole('button', { name: 'Menu' });
      await expect(entry.or(toggle).filter({ visible: true }).first()).toBeVisible();
    }
  }
});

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
