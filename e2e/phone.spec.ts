import { once } from 'node:events';
import { globSync, readFileSync } from 'node:fs';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { basename, dirname } from 'node:path';
import type { Page, Route } from '@playwright/test';
import { type Addresses, choosePerson, type Door, expect, test } from './fixtures.ts';

/** Starts the phone app. What the phone is and holds can be set before: see `PhoneState`. */
async function start(page: Page, { phone }: Addresses, state: Record<string, unknown> = {}): Promise<void> {
  await page.addInitScript((text) => {
    if (!localStorage.getItem('simulated-phone')) localStorage.setItem('simulated-phone', text);
  }, JSON.stringify(state));
  await page.goto(phone);
}
/** Does something to the phone from outside. */
async function press(page: Page, button: string, fields: Record<string, string> = {}): Promise<void> {
  const panel = page.locator('phone-simulator > details');
  await panel.locator('summary').click();
  for (const [label, text] of Object.entries(fields)) await panel.getByLabel(label).fill(text);
  await panel.getByRole('button', { name: button, exact: true }).click();
  await panel.locator('summary').click();
}
const asked = async (door: Door, path: string): Promise<number> =>
  (await door.requests()).filter((request) => request === `POST /api/${path}`).length;
const isRegistered = (door: Door) => expect.poll(() => asked(door, 'devices')).toBe(1);
const dialog = (page: Page) => page.getByRole('alertdialog');
const person = (page: Page) => page.getByRole('link', { name: 'Astrid Lund' });
const signIn = (page: Page) => page.getByRole('link', { name: 'Sign in' }).click();
/** Covers the app until there is something to see. */
const splashScreen = (page: Page) => page.locator('.splash-screen');
const signInPage = (page: Page) => page.frameLocator('simulated-page iframe');
const keychain = (page: Page) => page.evaluate(() => JSON.parse(localStorage.getItem('simulated-phone')!).keychain);

test('the phone registers once at its start, and opens the applet that it starts with', async ({
  page,
  addresses,
  door,
}) => {
  const startApplet = { name: 'Harbour', url: 'harbour', subscriptionId: 1, secondaryColor: '#123456' };
  await door.put({ devices: [{ uuid: 'simulated-phone', appId: 'com.example.velko', startApplet }] });
  await start(page, addresses);
  await expect(page).toHaveURL(/#\/harbour/);
  await expect(splashScreen(page)).toHaveCount(0);
  await expect(page.locator('.status-bar')).toHaveCSS('background-color', 'rgb(18, 52, 86)');
  await press(page, 'Resume');
  await expect.poll(() => asked(door, 'devices/validateappversion')).toBe(2);
  expect(await asked(door, 'devices')).toBe(1);
  await press(page, 'New push id');
  await expect.poll(() => asked(door, 'devices')).toBe(2);
});

for (const { name, appId, opens, covers } of [
  { name: 'the portal app opens its start page', appId: 'com.example.velko', opens: /#\/$/, covers: 0 },
  {
    name: "an applet's own app stays covered",
    appId: 'com.example.unknown',
    opens: /#\/loadingnativeapp$/,
    covers: 1,
  },
]) {
  test(`without an applet to start with, ${name}`, async ({ page, addresses, door }) => {
    await start(page, addresses, { appId });
    await isRegistered(door);
    await expect(page).toHaveURL(opens);
    await expect(splashScreen(page)).toHaveCount(covers);
  });
}

test('a push id that comes late leaves the person where they are by then', async ({ page, addresses, door }) => {
  await start(page, addresses);
  await isRegistered(door);
  await expect(page).toHaveURL(/#\/$/);
  await page.goto(`${addresses.phone}#/about`);
  await press(page, 'New push id');
  await expect.poll(() => asked(door, 'devices')).toBe(2);
  await press(page, 'Push', { Address: '' }); // by the time it is shown, the app would have gone to its start
  await expect(dialog(page)).toHaveAccessibleName('Today');
  await expect(page).toHaveURL(/#\/about$/);
});

test('a required update can be neither left nor forgotten', async ({ page, context, addresses, door }) => {
  await start(page, addresses, { appVersion: '1.0.0' });
  for (const _time of ['first', 'second']) {
    const store = context.waitForEvent('page');
    await dialog(page).getByRole('button', { name: 'Update now' }).click();
    await expect(await store).toHaveURL(/\/store$/);
  }
  await expect(dialog(page)).toContainText('Updating to the new version is required.');
  await press(page, 'Resume');
  await press(page, 'Push', { Address: '' }); // goes through the same loop: by now a check would have been asked for
  await expect(dialog(page)).toHaveAccessibleName('Today');
  expect(await asked(door, 'devices/validateappversion')).toBe(1);
  expect(await asked(door, 'devices')).toBe(0);
});

test('a failed version check is told, and made again when somebody asks for it or the app comes back', async ({
  page,
  addresses,
  door,
}) => {
  const told: string[] = [];
  page.on('dialog', (alert) => {
    told.push(alert.message());
    return alert.accept();
  });
  await page.route('**/validateappversion', (route) => route.abort(), { times: 1 });
  await start(page, addresses);
  await expect.poll(() => told).toEqual(['An error occured when validating app version: No contact with the server']);
  await expect(page.getByRole('heading', { name: 'Error' })).toBeVisible();
  expect(await asked(door, 'devices')).toBe(0);
  await page.getByRole('button', { name: 'Try again' }).click();
  await isRegistered(door);
  await expect(page).toHaveURL(/#\/$/);

  await page.route('**/validateappversion', (route) => route.abort(), { times: 1 });
  await page.goto('about:blank');
  await start(page, addresses);
  await expect(page.getByRole('heading', { name: 'Error' })).toBeVisible();
  await press(page, 'Resume');
  await expect(page).toHaveURL(/#\/$/);
});

test('newer code is installed only with the right signature', async ({ page, addresses, door }) => {
  const running = page.getByText('Running code');
  await start(page, addresses, { offer: 'forged' });
  await isRegistered(door);
  await expect(running).toContainText('as installed');
  await page.getByText('Simulated phone').click();
  await page.getByLabel('Code offered').selectOption('Rightly signed');
  await page.getByRole('button', { name: 'Resume' }).click();
  await expect(page.getByText('Downloading update...')).toBeVisible();
  await expect(running).toContainText('second');
});

test('newer code waits for the next start when something is written while it comes', async ({
  page,
  addresses,
  door,
}) => {
  await start(page, addresses);
  await isRegistered(door);
  await page.goto(`${addresses.phone}#/harbour-cafe/book-a-table`);
  const answer = page.getByLabel('Name', { exact: true });
  await expect(answer).toBeVisible();
  await page.getByText('Simulated phone').click();
  await page.getByLabel('Code offered').selectOption('Rightly signed');
  await page.getByRole('button', { name: 'Resume' }).click();
  await expect(page.getByText('Downloading update...')).toBeVisible();
  await answer.fill('Ada');
  await expect(page.getByText('Running code')).toContainText('second');
  await page.getByRole('button', { name: 'Push', exact: true }).click();
  await expect(dialog(page)).toHaveAccessibleName('Today');
  await expect(answer).toHaveValue('Ada');
});

test('push messages open routes and web pages, once the person agrees', async ({ page, addresses, door }) => {
  await start(page, addresses);
  await isRegistered(door);
  await press(page, 'Push', { Address: '' });
  await dialog(page).getByRole('button', { name: 'OK' }).click();
  await press(page, 'Push', { Address: 'lotsen' });
  await dialog(page).getByRole('button', { name: 'Cancel' }).click();
  await expect(page).toHaveURL(/#\/$/);
  // Names with "http" in them are routes all the same.
  await press(page, 'Push', { Address: 'harbour-cafe/http-for-beginners' });
  await dialog(page).getByRole('button', { name: 'Continue' }).click();
  await expect(page).toHaveURL(/^[^#]+#\/harbour-cafe\/http-for-beginners$/);
  await press(page, 'Push', { Address: `${addresses.services}store` });
  await dialog(page).getByRole('button', { name: 'Continue' }).click();
  await expect(page).toHaveURL(`${addresses.services}store`);
});

for (const { platform, link, opens } of [
  { platform: 'iOS', link: 'store?a=1&b=2.PDF', opens: 'store?a=1&b=2.PDF' },
  { platform: 'iOS', link: 'store', opens: 'store' },
  { platform: 'Android', link: 'store?a=1&b=2.PDF', opens: 'gview?embedded=true&url=' },
  { platform: 'Android', link: 'store', opens: null },
]) {
  const where = opens ? `opens "${opens}" over the app` : "opens in the phone's own browser";
  test(`on ${platform} the link "${link}" ${where}`, async ({ page, context, addresses, door }) => {
    const address = addresses.services + link;
    await start(page, addresses, { platform });
    await isRegistered(door);
    const outside = opens ? null : context.waitForEvent('page');
    await press(page, 'Open it as an applet does', { Link: address });
    if (outside) return expect(await outside).toHaveURL(address);
    const shown = opens!.endsWith('url=') ? opens + encodeURIComponent(address) : opens;
    await expect(page.locator('simulated-page iframe')).toHaveAttribute('src', `${addresses.services}${shown}`);
    await page.getByRole('button', { name: 'Close', exact: true }).click();
    await expect(page.locator('simulated-page')).toHaveCount(0);
  });
}

test("pages without an applet's colours open over the app too", async ({ page, addresses, door }) => {
  await start(page, addresses, { platform: 'iOS' });
  await isRegistered(door);
  await page.goto(`${addresses.phone}#/strandvik-guide/outside`);
  await page.getByTitle('Street view').first().click();
  await expect(page.locator('simulated-page')).toBeVisible();
});

test('a scanned code opens its applet', async ({ page, addresses, door }) => {
  await start(page, addresses);
  await isRegistered(door);
  for (const end of ['Cancel', 'Scan']) {
    await page.getByRole('link', { name: 'QR-reader', exact: true }).click();
    await page.getByLabel('Code before the camera').fill(`${addresses.app}lotsen`);
    await page.getByRole('button', { name: end }).click();
  }
  await expect(page).toHaveURL(/#\/lotsen/);
});

test('a person signs in and out in a window over the app, and the phone offers to know them again', async ({
  page,
  addresses,
}) => {
  const requested: string[] = [];
  page.on('request', (request) => requested.push(request.url()));
  await page.clock.install();
  await start(page, addresses);
  const isKnown = () => page.evaluate(() => localStorage.getItem('UseTouchIDAuthentication'));
  await signIn(page);
  await page.getByRole('button', { name: 'Cancel' }).click();
  await expect(page.locator('simulated-page')).toHaveCount(0);
  await signIn(page);
  await choosePerson(signInPage(page), 'Astrid Lund');
  await expect(person(page)).toBeVisible();
  expect(await isKnown()).toBeNull();
  await page.clock.fastForward(2000);
  await expect.poll(isKnown).toBe('true');

  await person(page).click();
  await page.getByRole('switch').uncheck();
  await page.getByRole('button', { name: 'Sign out' }).click();
  await expect(page.getByText('You are signed out')).toBeVisible();
  await expect(page.locator('simulated-page')).toHaveCount(0);
  await signIn(page);
  await choosePerson(signInPage(page), 'Astrid Lund');
  await expect(page.getByRole('switch')).not.toBeChecked();
  await page.clock.fastForward(2000);
  await expect.poll(isKnown).toBe('false');
  expect(requested.filter((address) => address.includes('id_token_hint'))).toEqual([]);
});

test('the keychain signs in whom the phone has verified', async ({ page, addresses }) => {
  await page.addInitScript(() => localStorage.setItem('UseTouchIDAuthentication', 'true'));
  await start(page, addresses);
  await signIn(page);
  await choosePerson(signInPage(page), 'Astrid Lund');
  await expect(person(page)).toBeVisible();
  const kept = await page.evaluate(() => Object.keys(sessionStorage));
  expect(kept.filter((key) => key.endsWith('VelkoCredentials'))).toEqual([]);

  for (const isOwner of [true, false]) {
    await page.goto(`${addresses.phone}#/user`);
    await person(page).click();
    await page.getByRole('button', { name: 'Sign out' }).click();
    await expect(page.getByText('You are signed out')).toBeVisible();
    await page.getByText('Simulated phone').click();
    await page.getByLabel('Its owner holds it').setChecked(isOwner);
    await page.getByText('Simulated phone').click();
    await signIn(page);
    if (isOwner) await expect(person(page)).toBeVisible();
  }
  const page2 = signInPage(page);
  await expect(page2.getByRole('link', { name: 'Astrid Lund' })).toBeVisible();
  const given = () => page2.locator('body').evaluate(() => ({ ...sessionStorage }));
  await expect.poll(given).toEqual({ UseVelkoCredentials: 'true' });
});

test('credentials reach the authorization server unchanged, and no other page of the sign-in', async ({
  page,
  addresses,
}) => {
  const credentials = JSON.stringify({ login: 'astrid', note: `"'\\\n</script>\${1}` });
  const overheard: string[] = [];
  await page.exposeFunction('hear', (message: string) => overheard.push(message));
  // The server first sends the person over a page of another origin, as it would for a sign-in that it leaves to others.
  const elsewhere = createServer(({ url }, response) =>
    response.setHeader('content-type', 'text/html')
      .end(`<a href="${decodeURIComponent(url!.slice(2))}">Go on</a><script>
      addEventListener('message', ({ data }) => hear(JSON.stringify(data)));
      parent.postMessage({ isLoaded: true }, '*');
    </script>`),
  ).listen(0, 'localhost');
  await once(elsewhere, 'listening');
  const { port } = elsewhere.address() as AddressInfo;
  const sendElsewhere = (route: Route) => {
    const location = `http://localhost:${port}/?${encodeURIComponent(route.request().url())}`;
    return route.fulfill({ status: 303, headers: { location } });
  };
  await page.route(/\/signin\/auth\?/, sendElsewhere, { times: 1 });
  await page.addInitScript(() => localStorage.setItem('UseTouchIDAuthentication', 'true'));
  await start(page, addresses, { keychain: { VelkoCredentials: credentials } });
  await signIn(page);
  await signInPage(page).getByRole('link', { name: 'Go on' }).click();
  await expect(person(page)).toBeVisible();
  expect(overheard).toEqual([]);
  await page.reload();
  expect(await keychain(page)).toEqual({ VelkoCredentials: credentials });
  elsewhere.close();
});

test('visitors can zoom the page in a browser, while the phone app keeps its size', async ({ page, addresses }) => {
  const viewport = page.locator('meta[name=viewport]');
  const fixed = /user-scalable=no/;
  await start(page, addresses);
  await expect(viewport).toHaveAttribute('content', fixed);
  await page.goto(addresses.app);
  await expect(viewport).not.toHaveAttribute('content', fixed);
});

test('the app for browsers holds nothing of the phone', async () => {
  const scripts = globSync(`${process.env['PROGRAMS'] ?? 'dist'}/{app,phone}/browser/*.js`);
  const withPhone = scripts.filter((script) =>
    /validateappversion|VelkoCredentials/.test(readFileSync(script, 'utf8')),
  );
  expect(new Set(withPhone.map((script) => basename(dirname(dirname(script)))))).toEqual(new Set(['phone']));
});
