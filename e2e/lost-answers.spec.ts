import type { Page } from '@playwright/test';
import { expect, findApplet, press, test } from './fixtures.ts';

/** The services do what they are asked for, and the connection is cut before they have said so. */
const loseAnswer = (page: Page, address: string) =>
  page.route(
    address,
    async (route) => {
      await route.fetch();
      await page.context().setOffline(true);
      await route.abort();
    },
    { times: 1 },
  );

interface Case {
  readonly what: string;
  /** Below the applet's address. */
  readonly at: string;
  readonly request: string;
  readonly make: (page: Page) => Promise<void>;
  /** What there is one more of. */
  readonly made: string;
}
const cases: readonly Case[] = [
  {
    what: 'a new record',
    at: 'chat/create',
    request: '**/api/appletobjectchats',
    make: async (page) => {
      await page.getByLabel('Name').fill('Harbour talk');
      await press(page, 'Save');
    },
    made: 'Harbour talk',
  },
  {
    what: 'a new record of a dialog',
    at: 'calendar',
    request: '**/api/appletcalendars',
    make: async (page) => {
      await press(page, 'New calendar');
      await page.getByRole('dialog').getByLabel('Name').fill('Regattas');
      await press(page, 'Save');
    },
    made: 'Regattas',
  },
  {
    what: 'a copy',
    at: 'forms',
    request: '**/api/appletobjectforms/copy/**',
    make: (page) => page.getByRole('listitem').filter({ hasText: 'Book a table' }).getByTitle('Copy').click(),
    made: 'Book a table 2',
  },
];

for (const { what, at, request, make, made } of cases) {
  test(`whoever hears nothing of ${what} can look for it before making another`, async ({
    page,
    context,
    addresses,
    signInAs,
  }) => {
    await signInAs('astrid');
    const applet = await findApplet(page, addresses, 'harbour-cafe');
    await page.goto(`${addresses.admin}#/applets/${applet}/${at}`);
    await loseAnswer(page, request);
    await make(page);
    await expect(page.getByRole('alert')).toContainText('Perhaps it was done all the same');
    await context.setOffline(false);
    const opened = context.waitForEvent('page');
    await press(page, 'Look');
    await expect((await opened).getByText(made).first()).toBeVisible();
  });
}

test('whoever tries again with success reads no longer that it has failed', async ({ page, context }) => {
  await page.goto('#/harbour-cafe/book-a-table');
  await page.getByPlaceholder('Enter your name').fill('Elin');
  await context.setOffline(true);
  await press(page, 'Connect');
  await expect(page.getByRole('alert')).toContainText('No contact with the server');
  await context.setOffline(false);
  await press(page, 'Connect');
  await expect(page.getByPlaceholder('Write a message')).toBeVisible();
  await expect(page.getByRole('alert')).toHaveCount(0);
});
