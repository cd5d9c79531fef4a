import type { Json } from '../../engine/store.ts';
import { daysAgo } from '../applet-sample.ts';
import { club } from '../applets/club.ts';
import { town } from '../applets/town.ts';
import { editionOf } from '../edition.ts';
import { answered } from '../people.ts';
import { board, committee } from './board.ts';
import { buildingSite, harbourBath, playground } from './harbour-bath.ts';
import { projectRecords } from './project-sample.ts';

const tables = [0, 1].flatMap((language) => [
  projectRecords(town, [buildingSite, harbourBath, playground], language),
  projectRecords(club, [committee, board], language),
]);

/** Who takes part in the town's projects signs in to its guide. The club has its users already. */
const townUsers = town.ids.map((appletId, language): Json => ({
  appletId,
  appletUserGuid: editionOf(town, language).guid('user/4'),
  userId: 4,
  isActive: true,
  createdDate: daysAgo(100),
  ...answered(100),
}));

/** The building sites of the town, open to all, and the club's board, open to its members alone. */
export const projects: Record<string, Json[]> = {
  appletusers: townUsers,
  ...Object.fromEntries(Object.keys(tables[0]!).map((name) => [name, tables.flatMap((records) => records[name]!)])),
};
