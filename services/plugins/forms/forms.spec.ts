import { beforeEach, expect, it } from 'vitest';
import { FieldType } from '../../../records/field.ts';
import type { DocumentAnswer } from '../../documents.ts';
import { Api } from '../../engine/api.ts';
import { type Json, Store } from '../../engine/store.ts';
import { asked } from '../../testing/asked.ts';
import { putPeople } from '../../testing/put-people.ts';
import { backend } from '../../backend/backend.ts';

let api: Api;
let people: Record<string, Json>;

/** The answer, or the status with which it was refused. */
function ask(person: string | undefined, method: string, path: string, body?: unknown, query = {}): Json | number {
  return asked(api, { method, path, body, query, user: person ? people[person] : undefined });
}
const values = (place: string, name = 'Elin') => [
  { AppletObjectFormFieldId: 1, Value: name },
  { AppletObjectFormFieldId: 2, Value: place },
];
const letters = () => api.store.all('letters').map(({ to }) => to);

/** Astrid may do all, Omar reads forms, Elias is nobody's member. */
beforeEach(() => {
  api = new Api(new Store(), { '': backend });
  people = putPeople(api, 'elias');
  api.put('plugins', { pluginId: 1, selector: 'forms' });
  api.put('widgets', { widgetId: 1, selector: 'forms-widget' });
  api.put('applets', {
    appletId: 1,
    subscriptionId: 1,
    plugins: [{ pluginId: 1, memberPermissions: [{ subscriptionMemberId: 2, read: true }] }],
    objects: [{ appletObjectId: 1, allowAnonymousAccess: true }],
  });
  api.put('appletobjectforms', {
    appletObjectFormId: 1,
    appletObjectFormGuid: 'f',
    appletId: 1,
    name: 'Booking',
    fieldGroups: [
      {
        name: 'Visit',
        sortOrder: 1,
        fields: [
          { appletObjectFormFieldId: 1, name: 'Name', fieldType: 1, sortOrder: 1 },
          {
            appletObjectFormFieldId: 2,
            name: 'Place',
            fieldType: 8,
            predefinedValues: 'Inside=0;Quay=1',
            sortOrder: 2,
          },
        ],
      },
    ],
  });
});
const place = (settings: object) =>
  api.put('appletobjectwidgets', {
    appletObjectId: 1,
    widgetId: 1,
    settings: JSON.stringify({ formName: 'Booking', allowList: true, ...settings }),
  });
const answer = (person: string | undefined, where = 'Quay=1') =>
  ask(person, 'POST', 'appletobjectformcontent', { AppletObjectFormId: 1, Values: values(where) }) as Json;
/** The question that rules ask about. */
const deletePlace = () => api.drop('appletobjectformfields', api.get('appletobjectformfields', 2)!);

it('shows entries to those who may read forms, and each person their own', () => {
  const { appletObjectFormContentGuid: guid } = answer('elias');
  answer(undefined);
  const list = (person?: string, createdByFilter?: string) => {
    const found = ask(person, 'GET', 'appletobjectformcontent/f', undefined, { createdByFilter });
    return Array.isArray(found) ? found.length : found;
  };
  expect([list('astrid'), list('omar'), list('elias'), list()]).toEqual([2, 2, 403, 401]);
  expect([list('elias', 'user'), list(undefined, 'user'), list(undefined, 'any')]).toEqual([1, 0, 401]);
  expect([
    ask('omar', 'PUT', `appletobjectformcontent/${guid}`, {}),
    ask('omar', 'DELETE', `appletobjectformcontent/${guid}`),
  ]).toEqual([403, 403]);
  expect(ask(undefined, 'GET', `appletobjectformcontent/details/pdf/${guid}`)).toBe(401);
  const copy = { Email: 'eva@example.com', Message: 'See you' };
  ask(undefined, 'POST', `appletobjectformcontent/forward/${guid}`, copy);
  expect(letters()).toEqual(['eva@example.com']);
});

it('takes no answers while its plug-in is uninstalled: nobody would see them', () => {
  const [installed] = api.where('appletplugins', 'appletId', 1);
  ask('astrid', 'DELETE', `appletplugins/${installed!['appletPluginGuid']}`);
  expect(answer(undefined)).toBe(404);
  ask('astrid', 'POST', 'appletplugins', { appletId: 1, pluginId: 1 });
  expect(answer(undefined)).toMatchObject({ appletObjectFormId: 1 });
});

it('lets a placed widget offer everybody those entries that pass its rules, and only these', () => {
  const [inside, quay] = [answer(undefined, 'Inside=0'), answer(undefined)];
  const rule = { term: '1', filterType: '=', field: { appletObjectFormFieldId: 2, fieldType: 8 } };
  place({ createdByFilter: 'any', filter: [rule] });
  const list = () => ask(undefined, 'GET', 'appletobjectformcontent/f', undefined, { createdByFilter: 'any' });
  expect(list()).toMatchObject([{ appletObjectFormContentGuid: quay['appletObjectFormContentGuid'] }]);
  const change = (content: Json) =>
    ask(undefined, 'PUT', `appletobjectformcontent/${content['appletObjectFormContentGuid']}`, {
      Values: values('Quay=1', 'Eva'),
    });
  expect(change(quay)).toBe(401);
  place({ createdByFilter: 'any', filter: [rule], allowEdit: true });
  expect(change(quay)).toMatchObject({ values: [{ value: 'Eva' }, {}] });
  expect(change(inside)).toBe(401);
  deletePlace();
  expect([list(), change(quay)]).toEqual([[], 401]);
});

it('tells each subscriber of the entries that concern them', () => {
  const rule = { term: '0', filterType: '!=', field: { appletObjectFormFieldId: 2, fieldType: 8 } };
  const contentFilter = JSON.stringify([rule]);
  const subscribe = (person: string, subscriptionMemberId: number) =>
    ask(person, 'POST', 'appletobjectformsubscribers', { appletObjectFormId: 1, subscriptionMemberId });
  const { appletObjectFormSubscriberGuid: guid } = subscribe('astrid', 2) as Json;
  expect(subscribe('astrid', 2)).toMatchObject({ appletObjectFormSubscriberGuid: guid });
  expect([subscribe('omar', 1), ask('omar', 'PUT', `appletobjectformsubscribers/${guid}`, { contentFilter })]).toEqual([
    403, 403,
  ]);
  subscribe('astrid', 1);
  ask('astrid', 'PUT', `appletobjectformsubscribers/${guid}`, { contentFilter });
  answer(undefined, 'Inside=0');
  expect(letters()).toEqual(['astrid@example.com']);
  answer(undefined);
  expect(letters().toSorted()).toEqual(['astrid@example.com', 'astrid@example.com', 'omar@example.com']);
  const setActive = (isActive: boolean) =>
    api.update('subscriptionmembers', api.get('subscriptionmembers', 2)!, { isActive });
  setActive(false);
  answer(undefined);
  expect(letters().slice(3)).toEqual(['astrid@example.com']);
  setActive(true);
  deletePlace();
  answer(undefined, '');
  expect(letters().slice(4)).toEqual(['astrid@example.com']);
});

it('takes rules that cannot be read for one that nothing passes, not for none', () => {
  const subscriber = api.put('appletobjectformsubscribers', { appletObjectFormId: 1, subscriptionMemberId: 1 });
  const told = (contentFilter: string | null) => {
    const before = letters().length;
    api.update('appletobjectformsubscribers', subscriber, { contentFilter });
    answer(undefined);
    return letters().length - before;
  };
  expect([null, '', 'null', '[]'].map(told)).toEqual([1, 1, 1, 1]);
  expect(['[{', '{}', '[null]', '[{"field":{}}]'].map(told)).toEqual([0, 0, 0, 0]);
  place({ createdByFilter: 'any', filter: 'Quay' });
  expect(ask(undefined, 'GET', 'appletobjectformcontent/f', undefined, { createdByFilter: 'any' })).toEqual([]);
});

/** The guid of an entry that answers one more question. */
function answerAlso(name: string, fieldType: FieldType, Value: string): unknown {
  const { appletObjectFormFieldGroupId } = api.get('appletobjectformfields', 1)!;
  api.put('appletobjectformfields', { appletObjectFormFieldId: 3, appletObjectFormFieldGroupId, name, fieldType });
  const body = { AppletObjectFormId: 1, Values: [{ AppletObjectFormFieldId: 3, Value }] };
  return (ask(undefined, 'POST', 'appletobjectformcontent', body) as Json)['appletObjectFormContentGuid'];
}

it('tells the hour that a visitor has chosen, whatever clock this program runs by', () => {
  const guid = answerAlso('Arrival', FieldType.DateTime, '2027-07-01T16:00:00.000Z');
  ask(undefined, 'POST', `appletobjectformcontent/forward/${guid}`, { Email: 'eva@example.com' });
  expect(api.store.all('letters')[0]!['text']).toContain('Arrival: 2027-07-01 18:00');
});

it('leads the readers of letters and documents to the files that were sent', () => {
  const guid = answerAlso('Picture', FieldType.File, '7f3a.png');
  ask(undefined, 'POST', `appletobjectformcontent/forward/${guid}`, { Email: 'eva@example.com' });
  expect(api.store.all('letters')[0]!['links']).toEqual([{ name: 'Picture', address: '{origin}/files/7f3a.png' }]);
  const { content } = ask('astrid', 'GET', `appletobjectformcontent/details/pdf/${guid}`) as unknown as DocumentAnswer;
  const document = (content as (origin: string) => Buffer)('http://example.com').toString('latin1');
  expect(document).toContain('(Picture: http://example.com/files/7f3a.png)');

  const guidOfOther = answerAlso('Picture', FieldType.File, 'https://elsewhere.example/');
  ask(undefined, 'POST', `appletobjectformcontent/forward/${guidOfOther}`, { Email: 'eva@example.com' });
  expect(api.store.all('letters')[1]).toMatchObject({ links: [] });
  expect(api.store.all('letters')[1]!['text']).toContain('Picture: https://elsewhere.example/');
});

it('keeps answers that a body leaves out, and none to fields of other forms', () => {
  const send = (Value: string) =>
    ask(undefined, 'POST', 'appletobjectformcontent', {
      AppletObjectFormId: 1,
      Values: [...values('Quay=1'), { AppletObjectFormFieldId: 77, Value }],
    });
  // An answer that nobody could read must not seem to have arrived.
  expect([send('stray'), api.all('appletobjectformcontent')]).toEqual([409, []]);
  const entry = send('') as Json;
  const guid = entry['appletObjectFormContentGuid'];
  api.put('appletobjectforms', { appletObjectFormId: 9, appletId: 1 });
  const change = { AppletObjectFormId: 9, Values: [{ AppletObjectFormFieldId: 1, Value: 7 }] };
  expect(ask('astrid', 'PUT', `appletobjectformcontent/${guid}`, change)).toMatchObject({ appletObjectFormId: 1 });
  expect(api.all('appletobjectformcontentvalues').map(({ value }) => value)).toEqual(['7', 'Quay=1']);
});

it('copies a form under a name of its own, and leaves every form in its applet', () => {
  expect(ask('omar', 'GET', 'appletobjectforms/copy/f')).toBe(403);
  const copy = ask('astrid', 'GET', 'appletobjectforms/copy/f') as Json;
  expect(copy).toMatchObject({ name: 'Booking 2', appletObjectFormId: 2 });
  expect(api.all('appletobjectformfields')).toHaveLength(4);
  api.put('applets', { appletId: 5, subscriptionId: 1, plugins: [{ pluginId: 1 }] });
  ask('astrid', 'PUT', `appletobjectforms/${copy['appletObjectFormGuid']}`, { AppletId: 5, Name: 'Lunch' });
  expect(api.get('appletobjectforms', 2)).toMatchObject({ appletId: 1, name: 'Lunch' });
});

it('answers a feed while there is one, with nothing in it that could run', () => {
  expect(ask(undefined, 'GET', 'appletobjectforms/feed/f')).toBe(404);
  api.update('appletobjectformfields', api.get('appletobjectformfields', 1)!, { rssField: 1 });
  api.update('appletobjectforms', api.get('appletobjectforms', 1)!, { isRssActive: true });
  ask(undefined, 'POST', 'appletobjectformcontent', { AppletObjectFormId: 1, Values: values('Quay=1', '<script>') });
  const feed = ask(undefined, 'GET', 'appletobjectforms/feed/f');
  expect(feed).toMatchObject({
    type: 'application/rss+xml',
    content: expect.stringContaining('<item><title>&lt;script&gt;</title>'),
  });
  // Whoever knows an entry's guid can have it sent to them.
  const [entry] = api.all('appletobjectformcontent').slice(-1);
  expect(JSON.stringify(feed)).not.toContain(entry!['appletObjectFormContentGuid']);
});
