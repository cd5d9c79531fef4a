import type { Page } from '@playwright/test';
import { type Door, expect, findApplet, openBrowser, plugin, press, save, signOutElsewhere, test } from './fixtures.ts';

/** An applet of Strandviks Krog with two features and two pages. Answers its address in the admin. */
async function putApplet(door: Door, fields: object = {}): Promise<string> {
  const guid = await door.putApplet({
    language: 'sv-SE',
    plugins: [{ plugin: plugin('objects', 'Sidor') }, { plugin: plugin('design', 'Design') }],
    objects: ['Meny', 'Karta'].map((name, index) => ({
      appletObjectGuid: `o-${index + 1}`,
      name,
      url: name.toLowerCase(),
      sortOrder: index + 3,
    })),
    ...fields,
  });
  return `#/applets/${guid}`;
}
const saveButton = (page: Page) => page.getByRole('button', { name: 'Save' });
const answer = (page: Page, text: string) => page.getByRole('dialog').getByRole('button', { name: text }).click();

test('unsaved work is asked about on every way out, and stays with its address', async ({
  page,
  addresses,
  door,
  signInAs,
}) => {
  const applet = await putApplet(door);
  await signInAs('astrid');
  await page.goto(`${addresses.admin}${applet}/objects`);
  await page.getByRole('link', { name: 'Karta' }).first().click();
  await expect(page).toHaveURL(/o-2/);
  await page.goto(`${addresses.admin}${applet}/objects/o-2/properties`); // typed as well
  const name = page.getByLabel('Name');
  await name.fill('Kartan');

  const ways = {
    Back: () => page.goBack(),
    'Back, pressed twice': async () => {
      await page.goBack();
      await expect(page.getByRole('dialog')).toBeVisible();
      await page.goBack();
    },
    'a typed address': () => page.evaluate(() => location.assign('#/subscriptions')),
    breadcrumb: () => page.locator('.crumbs').getByRole('link', { name: 'Sidor' }).click(),
    'top bar': () => page.locator('.top-bar').getByTitle('Applets').click(),
    'applet menu': async () => {
      await page.locator('.applet-switch > button').click();
      await page.getByRole('link', { name: 'Design' }).click();
    },
    'another tab': () => page.getByRole('link', { name: 'Content' }).click(),
  };
  for (const [way, leave] of Object.entries(ways)) {
    await test.step(way, async () => {
      await leave();
      await expect(page.getByRole('dialog', { name: 'lose unsaved changes' })).toBeVisible();
      await answer(page, 'Cancel');
      await expect(page).toHaveURL(/o-2\/properties$/);
      await expect(name).toHaveValue('Kartan');
    });
  }
  // The browser's history is where it was.
  await page.goBack();
  await answer(page, 'Continue');
  await expect(page).toHaveURL(/o-2(\/content)?$/);
  await page.goForward();
  await expect(name).toHaveValue('Karta');
  await name.fill('Kartan');
  await saveButton(page).click();
  await page.locator('.crumbs').getByRole('link', { name: 'Sidor' }).click(); // while it is being saved
  await expect(page).toHaveURL(/objects$/);
  await expect(page.getByRole('link', { name: 'Kartan' }).first()).toBeVisible();
});

test('two windows save what each of them has changed', async ({ page, context, addresses, door, signInAs }) => {
  const applet = await putApplet(door);
  await signInAs('astrid');
  const other = await context.newPage();
  for (const window of [page, other]) await window.goto(`${addresses.admin}${applet}/settings/general`);
  await page.getByLabel('Name').fill('Bryggan vid kajen');
  await save(page, 'The settings have been saved');
  await other.getByLabel('Address').fill('kajen');
  await save(other, 'The settings have been saved');
  await expect(other.getByLabel('Name')).toHaveValue('Bryggan vid kajen');

  for (const window of [page, other]) {
    await window.goto(`${addresses.admin}${applet}/objects/o-1/properties`);
    await expect(window.getByLabel('Name')).toHaveValue('Meny'); // no longer the applet's
  }
  await page.getByLabel('Description').fill('Vad vi lagar');
  await save(page, 'The object has been saved');
  await other.getByLabel('Name').fill('Menyn');
  await save(other, 'The object has been saved');
  await expect(other.getByLabel('Description')).toHaveValue('Vad vi lagar');
});

test('a dialog belongs to its page, and an impatient press opens no second one', async ({
  page,
  addresses,
  door,
  signInAs,
}) => {
  const applet = await putApplet(door);
  await signInAs('astrid');
  await page.goto(`${addresses.admin}#/applets`);
  await page.getByRole('link', { name: 'Bryggan' }).first().click();
  await page.goto(`${addresses.admin}${applet}/objects`);
  const card = page.getByRole('listitem').filter({ hasText: 'Karta' });
  await card.getByTitle('Delete object').dblclick();
  await expect(page.getByRole('dialog')).toHaveCount(1);
  await page.goBack();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await page.goForward();
  await page.locator('.applet-switch > button').click();
  await page.goBack();
  await expect(page.locator('.tile-grid')).toBeHidden();
  await page.goForward();

  await card.getByTitle('Copy object').dblclick();
  await expect(page.getByText('The object has been copied')).toBeVisible();
  await expect(page.getByRole('listitem').filter({ hasText: 'Karta' })).toHaveCount(2);
});

test('a new object comes last by itself, and says what keeps it from being saved', async ({
  page,
  addresses,
  door,
  signInAs,
}) => {
  const applet = await putApplet(door);
  await signInAs('astrid');
  await page.goto(`${addresses.admin}${applet}/objects/create`);
  await expect(page.getByLabel('Sort order')).toHaveValue('5');
  await page.getByLabel('Description').fill('Vi på bryggan');
  await expect(saveButton(page)).toBeDisabled();
  await page.getByRole('button', { name: 'A field needs attention' }).click();
  await expect(page.getByLabel('Name')).toBeFocused();
  await expect(page.getByText('Required field')).toBeVisible();
  await page.getByLabel('Name').fill('Om oss');
  await saveButton(page).click();
  await expect(page).toHaveURL(/objects\/[-0-9a-f]+\/content$/);
});

test("a new applet's colours wait while its images are fetched", async ({ page, addresses, door, signInAs }) => {
  const applet = await putApplet(door);
  await signInAs('astrid');
  await page.goto(`${addresses.admin}${applet}/design/colors`);
  await page.getByLabel('Link color').fill('#0b6370');
  await expect(saveButton(page)).toBeDisabled();
  await page.getByRole('link', { name: 'Images' }).click();
  for (const image of ['Icon', 'Logotype', 'Cover image (landscape)', 'Cover image (portrait)']) {
    const chooser = page.waitForEvent('filechooser');
    await page.getByLabel(image).click();
    await (await chooser).setFiles('assets/Icon.png');
    await expect(page.getByLabel(image).locator('img')).toBeVisible();
  }
  await save(page, 'The design has been saved');
  await page.getByRole('link', { name: 'Colors' }).click();
  await expect(page.getByLabel('Link color')).toHaveValue('#0b6370');
  await save(page, 'The design has been saved');
});

test('a picture on its way is saved with its record, also when it was chosen during the save', async ({
  page,
  addresses,
  signInAs,
}) => {
  await signInAs('astrid');
  await page.goto(`${addresses.admin}#/applets/${await findApplet(page, addresses, 'north-bay-sports')}/contacts`);
  await page.locator('list-item a').first().click();
  const picture = page.locator('image-upload');
  /** From now on the answers wait until they are let go. */
  const hold = async (path: RegExp) => {
    const { promise, resolve } = Promise.withResolvers<void>();
    await page.route(path, async (route) => {
      if (route.request().method() === 'POST') await promise;
      await route.continue();
    });
    return resolve;
  };
  const choosePicture = async () => {
    const chooser = page.waitForEvent('filechooser');
    await picture.getByRole('button').first().click();
    await (await chooser).setFiles('assets/Icon.png');
    await expect(picture.locator('progress')).toBeVisible();
  };
  const begin = async (name: string) => {
    await page.getByRole('button', { name: 'New contact' }).click();
    await page.getByLabel('Name', { exact: true }).fill(name);
    await page.getByRole('radio', { name: 'Person' }).check({ force: true });
    await expect(saveButton(page)).toBeEnabled();
  };

  await begin('Olle');
  let letPictureGo = await hold(/\/upload/);
  await choosePicture();
  await expect(saveButton(page)).toBeDisabled();
  letPictureGo();
  await saveButton(page).click();
  await expect(page.getByText('The contact has been created')).toBeVisible();
  await page.reload();
  await expect(picture.locator('img')).toBeVisible();

  await page.goto(page.url().replace(/\/contacts\/[^/]+\/properties$/, '/contacts'));
  await begin('Stina');
  letPictureGo = await hold(/\/upload/);
  const letContactGo = await hold(/api\/contacts$/);
  await saveButton(page).click();
  await choosePicture();
  letContactGo();
  letPictureGo();
  await expect(page.getByText('The contact has been created')).toBeVisible();
  await expect(page).not.toHaveURL(/create/);
  await saveButton(page).click(); // the picture came too late for the first one
  await expect(page.getByText('The contact has been saved')).toBeVisible();
});

test('a calendar that a field has opened lies over no question', async ({ page }) => {
  await page.goto('#/harbour-cafe/today');
  await page.goto('#/harbour-cafe/book-a-table');
  await page.getByLabel('How many are you?').fill('4');
  await page.getByRole('button', { name: 'Show calendar' }).click();
  const calendar = page.getByRole('dialog', { name: 'Calendar' });
  await expect(calendar).toBeVisible();
  await page.goBack();
  await expect(page.getByRole('dialog', { name: 'lose unsaved changes' })).toBeVisible();
  await expect(calendar).toHaveCount(0);
});

test('a visitor who stays with a form finds the pages before it where they were', async ({ page }) => {
  for (const name of ['today', 'menu', 'find-us', 'book-a-table']) {
    await page.goto(`#/harbour-cafe/${name}`); // as a link in a text leads there
    await expect(page.locator('applet-object-detail h1').first()).toBeVisible();
  }
  const name = page.getByLabel('Name', { exact: true });
  await name.fill('Kim');
  await page.goBack();
  await answer(page, 'Cancel');
  await expect(page).toHaveURL(/book-a-table$/);
  await expect(name).toHaveValue('Kim');
  await page.goBack();
  await answer(page, 'Continue');
  await expect(page).toHaveURL(/find-us$/);
  await page.goBack();
  await expect(page).toHaveURL(/menu$/);
});

test('a line that is half drawn waits behind the list, and is asked about like all else', async ({
  page,
  addresses,
  door,
  signInAs,
}) => {
  const applet = await putApplet(door, { plugins: [{ plugin: plugin('maps') }] });
  await door.put({ maps: [{ mapGuid: 'm-1', appletGuid: applet.split('/').at(-1), name: 'Harbour', mapType: 2 }] });
  await signInAs('astrid');
  await page.goto(`${addresses.admin}${applet}/maps/m-1/places`);
  const ground = page.locator('.map-ground.leaflet-container');
  await page.getByTitle('Draw a line').click();
  await ground.click({ position: { x: 150, y: 200 } });
  await ground.click({ position: { x: 300, y: 200 } });
  await page.getByTitle('Rows').click();
  await expect(ground).toHaveCount(0);
  await page.getByTitle('Settings').click();
  await answer(page, 'Cancel');
  await page.getByTitle('Map', { exact: true }).click();
  await ground.dblclick({ position: { x: 300, y: 300 } });
  await answer(page, 'Cancel'); // it gets no type
  const readLines = async () => {
    const map = await (await page.request.get(`${addresses.services}places/api/maps/details/m-1`)).json();
    return JSON.parse(map.polylines ?? '[]').map(({ latLngs }: { latLngs: unknown[] }) => latLngs.length);
  };
  await expect.poll(readLines).toEqual([3]);
});

test('a form outlives a sign-out in another tab, until its visitor gives it up', async ({
  page,
  door,
  addresses,
  signInAs,
}) => {
  await signInAs('elias');
  await page.goto('#/harbour-cafe/regulars');
  await page.locator('main').getByRole('button', { name: 'Sign in' }).click();
  await page.getByRole('button', { name: 'Edit' }).click();
  const phone = page.getByLabel('Phone number');
  await phone.fill('070-555 01 99');
  await signOutElsewhere(page, door, addresses);
  await expect(page.getByText('Your sign-in has ended')).toBeVisible();
  await expect(phone).toHaveValue('070-555 01 99');
  await page.getByRole('button', { name: 'Go on without' }).click();
  await expect(page.getByText('Sign in to see your contacts')).toBeVisible();
});

test('an applet of another subscription opens with the rights that the person has there, once the page before is left', async ({
  page,
  browser,
  addresses,
  door,
  signInAs,
}) => {
  const own = await putApplet(door);
  const member = { subscriptionMemberId: 77, userId: 1, role: 3, invitationAcceptedDate: '2026-01-01T00:00:00Z' };
  await door.put({ subscriptionmembers: [{ ...member, subscriptionId: 3 }] });
  const memberPermissions = [{ subscriptionMemberId: 77, read: true }];
  const other = await putApplet(door, { subscriptionId: 3, name: 'Seglarna', url: 'seglarna', memberPermissions });
  await signInAs('astrid');
  await page.goto(`${addresses.admin}${own}/settings/general`);
  const name = page.getByLabel('Name');
  const missing = page.getByText('You are missing permission to edit this applet');
  await name.fill('Bryggan vid kajen');

  await page.goto(`${addresses.admin}${other}/settings/general`);
  await answer(page, 'Cancel');
  await save(page, 'have been saved');
  await page.goto(`${addresses.admin}${other}/settings/general`);
  await expect(name).toHaveValue('Seglarna');
  await expect(missing).toBeVisible();
  await expect(page.locator('.top-bar')).toContainText('Strandviks segelsällskap');
  const secondTab = await page.context().newPage();
  await secondTab.goto(`${addresses.admin}#/applets`);
  await expect(secondTab.locator('.top-bar')).toContainText('Strandviks Krog AB'); // a link moves its own tab only
  await page.goBack();
  await expect(name).toHaveValue('Bryggan vid kajen');
  await expect(missing).toBeHidden();
  await page.goto(`${addresses.admin}#/subscriptions`);
  await press(page, 'Strandviks segelsällskap');
  await expect(page.locator('.top-bar')).toContainText('Strandviks segelsällskap');
  await secondTab.reload();
  await expect(secondTab.locator('.top-bar')).toContainText('Strandviks Krog AB');

  const maj = await openBrowser(browser); // who belongs to neither
  await maj.context().addCookies([{ name: 'sample-person', value: 'maj', url: addresses.services }]);
  await maj.goto(`${addresses.admin}${own}/settings/general`);
  await expect(maj).toHaveURL(/#\/applets$/);
});
