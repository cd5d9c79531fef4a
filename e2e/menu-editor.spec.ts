/*
 * Browser tests for the editor of an applet's menu: making the menu, adding items on several
 * levels, changing and deleting them, and looking without the right to edit. An applet is stored
 * through the door with or without a menu, and the editor is then opened as one of two users. The
 * tests work on the rows of the tree and on the form of the opened item, and most of their checks
 * concern how the two keep in step.
 */
import type { Page } from '@playwright/test';
import { type Door, expect, plugin, test } from './fixtures.ts';

const OMAR = 2; // his membership in Strandviks Krog, with a few rights

/** An applet with two objects, and with a menu when items are given. Omar may only read it. */
async function putApplet(door: Door, items?: object[]): Promise<string> {
  // Without items no menu is sent at all, since spreading undefined adds nothing. An empty list
  // would still send a menu, one without items.
  const guid = await door.putApplet({
    plugins: [
      { plugin: plugin('applet-menu', 'Meny'), memberPermissions: [{ subscriptionMemberId: OMAR, read: true }] },
    ],
    objects: [
      { appletObjectId: 901, name: 'Dagens lunch', url: 'lunch', tags: 'mat' },
      { appletObjectId: 902, name: 'Karta', url: 'karta', tags: 'hitta' },
    ],
    ...(items && { menu: { name: 'Bryggan', items } }),
  });
  return `#/applets/${guid}/applet-menu`;
}
const saveButton = (page: Page) => page.getByRole('button', { name: 'Save' });
/**
 * The text matches as a part, so item names in a test must not contain one another.
 */
const item = (page: Page, name: string) => page.locator('.row-of-item').filter({ hasText: name });
const open = (page: Page, name: string) => item(page, name).locator('.name').click();
/**
 * This finds the arrow only while its level is closed. Once pressed it no longer matches, so it
 * cannot be used to close the level again.
 */
const arrow = (page: Page, name: string) => page.getByRole('button', { name, exact: true, expanded: false });

test('a menu grows from nothing, level by level', async ({ page, addresses, door, signInAs }) => {
  const editor = await putApplet(door);
  await signInAs('astrid');
  await page.goto(addresses.admin + editor);
  await page.getByRole('button', { name: 'Create menu' }).click();
  await expect(page.getByText('The menu has been created')).toBeVisible();
  await expect(page.getByText('No menu items found')).toBeVisible();

  await page.getByRole('button', { name: 'Add' }).click();
  await page.getByRole('button', { name: 'Label' }).click();
  await expect(page.getByRole('heading', { name: 'Label' })).toBeFocused();
  await expect(saveButton(page)).toBeDisabled();
  await page.getByLabel('Name').fill('Mat');
  // The first save is cut off and the route is then used up. The typed name has to survive the
  // failure, so that pressing Save again is enough.
  await page.route('**/api/appletmenuitems', (route) => route.abort(), { times: 1 });
  await saveButton(page).click();
  await expect(page.getByRole('alert')).toContainText('No contact with the server');
  await expect(page.getByLabel('Name')).toHaveValue('Mat');
  await saveButton(page).click();
  await expect(page.getByText('The menu item has been added')).toBeVisible();
  await expect(page.getByRole('heading', { name: 'Mat' })).toBeVisible(); // it stays open, to be worked on
  await expect(saveButton(page)).toBeDisabled();

  await item(page, 'Mat').getByTitle('Add below').click();
  await page.getByRole('button', { name: 'Object' }).click();
  await page.getByLabel('Object', { exact: true }).click();
  await page.getByRole('option', { name: 'Dagens lunch' }).click();
  // Choosing an object fills in its name, which can then be changed without touching the object.
  await expect(page.getByLabel('Name')).toHaveValue('Dagens lunch');
  await saveButton(page).click();
  await expect(item(page, 'Dagens lunch')).toBeVisible();
  await expect(page.getByRole('heading', { name: 'Dagens lunch' })).toBeVisible(); // its form has been made anew

  await page.getByLabel('Name').fill('Lunch');
  await saveButton(page).click();
  await expect(page.getByText('The menu item has been saved')).toBeVisible();
  await expect(saveButton(page)).toHaveCount(0); // it is done with
  await page.reload();
  // After the reload the levels are closed again, and Lunch lies below Mat, so Mat has to be
  // opened first.
  await arrow(page, 'Mat').click();
  await item(page, 'Lunch').getByTitle('Delete').click();
  await page.getByRole('button', { name: 'OK' }).click();
  await expect(page.getByText('The menu item has been deleted')).toBeVisible();
  await expect(item(page, 'Lunch')).toHaveCount(0);
  // With its last child gone, Mat must lose its arrow. The empty text singles out the arrow from
  // other elements that can expand.
  await expect(page.locator('[aria-expanded]', { hasText: /^$/ }).and(page.getByLabel('Mat'))).toHaveCount(0);
});

test('stored items open as what they are, in their order', async ({ page, addresses, door, signInAs }) => {
  // The items are stored out of order, with sortOrder 3, 1, 2 and 4, and the rows must follow
  // these numbers. The one without a name is listed by its tags.
  const editor = await putApplet(door, [
    { menuItemType: 3, name: 'Presentkort', url: 'https://example.com/kort/', sortOrder: 3, iconViewMode: 3 },
    { menuItemType: 2, appletId: 5, tags: 'fest,mat', sortOrder: 1, iconViewMode: 3 },
    { menuItemType: 5, appletObjectId: 901, name: 'Priser', url: 'priser', sortOrder: 2, iconViewMode: 3 },
    { menuItemType: 5, name: 'Utan sida', sortOrder: 4, iconViewMode: 3 },
  ]);
  await signInAs('astrid');
  await page.goto(addresses.admin + editor);
  await expect(page.locator('.row-of-item .name')).toHaveText(['fest,mat', 'Priser', 'Presentkort', 'Utan sida']);

  await open(page, 'fest,mat');
  await expect(page.getByLabel('Dynamic (object tags)')).toBeChecked();
  // The applet comes first among the labels, followed by the tags of the item.
  await expect(page.locator('.ng-value-label')).toHaveText(['Lunch på kajen', 'fest', 'mat']);
  await expect(page.getByLabel('Name')).toHaveCount(0);

  await open(page, 'Priser');
  // Priser and Utan sida are both of type 5. The one with an object and a url opens as Section,
  // the one with neither as Static.
  await expect(page.getByLabel('Section')).toBeChecked();
  await expect(page.getByLabel('Url')).toHaveValue('priser');
  await expect(page.locator('.ng-value-label')).toHaveText(['Bryggan', 'Dagens lunch']);
  // The space makes the url invalid, and the unsaved change makes the editor ask before another
  // item is opened. Cancel keeps the text, Continue gives it up.
  await page.getByLabel('Url').fill('alla priser');
  await expect(page.getByText('Invalid url')).toBeVisible();

  await open(page, 'Utan sida');
  await page.getByRole('dialog').getByRole('button', { name: 'Cancel' }).click();
  await expect(page.getByLabel('Url')).toHaveValue('alla priser');
  await open(page, 'Utan sida');
  await page.getByRole('dialog').getByRole('button', { name: 'Continue' }).click();
  await expect(page.getByLabel('Static')).toBeChecked();

  await open(page, 'Presentkort');
  await expect(page.getByLabel('Protocol')).toHaveValue('https://');
  await page.getByLabel('Name').fill('Ge bort');
  await saveButton(page).click();
  await open(page, 'Ge bort');
  await expect(page.getByLabel('External address')).toHaveValue('example.com/kort/');
  await expect(page.getByLabel('Protocol')).toHaveValue('https://');
});

test('whoever may only read finds the items covered, and no way to add or delete', async ({
  page,
  addresses,
  door,
  signInAs,
}) => {
  const editor = await putApplet(door, [{ menuItemType: 4, name: 'Mat', sortOrder: 1, iconViewMode: 3 }]);
  await signInAs('omar');
  await page.goto(addresses.admin + editor);
  await expect(page.getByText('You are missing permission to edit this menu.')).toBeVisible();
  await open(page, 'Mat');
  await expect(saveButton(page)).toBeDisabled();
  await expect(page.locator('.read-only')).toHaveAttribute('inert');
  // The pattern covers the buttons of the rows as well as the one that adds at the top.
  await expect(page.getByRole('button', { name: /Add|Delete/ })).toHaveCount(0);
});
