/*
 * Checks that the API answers 400 to impossible values, such as an end before its start, a
 * negative length or a broken e-mail address, and still takes sound ones. The first table posts
 * new records; the second changes records that were stored with impossible values from the start.
 * All rows share one store, filled once before the tests.
 */
import { beforeAll, expect, it } from 'vitest';
import { backend } from '../backend/backend.ts';
import { Api } from '../engine/api.ts';
import { type Json, Store } from '../engine/store.ts';
import { asked } from '../testing/asked.ts';
import { putPeople } from '../testing/put-people.ts';
import * as plugins from './plugins.ts';

/**
 * Plugins without an api are left out. The backend has the empty name, so '/appletobjects' splits
 * into '' and 'appletobjects' and reaches it, while 'ecommerce/orders' goes to the plugin of that
 * name.
 */
const apis = Object.fromEntries(Object.entries(plugins).flatMap(([name, { api }]) => (api ? [[name, api]] : [])));
const api = new Api(new Store(), { '': backend, ...apis });

// The rows below point at these records by id 1 or by the guids 'a' and 'r', so the first of a
// kind has to keep that id.
beforeAll(() => {
  putPeople(api);
  api.put('applets', { appletGuid: 'a', subscriptionId: 1, url: 'a', calendars: [{}], tvChannels: [{}] });
  api.put('shops', { appletGuid: 'a' });
  api.put('shopresources', { shopId: 1 });
  api.put('articles', { shopId: 1 });
  api.put('resourcetypes', { appletGuid: 'a' });
  api.put('activitytypes', { resourceTypeId: 1 });
  api.put('plannerresources', { appletGuid: 'a', resourceTypeId: 1 });
  api.put('contactregisters', { contactRegisterGuid: 'r', appletGuid: 'a' });
});

const [early, late] = ['2027-05-01T10:00:00.000Z', '2027-05-02T10:00:00.000Z'];
const planned = { resourceId: 1, activityTypeId: 1, startTime: '08:00' };

it.each<[address: string, record: Json, sound: Json, impossible: Json]>([
  [
    '/appletcalendarevents',
    { appletCalendarId: 1, title: 'Cup', startDate: late },
    { endDate: late },
    { endDate: early },
  ],
  ['/appletobjects', { appletId: 1, publishStartDate: late }, { publishEndDate: null }, { publishEndDate: early }],
  ['/applettvchannelitems', { appletTVChannelId: 1 }, { length: 5 }, { length: -5 }],
  ['/subscriptions', {}, { billingEmail: 'a@example.com ' }, { billingEmail: 'a@' }],
  ['planner/activities', { ...planned, startDate: late }, { endDate: late }, { endDate: early }],
  ['planner/resourceroutines', planned, { length: 0 }, { length: -30 }],
  ['planner/activitytypes', { resourceTypeId: 1 }, { length: null }, { length: -30 }],
  ['ecommerce/resourceslots', { resourceId: 1, startDate: late }, { endDate: late }, { endDate: early }],
  ['ecommerce/resourceslots', { resourceId: 1, startDate: late, endDate: late }, { capacity: 0 }, { capacity: -1 }],
  ['ecommerce/articleresources', { articleId: 1, resourceId: 1 }, { duration: 30 }, { duration: -30 }],
  ['ecommerce/orders', { shopId: 1 }, { email: '' }, { email: 'not an address' }],
  [
    'contacts/coupons',
    { contactRegisterGuid: 'r', validStartDate: late },
    { validEndDate: null },
    { validEndDate: early },
  ],
])('%s: takes no impossible value', (address, record, sound, impossible) => {
  const [plugin, path] = address.split('/') as [string, string];
  const post = (values: Json) => {
    // The values under test come last and win over the record's own.
    const body = { name: 'New', ...record, ...values };
    return asked(api, { plugin, method: 'POST', path, query: {}, body, user: api.get('users', 1) });
  };
  expect(post(impossible)).toBe(400);
  // The answer must hold the values as they were sent. Zero and null count as sound, and the
  // billing address keeps its trailing space.
  expect(post(sound)).toMatchObject(sound);
});

it.each<[address: string, key: string, stored: Json, impossible: Json]>([
  [
    '/appletobjects',
    'appletObjectGuid',
    { appletId: 1, url: 'old', publishStartDate: late, publishEndDate: early },
    { publishStartDate: '2027-05-03' },
  ],
  ['ecommerce/orders', 'orderGuid', { shopId: 1, email: 'a@x.se, b@x.se' }, { email: 'a@x.se, b' }],
  [
    'ecommerce/resourceslots',
    'resourceSlotGuid',
    { resourceId: 1, startDate: late, endDate: late, capacity: -1 },
    { capacity: -2 },
  ],
])('%s: what was stored with impossible values changes in all else', (address, key, stored, impossible) => {
  const [plugin, name] = address.split('/') as [string, string];
  const path = `${name}/${String(api.put(name, { name: 'Old', ...stored })[key])}`;
  const put = (body: Json) => asked(api, { plugin, method: 'PUT', path, query: {}, body, user: api.get('users', 1) });
  // Sending the stored impossible values back unchanged must not block a new name. Changing them
  // to other impossible ones must fail: a capacity of -1 may stay, but -2 is refused.
  expect(put({ ...stored, name: 'New' })).toMatchObject({ name: 'New' });
  expect(put(impossible)).toBe(400);
});
