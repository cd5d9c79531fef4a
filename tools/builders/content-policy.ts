import { createHash } from 'node:crypto';
import { readFile, writeFile } from 'node:fs/promises';
import { join } from 'node:path';

const INLINE_SCRIPT = /<script>([\s\S]*?)<\/script>/g;

/**
 * Writes into `index.html` which scripts may run in the program: its own files and the ones in the page itself, whose hashes
 * change with each build. Pictures, films, frames and style rules come from wherever records name them.
 */
export async function addContentPolicy(folder: string): Promise<void> {
  const page = join(folder, 'index.html');
  const html = await readFile(page, 'utf8');
  const hashes = [...html.matchAll(INLINE_SCRIPT)].map(
    ([, script]) => `'sha256-${createHash('sha256').update(script!).digest('base64')}'`,
  );
  const policy = [
    ['script-src', "'self'", ...hashes],
    ['worker-src', "'self'", 'blob:'], // a large spreadsheet is packed in a worker of its library's own
    ['style-src', "'self'", "'unsafe-inline'", 'https:'],
    ['object-src', "'none'"],
    ['base-uri', "'self'"],
  ];
  const content = policy.map((rule) => rule.join(' ')).join('; ');
  const rule = `<meta http-equiv="Content-Security-Policy" content="${content}" />`;
  await writeFile(
    page,
    html.replace(/<meta charset="utf-8" ?\/?>/, (charset) => `${charset}\n    ${rule}`),
  );
}
