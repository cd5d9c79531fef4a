import { beforeEach, describe, expect, it } from 'vitest';
import { backend } from '../../backend/backend.ts';
import { Api } from '../../engine/api.ts';
import { type Json, Store } from '../../engine/store.ts';
import { asked } from '../../testing/asked.ts';
import { putPeople } from '../../testing/put-people.ts';
import { contacts } from './contacts.ts';

let api: Api;
let people: Record<string, Json>;

/** The answer, or the status with which it was refused. */
function ask(person: string | undefined, method: string, path: string, body?: unknown, query = {}): Json | number {
  const user = person ? people[person] : undefined;
  return asked(api, { plugin: 'contacts', method, path, body, query, user });
}
const names = (answer: Json | number) =>
  typeof answer === 'number' ? answer : (answer['contacts'] as Json[]).map(({ name }) => name);
const list = (person: string | undefined, query: object = {}) =>
  ask(person, 'GET', 'contacts/r', undefined, { numberOfItemsPerPage: '50', ...query });
const FIELD = { name: 'Team', fieldType: 8, predefinedValues: 'Girls=1;Boys=11', sortOrder: 1 };
const contact = (contactId: number, name: string, value: string, more: Json = {}): Json => ({
  contactId,
  contactGuid: `c${contactId}`,
  contactNumber: String(contactId),
  name,
  type: 1,
  isActive: true,
  legalNumber: `19880412-551${contactId}`,
  emailAddress: `${name.toLowerCase()}@example.com`,
  classificationContent: {
    classificationContentGuid: `v${contactId}`,
    classificationId: 1,
    values: [
      { classificationFieldId: 1, value },
      { classificationFieldId: 2, value: 'key 7' },
      { classificationFieldId: 3, value: `Likes ${name}` },
    ],
  },
  ...more,
});
/** What Omar may do with contacts. */
const rights = () => api.all('appletpluginsubscriptionmemberpermissions')[0]!;
const place = (settings: object) =>
  api.put('appletobjectwidgets', {
    appletObjectId: 1,
    widgetId: 1,
    settings: JSON.stringify({ contactRegisterName: 'Members', ...settings }),
  });

/** Astrid may do all, Omar reads contacts, Elias is in the register and nobody's member. */
beforeEach(() => {
  api = new Api(new Store(), { '': backend, contacts });
  people = putPeople(api, 'elias');
  api.put('plugins', { pluginId: 1, selector: 'contacts' });
  api.put('widgets', { widgetId: 1, selector: 'contacts-widget' });
  api.put('applets', {
    appletId: 1,
    appletGuid: 'a',
    subscriptionId: 1,
    plugins: [{ pluginId: 1, memberPermissions: [{ subscriptionMemberId: 2, read: true }] }],
    objects: [{ appletObjectId: 1, allowAnonymousAccess: true }],
  });
  api.put('contactregisters', {
    contactRegisterId: 1,
    contactRegisterGuid: 'r',
    appletGuid: 'a',
    name: 'Members',
    classifications: [
      {
        classificationId: 1,
        classificationGuid: 's',
        fieldGroups: [
          {
            classificationFieldGroupId: 1,
            name: 'Club',
            sortOrder: 1,
            fields: [
              { classificationFieldId: 1, ...FIELD, isList: true, isSearchable: true },
              { classificationFieldId: 2, name: 'Key', fieldType: 1, sortOrder: 2, isHidden: true, isList: true },
              { classificationFieldId: 3, name: 'About', fieldType: 1, sortOrder: 3, isSearchable: true },
            ],
          },
        ],
      },
    ],
    contacts: [
      contact(1, 'Elias', '11'),
      contact(2, 'Alva', '1'),
      contact(3, 'Bo', '1,11', { isActive: false, lastName: 'Ek' }),
    ],
  });
});

describe('a list', () => {
  const rule = (classificationFieldId: number, fieldType: number, term: string) =>
    JSON.stringify([{ term, filterType: '=', field: { classificationFieldId, fieldType } }]);

  it.each([
    [{}, ['Alva', 'Bo', 'Elias']],
    [{ sort: 'ContactNumber desc' }, ['Bo', 'Alva', 'Elias']],
    [{ searchTerm: 'EL' }, ['Elias']],
    [{ searchTerm: 'bo ek' }, ['Bo']],
    [{ searchTerm: '19880412' }, []],
    [{ showOnlyActive: 'true' }, ['Alva', 'Elias']],
    [{ filter: rule(1, 8, '1') }, ['Alva']],
    [{ filter: rule(3, 1, 'likes a') }, ['Alva']],
    [{ filter: rule(3, 1, 'alva') }, []],
    [{ filter: rule(99, 1, 'deleted') }, []],
    [{ numberOfItemsPerPage: '2', currentPage: '2' }, ['Elias']],
  ])('%j', (query, expected) => expect(names(list('omar', query))).toEqual(expected));

  it('of 20,000 contacts is searched, filtered and paged at once', () => {
    for (let id = 10; id < 20_000; id++)
      api.put('contacts', { ...contact(id, `Name ${id}`, '1'), contactRegisterId: 1 });
    const query = { searchTerm: 'name 1', filter: rule(1, 8, '1'), currentPage: '3' };
    list('astrid', query);
    const start = performance.now();
    const answer = list('astrid', query) as Json;
    expect(performance.now() - start).toBeLessThan(2000);
    expect(answer['totalItems']).toBe(10 + 100 + 1000 + 10_000);
  });
});

describe('people without rights on contacts', () => {
  it('read nothing while no widget shows the register, and their own contact', () => {
    expect([list(undefined), list('elias'), ask('elias', 'GET', 'contacts/details/c2')]).toEqual([401, 403, 403]);
    expect(ask('elias', 'GET', 'contacts/details/c1')).toMatchObject({ legalNumber: '19880412-5511' });
    expect(names(ask('elias', 'GET', 'contacts/user/r', undefined, { numberOfItemsPerPage: '50' }))).toEqual(['Elias']);
    expect(ask(undefined, 'GET', 'contacts/user/r')).toBe(401);
  });

  it('read the contacts whose contact persons they are, while they are active', () => {
    const accepted = { invitationAcceptedDate: '2027-01-01' };
    const user = api.put('appletusers', { appletId: 1, appletUserGuid: 'u', userId: 3, ...accepted });
    api.put('contactpersons', { contactId: 2, appletUserGuid: 'u' });
    expect(ask('elias', 'GET', 'contacts/details/c2')).toMatchObject({ name: 'Alva' });
    api.update('appletusers', user, { isActive: false });
    expect(ask('elias', 'GET', 'contacts/details/c2')).toBe(403);
  });

  it('read of others what a widget shows, and search for no more', () => {
    place({ listEmailAddress: false });
    const includes = 'ClassificationContent,ClassificationContent.Values';
    const [alva] = (list(undefined, { includes }) as Json)['contacts'] as Json[];
    expect(alva).toMatchObject({ name: 'Alva', classificationContent: { values: [{ classificationFieldId: 1 }] } });
    expect(alva).not.toHaveProperty('legalNumber');
    expect(alva).not.toHaveProperty('emailAddress');
    expect((alva!['classificationContent'] as Json)['values']).toHaveLength(1);
    expect(names(list(undefined, { searchTerm: 'example.com' }))).toEqual([]);
    expect(ask(undefined, 'GET', 'contacts/details/c3')).toBe(401); // no longer active
    expect(ask(undefined, 'GET', 'classificationcontent/c2')).not.toMatchObject([{ values: [{}, {}] }]);
  });

  it('change what a widget offers; all else stays', () => {
    const change = { Name: 'Eli', LegalNumber: '1', ContactNumber: '99', EmailAddress: 'eli@example.com' };
    place({ allowView: true, showContacts: 'showContactsForUser' });
    expect(ask('elias', 'PUT', 'contacts/c1', change)).toBe(403);
    place({ allowView: true, allowEdit: true, showContacts: 'showContactsForUser', editLegalNumber: false });
    ask('elias', 'PUT', 'contacts/c1', change);
    expect(api.get('contacts', 1)).toMatchObject({ name: 'Eli', legalNumber: '19880412-5511', contactNumber: '1' });
    expect(ask('elias', 'PUT', 'contacts/c2', change)).toBe(403);

    people['elias']!['email'] = 'eli@example.com';
    const values = [1, 2].map((field) => ({ ClassificationFieldId: field, Value: '1' }));
    ask('elias', 'PUT', 'classificationcontent/v1', { contactId: 1, values });
    const stored = api.where('classificationcontentvalues', 'classificationContentId', 1);
    expect(stored.map(({ value }) => value)).toEqual(['1', 'key 7', 'Likes Elias']);
    expect(ask('elias', 'PUT', 'classificationcontent/v2', { contactId: 2, values })).toBe(403);
  });
});

it('single rights count: who reads changes nothing', () => {
  const register = { AppletGuid: 'a', Name: 'Guests' };
  expect(ask('omar', 'GET', 'contacts/details/c2')).toMatchObject({ legalNumber: '19880412-5512' });
  expect([
    ask('omar', 'PUT', 'contacts/c2', { Name: 'X' }),
    ask('omar', 'DELETE', 'contacts/c2'),
    ask('omar', 'POST', 'contactregisters', register),
    ask('omar', 'POST', 'contactnotes', { ContactId: 2, Text: 'Hello' }),
    ask('omar', 'GET', 'contactregisters/r/next'),
  ]).toEqual([403, 403, 403, 403, 403]);
  expect(ask('astrid', 'GET', 'contactregisters/r/next')).toBe(4);
  expect(ask('astrid', 'POST', 'contactregisters', register)).toMatchObject({ name: 'Guests' });
});

it('no two contacts of a register have one number', () => {
  const make = (ContactNumber: unknown) =>
    ask('astrid', 'POST', 'contacts', { ContactRegisterId: 1, Name: 'Rowing Club', ContactNumber });
  expect(make(3)).toBe(409);
  expect(make('4')).toMatchObject({ contactNumber: '4' });
  expect(ask('astrid', 'PUT', 'contacts/c2', { ContactNumber: '4' })).toBe(409);
  expect(ask('astrid', 'PUT', 'contacts/c2', { ContactNumber: 2, Name: 'Al' })).toMatchObject({ name: 'Al' });
});

it('who may only make contacts fills in their custom fields, once', () => {
  api.update('appletpluginsubscriptionmemberpermissions', rights(), { create: true });
  const { contactId } = ask('omar', 'POST', 'contacts', { ContactRegisterId: 1, Name: 'Rowing Club' }) as Json;
  const fill = (text: string) => {
    const values = [1, 2].map((field) => ({ ClassificationFieldId: field, Value: text }));
    return ask('omar', 'POST', 'classificationcontent', { contactId, classificationId: 1, values });
  };
  expect(fill('11')).toMatchObject({ values: [{ value: '11' }, { value: '11' }] });
  expect(fill('1')).toBe(403);
});

it('an answer to a deleted field is refused, unless it was stored before', () => {
  const save = () => {
    const values = [1, 77].map((field) => ({ ClassificationFieldId: field, Value: '11' }));
    return ask('astrid', 'PUT', 'classificationcontent/v2', { contactId: 2, values });
  };
  expect(save()).toBe(409);
  api.put('classificationcontentvalues', { classificationContentId: 2, classificationFieldId: 77, value: '11' });
  expect((save() as Json)['values']).toMatchObject([1, 2, 3].map((field) => ({ classificationFieldId: field })));
});

describe('coupons', () => {
  const noon = (days: number) => new Date(Date.now() + days * 86_400_000).toISOString();
  const give = (ids: number[]) => ask('astrid', 'POST', 'contactcoupons/contacts/k', ids);
  const held = () => api.where('contactcoupons', 'couponId', 1);
  beforeEach(() => {
    const body = { ContactRegisterGuid: 'r', Name: 'Waffle', ValidStartDate: noon(0), ValidEndDate: noon(0) };
    const coupon = ask('astrid', 'POST', 'coupons', { ...body, ConsumptionMode: 4 }) as Json;
    api.update('coupons', api.get('coupons', coupon['couponId'])!, { couponGuid: 'k' });
  });

  it('are given once to each contact, and used once', () => {
    give([1, 2]);
    give([2, 3]);
    expect(held().map(({ contactId }) => contactId)).toEqual([1, 2, 3]);
    expect(give([1, 77])).toBe(400);
    const guid = String(held()[1]!['contactCouponGuid']);
    expect(ask('astrid', 'PUT', `contactcoupons/consume/${guid}`)).toBeUndefined();
    expect(ask('astrid', 'PUT', `contactcoupons/consume/${guid}`)).toBe(400);
    const query = { numberOfItemsPerPage: '50', searchTerm: 'al', includes: 'Contact' };
    expect(ask('astrid', 'GET', 'contactcoupons/filtered/k', undefined, query)).toMatchObject({
      contactCoupons: [{ isConsumable: false, contact: { name: 'Alva' } }],
      totalItems: 1,
    });
    expect(names(list('astrid', { couponGuid: 'k' }))).toEqual([]);
  });

  it('are for their holders, whoever else a widget shows the contact to', () => {
    give([1, 2]);
    const [own, other] = held().map(({ contactCouponGuid }) => String(contactCouponGuid));
    const couponsOf = (contactGuid: string, person?: string) =>
      ask(person, 'GET', 'contactcoupons', undefined, { contactGuid, includes: 'Coupon' });
    expect(couponsOf('c1', 'elias')).toMatchObject([{ isConsumable: true, coupon: { name: 'Waffle' } }]);
    expect(ask('elias', 'PUT', `contactcoupons/consume/${own}`)).toBe(403); // no page has them
    place({ allowView: true });
    expect([couponsOf('c2', 'elias'), couponsOf('c2'), couponsOf('c2', 'omar')]).toMatchObject([[], [], [{}]]);
    expect([
      ask('elias', 'PUT', `contactcoupons/consume/${other}`),
      ask('elias', 'DELETE', `contactcoupons/${own}`),
      ask('elias', 'POST', 'contactcoupons', { CouponId: 1, ContactId: 1 }),
      list('elias', { couponGuid: 'k' }), // would tell who has one
      ask(undefined, 'PUT', `contactcoupons/consume/${own}`),
      ask(undefined, 'GET', 'coupons/details/k'),
    ]).toEqual([403, 403, 403, 403, 401, 401]);
    expect(ask('elias', 'PUT', `contactcoupons/consume/${own}`)).toBeUndefined();
  });

  it('are given by who may change the contacts, and taken back by who may delete', () => {
    give([2]);
    const takeBack = () => ask('omar', 'DELETE', `contactcoupons/${String(held()[0]!['contactCouponGuid'])}`);
    expect(takeBack()).toBe(403);
    api.update('appletpluginsubscriptionmemberpermissions', rights(), { delete: true });
    expect(takeBack()).toBeUndefined();
    expect(ask('omar', 'POST', 'contactcoupons/contacts/k', [2])).toBe(403);
  });

  it('stay with their holder, whoever may change the contact on a page', () => {
    give([2]);
    place({ allowView: true, allowEdit: true });
    expect(ask('elias', 'PUT', 'contacts/c2', { Name: 'Alva', EmailAddress: 'elias@example.com' })).toBe(403);
    expect(ask('elias', 'PUT', 'contacts/c2', { Name: 'Alvy', EmailAddress: 'alva@example.com' })).toMatchObject({
      name: 'Alvy',
    });
    expect(ask('elias', 'GET', 'contactcoupons', undefined, { contactGuid: 'c2' })).toEqual([]);
  });
});
