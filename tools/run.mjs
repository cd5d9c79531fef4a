// Starts a tool of this folder on the project's own Node, after installing what the lock file names.
// Plain JavaScript without dependencies: it is the only file that runs on the machine's Node (20.19 or newer).
import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { existsSync, readFileSync, symlinkSync } from 'node:fs';
import { delimiter, join } from 'node:path';

const root = join(import.meta.dirname, '..');
const bin = join(root, 'node_modules/.bin');
const isWindows = process.platform === 'win32';
const { ppid } = process;

/** Runs a program in this terminal, and ends it together with this one. */
async function run(file, args, endingSignal, options) {
  const child = spawn(file, args, { cwd: root, stdio: 'inherit', ...options });
  const end = () => child.kill(endingSignal);
  for (const signal of ['SIGHUP', 'SIGINT', 'SIGTERM']) process.on(signal, end);
  // npm doesn't pass a plain kill on: it is just gone then.
  setInterval(() => process.ppid !== ppid && end(), 1000).unref();
  const [code, signal] = await once(child, 'exit');
  return code ?? (signal ? 1 : 0);
}

const read = (file) => (existsSync(file) ? JSON.parse(readFileSync(file, 'utf8')).packages : {});
const wanted = read(join(root, 'package-lock.json'));
const present = read(join(root, 'node_modules/.package-lock.json')); // npm writes it at the end of each install
const stale = Object.entries(wanted).some(
  ([path, { version, optional }]) => path && (present[path] ? present[path].version !== version : !optional),
);

if (stale) {
  console.log('Installing the packages of package-lock.json …');
  const npm = process.env.npm_execpath;
  const ci = ['ci', '--loglevel=error'];
  // Asked to end, npm goes on for long, and the next start would fail on it. That one removes what is half there.
  const code = npm
    ? await run(process.execPath, [npm, ...ci], 'SIGKILL')
    : await run('npm', ci, 'SIGKILL', { shell: isWindows });
  if (code !== 0) process.exit(code);
}

const [tool, ...rest] = process.argv.slice(2);
const platform = `${isWindows ? 'win' : process.platform}-${process.arch}`;
const packaged = [`node-${platform}`, `node-bin-${platform}`].find((name) =>
  existsSync(join(root, 'node_modules', name)),
);
let node = process.execPath;
if (packaged) {
  node = join(root, 'node_modules', packaged, 'bin', isWindows ? 'node.exe' : 'node');
  // The npm of Node 20 and 22 takes this link away again, together with the packages for other platforms.
  const link = join(bin, 'node');
  if (!isWindows && !existsSync(link)) symlinkSync(`../${packaged}/bin/node`, link);
} else if (Number(process.versions.node.split('.')[0]) < 24) {
  console.error(`There is no packaged Node for ${process.platform} ${process.arch}: install Node 24 or newer.`);
  process.exit(1);
}
const env = { ...process.env, PATH: bin + delimiter + process.env.PATH, NG_CLI_ANALYTICS: 'false' };
process.exit(await run(node, [join(root, 'tools', tool), ...rest], 'SIGTERM', { env }));
