import { rmSync } from 'node:fs';
import type { Page } from '@playwright/test';
import { versionOfTexts } from '../tools/builders/dictionaries.ts';
import { Door, expect, findApplet, press, startServices, test } from './fixtures.ts';

/** A new version takes the place of the one that is open: its page names other code, and the old parts are gone. */
async function release(page: Page, program: string, opened = () => page.unrouteAll()): Promise<void> {
  await page.route(/\/chunk-[^/]+\.js$/, (route) => route.fulfill({ contentType: 'text/html', body: '' }));
  await page.route(program, async (route) => {
    if (route.request().resourceType() !== 'document') return route.fulfill({ body: '<script src="main-NEW.js">' });
    await opened();
    return route.fallback();
  });
}

test('after a release the admin opens the next screen in its new version, and loses nothing that was typed', async ({
  page,
  addresses,
  signInAs,
}) => {
  await signInAs('astrid');
  const applet = `${addresses.admin}#/applets/${await findApplet(page, addresses, 'harbour-cafe')}`;
  await page.goto(`${applet}/settings/general`);
  await page.getByLabel('Name').fill('Lotsens café');
  await release(page, addresses.admin);
  const openForms = async () => {
    await page.locator('.applet-switch > button').click();
    await page.getByRole('link', { name: 'Forms' }).click();
  };
  await openForms();
  await expect(page.getByRole('alert')).toContainText('There is a new version');
  await expect(page.getByLabel('Name')).toHaveValue('Lotsens café');
  await page.getByRole('button', { name: 'Save' }).click();
  await expect(page.getByText('have been saved')).toBeVisible();
  await openForms();
  await expect(page.getByRole('button', { name: 'New form' })).toBeVisible();
  await expect(page).toHaveURL(`${applet}/forms`);
});

test('after a release visitors find the next page in its new version', async ({ page, addresses }) => {
  await page.goto('');
  await expect(page.getByRole('link', { name: 'Harbour' }).first()).toBeVisible();
  await release(page, addresses.app);
  await page.goto('#/about');
  await expect(page.getByRole('heading', { name: 'About' })).toBeVisible();
});

test('while two versions are served side by side, a page is opened again once', async ({ page, addresses }) => {
  await page.goto('');
  await expect(page.getByRole('link', { name: 'Harbour' }).first()).toBeVisible();
  let times = 0;
  await release(page, addresses.app, async () => void times++);
  await page.goto('#/about');
  await expect.poll(() => times).toBe(1);
  await page.waitForLoadState('networkidle');
  await expect(page.getByRole('button', { name: 'Try again' })).toBeVisible();
  expect(times).toBe(1);
});

test('whoever has sent a form is thanked, though a release has taken away the rest of the page', async ({
  page,
  addresses,
}) => {
  await page.goto('#/harbour-cafe/book-a-table');
  await page.getByLabel('When do you come?').fill('2027-05-01 18:30');
  await page.getByLabel('How many are you?').fill('2');
  await page.getByLabel('On the quay').check();
  await page.getByLabel('Name', { exact: true }).fill('Elin Berg');
  await page.getByLabel('E-mail address').fill('elin@example.com');
  await release(page, addresses.app);
  await press(page, 'Submit');
  await expect(page.getByRole('dialog')).toContainText('Thank you!');
});

test('new texts have a new address: browsers keep what an old one has answered', async ({
  page,
  addresses,
  signInAs,
}) => {
  await signInAs('astrid');
  for (const program of [addresses.app, addresses.admin]) {
    const asked = page.waitForRequest('**/i18n/*.json*');
    await page.goto(program);
    expect((await asked).url()).toContain(`?v=${await versionOfTexts('.')}`);
  }
});

test('data stored before a release gets the layouts of the new version', async ({ request }, testInfo) => {
  const DATA = `tmp/e2e-release-${testInfo.parallelIndex}`;
  rmSync(DATA, { recursive: true, force: true });
  const start = () => startServices(40 + testInfo.parallelIndex, DATA);
  let { addresses, stop } = await start();
  const layouts = async () => (await request.get(`${addresses.services}api/layouttemplates`)).json();
  try {
    const latest = await layouts();
    const earlier = { ...latest[2], settings: '{}' };
    await new Door(addresses.services, request).put({ layouttemplates: [earlier] });
    expect(await layouts()).toContainEqual(earlier);
    await stop();
    ({ addresses, stop } = await start());
    expect(await layouts()).toEqual(latest);
  } finally {
    await stop();
  }
});
