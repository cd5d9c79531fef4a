/*
 * Plays membership through the browser from both sides. In the first test one page buys a
 * subscription, makes an applet and invites somebody, while a second browser accepts the
 * invitation and later loses access. Both pages stay open together, so a change made on one is
 * checked on the other. The second test follows the counters for invitations and notifications as
 * items are dealt with. The steps within a test build on each other and cannot be reordered.
 */
import type { Page } from '@playwright/test';
import { choosePerson, expect, openBrowser, test } from './fixtures.ts';

const save = (page: Page) => page.getByRole('button', { name: 'Save' }).click();
/**
 * Works only while a single combobox is on the page, since a locator that matches several elements
 * makes the click fail.
 */
const choose = async (page: Page, option: string) => {
  await page.getByRole('combobox').click();
  await page.getByRole('option', { name: option }).click();
};

test('somebody subscribes and invites a newcomer, who builds applets until that is taken back', async ({
  browser,
  page,
  addresses,
  signInAs,
}) => {
  // Elias belongs to no subscription yet.
  await signInAs('elias');
  await page.goto(addresses.admin);
  await page.getByTitle('New subscription').click();
  const billing = {
    Name: 'Ek Snickeri',
    Address: 'Torget 1',
    'Zip code': '45231',
    City: 'Strandvik',
    Country: 'Sverige',
  };
  // Labels match by substring and without regard to case unless exact is set, so "Address" would
  // also find "E-mail address".
  for (const [name, text] of Object.entries(billing)) await page.getByLabel(name, { exact: true }).fill(text);
  await page.getByLabel('E-mail address').fill('elias@example.com');
  await choose(page, 'Yearly');
  await save(page);
  await expect(page).toHaveURL(/#\/applets$/);
  const topBar = page.getByTitle('Elias Ek');
  await expect(topBar).toContainText('Ek Snickeri');
  await page.getByTitle('New applet').click();
  await page.getByLabel('Name').fill('Bänkar');
  await page.getByRole('button', { name: 'Create' }).click();
  await expect(page.getByRole('button', { name: 'Bänkar' })).toBeVisible();

  await topBar.click();
  await page.getByRole('link', { name: 'Members' }).click();
  await page.getByTitle('Add member').click();
  await page.getByPlaceholder('Velko-ID').fill('signe@example.com');
  await page.getByRole('button', { name: 'Create' }).click();
  await page.getByLabel('Name').fill('Signe Ny');
  await choose(page, 'Applet administrator');
  await page.getByText('Send invitation now').click();
  await save(page);
  await expect(page.getByText('An invitation has been sent to signe@example.com')).toBeVisible();

  // The letter leads her to the sign-in page, and on to the question.
  const signe = await openBrowser(browser);
  // The invitation is picked up from the services' outbox, in a browser that shares nothing with
  // the inviting page.
  await signe.goto(`${addresses.services}outbox`);
  await signe.getByRole('link').first().click();
  await choosePerson(signe, 'Signe Ny');
  await expect(signe.getByRole('dialog')).toContainText('using the account Signe Ny (signe@example.com)');
  await signe.getByRole('button', { name: 'Continue' }).click();
  await signe.getByRole('button', { name: 'OK' }).click();
  await expect(signe.getByTitle('Signe Ny')).toContainText('Ek Snickeri');
  await expect(signe.getByText('Bänkar')).toBeVisible();

  await page.getByRole('link', { name: 'Members' }).click();
  // A locator is looked up again at each use, so the same one finds the entry to remove and later
  // proves that it is gone.
  const entry = page.getByRole('listitem').filter({ hasText: 'Signe Ny' });
  await entry.getByTitle('Remove').click();
  await page.getByRole('button', { name: 'OK' }).click();
  await expect(page.getByText('The member has been removed')).toBeVisible();
  await expect(entry).toHaveCount(0);
  // Going away and back without a reload makes her open page ask for the applets again after
  // access was withdrawn. Only the reload further down shows that she has no subscription left.
  await signe.getByTitle('Notifications').click();
  await expect(signe).toHaveURL(/#\/notifications$/);
  await signe.getByTitle('Applets').click();
  await expect(signe.getByText('This could not be fetched')).toBeVisible();
  await signe.reload();
  await expect(signe.getByText('No subscriptions found')).toBeVisible();
});

test('an accepted invitation and a read message are counted at once', async ({ page, addresses, signInAs }) => {
  await signInAs('omar');
  await page.goto(addresses.admin);
  await page.getByTitle('Invitations').click();
  await expect(page.getByTitle('Invitations')).toContainText('2');
  await page.getByTitle('Rows').click();
  // Two invitations are listed, so the button is sought inside one entry. Once that is accepted, a
  // single "Decline" remains and needs no such filter.
  const invitation = page.getByRole('listitem').filter({ hasText: 'Nordvik IF' });
  await invitation.getByRole('button', { name: 'Accept', exact: true }).click();
  await expect(page.getByTitle('Invitations')).toContainText('1');
  await page.getByRole('button', { name: 'Decline' }).click();
  await expect(page.getByText('No invitations found')).toBeVisible();
  // The counter goes from 2 to 1 to nothing: at zero it is hidden, not shown as 0.
  await expect(page.getByTitle('Invitations')).toBeHidden();
  await page.getByTitle('Omar Haddad').click();
  await page.getByRole('link', { name: 'Change subscription' }).click();
  await page.getByRole('button', { name: 'Nordvik IF' }).click();
  await page.getByTitle('Applets').click();
  await expect(page.getByTitle('Omar Haddad')).toContainText('Nordvik IF');

  await signInAs('astrid');
  await page.context().clearCookies({ name: /session/ });
  // The added query gives a different document address, so the app starts afresh for the new
  // person instead of merely changing its hash.
  await page.goto(`${addresses.admin}?again`);
  const notifications = page.getByTitle('Notifications');
  await expect(notifications).toHaveAccessibleName('Notifications 2');
  await notifications.click();
  await page.getByRole('link', { name: 'Ny funktion' }).click();
  await expect(notifications).toContainText('1');
  // The count must hold twice: straight after reading, and when it is built anew from a fresh
  // load.
  await page.reload();
  await expect(notifications).toContainText('1');
});
