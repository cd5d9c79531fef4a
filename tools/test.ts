// All checks, unit tests and builds side by side, then the end-to-end tests on what was built.
// The last line adds up both runners' tests: "N passed, N failed". A check or a build that fails counts as one failure.
import { spawn } from 'node:child_process';
import { mkdirSync, readFileSync, rmSync } from 'node:fs';
import { findChromium } from './chromium.ts';

const bin = 'node_modules/.bin';
const ng = 'node_modules/@angular/cli/bin/ng.js';
const reports = 'tmp/reports';
const counts = { passed: 0, failed: 0, skipped: 0 };
/** A test needed its second try: it passes, and its first failure is shown. */
const IS_FLAKY = /^ +\d+ flaky$|needed a second try/m;

function run(name: string, command: readonly string[], env: Record<string, string> = {}): Promise<boolean> {
  return new Promise((resolve) => {
    const started = performance.now();
    const [file = '', ...args] = command;
    const child = spawn(file, args, { env: { ...process.env, ...env }, stdio: ['ignore', 'pipe', 'pipe'] });
    let output = '';
    child.stdout.on('data', (data) => (output += data));
    child.stderr.on('data', (data) => (output += data));
    child.on('close', (code) => {
      const seconds = ((performance.now() - started) / 1000).toFixed(1);
      console.log(`== ${name}: ${code === 0 ? 'ok' : `failed (${code})`}, ${seconds} s`);
      if (code !== 0 || IS_FLAKY.test(output)) console.log(output);
      resolve(code === 0);
    });
  });
}
function readReport(file: string): Record<string, unknown> | null {
  try {
    return JSON.parse(readFileSync(`${reports}/${file}`, 'utf8'));
  } catch {
    return null;
  }
}
function add(ok: boolean, passed: unknown = 0, failed: unknown = 0, skipped: unknown = 0): void {
  counts.passed += Number(passed);
  counts.failed += ok ? Number(failed) : Number(failed) || 1;
  counts.skipped += Number(skipped);
}

async function check(name: string, ...command: string[]): Promise<void> {
  if (!(await run(name, command))) counts.failed++;
}
async function unitTests(name: string, file: string, ...command: string[]): Promise<void> {
  const ok = await run(name, command);
  const report = readReport(file);
  add(ok, report?.['numPassedTests'], report?.['numFailedTests'], report?.['numPendingTests']);
}
const build = (project: string, configuration = 'production') => {
  const options = [`--configuration=${configuration}`, '--progress=false'];
  return run(`build of the ${project} (${configuration})`, [process.execPath, ng, 'build', project, ...options]);
};

async function endToEndTests(): Promise<void> {
  const env = { PLAYWRIGHT_JSON_OUTPUT_FILE: `${reports}/e2e.json` };
  const ok = await run('end-to-end tests', [process.execPath, 'node_modules/@playwright/test/cli.js', 'test'], env);
  const stats = (readReport('e2e.json')?.['stats'] ?? {}) as Record<string, number>;
  add(ok, (stats['expected'] ?? 0) + (stats['flaky'] ?? 0), stats['unexpected'], stats['skipped']);
}

rmSync(reports, { recursive: true, force: true });
mkdirSync(reports, { recursive: true });
findChromium(); // installs one, or says before the long builds that there is none
const reporters = ['--reporters=default', '--reporters=json', `--output-file=${reports}/unit.json`];
// The same runner without Angular, which names its options in its own way.
const ownReporters = ['--reporter=default', '--reporter=json', `--outputFile=${reports}/services.json`];
const builds = (async () => [await build('app'), await build('app', 'production,phone'), await build('admin')])();
await Promise.all([
  check('formatting', `${bin}/prettier`, '--check', '--log-level=warn', '.'),
  check('lint', `${bin}/eslint`, '--max-warnings=0', '.'),
  check('types of the services', `${bin}/tsc`, '-p', 'services'),
  check('texts', process.execPath, 'tools/check-texts.ts'),
  check('icons', process.execPath, 'tools/icons.ts', '--check'),
  unitTests('unit tests', 'unit.json', process.execPath, ng, 'test', 'tests', '--progress=false', ...reporters),
  unitTests('unit tests of the services', 'services.json', `${bin}/vitest`, 'run', '--dir=services', ...ownReporters),
  builds,
]);
if ((await builds).every(Boolean)) await endToEndTests();
else counts.failed++;

const { passed, failed, skipped } = counts;
console.log(`\n${passed} passed, ${failed} failed${skipped ? `, ${skipped} skipped` : ''}`);
process.exitCode = failed ? 1 : 0;
