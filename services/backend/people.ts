import type { Api } from '../engine/api.ts';
import { withKnownKeys } from '../engine/names.ts';
import { type Call, Refusal, type Resource, signedIn } from '../engine/resource.ts';
import type { Json } from '../engine/store.ts';
import { accepted } from './invitations.ts';
import { isInvited, memberships } from './members.ts';

const withAddress = (api: Api, address: string): Json[] =>
  api.all('users').filter((user) => String(user['email']).toLowerCase() === address.trim().toLowerCase());

/**
 * The account of whom a new member or user shall be: one that is named, or an address. Who has none gets one, and can sign
 * in from then on.
 */
export function accountFor({ api, body }: Call): Json {
  const { userId, user } = withKnownKeys(body);
  const known = api.get('users', userId);
  if (known) return known;
  const { email, name, culture } = withKnownKeys(user);
  const address = String(email ?? '').trim();
  if (!address.includes('@')) throw new Refusal(400, 'Name the e-mail address of the person');
  const [owner] = withAddress(api, address);
  if (owner) return owner;
  return api.add('users', {
    sub: address.toLowerCase(),
    name: name || address,
    email: address,
    culture: culture || 'sv-SE',
    role: 'Invited by e-mail',
    isNew: true,
  });
}

/** Who was invited by address alone needs no second yes: the letter led to this first sign-in. */
function welcome(user: Json, api: Api): Json {
  if (!user['isNew']) return user;
  for (const invitation of api.where('appletusers', 'userId', user['userId']).filter(isInvited)) {
    api.update('appletusers', invitation, accepted());
  }
  return api.update('users', user, { isNew: false });
}

export const people: Record<string, Resource> = {
  users: {
    record: 'User',
    // Found by a whole address only: nobody gets to read who else there is.
    list({ api, query }) {
      if (!query['email']?.trim()) throw new Refusal(400, 'Name the e-mail address of the person');
      return withAddress(api, query['email']);
    },
    guard(right, user, call) {
      const isOwn = user['userId'] === signedIn(call)['userId'];
      if (right !== 'read' && !(right === 'edit' && isOwn)) throw new Refusal(403, 'This is another person’s record');
    },
    prepare: ({ culture }) => ({ culture }),
    derive({ userId, userGuid, name, email, picture, culture, ...more }, { user }) {
      const answer = { userId, userGuid, name, email, picture };
      return userId === user?.['userId'] ? { ...more, ...answer, culture } : answer;
    },
    actions: {
      'GET authorize': (call) => {
        const { api } = call;
        const user = welcome(signedIn(call), api);
        const member = memberships(api, user).toSorted((a, b) => Number(a['role']) - Number(b['role']))[0];
        return {
          ...user,
          numberOfUnansweredInvitations: api.where('appletusers', 'userId', user['userId']).filter(isInvited).length,
          subscriptionMember: member && api.expand('subscriptionmembers', member, call, { subscription: {} }),
        };
      },
    },
  },
};
