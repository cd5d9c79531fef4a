// Development: the local services and both programs, each made anew when its files change. Ctrl-C ends them all.
// `npm start -- --fresh` forgets what was stored and begins with the sample data again.
// `PHONE=1 npm start` runs the phone app too, on a simulated phone.
import { type ChildProcess, spawn } from 'node:child_process';
import { rmSync } from 'node:fs';
import { createServer } from 'node:net';
import { createInterface } from 'node:readline';
import { addresses, port } from './ports.ts';

const hasPhone = process.env['PHONE'] === '1';
const isFree = (each: number) =>
  new Promise<boolean>((resolve) => {
    const server = createServer().once('error', () => resolve(false));
    server.listen(each, 'localhost', () => server.close(() => resolve(true)));
  });
// Before anything is deleted: another start may still run on its data.
for (const offset of hasPhone ? [0, 100, 200, 300] : [0, 100, 200]) {
  if (await isFree(port + offset)) continue;
  console.error(`Port ${port + offset} is taken. Stop what uses it, or start elsewhere: PORT=${port + 1000} npm start`);
  process.exit(1);
}

const DATA = `.data/${port}`;
if (process.argv.includes('--fresh')) rmSync(DATA, { recursive: true, force: true });

const ng = 'node_modules/@angular/cli/bin/ng.js';
/** The port that each is told, and its command. */
const commands: Record<string, [number, ...string[]]> = {
  services: [port, '--watch', '--watch-preserve-output', 'services/main.ts'],
  app: [port, ng, 'serve', 'app'],
  admin: [port + 100, ng, 'serve', 'admin'],
};
if (hasPhone) commands['phone'] = [port + 300, ng, 'serve', 'app', '--configuration=phone'];
const running: ChildProcess[] = [];
const starting = new Set(Object.keys(commands));
let code = 0;
const stop = (): void => running.forEach((child) => child.kill('SIGTERM'));

/** What each program writes once it can be used. */
const READY = /Local services at|Local:\s+http/;
/** What a build tells of the files it made: pages of it, which nobody reads. */
const FILE_LIST = /^\s*$|^[^│]*\|.*(Raw size|kB|bytes|MB)|more lazy chunks|^NOTE: Raw file sizes/;

for (const [name, [PORT, ...args]] of Object.entries(commands)) {
  const env = { ...process.env, PORT: String(PORT), DATA };
  const child = spawn(process.execPath, args, { env, stdio: ['ignore', 'pipe', 'pipe'] });
  running.push(child);
  for (const stream of [child.stdout, child.stderr]) {
    createInterface({ input: stream }).on('line', (line) => {
      if (!FILE_LIST.test(line)) console.log(`${name.padEnd(8)} | ${line}`);
      if (READY.test(line) && starting.delete(name) && !starting.size) tellAddresses();
    });
  }
  child.on('exit', (exit) => {
    code ||= exit ?? 0;
    stop();
  });
}
process.on('SIGINT', stop);
process.on('SIGTERM', stop);
process.on('exit', () => (process.exitCode = code));

function tellAddresses(): void {
  console.log(`
  The app       ${addresses.app}
  The admin     ${addresses.admin}
  The services  ${addresses.services}
  Their outbox  ${addresses.services}outbox (letters, such as invitations)${hasPhone ? `\n  The phone app ${addresses.phone}` : ''}

  Sign in as any of the sample people. Ctrl-C ends all of them.
`);
}
