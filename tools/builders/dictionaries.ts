import { readFile, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { dictionaries as joined } from '../../app/translations.built.ts';
import { appDictionaries as dictionaries } from '../../records/packages.ts';

/** Makes one dictionary of all, for each language: a phone would ask for dozens of files. */
export async function joinDictionaries(folder: string): Promise<void> {
  for (const language of ['en', 'sv']) {
    const pathOf = ({ prefix, module, suffix }: (typeof dictionaries)[number]) =>
      join(folder, `${prefix}${module ? `${module}.` : ''}${language}${suffix.replace(/\?.*/, '')}`);
    const texts = await Promise.all(dictionaries.map((file) => readFile(pathOf(file), 'utf8')));
    await writeFile(pathOf(joined[0]!), JSON.stringify(Object.assign({}, ...texts.map((text) => JSON.parse(text)))));
  }
}
