import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { backend } from '../../backend/backend.ts';
import { Api } from '../../engine/api.ts';
import { type Json, Store } from '../../engine/store.ts';
import { asked } from '../../testing/asked.ts';
import { putPeople } from '../../testing/put-people.ts';
import { planner } from './planner.ts';

const OPEN = Object.fromEntries(
  ['Monday', 'Tuesday', 'Wednesday', 'Thursday', 'Friday', 'Saturday', 'Sunday'].map((day) => [
    `allowPlan${day}`,
    day !== 'Sunday',
  ]),
);
let api: Api;
let people: Record<string, Json>;

/** The answer, or the status with which it was refused. */
function ask(person: string | undefined, method: string, path: string, body?: unknown, query = {}): Json | number {
  const user = person ? people[person] : undefined;
  return asked(api, { plugin: 'planner', method, path, body, query, user });
}
const names = (answer: Json | number) =>
  typeof answer === 'number' ? answer : (answer as unknown as Json[]).map(({ name }) => name);
const resource = (resourceId: number, name: string, resourceTypeId: number) => ({
  resourceId,
  resourceGuid: name.toLowerCase(),
  appletGuid: 'a',
  name,
  description: 'Only for those who work with it',
  resourceTypeId,
  planStartHour: 6,
  planEndHour: 22,
  ...OPEN,
});
const soup = {
  ResourceId: '1',
  ActivityId: 0,
  ActivityTypeId: '1',
  ActivityStatusId: null,
  Name: 'Soup',
  StartDate: '2027-03-01T10:15:00.000Z',
  EndDate: '2027-03-01T10:20:00.000Z',
  SigningResourceId: '2',
};
const MARCH = { startDate: 'Mon, 01 Mar 2027 00:00:00 GMT', endDate: 'Wed, 31 Mar 2027 23:59:59 GMT' };

/** Astrid may do all, Omar reads. Elias works in the kitchen, Maj signs for it, Karim has nothing to do with the planner. */
beforeEach(() => {
  vi.useFakeTimers({ toFake: ['Date'], now: Date.parse('2027-02-01T12:00:00Z') });
  api = new Api(new Store(), { '': backend, planner });
  people = putPeople(api, 'elias', 'maj', 'karim');
  api.put('plugins', { pluginId: 1, selector: 'planner' });
  api.put('applets', {
    appletId: 1,
    appletGuid: 'a',
    subscriptionId: 1,
    plugins: [{ pluginId: 1, memberPermissions: [{ subscriptionMemberId: 2, read: true }] }],
    users: [3, 4, 5].map((userId) => ({ userId, appletUserGuid: `u${userId}`, invitationAcceptedDate: '2027-01-01' })),
  });
  api.put('resourcetypes', { resourceTypeId: 1, resourceTypeGuid: 't1', appletGuid: 'a', name: 'Room' });
  api.put('resourcetypes', {
    resourceTypeId: 2,
    resourceTypeGuid: 't2',
    appletGuid: 'a',
    name: 'Manager',
    isActivitySigner: true,
  });
  api.put('activitytypes', {
    activityTypeId: 1,
    activityTypeGuid: 'check',
    resourceTypeId: 1,
    name: 'Self-check',
    enableSigning: true,
    enableApproval: true,
  });
  api.put('activitystatuses', {
    activityStatusId: 7,
    activityTypeId: 1,
    name: 'Completed',
    color: '#00f',
    sortOrder: 1,
  });
  for (const each of [resource(1, 'Kitchen', 1), resource(2, 'Maj', 2), resource(3, 'Minibus', 1)]) {
    api.put('plannerresources', each);
  }
  api.put('resourceusers', { resourceId: 1, name: 'Elias', appletUserGuid: 'u3', isActive: true });
  api.put('resourceusers', { resourceId: 2, name: 'Maj', appletUserGuid: 'u4', isActive: true });
  api.put('resourceusers', { resourceId: 3, name: 'Karim', appletUserGuid: 'u5', isActive: false });
});
afterEach(() => void vi.useRealTimers());

describe('Whom the planner answers', () => {
  beforeEach(() => {
    ask('astrid', 'POST', 'activities', soup);
    ask('astrid', 'POST', 'activities', { ...soup, ResourceId: 3, Name: 'Drive', SigningResourceId: null });
  });
  it.each([
    ['astrid', ['Soup'], ['Drive'], ['Soup']],
    ['omar', ['Soup'], ['Drive'], ['Soup']],
    ['elias', ['Soup'], 403, 403],
    ['maj', 403, 403, ['Soup']],
    ['karim', 403, 403, 403],
    [undefined, 401, 401, 401],
  ])('%s reads activities of own resources and of those that these sign', (person, kitchen, minibus, maj) => {
    const answers = ['kitchen', 'minibus', 'maj'].map((guid) =>
      names(ask(person, 'GET', `activities/${guid}`, null, MARCH)),
    );
    expect(answers).toEqual([kitchen, minibus, maj]);
  });

  it('lets users plan, change and sign for their own, and delete nothing', () => {
    const [{ activityGuid, activityId } = {}, { activityGuid: drive } = {}] = api.all('activities');
    expect(ask('elias', 'POST', 'activities', soup)).toMatchObject({ name: 'Soup' });
    expect(ask('elias', 'POST', 'activities', { ...soup, ResourceId: 3 })).toBe(403);
    expect(ask('maj', 'POST', 'activities', soup)).toBe(403);
    expect(ask('maj', 'PUT', `activities/${activityGuid}`, { Name: 'Fish soup', ResourceId: 3 })).toMatchObject({
      name: 'Fish soup',
      resourceId: 1,
    });
    expect(ask('elias', 'PUT', `activities/${drive}`, { Name: 'Mine' })).toBe(403);
    expect(ask('omar', 'PUT', `activities/${activityGuid}`, { Name: 'Mine' })).toBe(403);
    expect(ask('elias', 'DELETE', `activities/${activityGuid}`)).toBe(403);
    expect(ask('omar', 'POST', 'activitysignings', { ActivityId: activityId, ActivityStatusId: -1 })).toBe(403);
    expect(ask('elias', 'POST', 'resourceroutines/schedule', null, { ...MARCH, resourceGuid: 'kitchen' })).toBe(403);
    expect(ask('elias', 'PUT', 'resources/kitchen', { Name: 'Mine' })).toBe(403);
    expect(ask('elias', 'GET', 'resourceusers/kitchen')).toBe(403);
  });

  it('tells users of other resources no more than who they are', () => {
    expect(names(ask('elias', 'GET', 'resources/user/a'))).toEqual(['Kitchen']);
    expect(names(ask('karim', 'GET', 'resources/user/a'))).toEqual([]);
    expect(ask(undefined, 'GET', 'resources/user/a')).toBe(401);
    const includes = 'ResourceType,ResourcesToSign,SigningResources';
    const kitchen = ask('elias', 'GET', 'resources/details/kitchen', null, { includes }) as Json;
    expect(kitchen).toMatchObject({
      description: /Only/,
      signingResources: [{ name: 'Maj', resourceType: { name: 'Manager' } }],
    });
    expect((kitchen['signingResources'] as Json[])[0]).not.toHaveProperty('description');
    expect(ask('elias', 'GET', 'resources/details/minibus')).not.toHaveProperty('description');
    expect(ask('karim', 'GET', 'resources/details/minibus')).toBe(403);
  });
});

describe('Signing', () => {
  const sign = (person: string, ActivityStatusId: number, more: Json = {}) =>
    ask(person, 'POST', 'activitysignings', { ActivityId: 1, ActivityStatusId, ...more });
  const activity = () => api.get('activities', 1)!;

  it('approves, starts, completes and hands on, and keeps who did it', () => {
    expect(ask('elias', 'POST', 'activities', soup)).toMatchObject({ activityStatusId: 0, length: '00:05:00' });
    expect(sign('maj', -2)).toBe(400); // not approved yet
    expect(sign('maj', -1)).toMatchObject({ signingResourceName: 'Maj', signingResourceUserName: 'maj' });
    expect(sign('maj', 7)).toMatchObject({ activityStatusName: 'Completed' });
    expect(ask('elias', 'GET', `activities/details/${activity()['activityGuid']}`)).toMatchObject({
      activityStatus: { name: 'Completed', color: '#00f' },
      isExpired: false,
    });
    // A form that was opened before the signing is saved after it.
    ask('elias', 'PUT', `activities/${activity()['activityGuid']}`, { ActivityStatusId: 0, Name: 'Soup' });
    expect(activity()).toMatchObject({ activityStatusId: 7 });
    expect(sign('maj', -100, { NewSigningResourceId: 1 })).toMatchObject({ activityStatusName: 'Delegated' });
    expect(activity()).toMatchObject({ activityStatusId: 7, signingResourceId: 1 });
    expect(sign('maj', -2)).toBe(403);
    expect(sign('elias', -2, { SigningDate: '2027-03-01T11:00:00Z' })).toMatchObject({ activityStatusId: -2 });
    expect(activity()).toMatchObject({ activityStatusId: -2, completedDate: '2027-03-01T11:00:00.000Z' });
    expect(ask('elias', 'GET', `activitysignings/${activity()['activityGuid']}`)).toHaveLength(4);
  });

  it('rejects only with a reason, and gives activities back whose status goes', () => {
    ask('elias', 'POST', 'activities', soup);
    expect(sign('maj', -3)).toBe(400);
    expect(sign('maj', -3, { Comments: 'Too salty' })).toMatchObject({ activityStatusName: 'Rejected' });
    sign('maj', 7);
    const [{ activityStatusGuid } = {}] = api.all('activitystatuses');
    ask('astrid', 'DELETE', `activitystatuses/${activityStatusGuid}`);
    expect(activity()).toMatchObject({ activityStatusId: -1 });
  });

  it('stays when the signer is deleted, and what they have signed can be changed and signed all the same', () => {
    ask('elias', 'POST', 'activities', soup);
    sign('maj', -3, { Comments: 'Too salty' });
    ask('astrid', 'DELETE', 'resources/maj');
    expect(activity()).toMatchObject({ activityStatusId: -3, signingResourceId: 2 });
    const { activityGuid } = activity();
    expect(ask('elias', 'PUT', `activities/${activityGuid}`, { ...activity(), name: 'Stew' })).toMatchObject({
      name: 'Stew',
    });
    expect(sign('elias', -2, { SigningResourceId: 2 })).toMatchObject({ signingResourceUserName: 'elias' });
    expect(activity()).toMatchObject({ activityStatusId: -2, signingResourceId: 2 });
  });
});

describe('Routines', () => {
  /** Local midnights of a clock that is so many hours east of Greenwich. */
  const midnight = (date: string, east: number) =>
    new Date(Date.parse(`${date}T00:00Z`) - east * 3600_000).toUTCString();
  const schedule = (startDate: string, endDate: string) =>
    ask('astrid', 'POST', 'resourceroutines/schedule', null, { resourceGuid: 'kitchen', startDate, endDate });
  const starts = () => api.all('activities').map(({ startDate }) => startDate);
  const round = (days: Json, startTime = '23:30') => {
    const created = ask('astrid', 'POST', 'resourceroutines', {
      resourceId: 1,
      activityTypeId: 1,
      name: 'Round',
      length: 15,
      startTime,
    }) as Json;
    ask('astrid', 'PUT', `resourceroutines/${created['resourceRoutineGuid']}`, { ...created, ...days });
  };

  it('plans a round at 01:30 on Mondays, two hours east, on each Monday and never twice', () => {
    round({ monday: true });
    schedule(midnight('2027-06-07', 2), midnight('2027-06-20', 2));
    expect(starts()).toEqual(['2027-06-06T23:30:00.000Z', '2027-06-13T23:30:00.000Z']);
    expect(api.all('activities')[0]).toMatchObject({ activityStatusId: 0, endDate: '2027-06-06T23:45:00.000Z' });
    // Somebody has moved one of them.
    api.update('activities', api.all('activities')[0]!, { startDate: '2027-06-07T08:00:00.000Z' });
    schedule(midnight('2027-06-07', 2), midnight('2027-06-21', 2));
    expect(starts()).toHaveLength(3);
  });

  it('plans a day once, though its routine has another time by now', () => {
    round({ monday: true, tuesday: true }, '07:00');
    schedule('2027-06-07', '2027-06-08');
    ask('astrid', 'POST', 'activitysignings', { ActivityId: 1, ActivityStatusId: -1 });
    api.update('resourceroutines', api.all('resourceroutines')[0]!, { startTime: '20:00' });
    schedule('2027-06-07', '2027-06-08');
    expect(starts()).toEqual(['2027-06-07T07:00:00.000Z', '2027-06-08T20:00:00.000Z']);
  });

  it.each([
    [
      'spring',
      '2027-03-26',
      1,
      '2027-03-29',
      2,
      ['2027-03-26T07:00:00.000Z', '2027-03-27T07:00:00.000Z', '2027-03-29T07:00:00.000Z'],
    ],
    ['autumn', '2027-10-30', 2, '2027-11-01', 1, ['2027-10-30T07:00:00.000Z', '2027-11-01T07:00:00.000Z']],
    ['west of Greenwich', '2027-06-11', -5, '2027-06-11', -5, ['2027-06-11T07:00:00.000Z']],
    ['in New Zealand’s summer', '2027-01-11', 13, '2027-01-11', 13, ['2027-01-11T07:00:00.000Z']],
  ])('counts the last day whole, and leaves closed Sundays out: %s', (_when, first, east, last, eastThen, expected) => {
    round({ monday: true, friday: true, saturday: true, sunday: true }, '07:00');
    schedule(midnight(first, east), midnight(last, eastThen));
    expect(starts()).toEqual(expected);
  });

  it('refuses a period that ends before it begins', () => {
    expect(schedule(midnight('2027-06-08', 2), midnight('2027-06-07', 2))).toBe(400);
  });
});

describe('Resources and types', () => {
  it('tell which types an activity may have, also when its resource has become of another type', () => {
    ask('astrid', 'POST', 'activities', soup);
    expect(names(ask('maj', 'GET', 'resources/maj/activitytypes'))).toEqual(['Self-check']);
    ask('astrid', 'PUT', 'resources/kitchen', { ResourceTypeId: 2 });
    for (const guid of ['kitchen', 'maj']) {
      expect(names(ask('astrid', 'GET', `resources/${guid}/activitytypes`))).toEqual(['Self-check']);
    }
  });

  it('keep what is still used, and leave nothing behind', () => {
    expect(ask('astrid', 'DELETE', 'resourcetypes/t1')).toBe(409);
    ask('astrid', 'POST', 'activities', soup);
    expect(ask('astrid', 'DELETE', 'activitytypes/check')).toBe(409);
    ask('astrid', 'DELETE', 'resources/maj');
    expect(api.all('activities')[0]).toMatchObject({ signingResourceId: null });
    ask('astrid', 'DELETE', 'resources/kitchen');
    expect([api.all('activities').length, api.all('resourceusers').length]).toEqual([0, 1]);
  });

  it('are saved with their statuses by whoever may save the type', () => {
    const [rights] = api.all('appletpluginsubscriptionmemberpermissions');
    const add = (Name: string) => ask('omar', 'POST', 'activitystatuses', { ActivityTypeId: 1, Name });
    expect(add('Lost')).toBe(403);
    api.update('appletpluginsubscriptionmemberpermissions', rights!, { create: true });
    expect(add('Lost')).toMatchObject({ name: 'Lost' });
    api.update('appletpluginsubscriptionmemberpermissions', rights!, { create: false, edit: true });
    const { activityStatusGuid } = add('Found') as Json;
    expect(ask('omar', 'DELETE', `activitystatuses/${activityStatusGuid}`)).not.toBe(403);
    expect(ask('omar', 'DELETE', 'activitytypes/check')).toBe(403);
  });

  it('write the members of a group with it: none sent keeps them, an empty list removes them', () => {
    const members = () => api.where('resourcemembers', 'resourceId', 1).length;
    const row = { resourceMemberId: 0, resourceId: 0, resourceMemberResourceId: '3' };
    expect(ask('astrid', 'PUT', 'resources/kitchen', { ResourceMembers: [row] })).toMatchObject({ resourceId: 1 });
    ask('astrid', 'PUT', 'resources/kitchen', { Name: 'Kitchen' });
    expect(members()).toBe(1);
    ask('astrid', 'PUT', 'resources/kitchen', { ResourceMembers: [] });
    expect(members()).toBe(0);
    expect(ask('astrid', 'PUT', 'resources/kitchen', { PlanStartHour: 8, PlanEndHour: 7 })).toBe(400);
  });
});
