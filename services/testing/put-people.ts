import type { Api } from '../engine/api.ts';
import type { Json } from '../engine/store.ts';

/**
 * Stores people, and the first subscription: Astrid may do all in it, Omar what he is given single rights to, and the others
 * are nobody's members. Answers them by their names.
 */
export function putPeople(api: Api, ...others: string[]): Record<string, Json> {
  const people = ['astrid', 'omar', ...others].map((name, index) => [
    name,
    api.put('users', { userId: index + 1, name, email: `${name}@example.com` }),
  ]);
  const accepted = { invitationAcceptedDate: '2027-01-01' };
  api.put('subscriptions', {
    subscriptionId: 1,
    members: [
      { subscriptionMemberId: 1, userId: 1, role: 1, ...accepted },
      { subscriptionMemberId: 2, userId: 2, role: 3, ...accepted },
    ],
  });
  return Object.fromEntries(people);
}
