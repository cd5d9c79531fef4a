import type { Page } from '@playwright/test';
import { choosePerson, expect, press, signOutElsewhere, test } from './fixtures.ts';

/** The app's own menu holds the way in, and then the person. */
const signIn = (page: Page) => page.getByRole('link', { name: 'Sign in' });
const person = (page: Page) => page.getByRole('link', { name: 'Elias Ek' });

test('signing out leaves nothing to the next person; a sign-in that begins or runs out takes nothing away', async ({
  page,
  context,
  door,
  addresses,
}) => {
  const signInAtOwnPage = async () => {
    await page.goto('#/user');
    await page.getByRole('button', { name: 'Sign in' }).click();
    await choosePerson(page, 'Elias Ek');
    await expect(person(page)).toBeVisible();
  };
  const shop = '#/harbour-cafe/shop';
  const mug = page.getByRole('button', { name: 'Enamel mug' });
  const cart = page.getByRole('button', { name: 'Shopping cart' });
  const report = '#/strandvik-guide/report';
  const street = page.getByLabel('Street or place');
  const chat = '#/north-bay-sports/chat';
  const name = page.getByPlaceholder('Enter your name');

  await page.goto(shop);
  await mug.click();
  await page.getByRole('button', { name: 'Buy' }).click();
  await signInAtOwnPage();
  await page.goto(report);
  await street.fill('Storgatan 5');
  await page.getByRole('button', { name: 'Save' }).click();
  await page.getByRole('button', { name: 'OK' }).click();
  await page.goto(chat);
  await name.fill('Elias');
  await page.getByRole('button', { name: 'Connect' }).click();
  await expect(name).toBeHidden();

  await signOutElsewhere(page, door, addresses); // as a night does, too
  await expect(signIn(page)).toBeVisible();
  await page.goto(report);
  await expect(street).toHaveValue('Storgatan 5');
  await page.goto(shop);
  await expect(cart).toBeVisible();

  const otherTab = await context.newPage();
  await otherTab.goto(chat);
  await expect(otherTab.getByPlaceholder('Write a message')).toBeVisible();
  await signInAtOwnPage();
  await page.getByRole('button', { name: 'Sign out' }).click();
  await expect(signIn(page)).toBeVisible();
  await expect(otherTab.getByPlaceholder('Enter your name')).toBeVisible();
  await page.goto(report);
  await expect(street).toHaveValue('');
  await page.goto(chat);
  await expect(name).toBeVisible();
  await page.goto(shop);
  await expect(mug).toBeVisible();
  await expect(cart).toBeHidden();
});

test('whoever signs out in one tab is signed out in all, also where the server can not tell', async ({
  context,
  addresses,
  signInAs,
}) => {
  const unchanged = `<script>addEventListener('message', ({ source, origin }) => source.postMessage('unchanged', origin))</script>`;
  await context.route('**/session/check', (route) => route.fulfill({ contentType: 'text/html', body: unchanged }));
  const open = async (address: string) => {
    const tab = await context.newPage();
    await tab.goto(address);
    return tab;
  };
  await signInAs('astrid');
  const [first, second] = [await open(addresses.admin), await open(addresses.admin)];
  await expect(second.getByTitle('Astrid Lund')).toBeVisible();
  await first.getByTitle('Astrid Lund').click();
  await first.getByText('Log out').click();
  await expect(second.getByText('Your sign-in has ended')).toBeVisible();

  const [one, elsewhere] = [await open(`${addresses.app}#/user`), await open(`${addresses.app}#/user`)];
  for (const tab of [one, elsewhere]) {
    await tab.getByRole('button', { name: 'Sign in' }).click();
    await expect(tab.getByRole('button', { name: 'Sign out' })).toBeVisible();
  }
  await elsewhere.goto(addresses.services);
  await one.getByRole('button', { name: 'Sign out' }).click();
  await expect(signIn(one)).toBeVisible();
  await elsewhere.goto(`${addresses.app}#/user`);
  await expect(signIn(elsewhere)).toBeVisible();
});

test('whoever stays for unsaved work when signing out can still save it', async ({
  page,
  context,
  addresses,
  door,
  signInAs,
}) => {
  await signInAs('astrid');
  const other = await context.newPage();
  await other.goto(addresses.admin);
  const guid = await door.putApplet({ language: 'sv-SE' });
  await page.goto(`${addresses.admin}#/applets/${guid}/settings/general`);
  await page.getByLabel('Name').fill('Båthuset');
  page.once('dialog', (question) => question.dismiss());
  await page.getByTitle('Astrid Lund').click();
  await page.getByText('Log out').click();
  await page.getByRole('button', { name: 'Save' }).click();
  await expect(page.getByText('The settings have been saved')).toBeVisible();
  await page.reload(); // which is no sign-out any more
  await expect(page.getByTitle('Astrid Lund')).toBeVisible();
  await expect(other.getByTitle('Astrid Lund')).toBeVisible();
  await expect(other.getByText('Your sign-in has ended')).toBeHidden();
});

test('whoever signs in after somebody else works in the subscription that they chose last, in each tab', async ({
  page,
  context,
  addresses,
  signInAs,
}) => {
  const choose = async (tab: Page) => {
    await tab.goto(`${addresses.admin}#/subscriptions`);
    await press(tab, 'Nordvik IF');
    await expect(tab.locator('.top-bar')).toContainText('Nordvik IF');
  };
  await signInAs('maj');
  await choose(page);
  await signInAs('astrid');
  await page.getByTitle('Maj Holm').click();
  await page.getByText('Log out').click();
  await expect(page.getByTitle('Astrid Lund')).toBeVisible();
  await choose(await context.newPage());
  await page.reload();
  await expect(page.locator('.top-bar')).toContainText('Nordvik IF');
});

test('a page that the browser has kept shows nothing of somebody who has signed out since', async ({
  page,
  signInAs,
}) => {
  await signInAs('elias');
  await page.goto('#/user');
  await page.getByRole('button', { name: 'Sign in' }).click();
  await expect(person(page)).toBeVisible();
  await page.evaluate(() => {
    localStorage.setItem('signedOut', '1'); // from another page of this tab, to which one has gone
    dispatchEvent(new PageTransitionEvent('pageshow', { persisted: true }));
  });
  await expect(signIn(page)).toBeVisible();
});

test('where frames of other sites get no cookies, people stay signed in', async ({ page, addresses }) => {
  const changed = `<script>addEventListener('message', ({ source, origin }) => source.postMessage('changed', origin))</script>`;
  await page.route('**/session/check', (route) => route.fulfill({ contentType: 'text/html', body: changed }));
  const refusal = page.waitForRequest(/oidc\.html/);
  await page.goto(`${addresses.app.replace('localhost', 'lotsen.localhost')}#/user`);
  await page.getByRole('button', { name: 'Logga in' }).click();
  await choosePerson(page, 'Elias Ek');
  await refusal;
  await expect(page.locator('iframe')).toHaveCount(0);
  await expect(page.getByRole('button', { name: 'Logga ut' })).toBeVisible();
});
