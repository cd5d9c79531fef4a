import type { Api } from '../engine/api.ts';
import { type Call, Refusal, signedIn } from '../engine/resource.ts';
import type { Json } from '../engine/store.ts';

/** The memberships that a person holds, and those still waiting for an answer. */
export function memberships(api: Api, user: Json | undefined): Json[] {
  return user ? api.where('subscriptionmembers', 'userId', user['userId']).filter((member) => !isPending(member)) : [];
}
/** Invited, and without an answer or with a no. */
export function isPending(member: Json): boolean {
  return !!member['invitationDate'] && !member['invitationAcceptedDate'];
}
export const isInvited = (record: Json): boolean => isPending(record) && !record['invitationDeclinedDate'];

/** Throws unless the person belongs to the subscription, in one of these roles. */
export function requireMember(subscriptionId: unknown, call: Call, roles = [1, 2, 3]): Json {
  signedIn(call);
  const member = memberships(call.api, call.user).find((each) => each['subscriptionId'] === subscriptionId);
  if (!member || !roles.includes(Number(member['role']))) throw new Refusal(403, 'You have no right to do this');
  return member;
}
