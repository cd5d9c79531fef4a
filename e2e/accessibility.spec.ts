import type { Locator, Page } from '@playwright/test';
import { expect, press, test } from './fixtures.ts';

test.use({ viewport: { width: 390, height: 844 }, hasTouch: true });

const refusal = { status: 500, body: 'The kitchen is on fire, and nobody can answer before tomorrow' };
/** The services answer, but refuse everything that is sent. */
const refuseAll = (page: Page) =>
  page.route('**/api/**', (route) => (route.request().method() === 'GET' ? route.fallback() : route.fulfill(refusal)));
const edges = async (element: Locator) => {
  const { y, height } = (await element.boundingBox())!;
  return { top: y, bottom: y + height };
};

test('a message lies over nothing that has to be pressed again', async ({ page }) => {
  const field = page.getByPlaceholder('Write a message');
  const message = page.getByRole('alert').filter({ hasText: refusal.body });

  await page.goto('#/harbour-cafe/book-a-table');
  await page.getByPlaceholder('Enter your name').fill('Elin');
  await press(page, 'Connect');
  await expect(field).toBeVisible();
  await page.getByLabel('When do you come?').fill('2027-05-01 18:30');
  await page.getByLabel('How many are you?').fill('4');
  await page.getByText('On the quay').click();
  await page.getByRole('textbox', { name: 'Name', exact: true }).fill('Elin');
  await page.getByLabel('E-mail address').fill('elin@example.com');
  await refuseAll(page);
  const submit = page.getByRole('button', { name: 'Submit' });
  await submit.evaluate((button) => button.scrollIntoView({ block: 'end' }));
  await submit.click();
  await expect(message).toBeVisible();
  expect((await edges(message)).top).toBeGreaterThan((await edges(submit)).bottom);
  await message.getByRole('button').click();

  await field.fill('Hello');
  await press(page, 'Send');
  await expect.poll(async () => (await edges(message)).bottom).toBeLessThan((await edges(field)).top);
});
