import { defineConfig } from '@playwright/test';
import { findChromium } from './tools/chromium.ts';

export default defineConfig({
  testDir: 'e2e',
  fullyParallel: true,
  workers: 4,
  timeout: 180_000, // on a busy machine signing in alone may take a quarter of a minute
  expect: { timeout: 30_000 },
  forbidOnly: !!process.env['CI'],
  retries: 1, // a busy machine decides nothing; `npm test` still shows what failed at first
  outputDir: 'tmp/e2e',
  reporter: [['list'], ['json']],
  use: {
    launchOptions: { executablePath: findChromium() },
    // What slides or fades is pressed only once it rests: a third of all time. Tests that are about motion ask for it.
    contextOptions: { reducedMotion: 'reduce' },
    trace: 'on-first-retry',
    locale: 'en-GB',
  },
});
