import { beforeEach, expect, it } from 'vitest';
import { Api } from '../engine/api.ts';
import { type Json, Store } from '../engine/store.ts';
import { asked } from '../testing/asked.ts';
import { backend } from './backend.ts';

const [OWNER, WORKER, VISITOR] = [1, 2, 0];
let api: Api;

/** The answer, or the status of a refusal. */
function ask(userId: number, method: string, path: string, body: unknown = {}, query = {}): Json | number {
  return asked(api, { method, path, body, query, user: api.get('users', userId) });
}
const read = (publishingChannel: string) =>
  ask(VISITOR, 'GET', 'appletobjects/details/today', undefined, { appletUrl: 'quay', publishingChannel });

beforeEach(() => {
  api = new Api(new Store(), { '': backend });
  const invitationAcceptedDate = '2026-01-01T00:00:00Z';
  const members = [OWNER, WORKER].map((userId) => ({ userId, role: userId === OWNER ? 1 : 3, invitationAcceptedDate }));
  for (const userId of [OWNER, WORKER]) api.put('users', { userId });
  api.put('subscriptions', { members });
  for (const [index, selector] of ['publishing-qr', 'publishing-ios'].entries()) {
    api.put('plugins', { pluginId: index + 1, selector });
  }
  const mayEdit = { subscriptionMemberId: 2, edit: true };
  api.put('applets', {
    appletGuid: 'a',
    name: 'Quay',
    url: 'quay',
    subscriptionId: 1,
    plugins: [{ pluginId: 1, memberPermissions: [mayEdit] }, { pluginId: 2 }],
    objects: [{ appletObjectGuid: 'o', name: 'Today', url: 'today', files: ['menu.pdf'] }],
  });
});

it('hides a page only on the channel from which it was taken away', () => {
  const channels: [string, string, Json][] = [
    ['web-portal', 'appletobjectportals', { PublishOnWeb: false, PublishInApp: true }],
    ['app-portal', 'appletobjectportals', { PublishOnWeb: true, PublishInApp: false }],
    ['domain', 'appletobjectdomains', { IsPublished: false }],
    ['qr-code', 'appletobjectqrcodes', { IsPublished: false }],
    ['facebook', 'appletobjectfacebook', { IsPublished: false }],
    ['ios', 'appletobjectios', { IsPublished: false }],
    ['android', 'appletobjectandroid', { IsPublished: false }],
  ];
  for (const [channel, resource, values] of channels) {
    expect(read(channel)).toMatchObject({ url: 'today' });
    const made = ask(OWNER, 'POST', resource, { AppletObjectId: 1, ...values });
    expect(made).toMatchObject({ appletObjectId: 1 });
    for (const [other] of channels) expect(read(other) === 403).toBe(other === channel);
    api.drop(resource, api.all(resource)[0]!);
  }
});

it('names an applet in the portal as its switches say, and opens it in any case', () => {
  const publishingChannel = 'web-portal';
  const listed = () => (ask(VISITOR, 'GET', 'applets', undefined, { publishingChannel }) as unknown as Json[]).length;
  const opened = () => ask(VISITOR, 'GET', 'applets/details/quay', undefined, { publishingChannel });
  expect([listed(), opened()]).toMatchObject([0, { name: 'Quay' }]);
  const portal = ask(OWNER, 'POST', 'appletportals', {
    AppletId: 1,
    CategoryId: 'COMPANY',
    PublishOnWeb: false,
  }) as Json;
  expect([listed(), opened()]).toMatchObject([0, { name: 'Quay' }]);
  ask(OWNER, 'PUT', `appletportals/${String(portal['appletPortalGuid'])}`, { PublishOnWeb: true });
  expect([listed(), opened()]).toMatchObject([1, { name: 'Quay' }]);
});

it('shows a page within its period, and keeps its files when a change says nothing of them', () => {
  const hour = (distance: number) => new Date(Date.now() + distance * 3600_000).toISOString();
  for (const [period, isOpen] of [
    [{ publishStartDate: hour(1) }, false],
    [{ publishStartDate: hour(-2), publishEndDate: hour(-1) }, false],
    [{ publishStartDate: hour(-2), publishEndDate: hour(1) }, true],
    [{ isPublished: false }, false],
  ] as const) {
    expect(ask(OWNER, 'PUT', 'appletobjects/o', { ...period, files: null })).toMatchObject({ files: ['menu.pdf'] });
    expect(read('web-portal') !== 403).toBe(isOpen);
    expect(read('')).toMatchObject({ url: 'today' }); // the admin's preview
  }
  const made = ask(OWNER, 'POST', 'appletobjects', { AppletId: 1, Name: 'New' }) as Json;
  expect(made['isPublished']).toBe(true);
  expect(Date.parse(String(made['publishStartDate']))).toBeLessThanOrEqual(Date.now());
});

it("asks each channel's own plug-in, whose right to edit also makes the first record", () => {
  expect(ask(WORKER, 'POST', 'appletqrcodes', { AppletId: 1 })).toMatchObject({ appletQRCodeId: 1 });
  expect(ask(WORKER, 'POST', 'appletobjectqrcodes', { AppletObjectId: 1 })).toMatchObject({ appletObjectQRCodeId: 1 });
  expect(ask(WORKER, 'POST', 'appletios', { AppletId: 1 })).toBe(403);
  expect(ask(WORKER, 'POST', 'appletobjectios', { AppletObjectId: 1 })).toBe(403);
  expect(ask(OWNER, 'POST', 'appletqrcodes', { AppletId: 1 })).toBe(409);
});

it('lets a member submit a listing, and leaves the rest to the store', () => {
  const made = ask(OWNER, 'POST', 'appletios', { AppletId: 1, Status: 3, DownloadUrl: 'https://elsewhere/' }) as Json;
  expect(made).toMatchObject({ status: 1 });
  expect(made['downloadUrl']).toBeUndefined();
  const path = `appletios/${made['appletIOSGuid']}`;
  expect(ask(OWNER, 'PUT', path, { Status: 2 })).toMatchObject({ status: 2 });
  api.update('appletios', api.all('appletios')[0]!, { status: 3, downloadUrl: 'https://store/app' });
  expect(ask(OWNER, 'PUT', path, { Name: 'Quay', Status: 4, DownloadUrl: null })).toMatchObject({
    name: 'Quay',
    status: 3,
    downloadUrl: 'https://store/app',
  });
});

it('gives a domain and an app to one applet, and starts that app with it', () => {
  api.put('applets', { name: 'Other', url: 'other', subscriptionId: 1, android: { appId: 'com.example.other' } });
  const domain = ask(OWNER, 'POST', 'appletdomains', { AppletId: 1, Domain: 'quay.example.com' }) as Json;
  expect(ask(OWNER, 'POST', 'appletdomains', { AppletId: 2, Domain: 'quay.example.com' })).toBe(409);
  expect(ask(OWNER, 'PUT', `appletdomains/${domain['appletDomainGuid']}`, { Domain: 'quay.example.com' })).not.toBe(
    409,
  );
  expect(ask(OWNER, 'POST', 'appletdomains', { AppletId: 2, Domain: 'https://Quay.example.com/' })).toBe(409);
  expect(ask(OWNER, 'POST', 'appletios', { AppletId: 1, AppId: 'com.example.other' })).toBe(409);
  expect(ask(VISITOR, 'POST', 'devices', { uuid: 'phone', appId: 'com.example.other' })).toMatchObject({
    startApplet: { url: 'other' },
  });
});
