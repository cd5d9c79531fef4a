import type { Page } from '@playwright/test';
import { type Door, expect, test } from './fixtures.ts';

const plugin = (name: string, url: string, channelTypes: string, memberPermissions: object[] = []) => ({
  memberPermissions,
  plugin: {
    ...{ name, url, selector: 'promotion', icon: 'fa-bullhorn', isForApplet: true },
    settings: JSON.stringify({ channelTypes }),
  },
});
const twitter = { appletMessageChannelId: 801, messageChannelId: 4, name: 'bryggan' };

/** An applet with both promotion plug-ins, and what Omar may do on the one for social media. */
async function putApplet(door: Door, more: object = {}, omar: object[] = []): Promise<void> {
  const plugins = [plugin('Apps', 'apps', 'apps'), plugin('Social media', 'social', 'socialmedia', omar)];
  const applet = { appletId: 801, appletGuid: 'a-8', subscriptionId: 1, name: 'Bryggan', url: 'bryggan' };
  await door.put({ applets: [{ ...applet, plugins, memberPermissions: omar, ...more }] });
}

const connectButton = (page: Page) => page.getByTitle('Connect a social media account');
/** Leaves for a network's page, and comes back with what is chosen there. */
async function askNetwork(page: Page, channel: string, answer: string): Promise<void> {
  await connectButton(page).click();
  await page.getByRole('button', { name: channel }).click();
  await expect(page.getByRole('heading', { name: channel.split(' ')[0] })).toBeVisible();
  await page.getByRole('link', { name: answer }).click();
  await expect(page).toHaveURL(/social\/connect$/); // nothing of the answer stays in the address
}

test('accounts on four networks are connected, written to and disconnected', async ({
  page,
  addresses,
  door,
  signInAs,
}) => {
  await putApplet(door);
  await signInAs('astrid');
  await page.goto(`${addresses.admin}#/applets/a-8/social/connect`);
  await expect(page.getByText('No accounts found')).toBeVisible();
  const entry = (name: string) => page.getByRole('listitem').filter({ hasText: name });

  await askNetwork(page, 'Facebook page', 'Astrid Lund');
  await page.getByRole('dialog').getByRole('button', { name: 'Strandviks regatta' }).click();
  await expect(entry('Strandviks regatta')).toBeVisible();
  await askNetwork(page, 'Google+ user', 'Elias Ek');
  await expect(entry('Elias Ek')).toBeVisible();
  await askNetwork(page, 'Twitter', 'Astrid Lund');
  await expect(entry('lotsencafe')).toBeVisible();
  await askNetwork(page, 'LinkedIn page', 'Elias Ek');
  await expect(page.getByRole('dialog')).toContainText('No pages found.');
  await page.getByRole('dialog').getByRole('button', { name: 'Close' }).click();
  await askNetwork(page, 'LinkedIn user', 'Cancel');
  await expect(connectButton(page)).toBeEnabled();
  await expect(page.getByRole('listitem')).toHaveCount(3);

  await page.getByRole('link', { name: 'Social media' }).click();
  await page.getByTitle('New message').click();
  for (const name of ['Strandviks regatta', 'lotsencafe']) await page.getByRole('checkbox', { name }).check();
  await page.getByLabel('Subject').fill('Crayfish on Friday');
  await page.getByLabel('Content').fill('Twenty tables on the quay.');
  await page.getByRole('button', { name: 'Save' }).click();
  await expect(entry('Crayfish on Friday')).toHaveCount(2);
  await page.goto(`${addresses.admin}#/applets/a-8/apps`);
  await expect(page.getByText('No messages found')).toBeVisible();

  await page.goto(`${addresses.admin}#/applets/a-8/social/connect`);
  await entry('lotsencafe').getByTitle('Disconnect').click();
  await page.getByRole('button', { name: 'OK' }).click();
  await expect(page.getByText('The account has been disconnected')).toBeVisible();
  await expect(entry('lotsencafe')).toHaveCount(0);
  await expect(entry('Strandviks regatta')).toBeVisible();
});

test('a link with somebody else’s account in it connects nothing', async ({ page, addresses, door, signInAs }) => {
  await putApplet(door, { messageChannels: [twitter] });
  await signInAs('astrid');
  const route = encodeURIComponent('applets/a-8/social/connect');
  for (const answer of ['oauth_token=T&oauth_verifier=V', 'code=C&state=facebook_user_0.5']) {
    await page.goto(`${addresses.admin}?postLoginUrl=${route}&${answer}`);
    await expect(page.getByRole('listitem')).toHaveText(/bryggan/);
    await expect(connectButton(page)).toBeEnabled();
    await expect(page).toHaveURL(/social\/connect$/);
  }
  expect((await door.requests()).join()).not.toContain('authtokenexchanger');
});

test('a refused message stays as it was typed', async ({ page, addresses, door, signInAs }) => {
  const omar = { appletPluginSubscriptionMemberPermissionId: 801, subscriptionMemberId: 2, read: true };
  await putApplet(door, { messageChannels: [twitter] }, [{ ...omar, create: true }]);
  await signInAs('omar');
  await page.goto(`${addresses.admin}#/applets/a-8/social/messages/create`);
  await page.getByRole('checkbox', { name: 'bryggan' }).check();
  await page.getByLabel('Subject').fill('Soup');
  await page.getByLabel('Content').fill('Hot, and on the quay.');
  await door.put({ appletpluginsubscriptionmemberpermissions: [omar] }); // his right is taken back meanwhile
  await page.getByRole('button', { name: 'Save' }).click();
  await expect(page.getByText('You have no right to do this')).toBeVisible();
  await expect(page.getByLabel('Subject')).toHaveValue('Soup');
  await expect(page.getByRole('checkbox', { name: 'bryggan' })).toBeChecked();
});
