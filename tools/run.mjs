// Starts a tool of this folder on the project's own Node, after installing what the lock file names.
// Plain JavaScript without dependencies: it is the only file that runs on the machine's Node (20.19 or newer).
import { spawn, spawnSync } from 'node:child_process';
import { existsSync, readFileSync, symlinkSync } from 'node:fs';
import { delimiter, join } from 'node:path';

const root = join(import.meta.dirname, '..');
const bin = join(root, 'node_modules/.bin');
const read = (file) => (existsSync(file) ? JSON.parse(readFileSync(file, 'utf8')).packages : {});
const wanted = read(join(root, 'package-lock.json'));
const present = read(join(root, 'node_modules/.package-lock.json')); // npm writes it at the end of each install
const stale = Object.entries(wanted).some(
  ([path, { version, optional }]) => path && (present[path] ? present[path].version !== version : !optional),
);

if (stale) {
  console.log('Installing the packages of package-lock.json …');
  const npm = process.env.npm_execpath;
  const result = npm
    ? spawnSync(process.execPath, [npm, 'ci', '--loglevel=error'], { cwd: root, stdio: 'inherit' })
    : spawnSync('npm', ['ci', '--loglevel=error'], { cwd: root, stdio: 'inherit', shell: true });
  if (result.status !== 0) process.exit(result.status ?? 1);
}

const [tool, ...rest] = process.argv.slice(2);
const isWindows = process.platform === 'win32';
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
const child = spawn(node, [join(root, 'tools', tool), ...rest], {
  cwd: root,
  stdio: 'inherit',
  env: { ...process.env, PATH: bin + delimiter + process.env.PATH, NG_CLI_ANALYTICS: 'false' },
});
// Ctrl-C reaches the child by itself; a plain kill is passed on. npm doesn't pass its own on: it is just gone then.
process.on('SIGINT', () => {});
process.on('SIGTERM', () => child.kill('SIGTERM'));
const { ppid } = process;
setInterval(() => process.ppid !== ppid && child.kill('SIGTERM'), 1000).unref();
child.on('exit', (code, signal) => process.exit(code ?? (signal ? 1 : 0)));
