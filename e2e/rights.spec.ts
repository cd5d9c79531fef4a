import type { APIRequestContext, Browser } from '@playwright/test';
import { type Addresses, type Door, expect, test } from './fixtures.ts';

/** From nobody at all to the one who runs the subscription. Omar works there with a few rights, Maj elsewhere. */
const PEOPLE = ['visitor', 'elias', 'maj', 'omar', 'astrid'] as const;
type Ask = Record<(typeof PEOPLE)[number], APIRequestContext>;

const SECRET = 'not for everybody';
const applet = { appletId: 701, appletGuid: 'a-1' };
const forUsers = { allowAnonymousAccess: false, allowMissingPermissionsList: true };

/** An applet on which Omar may read all, design, and write new pages; one page is closed to visitors. */
async function putApplet(door: Door): Promise<void> {
  const omar = (rights: object) => [{ subscriptionMemberId: 2, read: true, note: SECRET, ...rights }];
  const text = { appletObjectTextGuid: 't-2', content: SECRET };
  await door.put({
    applets: [
      {
        ...applet,
        subscriptionId: 1,
        name: 'Bryggan',
        url: 'bryggan',
        allowAnonymousAccess: true,
        memberPermissions: omar({}),
        menu: { appletMenuId: 701 },
        plugins: [
          { pluginId: 1, memberPermissions: omar({ create: true }) }, // objects
          { pluginId: 3, memberPermissions: omar({ edit: true }) }, // design
        ],
        users: [{ userId: 4, note: SECRET, invitationAcceptedDate: '2026-01-01T00:00:00Z' }], // Elias
        objects: [
          { appletObjectId: 701, appletObjectGuid: 'o-1', name: 'Meny', url: 'meny' },
          { appletObjectGuid: 'o-2', name: 'Personal', url: 'personal', ...forUsers, texts: [text] },
        ],
      },
      {
        appletId: 702,
        appletGuid: 'a-2',
        subscriptionId: 2,
        name: 'Klubben',
        url: 'klubben',
        menu: { appletMenuId: 702 },
      },
    ],
    subscriptionmembergroups: [{ subscriptionMemberGroupId: 71, subscriptionId: 1, name: 'Kontoret' }],
    subscriptionmembermessages: [{ subscriptionMemberId: 1, subject: SECRET }],
  });
}

/** One client for each person, signed in as a program signs them in. */
async function signIn(browser: Browser, { services }: Addresses): Promise<Ask> {
  const clients = PEOPLE.map(async (person) => {
    if (person === 'visitor') return [person, (await browser.newContext()).request];
    const context = await browser.newContext();
    await context.addCookies([{ name: 'sample-person', value: person, url: services }]);
    const query = new URLSearchParams({
      client_id: 'VelkoApplets.App',
      response_type: 'id_token token',
      scope: 'openid VelkoApplets.API',
      redirect_uri: 'http://localhost',
      nonce: 'n',
    });
    let address = `${services}signin/auth?${query}`;
    while (!address.includes('access_token=')) {
      const { location } = (await context.request.get(address, { maxRedirects: 0 })).headers();
      address = new URL(location!, address).href;
    }
    const token = new URLSearchParams(address.split('#')[1]).get('access_token');
    await context.setExtraHTTPHeaders({ authorization: `Bearer ${token}` });
    return [person, context.request];
  });
  return Object.fromEntries(await Promise.all(clients));
}

test('nobody reads what is not theirs to read, whichever way they ask', async ({ browser, addresses, door }) => {
  await putApplet(door);
  const ask = await signIn(browser, addresses);
  const readers: Record<string, readonly string[]> = {
    'appletobjecttexts/o-2': ['elias', 'omar', 'astrid'],
    'appletobjecttexts/details/t-2': ['elias', 'omar', 'astrid'],
    'applets/details/a-1?includes=Objects.Texts': ['elias', 'omar', 'astrid'],
    'appletsubscriptionmemberpermissions/a-1': ['astrid'],
    'applets/details/a-1?includes=MemberPermissions,Plugins.MemberPermissions': ['astrid'],
    'appletusers/a-1?includes=User': ['astrid'],
    'applets/details/a-1?includes=Users.User': ['astrid'],
    'subscriptionmembermessages/5f0c3f0a-0003-4000-8000-000000000001': ['astrid'],
    'applets/details/a-1?includes=Subscription.Members.Messages': ['astrid'],
  };
  for (const [path, expected] of Object.entries(readers)) {
    const texts = await Promise.all(
      PEOPLE.map(async (who) => (await ask[who].get(`${addresses.services}api/${path}`)).text()),
    );
    expect(
      PEOPLE.filter((_, index) => texts[index]!.includes(SECRET)),
      path,
    ).toEqual(expected);
  }
  const everybody = await ask.astrid.get(`${addresses.services}api/users`);
  expect(everybody.status()).toBe(400);
});

test('nobody changes what is not theirs to change', async ({ browser, addresses, door }) => {
  await putApplet(door);
  const ask = await signIn(browser, addresses);
  const page = { AppletId: applet.appletId, Name: 'Ny' };
  // The statuses in the order of the people.
  const changes: [method: string, path: string, data: object, ...statuses: number[]][] = [
    ['PUT', 'appletobjects/o-1', { Description: 'Ny' }, 401, 403, 403, 403, 200],
    ['POST', 'appletobjects', page, 401, 403, 403, 200, 200],
    ['POST', 'appletobjects', { ...page, Name: ' ' }, 401, 403, 403, 400, 400],
    ['POST', 'appletobjects', { ...page, Url: 'meny' }, 401, 403, 403, 409, 409],
    ['PUT', 'applets/a-1', { Url: 'klubben' }, 401, 403, 403, 200, 409],
    ['PUT', 'applets/a-1', { Name: '' }, 401, 403, 403, 200, 400],
    ['PUT', 'applets/a-1', { Css: 'a {}' }, 401, 403, 403, 200, 200],
    ['POST', 'appletplugins', { appletId: applet.appletId, pluginId: 2 }, 401, 403, 403, 403, 200],
    ['POST', 'appletsubscriptionmemberpermissions', { ...applet, subscriptionMemberId: 2 }, 401, 403, 403, 403, 200],
    [
      'POST',
      'subscriptionmembergroupmembers',
      { subscriptionMemberId: 2, subscriptionMemberGroupId: 71 },
      401,
      403,
      403,
      403,
      200,
    ],
    ['POST', 'plugins', { name: 'Mine' }, 401, 403, 403, 403, 403],
    ['DELETE', 'appletobjects/o-1', {}, 401, 403, 403, 403, 204],
  ];
  for (const [method, path, data, ...statuses] of changes) {
    const answers: number[] = [];
    for (const who of PEOPLE) {
      answers.push((await ask[who].fetch(`${addresses.services}api/${path}`, { method, data })).status());
    }
    expect(answers, `${method} ${path} ${JSON.stringify(data)}`).toEqual(statuses);
  }
  const stored = await (await ask.visitor.get(`${addresses.services}api/applets/details/a-1`)).json();
  expect(stored).toMatchObject({ name: 'Bryggan', url: 'bryggan', css: 'a {}' }); // who may only design renames nothing
});

test('a record neither takes the place of another nor moves into a foreign applet', async ({
  browser,
  addresses,
  door,
}) => {
  await putApplet(door);
  const { maj } = await signIn(browser, addresses);
  const api = `${addresses.services}api/appletobjects`;
  const own = await (await maj.post(api, { data: { AppletObjectId: 701, AppletId: 702, Name: 'Lag' } })).json();
  expect(own.appletObjectId).not.toBe(701);
  const moved = await maj.put(`${api}/${own.appletObjectGuid}`, { data: { AppletId: applet.appletId } });
  expect(moved.status()).toBe(403);
  const item = { MenuItemType: 2, Name: 'Lag', SortOrder: 1 };
  const addItem = async (menu: number, applet: number) => {
    const data = { ...item, AppletMenuId: menu, AppletId: applet };
    return (await maj.post(`${addresses.services}api/appletmenuitems`, { data })).status();
  };
  expect(await addItem(701, 702)).toBe(403);
  expect(await addItem(702, 701)).toBe(200); // it only leads there
  // What still names a deleted page must not lead to the next one.
  await maj.delete(`${api}/${own.appletObjectGuid}`);
  const next = await (await maj.post(api, { data: { AppletId: 702, Name: 'Nytt' } })).json();
  expect(next.appletObjectId).toBeGreaterThan(own.appletObjectId);
  const pages = await (await maj.get(`${api}/a-1`)).json();
  expect(pages.map(({ name }: { name: string }) => name)).toEqual(['Meny']);
});

test('who is invited by address signs in for the first time, and reads what is closed to others', async ({
  page,
  browser,
  addresses,
  door,
}) => {
  await putApplet(door);
  const { astrid } = await signIn(browser, addresses);
  const post = async (path: string, data?: object) =>
    (await astrid.post(`${addresses.services}api/${path}`, { data })).json();
  await astrid.put(`${addresses.services}api/applets/a-1`, { data: forUsers });
  const user = { Name: 'Nina Berg', Email: 'nina@example.com' };
  const { appletUserGuid } = await post('appletusers', { AppletId: applet.appletId, UserId: 0, User: user });
  await post(`appletusers/sendinvitation/${appletUserGuid}?sendAllApplets=false`);

  await page.goto(`${addresses.services}outbox`);
  const letter = page.getByRole('article').first();
  await expect(letter).toContainText('nina@example.com');
  await letter.getByRole('link', { name: 'Bryggan' }).click();
  await expect(page.getByText('You are not authorized to view this content')).toBeVisible();
  await page.getByRole('button', { name: 'Sign in' }).click();
  await page.getByRole('link', { name: 'Nina Berg' }).click();
  await expect(page).toHaveTitle(/Bryggan/);
  await expect(page.getByText('not authorized')).toBeHidden();
});
