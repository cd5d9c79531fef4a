import { merged } from '@velko/core/panes/merged';

// A style text is a list of entries "name: value", joined by ";".
const IMPORTANT = '!important';
const nameOf = (entry: string) => entry.split(':')[0]!.trim();

/** The value of one property; '' when the text doesn't set it. */
export function getStyleProp(style: string, name: string): string {
  const entry = style.split(';').find((each) => nameOf(each) === name);
  return entry?.split(':')[1]?.replace(IMPORTANT, '').trim() ?? '';
}

/** The text with another value for one property; without a value the property leaves it. */
export function setStyleProp(style: string, name: string, value: string): string {
  if (!style) return value && `${name}: ${value}`;
  const entries = style.split(';');
  const place = entries.findIndex((each) => nameOf(each) === name);
  const isMarked = value.includes(IMPORTANT);
  const entry = value ? [`${name}: ${value}${isMarked ? '' : ` ${IMPORTANT}`}`] : [];
  entries.splice(place < 0 ? entries.length : place, 1, ...entry);
  return entries.join(';');
}

type Style = string | null | undefined;
/** Properties know no ids: their names tell them apart. */
const byName = (style: Style) => (style ? style.split(';') : []).map((entry) => ({ nameId: nameOf(entry), entry }));

/** The member's changes of a style in what others have stored by now: they meet property by property. */
export const mergedStyle = (own: Style, before: Style, now: Style): string =>
  merged(byName(own), byName(before), byName(now))
    .map(({ entry }) => entry)
    .join(';');
