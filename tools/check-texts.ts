// Checks the dictionaries as both programs merge them: every key that a program's code uses has its text in both languages,
// no text is left over, and visitors load no group of texts that only the admin shows.
//
// `npm run texts -- --add FILE` first writes new texts. FILE maps each key to its Swedish text, or to the
// English and the Swedish one where the English differs from the key's last part.
import { existsSync, globSync, readFileSync, writeFileSync } from 'node:fs';
import { adminDictionaries, appDictionaries } from '../records/packages.ts';

type Groups = Record<string, Record<string, string>>;
const LANGUAGES = ['en', 'sv'] as const;
const KEY = /(["'`])((?:[\w-]+\.)?[\w-]+\.(?:component\.html|component\.ts|service\.ts)\.(?:(?!\1)[^\\\n]|\\.)+)\1/g;
const folder = 'assets/translations';
const shared = (module = '') => `i18n/${module && `${module}.`}`;

/** What each program loads, in the order in which it is merged, and the code that it shows. */
const programs = [
  {
    name: 'app',
    files: appDictionaries.map(({ module }) => shared(module)),
    shows: (source: string) => !source.startsWith('admin/') && !source.includes('/management/'),
  },
  {
    name: 'admin',
    // Its own dictionary and the app's bear the same name: its build puts them into folders of their own.
    files: adminDictionaries.map(({ prefix, module }: { prefix: string; module?: string }) =>
      module || prefix.includes('/portal/') ? shared(module) : 'admin/',
    ),
    shows: (source: string) => !source.startsWith('app/'),
  },
];
const listed = new Set(programs.flatMap(({ files }) => files));

/** Where the new texts of a source file belong. */
function dictionaryOf(source: string): string {
  const [top, name = '', part = ''] = source.split('/');
  if (top === 'core') return shared('velko-core');
  if (top === 'app' || top === 'viewer') return shared();
  const own = part === 'management' ? [name] : [`${name}-${part}`, `${name}-widget`];
  return own.map(shared).find((file) => listed.has(file)) ?? 'admin/';
}

interface Use {
  readonly group: string;
  readonly text: string;
  /** The source files that show the text. */
  readonly sources: string[];
}
const uses = new Map<string, Use>();
for (const source of globSync('{app,admin,core,viewer,packages}/**/*.{ts,html}', { exclude: ['**/*.spec.ts'] })) {
  for (const [, , quoted = ''] of readFileSync(source, 'utf8').matchAll(KEY)) {
    const key = quoted.replace(/\\(.)/g, '$1').replaceAll('&quot;', '"');
    const [, group = '', text = ''] = /^(.+?\.(?:component\.html|component\.ts|service\.ts))\.(.+)$/s.exec(key) ?? [];
    const use = uses.get(key) ?? { group, text, sources: [] };
    uses.set(key, use);
    use.sources.push(source);
  }
}

/** What both programs lack is told once. */
const problems = new Set<string>();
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
  const path = (file: string) => `${folder}/${file}${language}.json`;
  const read = (file: string): Groups => {
    if (existsSync(path(file))) return JSON.parse(readFileSync(path(file), 'utf8'));
    if (option !== '--add') problems.add(`${path(file)}: there is no such file, and its language is lost`);
    return {};
  };
  const dictionaries = new Map([...listed].map((file) => [file, read(file)]));
  for (const file of globSync(`${folder}/*/{*.,}${language}.json`)) {
    if (![...listed].some((each) => path(each) === file)) problems.add(`${file}: records/packages.ts doesn't name it`);
  }
  /** By text: the programs that show it from this file. */
  const shown = new Map<string, Set<string>>();
  for (const { name, files, shows } of programs) {
    for (const [key, { group, text, sources }] of uses) {
      const source = sources.find(shows);
      if (!source) continue;
      const file = files.findLast((each) => dictionaries.get(each)![group]) ?? dictionaryOf(source);
      const groups = dictionaries.get(file)!;
      const newText = addedText(key, language);
      if (newText) {
        if (!groups[group]) insert(groups, group);
        groups[group]![text] = newText;
      }
      if (groups[group]?.[text]) shown.set(`${file}${key}`, (shown.get(`${file}${key}`) ?? new Set()).add(name));
      else problems.add(`${path(file)}: no "${key}"`);
    }
  }
  for (const [file, groups] of dictionaries) {
    for (const [group, texts] of Object.entries(groups)) {
      const readers = Object.keys(texts).map((text) => [text, shown.get(`${file}${group}.${text}`)] as const);
      for (const [text, names] of readers) {
        if (!names) problems.add(`${path(file)}: nothing uses "${group}.${text}"`);
      }
      // Its file replaces a group whole: visitors load all of it for one text that they need.
      const isForVisitors = readers.some(([, names]) => names?.has('app'));
      if (programs[0]!.files.includes(file) && !isForVisitors) {
        problems.add(`${path(file)}: visitors load "${group}", which only the admin shows`);
      }
    }
    if (option === '--add') writeFileSync(path(file), `${JSON.stringify(groups, null, 2)}\n`);
  }
}
if (problems.size) {
  console.log([...problems].join('\n'));
  process.exitCode = 1;
}
