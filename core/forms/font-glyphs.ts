/** A glyph of the icon font. */
export interface Glyph {
  /** The class that a record keeps: "fa-coffee". */
  readonly name: string;
  /** All classes that draw it, for the search. */
  readonly names: string;
}
interface Drawing {
  readonly sign?: string;
  readonly isOutline?: boolean;
}
const NAMES = /(?:^|,\s*)(\.fa)?\.(fa-[\w-]+)(?=,|$)/g;

/**
 * The glyphs that `class="fa fa-…"` can draw, as the page's own style sheets define them: the list always fits the
 * font and costs no download. Those of the font's first years come first; they are the plain ones.
 */
export function readGlyphs(): readonly Glyph[] {
  const drawings = new Map<string, Drawing>();
  for (const sheet of document.styleSheets) readDrawings(sheet, drawings);
  const glyphs = new Map<string, string[]>();
  for (const [name, { sign, isOutline }] of drawings) {
    const key = `${codeOf(sign)} ${!!isOutline}`;
    if (sign) glyphs.set(key, [...(glyphs.get(key) ?? []), name]);
  }
  return [...glyphs]
    .toSorted(([a], [b]) => parseInt(a) - parseInt(b))
    .map(([, names]) => ({ name: names[0]!, names: names.join(' ') }));
}

function readDrawings(sheet: CSSStyleSheet, drawings: Map<string, Drawing>): void {
  let isBrand = false;
  for (const rule of rulesOf(sheet)) {
    // Brands stand between this rule and the next font's. "fa" alone draws only those that are named once more for it.
    if (rule instanceof CSSFontFaceRule) isBrand = false;
    if (!(rule instanceof CSSStyleRule)) continue;
    if (rule.style.getPropertyValue('--fa-family').includes('brands')) isBrand = true;
    const sign = rule.style.getPropertyValue('--fa');
    const isOutline = rule.style.fontWeight === '400';
    if (!sign && !isOutline) continue;
    for (const [, again, name = ''] of rule.selectorText.matchAll(NAMES)) {
      if (isBrand && !again) continue;
      const known = drawings.get(name);
      drawings.set(name, { sign: sign || known?.sign, isOutline: isOutline || known?.isOutline });
    }
  }
}
function rulesOf(sheet: CSSStyleSheet): Iterable<CSSRule> {
  try {
    return sheet.cssRules;
  } catch {
    return []; // another site's
  }
}
/** The sign's place in the font, later additions and plain letters last. */
function codeOf(sign = ''): number {
  const text = sign.replace(/["'\s]/g, '');
  const code = text.startsWith('\\') ? parseInt(text.slice(1), 16) : (text.codePointAt(0) ?? 0);
  return code < 0xf000 ? code + 0x10000 : code;
}
