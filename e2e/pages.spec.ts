import type { Page } from '@playwright/test';
import { choosePerson, expect, findApplet, save, test } from './fixtures.ts';

const shop = {
  name: 'Shop',
  url: 'shop',
  subscriptionId: 2,
  language: 'en-GB',
  portal: { publishOnWeb: true, publishInApp: true },
  objects: [
    { name: 'Home', url: 'home' },
    { name: 'Members', url: 'members', allowAnonymousAccess: false },
    { name: 'Draft', url: 'draft', isPublished: false },
  ],
};
/** The backend fails at the next request for this path. */
const breakOnce = (page: Page, path: string) =>
  page.route(`**/api/${path}*`, (route) => route.fulfill({ status: 500 }), { times: 1 });

async function signIn(page: Page): Promise<void> {
  await page.goto('#/user');
  await page.getByRole('button', { name: 'Sign in' }).click();
  await expect(page.getByRole('button', { name: 'Sign out' })).toBeVisible();
}

for (const { state, address, heading, wayOn } of [
  { state: 'refused', address: '#/shop/members', heading: 'Unauthorized', wayOn: 'To the start page' },
  { state: 'not found', address: '#/shop/nothing', heading: 'Not found', wayOn: 'To the start page' },
  { state: 'unpublished', address: '#/shop/draft', heading: 'Unpublished', wayOn: 'To the start page' },
  { state: 'no such applet', address: '#/nothing', heading: 'Not found', wayOn: 'To the start page' },
  { state: 'dots, which lead up a path', address: '#/..', heading: 'Not found', wayOn: 'To the start page' },
  { state: 'more than an applet and its object', address: '#/a/b/c', heading: 'Not found', wayOn: 'To the start page' },
]) {
  test(`tells why there is nothing to see, at the unchanged address, and leads on: ${state}`, async ({
    page,
    door,
    signInAs,
  }) => {
    await door.put({ applets: [shop] });
    await signInAs('elias');
    await signIn(page);
    await page.goto(address);
    await expect(page.getByRole('heading', { name: heading })).toBeVisible();
    expect(new URL(page.url()).hash).toBe(address);
    await page.getByRole('link', { name: wayOn }).click();
    await expect(page.getByRole('heading', { name: heading })).toBeHidden();
  });
}

for (const address of ['#/..', '#/shop/..']) {
  test(`opened at ${address}, the app asks for nothing and finds nothing`, async ({ page, door }) => {
    await page.goto(address);
    await expect(page.getByRole('heading', { name: 'Not found' })).toBeVisible();
    expect((await door.requests()).filter((request) => /api\/applet(object)?s\//.test(request))).toEqual([]);
  });
}

test('a sign-in from a refused page returns to it', async ({ page, door }) => {
  await door.put({ applets: [shop] });
  await page.goto('#/shop/members');
  await expect(page.getByRole('heading', { name: 'Unauthorized' })).toBeVisible();
  await page.getByRole('button', { name: 'Sign in' }).click();
  await choosePerson(page, 'Maj Holm');
  await expect(page).toHaveTitle('Members');
  await expect(page).toHaveURL(/#\/shop\/members$/);
});

test('a sign-in leads where the address asked for', async ({ page, door }) => {
  await door.put({ applets: [shop] });
  await page.goto('?redirectUrl=shop/members');
  await page.getByRole('link', { name: 'Sign in' }).click();
  await choosePerson(page, 'Maj Holm');
  await expect(page).toHaveURL(/#\/shop\/members$/);
});

test('a web page in place of an answer is an error', async ({ page, door }) => {
  await door.put({ applets: [shop] });
  const hotel = { contentType: 'text/html', body: '<html>Welcome to our hotel</html>' };
  await page.route('**/api/applets/details/**', (route) => route.fulfill(hotel));
  await page.goto('#/shop/home');
  await expect(page.getByRole('heading', { name: 'Error' })).toBeVisible();
});

test('a broken page is reported with its address and the failure, and opens when it is asked for again', async ({
  page,
  door,
}) => {
  await door.put({ applets: [shop] });
  await breakOnce(page, 'appletobjects/details/');
  await page.goto('#/shop/home');
  const report = page.getByRole('link', { name: 'Report error' });
  const mail = new URL((await report.getAttribute('href'))!);
  expect(mail.searchParams.get('body')).toContain(`Url: ${page.url()}\r\nError: 500 Internal Server Error\r\n`);
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect(page).toHaveTitle('Home');
});

test('a page whose code cannot be downloaded says so', async ({ page }) => {
  await page.goto('');
  await page.route('**/*.js', (route) => route.abort());
  await page.getByRole('link', { name: 'Nordvik IF' }).click();
  await expect(page.getByText('Please make sure you are online and try again')).toBeVisible();
});

test('the start page finds applets, and says when there are none or they could not be fetched', async ({
  page,
  door,
}) => {
  await door.putApplet({ name: '🌻 Solrosen', url: 'solrosen', portal: { publishOnWeb: true } });
  await breakOnce(page, 'applets');
  await page.goto('');
  await page.getByRole('button', { name: 'Try again' }).click();
  const cards = page.getByRole('article');
  await expect(page.getByRole('link', { name: 'Café Lotsen' })).toHaveAttribute('href', /^http:\/\/lotsen\.localhost/);
  await expect(cards.filter({ hasText: 'Solrosen' }).locator('.initial')).toHaveText('🌻'); // it has no picture

  const search = page.getByRole('searchbox', { name: 'Search' });
  for (const term of ['a/b?c#d', 'nordvik']) {
    await search.fill(term);
    await page.getByRole('button', { name: 'Search' }).click();
    if (term === 'nordvik') await expect(cards).toHaveCount(1);
    else await expect(page.getByText('No applets found')).toBeVisible();
  }
  await page.getByRole('link', { name: 'Nordvik IF' }).click();
  await expect(page).toHaveURL(/#\/nordvik$/);
  await page.goBack();
  await expect(page).toHaveTitle('Velko');
  await expect(page.getByRole('heading', { name: 'Welcome to Velko' })).toBeVisible();
});

test('invitations are answered one by one, and their texts run nothing', async ({ page, door, signInAs }) => {
  const aboutText = '<b>Come</b><img src="x" onerror="document.title=1">';
  const invite = (name: string, day: number) => ({
    applet: { name, subscriptionId: 2, portal: { aboutText } },
    userId: 4,
    invitorId: 3,
    invitationDate: `2026-01-0${day}T12:00:00Z`,
  });
  await door.put({ appletusers: [invite('Older', 1), invite('Newer', 2)] });
  await signInAs('elias');
  await page.goto('#/invitations'); // signs in by itself, and comes back
  const cards = page.getByRole('article').filter({ hasText: /Older|Newer/ });
  await expect(cards).toContainText(['Newer', 'Older']);
  await expect(cards.first()).toContainText(/Publisher: Nordvik IF.*Invited by: Maj Holm.*Come/);
  await expect(page.locator('[onerror]')).toHaveCount(0);

  await cards.first().getByRole('button', { name: 'Accept' }).click();
  await expect(page.getByText('The invitation has been accepted')).toBeVisible();
  await cards.first().getByRole('button', { name: 'Decline' }).click();
  await expect(page.getByText('The invitation has been declined')).toBeVisible();
  await expect(cards).toHaveCount(0);
});

test('an applet tells about itself what its members have written, in its own frame', async ({
  page,
  context,
  addresses,
  signInAs,
}) => {
  await signInAs('astrid');
  const admin = await context.newPage();
  const guid = await findApplet(admin, addresses, 'harbour-cafe');
  await admin.goto(`${addresses.admin}#/applets/${guid}/publishing/publishing-portal/general`);
  await admin.getByLabel('About').fill('Soup since 1924');
  await save(admin, 'The portal settings has been saved');

  const requests: string[] = [];
  page.on('request', (request) => requests.push(`${request.url()} ${request.postData()}`));
  const asked = (part: string) => requests.filter((request) => request.includes(part));
  await page.goto('#/harbour-cafe/about'); // nothing of the applet is there yet
  await expect(page.getByText('Soup since 1924')).toBeVisible();
  const menu = page.getByRole('navigation');
  await expect(menu.getByRole('link', { name: 'Find us' })).toBeVisible();
  await expect(page.locator('#AppletStyle')).toHaveCount(1);
  const icon = menu.locator('.fa-shopping-basket').first();
  await expect.poll(() => icon.evaluate((each) => getComputedStyle(each, '::before').content)).not.toBe('none');
  await page.waitForLoadState('networkidle');
  expect(asked('applets/details/harbour-cafe')).toHaveLength(1);
  expect(asked('registerviews')).toEqual([]);
  await menu.getByRole('link', { name: 'Find us' }).click();
  await expect.poll(() => asked('registerviews').join()).toContain('"appletGuid"');
});

test('a phone shows its messages and the applets it follows, and starts with the last one opened', async ({
  page,
  addresses,
  door,
}) => {
  const { applets } = await door.put({ applets: [shop] });
  const { appletId } = applets![0]!;
  const messages = [
    { subject: 'Yesterday', content: 'Closed', sentDate: '2026-01-01T12:00:00Z' },
    { subject: 'Today', content: 'Open', sentDate: '2026-01-02T12:00:00Z', url: 'shop/home' },
  ];
  await door.put({
    devices: [{ uuid: 'simulated-phone', appId: 'com.example.velko', applets: [{ appletId }], messages }],
  });
  await page.goto(`${addresses.phone}#/`);
  await page.getByRole('link', { name: 'Shop' }).click();
  await expect(page.getByRole('link', { name: 'Home' })).toBeAttached();
  const open = (route: string) => page.evaluate((hash) => (location.hash = hash), `#/${route}`);
  await open('');
  await page.reload();
  await expect(page).toHaveURL(/#\/shop\/home$/);

  await open('notifications');
  await expect(page.getByRole('article')).toContainText(['Today', 'Yesterday']);
  await page.getByRole('button', { name: 'Following' }).click();
  await page.getByRole('button', { name: 'Unfollow' }).click();
  await expect(page.getByText('You are not following any applets.')).toBeVisible();
  await page.getByRole('button', { name: 'Notifications' }).click();
  await page.getByRole('button', { name: 'Today' }).click();
  await expect(page).toHaveURL(/#\/shop\/home$/);
  await open('about');
  await expect(page.getByText(/^\s*Version [\d.]+ \(2\.0\.\d+\)/)).toBeVisible();
});
