import { type Call, many, one, Refusal, type Resource, signedIn } from '../engine/resource.ts';
import { isInvited, memberships, requireMember } from './members.ts';
import { requireRight } from './rights.ts';

/** The answers to invitations, alike for applets and for subscriptions. */
function invitationActions(name: string): Resource['actions'] {
  const own = (call: Call) => {
    const record = call.api.find(name, call.args[0] ?? '', call);
    if (record['userId'] !== signedIn(call)['userId']) throw new Refusal(403, 'This is another person’s invitation');
    return record;
  };
  const accepted = () => ({ invitationAcceptedDate: new Date().toISOString() });
  return {
    'GET invitations': (call) => {
      if (call.args[0] !== signedIn(call)['userGuid']) throw new Refusal(403, 'These are another person’s invitations');
      const records = call.api.where(name, 'userId', call.user?.['userId']).filter(isInvited);
      return records.map((record) => call.api.expand(name, record, call, call.includes));
    },
    'PUT acceptinvitation': (call) => void call.api.update(name, own(call), accepted()),
    'PUT declineinvitation': (call) =>
      void call.api.update(name, own(call), { invitationDeclinedDate: new Date().toISOString() }),
    'PUT acceptallinvitations': (call) => {
      for (const record of call.api.where(name, 'userId', signedIn(call)['userId']).filter(isInvited)) {
        call.api.update(name, record, accepted());
      }
    },
    'POST sendinvitation': (call) => {
      const record = call.api.find(name, call.args[0] ?? '', call);
      call.api.table(name).guard?.('edit', record, call, name);
      return call.api.update(name, record, { invitationDate: new Date().toISOString(), invitationDeclinedDate: null });
    },
  };
}

export const people: Record<string, Resource> = {
  users: {
    record: 'User',
    // Found by a whole address only: nobody gets to read who else there is.
    list({ api, query }) {
      const address = query['email']?.trim().toLowerCase();
      if (!address) throw new Refusal(400, 'Name the e-mail address of the person');
      return api.all('users').filter((user) => String(user['email']).toLowerCase() === address);
    },
    guard(right, user, call) {
      const isOwn = user['userId'] === signedIn(call)['userId'];
      if (right !== 'read' && !(right === 'edit' && isOwn)) throw new Refusal(403, 'This is another person’s record');
    },
    prepare: (record, _call, before) => ({ ...before, culture: record['culture'] }),
    actions: {
      'GET authorize': (call) => {
        const user = signedIn(call);
        const { api } = call;
        const member = memberships(api, user).toSorted((a, b) => Number(a['role']) - Number(b['role']))[0];
        return {
          ...user,
          numberOfUnansweredInvitations: api.where('appletusers', 'userId', user['userId']).filter(isInvited).length,
          subscriptionMember: member && api.expand('subscriptionmembers', member, call, { subscription: {} }),
        };
      },
    },
  },

  subscriptions: {
    record: 'Subscription',
    relations: { applets: many('applets'), members: many('subscriptionmembers') },
    list: (call) =>
      memberships(call.api, signedIn(call)).map((member) => call.api.get('subscriptions', member['subscriptionId'])!),
    guard(right, subscription, call) {
      if (right === 'create') signedIn(call);
      else if (right !== 'read') requireMember(subscription['subscriptionId'], call, [1]);
    },
    // Others may know who publishes an applet, and what else.
    derive(subscription, { api, user }) {
      const { subscriptionId, subscriptionGuid, billingName, applets } = subscription;
      const isMember = memberships(api, user).some((member) => member['subscriptionId'] === subscriptionId);
      return isMember ? subscription : { subscriptionId, subscriptionGuid, billingName, applets };
    },
  },

  subscriptionmembers: {
    record: 'SubscriptionMember',
    parent: 'subscriptions',
    relations: {
      subscription: one('subscriptions'),
      user: one('users'),
      invitor: one('users', 'invitorId'),
      messages: many('subscriptionmembermessages'),
    },
    guard(right, member, call) {
      requireMember(member['subscriptionId'], call, right === 'read' ? [1, 2, 3] : [1]);
    },
    derive: (member, { api }) => ({
      ...member,
      numberOfUnreadMessages: api
        .where('subscriptionmembermessages', 'subscriptionMemberId', member['subscriptionMemberId'])
        .filter((message) => !message['isRead']).length,
    }),
    actions: invitationActions('subscriptionmembers'),
  },
  subscriptionmembergroups: {
    record: 'SubscriptionMemberGroup',
    parent: 'subscriptions',
    guard: (right, group, call) =>
      void requireMember(group['subscriptionId'], call, right === 'read' ? [1, 2, 3] : [1]),
  },
  appletusers: {
    record: 'AppletUser',
    parent: 'applets',
    relations: { applet: one('applets'), user: one('users'), invitor: one('users', 'invitorId') },
    guard: (right, user, call) => requireRight(right, user['appletId'], call, ['users']),
    actions: {
      ...invitationActions('appletusers'),
      'GET find': (call) => {
        const { api, query, includes } = call;
        const applet = api.find('applets', query['appletGuid'] ?? '', call);
        const user = api.find('users', query['userGuid'] ?? '', call);
        if (user !== signedIn(call)) requireRight('read', applet['appletId'], call, ['users']);
        const found = api
          .where('appletusers', 'appletId', applet['appletId'])
          .find((each) => each['userId'] === user['userId']);
        return found ? api.expand('appletusers', found, call, includes) : null;
      },
    },
  },
  subscriptionmembergroupmembers: {
    record: 'SubscriptionMemberGroupMember',
    parent: 'subscriptionmembers',
    // With a group come its rights.
    guard(right, { subscriptionMemberGroupId }, call) {
      const group = call.api.get('subscriptionmembergroups', subscriptionMemberGroupId);
      requireMember(group?.['subscriptionId'], call, right === 'read' ? [1, 2, 3] : [1]);
    },
  },
  subscriptionmembermessages: {
    record: 'SubscriptionMemberMessage',
    parent: 'subscriptionmembers',
    guard(_right, { subscriptionMemberId }, call) {
      const member = call.api.get('subscriptionmembers', subscriptionMemberId);
      if (member?.['userId'] !== signedIn(call)['userId']) throw new Refusal(403, 'This is another person’s message');
    },
  },
};
