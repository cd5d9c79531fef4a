import { beforeEach, expect, it } from 'vitest';
import { Api } from '../engine/api.ts';
import { type Json, Store } from '../engine/store.ts';
import { catalogue } from '../sample/catalogue.ts';
import { pluginId } from '../sample/plugin-kinds.ts';
import { asked } from '../testing/asked.ts';
import { backend } from './backend.ts';

const [OWNER, WORKER] = [1, 2];
const [PORTAL, TWITTER] = [1, 4];
const APPS = { channelTypes: '1,11,12' };
const SOCIAL = { channelTypes: '3,4,5,6,7,8,9,10' };
let api: Api;

/** The answer, or the status of a refusal. */
function ask(userId: number, method: string, path: string, body: unknown = {}, query = {}): Json | number {
  return asked(api, { method, path, body, query, user: api.get('users', userId) });
}
const connect = (messageChannelId: number, more: Json = {}) =>
  ask(OWNER, 'POST', 'appletmessagechannels', { appletId: 1, messageChannelId, name: 'Quay', ...more }) as Json;
const write = (userId: number, AppletMessageChannelId: unknown, more: Json = {}) =>
  ask(userId, 'POST', 'appletmessages', {
    AppletId: 1,
    Subject: 'Soup',
    Content: '!',
    AppletMessageChannelId,
    ...more,
  });

beforeEach(() => {
  api = new Api(new Store(), { '': backend });
  for (const name of ['plugins', 'messagechannels']) for (const each of catalogue()[name]!) api.put(name, each);
  const invitationAcceptedDate = '2026-01-01T00:00:00Z';
  const members = [OWNER, WORKER].map((userId) => ({ userId, role: userId === OWNER ? 1 : 3, invitationAcceptedDate }));
  for (const userId of [OWNER, WORKER]) api.put('users', { userId });
  api.put('subscriptions', { members });
  const mayAll = { subscriptionMemberId: 2, read: true, create: true, edit: true, delete: true };
  const plugins = [
    { pluginId: pluginId('promotion') },
    { pluginId: pluginId('social-media'), memberPermissions: [mayAll] },
  ];
  api.put('applets', { appletGuid: 'a', subscriptionId: 1, plugins, memberPermissions: [mayAll] });
  api.put('applets', { appletGuid: 'b', subscriptionId: 1, plugins });
});

it('governs each group of channels by the rights on its own plug-in', () => {
  const [portal, twitter] = [connect(PORTAL), connect(TWITTER)];
  expect(write(WORKER, twitter['appletMessageChannelId'])).toMatchObject({ subject: 'Soup' });
  expect(write(WORKER, portal['appletMessageChannelId'])).toBe(403);
  write(OWNER, portal['appletMessageChannelId']);
  for (const list of ['appletmessages/a', 'appletmessagechannels/a']) {
    expect(ask(WORKER, 'GET', list, {}, SOCIAL)).toHaveLength(1);
    expect(ask(WORKER, 'GET', list, {}, APPS)).toBe(403);
    expect(ask(OWNER, 'GET', list, {}, APPS)).toHaveLength(1);
    expect(ask(OWNER, 'GET', list)).toHaveLength(2);
  }
  // Nor does an applet's message go out over another one's account.
  expect(write(OWNER, twitter['appletMessageChannelId'], { AppletId: 2 })).toBe(400);
});

it('connects an app once, and tells nobody the token of an account', () => {
  connect(PORTAL);
  expect(connect(PORTAL)).toBe(409);
  const answers = [connect(TWITTER, { accessToken: 'secret' }), connect(TWITTER, { accessToken: 'secret' })];
  write(OWNER, answers[0]!['appletMessageChannelId']);
  answers.push(ask(OWNER, 'GET', 'appletmessagechannels/a') as Json);
  answers.push(ask(OWNER, 'GET', 'appletmessages/a', {}, { includes: 'AppletMessageChannel' }) as Json);
  expect(JSON.stringify(answers)).not.toContain('secret');
});

it.each([
  ['an app', PORTAL, APPS],
  ['an account', TWITTER, SOCIAL],
])('keeps the messages of %s that is disconnected, and tells which have been sent', (_kind, channel, types) => {
  const tomorrow = new Date(Date.now() + 86_400_000).toISOString();
  const { appletMessageChannelId, appletMessageChannelGuid } = connect(channel);
  write(OWNER, appletMessageChannelId, { SendDate: null });
  write(OWNER, appletMessageChannelId, { SendDate: tomorrow });
  const read = (field: string) =>
    (ask(OWNER, 'GET', 'appletmessages/a', {}, types) as unknown as Json[]).map((message) => message[field]);
  const sent = read('sentDate');
  expect(sent).toEqual([expect.any(String), null]);
  ask(OWNER, 'DELETE', `appletmessagechannels/${String(appletMessageChannelGuid)}`);
  expect(read('sentDate')).toEqual(sent);

  // What is still to come goes on over the same app. Of accounts there may be several: a member chooses.
  const again = connect(channel)['appletMessageChannelId'];
  expect(read('appletMessageChannelId')).toEqual([null, channel === PORTAL ? again : null]);
});
