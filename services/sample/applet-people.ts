import type { Json } from '../engine/store.ts';
import { daysAgo } from './applet-sample.ts';
import { answered, declined, waiting } from './people.ts';

const user = (appletUserId: number, userId: number, more: Json = {}): Json => ({
  appletUserId,
  userId,
  isActive: true,
  invitorId: 1,
  createdDate: more['invitationDate'] ?? daysAgo(1),
  ...more,
});
const group = (appletUserGroupId: number, name: string, userIds: readonly number[], more: Json = {}): Json => ({
  appletUserGroupId,
  name,
  isActive: true,
  createdDate: daysAgo(80 - appletUserGroupId),
  users: userIds.map((appletUserId) => ({ appletUserId, createdDate: daysAgo(60 - appletUserId) })),
  ...more,
});

/** The staff's handbook is closed to guests: people of every kind may read it, or may not yet. */
export const handbookPeople: Json = {
  users: [
    user(1, 2, answered(90)),
    user(2, 4, waiting(2)),
    user(3, 5, answered(88)),
    user(4, 7, declined(40)),
    user(5, 8),
    user(6, 9, { ...answered(70), isActive: false }),
  ],
  userGroups: [group(1, 'Kassan', [1, 3]), group(2, 'Extrapersonal', [6], { isActive: false }), group(3, 'Nya', [])],
};
/** The till is for those who work at it. */
export const onlyForTheTill: Json = { userGrants: [{ appletUserGroupId: 1 }] };

/** Who plans a day that nobody else knows of yet. */
export const outdoorPeople: Json = {
  allowAnonymousAccess: false,
  users: [user(11, 4, answered(20)), user(12, 5, answered(18)), user(13, 7, waiting(4))],
  userGroups: [group(11, 'Planeringsgruppen', [12, 13])],
  userGrants: [
    { appletUserId: 11, createdDate: daysAgo(20) },
    { appletUserGroupId: 11, createdDate: daysAgo(18) },
  ],
};
