import { HttpErrorResponse } from '@angular/common/http';
import { inject, provideAppInitializer } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { screen, waitFor, within } from '@testing-library/dom';
import userEvent from '@testing-library/user-event';
import { AuthService } from '@velko/core/auth/auth.service';
import { NotificationService } from '@velko/core/notifications/notification.service';
import { showWidget } from '@velko/core/testing/show-widget';
import type { BookedSlot } from '@velko/records/booking';
import type { Contact } from '@velko/records/contact';
import { EcommerceContactService } from '../shared/ecommerce-contact.service';
import { EcommerceWidgetComponent } from './ecommerce-widget.component';
import { ShoppingCartService } from './shopping-cart.service';

const shops = ['Quay', 'Kiosk'].map((name, index) => ({
  ...{ shopId: index + 1, shopGuid: `s${index + 1}`, name, contactRegisterGuid: 'r1' },
  orderConfirmationMessage: 'No. $orderNumber\n$orderItems',
}));
const article = (articleId: number, name: string, price: number, articleType: number, more = {}) => ({
  ...{ articleId, articleGuid: `a${articleId}`, shopId: 1, name, price, articleType },
  ...more,
});
const boats = { articleResources: [{ resourceId: 5, resource: { name: 'Double' } }] };
const articles = [
  article(1, 'Mug', 19.9, 1, { shortDescription: 'Blue.\nLarge.' }),
  article(2, 'Kayak', 290, 2, boats),
  article(3, 'Tour', 0, 2, boats),
];
const elin = {
  ...{ contactGuid: 'c1', type: 1, name: 'Elin', lastName: 'Berg', emailAddress: 'elin@example.com' },
  ...{ address: 'Kajen 1', zipCode: 61230, city: 'Strandvik', countryCode: 'SE' },
  ...{ visitingAddress: 'Bryggan 2', visitingZipCode: 0, visitingCity: 'Ön', visitingCountryCode: 'SE' },
};
const time = (hour: number, resourceSlotId = 0): BookedSlot => ({
  ...{ resourceSlotId, resourceId: 5, type: 2 },
  ...{ startDate: `2027-05-02T${hour}:00:00.000Z`, endDate: `2027-05-02T${hour + 1}:00:00.000Z` },
});
const refused = (status: number, error: unknown) => () => {
  throw new HttpErrorResponse({ status, error });
};

interface Given {
  readonly cart?: readonly (readonly [number, object])[];
  readonly answers?: Record<string, (body: string) => unknown>;
  readonly isSignedIn?: boolean;
}
async function show({ cart = [], answers = {}, isSignedIn = false }: Given = {}) {
  const orders: Record<string, unknown>[] = [];
  const signIn = provideAppInitializer(() => {
    if (isSignedIn) inject(AuthService).currentUser.set({} as never);
    const store = inject(ShoppingCartService);
    for (const [id, more] of cart) store.addArticle(shops[0]!, articles[id - 1] as never, more);
  });
  const shown = await showWidget(
    EcommerceWidgetComponent,
    { applet: { appletGuid: 'x' }, shopName: 'Quay' },
    {
      'GET ecommerce/api/shops/x': () => shops,
      'GET ecommerce/api/articles/s1': () => articles,
      'GET ecommerce/api/articles/s2': () => [],
      'POST ecommerce/api/orders': (body) => {
        orders.push(JSON.parse(body) as Record<string, unknown>);
        return { orderId: 17, orderItems: [{ name: 'Mug <b>' }] };
      },
      ...answers,
    },
    { providers: [signIn] },
  );
  return { ...shown, orders };
}
const press = async (name: RegExp | string) => userEvent.click(await screen.findByRole('button', { name }));
const toCheckout = async () => {
  await press(/Shopping cart \d/);
  await press(/\.Checkout/);
};
const type = async (label: RegExp, text: string) => userEvent.type(await screen.findByLabelText(label), text);
const confirm = () => screen.findByRole<HTMLButtonElement>('button', { name: /Confirm order/ });
const requiredFields = () =>
  [...document.querySelectorAll('form-field:has(.required-field) label')].map((label) =>
    label.textContent.trim().replace(/.*\./, ''),
  );

it('sells goods from the list to the shop’s own message', async () => {
  const { element, orders } = await show();
  await press('Mug');
  expect(element.querySelector('.article-intro')!.innerHTML).toContain('Blue.<br>Large.');
  const quantity = screen.getByRole<HTMLInputElement>('spinbutton');
  await userEvent.clear(quantity);
  await press(/\.Buy/); // none is not bought
  await userEvent.type(quantity, '3');
  await press(/\.Buy/);
  expect(await screen.findByText(/59\.7 :-/)).toBeTruthy();
  await press(/\.Checkout/);
  await type(/html\.Name/, 'Elin Berg');
  await type(/html\.Email/, 'elin@example');
  await type(/Zip code/, '612 30');
  expect((await confirm()).disabled).toBe(true);
  await type(/City/, 'Strandvik'); // there is but one country
  await userEvent.click(await confirm());
  expect((await screen.findByText(/No\. 17/)).innerHTML).toBe('No. 17<br>Mug &lt;b&gt;');
  expect(localStorage.getItem('ShoppingCart_1')).toBe('[]');
  expect(orders).toEqual([
    expect.objectContaining({
      ...{
        ShopId: 1,
        Name: 'Elin Berg',
        Email: 'elin@example',
        Address: null,
        ZipCode: 61230,
        City: 'Strandvik',
        CountryCode: 'SE',
      },
      ...{ ContactGuid: null, ShowInvoice: false, ShowDelivery: false, Culture: 'sv-SE' },
      ...{ InvoiceName: null, InvoiceCountryCode: null, DeliveryCountryCode: null },
      OrderItems: [{ ArticleId: 1, Name: 'Mug', Quantity: 3 }],
    }),
  ]);
  await press(/Back/);
  expect(await screen.findByRole('button', { name: 'Kayak' })).toBeTruthy();
});

it('marks just the lines that found no place, and lets the others be ordered', async () => {
  const toasts = vi.spyOn(NotificationService.prototype, 'toastrError');
  const full = { ResourceSlots: [{ resourceSlotId: 9, resourceId: 5, startDate: '2027-05-02T12:00:00Z' }] };
  const { element, orders } = await show({
    cart: [
      [3, { resourceSlot: time(10) }],
      [3, { resourceSlot: time(12) }],
      [3, { resourceSlot: time(12) }], // one of them had the last place
      [3, { resourceSlot: time(12, 4) }],
    ],
    answers: { 'POST ecommerce/api/orders': refused(409, { ErrorMessage: 'Missing resource slot capacity', ...full }) },
  });
  await toCheckout();
  await type(/html\.Name/, 'Elin');
  await type(/html\.Email/, 'elin@example.com');
  expect(requiredFields()).toEqual(['Name', 'Email']); // nothing is sent, nothing costs anything
  await userEvent.click(await confirm());
  await screen.findByRole('alert');
  const lines = () => [...element.querySelectorAll('ecommerce-widget-shopping-cart list-item')];
  expect(lines().map((line) => line.classList.contains('error'))).toEqual([false, false, true, false]);
  expect(toasts).not.toHaveBeenCalled();
  expect(orders).toEqual([]);
  await userEvent.click(within(lines()[2] as HTMLElement).getByTitle(/Remove/));
  expect(lines().map((line) => line.classList.contains('error'))).toEqual([false, false, false]);
  expect((await confirm()).disabled).toBe(false);
});

it('orders no other time and price than the customer has seen', async () => {
  const planned = {
    articleResources: [{ ...boats.articleResources[0], articleId: 2, type: 1, articleResourceGuid: 'b' }],
  };
  let [slot, price] = [time(12, 4), 290];
  const { orders } = await show({
    cart: [[2, { resourceSlot: { ...slot, name: '12:00-13:00' } }]],
    answers: {
      'GET ecommerce/api/articles/s1': () => [article(2, 'Kayak', price, 2, planned)],
      'GET ecommerce/api/articleResourceSlots/resourceSlots/b': () => [slot],
    },
  });
  await toCheckout();
  await type(/html\.Name/, 'Elin');
  await type(/html\.Email/, 'elin@example.com');
  await type(/Zip code/, '612 30');
  await type(/City/, 'Strandvik');
  slot = time(15, 4);
  await userEvent.click(await confirm());
  await screen.findByText(/has moved this time/);
  price = 310;
  await userEvent.click(await confirm());
  await screen.findByText(/price has changed/);
  expect(screen.queryByText(/has moved this time/)).toBeNull();
  expect(orders).toEqual([]);
  await userEvent.click(await confirm());
  await screen.findByText(/No\. 17/);
  expect(orders).toHaveLength(1);
});

it('requires an address while something is sent or costs something, and of each block while it shows', async () => {
  await show({
    cart: [
      [1, {}],
      [3, { resourceSlot: time(10) }],
    ],
  });
  await toCheckout();
  const always = ['Name', 'Email'];
  const place = ['Zip code', 'City', 'Country'];
  await waitFor(() => expect(requiredFields()).toEqual([...always, ...place]));
  await userEvent.click(screen.getByRole('switch', { name: /delivery/ }));
  expect(requiredFields()).toEqual([...always, ...place, 'Name', 'Address', ...place]);
  await type(/html\.Email/, 'elin@example.com');
  await userEvent.type(screen.getAllByLabelText(/html\.Name/)[0]!, 'Elin');
  await userEvent.click(screen.getAllByTitle(/Remove/)[0]!); // the mug
  expect(screen.queryByRole('switch')).toBeNull();
  expect(requiredFields()).toEqual(always);
  expect((await confirm()).disabled).toBe(false);
});

it('fills each block from its own address of one’s contact, but for what is typed already', async () => {
  const contacts = Promise.withResolvers<Contact[]>();
  vi.spyOn(EcommerceContactService.prototype, 'getContactsForUser').mockReturnValue(contacts.promise);
  const { orders } = await show({ cart: [[1, {}]], isSignedIn: true });
  await toCheckout();
  await type(/html\.Name/, 'E. Berg');
  contacts.resolve([elin as Contact]); // late
  await waitFor(async () => expect((await confirm()).disabled).toBe(false));
  await userEvent.click(screen.getByRole('switch', { name: /delivery/ }));
  expect((await confirm()).disabled).toBe(true); // 0 is no zip code
  await userEvent.type(screen.getAllByLabelText(/Zip code/)[1]!, 'SW1A 1AA');
  await userEvent.click(await confirm());
  await screen.findByText(/No\. 17/);
  expect(orders[0]).toMatchObject({
    ...{ ContactGuid: 'c1', Name: 'E. Berg', Address: 'Kajen 1', ZipCode: 61230, ShowDelivery: true },
    ...{ DeliveryName: 'Elin Berg', DeliveryAddress: 'Bryggan 2', DeliveryZipCode: 'SW1A 1AA', DeliveryCity: 'Ön' },
  });
});

it('shows the stored lines when the shop cannot be asked about them', async () => {
  let read = () => articles as unknown;
  await show({ cart: [[1, { quantity: 2 }]], answers: { 'GET ecommerce/api/articles/s1': () => read() } });
  await screen.findByRole('button', { name: 'Mug' });
  read = refused(503, '');
  await press(/Shopping cart \d/);
  expect(await screen.findByText(/39\.8 :-/)).toBeTruthy();
  TestBed.inject(ShoppingCartService).changeQuantity(shops[0]!, articles[0]!, 4); // as another tab does
  expect(await screen.findByText(/79\.6 :-/)).toBeTruthy();
});

it('leaves a cart alone when another shop takes the place of its own', async () => {
  const { fixture } = await show({ cart: [[1, {}]] });
  fixture.componentRef.setInput('shopName', 'Kiosk');
  expect(await screen.findByText(/No articles found/)).toBeTruthy();
  fixture.componentRef.setInput('shopName', 'Unknown'); // the one that is shown stays
  await fixture.whenStable();
  expect(screen.getByText(/No articles found/)).toBeTruthy();
  expect(TestBed.inject(ShoppingCartService).getArticles(shops[0]!)).toHaveLength(1);
  fixture.componentRef.setInput('shopName', null);
  await fixture.whenStable();
  expect(screen.queryByRole('button')).toBeNull();
});

it('offers another try where the shop could not be read', async () => {
  let tries = 0;
  await show({ answers: { 'GET ecommerce/api/shops/x': () => (tries++ ? shops : refused(500, null)()) } });
  await press(/Try again/);
  await press('Mug');
  expect(screen.queryByText(/Try again/)).toBeNull();
});
