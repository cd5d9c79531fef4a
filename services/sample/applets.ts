/*
 * Turns the sample applets into rows for three tables: the applets themselves, the links between
 * their language versions, and one shared news feed. The list of samples is read twice. The first
 * reading makes a record of each sample for language 0 and then for language 1, leaving out those
 * without an id in that language. The second reading takes the first id as the main applet and
 * ties the other ids to it, so the café's ids 1 and 9 give one row with appletId 9 and
 * mainAppletId 1, and a sample with a single id gives none.
 */
import type { Json } from '../engine/store.ts';
import { appletRecord } from './applet-records.ts';
import { type AppletSample, daysAgo } from './applet-sample.ts';
import { cafe } from './applets/cafe.ts';
import { club } from './applets/club.ts';
import { festival } from './applets/festival.ts';
import { lunch } from './applets/lunch.ts';
import { library } from './applets/library.ts';
import { outdoors } from './applets/outdoors.ts';
import { handbook } from './applets/handbook.ts';
import { cup } from './applets/cup.ts';
import { NEWS_FEED, town } from './applets/town.ts';

/**
 * A new applet shows up nowhere until it stands in this list. Moving one changes the order of the
 * rows but not its ids, which each sample states for itself.
 */
const samples: readonly AppletSample[] = [cafe, club, town, festival, lunch, library, outdoors, handbook, cup];

/**
 * The description is put inside one paragraph as it stands, so markup in it would be kept. The age
 * may be a fraction of a day: 0.06 is about 86 minutes before this module was loaded.
 */
const news = (title: string, description: string, days: number): Json => ({
  title,
  description: `<p>${description}</p>`,
  link: 'https://example.com/nyheter',
  pubDate: daysAgo(days),
  author: 'Strandviks kommun',
});

/** Applets worth looking at, in the order in which the portal shows them; the versions in English come last. */
export const applets: Record<string, Json[]> = {
  applets: [0, 1].flatMap((language) =>
    samples.filter(({ ids }) => ids[language]).map((sample) => appletRecord(sample, language)),
  ),
  appletversions: samples.flatMap(({ ids: [mainAppletId, ...others] }) =>
    others.map((appletId) => ({ appletId, mainAppletId })),
  ),
  common: [
    {
      url: NEWS_FEED,
      items: [
        news(
          'Storgatan blir gågata i sommar',
          'Från maj till september går och cyklar vi mellan torget och hamnen.',
          0.06,
        ),
        news(
          'Ny bassäng i badhuset',
          'Barnbassängen öppnar på lördag klockan 10, och då är det fri entré för alla.',
          0.4,
        ),
        news(
          'Så blev budgeten',
          'Mer till skolan och till gatubelysning i Tallhöjden. Här är hela beslutet på en sida.',
          2,
        ),
        news(
          'Tyck till om hamnplanen',
          'Ska det bli bänkar, träd eller en scen? Tre förslag hänger i rådhuset till månadens slut.',
          5,
        ),
      ],
    },
  ],
};
