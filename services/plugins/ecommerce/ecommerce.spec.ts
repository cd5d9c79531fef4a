import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { backend } from '../../backend/backend.ts';
import { Api } from '../../engine/api.ts';
import { type Json, Store } from '../../engine/store.ts';
import { asked } from '../../testing/asked.ts';
import { putPeople } from '../../testing/put-people.ts';
import { contacts } from '../contacts/contacts.ts';
import { ecommerce } from './ecommerce.ts';

let api: Api;
let people: Record<string, Json>;

type Question = [person: string, method: string, path: string, body?: unknown, query?: Record<string, string>];
const request = (...[person, method, path, body, query = {}]: Question) =>
  ({ plugin: 'ecommerce', method, path, body, query, user: people[person] }) as const;
const answer = (...question: Question) => api.answer(request(...question));
/** The answer, or the status with which it was refused. */
const ask = (...question: Question): unknown => asked(api, request(...question));
const [MUG, KAYAK, SAUNA] = [1, 2, 3];
const VISITOR = '';
const week = (monday: string) => ({
  startDate: `${monday}T00:00:00.000Z`,
  endDate: new Date(Date.parse(monday) + 7 * 24 * 3600_000 - 1).toUTCString(),
});
const times = (person: string, connection: string, monday = '2027-01-18') =>
  ask(person, 'GET', `articleResourceSlotRules/free/${connection}`, undefined, week(monday)) as Json[];
const freeOnes = (...question: Parameters<typeof times>) =>
  times(...question)
    .filter(({ resourceSlotId }) => !resourceSlotId)
    .map(({ startDate }) => startDate);
const kayak = (startDate: string, endDate: string): Json => ({
  ArticleId: KAYAK,
  Quantity: 1,
  ResourceSlot: { resourceId: 1, resourceSlotId: 0, startDate, endDate, name: 'As I please', isSameDay: true },
});
const TUESDAY = kayak('2027-01-19T09:00:00.000Z', '2027-01-19T11:00:00.000Z');
const evening = { ArticleId: SAUNA, Quantity: 1, ResourceSlotId: 1 };
const order = (lines: readonly Json[], more: Json = {}, person = VISITOR) =>
  ask(person, 'POST', 'orders', { ShopId: 1, Name: 'Elin', Email: 'elin@example.com', OrderItems: lines, ...more });
const places = () => api.get('resourceslots', 1)!['reservations'];

/** Astrid may do all, Omar reads the shop, Elias is a customer with a contact of his own. */
beforeEach(() => {
  vi.useFakeTimers({ toFake: ['Date'], now: Date.parse('2027-01-18T12:00:00Z') });
  api = new Api(new Store(), { '': backend, contacts, ecommerce });
  people = putPeople(api, 'elias');
  api.put('plugins', { pluginId: 1, selector: 'ecommerce' });
  api.put('applets', {
    appletGuid: 'a',
    subscriptionId: 1,
    allowAnonymousAccess: true,
    plugins: [{ pluginId: 1, memberPermissions: [{ subscriptionMemberId: 2, read: true }] }],
  });
  api.put('contactregisters', {
    contactRegisterGuid: 'r',
    appletGuid: 'a',
    name: 'Regulars',
    contacts: [
      { contactGuid: 'elias', name: 'Elias', emailAddress: 'elias@example.com' },
      { contactGuid: 'britt', name: 'Britt', emailAddress: 'britt@example.com' },
    ],
  });
  api.put('shops', {
    shopGuid: 's',
    appletGuid: 'a',
    name: 'Quay',
    contactRegisterGuid: 'r',
    emailAddress: 'shop@example.com',
    emailTemplate: '<p>Hello!</p>$content<p>The quay</p>',
    orderConfirmationMessage: '<p>Order $orderNumber, $orderTotalPrice</p><p>$orderItems</p>',
  });
  api.put('articles', { articleGuid: 'mug', shopId: 1, name: 'Mug <3', price: 19.9, articleType: 1 });
  api.put('articles', { articleGuid: 'kayak', shopId: 1, name: 'Kayak', price: 290, articleType: 2 });
  api.put('articles', { articleGuid: 'sauna', shopId: 1, name: 'Sauna', price: 180, articleType: 2 });
  api.put('shopresources', { resourceGuid: 'boat', shopId: 1, name: 'Boat' });
  api.put('shopresources', { resourceGuid: 'hut', shopId: 1, name: 'Hut' });
  const dynamic = { resourceId: 1, type: 2, duration: 120 };
  api.put('articleresources', { articleResourceGuid: 'trip', articleId: KAYAK, ...dynamic });
  api.put('articleresources', { articleResourceGuid: 'course', articleId: SAUNA, ...dynamic, duration: 180 });
  api.put('articleresources', { articleResourceGuid: 'evening', articleId: SAUNA, resourceId: 2, type: 1 });
  for (const connection of ['trip', 'course']) {
    const days = [0, 1, 2].map((DayOfWeek) => ({ DayOfWeek, StartTime: '10:00:00', EndTime: '17:00:00' }));
    answer('astrid', 'POST', `articleResourceSlotRules/${connection}`, days);
  }
  api.put('resourceslots', {
    resourceId: 2,
    name: 'Evening',
    startDate: '2027-01-20T17:00:00.000Z',
    endDate: '2027-01-20T19:00:00.000Z',
    capacity: 2,
    reservations: 0,
    type: 2,
    articleResourceSlots: [{ articleResourceId: 3 }],
  });
});
afterEach(() => void vi.useRealTimers());

describe('free times', () => {
  it('are whole ones by the clock of the shop, through its change too', () => {
    expect(times('astrid', 'trip').map(({ startDate }) => startDate)).toEqual([
      ...['2027-01-18T09:00:00.000Z', '2027-01-18T11:00:00.000Z', '2027-01-18T13:00:00.000Z'],
      ...['2027-01-19T09:00:00.000Z', '2027-01-19T11:00:00.000Z', '2027-01-19T13:00:00.000Z'],
      ...['2027-01-24T09:00:00.000Z', '2027-01-24T11:00:00.000Z', '2027-01-24T13:00:00.000Z'],
    ]);
    // On Sunday the 28th of March clocks go forward.
    expect(freeOnes(VISITOR, 'trip', '2027-03-22').at(0)).toBe('2027-03-22T09:00:00.000Z');
    expect(freeOnes(VISITOR, 'trip', '2027-03-22').at(-3)).toBe('2027-03-28T08:00:00.000Z');
  });

  it('leave out for customers what has begun, and who has taken the rest', () => {
    order([TUESDAY]);
    expect(freeOnes(VISITOR, 'trip')[0]).toBe('2027-01-18T13:00:00.000Z');
    const taken = (person: string) => times(person, 'trip').find(({ resourceSlotId }) => resourceSlotId);
    expect(taken('omar')).toMatchObject({ startDate: '2027-01-19T09:00:00.000Z', name: 'Kayak Elin' });
    expect(taken(VISITOR)).toMatchObject({ startDate: '2027-01-19T09:00:00.000Z' });
    expect(taken(VISITOR)).not.toHaveProperty('name');
  });

  it('are offered once where rules overlap', () => {
    const rules = ['10', '12'].map((hour) => ({ DayOfWeek: 2, StartTime: `${hour}:00:00`, EndTime: '16:00:00' }));
    answer('astrid', 'POST', 'articleResourceSlotRules/trip', rules);
    expect(freeOnes(VISITOR, 'trip')).toHaveLength(3);
  });

  it('are told for a year at most, since all wait for the answer', () => {
    const century = { startDate: '2027-01-01', endDate: '2127-01-01' };
    expect(ask(VISITOR, 'GET', 'articleResourceSlotRules/free/trip', undefined, century)).toBe(400);
  });

  it('are taken in all articles of a resource at once', () => {
    const SECOND = '2027-01-19T12:00:00.000Z';
    expect(freeOnes(VISITOR, 'course')).toContain(SECOND);
    order([kayak('2027-01-19T13:00:00.000Z', '2027-01-19T15:00:00.000Z')]);
    expect(freeOnes(VISITOR, 'course')).not.toContain(SECOND);
  });

  it('follow rules that end at midnight, and no rule that ends before it begins', () => {
    const rules = (EndTime: string) => [{ DayOfWeek: 5, StartTime: '20:00:00', EndTime }];
    expect(ask('astrid', 'POST', 'articleResourceSlotRules/trip', rules('18:00:00'))).toBe(400);
    expect(freeOnes(VISITOR, 'trip')).toHaveLength(7);
    answer('astrid', 'POST', 'articleResourceSlotRules/trip', rules('00:00:00'));
    expect(freeOnes(VISITOR, 'trip')).toEqual(['2027-01-22T19:00:00.000Z', '2027-01-22T21:00:00.000Z']);
  });
});

describe('an order', () => {
  it('costs what the articles do, whatever is sent', () => {
    const mugs = { ArticleId: MUG, Quantity: 3, Name: 'Free mug', Price: 0 };
    const made = order([mugs, evening]) as Json;
    expect(made).toMatchObject({ totalPrice: 239.7, orderItems: [{ name: 'Mug <3', price: 19.9 }, { quantity: 1 }] });
    expect(places()).toBe(1);
  });

  it('is refused whole, and told which times are full', () => {
    order([evening]);
    const mug = { ArticleId: MUG, Quantity: 1 };
    expect(() =>
      answer(VISITOR, 'POST', 'orders', {
        ShopId: 1,
        Name: 'Ture',
        Email: 'ture@example.com',
        OrderItems: [mug, TUESDAY, evening, evening],
      }),
    ).toThrow(
      expect.objectContaining({
        status: 409,
        message: 'Missing resource slot capacity',
        details: { ResourceSlots: [expect.objectContaining({ resourceSlotId: 1 })] },
      }),
    );
    expect(api.all('orders')).toHaveLength(1);
    expect(places()).toBe(1);
    expect(freeOnes(VISITOR, 'trip')).toContain('2027-01-19T09:00:00.000Z');
  });

  it.each([
    ['a free time that is taken', [TUESDAY, TUESDAY], 409],
    ['a time between two others', [kayak('2027-01-19T10:00:00.000Z', '2027-01-19T12:00:00.000Z')], 409],
    ['a time that has begun', [kayak('2027-01-18T11:00:00.000Z', '2027-01-18T13:00:00.000Z')], 409],
    ['the slot of another article', [{ ...evening, ArticleId: KAYAK }], 409],
    ['a slot that has been deleted', [{ ...evening, ResourceSlotId: 77 }], 409],
    ['a service without a time', [{ ArticleId: KAYAK, Quantity: 1 }], 400],
    ['an article that is gone', [{ ArticleId: 99, Quantity: 1 }], 400],
    ['less than nothing', [{ ArticleId: MUG, Quantity: -2 }], 400],
    ['nothing', [], 400],
    ['an empty line', [null as never], 400],
  ])('does not get %s', (_, lines, status) => {
    expect(order(lines)).toBe(status);
    expect(api.all('orderitems')).toEqual([]);
  });

  it('ends with its planned time, not with its beginning', () => {
    vi.setSystemTime(Date.parse('2027-01-20T18:00:00Z'));
    expect(order([evening])).toMatchObject({ totalPrice: 180 });
    vi.setSystemTime(Date.parse('2027-01-20T19:00:00Z'));
    expect(order([evening])).toBe(409);
  });

  it('is made in nobody else’s name', () => {
    const mug = [{ ArticleId: MUG, Quantity: 1 }];
    expect(order(mug, { ContactGuid: 'elias' }, 'elias')).toMatchObject({ contactGuid: 'elias' });
    expect(order(mug, { ContactGuid: 'britt' }, 'elias')).toBe(403);
    expect(order(mug, { ContactGuid: 'elias' })).toBe(403);
  });

  it('is confirmed by the message of the shop, in the frame of its letters', () => {
    const body = { ShopId: 1, Name: 'Elin', Email: 'elin@example.com', TimeZone: 'Europe/London' };
    const OrderItems = [{ ArticleId: MUG, Quantity: 1 }, TUESDAY];
    answer(VISITOR, 'POST', 'orders', { ...body, OrderItems }, { sendOrderConfirmation: 'true' });
    expect(api.all('letters')).toEqual([
      expect.objectContaining({
        from: 'shop@example.com',
        to: 'elin@example.com',
        text: 'Hello!\nOrder 1, 309.9\nMug <3\nKayak 2027-01-19 09:00-11:00\nThe quay',
      }),
    ]);
  });
});

describe('the lines of an order', () => {
  const line = (index: number) => api.all('orderitems')[index]!;
  const total = () => api.all('orders')[0]!['totalPrice'];

  it('give their places and prices back', () => {
    order([evening, TUESDAY]);
    answer('astrid', 'DELETE', `orderItems/${line(0)['orderItemGuid']}`);
    expect([places(), total()]).toEqual([0, 290]);
    answer('astrid', 'DELETE', `orders/${api.all('orders')[0]!['orderGuid']}`);
    expect(freeOnes(VISITOR, 'trip')).toContain('2027-01-19T09:00:00.000Z');
    expect(api.all('orderitems')).toEqual([]);
  });

  it('move to another time, or stay where they are', () => {
    order([TUESDAY, evening]);
    const move = (slot: Json) => {
      const { orderItemGuid, articleId } = line(0);
      return ask('astrid', 'PUT', `orderItems/${orderItemGuid}`, { ArticleId: articleId, ResourceSlot: slot });
    };
    const to = (startDate: string, endDate: string) => ({ resourceId: 1, resourceSlotId: 0, startDate, endDate });
    expect(move(to('2027-01-19T10:00:00Z', '2027-01-19T12:00:00Z'))).toBe(409);
    expect(freeOnes(VISITOR, 'trip')).not.toContain('2027-01-19T09:00:00.000Z');
    expect(move(to('2027-01-19T13:00:00Z', '2027-01-19T15:00:00Z'))).toMatchObject({ price: 290 });
    expect(freeOnes(VISITOR, 'trip')).toContain('2027-01-19T09:00:00.000Z');
    expect(freeOnes(VISITOR, 'trip')).not.toContain('2027-01-19T13:00:00.000Z');
  });

  it('are added by members, at a price of their own', () => {
    const made = answer('astrid', 'POST', 'orders', { OrderId: 0, ShopId: 1, Name: 'Ture', Email: '' }) as Json;
    expect(made['totalPrice']).toBe(0);
    const mug = { OrderItemId: 0, OrderId: made['orderId'], ArticleId: MUG };
    answer('astrid', 'POST', 'orderItems', { ...mug, Name: 'Chipped mug', Price: 5, Quantity: 2 });
    expect(answer('astrid', 'POST', 'orderItems', { ...mug, Quantity: 1 })).toMatchObject({ name: 'Mug <3' });
    expect(total()).toBe(29.9);
    answer('astrid', 'DELETE', 'articles/mug');
    answer('astrid', 'PUT', `orderItems/${line(0)['orderItemGuid']}`, { ...mug, Quantity: 1 });
    expect(total()).toBe(24.9);
  });
});

describe('a slot', () => {
  const guid = () => String(api.get('resourceslots', 1)!['resourceSlotGuid']);
  const links = () => api.all('articleresourceslots').map(({ articleResourceId }) => articleResourceId);

  it('keeps its connections and bookings through a move, and changes them when they are sent', () => {
    order([evening]);
    const moved = { startDate: '2027-01-21T17:00:00Z', endDate: '2027-01-21T18:30:00Z', color: '#fff' };
    answer('astrid', 'PUT', `resourceSlots/${guid()}`, moved);
    expect([links(), places()]).toEqual([[3], 1]);
    const shown = answer('astrid', 'GET', 'resourceSlots/hut', undefined, week('2027-01-18')) as Json[];
    expect(shown).toEqual([expect.objectContaining({ length: '01:30:00', startDate: '2027-01-21T17:00:00.000Z' })]);
    expect(shown[0]).not.toHaveProperty('articleResourceSlots');
    const link = { articleResourceId: 1, resourceSlotId: 1 };
    expect(ask('astrid', 'PUT', `resourceSlots/${guid()}`, { ArticleResourceSlots: [link] })).toBe(400);
    answer('astrid', 'PUT', `resourceSlots/${guid()}`, { ArticleResourceSlots: [] });
    expect(links()).toEqual([]);
  });

  it('is made together with its connection', () => {
    const slot = { ResourceId: 2, StartDate: '2027-01-19T17:00:00Z', EndDate: '2027-01-19T19:00:00Z', Capacity: 4 };
    answer('astrid', 'POST', 'articleResourceSlots/', { ArticleResourceId: 3, ResourceSlot: slot });
    api.put('articleresourceslots', { articleResourceId: 3, resourceSlotId: 1 }); // as another one does
    const path = 'articleResourceSlots/resourceSlots/evening';
    const offered = answer(VISITOR, 'GET', path, undefined, week('2027-01-18')) as Json[];
    expect(offered.map(({ capacity }) => capacity)).toEqual([4, 2]);
  });

  it.each([
    ['by itself', () => `resourceSlots/${guid()}`],
    ['with its resource', () => 'resources/hut'],
  ])('stays in the orders that have it when it is deleted %s', (_, path) => {
    const { orderGuid } = order([evening]) as Json;
    answer('astrid', 'DELETE', path());
    const lines = () =>
      ask('astrid', 'GET', `orderItems/${orderGuid}`, undefined, { includes: 'ResourceSlot,ResourceSlot.Resource' });
    const resourceSlot = { startDate: '2027-01-20T17:00:00.000Z', length: '02:00:00', resource: { name: 'Hut' } };
    expect(lines()).toMatchObject([{ name: 'Sauna', resourceSlot }]);
    const [{ orderItemGuid }] = lines() as [Json];
    answer('astrid', 'PUT', `orderItems/${orderItemGuid}`, { Name: 'Hot sauna', ArticleId: SAUNA, ResourceSlotId: 1 });
    expect(lines()).toMatchObject([{ name: 'Hot sauna', resourceSlot }]);
  });
});

it('takes along all that belongs to a deleted shop', () => {
  order([{ ArticleId: MUG, Quantity: 1 }, evening, TUESDAY]);
  answer('astrid', 'DELETE', 'shops/s');
  expect(Object.keys(ecommerce).filter((name) => api.all(name).length)).toEqual(['contactregisters', 'contacts']);
});

it('lets a shop go on without its contact register', () => {
  const shop = api.get('shops', 1)!;
  expect(shop['contactRegisterGuid']).toBeTruthy();
  ask('astrid', 'DELETE', `contactRegisters/${shop['contactRegisterGuid']}`);
  expect(api.get('shops', 1)).toMatchObject({ contactRegisterGuid: null });
  expect(ask('astrid', 'PUT', `shops/${shop['shopGuid']}`, { Name: 'Quay' })).toMatchObject({ name: 'Quay' });
});

it('shows visitors what is for sale, and nothing of its customers', () => {
  const made = order([evening]) as Json;
  const line = (made['orderItems'] as Json[])[0]!;
  const statuses = (path: string, method = 'GET', body?: unknown) =>
    [VISITOR, 'elias', 'omar', 'astrid'].map((person) => {
      const result = ask(person, method, path, body);
      return typeof result === 'number' ? result : 200;
    });
  for (const path of ['shops/a', 'articles/s', 'articleResources/kayak']) {
    expect([path, statuses(path)]).toEqual([path, [200, 200, 200, 200]]);
  }
  for (const path of [
    'orders/s',
    `orders/details/${made['orderGuid']}`,
    `orderItems/${made['orderGuid']}`,
    `orderItems/details/${line['orderItemGuid']}`,
    'resources/s',
    'resourceSlots/hut',
    'articleResources/hut',
    'articleResourceSlotRules/trip',
  ]) {
    expect([path, statuses(path)]).toEqual([path, [401, 403, 200, 200]]);
  }
  expect(statuses(`orders/sendorderconfirmation/${made['orderGuid']}`, 'POST', null)).toEqual([401, 403, 403, 200]);
  expect(statuses('articleResourceSlotRules/trip', 'POST', [])).toEqual([401, 403, 403, 200]);
  expect(statuses(`orders/${made['orderGuid']}`, 'PUT', { Name: 'X' })).toEqual([401, 403, 403, 200]);
  expect((ask(VISITOR, 'GET', 'shops/a') as Json[])[0]).not.toHaveProperty('emailTemplate');
  expect((ask('omar', 'GET', 'shops/a') as Json[])[0]).toHaveProperty('emailTemplate');

  answer('astrid', 'PUT', 'shops/s', { AppletGuid: 'a', Name: 'Quay' });
  api.update('applets', api.get('applets', 1)!, { allowAnonymousAccess: false });
  for (const path of ['shops/a', 'articles/s', 'articleResources/kayak']) expect(statuses(path)[0]).toBe(401);
  expect(order([evening])).toBe(401);
});
