import { type Call, many, one, Refusal, type Resource, signedIn } from '../engine/resource.ts';
import type { Json } from '../engine/store.ts';
import { sendLetter } from '../outbox.ts';
import { keepClosed } from './access.ts';
import { invitationActions, invited } from './invitations.ts';
import { appletLetter } from './letters.ts';
import { accountFor } from './people.ts';
import { aboutText } from './publishing.ts';
import { appletOf, asPart, hasPluginRight, insidePlugin, requireRight } from './rights.ts';

const ofUsers = insidePlugin('users');
const appletUserOf = (appletId: unknown, userId: unknown, { api }: Call): Json | undefined =>
  api.where('appletusers', 'userId', userId).find((each) => each['appletId'] === appletId);

/** An invitation tells what it is for, also while the applet is closed to the person. */
function withApplet(invitation: Json, call: Call): Json {
  const { api } = call;
  const applet = api.get('applets', invitation['appletId']) ?? {};
  const { appletId, appletGuid, name, url, icon, subscriptionId } = applet;
  const { billingName } = api.get('subscriptions', subscriptionId) ?? {};
  const shown = { appletId, appletGuid, name, url, icon, aboutText: aboutText(applet, call) };
  return { ...invitation, applet: { ...shown, subscription: { billingName } } };
}

function sendInvitation(call: Call): Json {
  const { api, query } = call;
  const first = api.find('appletusers', call.args[0] ?? '', call);
  const { appletId, userId } = first;
  const applet = api.get('applets', appletId);
  requireRight('edit', applet, call, 'users');
  if (first['invitationAcceptedDate']) throw new Refusal(400, 'The invitation has been accepted');
  const all =
    query['sendAllApplets'] === 'true' ? api.where('applets', 'subscriptionId', applet?.['subscriptionId']) : [];
  const others = all
    .filter((other) => other !== applet && hasPluginRight('edit', other, call, 'users'))
    .map((other) => {
      const values = { appletId: other['appletId'], userId, isActive: true };
      return appletUserOf(other['appletId'], userId, call) ?? api.add('appletusers', values);
    })
    .filter((user) => !user['invitationAcceptedDate']);
  const [invitation, ...more] = [first, ...others].map((user) => api.update('appletusers', user, invited(call)));
  sendLetter(api, appletLetter([invitation!, ...more], api));
  return api.expand('appletusers', invitation!, call, call.includes);
}

/** What a grant's address may ask for: "users/applet/<guid>" are those of users on that applet. */
const sides: Record<string, string> = {
  applet: 'applets',
  object: 'appletobjects',
  user: 'appletusers',
  usergroup: 'appletusergroups',
};
/** Lets one user or one group into what it is part of. */
function grants(record: string, target: 'applets' | 'appletobjects'): Resource {
  const name = `${record.toLowerCase()}s`;
  const listOf = (holder: string) => (call: Call) => {
    const { api, args } = call;
    const side = sides[args[0] ?? ''];
    if (!side) throw new Refusal(404);
    const owner = api.find(side, args[1] ?? '', call);
    requireRight('read', appletOf(side, owner, call), call, 'users');
    const found = api.ownedBy(side, owner, name).filter((grant) => grant[holder]);
    const nameOf = (grant: Json) => String(api.get(target, grant[api.idKey(target)])?.['name']);
    return api.list(
      name,
      found.toSorted((a, b) => nameOf(a).localeCompare(nameOf(b), 'sv')),
      call,
    );
  };
  return {
    record,
    parent: target,
    relations: {
      ...(target === 'applets' ? { applet: one('applets') } : { object: one('appletobjects') }),
      user: one('appletusers'),
      userGroup: one('appletusergroups'),
    },
    guard: asPart(ofUsers),
    isSame: (grant, { api }) =>
      api
        .where(name, api.idKey(target), grant[api.idKey(target)])
        .find((other) =>
          grant['appletUserId']
            ? other['appletUserId'] === grant['appletUserId']
            : other['appletUserGroupId'] === grant['appletUserGroupId'],
        ),
    prepare(grant, call) {
      const { appletUserId, appletUserGroupId } = grant;
      const holder = call.api.get('appletusers', appletUserId) ?? call.api.get('appletusergroups', appletUserGroupId);
      if (!holder || holder['appletId'] !== appletOf(name, grant, call)?.['appletId']) {
        throw new Refusal(400, 'Name a user or a group of this applet');
      }
      return grant;
    },
    dropped(grant, records) {
      const opened = records.parentOf(name, grant);
      if (opened) keepClosed(target, opened, records);
    },
    actions: { 'GET users': listOf('appletUserId'), 'GET usergroups': listOf('appletUserGroupId') },
  };
}

export const appletUsers: Record<string, Resource> = {
  appletusers: {
    record: 'AppletUser',
    parent: 'applets',
    relations: {
      applet: one('applets'),
      user: one('users'),
      invitor: one('users', 'invitorId'),
      userGroups: many('appletusergroupusers'),
      appletGrants: many('appletuserpermissions'),
      objectGrants: many('appletobjectuserpermissions'),
    },
    guard: ofUsers,
    isSame: ({ appletId }, call) => appletUserOf(appletId, accountFor(call)['userId'], call),
    // Name and address belong to the person. Whoever is added a second time stays as they are.
    prepare({ appletId, isActive }, call, before) {
      if (before) return call.method === 'POST' ? {} : { isActive };
      return { appletId, userId: accountFor(call)['userId'], isActive: isActive ?? true };
    },
    actions: {
      ...invitationActions('appletusers', { describe: withApplet }),
      'POST sendinvitation': sendInvitation,
      'GET find': (call) => {
        const { api, query, includes } = call;
        const applet = api.find('applets', query['appletGuid'] ?? '', call);
        const user = api.find('users', query['userGuid'] ?? '', call);
        if (user !== signedIn(call)) requireRight('read', applet, call, 'users');
        const found = appletUserOf(applet['appletId'], user['userId'], call);
        return found ? api.expand('appletusers', found, call, includes) : null;
      },
    },
  },
  appletusergroups: {
    record: 'AppletUserGroup',
    parent: 'applets',
    relations: {
      users: many('appletusergroupusers', undefined, { always: true }),
      appletGrants: many('appletuserpermissions'),
      objectGrants: many('appletobjectuserpermissions'),
    },
    guard: ofUsers,
    // Its users and grants are those of one applet.
    prepare: ({ appletId, ...group }, _call, before) => (before ? group : { appletId, ...group }),
  },
  appletusergroupusers: {
    record: 'AppletUserGroupUser',
    parent: 'appletusergroups',
    relations: { user: one('appletusers'), userGroup: one('appletusergroups') },
    guard: asPart(ofUsers),
    isSame: ({ appletUserId, appletUserGroupId }, { api }) =>
      api
        .where('appletusergroupusers', 'appletUserId', appletUserId)
        .find((other) => other['appletUserGroupId'] === appletUserGroupId),
    prepare(link, { api }) {
      const user = api.get('appletusers', link['appletUserId']);
      if (!user || user['appletId'] !== api.get('appletusergroups', link['appletUserGroupId'])?.['appletId']) {
        throw new Refusal(400, 'The user and the group belong to different applets');
      }
      return link;
    },
  },
  appletuserpermissions: grants('AppletUserPermission', 'applets'),
  appletobjectuserpermissions: grants('AppletObjectUserPermission', 'appletobjects'),
};
