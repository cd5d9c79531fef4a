import { beforeEach, expect, it } from 'vitest';
import { Api } from '../engine/api.ts';
import { type Json, Store } from '../engine/store.ts';
import { asked } from '../testing/asked.ts';
import { backend } from './backend.ts';

/** Who runs the subscription; who works there and may read, or edit, these plug-ins. */
const [VISITOR, OWNER, READER, EDITOR] = [0, 1, 2, 3];
let api: Api;

/** The answer, or the status of a refusal. */
function ask(userId: number, method: string, path: string, body: unknown = {}, query = {}): unknown {
  return asked(api, { method, path, body, query, user: api.get('users', userId) });
}

beforeEach(() => {
  api = new Api(new Store(), { '': backend });
  for (const userId of [OWNER, READER, EDITOR]) api.put('users', { userId, name: `Person ${userId}` });
  const member = (userId: number, role: number) => ({
    subscriptionMemberId: userId,
    userId,
    role,
    invitationAcceptedDate: '2026-01-01T00:00:00Z',
  });
  api.put('subscriptions', { members: [member(OWNER, 1), member(READER, 3), member(EDITOR, 3)] });
  const plugins = ['tv', 'chat', 'integration-rss-feeds'].map((selector) => ({
    plugin: { selector },
    memberPermissions: [
      { subscriptionMemberId: READER, read: true },
      { subscriptionMemberId: EDITOR, read: true, edit: true },
    ],
  }));
  const tagged = (name: string) => ({ name, url: name, tags: 'lunch,warm' });
  api.put('applets', {
    appletGuid: 'a',
    subscriptionId: 1,
    plugins,
    objects: [tagged('soup')],
    tvChannels: [{ appletTVChannelGuid: 't', name: 'Quay', items: [{ appletTVChannelItemGuid: 'i', tags: 'lunch' }] }],
    chats: [{ appletObjectChatGuid: 'c', name: 'Team', users: [{ appletObjectChatUserGuid: 'u', name: 'Elias' }] }],
    integrationRssFeeds: [{ appletIntegrationRssFeedGuid: 'f', name: 'Ferries', url: 'https://example.com' }],
  });
  api.put('applets', { appletGuid: 'b', subscriptionId: 1, objects: [tagged('cake')] });
});

it('lets everybody see channels, but feed addresses only those who work with them, each with their rights', () => {
  const channel = { appletTVChannelId: 1 };
  // The statuses for visitor, reader, editor and owner.
  const requests: [method: string, path: string, body: object, ...statuses: number[]][] = [
    ['GET', 'applettvchannels/a', {}, 200, 200, 200, 200],
    ['GET', 'appletobjectchats/a', {}, 200, 200, 200, 200],
    ['GET', 'appletintegrationrssfeeds/a', {}, 401, 200, 200, 200],
    ['POST', 'applettvchannels', { appletId: 1, name: 'Bar' }, 401, 403, 403, 200],
    ['POST', 'appletobjectchats', { appletId: 1, name: 'Board' }, 401, 403, 403, 200],
    ['POST', 'appletintegrationrssfeeds', { appletId: 1, name: 'News', url: 'x' }, 401, 403, 403, 200],
    ['POST', 'applettvchannelitems', channel, 401, 403, 200, 200], // part of the channel
    ['PUT', 'applettvchannelitems/i', { length: 5 }, 401, 403, 200, 200],
    ['PUT', 'appletintegrationrssfeeds/f', { name: 'Boats' }, 401, 403, 200, 200],
    ['DELETE', 'appletobjectchatusers/u', {}, 401, 403, 403, 200],
    ['DELETE', 'appletobjectchats/c', {}, 401, 403, 403, 200],
  ];
  for (const [method, path, body, ...statuses] of requests) {
    const answers = [VISITOR, READER, EDITOR, OWNER].map((who) => ask(who, method, path, body));
    expect(
      answers.map((answer) => (typeof answer === 'number' ? answer : 200)),
      `${method} ${path}`,
    ).toEqual(statuses);
  }
});

it('lets nobody speak in the name of one of the applet’s people', () => {
  const join = (userId: number) => ({ appletObjectChatId: 1, name: 'Maria', subscriptionMemberId: userId });
  expect(ask(VISITOR, 'POST', 'appletobjectchatusers', join(OWNER))).toBe(403);
  const maria = ask(OWNER, 'POST', 'appletobjectchatusers', join(OWNER)) as Json;
  const message = { appletObjectChatId: 1, message: 'Hi', appletObjectChatUserId: maria['appletObjectChatUserId'] };
  expect([VISITOR, READER].map((who) => ask(who, 'POST', 'appletobjectchatmessages', message))).toEqual([403, 403]);
  expect(ask(OWNER, 'POST', 'appletobjectchatmessages', message)).toMatchObject({ message: 'Hi' });
});

it('keeps a closed applet’s chat among those who may read it', () => {
  api.update('applets', api.get('applets', 1)!, { allowAnonymousAccess: false });
  const file = ask(OWNER, 'POST', 'appletobjectchatmessagefiles', { name: 'plan.pdf' }) as Json;
  const message = { appletObjectChatId: 1, appletObjectChatUserId: 1, message: 'Hi', files: [file] };
  const answers = (who: number) => [
    ask(who, 'POST', 'appletobjectchatusers', { appletObjectChatId: 1, name: 'Maria' }),
    ask(who, 'POST', 'appletobjectchatmessages', message),
    ask(who, 'GET', 'appletobjectchatusers/details/u'),
  ];
  expect(answers(VISITOR)).toEqual([401, 401, 401]);
  expect(answers(OWNER)).toMatchObject([{ name: 'Maria' }, { files: [{ fileName: 'plan.pdf' }] }, { name: 'Elias' }]);
  expect(ask(VISITOR, 'GET', 'appletobjectchatmessagefiles')).toEqual([]);
});

it('keeps one channel of each name, since widgets ask by name', () => {
  const create = (appletId: number, name?: string) => ask(OWNER, 'POST', 'applettvchannels', { appletId, name });
  expect(create(1, 'Quay')).toBe(409);
  expect(create(1, ' ')).toBe(400);
  expect(create(2, 'Quay')).toMatchObject({ name: 'Quay' });
  expect(ask(OWNER, 'PUT', 'applettvchannels/t', { name: 'Quay' })).toMatchObject({ name: 'Quay' });
});

it('looks for an item’s tags in the applet that the item names', () => {
  const names = () => {
    const [item] = ask(VISITOR, 'GET', 'applettvchannelitems/t', {}, { includes: 'TaggedObjects' }) as Json[];
    return (item!['taggedObjects'] as Json[]).map(({ name }) => name);
  };
  expect(names()).toEqual(['soup']);
  ask(OWNER, 'PUT', 'applettvchannelitems/i', { appletId: 2 });
  expect(names()).toEqual(['cake']);
});

it('copies an applet’s pages with their links, which lead to each other as before', () => {
  const links = [{ linkType: 2, name: 'Hours', targetAppletObjectId: 12 }];
  const pages = [
    { appletObjectId: 11, name: 'Menu', url: 'menu', links },
    { appletObjectId: 12, name: 'Hours', url: 'hours' },
  ];
  api.put('applets', { appletGuid: 'c', subscriptionId: 1, objects: pages });
  const { appletId } = ask(OWNER, 'GET', 'applets/copy/c', null, { includeObjects: 'true' }) as Json;
  const [menu, hours] = api.where('appletobjects', 'appletId', appletId).map((page) => page['appletObjectId']);
  expect(api.where('appletobjectlinks', 'appletObjectId', menu)).toMatchObject([{ targetAppletObjectId: hours }]);
});
