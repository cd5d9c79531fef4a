import { type AppletSample, pictureAddress, type Words } from './applet-sample.ts';

/** A page. Links and menus call it by its Swedish address. */
export interface Page {
  readonly url: Words;
  readonly name: Words;
  readonly icon?: string;
  readonly picture?: string;
  readonly description?: Words;
  readonly tags?: Words;
  /** How many of the applet's visits come here, 0 to 1. */
  readonly views?: number;
  /** One to three: their number picks the page's layout. */
  readonly columns: readonly (readonly Widget[])[];
  readonly links?: readonly Link[];
  readonly more?: Record<string, unknown>;
}

type Settings = Readonly<Record<string, unknown>>;
export interface Widget {
  readonly selector: string;
  readonly text?: Words;
  readonly settings?: Settings;
  /** What differs in the English version. */
  readonly english?: Settings;
}
/** Leads to a page, embeds one, opens or frames an address, or opens an applet. */
export interface Link {
  readonly name?: Words;
  readonly to?: string;
  readonly embed?: string;
  readonly tags?: Words;
  readonly address?: Words;
  readonly frame?: Words;
  /** An applet's id; two, where the English version leads elsewhere. */
  readonly applet?: number | readonly [number, number];
}
/** Opens a page, all pages with a tag, an applet, an address or a place on a page; with a name alone it is a label. */
export interface MenuItem {
  readonly name?: Words;
  readonly icon?: string;
  readonly page?: string;
  readonly tags?: Words;
  readonly applet?: number;
  readonly address?: Words;
  /** The id of an element on the page. */
  readonly section?: Words;
  /** An object that the page embeds. */
  readonly anchor?: string;
  /** 1 icon, 2 picture, 3 none. */
  readonly picture?: number;
  readonly items?: readonly MenuItem[];
}
/** Plays pages one after the other: single ones, or all that carry a tag. */
export interface Channel {
  readonly name: Words;
  readonly items: readonly ChannelItem[];
}
interface ChannelItem {
  readonly page?: string;
  readonly tags?: Words;
  /** The applet whose pages they are, where that is another one. */
  readonly of?: AppletSample;
  readonly length: number;
}
export interface Chat {
  readonly name: Words;
  /** Visitors by their names; members of the subscription also by their id. */
  readonly users: readonly (string | readonly [name: string, subscriptionMemberId: number])[];
  /** Who (by place among the users), what, how many minutes ago, and a file that came with it. */
  readonly messages: readonly (readonly [user: number, words: Words, minutes: number, file?: string])[];
}

export const text = (swedish: string, english = swedish): Widget => ({
  selector: 'text-widget',
  text: [swedish, english],
});
/** A text that holds nothing but a picture: the templates let it fill the width. */
export const picture = (file: string, swedish: string, english = swedish): Widget => {
  const image = (alt: string) => `<div class="image"><img src="${pictureAddress(file)}" alt="${alt}"></div>`;
  return text(image(swedish), image(english));
};
export const widget = (name: string, settings?: Settings, english?: Settings): Widget => ({
  selector: `${name}-widget`,
  settings,
  english,
});
/** Settings that are switched off. */
export const off = (...keys: readonly string[]): Settings => Object.fromEntries(keys.map((key) => [key, false]));
/** The page's links of one kind: "objects-text-image", "external-text", … */
export const links = (viewMode: string, settings: Settings = {}, english?: Settings): Widget =>
  widget('links', { viewMode, layout: 'fit', ...settings }, english);

/** A table whose first column may hold a name and what it is, parted by "|". */
export function rows(...lines: readonly (readonly string[])[]): string {
  const cell = (content: string) => {
    const [name, more] = content.split('|');
    return `<td>${more ? `<strong>${name}</strong><br>${more}` : name}</td>`;
  };
  return `<table><tbody>${lines.map((line) => `<tr>${line.map(cell).join('')}</tr>`).join('')}</tbody></table>`;
}
