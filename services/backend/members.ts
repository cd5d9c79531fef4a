import type { Api } from '../engine/api.ts';
import { type Call, Refusal, signedIn } from '../engine/resource.ts';
import type { Json } from '../engine/store.ts';

/** Members and applets' users count once they have accepted, and while they are active. */
export const counts = (record: Json): boolean => !!record['invitationAcceptedDate'] && record['isActive'] !== false;
/** Invited, and without an answer. */
export const isInvited = (record: Json): boolean =>
  !!record['invitationDate'] && !record['invitationAcceptedDate'] && !record['invitationDeclinedDate'];

export function memberships(api: Api, user: Json | undefined): Json[] {
  return user ? api.where('subscriptionmembers', 'userId', user['userId']).filter(counts) : [];
}
/** As whom the person uses applets: their records in all of them. */
export function appletUsersOf({ api, user }: Call): Json[] {
  return user ? api.where('appletusers', 'userId', user['userId']).filter(counts) : [];
}
export function memberOf(subscriptionId: unknown, { api, user }: Call): Json | undefined {
  return memberships(api, user).find((member) => member['subscriptionId'] === subscriptionId);
}

/** Throws unless the person belongs to the subscription, in one of these roles. */
export function requireMember(subscriptionId: unknown, call: Call, roles = [1, 2, 3]): Json {
  signedIn(call);
  const member = memberOf(subscriptionId, call);
  if (!member || !roles.includes(Number(member['role']))) throw new Refusal(403, 'You have no right to do this');
  return member;
}
