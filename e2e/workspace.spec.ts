import type { Page } from '@playwright/test';
import { choosePerson, type Door, expect, findApplet, test } from './fixtures.ts';

const OMAR = 2; // his membership in Strandviks Krog, with a few rights

/** An applet of Strandviks Krog with one plug-in, and what Omar may do with both. */
async function putApplet(door: Door, applet: object = {}, plugin: object = {}): Promise<string> {
  return door.putApplet({
    language: 'sv-SE',
    memberPermissions: [{ subscriptionMemberId: OMAR, ...applet }],
    plugins: [{ plugin: ANALYTICS, memberPermissions: [{ subscriptionMemberId: OMAR, ...plugin }] }],
  });
}
const ANALYTICS = {
  name: 'Statistik',
  selector: 'analytics',
  url: 'statistik',
  icon: 'fa-line-chart',
  isForApplet: true,
};

const saveButton = (page: Page) => page.getByRole('button', { name: 'Save' });
const openTiles = (page: Page) => page.locator('.applet-switch > button').click();

test('a new applet gets a name, a feature and an address; a refused value stays in its form', async ({
  page,
  addresses,
  door,
  signInAs,
}) => {
  await putApplet(door);
  await signInAs('astrid');
  await page.goto(`${addresses.admin}#/applets`);
  await page.getByRole('button', { name: 'New applet' }).click();
  await expect(page.getByRole('button', { name: 'Create' })).toBeDisabled();
  await page.getByLabel('Name').fill('Båthuset');
  await page.getByRole('button', { name: 'Create' }).click();
  await expect(page.getByText('The applet has been created')).toBeVisible();
  await expect(page).toHaveURL(/settings\/plugins$/);

  await page.getByRole('button', { name: 'Analytics' }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Install', exact: true }).click();
  await expect(page.getByRole('dialog').getByRole('button', { name: 'Uninstall' })).toBeVisible();
  await page.mouse.click(5, 5); // beside it
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await openTiles(page);
  await expect(page.getByRole('link', { name: 'Analytics' })).toBeVisible();
  await page.keyboard.press('Escape');

  await page.getByRole('link', { name: 'General' }).click();
  await expect(saveButton(page)).toBeDisabled();
  await page.getByLabel('Address').fill('bryggan');
  await page.getByLabel('Name').fill('Båthuset vid kajen');
  await saveButton(page).click();
  await expect(page.getByRole('alert')).toContainText('Another applet has the address');
  await expect(page.locator('.applet-switch')).not.toContainText('vid kajen');
  await expect(page.getByLabel('Address')).toHaveValue('bryggan');

  await page.getByLabel('Address').fill('bathuset-vid-kajen');
  await saveButton(page).click();
  await expect(page.getByText('The settings have been saved')).toBeVisible();
  await expect(saveButton(page)).toBeDisabled();
  await expect(page.locator('.applet-switch')).toContainText('Båthuset vid kajen');
  await page.reload();
  await expect(page.getByLabel('Address')).toHaveValue('bathuset-vid-kajen');
});

test('whoever may only read finds everything covered; without that right there is no tile and no address', async ({
  page,
  addresses,
  door,
  signInAs,
}) => {
  const guid = await putApplet(door, { read: true });
  await signInAs('omar');
  await page.goto(`${addresses.admin}#/applets/${guid}/settings/general`);
  await expect(page.getByText('You are missing permission to edit this applet.')).toBeVisible();
  await expect(saveButton(page)).toBeDisabled();
  await page.keyboard.press('Tab');
  await expect(page.locator('.read-only :focus')).toHaveCount(0);
  await expect(page.locator('.read-only')).toHaveAttribute('inert');
  await page.getByRole('link', { name: 'Plugins' }).click();
  await page.getByRole('listitem').filter({ hasText: 'Statistik' }).getByTitle('Actions').click();
  await expect(page.getByRole('button', { name: 'Uninstall' })).toBeDisabled();

  await openTiles(page);
  await expect(page.getByRole('link', { name: 'Settings' })).not.toHaveCount(0);
  await expect(page.getByRole('link', { name: 'Statistik' })).toHaveCount(0);
  await page.goto(`${addresses.admin}#/applets/${guid}/statistik/followers`);
  await expect(page).toHaveURL(/settings\/plugins$/);
});

test('a deep address opens after the sign-in; back and forward work, without reading the applet again', async ({
  page,
  addresses,
  door,
}) => {
  const guid = await putApplet(door);
  const reads = async () => (await door.requests()).filter((each) => each.includes(`applets/details/${guid}`)).length;
  await page.goto(`${addresses.admin}#/applets/${guid}/statistik/followers`);
  await choosePerson(page, 'Astrid Lund');
  await expect(page.getByRole('heading', { name: 'Followers' })).toBeVisible();
  await expect(page.locator('.crumbs')).toHaveText('Statistik');
  await page.getByRole('link', { name: 'Least popular objects' }).click();
  await expect(page.getByText('No objects found')).toBeVisible();
  await page.goBack();
  await expect(page.getByRole('heading', { name: 'Followers' })).toBeVisible();
  await page.goForward();
  await expect(page.getByRole('heading', { name: 'Least popular objects' })).toBeVisible();
  expect(await reads()).toBe(1);
});

test('a menu stays open for whoever opens it while the next page is on its way', async ({
  page,
  addresses,
  signInAs,
}) => {
  await signInAs('astrid');
  await page.goto(`${addresses.admin}#/applets`);
  await expect(page.getByRole('button', { name: 'New applet' })).toBeVisible();
  const [asked, late] = [Promise.withResolvers<void>(), Promise.withResolvers<void>()];
  await page.route('**/*.js', async (route) => {
    asked.resolve();
    await late.promise;
    await route.continue();
  });
  await page.getByTitle('Notifications').click();
  await asked.promise;
  await page.getByTitle('Astrid Lund').click();
  late.resolve();
  await expect(page.getByRole('heading', { name: 'Notifications' })).toBeVisible();
  await expect(page.getByRole('button', { name: 'Log out' })).toBeVisible();
});

test('an applet that can not be read says so, and opens at the next try', async ({
  page,
  addresses,
  door,
  signInAs,
}) => {
  const guid = await putApplet(door);
  await signInAs('astrid');
  await page.route('**/api/applets/details/**', (route) => route.abort(), { times: 1 });
  await page.goto(`${addresses.admin}#/applets/${guid}`);
  await expect(page.getByRole('alert')).toContainText('No contact with the server');
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect(page.getByRole('heading', { name: 'Most popular objects' })).toBeVisible();
});

test('an applet takes in the objects of another, and is deleted from its own page', async ({
  page,
  addresses,
  door,
  signInAs,
}) => {
  const guid = await putApplet(door);
  await signInAs('astrid');
  await page.goto(`${addresses.admin}#/applets/${guid}`);
  await expect(page.getByText('No objects found')).toBeVisible();
  await page.getByTitle('Actions').click();
  await page.getByRole('button', { name: 'Import objects' }).click();
  await page.getByRole('dialog').getByRole('combobox').selectOption({ label: 'Café Lotsen' });
  await page.getByRole('button', { name: 'OK' }).click();
  await expect(page.getByText('The objects have been imported')).toBeVisible();
  await expect(page.getByRole('listitem')).not.toHaveCount(0);

  await page.goto(`${addresses.admin}#/applets/${guid}/settings/general`);
  await page.getByLabel('Name').fill('Not to be kept'); // nobody asks about what goes with the applet
  await page.getByTitle('Actions').click();
  await page.getByRole('button', { name: 'Delete applet' }).click();
  await page.getByRole('button', { name: 'OK' }).click();
  await expect(page).toHaveURL(/#\/applets$/);
  await expect(page.getByText('Café Lotsen')).toBeVisible();
  await expect(page.getByText('Bryggan')).toHaveCount(0);
});

test('the list offers a member nothing that would be refused', async ({ page, addresses, door, signInAs }) => {
  await putApplet(door, { read: true, delete: true });
  await putApplet(door, { read: true });
  await signInAs('omar');
  await page.goto(`${addresses.admin}#/applets`);
  const found = page.getByRole('listitem').filter({ hasText: 'Bryggan' });
  await expect(found).toHaveCount(2);
  await expect(page.getByRole('button', { name: 'New applet' })).toBeDisabled();
  await expect(found.getByTitle('Copy applet').and(page.locator(':enabled'))).toHaveCount(0);
  await found.getByTitle('Delete applet').and(page.locator(':enabled')).click();
  await page.getByRole('button', { name: 'OK' }).click();
  await expect(found).toHaveCount(1);
});

test('the list finds, copies and deletes applets, and remembers how it was shown', async ({
  page,
  addresses,
  door,
  signInAs,
}) => {
  await putApplet(door);
  await signInAs('astrid');
  await page.goto(`${addresses.admin}#/applets`);
  const picture = (await page.locator('list-item .picture').first().boundingBox())!;
  expect(picture.height / picture.width).toBeCloseTo(9 / 16, 1); // the card's foot once cut it
  await page.getByTitle('Rows').click();
  await page.reload();
  await page.getByLabel('Search').fill('BRY');
  const found = page.getByRole('listitem');
  await expect(found).toHaveCount(1);
  await expect(found).toHaveClass(/row/);

  await page.getByTitle('Copy applet').click();
  await page.getByLabel('Include objects').check();
  await page.getByRole('button', { name: 'OK' }).click();
  await expect(found).toHaveCount(2);
  expect(await door.requests()).toContainEqual(expect.stringContaining('?includeObjects=true'));
  await found.filter({ hasText: 'kopia' }).getByTitle('Delete applet').click();
  await page.getByRole('button', { name: 'OK' }).click();
  await expect(found).toHaveCount(1);
});

/** By the place of their list: how new records are begun, and what they need. */
const NEW_RECORDS: Record<string, (page: Page) => Promise<unknown>> = {
  'account/members': async (page) => {
    await addPerson(page, 'Add member', 'bo');
    await page.getByRole('combobox').click();
    await page.getByRole('option', { name: 'Normal' }).click();
  },
  'account/membergroups': (page) => addNamed(page, 'New member group'),
  'users/users': (page) => addPerson(page, 'Add user', 'lena'),
  'users/user-groups': (page) => addNamed(page, 'New user group'),
  chat: (page) => addNamed(page, 'New chat-channel'),
  tv: (page) => addNamed(page, 'New TV-channel'),
  objects: (page) => addNamed(page, 'New object'),
  'promotion/messages': async (page) => {
    await page.getByTitle('New message').click();
    await page.getByLabel('Subject').fill('Bryggan');
    await page.getByLabel('Content').fill('Välkommen');
    await page.getByLabel('Android-appen').check();
  },
  'forms/f-1/content': async (page) => {
    await page.getByTitle('New form content').click();
    await page.getByLabel('Berth').fill('12');
  },
  'forms/f-1/reports': (page) => addNamed(page, 'New report'),
};
async function addNamed(page: Page, button: string): Promise<void> {
  await page.getByTitle(button).click();
  await page.getByLabel('Name', { exact: true }).fill('Bryggan');
}
async function addPerson(page: Page, button: string, name: string): Promise<void> {
  await page.getByTitle(button).click();
  await page.getByPlaceholder('Velko-ID').fill(`${name}@example.com`);
  await page.getByRole('button', { name: 'Create' }).click();
  await page.getByLabel('Name').fill(name);
}

test('Back leads from a new record to its list, never to the empty form', async ({
  page,
  addresses,
  door,
  signInAs,
}) => {
  const fields = [{ name: 'Berth', fieldType: 1 }];
  const form = { appletObjectFormGuid: 'f-1', appletId: 1, name: 'Harbour', fieldGroups: [{ name: 'Boat', fields }] };
  await door.put({ appletobjectforms: [form] });
  await signInAs('astrid');
  const start = `${addresses.admin}#/applets`;
  await page.goto(start);
  await page.getByTitle('Astrid Lund').click();
  await page.getByRole('link', { name: 'Members' }).click();
  await expect(page).toHaveURL(/members$/);
  const account = page.url().replace(/\/members$/, '');
  const applet = `${start}/${await findApplet(page, addresses, 'lotsen')}`;

  for (const [place, begin] of Object.entries(NEW_RECORDS)) {
    await test.step(place, async () => {
      const list = place.replace('account', account).replace(/^(?!http)/, `${applet}/`);
      await page.goto(start);
      await expect(page.getByRole('button', { name: 'New applet' })).toBeVisible();
      await page.goto(list);
      await begin(page);
      await page.getByRole('button', { name: 'Save' }).click();
      await expect(page).not.toHaveURL(/create/);
      // Some go on as stored records, others are seen in their list.
      if (page.url() !== list) await page.goBack();
      await expect(page).toHaveURL(list);
      await page.goBack();
      await expect(page).toHaveURL(start);
    });
  }
});
