import { gzipSync } from 'node:zlib';
import type { Page } from '@playwright/test';
import { expect, test } from './fixtures.ts';

const START_PAGE_KB = 162;
const FIRST_OBJECT_KB = 205;

/** Adds up all scripts and styles that a page loads, as a server sends them: compressed. */
function weigh(page: Page): () => Promise<number> {
  const sizes: Promise<number>[] = [];
  page.on('response', (response) => {
    if (!/\.(js|css)(\?|$)/.test(response.url())) return;
    sizes.push(response.body().then((body) => gzipSync(body).length / 1000));
  });
  return async () => (await Promise.all(sizes)).reduce((sum, size) => sum + size, 0);
}

test('the start page is light enough for a phone', async ({ page }) => {
  const total = weigh(page);
  await page.goto('', { waitUntil: 'networkidle' });
  const kilobytes = await total();
  test.info().annotations.push({ type: 'kB', description: kilobytes.toFixed(1) });
  expect(kilobytes).toBeLessThan(START_PAGE_KB);
});

test('an applet opens with its first page and nothing that this page lacks', async ({ page }) => {
  const total = weigh(page);
  // The applet's answer waits for the question about the page: one trip after the other would take twice as long.
  const objectAsked = page.waitForRequest('**/api/appletobjects/details/**');
  await page.route('**/api/applets/details/**', async (route) => {
    await objectAsked;
    await route.continue();
  });
  await page.goto('#/lotsen/i-dag');
  await expect(page.locator('my-app').getByRole('heading', { name: 'Lunch på kajen' })).toBeVisible();
  await page.waitForLoadState('networkidle');
  const kilobytes = await total();
  test.info().annotations.push({ type: 'kB', description: kilobytes.toFixed(1) });
  expect(kilobytes).toBeLessThan(FIRST_OBJECT_KB);
});
