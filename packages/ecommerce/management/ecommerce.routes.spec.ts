import { Location } from '@angular/common';
import { HttpErrorResponse } from '@angular/common/http';
import { ApplicationRef } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { fireEvent, screen, waitFor, within } from '@testing-library/dom';
import userEvent from '@testing-library/user-event';
import { AppletArea } from '@velko/core/applets/applet-area';
import { openScreen } from '@velko/core/testing/open-screen';
import { ecommerceRoutes } from './ecommerce.routes';

const shop = { shopId: 3, shopGuid: 's', appletGuid: 'a1', name: 'Quay' };
const article = { articleId: 5, articleGuid: 'k', shopId: 3, name: 'Kayak', articleType: 2 };
const boat = { resourceId: 7, resourceGuid: 'b', shopId: 3, name: 'Boat', startTime: '08:00:00', endTime: '00:00:00' };
const connection = {
  ...{ articleResourceId: 9, articleResourceGuid: 'c', articleId: 5, resourceId: 7, resource: boat },
  ...{ type: 2, duration: 60, calendarViewType: 1 },
};
const slot = {
  ...{ resourceSlotId: 11, resourceSlotGuid: 't', name: 'Tour', type: 2, capacity: 5, reservations: 2 },
  ...{ startDate: new Date().toISOString(), endDate: new Date().toISOString() },
};
const monday = { dayOfWeek: 1, startTime: '10:30:00', endTime: '12:00:00' };

const bodies: unknown[] = [];
const keep = (answer?: object) => (body: string) => {
  bodies.push(JSON.parse(body));
  return answer;
};
async function open(path: string, answers: object = {}, rights = ['read', 'create', 'edit', 'delete']) {
  bodies.length = 0;
  const area = {
    applet: () => ({ appletGuid: 'a1' }),
    url: () => '/shops',
    hasPermission: (right: string) => rights.includes(right),
  };
  TestBed.configureTestingModule({ providers: [{ provide: AppletArea, useValue: area }] });
  return openScreen(`/shops/s/${path}`, [{ path: 'shops', children: ecommerceRoutes }], {
    'GET ecommerce/api/shops/details/s': () => shop,
    'GET ecommerce/api/articles/details/k': () => article,
    'GET ecommerce/api/articleResources/details/c': () => connection,
    'GET ecommerce/api/articleResources/b': () => [{ ...connection, article }],
    'GET ecommerce/api/articleResourceSlotRules/c': () => [monday],
    'POST ecommerce/api/articleResourceSlotRules/c': keep(),
    'GET ecommerce/api/resources/s': () => [boat],
    'GET ecommerce/api/resources/details/b': () => boat,
    'GET ecommerce/api/resourceSlots/b': () => [slot],
    'GET ecommerce/api/resourceSlots/details/t': () => ({ ...slot, articleResourceSlots: [{ articleResourceId: 9 }] }),
    'PUT ecommerce/api/resourceSlots/t': keep(),
    ...answers,
  });
}
const button = (name: RegExp) => screen.findByRole('button', { name });
const press = async (name: RegExp) => userEvent.click(await button(name));
const retype = async (name: RegExp, text: string) => {
  const field = await screen.findByLabelText(name);
  await userEvent.clear(field);
  await userEvent.type(field, `${text}{Tab}`);
};
const RULES = 'articles/k/articleResources/c/articleResourceSlotRules';

it('saves a week of rules as a whole, from Monday on, by the clock', async () => {
  await open(RULES);
  await press(/html.Copy/);
  const dialog = await screen.findByRole('dialog');
  for (const day of [/Saturday/, /Sunday/]) await userEvent.click(within(dialog).getByLabelText(day));
  await userEvent.click(within(dialog).getByRole('button', { name: /OK/ }));
  const [first] = await screen.findAllByLabelText(/End time/);
  await userEvent.clear(first!);
  await userEvent.type(first!, '0{Tab}'); // until midnight
  await press(/Save/);
  await waitFor(() => expect(bodies).toHaveLength(1));
  const rule = { ArticleResourceId: 9, StartTime: '10:30:00', EndTime: '12:00:00' };
  expect(bodies[0]).toEqual([
    { ...rule, DayOfWeek: 1, EndTime: '00:00:00' },
    { ...rule, DayOfWeek: 6 },
    { ...rule, DayOfWeek: 0 },
  ]);
});

it('says which hours are too short for a booking', async () => {
  const tuesday = { dayOfWeek: 2, startTime: '22:30:00', endTime: '00:00:00' };
  await open(RULES, {
    'GET ecommerce/api/articleResources/details/c': () => ({ ...connection, duration: 90 }),
    'GET ecommerce/api/articleResourceSlotRules/c': () => [monday, tuesday],
  });
  await screen.findAllByLabelText(/End time/);
  expect(screen.queryByText(/Too short/)).toBeNull();
  await userEvent.click(screen.getAllByTitle(/Add rule/)[2]!);
  expect(screen.getAllByText(/Too short.* 90 min/)).toHaveLength(1);
});

it('offers no rules to save that could not be read', async () => {
  await open(RULES, { 'GET ecommerce/api/articleResourceSlotRules/c': undefined });
  await button(/Try again/);
  expect(screen.queryByRole('button', { name: /Add rule|Save/ })).toBeNull();
});

it('sends of a slot what the member has changed, with what customers have booked meanwhile', async () => {
  const reservations = [2, 4];
  await open('resources/b/resourceSlots/(resourceSlot:t)', {
    'GET ecommerce/api/resourceSlots/details/t': () => ({ ...slot, reservations: reservations.shift() }),
  });
  await retype(/Reservations/, '0');
  await press(/Save/);
  await waitFor(() => expect(bodies).toHaveLength(1));
  expect(bodies[0]).toEqual({ resourceSlotGuid: 't', Reservations: 2 });
});

it('is done with an event once it is saved: the way back leads past it', async () => {
  await open('resources/b/properties');
  await userEvent.click(await screen.findByRole('link', { name: /html.Calendar$/ }));
  await press(/Tour/);
  await retype(/Name/, 'Sunset tour');
  await press(/Save/);
  const history = TestBed.inject(Location);
  await waitFor(() => expect(history.path()).toMatch(/resourceSlots$/));
  history.back();
  await waitFor(() => expect(history.path()).toMatch(/properties$/));
});

it('lists by day what can be booked through an article, and connects it', async () => {
  localStorage.setItem('ListViewMode_ResourceSlotsList', 'list');
  const link = keep();
  const requests = await open('articles/k/articleResources/c/articleResourceSlots/b', {
    'GET ecommerce/api/articleResources/details/c': () => ({ ...connection, type: 1 }),
    'POST ecommerce/api/articleResourceSlots/': link,
  });
  await screen.findByRole('heading', { name: /ts.Today/ });
  const midnight = new Date(new Date().setHours(0, 0, 0, 0)).toISOString();
  expect(requests.at(-1)).toContain(`includes=ArticleResourceSlots&startDate=${midnight}`);
  await press(/html.Connect/);
  await waitFor(() => expect(bodies).toEqual([{ ArticleResourceSlotId: 0, ResourceSlotId: 11, ArticleResourceId: 9 }]));
});

it('deletes an event from the list, which reads itself again', async () => {
  localStorage.setItem('ListViewMode_ResourceSlotsList', 'list');
  let slots = [slot];
  await open('resources/b/resourceSlots', {
    'GET ecommerce/api/resourceSlots/b': () => slots,
    'DELETE ecommerce/api/resourceSlots/t': () => (slots = []),
  });
  await press(/html.Delete/);
  await press(/html.OK/);
  await screen.findByText(/The event has been deleted/);
  await screen.findByText(/No events found/);
});

it('connects an event that no article has yet', async () => {
  await open('resources/b/resourceSlots/connect/t', { 'POST ecommerce/api/articleResourceSlots/': keep() });
  await userEvent.click(await screen.findByRole('combobox'));
  await userEvent.click(await screen.findByRole('option', { name: 'Kayak' }));
  await press(/Save/);
  await waitFor(() => expect(bodies).toHaveLength(1));
  expect(bodies[0]).toEqual({ ArticleResourceSlotId: 0, ResourceSlotId: 11, ArticleResourceId: 9 });
});

it('makes a time together with its connection', async () => {
  await open('articles/k/articleResources/c/articleResourceSlots/link/create;date=2027-01-18T10:00', {
    'POST ecommerce/api/articleResourceSlots/': keep(),
  });
  await retype(/Capacity/, '4');
  await press(/Save/);
  await waitFor(() => expect(bodies).toHaveLength(1));
  const [StartDate, EndDate] = ['2027-01-18T10:00', '2027-01-18T11:00'].map((time) => new Date(time).toISOString());
  const ResourceSlot = { ResourceId: 7, StartDate, EndDate, Capacity: 4, Reservations: 0 };
  expect(bodies[0]).toEqual({ ArticleResourceId: 9, ResourceSlot });
});

it('makes a time once, though somebody types on while it is saved', async () => {
  const made = { articleResourceSlotId: 21, articleResourceSlotGuid: 'l', resourceSlotId: 12 };
  await open('articles/k/articleResources/c/articleResourceSlots/link/create;date=2027-01-18T10:00', {
    'POST ecommerce/api/articleResourceSlots/': (body: string) => {
      fireEvent.input(screen.getByLabelText(/Capacity/), { target: { value: '40' } });
      return keep(made)(body);
    },
    'PUT ecommerce/api/articleResourceSlots/l': keep(),
  });
  await retype(/Capacity/, '4');
  await press(/Save/);
  await screen.findByText(/has been created/);
  await press(/Save/);
  await waitFor(() => expect(bodies).toHaveLength(2));
  expect(bodies[1]).toMatchObject({ articleResourceSlotGuid: 'l', ResourceSlot: { ResourceSlotId: 12, Capacity: 40 } });
});

it('follows a changed connection with its tabs', async () => {
  await open('articles/k/articleResources/c/properties', { 'PUT ecommerce/api/articleResources/c': keep() });
  await screen.findByRole('link', { name: /Calendar rules/ });
  await retype(/Duration/, '-1');
  await userEvent.click(await screen.findByLabelText(/Planned/)); // which no longer asks for one
  await press(/Save/);
  await screen.findByRole('link', { name: /html.Calendar$/ });
  expect(bodies[0]).toMatchObject({ articleResourceGuid: 'c', ArticleId: 5, ResourceId: 7, Type: 1 });
});

it('leaves those who only read a look at everything', async () => {
  await open(RULES, {}, ['read']);
  await screen.findByText(/You are missing permission/);
  expect(await button(/Save/)).toHaveProperty('disabled', true);
  expect(screen.getByTitle(/html.Remove/).closest('[inert]')).not.toBeNull();
});

it('shows whoever only reads an order where it goes', async () => {
  const order = {
    ...{ orderId: 4, orderGuid: 'o', shopId: 3, name: 'Tove Palm' },
    ...{ deliveryAddress: 'North quay 7', deliveryCountryCode: 'NO' },
  };
  await open('orders/o/properties', { 'GET ecommerce/api/orders/details/o': () => order }, ['read']);
  await screen.findByDisplayValue('North quay 7');
  await screen.findByDisplayValue('Norway');
});

it('opens an order without a word though its contact was deleted', async () => {
  const order = { orderId: 4, orderGuid: 'o', shopId: 3, name: 'Tove Palm', contactGuid: 'gone' };
  const requests = await open('orders/o/properties', {
    'GET ecommerce/api/shops/details/s': () => ({ ...shop, contactRegisterGuid: 'r' }),
    'GET ecommerce/api/orders/details/o': () => order,
  });
  await waitFor(() => expect(requests).toContain('GET ecommerce/api/contacts/details/gone'));
  await TestBed.inject(ApplicationRef).whenStable();
  expect(document.querySelector('.toast-note')).toBeNull();
});

it('reads a calendar again that could not be read', async () => {
  let isDown = true;
  await open('resources/b', {
    'GET ecommerce/api/resourceSlots/b': () => {
      if (isDown) throw new HttpErrorResponse({ status: 500 });
      return [slot];
    },
  });
  const retry = await button(/Try again/);
  isDown = false;
  await userEvent.click(retry);
  await button(/Tour/);
  isDown = true;
  await press(/Next/); // which would look as if nothing happened in that week
  await button(/Try again/);
});

it('names the articles of an event though its resource has not told them', async () => {
  const articleResourceSlots = [{ articleResourceId: 9, articleResource: { ...connection, article } }];
  await open('resources/b/resourceSlots/(resourceSlot:t)', {
    'GET ecommerce/api/articleResources/b': undefined,
    'GET ecommerce/api/resourceSlots/details/t': () => ({ ...slot, articleResourceSlots }),
  });
  await screen.findByText('Kayak');
});

it('asks again for choices that could not be read, as soon as they are wanted', async () => {
  let isDown = true;
  await open('articles/k/articleResources/create/properties', {
    'GET ecommerce/api/resources/s': () => {
      if (isDown) throw new HttpErrorResponse({ status: 500 });
      return [boat];
    },
  });
  const choices = await screen.findByRole('combobox');
  await userEvent.click(choices);
  await screen.findAllByText(/This could not be fetched/);
  await userEvent.keyboard('{Escape}');
  isDown = false;
  await userEvent.click(choices);
  await screen.findByRole('option', { name: 'Boat' });
});

it("opens no other shop's resource", async () => {
  await open('resources/b', { 'GET ecommerce/api/resources/details/b': () => ({ ...boat, shopId: 4 }) });
  await screen.findByText(/There is no such resource/);
});
