import type { Page } from '@playwright/test';
import { type Door, expect, plugin, test } from './fixtures.ts';

const OMAR = 2; // his membership in Strandviks Krog, with a few rights
const PICTURE = Buffer.from(
  'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR4nGNgYGD4DwABBAEAX+XDSwAAAABJRU5ErkJggg==',
  'base64',
);

/** An applet of Strandviks Krog with these objects; Omar may only read them. Returns the address of their list. */
async function putObjects(door: Door, ...objects: object[]): Promise<string> {
  const guid = await door.putApplet({
    plugins: [{ plugin: plugin('objects', 'Sidor'), memberPermissions: [{ subscriptionMemberId: OMAR, read: true }] }],
    objects: objects.map((object, index) => ({ sortOrder: index + 1, isPublished: true, ...object })),
  });
  return `#/applets/${guid}/objects`;
}
const saveButton = (page: Page) => page.getByRole('button', { name: 'Save' });
const names = (page: Page) => page.getByRole('listitem').locator('.name-label');

test('the list finds objects by name and tag, copies and deletes them', async ({ page, addresses, door, signInAs }) => {
  const list = await putObjects(
    door,
    { name: 'Meny', url: 'meny', tags: 'mat,barn' },
    { name: 'Menyn i kväll', url: 'kvall', tags: 'mat' },
    { name: 'Karta', url: 'karta', tags: 'hitta' },
    { name: 'Om menyn', url: 'om' },
  );
  await signInAs('astrid');
  await page.goto(addresses.admin + list);
  await expect(names(page)).toHaveText(['Karta', 'Meny', 'Menyn i kväll', 'Om menyn']);
  await page.getByLabel('Search').fill('men');
  await expect(names(page)).toHaveText(['Meny', 'Menyn i kväll']);
  await page.getByLabel('Search').clear();

  await page.getByRole('button', { name: 'Tags' }).click();
  await page.getByLabel('hitta').check();
  await expect(names(page)).toHaveText(['Karta']);
  await page.getByLabel('barn').check(); // either of them will do, and the menu is still open
  await expect(names(page)).toHaveText(['Karta', 'Meny']);
  await page.keyboard.press('Escape');

  const card = page.getByRole('listitem').filter({ hasText: 'Karta' });
  await card.getByTitle('Copy object').click();
  await expect(page.getByText('The object has been copied')).toBeVisible();
  await expect(names(page)).toHaveText(['Karta', 'Karta 2', 'Meny']);
  expect(await door.requests()).toContainEqual(
    expect.stringMatching(/copy\?appletGuid=&appletObjectGuid=[^&]+&destinationAppletGuid=[^&]+&removeTags=null/),
  );

  for (const left of [2, 1]) {
    await card.first().getByTitle('Delete object').click();
    await page.getByRole('button', { name: 'OK' }).click();
    await expect(names(page)).toHaveCount(left); // once its last object is gone the tag "hitta" holds nobody back
  }
  await page.getByRole('button', { name: 'Tags' }).click();
  await expect(page.getByLabel('hitta')).toHaveCount(0);
  await page.getByLabel('barn').uncheck();
  await expect(names(page)).toHaveText(['Meny', 'Menyn i kväll', 'Om menyn']);
});

test('a new object gets a picture, tags and a free address, and can be read in the app', async ({
  page,
  addresses,
  door,
  signInAs,
}) => {
  const list = await putObjects(door, { name: 'Meny', url: 'meny', tags: 'mat' });
  await signInAs('astrid');
  await page.goto(addresses.admin + list);
  await page.getByRole('button', { name: 'New object' }).click();
  await page.getByLabel('Name').fill('Barnmenyn');
  await page.getByLabel('Sort order').fill('2');
  const chooser = page.waitForEvent('filechooser');
  await page.getByTitle('Click to change cover image').click();
  await (await chooser).setFiles({ name: 'Barn meny.png', mimeType: 'image/png', buffer: PICTURE });
  await expect(page.getByTitle('Click to change cover image').locator('img')).toBeVisible();
  await page.getByLabel('Object tags').fill('mat');
  await page.getByLabel('Object tags').press('Enter');
  await page.getByLabel('Object tags').fill('barn');
  await page.getByLabel('Object tags').press('Enter');
  await page.getByLabel('Use as template').check();
  await page.getByLabel('Url').fill('meny');
  await saveButton(page).click();
  await expect(page.getByRole('alert')).toContainText('Another object of this applet has the address');
  await page.getByLabel('Url').clear();
  await saveButton(page).click();
  await expect(page.getByText('The object has been created')).toBeVisible();
  await expect(page).toHaveURL(/objects\/[-0-9a-f]+\/content$/);

  await page.reload();
  await page.getByRole('link', { name: 'Properties' }).click();
  await expect(page.getByLabel('Url')).toHaveValue('barnmenyn');
  for (const [url, count] of Object.entries({ barn: 1, barnmenyn: 0 })) {
    await page.getByLabel('Url').fill(url);
    await expect(page.getByText('still lead to the old address')).toHaveCount(count);
  }
  await expect(page.getByLabel('Use as template')).toBeChecked();
  await expect(page.locator('.ng-value-label')).toHaveText(['mat', 'barn', 'Mall']);
  await page.getByLabel('Name').fill('Barnens meny');
  await saveButton(page).click();
  await expect(page.locator('.crumbs')).toContainText('Barnens meny');

  await page.getByRole('link', { name: 'Sidor' }).click();
  const card = page.getByRole('listitem').filter({ hasText: 'Barnens meny' });
  await expect(card.locator('.picture img')).toHaveJSProperty('naturalWidth', 1);
  const [app] = await Promise.all([
    page.waitForEvent('popup'),
    card.getByRole('link', { name: 'Open object' }).click(),
  ]);
  await expect(app).toHaveURL(`${addresses.app}#/bryggan/barnmenyn`);
  await expect(app).toHaveTitle(/Barnens meny/);
});

test('the browser asks before it closes a page with unsaved changes', async ({ page, addresses, door, signInAs }) => {
  const list = await putObjects(door, { appletObjectGuid: 'o-1', name: 'Meny', url: 'meny' });
  await signInAs('astrid');
  await page.goto(`${addresses.admin}${list}/o-1/properties`);
  await page.getByLabel('Name').fill('Menyn');
  const question = page.waitForEvent('dialog');
  await page.close({ runBeforeUnload: true });
  expect((await question).type()).toBe('beforeunload');
  await (await question).dismiss();
  await expect(page.getByLabel('Name')).toHaveValue('Menyn');
});

test('whoever may only read the objects can not change one', async ({ page, addresses, door, signInAs }) => {
  const list = await putObjects(door, { appletObjectGuid: 'o-1', name: 'Meny', url: 'meny' });
  await signInAs('omar');
  await page.goto(`${addresses.admin}${list}/o-1/properties`);
  await expect(page.getByText('You are missing permission to edit this object.')).toBeVisible();
  await expect(page.getByLabel('Name')).toHaveValue('Meny');
  await expect(page.locator('.read-only')).toHaveAttribute('inert');
  await expect(saveButton(page)).toBeDisabled();

  await page.getByRole('link', { name: 'Sidor' }).click();
  for (const tool of ['New object', 'Copy object', 'Delete object']) {
    await expect(page.getByTitle(tool)).toBeDisabled();
  }
});
