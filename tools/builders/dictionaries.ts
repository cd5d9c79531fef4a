import { createHash } from 'node:crypto';
import { globSync } from 'node:fs';
import { readFile, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { appDictionaries as dictionaries } from '../../records/packages.ts';

/** For the addresses of the dictionaries: another one as soon as any text is. */
export async function versionOfTexts(root: string): Promise<string> {
  const files = globSync('assets/translations/*/*.json', { cwd: root }).sort();
  const texts = await Promise.all(files.map((file) => readFile(join(root, file))));
  return createHash('sha256').update(Buffer.concat(texts)).digest('base64url').slice(0, 8);
}

/** Makes one dictionary of all, for each language: a phone would ask for dozens of files. */
export async function joinDictionaries(folder: string): Promise<void> {
  for (const language of ['en', 'sv']) {
    const pathOf = (module = '') => join(folder, dictionaries[0]!.prefix, `${module && `${module}.`}${language}.json`);
    const texts = await Promise.all(dictionaries.map(({ module }) => readFile(pathOf(module), 'utf8')));
    await writeFile(pathOf('all'), JSON.stringify(Object.assign({}, ...texts.map((text) => JSON.parse(text)))));
  }
}
