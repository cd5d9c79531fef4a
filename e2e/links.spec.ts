import type { Page } from '@playwright/test';
import { type Door, expect, plugin, test } from './fixtures.ts';

/** The applet "Bryggan" with these objects, numbered from 901. Returns the address of the first one. */
async function putObjects(door: Door, ...objects: object[]): Promise<string> {
  const guid = await door.putApplet({
    appletId: 90,
    plugins: ['objects', 'links'].map((name) => ({ plugin: { ...plugin(name), isForObject: true } })),
    objects: objects.map((object, index) => ({
      appletObjectId: 901 + index,
      appletObjectGuid: `o-${index}`,
      ...object,
    })),
  });
  return `#/applets/${guid}/objects/o-0`;
}
const rows = (page: Page) => page.locator('tbody tr');
const dialog = (page: Page) => page.getByRole('dialog').last();
const save = (page: Page) => dialog(page).getByRole('button', { name: 'Save' });
async function choose(page: Page, label: string, option: string): Promise<void> {
  await dialog(page).getByLabel(label, { exact: true }).click();
  await page.getByRole('option', { name: option }).click();
}

test('links of each kind are made, changed and deleted', async ({ page, addresses, door, signInAs }) => {
  const object = await putObjects(
    door,
    { name: 'Home', url: 'home', tags: 'start' },
    { name: '<b>Menu</b>', url: 'menu', tags: 'food,today' },
    { name: 'Map', url: 'map' },
  );
  await signInAs('astrid');
  await page.goto(`${addresses.admin}${object}/links`);
  const add = page.getByRole('button', { name: 'Add' });

  await add.click();
  await dialog(page).getByLabel('Object', { exact: true }).click();
  await expect(page.getByRole('option')).toHaveText(['<b>Menu</b>', 'Map']); // never the object itself
  await page.getByRole('option', { name: 'Menu' }).click();
  await expect(dialog(page).getByLabel('Name')).toHaveValue('<b>Menu</b>');
  await dialog(page).getByLabel('Name').fill('Today');
  await dialog(page).getByLabel('Sort order').fill('2');
  await save(page).click();
  await expect(page.getByText('The link has been added')).toBeVisible();
  await expect(rows(page)).toHaveText([/<b>Menu<\/b>\s*Today\s*2/]);

  await add.click();
  await dialog(page).getByLabel('Dynamic (object tags)').check();
  await expect(save(page)).toBeDisabled();
  await choose(page, 'Object tags', 'food');
  await save(page).click();
  await expect(rows(page)).toHaveText([/food\s*1/, /Today\s*2/]);
  await rows(page).first().click();
  await expect(dialog(page).getByRole('heading')).toHaveText('New link');
  await expect(dialog(page).locator('.ng-value-label')).toHaveText(['Bryggan', 'food']);
  await dialog(page).getByLabel('Static').check();
  await choose(page, 'Object', 'Map');
  await save(page).click();
  await expect(page.getByText('The link has been saved')).toBeVisible();
  await expect(rows(page)).toHaveText([/Map\s*Map\s*1/, /Today\s*2/]);

  await page.getByRole('tab', { name: 'Applet' }).click();
  await add.click();
  await choose(page, 'Applet', 'Café Lotsen');
  await save(page).click();
  await expect(rows(page)).toHaveText([/Café Lotsen\s*Café Lotsen/]);

  await page.getByRole('tab', { name: 'External' }).click();
  await add.click();
  await dialog(page).getByLabel('Name').fill('Ferries');
  await expect(save(page)).toBeDisabled();
  await dialog(page).getByLabel('Protocol').selectOption('http://');
  await dialog(page).getByLabel('External address').fill('ferries.example');
  await save(page).click();
  await expect(rows(page)).toHaveText([/Ferries\s*http:\/\/ferries.example/]);
  await add.click();
  await expect(dialog(page).getByLabel('Protocol')).toHaveValue('http://');
  await dialog(page).getByRole('button', { name: 'Cancel' }).click();

  await page.getByRole('tab', { name: 'Incoming' }).click();
  await add.click();
  await expect(dialog(page).getByLabel('Static')).toHaveCount(0);
  await expect(save(page)).toBeDisabled(); // it needs an object that carries it
  await choose(page, 'Object', 'Map');
  await save(page).click();
  await expect(rows(page)).toHaveText([/Map\s*Home/]); // called like the page to which it leads
  await rows(page).getByTitle('Delete').click();
  await page.getByRole('button', { name: 'OK' }).click();
  await expect(page.getByText('No links found')).toBeVisible();
});

test('a link can be saved before the lists of its dialog are there', async ({ page, addresses, door, signInAs }) => {
  const object = await putObjects(
    door,
    { name: 'Home', url: 'home', links: [{ linkType: 2, targetAppletId: 90, tags: 'food,gone', sortOrder: 1 }] },
    { name: 'Map', url: 'map', links: [{ linkType: 4, targetAppletObjectId: 901, name: 'Home', sortOrder: 1 }] },
  );
  await signInAs('astrid');
  await page.goto(`${addresses.admin}${object}/links`);
  await expect(rows(page)).toHaveCount(1);
  await page.route(/api\/(applets|appletobjects)\//, () => undefined); // they never come
  const saved = async () => {
    const sent = page.waitForRequest((request) => request.method() === 'PUT');
    await rows(page).first().click();
    await dialog(page).getByLabel('Sort order').fill('5');
    await save(page).click();
    await expect(rows(page)).toContainText('5');
    return (await sent).postDataJSON() as object;
  };
  const changed = { appletObjectLinkGuid: expect.any(String) as unknown, SortOrder: 5 };
  expect(await saved()).toEqual({ ...changed, AppletObjectId: 901, LinkType: 2 });
  await page.getByRole('tab', { name: 'Incoming' }).click();
  expect(await saved()).toEqual({ ...changed, AppletObjectId: 902, LinkType: 99 });
});

test('the canvas shows new links as soon as their dialog is closed, and visitors see them after a save', async ({
  page,
  addresses,
  door,
  signInAs,
}) => {
  const widget = { selector: 'links-widget', name: 'Links', icon: 'fa-cube' };
  const settings = JSON.stringify({ viewMode: 'objects-text' });
  const widgets = [{ widget, targetContainer: 'Container1', sortOrder: 1, settings }];
  const links = [{ linkType: 2, targetAppletObjectId: 902, name: 'Menu', sortOrder: 2 }];
  const object = await putObjects(
    door,
    { name: 'Home', url: 'home', layoutTemplateId: 11, widgets, links },
    { name: 'Menu', url: 'menu' },
    { name: 'Map', url: 'map' },
  );
  await signInAs('astrid');
  await page.goto(addresses.admin + object);
  const canvas = page.locator('widget-placeholder');
  await expect(canvas.getByRole('link')).toHaveText(['Menu']);
  await canvas.click({ position: { x: 5, y: 5 } });
  await page.getByRole('button', { name: 'Manage links' }).click();
  await page.getByRole('button', { name: 'Add' }).click();
  await choose(page, 'Object', 'Map');
  await save(page).click();
  await expect(rows(page)).toHaveCount(2);
  await dialog(page).getByRole('button', { name: 'Close' }).click();
  await expect(canvas.getByRole('link')).toHaveText(['Map', 'Menu']);

  await page.getByLabel('Link', { exact: true }).selectOption('Map');
  await expect(canvas.getByRole('link')).toHaveText(['Map']);
  await page.locator('widget-panel').getByRole('button', { name: 'Close' }).click();
  await page.getByRole('button', { name: 'Save' }).click();
  await expect(page.getByText('The content has been saved')).toBeVisible();
  await page.goto(`${addresses.app}#/bryggan/home`);
  await expect(page.locator('.links a')).toHaveText(['Map']);
});
