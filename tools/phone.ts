// Builds the app for phones and writes it into the folder of a native project, from which the phone's own tools make
// the package for its store: `npm run phone` for Android, `npm run phone -- ios`.
import { spawnSync } from 'node:child_process';
import { existsSync } from 'node:fs';

const [platform = 'android'] = process.argv.slice(2);
const cli = 'node_modules/@capacitor/cli/bin/capacitor';

function run(...args: string[]): void {
  const { status } = spawnSync(process.execPath, args, { stdio: 'inherit' });
  if (status !== 0) process.exit(status ?? 1);
}

run('node_modules/@angular/cli/bin/ng.js', 'build', 'app', '--configuration=production,capacitor', '--progress=false');
run(cli, existsSync(platform) ? 'sync' : 'add', platform);
console.log(`\nThe native project lies in ${platform}/: open it with the phone's own tools.`);
