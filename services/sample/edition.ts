import { createHash } from 'node:crypto';
import type { AppletSample, Words } from './applet-sample.ts';

/** One language of a sample applet: knows its words, and the ids of its pages before they are stored. */
export interface Edition {
  readonly sample: AppletSample;
  readonly appletId: number;
  readonly isTranslation: boolean;
  say(words: Words): string;
  say(words: Words | undefined): string | undefined;
  page(url: string | undefined): { readonly id: number; readonly name: string; readonly url: string } | undefined;
  /** The same guid for the same thing each time, so that an address lives through a new beginning. */
  guid(thing?: string): string;
}

export function editionOf(sample: AppletSample, language: number): Edition {
  const appletId = sample.ids[language]!;
  const say = ((words?: Words) => (typeof words === 'object' ? words[language] : words)) as Edition['say'];
  return {
    sample,
    appletId,
    isTranslation: language > 0,
    say,
    page(url) {
      if (url === undefined) return undefined;
      const place = sample.pages.findIndex((page) => [page.url].flat()[0] === url);
      if (place < 0) throw new Error(`${say(sample.name)} has no page "${url}"`);
      const { name, url: words } = sample.pages[place]!;
      return { id: pageId(appletId, place), name: say(name), url: say(words) };
    },
    guid(thing = '') {
      const hash = createHash('sha1')
        .update(`${say(sample.url)}/${thing}`)
        .digest('hex');
      return hash.replace(/^(.{8})(.{4}).(.{3}).(.{3})(.{12}).*/, '$1-$2-4$3-a$4-$5');
    },
  };
}
export const pageId = (appletId: number, place: number): number => appletId * 30 + place;

/** What several samples store, each in all languages of its applet. */
export const inLanguages = <Sample extends { readonly applet: AppletSample }, Tables>(
  samples: readonly Sample[],
  write: (sample: Sample, language: number, place: number) => Tables,
): Tables[] =>
  samples.flatMap((sample, place) => sample.applet.ids.map((_, language) => write(sample, language, place)));
