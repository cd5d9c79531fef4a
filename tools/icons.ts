// Writes the icon font's style sheets, reduced to the glyphs that records may name: those of the font's fourth edition. The
// icons that the programs themselves name stand apart from the rest, which only applets need: together they would be a
// tenth of what a phone loads first.
//   npm run icons             after an update of @fortawesome/fontawesome-free, or with a new icon in the programs
//   npm run icons -- --check  does every icon of the programs stand in core/styles/icons.css?
import { globSync, readFileSync, writeFileSync } from 'node:fs';
import { format, resolveConfig } from 'prettier';
import { ICONS } from '../records/icon-codes.ts';

const folder = 'node_modules/@fortawesome/fontawesome-free/css';
const read = (name: string) => readFileSync(`${folder}/${name}.min.css`, 'utf8').replace(/\/\*[\s\S]*?\*\//g, '');
const readRules = (name: string) => read(name).match(/[^{}]+\{(?:[^{}]|\{[^{}]*\})*\}/g)!;

/** What stands beside the glyphs: fonts, and the fourth edition's helpers. */
const BASE = /^(\.fa,|:is\(|@(font-face|supports)|:host|\.fa-(fw|spin)[,{]|@keyframes fa-spin\{)/;
const HELPERS =
  /^\.fa-(lg|[2-5]x|ul|li|border|pull-(left|right)|rotate-(90|180|270)|flip-(horizontal|vertical)|stack(-[12]x)?|inverse|pulse)[,{ ]/;

interface Glyph {
  readonly sign?: string;
  readonly font?: string;
}
const glyphs = new Map<string, Glyph>();
for (const rule of [...readRules('all'), ...readRules('v4-shims')]) {
  const sign = /--fa:("[^"]+")/.exec(rule)?.[1];
  const font = /^\.fa\.fa-[^{]+\{(font-family:[^;]+;font-weight:400)/.exec(rule)?.[1];
  if (!sign && !font) continue;
  // The names of the fourth edition (".fa.fa-cutlery") come last, with the glyph and the font that they had.
  for (const name of rule.split('{')[0]!.match(/fa-[-a-z0-9]+/g) ?? []) {
    glyphs.set(name, { ...glyphs.get(name), ...(sign && { sign }), ...(font && { font }) });
  }
}

const sources = globSync('{app,admin,core,packages,records,viewer}/**/*.{ts,html}', { exclude: ['**/*.spec.ts'] });
const named = new Set(
  sources.flatMap((file) => readFileSync(file, 'utf8').match(/\bfa-[a-z][-a-z0-9]*[a-z0-9]/g) ?? []),
);
const ofPrograms = [...glyphs].filter(([name]) => named.has(name));
const ofRecords = [...glyphs].filter(([name]) => ICONS.includes(name) && !named.has(name));

/** One rule for all names that share a sign and a font. */
async function write(file: string, wanted: RegExp, icons: readonly [string, Glyph][]): Promise<void> {
  const others = readRules('all').filter((rule) => wanted.test(rule.trim()) && !rule.includes('"Font Awesome 5'));
  const alike = Map.groupBy(icons, ([, { sign, font }]) => [sign && `--fa:${sign}`, font].filter(Boolean).join(';'));
  const rules = [...alike].map(([style, names]) => `${names.map(([name]) => `.${name}`).join()}{${style}}`);
  const css = [...others, ...rules].join('\n').replaceAll('../webfonts/', '@fortawesome/fontawesome-free/webfonts/');
  const options = { ...(await resolveConfig(file)), filepath: file };
  writeFileSync(file, await format(`/* Made by tools/icons.ts. */\n${css}\n`, options));
}

if (process.argv.includes('--check')) {
  const css = readFileSync('core/styles/icons.css', 'utf8');
  const missing = ofPrograms.map(([name]) => name).filter((name) => !new RegExp(`\\.${name}\\b(?!-)`).test(css));
  if (missing.length) console.error(`Run "npm run icons": core/styles/icons.css lacks ${missing.join(', ')}`);
  process.exitCode = missing.length ? 1 : 0;
} else {
  await write('core/styles/icons.css', BASE, ofPrograms);
  await write('core/styles/record-icons.css', HELPERS, ofRecords);
}
