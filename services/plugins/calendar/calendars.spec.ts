import { beforeEach, expect, it } from 'vitest';
import { Api } from '../../engine/api.ts';
import { type Json, Store } from '../../engine/store.ts';
import { projects } from '../projects/projects.ts';
import { asked } from '../../testing/asked.ts';
import { backend } from '../../backend/backend.ts';

let api: Api;
const PEOPLE = ['astrid', 'omar', 'karin', 'elias'];

/** The answer, or the status with which it was refused. */
function ask(person: string | undefined, method: string, address: string, body?: unknown): Json[] | Json | number {
  const [path = '', search = ''] = address.split('?');
  const query = Object.fromEntries(new URLSearchParams(search));
  const user = person ? api.get('users', PEOPLE.indexOf(person) + 1) : undefined;
  return asked(api, { method, path, query, search, body, user });
}
const namesIn = (address: string) => (ask(undefined, 'GET', address) as Json[]).map(({ name }) => name);

/** Astrid may do all, Omar reads calendars, Karin is a member without rights, Elias is nobody's member. */
beforeEach(() => {
  api = new Api(new Store(), { '': backend, projects });
  for (const name of PEOPLE) api.put('users', { name });
  const member = (id: number, role: number) => ({
    subscriptionMemberId: id,
    userId: id,
    role,
    invitationAcceptedDate: '2027-01-01',
  });
  api.put('subscriptions', { subscriptionId: 1, members: [member(1, 1), member(2, 3), member(3, 3)] });
  api.put('subscriptions', { subscriptionId: 2, members: [{ ...member(9, 3), userId: 4 }] });
  api.put('plugins', { pluginId: 1, selector: 'calendar' });
  api.put('projects', { projectGuid: 'p1', appletGuid: 'a', isPublic: true });
  api.put('applets', {
    appletGuid: 'a',
    subscriptionId: 1,
    plugins: [{ pluginId: 1, memberPermissions: [{ subscriptionMemberId: 2, read: true }] }],
    calendars: [
      {
        appletCalendarGuid: 'm',
        name: 'Matches',
        systemTags: 'p1',
        events: [{ title: 'Cup', startDate: '2027-01-02' }],
      },
      { appletCalendarGuid: 's', name: 'Songs, dances & more' },
      { appletCalendarGuid: 'd', name: 'dances & more' },
    ],
  });
});

it('finds calendars by whole names, which may hold commas, and by project', () => {
  expect(namesIn('appletcalendars/a?calendarNames=Songs%2C%20dances%20%26%20more,Matches')).toEqual([
    'Matches',
    'Songs, dances & more',
  ]);
  expect(namesIn('appletcalendars/a?systemTags=p1')).toEqual(['Matches']);
  expect(namesIn('appletcalendars/a?calendarNames=Nothing')).toEqual([]);
});

it('copies a calendar with its events under a name of its own, and without its subscribers', () => {
  ask('karin', 'POST', 'appletcalendarsubscribers', { appletCalendarId: 1, subscriptionMemberId: 3 });
  const copy = ask('astrid', 'GET', 'appletcalendars/copy/m') as Json;
  expect(copy).toMatchObject({ name: 'Matches 2', systemTags: 'p1' });
  const guid = String(copy['appletCalendarGuid']);
  expect(ask(undefined, 'GET', `appletcalendarevents/${guid}`)).toMatchObject([{ title: 'Cup' }]);
  expect(ask('astrid', 'GET', `appletcalendarsubscribers/${guid}`)).toEqual([]);
});

it('keeps an event’s notification as a number, and asks for a title and times', () => {
  const times = { StartDate: '2027-01-02T10:00:00.000Z', EndDate: '2027-01-02T11:00:00.000Z' };
  const post = (event: object) => ask('astrid', 'POST', 'appletcalendarevents', { AppletCalendarId: 1, ...event });
  const event = { Title: 'Cup', ...times, NotificationTime: '15', RepeatInterval: '7w' };
  const stored = post(event) as Json;
  expect(stored).toMatchObject({ notificationTime: 15, repeatInterval: '7w' });
  expect(post({ ...event, NotificationTime: null })).toMatchObject({ notificationTime: null });
  expect([post(times), post({ ...event, EndDate: null })]).toEqual([400, 400]);
  const address = `appletcalendarevents/${String(stored['appletCalendarEventGuid'])}`;
  expect(ask('astrid', 'PUT', address, { AppletCalendarId: 2 })).toMatchObject({ title: 'Cup', notificationTime: 15 });
});

it('lets everybody read calendars, and those with the right change them', () => {
  expect(ask(undefined, 'GET', 'appletcalendarevents/m?includes=Calendar')).toMatchObject([{ title: 'Cup' }]);
  const writes = [
    ['POST', 'appletcalendars', { AppletId: 1, Name: 'New' }],
    ['PUT', 'appletcalendars/m', { Name: 'New' }],
    ['GET', 'appletcalendars/copy/m', undefined],
    ['DELETE', 'appletcalendars/m', undefined],
    ['POST', 'appletcalendarevents', { AppletCalendarId: 1, Title: 'New' }],
  ] as const;
  expect(writes.map(([method, path, body]) => ask('omar', method, path, body))).toEqual([403, 403, 403, 403, 403]);
  expect(writes.map(([method, path, body]) => ask(undefined, method, path, body))).toEqual([401, 401, 401, 401, 401]);
});

it('tells who subscribes to those with a right on calendars, and everybody of their own subscription', () => {
  const subscribe = (person: string | undefined, subscriptionMemberId: number) =>
    ask(person, 'POST', 'appletcalendarsubscribers', { appletCalendarId: 1, subscriptionMemberId });
  const seenBy = (person?: string) => {
    const answer = ask(person, 'GET', 'appletcalendarsubscribers/m');
    return Array.isArray(answer) ? answer.map((row) => (row as Json)['subscriptionMemberId']) : answer;
  };
  const own = subscribe('karin', 3) as Json;
  subscribe('karin', 3); // once more: still one row
  subscribe('astrid', 1);
  expect([subscribe(undefined, 3), subscribe('karin', 2), subscribe('omar', 3)]).toEqual([401, 403, 403]);
  expect(subscribe('astrid', 9)).toBe(400); // another customer's member
  expect([seenBy('omar'), seenBy('karin'), seenBy('elias'), seenBy()]).toEqual([[3, 1], [3], [], 401]);
  const address = `appletcalendarsubscribers/${String(own['appletCalendarSubscriberGuid'])}`;
  expect([ask('omar', 'DELETE', address), ask('karin', 'DELETE', address)]).toEqual([403, undefined]);
  expect(seenBy('omar')).toEqual([1]);
});
