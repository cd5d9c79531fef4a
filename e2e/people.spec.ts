import type { Browser, Page } from '@playwright/test';
import { choosePerson, expect, test } from './fixtures.ts';

const openBrowser = async (browser: Browser): Promise<Page> => (await browser.newContext()).newPage();
const press = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).click();
const save = async (page: Page, toast: string) => {
  await press(page, 'Save');
  await page.locator('.toast-note').filter({ hasText: toast }).getByRole('button').click();
};
/** New applets speak Swedish. */
const CLOSED = 'Du har inte behörighet att se det här innehållet';

test('three people: who runs the account, who builds with a few rights, who reads a few pages', async ({
  browser,
  page,
  addresses,
  signInAs,
}) => {
  test.slow();
  let applet = '';
  const open = (place: string) => page.goto(`${applet}/${place}`);

  await test.step('Elias subscribes, and makes an applet with two pages that are closed to visitors', async () => {
    await signInAs('elias');
    await page.goto(addresses.admin);
    await page.getByTitle('New subscription').click();
    for (const name of ['Name', 'Address', 'City', 'Country']) await page.getByLabel(name, { exact: true }).fill('Ek');
    await page.getByLabel('Zip code').fill('45231');
    await page.getByLabel('E-mail address').fill('elias@example.com');
    await page.getByRole('combobox').click();
    await page.getByRole('option', { name: 'Yearly' }).click();
    await press(page, 'Save');
    await page.getByTitle('New applet').click();
    await page.getByLabel('Name').fill('Verkstan');
    await press(page, 'Create');
    for (const plugin of ['Objects', 'Users', 'Permissions']) {
      await page.getByRole('button', { name: plugin, exact: true }).click();
      await page.getByRole('dialog').getByRole('button', { name: 'Install', exact: true }).click();
      await page.getByRole('dialog').getByRole('button', { name: 'Close' }).click();
    }
    applet = page.url().split('/').slice(0, 6).join('/');
    for (const name of ['Schema', 'Lager']) {
      await open('objects/create');
      await page.getByLabel('Name').fill(name);
      await save(page, 'The object has been created');
      await press(page, 'Permissions');
      await page.getByRole('link', { name: 'General' }).click();
      await page.getByRole('switch', { name: 'Everybody may read' }).click();
      await save(page, 'The permissions has been saved');
    }
  });

  await test.step('invites Bo to build, and Maj to read', async () => {
    await page.getByTitle('Elias Ek').click();
    await page.getByRole('link', { name: 'Members' }).click();
    await page.getByTitle('Add member').click();
    await page.getByPlaceholder('Velko-ID').fill('bo@example.com');
    await press(page, 'Create');
    await page.getByLabel('Name').fill('Bo Ny');
    await page.getByRole('combobox').click();
    await page.getByRole('option', { name: 'Normal' }).click();
    await page.getByText('Send invitation now').click();
    await press(page, 'Save');
    await expect(page.getByText('An invitation has been sent to bo@example.com')).toBeVisible();

    await open('users');
    await page.getByTitle('Add user').click();
    await page.getByPlaceholder('Velko-ID').fill('maj@example.com');
    await press(page, 'Maj Holm');
    await page.getByText('Send invitation now').click();
    await press(page, 'Save');
    await expect(page.getByText('An invitation has been sent to maj@example.com')).toBeVisible();
    await expect(page).toHaveURL(/properties$/);
    await expect(page.getByText('Waiting for acceptance')).toBeVisible();
  });

  await test.step('lets Bo make pages, and Maj see one', async () => {
    await press(page, 'Permissions');
    await page.getByRole('link', { name: 'Objects', exact: true }).click();
    await page.getByTitle('Add object').click();
    await press(page, 'Schema');
    await expect(page.getByText('The object has been added')).toBeVisible();

    await open('permissions/administration-members');
    await page.getByTitle('Add member').click();
    await press(page, 'Bo Ny');
    await page.getByRole('tab', { name: 'Plugins' }).click();
    for (const plugin of ['Objects', 'Users']) {
      await page.getByTitle('Add plugin').click();
      await page.getByRole('dialog').getByRole('button', { name: plugin }).click();
      await expect(page.getByRole('group', { name: plugin })).toBeVisible();
    }
    await page.getByRole('group', { name: 'Objects' }).getByLabel('Create').check();
    await save(page, 'The permissions have been saved');
  });

  const bo = await openBrowser(browser);
  await test.step('Bo comes by the link, and may do what was ticked', async () => {
    await bo.goto(`${addresses.services}outbox`);
    await bo.getByRole('article').filter({ hasText: 'bo@example.com' }).getByRole('link').click();
    await choosePerson(bo, 'Bo Ny');
    await press(bo, 'Continue');
    await press(bo, 'OK');
    await bo.getByRole('link', { name: 'Verkstan' }).first().click();
    await bo.locator('.applet-switch > button').click();
    await expect(bo.locator('.tile-grid').getByRole('link')).toHaveText([/Objects/, /Users/, /Settings/, /Add/]);
    await bo.locator('.tile-grid').getByRole('link', { name: 'Users' }).click();
    await expect(bo.getByText('Maj Holm')).toBeVisible();
    for (const tool of ['Add user', 'Resend invitation', 'Remove']) await expect(bo.getByTitle(tool)).toBeDisabled();
    await bo.goto(`${applet}/permissions`);
    await expect(bo).toHaveURL(/objects$/);
    await expect(bo.getByTitle('Delete object').first()).toBeDisabled();
    await bo.getByTitle('New object').click();
    await bo.getByLabel('Name').fill('Verktyg');
    await save(bo, 'The object has been created');
  });

  const maj = await openBrowser(browser);
  await test.step('Maj accepts in the app, and sees the page that was opened to her', async () => {
    await maj.goto(`${addresses.app}#/verkstan/schema`);
    await expect(maj.getByText(CLOSED)).toBeVisible();
    await maj.goto(`${addresses.app}#/invitations`);
    await choosePerson(maj, 'Maj Holm');
    await maj
      .getByRole('article')
      .filter({ hasText: 'Verkstan' })
      .getByRole('button', { name: /^ ?Accept/ })
      .click();
    await maj.goto(`${addresses.app}#/verkstan/schema`);
    await expect(maj).toHaveTitle(/Schema/);
    await expect(maj.getByText(CLOSED)).toBeHidden();
    await maj.goto(`${addresses.app}#/verkstan/lager`);
    await expect(maj.getByText(CLOSED)).toBeVisible();
  });

  await test.step('Elias takes back a right and a grant, and both doors are closed', async () => {
    await bo.goto(`${applet}/objects/create`);
    await bo.getByLabel('Name').fill('Nycklar');
    await press(page, 'Cancel');
    await press(page, 'Bo Ny');
    await page.getByRole('tab', { name: 'Plugins' }).click();
    await page.getByRole('group', { name: 'Objects' }).getByLabel('Create').uncheck();
    await save(page, 'The permissions have been saved');
    await press(bo, 'Save');
    await expect(bo.getByText('You have no right to do this')).toBeVisible();

    await open('objects');
    await page.getByRole('link', { name: 'Schema' }).first().click();
    await press(page, 'Permissions');
    await page.getByRole('link', { name: 'Users' }).click();
    await page.getByTitle('Remove').click();
    await press(page, 'OK');
    await expect(page.getByText('No users found')).toBeVisible();
    await maj.goto(`${addresses.app}#/verkstan/schema`);
    await expect(maj.getByText(CLOSED)).toBeVisible();
  });
});
