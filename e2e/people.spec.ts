import { choosePerson, expect, openBrowser, press, save, test } from './fixtures.ts';

/** New applets speak Swedish. */
const CLOSED = 'Du har inte behörighet att se det här innehållet';

test('three people: who runs the account, who builds with a few rights, who reads a few pages', async ({
  browser,
  page,
  addresses,
  signInAs,
}) => {
  let applet = '';
  const open = (place: string) => page.goto(`${applet}/${place}`);

  await test.step('Elias subscribes, and makes an applet with two pages that are closed to visitors', async () => {
    await signInAs('elias');
    await page.goto(addresses.admin);
    await page.getByTitle('New subscription').click();
    for (const name of ['Name', 'Address', 'City', 'Country']) await page.getByLabel(name, { exact: true }).fill('Ek');
    await page.getByLabel('Zip code').fill('45231');
    await page.getByLabel('E-mail address').fill('elias@example.com');
    await page.getByRole('combobox').click();
    await page.getByRole('option', { name: 'Yearly' }).click();
    await press(page, 'Save');
    await page.getByTitle('New applet').click();
    await page.getByLabel('Name').fill('Verkstan');
    await press(page, 'Create');
    for (const plugin of ['Objects', 'Users', 'Permissions']) {
      await page.getByRole('button', { name: plugin, exact: true }).click();
      await page.getByRole('dialog').getByRole('button', { name: 'Install', exact: true }).click();
      await expect(page.getByRole('dialog').getByRole('button', { name: 'Uninstall' })).toBeVisible();
      await page.getByRole('dialog').getByRole('button', { name: 'Close' }).click();
    }
    applet = page.url().split('/').slice(0, 6).join('/');
    for (const name of ['Schema', 'Lager']) {
      await open('objects/create');
      await page.getByLabel('Name').fill(name);
      await save(page, 'The object has been created');
      await press(page, 'Permissions');
      await page.getByRole('link', { name: 'General' }).click();
      await page.getByRole('switch', { name: 'Everybody may read' }).click();
      await save(page, 'The permissions has been saved');
    }
  });

  await test.step('invites Bo to build, and Maj to read', async () => {
    await page.getByTitle('Elias Ek').click();
    await page.getByRole('link', { name: 'Members' }).click();
    await page.getByTitle('Add member').click();
    await page.getByPlaceholder('Velko-ID').fill('bo@example.com');
    await press(page, 'Create');
    await page.getByLabel('Name').fill('Bo Ny');
    await page.getByRole('combobox').click();
    await page.getByRole('option', { name: 'Normal' }).click();
    await page.getByText('Send invitation now').click();
    await press(page, 'Save');
    await expect(page.getByText('An invitation has been sent to bo@example.com')).toBeVisible();

    await open('users');
    await page.getByTitle('Add user').click();
    await page.getByPlaceholder('Velko-ID').fill('maj@example.com');
    await press(page, /Maj Holm/);
    await page.getByText('Send invitation now').click();
    await press(page, 'Save');
    await expect(page.getByText('An invitation has been sent to maj@example.com')).toBeVisible();
    await expect(page).toHaveURL(/properties$/);
    await expect(page.getByText('Waiting for acceptance')).toBeVisible();
  });

  await test.step('lets Bo make pages, and Maj see one', async () => {
    await press(page, 'Permissions');
    await page.getByRole('link', { name: 'Objects', exact: true }).click();
    await page.getByTitle('Add object').click();
    await press(page, /Schema/);
    await expect(page.getByText('The object has been added')).toBeVisible();

    await open('permissions/administration-members');
    await page.getByTitle('Add member').click();
    await press(page, /Bo Ny/);
    await page.getByRole('tab', { name: 'Plugins' }).click();
    for (const plugin of ['Objects', 'Users']) {
      await page.getByTitle('Add plugin').click();
      await page.getByRole('dialog').getByRole('button', { name: plugin }).click();
      await expect(page.getByRole('group', { name: plugin })).toBeVisible();
    }
    await page.getByRole('group', { name: 'Objects' }).getByLabel('Create').check();
    await save(page, 'The permissions have been saved');
  });

  const bo = await openBrowser(browser);
  await test.step('Bo comes by the link, and may do what was ticked', async () => {
    await bo.goto(`${addresses.services}outbox`);
    await bo.getByRole('article').filter({ hasText: 'bo@example.com' }).getByRole('link').click();
    await choosePerson(bo, 'Bo Ny');
    await press(bo, 'Continue');
    await press(bo, 'OK');
    await bo.getByRole('link', { name: 'Verkstan' }).first().click();
    await bo.locator('.applet-switch > button').click();
    await expect(bo.locator('.tile-grid').getByRole('link')).toHaveText([/Objects/, /Users/, /Settings/, /Add/]);
    await bo.locator('.tile-grid').getByRole('link', { name: 'Users' }).click();
    await expect(bo.getByText('Maj Holm')).toBeVisible();
    for (const tool of ['Add user', 'Resend invitation', 'Remove']) await expect(bo.getByTitle(tool)).toBeDisabled();
    await bo.goto(`${applet}/permissions`);
    await expect(bo).toHaveURL(/objects$/);
    await expect(bo.getByTitle('Delete object').first()).toBeDisabled();
    await bo.getByTitle('New object').click();
    await bo.getByLabel('Name').fill('Verktyg');
    await save(bo, 'The object has been created');
  });

  const maj = await openBrowser(browser);
  await test.step('Maj accepts in the app, and sees the page that was opened to her', async () => {
    await maj.goto(`${addresses.app}#/verkstan/schema`);
    await expect(maj.getByText(CLOSED)).toBeVisible();
    await maj.goto(`${addresses.app}#/invitations`);
    await choosePerson(maj, 'Maj Holm');
    await maj
      .getByRole('article')
      .filter({ hasText: 'Verkstan' })
      .getByRole('button', { name: /^ ?Accept/ })
      .click();
    await expect(maj.getByText('The invitation has been accepted')).toBeVisible();
    await maj.goto(`${addresses.app}#/verkstan/schema`);
    await expect(maj).toHaveTitle(/Schema/);
    await expect(maj.getByText(CLOSED)).toBeHidden();
    await maj.goto(`${addresses.app}#/verkstan/lager`);
    await expect(maj.getByText(CLOSED)).toBeVisible();
  });

  await test.step('Elias takes back a right and a grant, and both doors are closed', async () => {
    await bo.goto(`${applet}/objects/create`);
    await bo.getByLabel('Name').fill('Nycklar');
    await press(page, 'Cancel');
    await press(page, /Bo Ny/);
    await page.getByRole('tab', { name: 'Plugins' }).click();
    await page.getByRole('group', { name: 'Objects' }).getByLabel('Create').uncheck();
    await save(page, 'The permissions have been saved');
    await press(bo, 'Save');
    await expect(bo.getByText('You have no right to do this')).toBeVisible();

    await open('objects');
    await page.getByRole('link', { name: 'Schema' }).first().click();
    await press(page, 'Permissions');
    await page.getByRole('link', { name: 'Users' }).click();
    await page.getByTitle('Remove').click();
    await press(page, 'OK');
    await expect(page.getByText('No users found')).toBeVisible();
    await maj.goto(`${addresses.app}#/verkstan/schema`);
    await expect(maj.getByText(CLOSED)).toBeVisible();
  });
});

/** By plug-in: what makes a record in its list, and what takes one away. */
const TOOLS = {
  objects: ['New object', 'Delete object'],
  forms: ['New form', 'Delete'],
  media: ['New file', 'Delete'],
  chat: ['New chat-channel', 'Delete'],
  tv: ['New TV-channel', 'Delete'],
  shops: ['New shop', 'Delete'],
  planner: ['New resource', 'Delete'],
  projects: ['New project', 'Delete'],
  users: ['Add user', 'Remove'],
} as const;

test('a right on a plug-in frees the tools that it names', async ({ page, addresses, door, signInAs }) => {
  await signInAs('omar');
  const rights = { none: {}, create: { create: true }, delete: { delete: true } };
  for (const [index, right] of Object.values(rights).entries()) {
    const memberPermissions = [{ subscriptionMemberId: 2, read: true, ...right }];
    const name = 'Bryggan';
    const { applets } = await door.put({
      applets: [
        {
          appletGuid: `a-${index}`,
          subscriptionId: 1,
          name,
          url: `bryggan-${index}`,
          memberPermissions,
          plugins: Array.from({ length: 40 }, (_, id) => ({ pluginId: id + 1, memberPermissions })),
          objects: [{ name, url: 'sida' }],
          files: [{ name, fileName: 'a.pdf', fileType: 4 }],
          chats: [{ name }],
          tvChannels: [{ name }],
          users: [{ userId: 3 }],
        },
      ],
    });
    const { appletId, appletGuid } = applets![0]!;
    const { resourcetypes } = await door.put({ resourcetypes: [{ appletGuid, name }] });
    const { resourceTypeId } = resourcetypes![0]!;
    await door.put({
      appletobjectforms: [{ appletId, name }],
      shops: [{ appletGuid, name }],
      plannerresources: [{ appletGuid, name, resourceTypeId }],
      projects: [{ appletGuid, name, icon: 'fa-cubes', isProjectType: false }],
    });
    for (const [path, [create, remove]] of Object.entries(TOOLS)) {
      await page.goto(`${addresses.admin}#/applets/a-${index}/${path}`);
      const tools = [page.getByTitle(create, { exact: true }), page.getByTitle(remove, { exact: true }).first()];
      await expect(tools[0]!, path).toBeEnabled({ enabled: 'create' in right });
      await expect(tools[1]!, path).toBeEnabled({ enabled: 'delete' in right });
    }
  }
});

test('500 users and 60 plug-ins open and can be searched without a pause', async ({
  page,
  addresses,
  door,
  signInAs,
}) => {
  await signInAs('astrid');
  const ids = (count: number) => Array.from({ length: count }, (_, index) => 1000 + index);
  const settings = JSON.stringify({ permissions: ['read', 'create', 'edit', 'delete'] });
  await door.put({
    users: ids(500).map((userId) => ({ userId, name: `Person ${userId}`, email: `p${userId}@example.com` })),
    plugins: [
      ...['users', 'permissions'].map((name, index) => ({ pluginId: 901 + index, name, selector: name, url: name })),
      ...ids(60).map((pluginId) => ({ pluginId, name: `Plug-in ${pluginId}`, selector: `${pluginId}`, settings })),
    ],
  });
  const memberPermissions = [{ subscriptionMemberId: 2, read: true }];
  await door.put({
    applets: [
      {
        appletGuid: 'a-1',
        subscriptionId: 1,
        name: 'Bryggan',
        url: 'bryggan',
        memberPermissions,
        plugins: [
          { pluginId: 901 },
          { pluginId: 902 },
          ...ids(60).map((pluginId) => ({ pluginId, memberPermissions })),
        ],
        users: ids(500).map((userId) => ({ userId })),
      },
    ],
  });
  await page.addInitScript(() => {
    const pauses: number[] = [];
    const watch = (list: PerformanceObserverEntryList) =>
      pauses.push(...list.getEntries().map((each) => each.duration));
    new PerformanceObserver(watch).observe({ type: 'longtask' });
    Object.assign(window, { pauses });
  });
  const search = page.getByPlaceholder('Search').last();

  await page.goto(`${addresses.admin}#/applets/a-1/users`);
  await page.getByTitle('Rows').click();
  await search.fill('Person 1499');
  await expect(page.getByRole('listitem').filter({ hasText: 'Person' })).toHaveCount(1);
  await page.goto(`${addresses.admin}#/applets/a-1/permissions/administration-members`);
  await page.getByRole('button', { name: 'Omar Haddad' }).click();
  await page.getByRole('tab', { name: 'Plugins' }).click();
  await expect(page.getByRole('group', { name: 'Plug-in' })).toHaveCount(60);
  await page.getByRole('group', { name: 'Plug-in 1059' }).getByLabel('Edit').check();
  await search.fill('Plug-in 1059');
  await expect(page.getByRole('group', { name: 'Plug-in' })).toHaveCount(1);
  const pauses = await page.evaluate(() => (window as unknown as { pauses: number[] }).pauses);
  expect(Math.max(0, ...pauses)).toBeLessThan(1000); // ten times what it takes on a desk
});
