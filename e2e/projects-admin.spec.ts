import type { Page } from '@playwright/test';
import { type Addresses, type Door, expect, plugin, press, processorTime, save, test } from './fixtures.ts';

type Json = Record<string, unknown>;
const follow = (page: Page, name: string) => page.getByRole('link', { name, exact: true }).first().click();
async function createForm(page: Page, name: string): Promise<void> {
  await press(page, 'New form');
  for (const label of ['Name', 'Confirmation header', 'Confirmation text']) await page.getByLabel(label).fill(name);
  await save(page, 'The form has been created');
  await expect(page).toHaveURL(/design\/fields$/);
}
async function createFrom(page: Page, type: string): Promise<void> {
  await press(page, 'New project');
  await press(page, type);
}
const menu = (page: Page) => page.locator('project-detail > tab-frame > div > .tab-column li a');

/** An applet that has nothing but projects. Omar has these rights on them, and no others. */
async function putApplet(door: Door, { admin }: Addresses, rights: Json = {}, more: Record<string, Json[]> = {}) {
  const memberPermissions = [{ subscriptionMemberId: 2, read: true, ...rights }];
  const plugins = ['Projects', 'Forms', 'Media', 'Maps', 'Calendar'].map((name) => ({
    plugin: plugin(name.toLowerCase(), name),
    memberPermissions: name === 'Projects' ? memberPermissions : [],
  }));
  const read = [{ subscriptionMemberId: 2, read: true }];
  await door.put({
    applets: [
      {
        appletId: 900,
        appletGuid: 'a-1',
        subscriptionId: 1,
        name: 'Yard',
        url: 'yard',
        memberPermissions: read,
        plugins,
      },
    ],
    ...more,
  });
  return `${admin}#/applets/a-1/projects`;
}
const project = (projectGuid: string, more: Json = {}): Json => ({
  projectGuid,
  appletGuid: 'a-1',
  name: projectGuid,
  icon: 'fa-cubes',
  isPublic: false,
  isProjectType: false,
  ...more,
});
const everything = [1, 2, 3, 4, 5, 6, 7].map((pluginId) => ({
  pluginId,
  name: `Plug-in ${pluginId}`,
  icon: 'fa-star',
}));

/** In the plug-in's own row: that of the one before may still be open for a moment. */
const customName = (page: Page, plugin: string) =>
  page
    .getByRole('listitem')
    .filter({ has: page.getByRole('switch', { name: plugin }) })
    .getByLabel('Custom name');

test('what is prepared on a type comes with each project, which then has its own', async ({
  page,
  addresses,
  door,
  signInAs,
}) => {
  await signInAs('astrid');
  const url = await putApplet(door, addresses);
  await page.goto(url);
  await follow(page, 'Settings');
  await press(page, 'New project');
  await page.getByLabel('Name').fill('Building site');
  await save(page, 'The project has been created');

  await press(page, 'Settings');
  await follow(page, 'Plugins');
  for (const [plugin, name] of [
    ['Calendar', 'Timetable'],
    ['File archive', 'Papers'],
    ['Forms', 'Questions'],
    ['Maps', 'Site map'],
  ] as const) {
    await page.getByRole('switch', { name: plugin }).check();
    await customName(page, plugin).fill(name);
  }
  await save(page, 'The plugins have been saved');
  await expect(menu(page)).toHaveText([
    'Timetable',
    'Papers',
    'Questions',
    'Site map',
    'Properties',
    'Plugins',
    'Sub categories',
  ]);

  await follow(page, 'Sub categories');
  await press(page, 'New sub category');
  await page.getByLabel('Name').fill('Stages');
  await save(page, 'The sub category has been created');
  await expect(menu(page).first()).toHaveText('Stages');

  await follow(page, 'Questions');
  await createForm(page, 'Ask us');
  await page.getByTitle('Questions').click();
  await follow(page, 'Site map');
  await press(page, 'New map');
  await page.getByLabel('Name').fill('Ways in');
  await save(page, 'The map has been created');
  await follow(page, 'Papers');
  const chooser = page.waitForEvent('filechooser');
  await press(page, 'New file');
  await (await chooser).setFiles('assets/Logo.png');
  await expect(page.getByText('Logo.png')).toBeVisible();

  // A type may be used inside itself, and its child projects open as others do.
  await follow(page, 'Stages');
  await createFrom(page, 'Building site');
  await page.locator('list-item').getByRole('link', { name: 'Building site' }).click();
  await follow(page, 'Papers');
  await expect(page.getByText('Logo.png')).toBeVisible();

  // Whoever presses before the types are there waits for them, and gets no empty project.
  await page.route('**/projecttypes/*', async (route) => {
    await expect(page.getByRole('button', { name: 'New project' })).toBeDisabled();
    await route.continue();
  });
  await page.goto(url);
  for (const count of [1, 2]) {
    await createFrom(page, 'Building site');
    await expect(page.locator('list-item')).toHaveCount(count);
  }
  await follow(page, 'Building site');
  await expect(page.getByText('Project type')).toBeVisible();
  await page.getByLabel('Name').fill('North quay');
  await save(page, 'The project has been saved');
  await expect(page.getByRole('link', { name: 'North quay' })).toBeVisible(); // in the trail
  await follow(page, 'Questions');
  await page.getByTitle('Delete').click();
  await press(page, 'OK');
  await expect(page.getByText('No forms found')).toBeVisible();
  await follow(page, 'Papers');
  await expect(page.getByText('Logo.png')).toBeVisible();

  await page.goto(url);
  await follow(page, 'Building site 2');
  await expect(menu(page).first()).toHaveText('Stages');
  await follow(page, 'Questions');
  await expect(page.getByText('Ask us')).toBeVisible();
  await follow(page, 'Site map');
  await expect(page.getByText('Ways in')).toBeVisible();
});

test('three levels down, the project in the address says whose files these are', async ({
  page,
  context,
  addresses,
  signInAs,
}) => {
  await signInAs('astrid');
  await page.goto(`${addresses.admin}#/applets`);
  await follow(page, 'Town of Strandvik');
  await press(page, 'Town of Strandvik');
  await page.locator('.tile-grid').getByRole('link', { name: 'Projects' }).click();
  for (const name of ['New harbour bath', 'The sauna', 'The house', 'Craftsmen', 'The roof', 'Papers']) {
    await follow(page, name);
  }
  await expect(page.getByText('Plan of the roof.pdf')).toBeVisible();
  await page.reload();
  await expect(page.getByText('Plan of the roof.pdf')).toBeVisible();
  await expect(page.locator('list-item')).toHaveCount(1);

  const tab = await context.newPage();
  const [roof] = /[^/]+(?=\/files$)/.exec(page.url())!;
  const [, bath] = /projects\/([^/]+)/.exec(page.url())!;
  await tab.goto(page.url());
  await expect(tab.getByText('Plan of the roof.pdf')).toBeVisible();
  // The same page, with another project behind the same sub category.
  await tab.evaluate(
    ([from, to]) => (location.hash = location.hash.replace(`${from}/files`, `${to}/files`)),
    [roof, bath!],
  );
  await expect(tab.getByText('Plan of the bath.pdf')).toBeVisible();
  await expect(tab.getByText('Plan of the roof.pdf')).toHaveCount(0);
  const chooser = tab.waitForEvent('filechooser');
  await press(tab, 'New file');
  await (await chooser).setFiles('assets/Logo.png');
  await expect(tab.getByText('Logo.png')).toBeVisible();
  await page.reload();
  await expect(page.getByText('Plan of the roof.pdf')).toBeVisible();
  await expect(page.getByText('Logo.png')).toHaveCount(0);
  // Another project's file has no page here.
  await tab.getByRole('link', { name: 'Logo.png' }).click();
  await expect(tab).toHaveURL(/preview$/);
  await page.goto(tab.url().replace(`${bath}/files`, `${roof}/files`));
  await expect(page.getByRole('link', { name: 'Papers' }).first()).toBeVisible();
  await expect(page.getByText('Logo.png')).toHaveCount(0);
  // Nor has another project's sub category.
  await page.goto(page.url().replace(/\/projects\/[^/]+\/(children\/[^/]+).*/, `/projects/${roof}/$1`));
  await expect(page.getByText('There is no such sub category')).toBeVisible();
  await tab.close();
});

test('two windows: who describes a project does not open it again', async ({
  page,
  context,
  addresses,
  door,
  signInAs,
}) => {
  await signInAs('astrid');
  const url = await putApplet(door, addresses, {}, { projects: [project('p-1', { isPublic: true })] });
  const other = await context.newPage();
  for (const window of [page, other]) await window.goto(`${url}/p-1/properties`);
  await other.getByLabel('Description').fill('Ours alone');
  await page.getByLabel('Public access').uncheck();
  await save(page, 'The project has been saved');
  await save(other, 'The project has been saved');
  await expect(other.getByLabel('Public access')).not.toBeChecked();
});

test('four plug-ins in one save, of which one is refused at first', async ({ page, addresses, door, signInAs }) => {
  await signInAs('astrid');
  const plugins = [
    { pluginId: 1, name: 'Times', icon: 'fa-calendar' },
    { pluginId: 2, name: 'Papers', icon: 'fa-star' },
  ];
  const url = await putApplet(door, addresses, {}, { projects: [project('p-1', { plugins })] });
  await page.goto(`${url}/p-1/plugins`);
  await page.getByRole('switch', { name: 'Forms' }).check();
  await page.getByRole('switch', { name: 'Notes' }).check();
  await press(page, 'File archive Papers');
  await customName(page, 'File archive').fill('Documents');
  await page.getByRole('switch', { name: 'File archive' }).uncheck(); // what was changed goes all the same
  await press(page, 'Calendar Times');
  await customName(page, 'Calendar').fill('Timetable');

  const sent: string[] = [];
  let isRefused = true;
  await page.route('**/projectplugins**', async (route) => {
    const body = route.request().postDataJSON() as Json | null;
    sent.push(`${route.request().method()} ${String(body?.['name'] ?? '')}`.trim());
    if (isRefused && body?.['name'] === 'Notes') return route.fulfill({ status: 500, body: 'Not now' });
    return route.continue();
  });
  await press(page, 'Save');
  await expect(page.getByText('Not now')).toBeVisible();
  await expect(menu(page)).toHaveText(['Timetable', 'Forms', 'Properties', 'Plugins', 'Sub categories']);
  expect(sent.toSorted()).toEqual(['DELETE', 'POST Forms', 'POST Notes', 'PUT Timetable']);
  isRefused = false;
  sent.length = 0;
  await save(page, 'The plugins have been saved');
  await expect(menu(page)).toHaveText(['Timetable', 'Forms', 'Notes', 'Properties', 'Plugins', 'Sub categories']);
  expect(sent).toEqual(['POST Notes']);
  await expect(page.getByRole('button', { name: 'Save', exact: true })).toBeDisabled();
});

test('members are found by their addresses, and invited when that is asked for', async ({
  page,
  addresses,
  door,
  signInAs,
}) => {
  await signInAs('astrid');
  const appletusers = [{ appletId: 900, userId: 4, isActive: true, invitationAcceptedDate: '2026-12-01' }];
  const url = await putApplet(door, addresses, {}, { projects: [project('p-1')], appletusers });
  const letters = async () =>
    (await (await page.request.get(`${addresses.services}test/letters`)).json()).map(({ to }: Json) => to) as unknown[];
  const before = (await letters()).length;
  // A save waits until it is known whether somebody has access already: that is answered only then.
  let isOffline = true;
  await page.route('**/api/appletusers/find**', async (route) => {
    await page.getByRole('button', { name: 'Save' }).locator('.fa-spin').waitFor();
    await (isOffline ? route.abort() : route.continue());
  });

  async function begin(name: string): Promise<void> {
    await page.goto(`${url}/p-1/members/create`);
    await expect(page.getByLabel('Name')).toHaveValue(''); // no longer the last one's
    await page.getByLabel('Name').fill(name);
  }
  async function choose(email: string): Promise<void> {
    await press(page, 'Connect user');
    await page.getByPlaceholder('Velko-ID').fill(email);
    await page.locator('person-search .dropdown-item, person-search .id-missing button').first().click();
  }
  async function finish(name: string, email: string, isInvited = false): Promise<void> {
    await choose(email);
    if (isInvited) await page.getByText('Send invitation', { exact: true }).click();
    await save(page, 'The member has been created');
    await page.getByRole('link', { name }).click();
    await expect(page.locator('.user-card')).toContainText(email);
  }
  await begin('Elias');
  await choose('elias@example.com');
  await press(page, 'Save');
  await expect(page.getByText('No contact with the server')).toBeVisible();
  await expect(page).toHaveURL(/create$/); // stored without the person, it would look like a success
  isOffline = false;
  await finish('Elias', 'elias@example.com');
  await begin('Maj');
  await finish('Maj', 'maj@example.com');
  expect((await letters()).slice(before)).toEqual([]);
  await begin('Bo');
  await finish('Bo', 'bo@example.com', true);
  expect((await letters()).slice(before)).toEqual(['bo@example.com']);
  const users = await (await page.request.get(`${addresses.services}test/requests`)).json();
  expect(users.filter(({ method, address }: Json) => method === 'POST' && address === '/api/appletusers')).toHaveLength(
    2,
  );
});

test('rights on projects open what stands in them, and nothing else', async ({ page, addresses, door, signInAs }) => {
  await signInAs('omar');
  const systemTags = 'p-1';
  const records = {
    projects: [project('p-1', { plugins: everything })],
    appletobjectforms: [
      { appletId: 900, name: 'Inside', systemTags },
      { appletId: 900, appletObjectFormGuid: 'f-2', name: 'Outside' },
    ],
    appletfiles: [{ appletId: 900, fileName: 'inside.pdf', filePath: '/x.pdf', fileType: 4, systemTags }],
    maps: [{ appletGuid: 'a-1', name: 'Inside', mapType: 2, systemTags }],
  };
  const url = await putApplet(door, addresses, { create: true, edit: true, delete: false }, records);
  await page.goto(`${url}/p-1/forms`);
  await expect(page.getByText('Inside')).toBeVisible();
  await expect(page.getByText('Outside')).toHaveCount(0);
  await expect(page.getByTitle('Delete')).toBeDisabled();
  await createForm(page, 'Mine');
  await page.goto(`${url}/p-1/forms/f-2/design/properties`);
  await expect(page.getByText('There is no such form')).toBeVisible();

  await page.goto(`${url}/p-1/maps`);
  await press(page, 'New map');
  await page.getByLabel('Name').fill('Mine');
  await save(page, 'The map has been created');
  await page.goto(`${url}/p-1/calendar`);
  await press(page, 'New calendar');
  await page.getByRole('dialog').getByLabel('Name').fill('Mine');
  await page.getByRole('dialog').getByRole('button', { name: 'Save' }).click();
  await expect(page.getByRole('dialog', { name: 'Mine' })).toBeVisible();
  await page.getByRole('dialog').getByRole('button', { name: 'Cancel' }).click();
  await page.goto(`${url}/p-1/files`);
  await expect(page.getByText('inside.pdf')).toBeVisible();
  await expect(page.getByTitle('Delete')).toBeDisabled();

  await page.goto(`${addresses.admin}#/applets/a-1/forms`);
  await expect(page).toHaveURL(/projects$/);
});

test('a thousand projects, a project with 500 members and 2,000 files', async ({ page, addresses, door, signInAs }) => {
  await signInAs('astrid');
  const many = (count: number, make: (index: number) => Json) =>
    Array.from({ length: count }, (_, index) => make(index));
  const url = await putApplet(
    door,
    addresses,
    {},
    {
      projects: [
        project('p-1', {
          name: 'Large',
          plugins: everything,
          members: many(500, (index) => ({ name: `Person ${index}`, isActive: true })),
        }),
        ...many(999, (index) => project(`q-${index}`, { name: `Site ${index}` })),
      ],
      appletfiles: many(2000, (index) => ({
        appletId: 900,
        fileName: `plan ${index}.pdf`,
        fileType: 4,
        systemTags: 'p-1',
      })),
    },
  );
  const find = async (name: string) => {
    await expect(page.getByPlaceholder('Search')).toHaveValue(''); // no longer the last list's
    await page.getByPlaceholder('Search').fill(name);
    await expect(page.locator('list-item')).toHaveCount(1);
  };
  await page.goto(url);
  await find('lar');
  const used = await processorTime(page);
  await follow(page, 'Large');
  await follow(page, 'Plug-in 7');
  await find('person 499');
  await follow(page, 'Plug-in 2');
  await find('plan 1999');
  const milliseconds = await used();
  test.info().annotations.push({ type: 'ms', description: String(milliseconds) });
  expect(milliseconds).toBeLessThan(5000);
});
