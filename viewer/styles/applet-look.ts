import type { Applet } from '@velko/records/applet';

const COLORS = [
  ['--primary-color', 'primaryColor'],
  ['--primary-text-color', 'primaryTextColor'],
  ['--secondary-color', 'secondaryColor'],
  ['--secondary-text-color', 'secondaryTextColor'],
  ['--link-color', 'linkColor'],
  ['--link-text-color', 'linkTextColor'],
] as const;

/** A stylesheet's file name out of a record, if it can be nothing else. */
export const fileName = (name: string | null | undefined) => (name && /^[\w.-]+$/.test(name) ? name : undefined);
const color = (value: string | null | undefined) => (value && /^[#\w\s(),.%/-]+$/.test(value) ? value : undefined);

/** Each visit fetches the templates afresh, once. */
export const templateAddress = (file: string) => `assets/templates/${file}?${Math.round(performance.timeOrigin)}`;

/** The applet's colours as style variables, for the whole page or for one element. */
export function colorVariables(applet: Applet): Record<string, string> {
  const versions = applet.versions?.length ?? 0;
  const variables: Record<string, string> = { '--number-of-versions': String(versions && versions + 1) };
  for (const [name, field] of COLORS) {
    const value = color(applet[field]);
    if (value) variables[name] = value;
  }
  return variables;
}

const NONE = /^$|initial|transparent/;
const readStyle = (text: string | null | undefined) => {
  const { style } = document.createElement('div');
  style.cssText = text ?? '';
  return style;
};

/**
 * The colours of an object's or a widget's own style, as the same variables: what lies inside is mixed from them, or
 * white names would stand on white cards. A background alone only fills the widget's own card: on others of its colour
 * the applet's texts may not be readable. A text's colour alone is meant for what lies behind it: its object's background,
 * from `pageStyle`, or the card that a template puts there. On a picture it leaves cards and fields as they are. And the
 * alignment, for what is no text.
 */
export function ownLook(style: string | null | undefined, pageStyle?: string | null): string {
  const own = readStyle(style);
  const ground = [own, readStyle(pageStyle)].find(
    ({ backgroundColor, backgroundImage }) => !NONE.test(backgroundColor) || backgroundImage.includes('('),
  );
  const page = ground?.backgroundColor ?? '';
  const color = ground && NONE.test(page) ? '' : own.color;
  const look = {
    'primary-color': color && page && (ground === own ? page : `var(--behind,${page})`),
    'primary-text-color': color,
    card: own.backgroundColor,
    align: own.textAlign.replace('right', 'end'), // columns know no "right"
  };
  return Object.entries(look)
    .map(([name, value]) => (NONE.test(value) ? '' : `--${name}:${value};`))
    .join('');
}
