// The app's build: Angular's own, and then the page that shows before the program has started (app/first-page/),
// written into `index.html`.
import { createHash } from 'node:crypto';
import { readFile, writeFile } from 'node:fs/promises';
import { dirname, join, resolve } from 'node:path';
import { type BuilderOutput, createBuilder } from '@angular-devkit/architect';
import type { JsonObject } from '@angular-devkit/core';
import { build, type Plugin } from 'esbuild';
import { templateStyles } from './template-styles.ts';

type Options = JsonObject & {
  outputPath: string;
  fileReplacements?: { replace: string; with: string }[];
};

export default createBuilder<Options>(async (options, context): Promise<BuilderOutput> => {
  const run = await context.scheduleBuilder('@angular/build:application', options, { target: context.target });
  const output = await run.result;
  if (output.success) await addFirstPage(options, context.workspaceRoot);
  await run.stop();
  return output;
});

async function addFirstPage({ outputPath, fileReplacements = [] }: Options, root: string): Promise<void> {
  const folder = join(root, outputPath, 'browser');
  const styles = await templateStyles(join(folder, 'assets/templates'));
  const hash = createHash('sha256').update(styles).digest('base64url').slice(0, 8);
  const address = `assets/templates/applet/first-page-${hash}.css`;
  await writeFile(join(folder, address), styles);

  const { outputFiles } = await build({
    absWorkingDir: root,
    entryPoints: ['app/first-page/first-page.ts'],
    define: { TEMPLATE_STYLES: JSON.stringify(address) },
    plugins: [
      replaceFiles(new Map(fileReplacements.map((file) => [resolve(root, file.replace), resolve(root, file.with)]))),
    ],
    bundle: true,
    format: 'iife',
    minify: true,
    target: 'es2022',
    write: false,
  });
  const page = join(folder, 'index.html');
  const html = (await readFile(page, 'utf8'))
    .replace(/(?=<title>)/, () => `<script>${outputFiles[0]!.text.trim()}</script>\n    `)
    // Icons are half of all styles: no text waits for them.
    .replace(/(?= href="icons-)/, ` media="print" onload="this.media='all'"`);
  await writeFile(page, html);
}

/** As the same option of Angular's build does it. */
const replaceFiles = (replacements: ReadonlyMap<string, string>): Plugin => ({
  name: 'file replacements',
  setup: ({ onLoad }) =>
    onLoad({ filter: /\.ts$/ }, async ({ path }) => {
      const file = replacements.get(path);
      return !file ? undefined : { contents: await readFile(file, 'utf8'), loader: 'ts', resolveDir: dirname(file) };
    }),
});
