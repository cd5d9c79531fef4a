import type { Applet } from '@velko/records/applet';

const COLORS = [
  ['--primary-color', 'primaryColor'],
  ['--primary-text-color', 'primaryTextColor'],
  ['--secondary-color', 'secondaryColor'],
  ['--secondary-text-color', 'secondaryTextColor'],
  ['--link-color', 'linkColor'],
  ['--link-text-color', 'linkTextColor'],
] as const;
const NO_COLOR = /^(transparent|currentcolor|inherit|initial|revert|unset)/i;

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

/**
 * The colours of an object's or a widget's own style, as the same variables: what lies inside is mixed from them. Else white
 * names would stand on white cards.
 */
export function ownColors(style: string | null | undefined): Record<string, string> {
  const { style: own } = document.createElement('i');
  own.cssText = style ?? '';
  const colors = { '--primary-color': own.backgroundColor, '--primary-text-color': own.color };
  return Object.fromEntries(Object.entries(colors).filter(([, value]) => value && !NO_COLOR.test(value)));
}
