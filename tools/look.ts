// Takes pictures of pages, with the sample data, as a person sees them on a desk and on a phone:
//   npm run look -- admin '#/applets' '#/subscriptions' --as=astrid
//   npm run look -- app '#/harbour-cafe' --port=6000 --lang=sv --keep
// The program is built first, unless --keep uses the last build. Pictures land in tmp/look/<port>/.
import { type ChildProcess, spawn, spawnSync } from 'node:child_process';
import { once } from 'node:events';
import { mkdirSync } from 'node:fs';
import { parseArgs } from 'node:util';
import { chromium } from '@playwright/test';
import { findChromium } from './chromium.ts';

const { values, positionals } = parseArgs({
  allowPositionals: true,
  options: {
    as: { type: 'string' },
    port: { type: 'string', default: '4900' },
    lang: { type: 'string', default: 'en-GB' },
    keep: { type: 'boolean', default: false },
    wait: { type: 'string', default: '1500' },
    full: { type: 'boolean', default: false },
  },
});
const [program = 'app', ...routes] = positionals;
const port = Number(values.port);
const folder = `tmp/look/${port}`;
const programs = `tmp/look/${port}/dist`;
const screens = { desk: { width: 1280, height: 900 }, phone: { width: 390, height: 844 } };

if (!values.keep) {
  const output = `--output-path=${programs}/${program}`;
  const args = ['ng', 'build', program, '--configuration=development', '--progress=false', output];
  const { status } = spawnSync('npx', args, { stdio: ['ignore', 'ignore', 'inherit'] });
  if (status) process.exit(status);
}
mkdirSync(folder, { recursive: true });
const services: ChildProcess = spawn(process.execPath, ['services/main.ts'], {
  env: { ...process.env, PORT: String(port), PROGRAMS: programs, TEST: '1', DATA: '' },
  stdio: ['ignore', 'pipe', 'inherit'],
});
await Promise.race([once(services.stdout!, 'data'), once(services, 'exit')]);
if (services.exitCode !== null) process.exit(1); // another copy may have the port
const browser = await chromium.launch({ executablePath: findChromium() });
const address = `http://localhost:${program === 'admin' ? port + 100 : port}/`;
try {
  for (const [screen, viewport] of Object.entries(screens)) {
    const context = await browser.newContext({ viewport, locale: values.lang, hasTouch: screen === 'phone' });
    if (values.as) {
      const url = `http://localhost:${port + 200}/`;
      await context.addCookies([{ name: 'sample-person', value: values.as, url }]);
    }
    for (const [index, route] of (routes.length ? routes : ['']).entries()) {
      const page = await context.newPage();
      page.on('console', (message) => {
        if (message.type() === 'error' || message.type() === 'warning') console.log(`  ${message.text()}`);
      });
      page.on('pageerror', (error) => console.log(`  ${error.message}`));
      await page.goto(address + route);
      await page.waitForTimeout(Number(values.wait)); // a sign-in leads through several pages
      const path = `${folder}/${program}-${index + 1}-${screen}.png`;
      await page.screenshot({ path, fullPage: values.full });
      console.log(`${path}  ${page.url()}`);
      await page.close();
    }
    await context.close();
  }
} finally {
  await browser.close();
  services.kill();
}
