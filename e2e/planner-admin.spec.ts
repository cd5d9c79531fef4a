import type { Page } from '@playwright/test';
import { type Addresses, type Door, expect, findApplet, plugin, press, save, test } from './fixtures.ts';

const DAY = 24 * 3600_000;
/** Two hours east of Greenwich, all year. */
const timeZone = 'Africa/Tripoli';
const day = (days: number) => new Date(Date.now() + days * DAY).toLocaleDateString('sv-SE', { timeZone });

/** An applet with a planner in which nothing has been planned yet. Answers its guid. */
async function putPlanner(door: Door): Promise<string> {
  return door.putApplet({ plugins: [{ plugin: plugin('planner') }, { plugin: plugin('users') }] });
}
const openPlanner = (page: Page, { admin }: Addresses, appletGuid: string) =>
  page.goto(`${admin}#/applets/${appletGuid}/planner`);
async function openKitchen(page: Page, addresses: Addresses): Promise<void> {
  await openPlanner(page, addresses, await findApplet(page, addresses, 'harbour-cafe'));
  await page.getByRole('link', { name: 'Kitchen' }).click();
}

test('staff and signers are set up from nothing, and invited', async ({ page, door, addresses, signInAs }) => {
  await signInAs('astrid');
  await openPlanner(page, addresses, await putPlanner(door));
  await expect(page.getByText('No resources found')).toBeVisible();

  await test.step('a type for staff, whose deliveries are approved and signed', async () => {
    await page.getByRole('main').getByRole('link', { name: 'Settings' }).last().click();
    await press(page, 'New resource type');
    await page.getByLabel('Name').fill('Staff');
    await expect(page.getByRole('button', { name: 'Save' })).toBeDisabled(); // no kind yet
    await page.getByLabel('Person').check();
    await page.getByLabel('Enable routines').check();
    await save(page, 'The resource type has been created');
    await page.getByRole('link', { name: 'Activity types' }).click();
    await press(page, 'New activity type');
    await page.getByLabel('Name').fill('Delivery');
    await page.getByLabel('Length').fill('30');
    await page.getByLabel('Enable approval of activity').check();
    await page.getByLabel('Enable signing of activity').check();
    const statuses = page.getByRole('group', { name: 'Statuses' }).getByLabel('Name');
    for (const [index, status] of ['Unloading', 'Unloading'].entries()) {
      await press(page, 'Add status');
      await statuses.nth(index).fill(status);
    }
    await expect(page.getByText('Invalid status').first()).toBeVisible();
    await statuses.last().fill('Missing goods');
    await save(page, 'The activity type has been created');
    await page.getByRole('link', { name: 'Delivery' }).click();
    await expect(statuses.last()).toHaveValue('Missing goods');
  });

  await test.step('a type for those who sign', async () => {
    await page.getByRole('link', { name: 'Settings' }).click();
    await press(page, 'New resource type');
    await page.getByLabel('Name').fill('Managers');
    await page.getByLabel('Person').check();
    await page.getByLabel('Activity signer').check();
    await save(page, 'The resource type has been created');
  });

  for (const [type, resource, person] of [
    ['Staff', 'Quay', 'elias'],
    ['Managers', 'Harbour master', 'maj'],
  ] as const) {
    await test.step(`${resource}, for whom ${person} plans`, async () => {
      await page.getByRole('link', { name: 'Planner' }).click();
      await press(page, type);
      await press(page, 'New resource');
      await page.getByLabel('Name').fill(resource);
      await save(page, 'The resource has been created');
      await page.getByRole('link', { name: 'Users' }).click();
      await press(page, 'New user');
      await press(page, 'Connect user');
      await page.getByPlaceholder('Velko-ID').fill(`${person}@example.com`);
      await page.getByRole('button', { name: `${person}@example.com` }).click();
      await expect(page.getByLabel('Name')).toHaveValue(new RegExp(person, 'i'));
      await expect(page.getByLabel('Send invitation')).toBeFocused();
      await page.keyboard.press('Space');
      await save(page, 'An invitation has been sent to');
      await page.getByRole('link', { name: person }).click();
      await expect(page.getByText('Waiting for acceptance')).toBeVisible();
    });
  }
});

test.describe('two hours east of Greenwich', () => {
  test.use({ timezoneId: timeZone });

  test('a round at 01:30 on Mondays is planned on each Monday, and never twice', async ({
    page,
    addresses,
    signInAs,
  }) => {
    await signInAs('astrid');
    await openKitchen(page, addresses);
    await page.getByRole('link', { name: 'Routines' }).click();
    await page.getByLabel('Start time').last().fill('0815'); // a change that a new routine must not undo
    await press(page, 'Add');
    await press(page, 'Cleaning');
    await expect(page.getByText('The routine has been created')).toBeVisible();

    const round = page.locator('.routines > li').first();
    await expect(round.getByLabel('Name')).toHaveValue('Cleaning'); // the new one
    await round.getByLabel('Name').fill('Night round');
    await round.getByLabel('Start time').fill('1:30');
    await expect(page.getByRole('button', { name: 'Save' })).toBeDisabled();
    await round.getByLabel('Monday').check();
    await page.setViewportSize({ width: 1100, height: 800 }); // the last day lay under the next field
    for (const isOn of [true, false]) {
      await round.getByTitle('Sunday').click();
      await expect(round.getByLabel('Sunday')).toBeChecked({ checked: isOn });
    }
    await round.getByLabel('Signer').selectOption('Astrid Lund');
    await round.getByLabel('Length').fill('-30');
    await expect(page.getByRole('button', { name: 'Save' })).toBeDisabled();
    await round.getByLabel('Length').fill('30');
    await expect(page.getByLabel('Start time').last()).toHaveValue('08:15');
    await expect(page.getByTitle('Schedule')).toBeDisabled();
    await save(page, 'The routines have been saved');

    await page.getByTitle('Schedule').click();
    const end = page.locator('schedule-menu').getByPlaceholder('YYYY-MM-DD').last();
    const schedule = page.locator('schedule-menu .panel').getByRole('button', { name: 'Schedule' });
    await end.fill(day(-1));
    await end.press('Tab');
    await expect(schedule).toBeDisabled();
    await end.fill(day(13));
    await end.press('Tab');
    await schedule.click();
    const toast = page.locator('.toast-note').filter({ hasText: 'have been scheduled' });
    await toast.getByRole('button').click();
    await page.getByTitle('Schedule').click();
    await schedule.click();
    await expect(page.getByText('There is nothing new to schedule in this period')).toBeVisible();
    await expect(toast).toHaveCount(0);
    await page.keyboard.press('Escape');

    await page.getByRole('link', { name: 'Activities' }).click();
    await page.getByTitle('Time period').click();
    await page.getByPlaceholder('To').fill(day(13));
    await press(page, 'Show');
    await page.getByPlaceholder('Search').fill('Night');
    await expect(page.getByText('Night round')).toHaveCount(2);
    await expect(page.getByText('01:30')).toHaveCount(2);
  });
});

test('a resource’s type, days and hours show at once where they matter', async ({ page, addresses, signInAs }) => {
  await signInAs('astrid');
  await openKitchen(page, addresses);
  await page.getByRole('link', { name: 'Properties' }).click();
  await page.getByLabel('Last hour').fill('5');
  await expect(page.getByText('The last hour lies before the first')).toBeVisible();
  await page.getByLabel('Last hour').fill('17');
  await page.getByLabel('Sunday').uncheck();
  await save(page, 'The resource has been saved');
  await page.getByRole('link', { name: 'Routines' }).click();
  await expect(page.getByLabel('Saturday').first()).toBeVisible();
  await expect(page.getByLabel('Sunday')).toHaveCount(0);

  await page.getByRole('link', { name: 'Properties' }).click();
  await page.getByLabel('Resource type').click();
  await page.getByRole('option', { name: 'Teams' }).click();
  await press(page, 'Add');
  await press(page, 'Terrace');
  await save(page, 'The resource has been saved');
  await expect(page.getByRole('link', { name: 'Routines' })).toHaveCount(0);
  await page.getByTitle('Remove').click();
  await save(page, 'The resource has been saved');
  await page.reload();
  await expect(page.getByText('No resource members found')).toBeVisible();
});

test('an activity opens over its list, and closes as it was opened', async ({ page, addresses, signInAs }) => {
  await signInAs('astrid');
  await openKitchen(page, addresses);
  await press(page, 'New activity');
  const panel = page.getByRole('dialog', { name: 'New activity' });
  await panel.getByLabel('Activity type').selectOption('Cleaning');
  await expect(panel.getByLabel('Name')).toHaveValue('Cleaning');
  await panel.getByLabel('Name').fill('Descale the kettle');
  await page.keyboard.press('Escape');
  await press(page, 'Cancel'); // what was typed is still there
  await panel.getByLabel('Signer').selectOption('Astrid Lund');
  await panel.getByRole('button', { name: 'Save' }).click();
  await expect(panel).toBeHidden();

  await page.getByRole('button', { name: /^Descale the kettle/ }).click();
  const opened = page.getByRole('dialog', { name: 'Edit activity' });
  await expect(opened.getByLabel('Name')).toHaveValue('Descale the kettle');
  for (let time = 0; time < 2; time++) {
    await opened.getByTitle('Actions').click();
    await page.keyboard.press('Escape'); // closes the menu alone
    await expect(opened.locator('.dropdown-menu.show')).toHaveCount(0);
  }
  await page.goBack();
  await expect(opened).toBeHidden();

  // Its status is changed in its row, or where it is open.
  const change = page.getByRole('button', { name: 'Change status' });
  const kettle = page.getByRole('listitem').filter({ hasText: 'Descale the kettle' });
  await kettle.getByTitle('Actions').click();
  await expect(change).toBeVisible();
  await page.keyboard.press('Escape');
  await kettle.getByRole('button', { name: /^Descale the kettle/ }).click();
  await opened.getByTitle('Actions').click();
  await expect(change).toBeVisible();
  await page.keyboard.press('Escape');
  await page.goBack();
  await expect(page.getByText('Descale the kettle')).toBeVisible();
});

test('a member who may only read sees how all is planned, and changes nothing', async ({
  page,
  addresses,
  signInAs,
}) => {
  await signInAs('omar');
  await openKitchen(page, addresses);
  await expect(page.getByTitle('New activity')).toBeDisabled();
  await page.getByRole('link', { name: 'Routines' }).click();
  await expect(page.getByLabel('Name').first()).toHaveValue('Open the kitchen');
  for (const name of ['Add', 'Schedule', 'Delete'])
    await expect(page.getByTitle(name, { exact: true }).first()).toBeDisabled();
  await page.getByRole('link', { name: 'Users' }).click();
  await page.getByRole('link', { name: 'Elias Ek' }).click();
  await expect(page.getByText('You are missing permission to edit this user.')).toBeVisible();
  await expect(page.getByText('elias@example.com')).toHaveCount(0); // that takes a right on the applet's users
  await expect(page.locator('.toast-note.error')).toHaveCount(0);
  await page.getByRole('link', { name: 'Properties' }).click();
  await expect(page.getByText('You are missing permission to edit this resource.')).toBeVisible();
});
