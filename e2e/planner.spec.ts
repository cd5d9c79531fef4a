import type { Page } from '@playwright/test';
import { choosePerson, expect, searchTime, test } from './fixtures.ts';

const widget = (page: Page) => page.locator('planner-widget');
const button = (page: Page, name: string) => widget(page).getByRole('button', { name, exact: true });
const field = (page: Page, name: string) => widget(page).getByLabel(name, { exact: true });
const row = (page: Page, name: string) => widget(page).locator('li').filter({ hasText: name });
const toggle = (page: Page, state: string) => widget(page).locator('.mark-toggle').filter({ hasText: state });
/** What can be done with an activity lies on the page itself. */
const menu = (page: Page) => page.locator('.activity-menu.show');
const step = (page: Page, name: string) => menu(page).locator('> button').filter({ hasText: name });
const sign = (page: Page) => menu(page).locator('form').getByRole('button', { name: 'Sign' });
const toast = (page: Page, text: string) => page.locator('toast-host').getByText(text);

/** Opens the page of the café's staff as one of them. */
async function openStaffPage(page: Page, person: string): Promise<void> {
  await page.goto('#/harbour-cafe/staff');
  await page.getByRole('link', { name: 'Sign in' }).click();
  await choosePerson(page, person);
  await expect(widget(page)).toBeVisible();
}
/** At noon nothing of the café's day is under way. */
const noon = () => new Date(new Date().setHours(12, 0, 0, 0));

test('what one plans another finds waiting, approves and signs', async ({ page, browser, addresses }) => {
  await openStaffPage(page, 'Elias Ek');
  await button(page, 'New activity').click();
  await expect(field(page, 'Start')).toHaveValue(/^\d{4}-\d\d-\d\d \d\d:\d\d$/);
  const tomorrow = new Date(noon().getTime() + 24 * 60 * 60_000).toLocaleDateString('sv-SE');
  await field(page, 'Start').fill(`${tomorrow} 18:00`);
  await field(page, 'Start').press('Tab');
  await field(page, 'Activity type').selectOption('Private party');
  await expect(field(page, 'Name')).toHaveValue('Private party');
  await expect(field(page, 'End')).toHaveValue(`${tomorrow} 21:00`);
  await expect(button(page, 'Save')).toBeDisabled(); // somebody has to sign it
  await field(page, 'Signer').selectOption('Astrid Lund');
  await field(page, 'Name').fill('Crayfish party');
  await button(page, 'Save').click();
  await expect(toast(page, 'The activity has been saved')).toBeVisible();

  const astrid = await browser.newPage({ baseURL: addresses.app });
  await openStaffPage(astrid, 'Astrid Lund');
  await widget(astrid).getByTitle('Time period').click();
  const days = widget(astrid).getByRole('group', { name: 'Time period' }).getByRole('textbox');
  await days.first().fill(tomorrow);
  await days.last().fill(tomorrow);
  await button(astrid, 'Show').click();
  const party = row(astrid, 'Crayfish party');
  await expect(party).toContainText('Rooms: Kitchen');
  await expect(party).toContainText('Status: Unapproved');
  await party.getByRole('button', { name: 'Actions' }).click();
  await step(astrid, 'Approve').click();
  await sign(astrid).click();
  await expect(party).toContainText('Status: Planned');
  await step(astrid, 'Sign').click();
  await menu(astrid).getByLabel('Comments').fill('40 guests, all happy');
  await sign(astrid).click();
  await expect(toggle(astrid, 'Completed')).toHaveText('Completed (1)');
  await expect(party).toHaveCount(0); // what is done is hidden until one asks for it
  await toggle(astrid, 'Completed').getByRole('button').click();
  await party.getByRole('button', { name: 'Crayfish party' }).click();
  await button(astrid, 'Completed').click();
  await expect(widget(astrid).locator('activity-history')).toContainText(/Completed.*Astrid Lund.*40 guests.*Planned/s);
  // The period outlives the look at the activity.
  await astrid.goBack();
  await expect(party).toBeVisible();
  await astrid.close();
});

test('counts, statuses, boxes and search work together without a request', async ({ page, door }) => {
  await openStaffPage(page, 'Elias Ek');
  await expect(widget(page).locator('li').first()).toBeVisible();
  const week = page.waitForResponse('**/planner/api/activities/**');
  await button(page, 'Calendar').click();
  await week;
  await expect(widget(page).locator('.cal-event').first()).toBeVisible();
  await button(page, 'Rows').click();
  const asked = async () => (await door.requests()).filter((request) => request.includes('/planner/')).length;
  const before = await asked();
  await toggle(page, 'Completed').getByRole('button').click();
  await expect(toggle(page, 'Completed').getByRole('button', { pressed: true })).toBeVisible();
  const rows = widget(page).locator('li');
  const counts = await widget(page).locator('.mark-toggle [aria-pressed=true]').allTextContents();
  await expect(rows).toHaveCount(counts.reduce((total, text) => total + Number(/\d+/.exec(text)), 0));
  await widget(page).getByRole('searchbox').fill('FISH S');
  await expect(rows).toHaveCount(7);
  await widget(page).getByTitle('Filter').click();
  await page.getByRole('checkbox', { name: 'Self-check' }).uncheck();
  await expect(widget(page)).toContainText('Nothing fits the search or filter');
  expect(await asked()).toBe(before);
  // An empty week would look free.
  await button(page, 'Calendar').click();
  await expect(widget(page).locator('calendar-view').getByText('Nothing fits the search or filter')).toBeVisible();
  await widget(page).getByRole('searchbox').fill('');
  await expect(widget(page).locator('.cal-event').first()).toBeVisible();
  await expect(widget(page).getByText('Nothing fits the search or filter')).toHaveCount(0);
});

test('several marked activities are offered what all of them allow, and are signed at once', async ({ page, door }) => {
  const at = (minutes: number) => new Date(noon().getTime() + minutes * 60_000).toISOString();
  const day = { resourceId: 901, signingResourceId: 903, startDate: at(0), endDate: at(60 * 11) };
  const [self, party] = [902, 906];
  await door.put({
    activities: [
      { ...day, activityTypeId: self, activityStatusId: -1, name: 'Milk' },
      { ...day, activityTypeId: self, activityStatusId: -1, name: 'Cream' },
      { ...day, activityTypeId: party, activityStatusId: 0, name: 'Wedding' },
    ],
  });
  await openStaffPage(page, 'Elias Ek');
  await toggle(page, 'Completed').getByRole('button').click();
  const mark = async (...names: string[]) => {
    for (const name of names) await row(page, name).locator('[aria-pressed]').click();
    await widget(page).getByTitle('With the marked activities').click();
  };
  await button(page, 'Mark').click();
  await mark('Milk', 'Wedding');
  await expect(menu(page).getByRole('button')).toHaveText(['Reject', 'Delegate']);
  await page.keyboard.press('Escape');
  await mark('Wedding', 'Cream');
  await expect(menu(page).getByRole('button')).toHaveText(['Sign', 'Reject', 'Delegate']);
  await step(page, 'Sign').click();

  // One of them is refused: only that one is sent again.
  const sent: string[] = [];
  await page.route('**/planner/api/activitysignings', async (route) => {
    sent.push(route.request().postData()!);
    if (sent.length === 2) await route.fulfill({ status: 500, body: 'The kitchen is on fire' });
    else await route.continue();
  });
  await sign(page).click();
  await expect(toast(page, 'The kitchen is on fire')).toBeVisible();
  await expect(row(page, 'Milk')).toContainText('Status: Completed');
  await expect(toast(page, 'have been signed')).toHaveCount(0);
  await sign(page).click();
  await expect(toast(page, 'The activities have been signed')).toBeVisible();
  await expect(row(page, 'Cream')).toContainText('Status: Completed');
  expect(sent).toHaveLength(3);
});

test('the list hears of a signing, though one leaves before it is stored', async ({ page, door }) => {
  const milk = { resourceId: 901, activityTypeId: 902, activityStatusId: -1, signingResourceId: 903, name: 'Milk' };
  const endDate = new Date(noon().getTime() + 11 * 60 * 60_000).toISOString();
  await door.put({ activities: [{ ...milk, startDate: noon().toISOString(), endDate }] });
  await openStaffPage(page, 'Elias Ek');
  await toggle(page, 'Completed').getByRole('button').click();
  const answer = Promise.withResolvers<void>();
  await page.route('**/planner/api/activitysignings', async (route) => {
    await answer.promise;
    await route.continue();
  });
  await row(page, 'Milk').getByRole('button', { name: 'Milk' }).click();
  await page.locator('shared-activity-properties').getByRole('button', { name: 'Actions' }).click();
  await step(page, 'Sign').click();
  await sign(page).click();
  await page.goBack();
  answer.resolve();
  await expect(row(page, 'Milk')).toContainText('Status: Completed');
});

test('an activity is dragged to another time, and goes back when that is refused', async ({ page, door }) => {
  const startDate = noon().toISOString();
  const bell = {
    resourceId: 901,
    activityTypeId: 902,
    activityStatusId: -1,
    signingResourceId: 903,
    name: 'Lunch bell',
  };
  await door.put({ activities: [{ ...bell, startDate, endDate: startDate }] });
  await openStaffPage(page, 'Elias Ek');
  await button(page, 'Calendar').click();
  await button(page, 'Day').click();
  const event = widget(page).locator('.cal-day-view .cal-event').filter({ hasText: 'Lunch bell' });
  await expect(event).toBeVisible();
  /** Where it stands on the page; nowhere while it is drawn anew. */
  const top = async () => {
    const box = await event.boundingBox();
    return box && Math.round(box.y + (await page.evaluate(() => scrollY)));
  };
  const before = (await top())!;
  const drag = async (distance: number) => {
    await event.scrollIntoViewIfNeeded();
    const { x, y } = (await event.boundingBox())!;
    await page.mouse.move(x + 20, y + 8);
    await page.mouse.down();
    await page.mouse.move(x + 20, y + 8 + distance, { steps: 8 });
    await page.mouse.up();
  };
  const sent = page.waitForRequest((request) => request.method() === 'PUT');
  await drag(80);
  const { StartDate, EndDate } = (await sent).postDataJSON();
  expect([StartDate, EndDate]).toEqual(Array(2).fill(new Date(noon().getTime() + 2 * 60 * 60_000).toISOString()));
  await expect.poll(top).toBe(before + 80);

  await page.route('**/planner/api/activities/*', (route) =>
    route.request().method() === 'PUT' ? route.fulfill({ status: 500, body: 'Not now' }) : route.continue(),
  );
  await drag(80);
  await expect(toast(page, 'Not now')).toBeVisible();
  await expect.poll(top).toBe(before + 80);
});

test('an activity turns red at its end, in a list that nobody touches', async ({ page, door }) => {
  const now = Date.now();
  const [startDate, endDate] = [now, now + 5 * 60_000].map((time) => new Date(time).toISOString());
  await door.put({
    activities: [
      {
        ...{ resourceId: 901, activityTypeId: 902, activityStatusId: -1, signingResourceId: 903 },
        ...{ name: 'Boil the eggs', startDate, endDate },
      },
    ],
  });
  await page.clock.install();
  await openStaffPage(page, 'Elias Ek');
  const eggs = row(page, 'Boil the eggs');
  await expect(eggs).toContainText('Planned');
  await page.clock.runFor(6 * 60_000); // the list looks at the clock each minute
  await expect(eggs).toContainText('Expired');
  await expect(toggle(page, 'Expired')).toBeVisible();
});

test.describe('on a phone', () => {
  test.use({ viewport: { width: 390, height: 844 }, hasTouch: true });
  const signIn = async (page: Page, person: string) => {
    await page.goto('#/harbour-cafe/staff');
    await page.getByRole('button', { name: 'Menu' }).first().click();
    await page.getByRole('link', { name: 'Sign in' }).click();
    await choosePerson(page, person);
  };

  test('whoever has several resources chooses, and goes back', async ({ page, door }) => {
    await page.goto('#/harbour-cafe/staff');
    await expect(widget(page)).toContainText('No resources found');
    expect((await door.requests()).filter((request) => request.includes('/planner/'))).toEqual([]);

    await signIn(page, 'Omar Haddad');
    await button(page, 'Kitchen').click();
    await expect(widget(page).locator('li').first()).toBeVisible();
    await widget(page).locator('li').first().getByRole('button').first().click();
    await expect(widget(page)).toContainText('Redigera aktivitet');
    await page.goBack();
    await expect(widget(page).locator('li').first()).toBeVisible();
    await button(page, 'Back').click();
    await expect(button(page, 'Terrace')).toBeVisible();
  });

  test('whoever has one sees its day at once, and goes back from what lies over it', async ({ page, door }) => {
    const day = { startDate: noon().toISOString(), endDate: new Date(noon().getTime() + 11 * 3_600_000).toISOString() };
    const milk = { resourceId: 901, activityTypeId: 902, activityStatusId: -1, signingResourceId: 903, ...day };
    await door.put({ activities: ['Milk', 'Cream'].map((name) => ({ ...milk, name })) });
    await page.goto('#/harbour-cafe/menu');
    await signIn(page, 'Elias Ek');
    await expect(widget(page)).toContainText('Staff / Kitchen');
    await expect(button(page, 'Back')).toHaveCount(0);
    await row(page, 'Milk').getByRole('button', { name: 'Actions' }).click();
    await step(page, 'Sign').click();
    await sign(page).click();
    await expect(toast(page, 'The activity has been signed')).toBeVisible();
    await row(page, 'Cream').getByRole('button', { name: 'Actions' }).click();
    await expect(step(page, 'Delegate')).toBeVisible();
    for (const entry of await menu(page).locator('> button').all()) {
      await entry.click({ trial: true, timeout: 1000 }); // the message lies over none of them
    }
    await page.goBack();
    await expect(menu(page)).toHaveCount(0);
    await expect(page).toHaveURL(/staff$/);
  });
});

test('a thousand activities in a month stay quick to search', async ({ page, door }) => {
  const first = new Date(noon().setDate(1)).getTime();
  const activities = Array.from({ length: 1000 }, (_, place) => {
    const start = first + place * 35 * 60_000; // also February holds them
    return {
      ...{ resourceId: 901, activityTypeId: 902, activityStatusId: -1, signingResourceId: 903, name: `Check ${place}` },
      ...{ startDate: new Date(start).toISOString(), endDate: new Date(start + 10 * 60_000).toISOString() },
    };
  });
  await door.put({ activities });
  await openStaffPage(page, 'Elias Ek');
  await button(page, 'Calendar').click();
  await button(page, 'Month').click();
  await expect(widget(page).locator('.cal-event').filter({ hasText: 'Check 999' })).toBeVisible();
  await button(page, 'Rows').click();
  await expect(row(page, 'Check 0')).toBeVisible();
  const search = widget(page).getByRole('searchbox');
  expect(await searchTime(search, ['c', '', 'check 99', 'check 999'])).toBeLessThan(1000);
  await expect(widget(page).locator('li')).toHaveCount(1);
});
