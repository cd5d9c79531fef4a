import type { Page } from '@playwright/test';
import { choosePerson, expect, test } from './fixtures.ts';

test.use({ viewport: { width: 390, height: 844 }, hasTouch: true });

const widget = (page: Page) => page.locator('projects-widget');
const rows = (page: Page) => widget(page).getByRole('listitem');
const press = (page: Page, name: string) => widget(page).getByRole('button', { name, exact: true }).click();
const choose = async (page: Page, name: string) => {
  await press(page, 'Menu');
  await page.locator('.row-menu.show').getByRole('button', { name, exact: true }).click();
};
const showsTrail = (page: Page, trail: string) =>
  expect(widget(page).locator('.bread-crumbs').filter({ visible: true })).toHaveText(trail);

test('three levels down and up again, each Back is one step, by the arrow and by the browser', async ({ page }) => {
  await page.goto('#/strandvik-guide/works');
  await showsTrail(page, 'What we build');
  const way = [
    ['New harbour bath', 'New harbour bath / Dashboard'],
    ['The sauna', 'New harbour bath / The sauna'],
    ['The house', 'New harbour bath / The sauna / The house / Dashboard'],
    ['Craftsmen', 'New harbour bath / The sauna / The house / Craftsmen'],
    ['The roof', 'New harbour bath / The sauna / The house / Craftsmen / The roof / Dashboard'],
    ['Papers', 'New harbour bath / The sauna / The house / Craftsmen / The roof / File archive'],
  ] as const;
  for (const [name, trail] of way) {
    await press(page, name);
    await showsTrail(page, trail);
  }
  await expect(rows(page)).toHaveText(/Plan of the roof/);
  for (const [index, [, trail]] of way.slice(0, -1).toReversed().entries()) {
    await (index % 2 ? page.goBack() : press(page, 'Back'));
    await showsTrail(page, trail);
  }
  await page.goBack();
  await showsTrail(page, 'What we build');
});

test('each pane keeps what is open in it, and Back goes by the one that is seen', async ({ page }) => {
  await page.goto('#/strandvik-guide/works');
  await press(page, 'New harbour bath');
  await press(page, 'Site map');
  await showsTrail(page, 'New harbour bath / Maps'); // whose only map is called the same
  await press(page, 'Site map');
  await expect(widget(page).getByRole('button', { name: 'The old bath' })).toBeVisible();
  await choose(page, 'Questions');
  await press(page, 'Ask about the works');
  await showsTrail(page, 'New harbour bath / Forms / Ask about the works');
  await expect(widget(page).getByText('Entries you send while signed in are shown here')).toBeVisible();
  await press(page, 'Add');
  await expect(widget(page).getByRole('textbox', { name: 'E-mail address' })).toBeVisible();
  await page.goBack(); // the new entry
  await expect(widget(page).getByRole('textbox', { name: 'E-mail address' })).toBeHidden();
  await showsTrail(page, 'New harbour bath / Forms / Ask about the works');
  await page.goBack();
  await showsTrail(page, 'New harbour bath / Forms');
  await page.goBack();
  await showsTrail(page, 'New harbour bath / Dashboard');
  await press(page, 'Site map');
  await showsTrail(page, 'New harbour bath / Maps / Site map');
  await page.goBack();
  await showsTrail(page, 'New harbour bath / Maps');

  await choose(page, 'The sauna');
  await press(page, 'The house');
  await press(page, 'Drawings');
  await press(page, 'Floor plan');
  await expect(widget(page).getByRole('button', { name: 'Showers' })).toBeVisible();
  await showsTrail(page, 'New harbour bath / The sauna / The house / Drawings / Floor plan');
  await press(page, 'Back');
  await showsTrail(page, 'New harbour bath / The sauna / The house / Drawings');
  await press(page, 'Back');
  await showsTrail(page, 'New harbour bath / The sauna / The house / Dashboard');
});

test('nobody loses what was typed in a pane without being asked', async ({ page }) => {
  await page.goto('#/strandvik-guide/works');
  await press(page, 'New harbour bath');
  await press(page, 'Questions');
  await press(page, 'Ask about the works');
  await press(page, 'Add');
  const question = widget(page).getByRole('textbox', { name: 'What would you like to know?' });
  await question.fill('How loud will it be?');
  const stays = async () => {
    await page.getByRole('dialog').getByRole('button', { name: 'Cancel' }).click();
    await expect(page.getByRole('dialog')).toHaveCount(0);
  };

  // The other panes may come and go.
  await choose(page, 'Timetable');
  await showsTrail(page, 'New harbour bath / Calendar');
  await page.goBack();
  await showsTrail(page, 'New harbour bath / Dashboard');
  await press(page, 'Back');
  await stays();
  await page.goBack();
  await stays();
  await press(page, 'The sauna');
  await stays();
  await press(page, 'Questions');
  await expect(question).toHaveValue('How loud will it be?');
  await page.goBack();
  await stays();
  await expect(question).toHaveValue('How loud will it be?');
});

test('whoever signs in inside a project stays there, and so does what was typed in another pane', async ({ page }) => {
  await page.goto('#/strandvik-guide/works');
  await press(page, 'New harbour bath');
  await press(page, 'Site map');
  await showsTrail(page, 'New harbour bath / Maps'); // whose only map is called the same
  await press(page, 'Site map');
  await press(page, 'New place');
  const name = widget(page).getByRole('textbox', { name: 'Name' });
  await name.fill('A place in the sun');
  await choose(page, 'Questions');
  await press(page, 'Ask about the works');
  const opened = page.waitForEvent('popup');
  await press(page, 'Sign in');
  await choosePerson(await opened, 'Elias Ek');
  await expect(widget(page).getByText('No content found')).toBeVisible();
  await showsTrail(page, 'New harbour bath / Forms / Ask about the works');
  await choose(page, 'Site map');
  await expect(name).toHaveValue('A place in the sun');
});

test('a pane that cannot be downloaded says so, and comes with the next try', async ({ page, context }) => {
  await page.goto('#/strandvik-guide/works');
  await press(page, 'New harbour bath');
  await context.setOffline(true);
  await press(page, 'Papers');
  await expect(page.getByText('No contact with the server')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Reload' })).toBeVisible(); // Firefox needs it
  await context.setOffline(false);
  await press(page, 'Try again');
  await expect(rows(page).first()).toBeVisible();
});

test('projects made of one type each show their own', async ({ page, signInAs }) => {
  await signInAs('elias');
  await page.setViewportSize({ width: 1280, height: 900 });
  await page.goto('');
  await page.getByRole('link', { name: 'Sign in' }).click();
  await expect(page.getByRole('link', { name: 'Elias Ek' })).toBeVisible();
  await page.goto('#/strandvik-guide/works');
  await press(page, 'Rosenlund playground');
  await press(page, 'Questions');
  await press(page, 'Ask about the works');
  await press(page, 'Add');
  await widget(page).getByRole('textbox', { name: 'What would you like to know?' }).fill('Is there a swing?');
  await widget(page).getByRole('textbox', { name: 'E-mail address' }).fill('elias@example.com');
  await press(page, 'Submit');
  await page.getByRole('button', { name: 'OK', exact: true }).click();
  await expect(rows(page)).toHaveText(/Is there a swing/);
  await choose(page, 'Papers');
  await expect(widget(page).getByText('No files found')).toBeVisible();

  for (let step = 0; step < 2; step++) await press(page, 'Back');
  await press(page, 'New harbour bath');
  await press(page, 'Papers');
  await expect(rows(page)).toHaveCount(3);
  await choose(page, 'Questions');
  await press(page, 'Ask about the works');
  await expect(widget(page).getByText('No content found')).toBeVisible();
});

test('a member who has not answered the invitation yet is led to it', async ({ page, addresses, door, signInAs }) => {
  const details = `${addresses.services}api/applets/details/north-bay-sports`;
  const { appletId, appletGuid } = await (await page.request.get(details)).json();
  const { appletusers } = await door.put({ appletusers: [{ appletId, userId: 2, invitationDate: '2026-12-30' }] });
  const { appletUserGuid } = appletusers![0]!;
  const { projects } = await door.put({ projects: [{ appletGuid, name: 'The regatta', icon: 'fa-ship' }] });
  const { projectId } = projects![0]!;
  await door.put({ projectmembers: [{ projectId, appletUserGuid, name: 'Omar', isActive: true }] });

  await signInAs('omar');
  await page.goto('#/north-bay-sports/committees');
  await press(page, 'Sign in');
  await page.getByRole('link', { name: 'Answer the invitation' }).click();
  await page.getByRole('button', { name: 'Accept', exact: true }).click();
  await expect(page.getByText('The invitation has been accepted')).toBeVisible();
  await page.goBack();
  await expect(rows(page)).toHaveText(/The regatta/);
});

test('a closed project is open to its members alone, also when a stranger knows it', async ({
  page,
  browser,
  signInAs,
  addresses,
}) => {
  const committees = `${addresses.app}#/north-bay-sports/committees`;
  await page.goto(committees);
  await expect(widget(page).getByText('Sign in to see your projects')).toBeVisible();
  await signInAs('elias');
  const answer = page.waitForResponse('**/api/projects/user/**');
  await press(page, 'Sign in');
  const body = await (await answer).text();
  await press(page, 'The board');
  await press(page, 'Minutes');
  await expect(rows(page)).toHaveText([/Minutes of the last meeting/, /Budget/]);

  // Somebody else's browser is told of it all the same.
  const context = await browser.newContext({ viewport: { width: 390, height: 844 } });
  await context.addCookies([{ name: 'sample-person', value: 'karim', url: addresses.services }]);
  const stranger = await context.newPage();
  await stranger.route('**/api/projects/user/**', (route) => route.fulfill({ body }));
  const answers = new Map<string, number>();
  stranger.on('response', (response) => {
    const isAbout = /systemTags=|members.user/.test(response.url());
    if (isAbout && response.request().method() === 'GET') answers.set(response.url(), response.status());
  });
  await stranger.goto(committees);
  await stranger.getByRole('link', { name: 'Sign in' }).click();
  await press(stranger, 'The board');
  for (const [part, label] of [
    ['Meetings', 'Calendar'],
    ['Minutes', 'File archive'],
    ['Proposals', 'Forms'],
    ['Members', 'Members'],
  ] as const) {
    await press(stranger, part);
    await showsTrail(stranger, `The board / ${label}`);
    await stranger.goBack(); // notes of what was refused cover the arrow
  }
  await expect.poll(() => [...answers.values()]).toEqual([403, 403, 403, 403]);
  await context.close();
  for (const address of answers.keys()) expect((await page.request.get(address)).status()).toBe(401);
});

test('the canvas follows the settings, and a module that is switched off is gone from every project', async ({
  page,
  signInAs,
  addresses,
}) => {
  await signInAs('astrid');
  await page.setViewportSize({ width: 1280, height: 900 });
  const details = `${addresses.services}api/applets/details/strandvik-guide?includes=Objects`;
  const { appletGuid, objects } = await (await page.request.get(details)).json();
  const { appletObjectGuid } = objects.find(({ url }: { url: string }) => url === 'works');
  await page.goto(`${addresses.admin}#/applets/${appletGuid}/objects/${appletObjectGuid}/content`);
  await expect(rows(page)).toHaveCount(2);
  await page.getByTitle('Edit').press('Enter');
  await page.getByLabel('Header').fill('');
  await showsTrail(page, 'Projects');
  await page.getByLabel('Header').fill('Building sites');
  await showsTrail(page, 'Building sites');
  await page.getByLabel('Show projects').selectOption('User projects');
  await expect(widget(page).getByText('Here visitors see their own projects')).toBeVisible();
  await page.getByLabel('Show projects').selectOption('Public projects');
  await expect(rows(page)).toHaveCount(2);
  await page.getByLabel('Calendar').uncheck();
  await page.getByRole('button', { name: 'Close', exact: true }).click();
  await page.getByRole('button', { name: 'Save' }).click();
  await expect(page.getByText('The content has been saved')).toBeVisible();

  await page.goto(`${addresses.app}#/strandvik-guide/works`);
  const parts = widget(page).locator('.project-part');
  await press(page, 'New harbour bath');
  await expect(parts).toHaveText(['The jetty', 'The sauna', 'Papers', 'Questions', 'Site map', 'Members']);
  await press(page, 'The jetty');
  await press(page, 'The ramp');
  await expect(parts).toHaveText(['Papers']);
});
