import { gzipSync } from 'node:zlib';
import type { Page } from '@playwright/test';
import { expect, test } from './fixtures.ts';

const START_PAGE_KB = 160;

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
