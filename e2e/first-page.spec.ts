import type { Page } from '@playwright/test';
import { choosePerson, expect, test } from './fixtures.ts';

/** What one has begun to read moves by no more. */
const MOVED_PX = 8;

/** Opens a page whose program stays on its way until the function that this answers is called. */
async function openWithoutProgram(page: Page, address: string): Promise<() => void> {
  let release = () => {};
  const released = new Promise<void>((resolve) => (release = resolve));
  await page.route('**/main-*.js', async (route) => {
    await released;
    await route.continue();
  });
  await page.goto(address, { waitUntil: 'commit' });
  return release;
}

/** Where the page's texts and pictures stand, once its fonts are there, and pictures that need more room than is kept. */
async function places(page: Page): Promise<number[][]> {
  // Some templates bring a font of their own, which is asked for once their style sheet is there and used.
  await page.waitForFunction(
    () =>
      [...document.querySelectorAll('link')].every((link) => link.sheet || link.rel !== 'stylesheet') &&
      [...document.images].every(({ complete }) => complete),
  );
  await page.evaluate(async () => {
    await new Promise(requestAnimationFrame);
    await document.fonts.ready;
  });
  return page.locator('.text > *, .cover-image img').evaluateAll((parts) =>
    parts.map((part) => {
      const { left, top, width } = part.getBoundingClientRect();
      return [left, top, width];
    }),
  );
}
const firstPage = (page: Page) => page.locator('#first-page');

// One applet for each template, and one that starts with its cover.
for (const [address, heading] of [
  ['lotsen/i-dag', 'Lunch på kajen'],
  ['nordvikscupen/cupen', 'Trettiotvå lag, två dagar'],
  ['nordvik/nytt', 'Hemmamatch på lördag'],
  ['nordvik/kiosken', 'Kiosken'],
  ['stadsbiblioteket/nytt', 'Tre böcker som ville bli lästa i en följd'],
  ['harbour-festival/tonight', 'Three nights by the sea'],
  ['lunch-pa-kajen', 'Lunch på stående fot'],
  ['strandviks-kommun/avfall', 'Avfall och återvinning'],
  ['lotsen', undefined],
]) {
  test(`${address} can be read before the program has started, which then moves nothing`, async ({ page }) => {
    for (const width of [390, 1280]) {
      await page.setViewportSize({ width, height: 844 });
      const start = await openWithoutProgram(page, `?${width}#/${address}`);
      await expect(
        heading ? page.getByRole('heading', { name: heading }) : page.locator('.cover-image img:visible'),
      ).toBeVisible();
      const before = await places(page);
      start();
      await expect(firstPage(page)).toBeHidden();
      const after = await places(page);
      const moved = before.map((place, index) =>
        Math.max(...place.map((x, axis) => Math.abs(x - after[index]![axis]!))),
      );
      expect(Math.max(...moved), `${width} px: ${moved}`).toBeLessThanOrEqual(MOVED_PX);
      await page.unrouteAll();
    }
  });
}

const hold = { allowAnonymousAccess: false, allowMissingPermissionsList: true };
/** A page with one text. */
const pageOf = (url: string, content: string, more = {}) => ({
  name: url,
  url,
  layoutTemplateId: 11,
  texts: [{ name: 't', content }],
  widgets: [{ widgetId: 1, targetContainer: 'Container1', sortOrder: 0, settings: '{"textName":"t"}' }],
  ...more,
});

test('a page for signed-in people shows to nobody else, not for a moment', async ({ page, door }) => {
  const objects = [pageOf('open', '<h1>For all</h1>'), pageOf('closed', '<h1>For members</h1>', hold)];
  await door.put({ applets: [{ name: 'Club', url: 'club', subscriptionId: 1, objects }] });
  const refused = page.waitForResponse((answer) => answer.url().includes('details/closed') && answer.status() === 401);
  const start = await openWithoutProgram(page, '#/club/closed');
  await refused;
  await expect(firstPage(page)).toHaveCount(0);
  start();
  await page.getByRole('button', { name: 'Sign in' }).click();
  await choosePerson(page, 'Astrid Lund');
  await expect(page.getByRole('heading', { name: 'For members' })).toBeVisible();

  await page.unrouteAll();
  const startAgain = await openWithoutProgram(page, '?again#/club/closed');
  await expect(firstPage(page).getByRole('heading', { name: 'For members' })).toBeVisible();
  startAgain();
  await expect(firstPage(page)).toHaveCount(0);
});

test('the start page shows its applets, and a page with a map its frame, before the program has started', async ({
  page,
}) => {
  for (const width of [390, 1280]) {
    await page.setViewportSize({ width, height: 844 });
    const start = await openWithoutProgram(page, `?${width}`);
    const covers = page.locator('.start-applet img:visible');
    await expect(firstPage(page).getByRole('heading', { name: 'Welcome to Velko' })).toBeVisible();
    const places = () =>
      covers.evaluateAll((all) => all.map((cover) => Object.values(cover.getBoundingClientRect().toJSON())));
    await expect(covers.first()).toBeVisible();
    const before = await places();
    start();
    await expect(firstPage(page)).toHaveCount(0);
    expect(await places()).toEqual(before);
    await page.unrouteAll();

    const startMap = await openWithoutProgram(page, `?map${width}#/strandvik-guide/outside`);
    await expect(firstPage(page).locator('.logo-menu:visible').first()).toBeVisible();
    await expect(page.locator('[aria-busy="true"]')).toHaveCount(1);
    startMap();
    await expect(firstPage(page)).toHaveCount(0);
    await expect(page.locator('.map-marker').first()).toBeVisible();
    await page.unrouteAll();
  }
});

test('the styles can be copied whole for the page that stands while the program starts', async ({ page }) => {
  await page.goto('');
  const lost = await page.evaluate(() => {
    const rules = [...document.styleSheets].flatMap((sheet) => [...sheet.cssRules]);
    return rules.flatMap((rule) => {
      if (!(rule instanceof CSSStyleRule)) return [];
      const copy = new CSSStyleSheet();
      copy.replaceSync(rule.cssText);
      return (copy.cssRules[0] as CSSStyleRule).style.length === rule.style.length ? [] : rule.selectorText;
    });
  });
  expect(lost).toEqual([]);
});

test("an applet's own domain shows its first page at once, too", async ({ page, addresses }) => {
  await openWithoutProgram(page, `${addresses.app.replace('localhost', 'lotsen.localhost')}i-dag`);
  await expect(firstPage(page).getByRole('heading', { name: 'Lunch på kajen' })).toBeVisible();
});

for (const hasSanitizer of [true, false]) {
  test(`stored HTML runs nothing ${hasSanitizer ? '' : 'in an older browser '}before the program is there`, async ({
    page,
    door,
  }) => {
    const trap = `<p onclick="window.trap = 1"><a href="javascript:window.trap = 1">Go</a><img src="x" onerror="window.trap = 1"></p>`;
    const objects = [pageOf('page', `<h1>Here</h1>${trap}`)];
    await door.put({ applets: [{ name: 'Club', url: 'club', subscriptionId: 1, objects }] });
    if (!hasSanitizer) await page.addInitScript(() => Reflect.deleteProperty(Element.prototype, 'setHTML'));
    await openWithoutProgram(page, '#/club/page');
    await expect(firstPage(page).getByRole('heading', { name: 'Here' })).toBeVisible();
    await page.getByText('Go').click();
    expect(await page.evaluate(() => 'trap' in window)).toBe(false);
    expect(await firstPage(page).locator('[onclick], [onerror], [href^=javascript]').count()).toBe(0);
  });
}
