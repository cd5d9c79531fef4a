import type { Page } from '@playwright/test';
import { type Door, expect, plugin, press, save, test } from './fixtures.ts';

const OMAR = 2; // his membership in Strandviks Krog, with a few rights
const object = (appletObjectId: number, name: string, more = {}) => ({
  appletObjectId,
  name,
  url: name.toLowerCase(),
  layoutTemplateId: 11,
  texts: [{ name: 'a', content: `${name} on air` }],
  widgets: [
    { widget: { selector: 'text-widget' }, targetContainer: 'Container1', settings: JSON.stringify({ textName: 'a' }) },
  ],
  ...more,
});
const screenOf = (channel: string) => ({
  appletObjectId: 909,
  name: 'Screen',
  url: 'screen',
  layoutTemplateId: 11,
  widgets: [
    {
      widget: { selector: 'tv-player-widget' },
      targetContainer: 'Container1',
      settings: JSON.stringify({ tvChannelNames: [channel] }),
    },
  ],
});

/** Two applets of Strandviks Krog, each with a page at the address "boats". Omar may only read the first one's channels. */
async function putApplets(door: Door, tvChannels: object[] = []): Promise<string> {
  const { applets } = await door.put({
    applets: [
      {
        appletId: 90,
        subscriptionId: 1,
        name: 'Bryggan',
        url: 'bryggan',
        plugins: [{ plugin: plugin('tv', 'TV'), memberPermissions: [{ subscriptionMemberId: OMAR, read: true }] }],
        objects: [
          object(901, 'Boats'),
          object(902, 'Soup', { tags: 'lunch' }),
          object(903, 'Salad', { tags: 'warm,lunch' }),
          screenOf('Quay'),
        ],
        tvChannels,
      },
      {
        appletId: 91,
        subscriptionId: 1,
        name: 'Klubben',
        url: 'klubben',
        objects: [object(911, 'Match', { url: 'boats' })],
      },
    ],
  });
  return `#/applets/${String(applets![0]!['appletGuid'])}/tv`;
}
async function choose(page: Page, label: string, option: string): Promise<void> {
  await page.getByRole('combobox', { name: label }).click();
  await page.getByRole('option', { name: option, exact: true }).click();
}
/** What is on air, second by second, as "Boats 20, Soup 5": how long each stays. */
async function watch(page: Page, seconds: number): Promise<string> {
  const seen: { text: string; seconds: number }[] = [];
  for (let second = 0; second < seconds; second++) {
    const text = (await page.locator('.visible:not([class*="Out"])').innerText()).replace(' on air', '');
    if (seen.at(-1)?.text === text) seen.at(-1)!.seconds++;
    else seen.push({ text, seconds: 1 });
    await page.clock.runFor(1000);
  }
  return seen.map((each) => `${each.text} ${each.seconds}`).join(', ');
}
const views = (page: Page) => page.locator('.tv-channel-item-object');
/** What one item shows, once it is open. */
const openItem = (page: Page, name: string) => page.locator('.panel-entry.active').filter({ hasText: name });

test('a channel is built beside the player, and reaches the screen', async ({ page, addresses, door, signInAs }) => {
  const channels = await putApplets(door);
  await signInAs('astrid');
  await page.clock.install();
  await page.goto(addresses.admin + channels);
  await page.getByRole('button', { name: 'New TV-channel' }).click();
  await page.getByLabel('Name').fill('Quay');
  await save(page, 'The TV-channel has been created');

  const items = page.locator('.panel-entry');
  await press(page, 'Add item');
  await expect(items).toHaveCount(1);
  await expect(page.getByRole('button', { name: 'Save' })).toBeDisabled(); // nothing has been chosen yet
  await choose(page, 'Object', 'Boats');
  await press(page, 'Add item');
  await expect(items).toHaveCount(2);
  await page.getByLabel('Object tags').check();
  await choose(page, 'Object tags', 'lunch');
  await page.keyboard.press('Escape');
  await page.getByLabel('Length').fill('5');
  await press(page, 'Add item');
  await expect(items).toHaveCount(3);
  await choose(page, 'Applet', 'Klubben');
  await page.getByLabel('Transition').selectOption('Fade in');
  await choose(page, 'Object', 'Match');
  await expect(views(page).filter({ hasText: 'on air' })).toHaveCount(4);

  await press(page, 'Boats');
  await openItem(page, 'Boats').getByLabel('Length').fill('8');
  await page.getByLabel('Sort order').fill('9');
  await page.clock.pauseAt(await page.evaluate(() => Date.now() + 500));
  expect(await watch(page, 62)).toContain('Soup 5, Salad 5, Match 10, Boats 8, Soup 5');
  // Whatever was added and changed: the player has loaded each object once.
  const loads = (await door.requests()).filter((request) => request.includes('/appletobjects/details'));
  expect(loads).toHaveLength(4);
  await page.clock.resume();

  await save(page, 'The TV-channel has been saved');
  await press(page, 'Match');
  await openItem(page, 'Match').getByLabel('Length').fill('7');
  await page.getByRole('listitem').filter({ hasText: 'lunch' }).getByTitle('Delete').click();
  await page.getByRole('link', { name: 'Properties' }).click(); // one form: nothing is lost by it
  await expect(page.getByLabel('Name')).toHaveValue('Quay');
  await page.getByRole('link', { name: 'TV', exact: true }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Cancel' }).click();
  await save(page, 'The TV-channel has been saved');
  const changes = (await door.requests()).filter((request) => /^(POST|PUT|DELETE) .*tvchannelitems/.test(request));
  expect(changes.map((request) => request.split(' ')[0]).sort()).toEqual(['DELETE', 'POST', 'POST', 'POST', 'PUT']);

  await page.goto(`${addresses.app}#/bryggan/screen`);
  await expect(views(page).filter({ hasText: 'on air' })).toHaveCount(2);
  await page.clock.pauseAt(await page.evaluate(() => Date.now() + 500));
  expect(await watch(page, 38)).toContain('Match 7, Boats 8, Match 7');
});

test('who may only read a channel sees how it is made, and changes nothing', async ({
  page,
  addresses,
  door,
  signInAs,
}) => {
  const items = [{ appletObjectId: 901, appletId: 90, length: 12, transition: 5, sortOrder: 1 }];
  const channels = await putApplets(door, [{ name: 'Quay', items }]);
  await signInAs('omar');
  await page.goto(addresses.admin + channels);
  await expect(page.getByRole('button', { name: 'New TV-channel' })).toBeDisabled();
  await expect(page.getByTitle('Delete')).toBeDisabled();
  await page.getByRole('link', { name: 'Quay' }).click();
  await page.getByRole('button', { name: 'Boats' }).click();
  await expect(page.getByLabel('Length')).toHaveValue('12');
  for (const label of ['Applet', 'Length', 'Sort order', 'Transition']) {
    await expect(page.getByLabel(label, { exact: true })).toBeDisabled();
  }
  await expect(page.getByRole('button', { name: 'Add item' })).toBeDisabled();
  await expect(page.getByRole('button', { name: 'Save' })).toBeDisabled();
  await expect(page.getByText('You are missing permission to edit this TV-channel.')).toBeVisible();
});
