import type { APIResponse, Page } from '@playwright/test';
import type { ArticleResource } from '../records/booking.ts';
import type { Article, Shop } from '../records/shop.ts';
import { type Addresses, expect, processorTime, test } from './fixtures.ts';

test.use({ timezoneId: 'Europe/Stockholm' });

const DAY = 24 * 3600_000;
const widget = (page: Page) => page.locator('ecommerce-widget');
const events = (page: Page) => page.locator('.cal-event');

/** The shop of the café's English edition: its applet, and what stands in it by name. */
async function readShop(page: Page, { services }: Addresses) {
  const get = async <T>(path: string): Promise<T> => (await page.request.get(services + path)).json();
  const { appletGuid } = await get<Shop>('api/applets/details/harbour-cafe');
  const [shop] = await get<[Shop]>(`ecommerce/api/shops/${appletGuid}`);
  const articles = await get<Article[]>(`ecommerce/api/articles/${shop.shopGuid}`);
  const connectionsOf = (name: string) => {
    const { articleGuid } = articles.find((article) => article.name === name)!;
    type Connections = (ArticleResource & Required<Pick<ArticleResource, 'resource'>>)[];
    return get<Connections>(`ecommerce/api/articleResources/${articleGuid}?includes=Resource`);
  };
  return { shop, connectionsOf, path: `#/applets/${appletGuid}/shops/${shop.shopGuid}` };
}
/** What a customer's phone sends. */
function order(page: Page, { services }: Addresses, shopId: number, line: object): Promise<APIResponse> {
  const data = { ShopId: shopId, Name: 'Tove Palm', Email: 'tove@example.com', OrderItems: [{ Quantity: 1, ...line }] };
  return page.request.post(`${services}ecommerce/api/orders`, { data });
}
async function openArticle(page: Page, name: string): Promise<void> {
  await page.goto('#/harbour-cafe/shop');
  await widget(page).getByRole('button', { name }).click();
  await expect(page.getByRole('heading', { name })).toBeVisible();
}

test('a time booked from another time zone is the right one, and taken for every article', async ({
  page,
  browser,
  addresses,
  door,
  signInAs,
}) => {
  const { shop, connectionsOf, path } = await readShop(page, addresses);
  const [kayak] = await connectionsOf('Kayak for two hours');
  const lesson = { articleId: 9900, shopId: shop.shopId, name: 'Kayak lesson', price: 500, articleType: 2 };
  const connection = { articleResourceId: 99000, articleId: lesson.articleId, resourceId: kayak!.resourceId };
  await door.put({
    articles: [lesson],
    articleresources: [{ ...connection, type: 2, duration: 120, calendarViewType: 3 }],
    articleresourceslotrules: [{ articleResourceId: 99000, dayOfWeek: 2, startTime: '14:00:00', endTime: '18:00:00' }],
  });

  /** Somebody elsewhere, for whom it is the same day: on a Sunday evening "Next" would lead a week further. */
  const openPage = async (timezoneId: string) => {
    const visitor = await browser.newPage({ baseURL: addresses.app, timezoneId });
    await visitor.clock.setFixedTime(new Date().setUTCHours(9, 0, 0, 0));
    return visitor;
  };
  const finn = await openPage('Europe/Helsinki');
  await openArticle(finn, 'Kayak for two hours');
  await finn.getByTitle('Next').click();
  const tuesday = finn.locator('.day-times', { hasText: 'Tue' });
  await tuesday.getByRole('button', { name: '15:00-17:00' }).click();
  await widget(finn).getByRole('button', { name: 'Checkout' }).click();
  for (const [field, value] of Object.entries({
    Name: 'Aino',
    Email: 'aino@example.com',
    'Zip code': '00100',
    City: 'Helsinki',
  })) {
    await widget(finn).getByLabel(field).fill(value);
  }
  await widget(finn).getByRole('button', { name: 'Confirm order' }).click();
  await expect(widget(finn).getByText('Thank you!')).toBeVisible();
  await finn.close();

  const kiwi = await openPage('Pacific/Auckland');
  await openArticle(kiwi, 'Kayak for two hours');
  await kiwi.getByTitle('Next').dblclick(); // on a Sunday evening the next week's Monday is half over there
  // Closed on Mondays: these are the Sunday's last ones.
  await expect(kiwi.locator('.day-times', { hasText: 'Mon' }).getByRole('button').first()).toBeVisible();
  await kiwi.close();

  await openArticle(page, 'Kayak lesson');
  await page.getByTitle('Next').click();
  await expect(events(page)).toHaveText(['Booked', '16:00-18:00']);
  await page.getByRole('button', { name: 'Rows' }).click(); // without a name there either
  await expect(page.locator('.booking-list')).toBeVisible();
  await expect(widget(page)).not.toContainText('Aino');

  await signInAs('astrid');
  await page.goto(`${addresses.admin}${path}/resources/${kayak!.resource.resourceGuid}`);
  await page.getByTitle('Next').click();
  await events(page).filter({ hasText: 'Aino' }).click();
  await expect(page.getByLabel('Start date')).toHaveValue(/ 14:00$/);
});

test('times fit a phone, in a grid of hours, as a week and as a list', async ({ page, addresses }) => {
  await page.setViewportSize({ width: 390, height: 844 });
  const { connectionsOf } = await readShop(page, addresses);
  const [bakery] = await connectionsOf('Baking class: cinnamon buns');
  expect(bakery).toMatchObject({ showOnlyBookable: false, resource: { sunday: false, startTime: '08:00:00' } });
  for (const [name, times] of [
    ['Baking class: cinnamon buns', '.cal-hours'],
    ['Kayak for two hours', '.week-times'],
    ['Sauna on the quay', '.booking-list li:nth-child(10)'],
  ] as const) {
    await openArticle(page, name);
    if (times === '.week-times') await page.getByTitle('Next').click(); // this week may be over
    await expect(page.locator(times)).toBeVisible();
    expect(await page.evaluate(() => document.documentElement.scrollWidth)).toBe(390);
  }
  await openArticle(page, 'Baking class: cinnamon buns');
  await expect(page.locator('.cal-header')).toHaveCount(6);
  await expect(page.locator('.cal-time').first()).toHaveText('08:00');
});

test('an event is moved and changed while customers book it, and keeps their places', async ({
  page,
  addresses,
  door,
  signInAs,
}) => {
  const { shop, connectionsOf, path } = await readShop(page, addresses);
  const [sauna] = await connectionsOf('Sauna on the quay');
  const { resource, articleId, articleResourceId } = sauna!;
  const monday = new Date(Date.now() + 7 * DAY - ((new Date().getDay() + 6) % 7) * DAY);
  const at = (hour: number) => new Date(new Date(monday.getTime() + 2 * DAY).setHours(hour, 0, 0, 0)).toISOString();
  await door.put({
    resourceslots: [
      {
        ...{ resourceSlotId: 99000, resourceId: resource.resourceId, name: 'Full moon', type: 2 },
        ...{ startDate: at(19), endDate: at(20), capacity: 3, reservations: 0 },
        articleResourceSlots: [{ articleResourceId }],
      },
    ],
  });
  const book = () => order(page, addresses, shop.shopId, { ArticleId: articleId, ResourceSlotId: 99000 });

  await signInAs('astrid');
  await page.goto(`${addresses.admin}${path}/resources/${resource.resourceGuid}`);
  await page.getByTitle('Next').click();
  const event = events(page).filter({ hasText: 'Full moon' });
  await event.click();
  const reservations = page.getByLabel('Reservations');
  await expect(reservations).toHaveValue('0');
  expect((await book()).ok()).toBe(true);
  await reservations.fill('1'); // somebody has called
  await page.getByRole('button', { name: 'Save' }).click();
  await expect(page.getByText('The resource slot has been saved')).toBeVisible();
  await expect(page.getByRole('heading', { name: 'Edit event' })).toBeHidden(); // it slides out over the calendar

  expect((await book()).ok()).toBe(true);
  const drag = async () => {
    const { x, y } = (await event.boundingBox())!;
    await page.mouse.move(x + 30, y + 15);
    await page.mouse.down();
    await page.mouse.move(x + 30, y + 95, { steps: 4 }); // two hours
    await page.mouse.up();
  };
  const before = (await event.boundingBox())!.y;
  await page.route('**/resourceSlots/*', (route) =>
    route.request().method() === 'PUT' ? route.fulfill({ status: 403 }) : route.fallback(),
  );
  await drag();
  await page.locator('.toast-note').filter({ hasText: '403' }).getByRole('button').click();
  await expect.poll(async () => (await event.boundingBox())?.y).toBe(before);
  await page.unrouteAll();
  await drag();
  await expect.poll(async () => (await event.boundingBox())?.y).toBe(before + 80);

  expect((await book()).ok()).toBe(false);
});

test('an event on a closed weekday is found in its week, and by stepping through the days', async ({
  page,
  addresses,
  door,
  signInAs,
}) => {
  const { connectionsOf, path } = await readShop(page, addresses);
  const [kayak] = await connectionsOf('Kayak for two hours');
  const { resourceId, resource } = kayak!;
  expect(resource.monday).toBe(false);
  // By the page's clock: it may be tomorrow there.
  const [daysSinceMonday, noon] = await page.evaluate(() => {
    const day = new Date();
    const passed = (day.getDay() + 6) % 7;
    day.setDate(day.getDate() + 7 - passed);
    return [passed, day.setHours(12, 0, 0, 0)] as const;
  });
  const [startDate, endDate] = [noon, noon + DAY / 24].map((time) => new Date(time).toISOString());
  await door.put({ resourceslots: [{ resourceId, name: 'Repairs', type: 1, startDate, endDate }] });

  await signInAs('astrid');
  await page.goto(`${addresses.admin}${path}/resources/${resource.resourceGuid}`);
  const event = events(page).filter({ hasText: 'Repairs' });
  await page.getByTitle('Next').click();
  await expect(event).toBeVisible();
  await page.getByRole('searchbox').fill('Regatta');
  await expect(page.getByText('Nothing fits the search or filter')).toBeVisible();
  await page.getByRole('searchbox').fill('');
  await expect(event).toBeVisible();
  await page.getByRole('button', { name: 'Day', exact: true }).click();
  for (let step = 0; step < daysSinceMonday; step++) await page.getByTitle('Previous').click();
  await expect(event).toBeVisible();
});

test('the keyboard opens an event, and is back at it after Escape', async ({ page, addresses, signInAs }) => {
  const { connectionsOf, path } = await readShop(page, addresses);
  const [sauna] = await connectionsOf('Sauna on the quay');
  await signInAs('astrid');
  await page.goto(`${addresses.admin}${path}/resources/${sauna!.resource.resourceGuid}`);
  const week = page.locator('calendar-view h2');
  const thisWeek = (await week.textContent())!;
  await page.getByTitle('Next').click();
  await expect(week).not.toHaveText(thisWeek); // until then its events are there, and about to go
  await events(page).first().press('Enter');
  await expect(page.getByRole('heading', { name: 'Edit event' })).toBeFocused();
  await page.getByRole('combobox').click();
  await page.keyboard.press('Escape'); // closes the list alone
  await expect(page.getByRole('option')).toHaveCount(0);
  await expect(page.getByRole('dialog')).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(page.getByRole('dialog')).toBeHidden();
  await expect(events(page).first()).toBeFocused();
});

test('a month with 1,000 events opens, and lets them be moved, without a pause', async ({
  page,
  addresses,
  door,
  signInAs,
}) => {
  const { connectionsOf, path } = await readShop(page, addresses);
  const { resourceId, resource } = (await connectionsOf('Kayak for two hours'))[1]!;
  const today = new Date();
  const resourceslots = Array.from({ length: 1000 }, (_, place) => {
    const start = new Date(today.getFullYear(), today.getMonth(), 1 + (place % 28), 10 + (place % 8));
    const [startDate, endDate] = [start, new Date(start.getTime() + 3600_000)].map((date) => date.toISOString());
    return { resourceId, name: `Tour ${place}`, type: 2, capacity: 4, startDate, endDate };
  });
  await door.put({ resourceslots });
  await signInAs('astrid');
  await page.goto(`${addresses.admin}${path}/resources/${resource.resourceGuid}`);
  await expect(events(page).first()).toBeVisible();
  const used = await processorTime(page);
  await page.getByRole('button', { name: 'Month' }).click();
  await expect(events(page).filter({ hasText: 'Tour 27' }).first()).toBeVisible();
  await page.getByRole('button', { name: 'Week' }).click();
  await expect(page.locator('.cal-week-view')).toBeVisible();
  const milliseconds = await used();
  test.info().annotations.push({ type: 'ms', description: String(milliseconds) });
  expect(milliseconds).toBeLessThan(1500);
});
