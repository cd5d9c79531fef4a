// Writes core/styles/icons.css: the icon font's style sheet, reduced to the glyphs that records may name (those of the
// font's fourth edition, which stand at f000 to f2e0). The whole of it would be a sixth of what a phone loads first.
// Run it after an update of @fortawesome/fontawesome-free: `node tools/icons.ts`.
import { readFileSync, writeFileSync } from 'node:fs';

const LAST_GLYPH = 0xf2e0;
const folder = 'node_modules/@fortawesome/fontawesome-free/css';
const read = (name: string) => readFileSync(`${folder}/${name}.min.css`, 'utf8').replace(/\/\*[\s\S]*?\*\//g, '');

/** The fourth edition's own names (".fa.fa-cutlery") stay, also where their glyph has moved. */
const isLaterGlyph = (rule: string) => {
  if (rule.trim().startsWith('.fa.') || /[.]fa-(pencil|desktop|reply)[,{]/.test(rule)) return false;
  const sign = /\{--fa:"(?:\\([0-9a-f]+)|(.))"\}$/.exec(rule);
  return !!sign && !(parseInt(sign[1] ?? '', 16) >= 0xf000 && parseInt(sign[1] ?? '', 16) <= LAST_GLYPH);
};
/** Motion that nothing here shows, and fonts under the names of an edition that records never knew. */
const isUnused = (rule: string) =>
  /^@keyframes (?!fa-spin\{)|animation-name:fa-(?!spin[;}])|"Font Awesome 5/.test(rule.trim());

const css = ['all', 'v4-shims']
  .map(read)
  .join('')
  .replaceAll('../webfonts/', '@fortawesome/fontawesome-free/webfonts/')
  .match(/[^{}]+\{(?:[^{}]|\{[^{}]*\})*\}/g)!
  .filter((rule) => !isLaterGlyph(rule) && !isUnused(rule));
writeFileSync('core/styles/icons.css', `/* Made by tools/icons.ts. */\n${css.join('\n')}\n`);
