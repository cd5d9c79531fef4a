import type { Json } from '../../../engine/store.ts';
import { daysAgo } from '../../../sample/applet-sample.ts';
import { town } from '../../../sample/applets/town.ts';
import { editionOf } from '../../../sample/edition.ts';
import { answered } from '../../../sample/people.ts';

/** Who takes part in the town's projects signs in to its guide. The club has its users already. */
export const townUsers: readonly Json[] = town.ids.map((appletId, language) => ({
  appletId,
  appletUserGuid: editionOf(town, language).guid('user/4'),
  userId: 4,
  isActive: true,
  createdDate: daysAgo(100),
  ...answered(100),
}));
