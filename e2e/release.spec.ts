import type { Page } from '@playwright/test';
import { expect, findApplet, test } from './fixtures.ts';

/** A new version takes the place of the one that is open: its page names other code, and the old parts are gone. */
async function release(page: Page, program: string): Promise<void> {
  await page.route(/\/chunk-[^/]+\.js$/, (route) => route.fulfill({ contentType: 'text/html', body: '' }));
  await page.route(program, async (route) => {
    if (route.request().resourceType() !== 'document') return route.fulfill({ body: '<script src="main-NEW.js">' });
    await page.unrouteAll();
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
