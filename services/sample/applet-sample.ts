import type { Json } from '../engine/store.ts';
import type { Calendar } from './calendars.ts';
import type { Channel, Chat, MenuItem, Page } from './pages.ts';

/** Swedish and English; one text where both say the same. */
export type Words = string | readonly [swedish: string, english: string];

export interface SampleFile {
  readonly file: string;
  /** What a gallery says of it. */
  readonly name?: Words;
  /** What it is called in the library, where that isn't the name of the file here. */
  readonly fileName?: Words;
  /** The drawing of its first page. */
  readonly thumbnail?: string;
  readonly tags: Words;
}

/** An applet as it is told here: each language becomes an applet of its own, the others being versions of the first. */
export interface AppletSample {
  /** One for each language. */
  readonly ids: readonly number[];
  readonly subscriptionId?: number;
  readonly name: Words;
  readonly url: Words;
  readonly description: Words;
  readonly aboutText: Words;
  readonly languages?: readonly string[];
  readonly daysOld: number;
  readonly views: number;
  readonly followers?: number;
  /** The start of its pictures' names ("cafe" for "cafe-icon.svg" and the others); without one it has no pictures. */
  readonly pictures?: string;
  readonly covers?: { readonly landscape: string; readonly portrait: string };
  /** Pages, bars, buttons: each colour with that of its text. */
  readonly colors: readonly [string, string, string, string, string, string];
  readonly template: number;
  readonly startPage?: string;
  readonly plugins: readonly string[];
  /** What Omar may do with a plug-in: the first letters of read, create, edit and delete. */
  readonly omar?: Readonly<Record<string, string>>;
  readonly pages: readonly Page[];
  /** Without one the app shows the applet's pages. */
  readonly menu?: readonly MenuItem[];
  readonly files?: readonly SampleFile[];
  readonly channels?: readonly Channel[];
  readonly chats?: readonly Chat[];
  /** Addresses of feeds that it keeps. */
  readonly feeds?: readonly { readonly name: Words; readonly url: string }[];
  readonly calendars?: readonly Calendar[];
  /** Whether the portal lists it; its address works all the same. */
  readonly isListed?: boolean;
  /** Where its first language is published besides the portal. */
  readonly published?: Json;
  /** Its pages ask for a sign-in. */
  readonly isPrivate?: boolean;
  readonly more?: Json;
}

const DAY = 24 * 3600_000;
export const daysAgo = (days: number): string => new Date(Date.now() - days * DAY).toISOString();
export const pictureAddress = (file: string): string => `{origin}/pictures/${file}`;
