/*
 * Browser tests for the menus of the public pages: side navigation, top bar, drawer, footer and
 * system menu. The first part walks through whole applets: it collects the addresses in a menu
 * level by level, then opens the menu again for each address of that applet and follows it, with
 * mouse, finger or keyboard. The later tests take up single matters, such as when levels are read,
 * where the focus goes, what happens in a narrow window, and how links differ on a domain of one's
 * own. Some fill the door with their own data, which must happen before the page is opened.
 */
import type { Locator, Page } from '@playwright/test';
import { expect, test } from './fixtures.ts';

const applets = [
  ...['lotsen', 'nordvik', 'strandviks-kommun', 'harbour-festival', 'lunch-pa-kajen', 'stadsbiblioteket'],
  ...['nordvikscupen', 'harbour-cafe'],
];
type Press = (element: Locator) => Promise<void>;

/** The fullest menu on the page: the side navigation where there is one. */
async function openMenu(page: Page, press: Press): Promise<Locator> {
  // The selector fits the toggle only while the menu is closed, so calling this with an open menu
  // presses nothing. isVisible answers at once without waiting, and the page must therefore have
  // loaded before the call.
  const toggle = page.locator('.minimalize-styl-2[aria-expanded=false]');
  if (await toggle.isVisible()) await press(toggle);
  const menu = page.locator('.applet-objects-menu').filter({ visible: true }).first();
  // Waits for a first entry, because the menu may be there before its content, and the reading
  // that follows does not wait.
  await expect(menu.locator('a:not([tabindex])').first()).toBeVisible();
  return menu;
}
async function openLevels(menu: Locator, names: readonly string[], press: Press): Promise<void> {
  // The names go from the outermost level inwards, as an inner button can be pressed only when the
  // level around it is open.
  for (const name of names) {
    const toggle = menu.getByRole('button', { name, exact: true });
    // A press on an open level would close it, so just closed ones are pressed.
    if ((await toggle.getAttribute('aria-expanded')) === 'false') await press(toggle);
    await expect(toggle).toHaveAttribute('aria-expanded', 'true');
  }
}
/** The address of every entry, with the levels that must be open for it to show. */
async function findEntries(menu: Locator, press: Press): Promise<Map<string, readonly string[]>> {
  const entries = new Map<string, readonly string[]>();
  // The walk starts with the empty path, the top level. Paths pushed during the loop are visited
  // by the same loop, which goes through the menu breadth first.
  const levels: string[][] = [[]];
  for (const names of levels) {
    await openLevels(menu, names, press);
    const read = (part: string, attribute: string) =>
      menu.locator(part).evaluateAll((parts, name) => parts.map((each) => each.getAttribute(name)!), attribute);
    for (const address of await read('a:not([tabindex])', 'href')) {
      // The first path found is kept. Since levels are visited from the top down, it is also one
      // of the shortest.
      if (!entries.has(address)) entries.set(address, names);
    }
    for (const name of await read('[aria-expanded=false]', 'aria-label')) {
      // A level is known by its own name, the last of its path. One that was met before is passed
      // over, which lets the loop end; two levels of the same name would count as one.
      if (!levels.some((known) => known.at(-1) === name)) levels.push([...names, name]);
    }
  }
  return entries;
}

for (const { hand, width, press, walked } of [
  { hand: 'the mouse', width: 1280, press: (element: Locator) => element.click(), walked: applets },
  { hand: 'a finger', width: 390, press: (element: Locator) => element.tap(), walked: applets },
  {
    hand: 'the keyboard',
    width: 390,
    press: (element: Locator) => element.press('Enter'),
    walked: ['harbour-cafe', 'nordvikscupen'], // a built menu, and one made of objects
  },
]) {
  test.describe(`with ${hand} at ${width} pixels`, () => {
    // tap() works only in a browser context with touch, so the narrow widths get it: 390 has
    // touch, 1280 does not.
    test.use({ viewport: { width, height: 844 }, hasTouch: width < 769 });
    for (const applet of walked) {
      test(`the menus of ${applet} lead to all their pages`, async ({ page }) => {
        await page.goto(`#/${applet}`);
        await expect(page.locator('body')).toHaveClass(/applet-loaded/);
        await expect(page.locator('#first-page')).toHaveCount(0); // until then the program hears no keys
        const entries = await findEntries(await openMenu(page, press), press);
        // Without this, a menu that gave no entries would pass, as the loop below would have
        // nothing to check.
        expect(entries.size).toBeGreaterThan(1);
        for (const [address, levels] of entries) {
          // Entries that lead to other applets or away from the program are collected but not
          // followed.
          if (!address.startsWith(`#/${applet}/`)) continue;
          // Following an entry may close the menu, so menu and levels are opened anew for each
          // address.
          const menu = await openMenu(page, press);
          await openLevels(menu, levels, press);
          await press(menu.locator(`a:not([tabindex])[href="${address}"]`));
          await expect(page.locator('.minimalize-styl-2[aria-expanded=true]')).toHaveCount(0); // it closes over the entry
          await expect(page).toHaveURL(new RegExp(`${address}$`));
          // Takes the object out of the address: '#/harbour-cafe/today#opening-hours' loses '#/'
          // and splits into harbour-cafe, today and opening-hours, of which the second is used. An
          // address with no second part would give the empty text.
          const [, object = ''] = address.slice(2).split(/[/#]/);
          // The address changes before the page is ready. Waiting for aria-busy=false makes sure
          // that the object itself has been shown.
          await expect(page.locator(`#applet > [id="${object}"][aria-busy=false] .template`).first()).toBeVisible();
          if (width < 769) await expect(page.locator('.navbar-static-side')).not.toBeInViewport();
        }
      });
    }
  });
}

test('a built menu reads its levels when they are first opened, and its entries lead everywhere', async ({
  page,
  door,
}) => {
  // Counts what reached the door. A request cut off by a route in the browser does not get there.
  const reads = async () => (await door.requests()).filter((request) => request.includes('appletmenuitems')).length;
  await page.goto('#/harbour-cafe');
  const menu = page.locator('navigation .applet-objects-menu');
  const more = menu.getByRole('button', { name: 'More' });
  await expect(more).toBeVisible();
  expect(await reads()).toBe(1); // for the side navigation and the footer

  // The first reading of the level fails, and it must be possible to try again.
  await page.route('**/appletmenuitems/**', (route) => route.abort(), { times: 1 });
  await more.click();
  await expect(page.getByText('No contact with the server')).toBeVisible();
  // Opens, closes and opens again. The count below stays at 2, one for the top and one for this
  // level, so the second opening used what had been read.
  for (const isOpen of [true, false, true]) {
    await menu.getByText('More').click({ force: true }); // the button covers the heading beside it
    await expect(more).toHaveAttribute('aria-expanded', String(isOpen));
  }
  expect(await reads()).toBe(2);

  const giftCards = menu.getByRole('link', { name: 'Gift cards' });
  await expect(giftCards).toHaveAttribute('href', 'https://example.com/presentkort');
  await expect(giftCards).toHaveAttribute('target', '_blank');
  // On the second visit the address already ends in #opening-hours and does not change, yet the
  // click must scroll there again.
  for (let visit = 0; visit < 2; visit++) {
    await menu.getByRole('link', { name: 'Opening hours' }).click();
    await expect(page).toHaveURL(/#\/harbour-cafe\/today#opening-hours$/);
    await expect(page.locator('#opening-hours')).toBeInViewport();
    await page.keyboard.press('Shift'); // a hand on the keys: the page no longer holds on to its place
    await page.evaluate(() => scrollTo(0, 0));
    await expect(page.locator('#opening-hours')).not.toBeInViewport();
  }
  await menu.getByRole('link', { name: 'Our lunch truck' }).click();
  await expect(page).toHaveURL(/#\/lunch-pa-kajen$/);
  await expect(page.getByRole('heading', { name: 'Lunch på stående fot' })).toBeVisible();
});

test.describe('the drawer', () => {
  test.use({ viewport: { width: 390, height: 844 } });

  test('takes the keyboard in and gives it back', async ({ page }) => {
    // Lets transitions run whatever the browser is otherwise set to, so the checks also hold for a
    // drawer that moves.
    await page.emulateMedia({ reducedMotion: 'no-preference' });
    await page.goto('#/harbour-cafe/today');
    const toggle = page.getByRole('button', { name: 'Menu' });
    const drawer = page.locator('.navbar-static-side');
    await expect(page.locator('#first-page')).toHaveCount(0);
    await expect(drawer).toBeHidden(); // else one would walk through it unseen

    const first = drawer.getByRole('link', { name: 'Lotsen Café' }).first();
    await toggle.press('Enter');
    await expect(first).toBeVisible();
    // The first Tab after opening must land on the drawer's first link, and Escape must hand the
    // focus back to the button that opened it.
    await page.keyboard.press('Tab');
    await expect(first).toBeFocused();
    await page.keyboard.press('Escape');
    await expect(drawer).toBeHidden();
    await expect(toggle).toBeFocused();

    await toggle.press('Enter');
    await expect(drawer).toBeVisible();
    await page.mouse.click(380, 400); // beside it
    await expect(drawer).toBeHidden();

    await toggle.press('Enter');
    await drawer.getByRole('link', { name: 'Find us' }).press('Enter');
    await expect(page.getByRole('heading', { name: 'Find us' })).toBeVisible();
    await expect(page.getByRole('link', { name: 'Ferry times' })).toBeVisible(); // before that the page holds no stop
    await expect(drawer).toBeHidden();
    // After following a link the next Tab must land inside the new page, not in the drawer that
    // has just closed.
    await page.keyboard.press('Tab');
    await expect(page.locator('velko-applet :focus')).toHaveCount(1);
  });

  test('stays open for whoever opens it while the next page is on its way', async ({ page }) => {
    await page.goto('#/harbour-cafe/today');
    const toggle = page.getByRole('button', { name: 'Menu' });
    const about = page.locator('.navbar-static-side').getByRole('link', { name: 'About', exact: true });
    await expect(page.locator('#first-page')).toHaveCount(0);
    await toggle.click();
    await expect(about).toBeVisible();
    // Two latches: asked tells the test that the next page's script has been requested, and late
    // holds that script back until the test lets it go.
    const [asked, late] = [Promise.withResolvers<void>(), Promise.withResolvers<void>()];
    // This is laid only after the first page is up, so it catches the scripts that About needs and
    // not those of the start.
    await page.route('**/*.js', async (route) => {
      asked.resolve();
      await late.promise;
      await route.continue();
    });
    await about.click();
    await asked.promise;
    // The click on About closed the drawer, and this one opens it while the page is still waiting.
    // When the page arrives, it must not close what was opened in the meantime.
    await toggle.click();
    late.resolve();
    await expect(page.getByRole('heading', { name: 'About this applet' })).toBeVisible();
    await expect(about).toBeVisible();
  });
});

test('a bar that is too narrow for its menu offers the drawer, and settles', async ({ page, door }) => {
  const objects = Array.from({ length: 9 }, (_, index) => ({
    appletId: 12,
    name: `Lag nummer ${index}`,
    url: `l${index}`,
  }));
  // The nine names are stored before the page is opened, and are together too long for a bar of
  // 900 pixels.
  await door.put({ appletobjects: objects });
  await page.setViewportSize({ width: 900, height: 700 });
  await page.goto('#/nordvikscupen');
  const entry = page.locator('topnavbar').getByRole('link', { name: 'Lag nummer 8' });
  const toggle = page.locator('.minimalize-styl-2');
  // The window shrinks a little, grows and shrinks again. The bar must notice that there is room
  // once more although its entries were hidden, and must not waver between the two states.
  for (const { width, fits } of [
    { width: 900, fits: false },
    { width: 890, fits: false },
    { width: 1900, fits: true },
    { width: 880, fits: false },
  ]) {
    await page.setViewportSize({ width, height: 700 });
    await expect(entry).toBeVisible({ visible: fits });
    await expect(toggle).toBeVisible({ visible: !fits });
  }
});

test('on an applet of a single page the menu leads to its parts, and marks the one in view', async ({
  page,
  addresses,
  door,
}) => {
  const names = ['Home', 'Menu', 'Contact'];
  const widget = (widgetId: number, settings: object) => ({ widgetId, targetContainer: 'Container1', settings });
  // The ids run from 901, so Menu is 902 and Contact 903. Home alone links to these two and has
  // the widget that embeds them, which puts the three on one page. The 60rem in each text keep the
  // parts from fitting on the screen together.
  const objects = names.map((name, index) => ({
    appletObjectId: 901 + index,
    appletObjectGuid: `o-${name}`,
    name,
    url: name.toLowerCase(),
    sortOrder: index,
    layoutTemplateId: 11,
    texts: [{ name, content: `<h2>${name}</h2><p style="height: 60rem"></p>` }],
    widgets: [widget(1, { textName: name }), ...(index ? [] : [widget(3, { viewMode: 'objects-embedded' })])],
    links: index ? [] : [902, 903].map((targetAppletObjectId) => ({ linkType: 4, targetAppletObjectId })),
  }));
  const settings = { isSpa: true, navigation: true, navigationMenu: true, cssFile: 'applet1.css' };
  const portal = { publishOnWeb: true, webLayoutTemplateId: 99 };
  const domain = { domain: 'one.localhost', layoutTemplateId: 99 };
  await door.put({
    layouttemplates: [{ layoutTemplateId: 99, settings }],
    applets: [{ name: 'One', url: 'one', subscriptionId: 1, startAppletObjectId: 901, portal, domain, objects }],
  });
  // Holds back the text of Menu. Contact, which lies below it, is then visited while Menu is still
  // short.
  const late = Promise.withResolvers<void>();
  await page.route('**/api/appletobjecttexts/o-Menu**', async (route) => {
    await late.promise;
    await route.continue();
  });
  const menu = page.locator('navigation .applet-objects-menu');
  // The same applet is walked under its name and on its own domain. The latch stays open after the
  // first round, so in the second nothing is held back.
  for (const home of [`${addresses.app}#/one`, `${addresses.app.replace('localhost', 'one.localhost')}#/`]) {
    await page.goto(home);
    for (const name of ['Contact', 'Menu']) {
      await menu.getByRole('link', { name }).click();
      await expect(page).toHaveURL(`${home}#${name.toLowerCase()}`);
      if (name === 'Menu') late.resolve(); // only now it pushes the next part away
      await expect(page.getByRole('heading', { name })).toBeInViewport();
      // The mark must follow the part in view, and just one entry may carry it.
      await expect(menu.locator('.active')).toHaveText(name);
    }
  }
});

test('on its own domain an applet leads to its own pages, and away to others', async ({ page, addresses }) => {
  const home = addresses.app.replace('localhost', 'lotsen.localhost');
  await page.goto(home);
  const bar = page.locator('topnavbar');
  await bar.getByRole('link', { name: 'Hitta hit' }).click();
  // On its own domain the address leaves out the applet's name and goes straight to the object.
  await expect(page).toHaveURL(`${home}#/hitta-hit`);
  await expect(page.getByRole('heading', { name: 'Hitta hit' })).toBeVisible();
  await bar.getByRole('button', { name: 'Mer' }).click();
  // Another applet does not belong to this domain, so its link is a full address to the common
  // one.
  await expect(bar.getByRole('link', { name: 'Vår lunchvagn' })).toHaveAttribute(
    'href',
    `${addresses.app}lunch-pa-kajen`,
  );
  await page.keyboard.press('Escape');
  await expect(bar.getByRole('link', { name: 'Vår lunchvagn' })).toBeHidden();
  await bar.getByRole('link', { name: 'Café Lotsen' }).click();
  await expect(page).toHaveURL(`${home}#/`);

  await page.goto(`${addresses.app}#/lunch-pa-kajen`);
  // The other way round: from the common address, the link to an applet with its own domain leads
  // to that domain.
  await page.locator('footer').getByRole('link', { name: 'Café Lotsen' }).click();
  await expect(page).toHaveURL(new RegExp(`^${home}`));
});

test('the system menu knows who is signed in, and what waits for them', async ({ page, door, signInAs }) => {
  await door.put({ applets: [{ name: 'Bakery', url: 'bakery', subscriptionId: 1, language: 'en-GB' }] });
  await page.goto('#/bakery');
  const menu = page.locator('navigation .system-menu');
  await expect(menu.getByRole('link')).toHaveText(['About', 'Velko portal']); // nobody signs in to this applet
  await signInAs('elias');
  // Only the hash changes here, so the running program is not loaded anew. The menu offers Sign in
  // until it is pressed, and afterwards the visitor is back on the same applet.
  await page.goto('#/harbour-cafe');
  await menu.getByRole('link', { name: 'Sign in' }).click();
  await expect(menu.getByRole('link')).toHaveText(['Elias Ek', 'About', 'Velko portal']);
  await expect(page).toHaveURL(/#\/harbour-cafe$/);
  await page.reload();
  await menu.getByRole('link', { name: 'Velko portal' }).click();
  // Outside the applet the same menu has other entries. The pattern allows for space between the
  // word and the number of waiting invitations.
  await expect(menu.getByRole('link')).toHaveText(['Elias Ek', /^\s*Invitations\s*1$/, 'About Velko']);
});

test('on a phone a code opens what it stands for', async ({ page, addresses, door }) => {
  await page.setViewportSize({ width: 390, height: 844 });
  await page.goto(addresses.phone);
  const menu = page.locator('navigation .system-menu');
  const reader = menu.getByRole('link', { name: 'QR-reader' });
  const show = async (text: string) => {
    await page.getByLabel('Code before the camera').fill(text);
    await page.getByRole('button', { name: 'Scan' }).click();
  };
  await page.getByRole('button', { name: 'Menu' }).click();
  await reader.click();
  await expect(menu.getByRole('link')).toHaveText(['Close QR-reader']);
  // The name matches as a part, so this locator finds 'Close QR-reader' too. This click closes the
  // reader and the next one opens it again.
  await reader.click();
  await reader.click();
  await show('https://example.com/');
  await expect(page.getByText('This code leads to no applet')).toBeVisible();

  await page.goto(`${addresses.phone}#/harbour-cafe`);
  // The drawer is closed on this width, so the entry can be in the page but not seen; being
  // attached is enough to know that the menu is ready.
  await expect(menu.getByText('Velko portal')).toBeAttached();
  await page.getByRole('button', { name: 'Menu' }).click();
  await reader.click();
  await show(`${addresses.app}harbour-cafe/today`); // the same applet, but now it has the layout of its codes
  await expect(page.getByRole('heading', { name: 'Lunch on the quay' })).toBeVisible();
  const asked = await door.requests();
  // The applet was asked for twice, once for the portal and once for the code. What was read for
  // the first must not be reused for the second, as the layout differs.
  expect(asked).toContainEqual(expect.stringMatching(/details\/harbour-cafe\?publishingChannel=app-portal/));
  expect(asked).toContainEqual(expect.stringMatching(/details\/harbour-cafe\?publishingChannel=qr-code/));
});
