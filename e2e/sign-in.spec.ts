import type { Page } from '@playwright/test';
import { choosePerson, type Door, expect, test } from './fixtures.ts';

const stored = (page: Page) =>
  page.evaluate(() => {
    const key = Object.keys(sessionStorage).find((name) => name.startsWith('oidc.user:'));
    return key ? JSON.parse(sessionStorage.getItem(key)!) : null;
  });

/** Changes the answer on its way from the authorization server to the page. */
async function tamper(page: Page, change: (answer: URLSearchParams) => void): Promise<void> {
  // Playwright shows a handler only the first request of a chain of redirects, so this one follows the chain itself.
  await page.route(/\/interaction\/.*login=/, async (route) => {
    const resume = (await route.fetch({ maxRedirects: 0 })).headers()['location']!;
    const response = await page.request.get(resume, { maxRedirects: 0 });
    const [address, fragment] = response.headers()['location']!.split('#');
    const answer = new URLSearchParams(fragment);
    change(answer);
    await route.fulfill({ status: 303, headers: { location: `${address}#${answer}` } });
  });
}
function withSubject(sub: string) {
  return (answer: URLSearchParams) => {
    const [header, payload, signature] = answer.get('id_token')!.split('.');
    const claims = { ...JSON.parse(Buffer.from(payload!, 'base64url').toString()), sub };
    const forged = Buffer.from(JSON.stringify(claims)).toString('base64url');
    answer.set('id_token', [header, forged, signature].join('.'));
  };
}

/** The app's own menu holds the way in, and then the person. */
const signIn = (page: Page) => page.getByRole('link', { name: 'Sign in' });
const person = (page: Page) => page.getByRole('link', { name: 'Elias Ek' });

test('the admin signs in and back to the page that was asked for, its query included', async ({ page, addresses }) => {
  const requested: string[] = [];
  page.on('request', (request) => requested.push(request.url()));
  await page.goto(`${addresses.admin}#/subscriptions?view=all`);
  await choosePerson(page, 'Astrid Lund');
  await expect(page).toHaveURL(`${addresses.admin}#/subscriptions?view=all`);
  await expect(page.getByTitle('Astrid Lund')).toContainText('Strandviks Krog AB');
  await page.goto(`${addresses.admin}#/applets`);
  await page.reload();
  await expect(page.getByRole('button', { name: 'New applet' })).toBeVisible();
  await page.goBack(); // past the page that was left for the sign-in
  await expect(page).toHaveURL(`${addresses.admin}#/subscriptions?view=all`);
  await expect(page.getByTitle('Astrid Lund')).toBeVisible();
  expect(requested.filter((address) => /id_token=|access_token=|id_token_hint=/.test(address))).toEqual([]);

  await page.getByTitle('Astrid Lund').click();
  await page.getByText('Log out').click();
  await expect(page.getByRole('heading', { name: 'Sign in' })).toBeVisible();
});

test('a member lands on the applets, a person without a subscription on the subscriptions', async ({
  page,
  addresses,
  signInAs,
}) => {
  await signInAs('astrid');
  await page.goto(addresses.admin);
  await expect(page).toHaveURL(/#\/applets$/);

  await page.getByTitle('Astrid Lund').click();
  await page.getByText('Change subscription').click();
  await page.getByRole('button', { name: 'Nordvik IF' }).click();
  await expect(page.getByTitle('Astrid Lund')).toContainText('Nordvik IF');
  await page.reload();
  await expect(page.getByTitle('Astrid Lund')).toContainText('Nordvik IF');

  // The same browser, another person: the membership last worked as was not theirs.
  await signInAs('elias');
  await page.context().clearCookies({ name: /session/ });
  await page.goto(`${addresses.admin}?again`);
  await expect(page.getByText('No subscriptions found')).toBeVisible();
  await expect(page.getByTitle('Elias Ek')).not.toContainText('Nordvik IF');
});

test('the admin tells why a sign-in ends too early, and goes on with the next try', async ({
  page,
  addresses,
  signInAs,
}) => {
  await signInAs('astrid');
  const answers = [{ status: 503, body: 'Down for a moment' }, { json: null }];
  await page.route('**/api/users/authorize', (route) => {
    const answer = answers.shift();
    return answer ? route.fulfill(answer) : route.continue();
  });
  await page.goto(`${addresses.admin}#/subscriptions`);
  await expect(page.getByText('Down for a moment')).toBeVisible();
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect(page.getByText('There is no account for you here.')).toBeVisible();
  await signInAs('maj');
  await page.getByRole('button', { name: 'Sign in again' }).click();
  await expect(page.getByTitle('Maj Holm')).toBeVisible();
  await expect(page).toHaveURL(`${addresses.admin}#/subscriptions`);
});

test('a sign-in leads on also when its page is loaded again meanwhile; until then the top bar rests', async ({
  page,
  addresses,
  signInAs,
}) => {
  await signInAs('astrid');
  await page.goto(addresses.admin);
  await expect(page.getByTitle('Astrid Lund')).toBeVisible();
  const answer = Promise.withResolvers<void>();
  await page.route('**/api/users/authorize', async (route) => {
    await answer.promise;
    await route.continue();
  });
  for (let time = 0; time < 2; time++) {
    await page.reload();
    await expect(page.locator('topnavbar')).toHaveAttribute('inert');
  }
  answer.resolve();
  await page.getByTitle('Notifications').click();
  await expect(page).toHaveURL(/#\/notifications$/);
  await expect(page.getByRole('heading', { name: 'Notifications' })).toBeVisible();
});

test('the app signs in and out, and a reload keeps the person', async ({ page }) => {
  const messages: string[] = [];
  page.on('console', (message) => message.type() !== 'log' && messages.push(message.text()));
  page.on('pageerror', (error) => messages.push(error.message));
  await page.goto('');
  await page.getByRole('link', { name: 'Sign in' }).click();
  await choosePerson(page, 'Elias Ek');
  await expect(person(page)).toBeVisible();
  expect(await page.evaluate(() => location.href + JSON.stringify(history.state))).not.toContain('token');
  await page.reload();
  await expect(person(page)).toBeVisible();
  await page.getByRole('link', { name: 'Elias Ek' }).click();
  await page.getByRole('button', { name: 'Sign out' }).click();
  await expect(page.getByRole('link', { name: 'Sign in' })).toBeVisible();
  expect(await stored(page)).toBeNull();
  expect(messages).toEqual([]);
});

for (const { name, change, reason } of [
  { name: 'a changed claim (signature)', change: withSubject('astrid'), reason: 'signature verification failed' },
  {
    name: 'another access token (at_hash)',
    change: (answer: URLSearchParams) => answer.set('access_token', 'stolen'),
    reason: 'Wrong at_hash',
  },
  { name: 'another state', change: (answer: URLSearchParams) => answer.set('state', 'x'), reason: 'Unknown state' },
]) {
  test(`refused and told: ${name}`, async ({ page, addresses }) => {
    await tamper(page, change);
    await page.goto(`${addresses.admin}#/subscriptions`);
    await choosePerson(page, 'Elias Ek');
    await expect(page.getByText(reason)).toBeVisible();
    expect(await stored(page)).toBeNull();
    await page.unrouteAll();
    await page.getByRole('button', { name: 'Sign in again' }).click();
    await expect(page.getByTitle('Elias Ek')).toBeVisible();
    await expect(page).toHaveURL(/#\/subscriptions$/);
  });
}

test('refused and told: the answer to another request (nonce), and a cancelled sign-in', async ({ page }) => {
  // An answer that is rightly signed, but was asked for with another nonce.
  await page.route(
    /\/auth\?/,
    (route) => {
      const url = new URL(route.request().url());
      url.searchParams.set('nonce', 'attacker');
      return route.fulfill({ status: 303, headers: { location: url.href.replace('/auth?', '/auth?replayed&') } });
    },
    { times: 1 },
  );
  await page.goto('');
  await page.getByRole('link', { name: 'Sign in' }).click();
  await choosePerson(page, 'Elias Ek');
  await expect(page.getByText('Wrong nonce')).toBeVisible();
  await page.context().clearCookies();
  await page.getByRole('button', { name: 'Sign in again' }).click();
  await page.getByRole('link', { name: 'Cancel' }).click();
  await expect(page.getByText('The sign-in was cancelled.')).toBeVisible();
  await page.getByRole('button', { name: 'Go on without signing in' }).click();
  await expect(page.getByRole('link', { name: 'Sign in' })).toBeVisible();
});

const ended = (page: Page) => page.getByText('Your sign-in has ended');

test('tokens are renewed in silence; at their end the page stays and offers a new sign-in', async ({ page, door }) => {
  await page.clock.install();
  await page.goto('');
  await signIn(page).click();
  await choosePerson(page, 'Elias Ek');
  await expect(person(page)).toBeVisible();
  await page.reload();
  await expect(person(page)).toBeVisible();
  await page.route(/\/chunk-[^/]+\.js$/, (route) => route.abort()); // a release has taken their place
  const first = await stored(page);
  await page.clock.fastForward('59:01');
  await expect.poll(async () => (await stored(page)).access_token).not.toBe(first.access_token);
  const second = await stored(page);
  expect(second.expires_at).toBeGreaterThan(first.expires_at + 3000);
  expect((await door.requests()).filter((request) => request.includes('token'))).toEqual([]);

  await door.endSignIns();
  await page.clock.fastForward('01:00:01');
  await expect(ended(page)).toBeVisible();
  await expect(person(page)).toBeVisible();
  await page.getByRole('button', { name: 'Go on without' }).click();
  await expect(signIn(page)).toBeVisible();
  await expect(ended(page)).toBeHidden();
});

test('public pages stay readable when the sign-in has ended, and it comes back over them', async ({ page, door }) => {
  await page.goto('');
  await signIn(page).click();
  await choosePerson(page, 'Elias Ek');
  await expect(person(page)).toBeVisible();
  await door.endSignIns();
  await page.goto('#/harbour-cafe/menu');
  await expect(page.getByRole('heading', { name: 'Menu', exact: true })).toBeVisible();
  await expect(ended(page)).toBeVisible();

  const opened = page.waitForEvent('popup');
  await page.getByRole('button', { name: 'Sign in again' }).click();
  await choosePerson(await opened, 'Elias Ek');
  await expect(ended(page)).toBeHidden();
  await expect(page.getByRole('heading', { name: 'Menu', exact: true })).toBeVisible();
});

test('the app knows a person again whose token has expired meanwhile', async ({ page }) => {
  const night = 10 * 3600_000;
  await page.clock.install({ time: Date.now() - night });
  await page.goto('');
  await signIn(page).click();
  await choosePerson(page, 'Elias Ek');
  await expect(person(page)).toBeVisible();
  const first = await stored(page);
  await page.clock.setSystemTime(Date.now()); // no timer runs, as in a tab that the browser has put away
  await page.reload();
  await expect.poll(async () => (await stored(page)).access_token).not.toBe(first.access_token);
  await expect(person(page)).toBeVisible();
  await expect(ended(page)).toBeHidden();
});

test('a second tab leaves the first one signed in', async ({ page, context, addresses, signInAs }) => {
  await signInAs('astrid');
  await page.goto(addresses.admin);
  await expect(page.getByTitle('Astrid Lund')).toBeVisible();
  const second = await context.newPage();
  await second.goto(addresses.admin);
  await expect(second.getByTitle('Astrid Lund')).toBeVisible();

  const refused: string[] = [];
  page.on('response', (response) => response.status() === 401 && refused.push(response.url()));
  await page.getByRole('link', { name: 'Café Lotsen' }).click();
  await expect(page).toHaveURL(/applets\/.+/);
  await expect(page.locator('.applet-switch')).toContainText('Café Lotsen');
  expect(refused).toEqual([]);
});

/** Opens an applet's general settings, and changes its name without saving. */
async function typeName(page: Page, admin: string, door: Door): Promise<void> {
  const guid = await door.putApplet({ language: 'sv-SE' });
  await page.goto(`${admin}#/applets/${guid}/settings/general`);
  await page.getByLabel('Name').fill('Båthuset');
}

test('what was typed is saved once the same person has signed in again', async ({
  page,
  addresses,
  door,
  signInAs,
}) => {
  await signInAs('astrid');
  await typeName(page, addresses.admin, door);
  await door.endSignIns();
  await page.context().clearCookies({ name: 'sample-person' });
  await page.getByRole('button', { name: 'Save' }).click();
  const again = async (name: string) => {
    const opened = page.waitForEvent('popup');
    await page.getByRole('button', { name: 'Sign in again' }).click();
    await choosePerson(await opened, name);
  };
  await again('Omar Haddad');
  await expect(page.getByText('Another person is signed in there')).toBeVisible();
  await again('Astrid Lund');
  await expect(page.getByText('The settings have been saved')).toBeVisible();
  await expect(page.getByLabel('Name')).toHaveValue('Båthuset');
});

test('a computer wakes up with what was typed, and saves it', async ({ page, addresses, door, signInAs }) => {
  const night = 10 * 3600_000;
  await page.clock.install({ time: Date.now() - night });
  await signInAs('astrid');
  await typeName(page, addresses.admin, door);
  await page.clock.fastForward(night);
  await page.getByRole('button', { name: 'Save' }).click();
  await expect(page.getByText('The settings have been saved')).toBeVisible();
  await expect(ended(page)).toBeHidden();
});

test('a browser that keeps no data shows public pages, and is told why nobody can sign in', async ({ page }) => {
  await page.addInitScript(() => {
    const get = () => {
      throw new DOMException('Access is denied', 'SecurityError');
    };
    for (const name of ['localStorage', 'sessionStorage']) Object.defineProperty(window, name, { get });
  });
  await page.goto('#/harbour-cafe/today');
  await expect(page.getByRole('heading', { name: 'Lunch on the quay' })).toBeVisible();
  await page.goto('#/');
  await signIn(page).click();
  await expect(page.getByText('Your browser keeps no data for this page')).toBeVisible();
  await page.getByRole('button', { name: 'Go on without signing in' }).click();
  await expect(signIn(page)).toBeVisible();
});

test('signing out in one program is noticed by the other', async ({ page, context, addresses }) => {
  await page.goto('');
  await signIn(page).click();
  await choosePerson(page, 'Elias Ek');
  await expect(person(page)).toBeVisible();
  const admin = await context.newPage();
  await admin.goto(addresses.admin);
  await expect(admin.getByText('No subscriptions found')).toBeVisible(); // its menus close when a page opens
  await admin.getByTitle('Elias Ek').click();
  await admin.getByText('Log out').click();
  await expect(signIn(page)).toBeVisible();

  await choosePerson(admin, 'Elias Ek');
  await expect(admin.getByTitle('Elias Ek')).toBeVisible();
  await signIn(page).click();
  await person(page).click();
  await page.getByRole('button', { name: 'Sign out' }).click();
  await expect(ended(admin)).toBeVisible();
});

test('a new session of the same person goes on quietly', async ({ page, context, addresses }) => {
  await page.goto('');
  await signIn(page).click();
  await choosePerson(page, 'Elias Ek');
  await expect(person(page)).toBeVisible();
  const first = await stored(page);
  // As if the person had signed out and in again in another tab since the page last looked.
  await context.addCookies([
    { name: `state_${new URL(addresses.services).port}`, value: 'new', url: addresses.services },
  ]);
  await expect.poll(async () => (await stored(page))?.access_token).not.toBe(first.access_token);
  await expect(person(page)).toBeVisible();
  expect((await stored(page)).profile).toEqual(first.profile);
});

test("a customer's own domain signs in too", async ({ page, addresses }) => {
  const own = addresses.app.replace('localhost', 'lotsen.localhost');
  await page.goto(`${own}#/user`);
  await page.getByRole('button', { name: 'Logga in' }).click();
  await choosePerson(page, 'Elias Ek');
  await expect(page).toHaveURL(`${own}#/user`);
  await expect(page.getByRole('heading', { name: 'Elias Ek' })).toBeVisible();
});

test("in another page's frame people sign in and out in a window over it", async ({ page, addresses }) => {
  await page.goto(`${addresses.services}outbox`);
  await page.setContent(`<iframe src="${addresses.app}#/user" width="900" height="600"></iframe>`);
  const frame = page.frameLocator('iframe');
  const server = page.waitForEvent('popup');
  await frame.getByRole('button', { name: 'Sign in' }).click();
  await choosePerson(await server, 'Elias Ek');
  await expect(frame.getByRole('heading', { name: 'Elias Ek' })).toBeVisible();
  await frame.getByRole('button', { name: 'Sign out' }).click();
  await expect(frame.getByText('You are signed out')).toBeVisible();
});

test('whatever has become of what the browser keeps, pages open and sign in', async ({ page, addresses, signInAs }) => {
  await signInAs('astrid');
  for (const [address, shown] of [
    [`${addresses.app}#/harbour-cafe/shop`, 'Enamel mug'],
    [`${addresses.admin}#/applets`, 'Nordvik IF'],
  ] as const) {
    await page.goto(address);
    await expect(page.getByText(shown).first()).toBeVisible();
    for (const junk of ['{', '5']) {
      await page.evaluate((junk) => {
        localStorage.setItem('appletViews', junk);
        for (const store of [localStorage, sessionStorage]) {
          for (const key of Object.keys(store)) store.setItem(key, junk);
        }
      }, junk);
      await page.reload();
      await expect(page.getByText(shown).first()).toBeVisible();
    }
  }
});
