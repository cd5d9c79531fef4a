import { glob, readFile, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { transform } from 'esbuild';

const OBJECT = ['object1', 'object2', 'object3'];
const APPLET = ['applet1', 'applet2', 'applet3', 'applet4', 'applet5', 'applet6', 'applet7'];
const IMPORT = /@import url\('(.+)'\);/g;
/** Brings a font that the other templates must not wear. */
const LETTERS = 'wide-letters.css';

/** What the first page never draws. */
const UNDRAWN =
  /\.(links|ul-vertical|children-items|btn-expand-menu-item|menu-overflow|mini-navbar|form-control|top-level)|forms-widget|:hover/;
const withoutUndrawn = (css: string) =>
  css.replace(/^ +&[^{}]*\{[^{}]*\}\n/gm, (rule) => {
    const selectors = rule.slice(0, rule.indexOf('{')).split(/,\s*\n/);
    return selectors.every((selector) => UNDRAWN.test(selector)) ? '' : rule;
  });

const minify = async (css: string) => (await transform(css, { loader: 'css', minify: true })).code;

/** The templates are assets, which Angular's build leaves as they are written. */
export async function minifyTemplates(folder: string): Promise<void> {
  for await (const file of glob(join(folder, 'assets/templates/*/*.css'))) {
    await writeFile(file, await minify(await readFile(file, 'utf8')));
  }
}

/**
 * All templates in one stylesheet, each below a class of its own name: which of them an applet wears, only the answer
 * about it tells, and a file that is asked for then comes a round trip later.
 */
export async function joinTemplates(folder: string): Promise<string> {
  const read = (kind: string, name: string) => readFile(join(folder, kind, name), 'utf8');
  async function applet(file: string, name: string): Promise<string> {
    const css = await read('applet', file);
    const files = [...css.matchAll(IMPORT)].map(([, other]) => other!);
    const imported = files.filter((other) => other !== LETTERS).map((other) => applet(other, name));
    const parts = [...(await Promise.all(imported)), css.replace(IMPORT, '')];
    return parts.join('\n').replaceAll('.applet-loaded', `.${name}`);
  }
  const parts = [
    ...OBJECT.map((name) => read('object', `${name}.css`)),
    ...APPLET.map((name) => applet(`${name}.css`, name)),
  ];
  return minify(withoutUndrawn((await Promise.all(parts)).join('\n')));
}
