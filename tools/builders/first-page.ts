import { createHash } from 'node:crypto';
import { readFile, writeFile } from 'node:fs/promises';
import { dirname, join, resolve } from 'node:path';
import { build, type Plugin } from 'esbuild';
import { joinTemplates } from './template-styles.ts';

export interface FileReplacement {
  replace: string;
  with: string;
}

/** Writes the page that shows before the program has started (app/first-page/) into `index.html`. */
export async function addFirstPage(folder: string, root: string, replacements: FileReplacement[] = []): Promise<void> {
  const styles = await joinTemplates(join(root, 'assets/templates'));
  const hash = createHash('sha256').update(styles).digest('base64url').slice(0, 8);
  const address = `assets/templates/applet/first-page-${hash}.css`;
  await writeFile(join(folder, address), styles);

  const { outputFiles } = await build({
    absWorkingDir: root,
    entryPoints: ['app/first-page/first-page.ts'],
    define: { TEMPLATE_STYLES: JSON.stringify(address), START_TEXTS: JSON.stringify(await readStartTexts(root)) },
    plugins: [
      replaceFiles(new Map(replacements.map((file) => [resolve(root, file.replace), resolve(root, file.with)]))),
    ],
    bundle: true,
    format: 'iife',
    minify: true,
    target: 'es2022',
    write: false,
  });
  const script = `<script>${outputFiles[0]!.text.trim()}</script>\n    `;
  const page = join(folder, 'index.html');
  await writeFile(
    page,
    (await readFile(page, 'utf8')).replace(/(?=<title>)/, () => script),
  );
}

/** What the start page says before its dictionary is there. */
async function readStartTexts(root: string): Promise<object> {
  const texts = ['en', 'sv'].map(async (language) => {
    const file = join(root, `assets/translations/i18n/${language}.json`);
    const { 'Welcome to Velko': welcome, Search } = JSON.parse(await readFile(file, 'utf8'))['start.component.html'];
    return [language, { 'Welcome to Velko': welcome, Search }];
  });
  return Object.fromEntries(await Promise.all(texts));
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
