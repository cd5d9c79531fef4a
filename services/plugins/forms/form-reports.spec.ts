import { beforeEach, expect, it } from 'vitest';
import { Api } from '../../engine/api.ts';
import { type Json, Store } from '../../engine/store.ts';
import { asked } from '../../testing/asked.ts';
import { backend } from '../../backend/backend.ts';

let api: Api;
let astrid: Json;

const ask = (method: string, path: string, { query = {}, body, user }: Partial<Parameters<Api['answer']>[0]> = {}) => {
  return asked(api, { method, path, query, body, user });
};

beforeEach(() => {
  api = new Api(new Store(), { '': backend });
  astrid = api.put('users', { userId: 1 });
  const members = [{ userId: 1, role: 1, invitationAcceptedDate: '2027-01-01' }];
  api.put('subscriptions', { subscriptionId: 1, members });
  api.put('widgets', { widgetId: 1, selector: 'forms-report-widget' });
  api.put('applets', {
    appletId: 1,
    appletGuid: 'a',
    subscriptionId: 1,
    objects: [{ appletObjectId: 1, allowAnonymousAccess: true }],
  });
  const fields = [1, 2].map((appletObjectFormFieldId) => ({ appletObjectFormFieldId, fieldType: 1, name: 'Name' }));
  const form = { appletObjectFormId: 1, appletObjectFormGuid: 'f', appletId: 1, name: 'Lunch & more' };
  api.put('appletobjectforms', { ...form, fieldGroups: [{ fields }] });
  for (const createdDate of ['2027-05-01T10:00:00Z', '2027-05-03T10:00:00Z']) {
    const values = [{ appletObjectFormFieldId: 2, value: createdDate.slice(8, 10) }];
    api.put('appletobjectformcontent', { appletObjectFormId: 1, createdDate, values });
  }
  const report = { AppletObjectFormId: 1, Name: 'So far' };
  const { appletObjectFormReportId } = ask('POST', 'appletobjectformreports', { body: report, user: astrid }) as Json;
  for (const appletObjectFormFieldId of [2, 1]) {
    const body = { appletObjectFormReportId, appletObjectFormFieldId, reportFieldType: 1 };
    ask('POST', 'appletobjectformreportfields', { body, user: astrid });
  }
});

it('keeps the fields of a report in the order in which they came', () => {
  const [report] = ask('GET', 'appletobjectformreports/f', {
    user: astrid,
    query: { includes: 'Fields.Field' },
  }) as unknown as [Json];
  expect(report).toMatchObject({
    fields: [
      { appletObjectFormFieldId: 2, sortOrder: 1, field: { name: 'Name' } },
      { appletObjectFormFieldId: 1, sortOrder: 2 },
    ],
  });
});

it('tells visitors the counts of those reports that a page shows', () => {
  const named = { query: { formName: 'Lunch & more', reportName: 'So far' } };
  const guid = api.all('appletobjectformreports')[0]!['appletObjectFormReportGuid'] as string;
  const see = () => [
    ask('GET', 'appletobjectformreports/details/a', named),
    ask('GET', `appletobjectformreports/data/${guid}`),
  ];
  expect(see()).toEqual([401, 401]);
  api.put('appletobjectwidgets', { appletObjectId: 1, widgetId: 1, settings: JSON.stringify(named.query) });
  expect(see()).toMatchObject([{ name: 'So far' }, { fields: [{}, {}] }]);
  expect(ask('GET', 'appletobjectformreports/f')).toBe(401);
});

it('answers one period, and another when one of its days is named', () => {
  const guid = String(api.all('appletobjectformreports')[0]!['appletObjectFormReportGuid']);
  const data = (query: Record<string, string>) => {
    const answer = ask('GET', `appletobjectformreports/data/${guid}`, { query, user: astrid }) as Json;
    return (answer['fields'] as Json[]).find((field) => field['appletObjectFormFieldId'] === 2)!['data'];
  };
  const day = 'Sat, 01 May 2027 00:00:00 GMT';
  expect(data({ startDate: '', endDate: day, compareStartDate: '', compareEndDate: '' })).toEqual([
    { startDate: null, endDate: day, values: [{ value: '01', count: 1 }] },
  ]);
  expect(data({ compareEndDate: day })).toMatchObject([
    { endDate: null, values: [{ count: 1 }, { count: 1 }] },
    { endDate: day, values: [{ count: 1 }, { count: 0 }] },
  ]);
});
