import type { Page } from '@playwright/test';
import { type Addresses, expect, findApplet, press, save, test } from './fixtures.ts';

const open = (page: Page, name: string | RegExp) => page.getByRole('link', { name }).first().click();
/** A value that is only shown, by its name. */
const fact = (page: Page, name: string) =>
  page.locator('.record-facts > div').filter({ hasText: name }).getByRole('definition');
const row = (page: Page, hasText: string) => page.getByRole('listitem').filter({ hasText });

/** The shops of the café's English edition, as its owner opens them. */
async function openShops(page: Page, addresses: Addresses): Promise<string> {
  const appletGuid = await findApplet(page, addresses, 'harbour-cafe');
  await page.goto(`${addresses.admin}#/applets/${appletGuid}/shops`);
  await expect(page.getByTitle('New shop')).toBeVisible();
  return appletGuid;
}
/** What a customer's phone sends. */
async function order(page: Page, { services }: Addresses, body: object) {
  const customer = { Name: 'Tove Palm', Email: 'tove@example.com', Culture: 'sv-SE', TimeZone: 'Europe/Stockholm' };
  return page.request.post(`${services}ecommerce/api/orders?sendOrderConfirmation=true`, {
    data: { ...customer, ...body },
  });
}

test('a shop is made from nothing, and its owner finds what was ordered', async ({ page, addresses, signInAs }) => {
  await signInAs('astrid');
  const appletGuid = await openShops(page, addresses);
  await press(page, 'New shop');
  await page.getByLabel('Name').fill('Pop-up');
  await page.getByLabel('Order confirmation text').fill('Order $orderNumber: $orderTotalPrice :-\n$orderItems');
  await page.getByLabel('Connect contact register').check();
  const register = page.getByRole('combobox', { name: 'Contact register' });
  await register.click();
  await page.getByRole('option', { name: 'Regulars' }).click();
  await page.getByTitle('Clear').click();
  await register.click();
  await page.getByRole('option', { name: 'Regulars' }).click();
  await save(page, 'The shop has been created');

  await open(page, 'Articles');
  await expect(page.getByText('No articles found')).toBeVisible();
  await press(page, 'New article');
  await page.getByLabel('Name').fill('Tea towel');
  await page.getByLabel('Price').pressSequentially('79,5'); // as the admin writes all numbers, also in English
  await expect(page.getByRole('button', { name: 'Save' })).toBeDisabled();
  await page.getByLabel('Physical').check();
  await save(page, 'The article has been created');
  await expect(page.getByRole('heading', { name: 'Tea towel' })).toBeVisible();

  const shops = await (await page.request.get(`${addresses.services}ecommerce/api/shops/${appletGuid}`)).json();
  const { shopId, shopGuid } = shops.at(-1);
  const articles = await (await page.request.get(`${addresses.services}ecommerce/api/articles/${shopGuid}`)).json();
  const OrderItems = [{ ArticleId: articles[0].articleId, Quantity: 3 }];
  expect((await order(page, addresses, { ShopId: shopId, OrderItems })).status()).toBe(200);

  await page.getByRole('link', { name: 'Articles' }).first().click();
  await open(page, 'Orders');
  await expect(row(page, 'Tove Palm')).toContainText('238.5 :-');
  await open(page, /Tove Palm/);
  await page.getByLabel('Email').fill('tove.palm@example.com');
  await expect(page.getByRole('button', { name: 'Send order confirmation' })).toBeDisabled();
  await save(page, 'The order has been saved');
  await press(page, 'Send order confirmation');
  await expect(page.getByText('The order confirmation has been sent')).toBeVisible();
  const letters = await (await page.request.get(`${addresses.services}test/letters`)).json();
  const sent = letters.slice(-2).map(({ to, text }: { to: string; text: string }) => [to, text.split('\n').at(-1)]);
  expect(sent).toEqual([
    ['tove@example.com', 'Tea towel'],
    ['tove.palm@example.com', 'Tea towel'],
  ]);
});

test('a booked time is moved, and given back with its line', async ({ page, addresses, signInAs }) => {
  await signInAs('astrid');
  await openShops(page, addresses);
  await open(page, 'Shop on the quay');
  await open(page, 'Orders');
  await open(page, /Elin Berg/);
  await expect(fact(page, 'Total price')).toHaveText('480 :-');
  await open(page, 'Order items');
  await open(page, /Kayak/);
  const time = fact(page, 'Time');
  const before = await time.innerText();
  // Its first free time two weeks ahead
  const calendar = page.locator('shared-ecommerce-booking');
  await calendar.getByTitle('Next').click();
  await calendar.getByTitle('Next').click();
  const free = calendar.getByRole('button', { name: /^\d\d:\d\d-\d\d:\d\d$/ });
  await free.last().click();
  await expect(time).not.toHaveText(before);
  const after = await time.innerText();
  const times = await free.count();
  await save(page, 'The order item has been saved');
  await expect(free).toHaveCount(times - 1);
  await page.reload();
  await expect(time).toHaveText(after);

  await open(page, 'Order items');
  await row(page, 'Kayak').getByTitle('Delete').click();
  await press(page, 'OK');
  await expect(page.getByText('The order item has been deleted')).toBeVisible();
  await expect(row(page, 'Kayak')).toHaveCount(0);
  await open(page, 'Properties');
  await expect(fact(page, 'Total price')).toHaveText('190 :-');
});

test('an order taken by phone: the customer from the register, then what it is about', async ({
  page,
  addresses,
  signInAs,
}) => {
  await signInAs('astrid');
  await openShops(page, addresses);
  await open(page, 'Shop on the quay');
  await open(page, 'Orders');
  await press(page, 'New order');
  await press(page, 'Choose contact');
  await page.getByPlaceholder('Contact name or number').fill('yus');
  await press(page, 'Yusuf Demir yusuf@example.com');
  await expect(page.getByLabel('Email')).toHaveValue('yusuf@example.com');
  await expect(page.getByLabel('Address', { exact: true })).toHaveValue('Södra hamnen 1');
  await press(page, 'Yusuf Demir');
  await page.getByPlaceholder('Contact name or number').fill('leo');
  await press(page, 'Leo Grahn leo@example.com');
  await expect(page.getByLabel('Address', { exact: true })).toHaveValue('Skeppargatan 11');
  await save(page, 'The order has been created');

  await open(page, 'Order items');
  await press(page, 'New order item');
  const article = page.getByRole('combobox', { name: 'Article' });
  await article.click();
  await page.getByRole('option', { name: 'S-2 Sauna on the quay' }).click();
  await expect(page.getByLabel('Price')).toHaveValue('180');
  await press(page, 'A field needs attention');
  await expect(page.getByText('Choose a time')).toBeVisible();
  await article.click();
  await page.getByRole('option', { name: 'M-3 Enamel mug' }).click();
  await page.getByLabel('Quantity').fill('2');
  await save(page, 'The order item has been created');
  await expect(row(page, 'Enamel mug')).toBeVisible();
  await open(page, 'Properties');
  await expect(fact(page, 'Total price')).toHaveText('298 :-');
});

test('whoever only reads a shop changes nothing in it', async ({ page, door, addresses, signInAs }) => {
  await signInAs('omar');
  const memberPermissions = [{ subscriptionMemberId: 2, read: true }];
  const plugins = Array.from({ length: 40 }, (_, id) => ({ pluginId: id + 1, memberPermissions }));
  await door.put({
    applets: [{ appletGuid: 'a-1', subscriptionId: 1, name: 'Bryggan', url: 'bryggan', memberPermissions, plugins }],
    shops: [{ shopId: 900, shopGuid: 'kiosk', appletGuid: 'a-1', name: 'Kiosk' }],
    articles: [{ articleGuid: 'ice', shopId: 900, name: 'Ice cream', price: 30, articleType: 1 }],
    orders: [{ orderId: 9000, orderGuid: 'o', shopId: 900, name: 'Tove Palm', email: 'tove@example.com' }],
    orderitems: [{ orderItemGuid: 'i', orderId: 9000, name: 'Ice cream', price: 30, quantity: 1 }],
  });
  const url = `${addresses.admin}#/applets/a-1/shops/kiosk`;
  for (const [path, create] of [
    ['articles', 'New article'],
    ['orders', 'New order'],
    ['orders/o/orderItems', 'New order item'],
  ] as const) {
    await page.goto(`${url}/${path}`);
    await expect(page.getByTitle(create)).toBeDisabled();
    await expect(page.getByTitle('Delete')).toBeDisabled();
  }
  for (const [path, field] of Object.entries({
    properties: 'Email address',
    'articles/ice/properties': 'Article number',
    'orders/o/properties': 'Email',
    'orders/o/orderItems/i': 'Quantity',
  })) {
    await page.goto(`${url}/${path}`);
    await expect(page.getByLabel(field, { exact: true })).toBeVisible();
    await expect(page.getByText('You are missing permission to edit this form.')).toBeVisible();
    await expect(page.getByRole('button', { name: 'Save' })).toBeDisabled();
    await expect(page.getByRole('button', { name: 'Send order confirmation' })).toHaveCount(0);
  }
});

test('1,000 articles and 5,000 orders open and can be searched without a pause', async ({
  page,
  door,
  addresses,
  signInAs,
}) => {
  await signInAs('astrid');
  const appletGuid = await openShops(page, addresses);
  const many = (count: number, record: (index: number) => Record<string, unknown>) =>
    Array.from({ length: count }, (_, n) => record(n));
  await door.put({ shops: [{ shopId: 900, shopGuid: 'large', appletGuid, name: 'Large' }] });
  await door.put({
    articles: many(1000, (n) => ({ shopId: 900, name: `Article ${n}`, price: n, articleType: 1 })),
    orders: many(5000, (n) => ({ shopId: 900, name: `Customer ${n}`, totalPrice: n })),
  });
  await page.evaluate(() => {
    const pauses: number[] = [];
    new PerformanceObserver((list) => pauses.push(...list.getEntries().map(({ duration }) => duration))).observe({
      type: 'longtask',
    });
    Object.assign(window, { pauses });
  });
  await page.goto(`${addresses.admin}#/applets/${appletGuid}/shops/large/orders`);
  await expect(row(page, 'Customer').first()).toBeVisible();
  await page.getByPlaceholder('Search').fill('customer 4999');
  await expect(row(page, 'Customer')).toHaveCount(1);
  await open(page, 'Articles');
  await expect(row(page, 'Article 999')).toBeVisible();
  const pauses = await page.evaluate(() => (window as unknown as { pauses: number[] }).pauses);
  expect(Math.max(0, ...pauses)).toBeLessThan(1000); // ten times what it takes on a desk
});
