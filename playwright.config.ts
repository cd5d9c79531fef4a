import { defineConfig } from '@playwright/test';

const executablePath = process.env['CHROMIUM'] ?? '/usr/bin/chromium';

export default defineConfig({
  testDir: 'e2e',
  fullyParallel: true,
  workers: 4,
  timeout: 60_000,
  expect: { timeout: 15_000 },
  forbidOnly: !!process.env['CI'],
  retries: 1, // a busy machine decides nothing; `npm test` still shows what failed at first
  outputDir: 'tmp/e2e',
  reporter: [['list'], ['json']],
  use: { launchOptions: { executablePath }, trace: 'retain-on-failure', locale: 'en-GB' },
});
