// Checks the dictionaries: every key that the code uses stands in both languages, none is left over, and each group
// stands in one file only, since a later file replaces a whole group.
//
// `node tools/check-texts.ts --add FILE` first writes new texts. FILE maps each key to its Swedish text, or to the
// English and the Swedish one where the English differs from the key's last part.
import { globSync, readFileSync, writeFileSync } from 'node:fs';

type Groups = Record<string, Record<string, string>>;
const LANGUAGES = ['en', 'sv'] as const;
const KEY = /(["'`])((?:[\w-]+\.)?[\w-]+\.(?:component\.html|component\.ts|service\.ts)\.(?:(?!\1)[^\\\n]|\\.)+)\1/g;
const folder = 'assets/translations';
const MODULES = new Set(globSync(`${folder}/i18n/*.*.json`).map((file) => file.replace(/^.*\/|\.(en|sv)\.json$/g, '')));

/** The dictionary, without its language, that serves the texts of a source file. */
function dictionaryOf(source: string): string {
  const [top, name = '', part = ''] = source.split('/');
  if (top === 'core') return 'i18n/velko-core.';
  if (top === 'admin') return 'admin/';
  if (top !== 'packages') return 'i18n/';
  const module = [`${name}-${part}`, name].find((each) => MODULES.has(each));
  return module ? `i18n/${module}.` : 'admin/';
}

interface Use {
  readonly group: string;
  readonly text: string;
  /** The source files that show the text. */
  readonly sources: string[];
}
const uses = new Map<string, Use>();
for (const source of globSync('{app,admin,core,viewer,packages}/**/*.{ts,html}')) {
  if (source.endsWith('.spec.ts')) continue;
  for (const [, , quoted = ''] of readFileSync(source, 'utf8').matchAll(KEY)) {
    const key = quoted.replace(/\\(.)/g, '$1').replaceAll('&quot;', '"');
    const [, group = '', text = ''] = /^(.+?\.(?:component\.html|component\.ts|service\.ts))\.(.+)$/s.exec(key) ?? [];
    const use = uses.get(key) ?? { group, text, sources: [] };
    uses.set(key, use);
    use.sources.push(source);
  }
}

const problems: string[] = [];
const [option, newTexts] = process.argv.slice(2);
const added: Record<string, string | [string, string]> =
  option === '--add' && newTexts ? JSON.parse(readFileSync(newTexts, 'utf8')) : {};
/** A new text in one language. */
function addedText(key: string, language: (typeof LANGUAGES)[number]): string | undefined {
  const texts = added[key];
  if (!texts) return undefined;
  if (language === 'sv') return Array.isArray(texts) ? texts[1] : texts;
  return Array.isArray(texts) ? texts[0] : uses.get(key)!.text;
}

/** New groups stand in between the others, so that two people's don't meet at the end of the file. */
function insert(groups: Groups, name: string): void {
  const all = Object.entries(groups);
  const next = all.findIndex(([each]) => each > name);
  all.splice(next < 0 ? all.length : next, 0, [name, {}]);
  for (const [each] of all) delete groups[each];
  Object.assign(groups, Object.fromEntries(all));
}

for (const language of LANGUAGES) {
  const own = `${folder}/admin/${language}.json`;
  const files = [own, ...globSync(`${folder}/i18n/{*.,}${language}.json`)];
  const dictionaries = new Map(files.map((file) => [file, JSON.parse(readFileSync(file, 'utf8')) as Groups]));
  /** Where a group stands that all programs share; the admin may have a group of the same name for itself. */
  const homes = new Map<string, string>();
  for (const [file, groups] of dictionaries) {
    for (const group of file === own ? [] : Object.keys(groups)) {
      if (homes.has(group)) problems.push(`${file}: "${group}" stands in ${homes.get(group)} too`);
      homes.set(group, file);
    }
  }
  const read = new Map<string, Set<string>>(files.map((file) => [file, new Set()]));
  for (const [key, { group, text, sources }] of uses) {
    for (const isAdmin of new Set(sources.map((source) => source.startsWith('admin/')))) {
      const source = sources.find((each) => each.startsWith('admin/') === isAdmin)!;
      const home = isAdmin && dictionaries.get(own)![group] ? own : homes.get(group);
      const file = home ?? `${folder}/${dictionaryOf(source)}${language}.json`;
      const groups = dictionaries.get(file)!;
      read.get(file)!.add(key);
      const newText = addedText(key, language);
      if (newText) {
        if (!groups[group]) insert(groups, group);
        groups[group]![text] = newText;
        if (file !== own) homes.set(group, file);
      }
      if (!groups[group]?.[text]) problems.push(`${file}: no "${key}"`);
    }
  }
  for (const [file, groups] of dictionaries) {
    for (const [group, texts] of Object.entries(groups)) {
      for (const text of Object.keys(texts)) {
        if (!read.get(file)!.has(`${group}.${text}`)) problems.push(`${file}: nothing uses "${group}.${text}"`);
      }
    }
    if (option === '--add') writeFileSync(file, `${JSON.stringify(groups, null, 2)}\n`);
  }
}
if (problems.length) {
  console.log(problems.join('\n'));
  process.exitCode = 1;
}
