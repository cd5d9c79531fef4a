import type { Page } from '@playwright/test';
import { expect, findApplet, openBrowser, plugin, press, test } from './fixtures.ts';

/** The owner's window, on a list of the café. */
async function openList(owner: Page, admin: string, applet: string, ...way: string[]): Promise<void> {
  await owner.goto(`${admin}#/applets/${applet}/${way[0]}`);
  for (const name of way.slice(1)) await owner.getByRole('link', { name }).first().click();
}
async function remove(owner: Page, name: string): Promise<void> {
  await owner.getByRole('listitem').filter({ hasText: name }).first().getByTitle('Delete').click();
  await press(owner, 'OK');
  await expect(owner.getByText('has been deleted')).toBeVisible();
}

test.beforeEach(({ signInAs }) => signInAs('astrid'));

async function bookTable(page: Page): Promise<void> {
  await page.goto('#/harbour-cafe/book-a-table');
  await page.getByLabel('When do you come?').fill('2027-02-01 18:00');
  await page.getByLabel('How many are you?').fill('3');
  await page.getByLabel('Inside').check();
  await page.getByLabel('Name', { exact: true }).fill('Kim');
  await page.getByLabel('E-mail address').fill('kim@example.com');
}

test('whoever fills in a form that is deleted meanwhile is told, and keeps what was written', async ({
  page,
  context,
  addresses,
}) => {
  await bookTable(page);
  const owner = await context.newPage();
  await openList(owner, addresses.admin, await findApplet(page, addresses, 'harbour-cafe'), 'forms');
  await remove(owner, 'Book a table');
  await press(page, 'Submit');
  await expect(page.getByRole('alert')).toContainText('This form has been deleted meanwhile');
  await expect(page.getByLabel('Name', { exact: true })).toHaveValue('Kim');
});

test('whoever answers a question that is deleted meanwhile sees the new form, with what was written', async ({
  page,
  context,
  addresses,
}) => {
  await bookTable(page);
  const message = page.getByLabel('Message', { exact: true });
  await message.fill('We come by boat.');

  const owner = await context.newPage();
  await openList(owner, addresses.admin, await findApplet(page, addresses, 'harbour-cafe'), 'forms');
  await owner.locator('list-item', { hasText: 'Book a table' }).getByTitle('Design').click();
  await press(owner, 'About you');
  await owner.locator('.panel-entry', { hasText: 'Message' }).getByTitle('Delete').click();
  await press(owner, 'Save');
  await press(owner, 'OK');
  await expect(owner.getByText('The form has been saved')).toBeVisible();

  await press(page, 'Submit');
  await expect(page.getByRole('alert')).toContainText('no longer asks all that you have answered');
  await expect(message).toHaveCount(0);
  await expect(page.getByLabel('Name', { exact: true })).toHaveValue('Kim');
  await press(page, 'Submit');
  await expect(page.getByRole('dialog')).toContainText('Thank you');
  await press(page, 'OK');
  // The next one begins with the new questions, too.
  await expect(page.getByLabel('Name', { exact: true })).toHaveValue('');
  await expect(message).toHaveCount(0);
});

test('whoever fills in a custom field that is deleted meanwhile sees the new ones, in the admin and on a page', async ({
  page,
  context,
  browser,
  addresses,
}) => {
  const visitor = await openBrowser(browser);
  await visitor.context().addCookies([{ name: 'sample-person', value: 'elias', url: addresses.services }]);
  await visitor.goto(`${addresses.app}#/harbour-cafe/regulars`);
  await visitor.locator('main').getByRole('button', { name: 'Sign in' }).click();
  await press(visitor, 'Edit');

  const applet = await findApplet(page, addresses, 'harbour-cafe');
  await openList(page, addresses.admin, applet, 'contacts', 'Regulars', 'Britt Sandell');
  const usual = (window: Page) => window.getByLabel('The usual');
  for (const window of [page, visitor]) {
    await usual(window).fill('Soup');
    await window.getByLabel('Nuts').check();
    await window.getByLabel('Table').fill('9');
  }

  const owner = await context.newPage();
  await owner.goto(page.url().replace(/contacts\/[^/]+\/properties$/, 'classifications'));
  await owner.getByRole('main').getByRole('link', { name: 'Regulars' }).click();
  await owner.locator('.panel-entry', { hasText: 'The usual' }).getByTitle('Delete').click();
  await press(owner, 'Save');
  await press(owner, 'OK');
  await expect(owner.getByText('The custom fields have been saved')).toBeVisible();

  for (const window of [page, visitor]) {
    await press(window, 'Save');
    await expect(window.getByRole('alert')).toContainText('has been deleted meanwhile');
    await expect(usual(window)).toHaveCount(0);
    await expect(window.getByLabel('Nuts')).toBeChecked();
    await expect(window.getByLabel('Table')).toHaveValue('9');
    await press(window, 'Save');
    await expect(window.getByText('The contact has been saved')).toBeVisible();
  }
  await visitor.context().close();
});

test('whoever buys an article that is deleted meanwhile learns why the cart is empty', async ({
  page,
  context,
  addresses,
}) => {
  await page.goto('#/harbour-cafe/shop');
  await press(page, /Enamel mug/);
  await expect(page.getByRole('button', { name: 'Buy' })).toBeVisible();

  const owner = await context.newPage();
  const applet = await findApplet(page, addresses, 'harbour-cafe');
  await openList(owner, addresses.admin, applet, 'shops', 'Shop on the quay', 'Articles');
  await remove(owner, 'Enamel mug');
  await press(page, 'Buy');
  await expect(page.getByText('The shopping cart is empty')).toBeVisible();
  await expect(page.getByRole('alert')).toContainText('taken out of your cart: Enamel mug');
});

test('whoever writes in a chat that is closed meanwhile is told', async ({ page, context, addresses }) => {
  await page.goto('#/harbour-cafe/book-a-table');
  await page.getByPlaceholder('Enter your name').fill('Kim');
  await press(page, 'Connect');
  await page.getByPlaceholder('Write a message').fill('Is there a table left?');

  const owner = await context.newPage();
  await openList(owner, addresses.admin, await findApplet(page, addresses, 'harbour-cafe'), 'chat');
  await remove(owner, 'Ask the kitchen');
  await expect(page.getByRole('alert')).toContainText('This chat has been closed');
});

test('whoever adds a menu item below one that is deleted meanwhile is told, and keeps what was written', async ({
  page,
  context,
  addresses,
  door,
}) => {
  const guid = await door.putApplet({
    plugins: [{ plugin: plugin('applet-menu') }],
    menu: { name: 'Bryggan', items: [{ menuItemType: 4, name: 'Food', sortOrder: 1, iconViewMode: 3 }] },
  });
  const owner = await context.newPage();
  const food = (window: Page) => window.locator('.row-of-item').filter({ hasText: 'Food' });
  for (const window of [page, owner]) {
    await window.goto(`${addresses.admin}#/applets/${guid}/applet-menu`);
    await expect(food(window)).toBeVisible();
  }
  await food(page).getByTitle('Add below').click();
  await press(page, 'Label');
  await expect(page.getByRole('heading', { name: 'Label' })).toBeVisible();
  await page.getByLabel('Name').fill('Soup');
  await food(owner).getByTitle('Delete').click();
  await press(owner, 'OK');
  await expect(food(owner)).toHaveCount(0);

  await press(page, 'Save');
  await expect(page.getByRole('alert')).toContainText('The menu item above it has been deleted meanwhile');
  await expect(page.getByText('has been added')).toHaveCount(0);
  await expect(page.getByLabel('Name')).toHaveValue('Soup');
  await expect(food(page)).toHaveCount(0);
});
