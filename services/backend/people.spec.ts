import { beforeEach, expect, it } from 'vitest';
import { Api } from '../engine/api.ts';
import { type Json, Store } from '../engine/store.ts';
import { asked } from '../testing/asked.ts';
import type { Letter } from '../outbox.ts';
import { backend } from './backend.ts';

/** Who runs the subscription, administers its applets, works there with a few rights; who uses an applet; a stranger. */
const [OWNER, ADMINISTRATOR, WORKER, USER, STRANGER] = [1, 2, 3, 4, 5];
const VISITOR = 0;
const yes = { invitationAcceptedDate: '2026-01-01T00:00:00Z' };
let api: Api;

/** The answer, or the status of a refusal. */
function ask(userId: number, method: string, path: string, body: unknown = {}, query = {}): unknown {
  return asked(api, { method, path, body, query, user: api.get('users', userId) });
}
const statusOf = (answer: unknown) => (typeof answer === 'number' ? answer : 200);

beforeEach(() => {
  api = new Api(new Store(), { '': backend });
  for (const userId of [OWNER, ADMINISTRATOR, WORKER, USER, STRANGER]) {
    api.put('users', { userId, userGuid: `u${userId}`, name: `Person ${userId}`, email: `p${userId}@example.com` });
  }
  api.put('plugins', { pluginId: 1, selector: 'users' });
  api.put('plugins', { pluginId: 2, selector: 'permissions' });
  const member = (userId: number, role: number) => ({ subscriptionMemberId: userId, userId, role, ...yes });
  api.put('subscriptions', { members: [member(OWNER, 1), member(ADMINISTRATOR, 2), member(WORKER, 3)] });
  api.put('applets', {
    appletGuid: 'a',
    name: 'Quay',
    url: 'quay',
    subscriptionId: 1,
    plugins: [{ pluginId: 1 }, { pluginId: 2 }],
    users: [{ userId: USER, ...yes }],
    userGroups: [{ users: [{ appletUserId: 1 }] }, {}],
    objects: [{ appletObjectGuid: 'o', name: 'Till', url: 'till', texts: [{ content: 'Secret' }] }],
  });
});

/** Who gets an answer to a question, each person by himself. */
const answered = (path: string) =>
  [VISITOR, OWNER, ADMINISTRATOR, WORKER, USER, STRANGER].filter((who) => typeof ask(who, 'GET', path) !== 'number');

it('opens a page to whom its flags and grants name, and to no one else', () => {
  const readersAfter = (method: string, path: string, body?: Json) => {
    if (method) expect(typeof ask(OWNER, method, path, body)).not.toBe('number');
    return answered('appletobjecttexts/o');
  };
  const everybody = [VISITOR, OWNER, ADMINISTRATOR, WORKER, USER, STRANGER];
  expect(readersAfter('', '')).toEqual(everybody);
  expect(readersAfter('PUT', 'appletobjects/o', { allowAnonymousAccess: false })).toEqual([OWNER, ADMINISTRATOR]);
  const toAllUsers = { AllowMissingPermissionsList: true };
  expect(readersAfter('PUT', 'appletobjects/o', toAllUsers)).toEqual([OWNER, ADMINISTRATOR, USER]);

  const grant = { appletObjectId: 1, appletUserGroupId: 2 };
  expect(readersAfter('POST', 'appletobjectuserpermissions', grant)).toEqual([OWNER, ADMINISTRATOR]);
  const link = { appletUserGroupId: 2, appletUserId: 1 };
  expect(readersAfter('POST', 'appletusergroupusers', link)).toEqual([OWNER, ADMINISTRATOR, USER]);
  const group = `appletusergroups/${api.get('appletusergroups', 2)!['appletUserGroupGuid']}`;
  expect(readersAfter('PUT', group, { IsActive: false })).toEqual([OWNER, ADMINISTRATOR]);
  expect(readersAfter('PUT', group, { IsActive: true })).toEqual([OWNER, ADMINISTRATOR, USER]);

  const right = { read: true, appletId: 1, subscriptionMemberId: WORKER };
  expect(readersAfter('POST', 'appletsubscriptionmemberpermissions', right)).toContain(WORKER);
  expect(readersAfter('PUT', 'applets/a', { allowAnonymousAccess: false })).toEqual([OWNER, ADMINISTRATOR, WORKER]);
  const user = `appletusers/${api.get('appletusers', 1)!['appletUserGuid']}`;
  expect(readersAfter('POST', 'appletuserpermissions', { appletId: 1, appletUserId: 1 })).toContain(USER);
  expect(readersAfter('PUT', user, { IsActive: false })).toEqual([OWNER, ADMINISTRATOR, WORKER]);
});

/** Closed to visitors, and open to all users while nobody is chosen. */
const forUsers = { allowAnonymousAccess: false, allowMissingPermissionsList: true };

it.each([
  ['applets', 'a', 'appletuserpermissions', { appletId: 1 }],
  ['appletobjects', 'o', 'appletobjectuserpermissions', { appletObjectId: 1 }],
])('keeps %s closed when the last who may read has left, until a member opens them', (name, guid, grants, target) => {
  api.put('appletusers', { appletId: 1, userId: STRANGER, ...yes });
  const readersAfter = (method: string, path: string, body?: Json) => {
    expect(typeof ask(OWNER, method, path, body)).not.toBe('number');
    return answered(`${name}/details/${guid}`);
  };
  for (const holders of ['appletusergroups', 'appletusers']) {
    const holder = `${holders}/${String(api.get(holders, 1)![api.guidKey(holders)])}`;
    const chosen = { ...target, [api.idKey(holders)]: 1 };
    expect(readersAfter('PUT', `${name}/${guid}`, forUsers)).toEqual([OWNER, ADMINISTRATOR, USER, STRANGER]);
    expect(readersAfter('POST', grants, chosen)).toEqual([OWNER, ADMINISTRATOR, USER]);
    expect(readersAfter('DELETE', holder)).toEqual([OWNER, ADMINISTRATOR]);
  }
});

it('copies who may read; another applet has none of these people, and there the copy begins closed', () => {
  const group = { appletUserGroupId: 1 };
  ask(OWNER, 'PUT', 'appletobjects/o', forUsers);
  ask(OWNER, 'POST', 'appletobjectuserpermissions', { appletObjectId: 1, ...group });
  api.put('applets', { appletGuid: 'b', subscriptionId: 1, users: [{ userId: USER, ...yes }] });
  const readersIn = (destinationAppletGuid: string) => {
    const query = { appletObjectGuid: 'o', destinationAppletGuid };
    const [copy] = ask(OWNER, 'GET', 'appletobjects/copy', null, query) as Json[];
    return answered(`appletobjects/details/${String(copy!['appletObjectGuid'])}`);
  };
  expect([readersIn('a'), readersIn('b')]).toEqual([
    [OWNER, ADMINISTRATOR, USER],
    [OWNER, ADMINISTRATOR],
  ]);

  ask(OWNER, 'PUT', 'applets/a', forUsers);
  ask(OWNER, 'POST', 'appletuserpermissions', { appletId: 1, ...group });
  const { appletId, appletGuid } = ask(OWNER, 'GET', 'applets/copy/a') as Json;
  api.put('appletusers', { appletId, userId: USER, ...yes });
  expect(answered(`applets/details/${String(appletGuid)}`)).toEqual([OWNER, ADMINISTRATOR]);
});

it('lets each right on a plug-in do what it names', () => {
  const right = ask(OWNER, 'POST', 'appletpluginsubscriptionmemberpermissions', {
    read: true,
    appletPluginId: 1,
    subscriptionMemberId: WORKER,
  }) as Json;
  const row = `appletpluginsubscriptionmemberpermissions/${right['appletPluginSubscriptionMemberPermissionGuid']}`;
  const group = () => api.put('appletusergroups', { appletId: 1 })['appletUserGroupGuid'];
  const tries: Record<string, () => unknown> = {
    read: () => ask(WORKER, 'GET', 'appletusergroups/a'),
    create: () => ask(WORKER, 'POST', 'appletusers', { AppletId: 1, UserId: STRANGER }),
    edit: () => ask(WORKER, 'POST', 'appletuserpermissions', { appletId: 1, appletUserId: 1 }),
    delete: () => ask(WORKER, 'DELETE', `appletusergroups/${group()}`),
  };
  for (const given of Object.keys(tries)) {
    const rights = Object.fromEntries(Object.keys(tries).map((name) => [name, name === given]));
    ask(ADMINISTRATOR, 'PUT', row, rights);
    expect(Object.keys(tries).filter((name) => tries[name]!() !== 403)).toEqual([given]);
  }
  expect(
    ask(OWNER, 'POST', 'appletpluginsubscriptionmemberpermissions', { appletPluginId: 2, subscriptionMemberId: 3 }),
  ).toBe(400);
});

/** By plug-in: a resource that its rights govern, and what a new record of it needs. */
it.each<[plugin: string, resource: string, values?: Json]>([
  ['objects', 'appletobjects'],
  ['applet-menu', 'appletmenuitems', { AppletMenuId: 1, MenuItemType: 1 }],
  ['links', 'appletobjectlinks', { AppletObjectId: 1 }],
  ['forms', 'appletobjectforms'],
  ['media', 'appletfiles'],
  ['chat', 'appletobjectchats'],
  ['tv', 'applettvchannels'],
  ['integration-rss-feeds', 'appletintegrationrssfeeds', { Url: 'https://example.com/feed' }],
  ['users', 'appletusergroups'],
])('opens with a right on "%s" exactly what it names', (selector, resource, values = {}) => {
  api.put('plugins', { pluginId: 9, selector });
  const rights = { subscriptionMemberId: WORKER, read: true };
  api.put('appletmenus', { appletId: 1 });
  api.put('appletplugins', { appletId: 1, pluginId: 9, memberPermissions: [rights] });
  const row = api.all('appletpluginsubscriptionmemberpermissions')[0]!;
  let count = 0; // some want a name of their own
  const body = () => ({ AppletId: 1, Name: `New ${++count}`, ...values });
  const made = () => {
    const record = ask(OWNER, 'POST', resource, body()) as Json;
    return `${resource}/${record[api.guidKey(resource)]}`;
  };
  for (const given of ['', 'create', 'edit', 'delete']) {
    api.update('appletpluginsubscriptionmemberpermissions', row, {
      create: false,
      edit: false,
      delete: false,
      [given]: true,
    });
    const answers = {
      create: ask(WORKER, 'POST', resource, body()),
      edit: ask(WORKER, 'PUT', made(), { Name: `Other ${count}` }),
      delete: ask(WORKER, 'DELETE', made()),
    };
    const done = Object.entries(answers).filter(([, answer]) => typeof answer !== 'number');
    expect(done.map(([right]) => right)).toEqual(given ? [given] : []);
  }
});

it('takes a member’s rights on plug-ins with the general ones, and keeps one row of each', () => {
  const general = { read: true, appletId: 1, subscriptionMemberId: WORKER };
  const row = ask(OWNER, 'POST', 'appletsubscriptionmemberpermissions', general) as Json;
  expect(row).toMatchObject({ read: true, edit: false, delete: false });
  ask(OWNER, 'POST', 'appletpluginsubscriptionmemberpermissions', { ...general, appletPluginId: 1 });
  expect(ask(OWNER, 'POST', 'appletsubscriptionmemberpermissions', general)).toEqual(row);
  expect(
    ask(WORKER, 'PUT', `appletsubscriptionmemberpermissions/${row['appletSubscriptionMemberPermissionGuid']}`),
  ).toBe(403);
  ask(OWNER, 'DELETE', `appletsubscriptionmemberpermissions/${row['appletSubscriptionMemberPermissionGuid']}`);
  expect(ask(OWNER, 'GET', 'appletpluginsubscriptionmemberpermissions/members/a')).toEqual([]);
});

it('gives rights on a plug-in back with it, unless the general ones were taken meanwhile', () => {
  const rights = { read: true, create: true, subscriptionMemberId: WORKER };
  const general = ask(OWNER, 'POST', 'appletsubscriptionmemberpermissions', { appletId: 1, ...rights }) as Json;
  ask(OWNER, 'POST', 'appletpluginsubscriptionmemberpermissions', { appletPluginId: 1, ...rights });
  const mayRead = () => typeof ask(WORKER, 'GET', 'appletusergroups/a') !== 'number';
  const reinstall = (meanwhile = () => {}) => {
    const installed = api.where('appletplugins', 'appletId', 1).find(({ pluginId }) => pluginId === 1)!;
    const path = `appletplugins/${String(installed['appletPluginGuid'])}`;
    expect([WORKER, OWNER, OWNER].map((who) => statusOf(ask(who, 'DELETE', path)))).toEqual([403, 200, 404]);
    expect(mayRead()).toBe(false);
    meanwhile();
    expect(ask(OWNER, 'POST', 'appletplugins', { appletId: 1, pluginId: 1 })).toMatchObject({ appletId: 1 });
    expect(ask(OWNER, 'POST', 'appletplugins', { appletId: 1, pluginId: 1 })).toBe(409);
  };
  expect(mayRead()).toBe(true);
  reinstall();
  expect(mayRead()).toBe(true);
  const row = `appletsubscriptionmemberpermissions/${String(general['appletSubscriptionMemberPermissionGuid'])}`;
  reinstall(() => ask(OWNER, 'DELETE', row));
  expect(mayRead()).toBe(false);
});

it('keeps who may enter as it is for those who may not say so', () => {
  const rights = { read: true, edit: true, create: true, subscriptionMemberId: WORKER };
  api.put('appletsubscriptionmemberpermissions', { appletId: 1, ...rights });
  api.put('plugins', { pluginId: 3, selector: 'objects' });
  api.put('appletplugins', { appletId: 1, pluginId: 3, memberPermissions: [rights] });
  const open = { allowAnonymousAccess: true, allowMissingPermissionsList: false };
  expect(ask(WORKER, 'PUT', 'applets/a', { ...forUsers, Name: 'Pier' })).toMatchObject({ ...open, name: 'Pier' });
  expect(ask(WORKER, 'PUT', 'appletobjects/o', forUsers)).toMatchObject(open);
  expect(ask(WORKER, 'POST', 'appletobjects', { ...forUsers, AppletId: 1, Name: 'New' })).toMatchObject(open);
  expect(ask(ADMINISTRATOR, 'PUT', 'appletobjects/o', forUsers)).toMatchObject(forUsers);
});

it('asks for the right to edit when search data are saved, the first time too', () => {
  api.put('plugins', { pluginId: 4, selector: 'seo' });
  const rights = { subscriptionMemberId: WORKER, read: true, edit: true };
  api.put('appletplugins', { appletId: 1, pluginId: 4, memberPermissions: [rights] });
  const saved = ask(WORKER, 'POST', 'appletseo', { AppletId: 1, Title: 'Quay' }) as Json;
  expect(saved).toMatchObject({ title: 'Quay' });
  expect(ask(WORKER, 'DELETE', `appletseo/${saved['appletSEOGuid']}`)).toBeUndefined();
  expect(ask(STRANGER, 'POST', 'appletseo', { AppletId: 1 })).toBe(403);
});

it('gives out no address that the app itself uses, or that no browser opens', () => {
  expect(ask(OWNER, 'POST', 'applets', { SubscriptionId: 1, Name: 'About' })).toMatchObject({ url: 'about-2' });
  expect(ask(OWNER, 'POST', 'appletobjects', { AppletId: 1, Name: 'Us', Url: 'user' })).toBe(409);
  for (const url of ['a/b', 'a?b', 'a#b', 'a;b', '100%', 'a\\b', ' ', '.', '..']) {
    expect(ask(OWNER, 'POST', 'applets', { SubscriptionId: 1, Name: 'A', Url: url })).toBe(409);
    expect(ask(OWNER, 'POST', 'appletobjects', { AppletId: 1, Name: 'A', Url: url })).toBe(409);
  }
  const odd = 'Meny 2.0 (ny) & så';
  expect(ask(OWNER, 'POST', 'appletobjects', { AppletId: 1, Name: 'A', Url: odd })).toMatchObject({ url: odd });
});

it('leaves the customer’s account to who runs it', () => {
  const subscription = api.get('subscriptions', 1)!['subscriptionGuid'];
  expect(answered(`subscriptionmembers/${subscription}`)).toEqual([OWNER, ADMINISTRATOR, WORKER]);
  const changes: [method: string, path: string, body?: Json][] = [
    ['PUT', `subscriptions/${subscription}`, { BillingName: 'Mine' }],
    ['POST', 'subscriptionmembers', { SubscriptionId: 1, UserId: STRANGER, Role: 1 }],
    ['POST', 'subscriptionmembergroups', { SubscriptionId: 1, Name: 'Kitchen' }],
    ['POST', 'subscriptionmembergroupmembers', { subscriptionMemberId: WORKER, subscriptionMemberGroupId: 1 }],
    ['DELETE', `subscriptions/${subscription}`],
  ];
  for (const [method, path, body] of changes) {
    const answers = [VISITOR, STRANGER, WORKER, ADMINISTRATOR, OWNER].map((who) =>
      statusOf(ask(who, method, path, body)),
    );
    expect(answers, `${method} ${path}`).toEqual([401, 403, 403, 403, 200]);
  }
});

it('keeps somebody who runs the subscription', () => {
  const member = (id: number) =>
    `subscriptionmembers/${String(api.get('subscriptionmembers', id)!['subscriptionMemberGuid'])}`;
  const leave: [method: string, body?: Json][] = [['PUT', { Role: 2 }], ['PUT', { IsActive: false }], ['DELETE']];
  const tries = () => leave.map(([method, body]) => statusOf(ask(OWNER, method, member(OWNER), body)));
  expect(tries()).toEqual([400, 400, 400]);
  ask(OWNER, 'POST', 'subscriptionmembers', { SubscriptionId: 1, UserId: STRANGER, Role: 1 }); // has not accepted
  expect(tries()).toEqual([400, 400, 400]);
  expect(ask(OWNER, 'PUT', member(OWNER), { Culture: 'en-GB' })).toMatchObject({ role: 1 });
  const group = { subscriptionMemberId: OWNER, subscriptionMemberGroupId: 1 };
  ask(OWNER, 'POST', 'subscriptionmembergroups', { SubscriptionId: 1, Name: 'Office' });
  const link = ask(OWNER, 'POST', 'subscriptionmembergroupmembers', group) as Json;
  const path = `subscriptionmembergroupmembers/${String(link['subscriptionMemberGroupMemberGuid'])}`;
  expect(statusOf(ask(OWNER, 'DELETE', path))).toBe(200);

  ask(OWNER, 'PUT', member(ADMINISTRATOR), { Role: 1 });
  expect(statusOf(ask(OWNER, 'DELETE', member(OWNER)))).toBe(200);
  expect(ask(ADMINISTRATOR, 'PUT', member(ADMINISTRATOR), { Role: 3 })).toBe(400);
});

it('invites: nobody but the invited person answers, and once', () => {
  const made = ask(STRANGER, 'POST', 'subscriptions', { BillingName: 'Stranger & Sons' }) as Json;
  expect(ask(STRANGER, 'GET', 'subscriptions')).toMatchObject([{ billingName: 'Stranger & Sons' }]);
  const { subscriptionId } = made;
  const invite = { SubscriptionId: subscriptionId, UserId: WORKER, Role: '3' };
  const { subscriptionMemberGuid: guid } = ask(STRANGER, 'POST', 'subscriptionmembers', invite) as Json;
  expect(ask(STRANGER, 'POST', 'subscriptionmembers', invite)).toBe(400);
  expect(ask(WORKER, 'PUT', `subscriptionmembers/acceptinvitation/${guid}`)).toBe(400); // made, but not sent
  ask(STRANGER, 'POST', `subscriptionmembers/sendinvitation/${guid}`, null);
  expect(ask(WORKER, 'GET', 'subscriptions')).toHaveLength(1);
  expect(ask(USER, 'PUT', `subscriptionmembers/acceptinvitation/${guid}`)).toBe(403);
  expect(
    ask(WORKER, 'GET', 'subscriptionmembers/invitations/u3', null, { includes: 'Subscription,Invitor' }),
  ).toMatchObject([{ role: 3, subscription: { billingName: 'Stranger & Sons' }, invitor: { name: 'Person 5' } }]);
  ask(WORKER, 'PUT', `subscriptionmembers/acceptinvitation/${guid}`, null);
  ask(STRANGER, 'PUT', `subscriptionmembers/${guid}`, { IsActive: false });
  expect(ask(STRANGER, 'PUT', `subscriptionmembers/${guid}`, { Role: 2 })).toMatchObject({ isActive: false, role: 2 });
  expect(ask(WORKER, 'GET', 'subscriptions')).toHaveLength(1);
  ask(STRANGER, 'PUT', `subscriptionmembers/${guid}`, { IsActive: true });
  expect(ask(WORKER, 'GET', 'subscriptions')).toHaveLength(2);
  const again = () =>
    api.answer({
      method: 'PUT',
      path: `subscriptionmembers/acceptinvitation/${guid}`,
      query: {},
      body: null,
      user: api.get('users', WORKER),
    });
  expect(again).toThrow('already been accepted');
  expect(api.all('letters')).toMatchObject([{ to: 'p3@example.com' }]);
});

it('gives who was invited by address the access at the first sign-in', () => {
  const body = { AppletId: 1, UserId: 0, IsActive: true, User: { Email: ' New@example.com', Name: 'New' } };
  const { appletUserGuid: guid, userId } = ask(OWNER, 'POST', 'appletusers', body) as Json;
  expect(ask(OWNER, 'POST', 'appletusers', body)).toMatchObject({ appletUserGuid: guid });
  expect(ask(OWNER, 'POST', 'appletusers', { ...body, User: null })).toBe(400);
  ask(OWNER, 'POST', `appletusers/sendinvitation/${guid}`, null, { sendAllApplets: 'true' });
  ask(Number(userId), 'GET', 'users/authorize');
  expect(api.byGuid('appletusers', guid)!['invitationAcceptedDate']).toBeTruthy();
});

it('writes an invitation in the language of its applet, and says that the answer comes first', () => {
  const invite = (user: Json) => {
    const { appletUserGuid: guid } = ask(OWNER, 'POST', 'appletusers', { AppletId: 1, ...user }) as Json;
    ask(OWNER, 'POST', `appletusers/sendinvitation/${String(guid)}`, null);
    const { subject, links } = api.all('letters').at(-1) as unknown as Letter;
    return [subject, ...links!.map(({ name }) => name)];
  };
  ask(OWNER, 'PUT', 'applets/a', { Language: 'en-GB' });
  const name = 'Quay, once you have accepted';
  expect(invite({ UserId: STRANGER })).toEqual(['An invitation to Quay', 'Answer the invitation', name]);
  const added = { Email: 'new@example.com', Name: 'New', Culture: 'sv-SE' }; // the language of who adds them
  expect(invite({ UserId: 0, User: added })).toEqual(['An invitation to Quay', 'Quay']);
});

it('invites to one applet, or to all of the subscription where the sender may', () => {
  api.put('applets', { appletGuid: 'b', name: 'Mill', url: 'mill', subscriptionId: 1 });
  const { appletUserGuid: guid } = ask(OWNER, 'POST', 'appletusers', { AppletId: 1, UserId: STRANGER }) as Json;
  const invited = (sendAllApplets: string) => {
    ask(OWNER, 'POST', `appletusers/sendinvitation/${String(guid)}`, null, { sendAllApplets });
    return api.where('appletusers', 'userId', STRANGER).map(({ appletId }) => appletId);
  };
  expect(invited('false')).toEqual([1]);
  expect(invited('true')).toEqual([1, 2]);
});

it('adds nobody twice, and whoever may add switches nobody on', () => {
  ask(OWNER, 'POST', 'appletsubscriptionmemberpermissions', { appletId: 1, subscriptionMemberId: WORKER });
  const rights = { appletPluginId: 1, subscriptionMemberId: WORKER, read: true, create: true };
  ask(OWNER, 'POST', 'appletpluginsubscriptionmemberpermissions', rights);
  const [user] = ask(OWNER, 'GET', 'appletusers/a') as Json[];
  ask(OWNER, 'PUT', `appletusers/${String(user!['appletUserGuid'])}`, { IsActive: false });
  const again = ask(WORKER, 'POST', 'appletusers', { AppletId: 1, UserId: USER, IsActive: true });
  expect(again).toMatchObject({ appletUserGuid: user!['appletUserGuid'], isActive: false });
});
