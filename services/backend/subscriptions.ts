import { type Call, many, one, Refusal, requireEmail, type Resource, signedIn } from '../engine/resource.ts';
import type { Json } from '../engine/store.ts';
import { accepted, invitationActions, invited } from './invitations.ts';
import { memberLetter } from './letters.ts';
import { counts, memberOf, memberships, requireMember } from './members.ts';
import { accountFor } from './people.ts';
import { sendLetter } from '../outbox.ts';

/** Members read their customer's account, and who runs it changes it. */
const ofAccount: Resource['guard'] = (right, { subscriptionId }, call) =>
  void requireMember(subscriptionId, call, right === 'read' ? [1, 2, 3] : [1]);

/** Somebody must go on running the account: nobody else could let a person in again. */
function requireOther({ subscriptionId, subscriptionMemberId }: Json, { api }: Call): void {
  const runsIt = (member: Json) => member['role'] === 1 && counts(member);
  const others = api
    .where('subscriptionmembers', 'subscriptionId', subscriptionId)
    .filter((other) => other['subscriptionMemberId'] !== subscriptionMemberId);
  if (!others.some(runsIt)) throw new Refusal(400, 'Somebody else must administer the subscription first');
}

/** Somebody's membership in this subscription beside this record. */
const isTwice = ({ subscriptionId, userId, subscriptionMemberId }: Json, others: readonly Json[]): boolean =>
  others.some(
    (other) =>
      other['subscriptionId'] === subscriptionId &&
      other['userId'] === userId &&
      other['subscriptionMemberId'] !== subscriptionMemberId,
  );

export const subscriptions: Record<string, Resource> = {
  subscriptions: {
    record: 'Subscription',
    relations: { applets: many('applets'), members: many('subscriptionmembers') },
    list: (call) =>
      memberships(call.api, signedIn(call)).map((member) => call.api.get('subscriptions', member['subscriptionId'])!),
    guard(right, subscription, call) {
      if (right === 'create') signedIn(call);
      else if (right !== 'read') requireMember(subscription['subscriptionId'], call, [1]);
    },
    prepare(subscription, _call, before) {
      requireEmail(subscription['billingEmail'], before?.['billingEmail']);
      return subscription;
    },
    saved(subscription, call) {
      const { api, method } = call;
      const { subscriptionId } = subscription;
      const { userId, culture } = signedIn(call);
      const member = { subscriptionId, userId, culture, role: 1, isActive: true, ...accepted() };
      if (method === 'POST') api.add('subscriptionmembers', member); // who subscribes runs the account
      return api.expand('subscriptions', subscription, call);
    },
    // Others may know who publishes an applet, and what else.
    derive(subscription, call) {
      const { subscriptionId, subscriptionGuid, billingName, applets } = subscription;
      return memberOf(subscriptionId, call) ? subscription : { subscriptionId, subscriptionGuid, billingName, applets };
    },
  },

  subscriptionmembers: {
    record: 'SubscriptionMember',
    parent: 'subscriptions',
    relations: {
      subscription: one('subscriptions'),
      user: one('users'),
      invitor: one('users', 'invitorId'),
      memberGroups: many('subscriptionmembergroupmembers'),
      messages: many('subscriptionmembermessages'),
      appletRights: many('appletsubscriptionmemberpermissions'),
      pluginRights: many('appletpluginsubscriptionmemberpermissions'),
      subscribedCalendars: many('appletcalendarsubscribers'),
      subscribedForms: many('appletobjectformsubscribers'),
    },
    guard(right, member, call, name) {
      ofAccount(right, member, call, name);
      if (right === 'delete') requireOther(member, call);
    },
    prepare({ subscriptionId, role, culture, isActive }, call, before) {
      const changes = { role: Number(role ?? before?.['role']), culture, isActive };
      if (![1, 2, 3].includes(changes.role)) throw new Refusal(400, 'A member needs a role');
      if (before) {
        if (changes.role !== 1 || isActive === false) requireOther(before, call);
        return changes;
      }
      const { userId } = accountFor(call);
      if (isTwice({ subscriptionId, userId }, call.api.where('subscriptionmembers', 'userId', userId))) {
        throw new Refusal(400, 'This person is a member already');
      }
      return { ...changes, isActive: isActive ?? true, subscriptionId, userId };
    },
    derive(member, { api }) {
      const { name, picture } = api.get('users', member['userId']) ?? {};
      const messages = api.where('subscriptionmembermessages', 'subscriptionMemberId', member['subscriptionMemberId']);
      return { ...member, name, picture, numberOfUnreadMessages: messages.filter(({ readDate }) => !readDate).length };
    },
    actions: {
      ...invitationActions('subscriptionmembers', {
        check(invitation, { api }) {
          const others = memberships(api, api.get('users', invitation['userId']));
          if (isTwice(invitation, others)) throw new Refusal(400, 'The person already exists in subscription');
        },
      }),
      'POST sendinvitation': (call) => {
        const { api } = call;
        const member = api.find('subscriptionmembers', call.args[0] ?? '', call);
        requireMember(member['subscriptionId'], call, [1]);
        if (member['invitationAcceptedDate'] || member['invitationDeclinedDate']) {
          throw new Refusal(400, 'The invitation has been answered');
        }
        const invitation = api.update('subscriptionmembers', member, invited(call));
        sendLetter(api, memberLetter(invitation, api));
        return api.expand('subscriptionmembers', invitation, call, call.includes);
      },
    },
  },
  subscriptionmembergroups: {
    record: 'SubscriptionMemberGroup',
    parent: 'subscriptions',
    relations: {
      members: many('subscriptionmembergroupmembers', undefined, { always: true }),
      appletRights: many('appletsubscriptionmemberpermissions'),
      pluginRights: many('appletpluginsubscriptionmemberpermissions'),
    },
    guard: ofAccount,
    // Its members and rights are those of one subscription.
    prepare: ({ subscriptionId, ...group }, _call, before) => (before ? group : { subscriptionId, ...group }),
  },
  subscriptionmembergroupmembers: {
    record: 'SubscriptionMemberGroupMember',
    parent: 'subscriptionmembers',
    relations: { member: one('subscriptionmembers'), memberGroup: one('subscriptionmembergroups') },
    // With a group come its rights: they are for who runs the account to give, and to take.
    guard: (right, link, call, name) => ofAccount(right, call.api.parentOf(name, link) ?? {}, call, name),
    isSame: ({ subscriptionMemberId, subscriptionMemberGroupId }, { api }) =>
      api
        .where('subscriptionmembergroupmembers', 'subscriptionMemberId', subscriptionMemberId)
        .find((other) => other['subscriptionMemberGroupId'] === subscriptionMemberGroupId),
    prepare(link, { api }) {
      const member = api.get('subscriptionmembers', link['subscriptionMemberId']);
      const group = api.get('subscriptionmembergroups', link['subscriptionMemberGroupId']);
      if (!group || group['subscriptionId'] !== member?.['subscriptionId']) {
        throw new Refusal(400, 'The member and the group belong to different subscriptions');
      }
      return link;
    },
  },

  subscriptionmembermessages: {
    record: 'SubscriptionMemberMessage',
    parent: 'subscriptionmembers',
    relations: { plugin: one('appletplugins') },
    guard(right, { subscriptionMemberId }, call) {
      const own = memberships(call.api, signedIn(call));
      const isOwn = own.some((member) => member['subscriptionMemberId'] === subscriptionMemberId);
      if (!isOwn || right === 'create') throw new Refusal(403, 'This is another person’s message');
    },
    // A message is read once.
    prepare: ({ readDate }, _call, before) => ({ readDate: before?.['readDate'] ?? readDate }),
  },
};
