import type { Browser, Page } from '@playwright/test';
import { expect, findApplet, searchTime, signOutElsewhere, test } from './fixtures.ts';

const phone = { viewport: { width: 390, height: 844 }, hasTouch: true };
test.use(phone);

const shop = (page: Page) => page.locator('ecommerce-widget');
const button = (page: Page, name: string | RegExp) => shop(page).getByRole('button', { name });
const line = (page: Page, name: string) => shop(page).getByRole('listitem').filter({ hasText: name });

async function openShop(page: Page): Promise<void> {
  await page.goto('#/harbour-cafe/shop');
  await expect(button(page, 'Enamel mug')).toBeVisible();
}
/** Puts an article into the cart, which opens, and goes back to the list. */
async function take(page: Page, name: string, choose: () => Promise<unknown>): Promise<void> {
  await button(page, name).click();
  await expect(shop(page).getByRole('heading', { name })).toBeVisible(); // the list has such buttons, too
  await choose();
  await expect(button(page, 'Checkout')).toBeVisible();
  await button(page, 'Back').click();
  // The browser goes back by itself: a page that is reloaded meanwhile never comes.
  await page.waitForFunction(() => !history.state?.steps);
}
const takeMug = (page: Page) => take(page, 'Enamel mug', () => button(page, 'Buy').click());
/** The first time that the kayaks are free next week. */
const takeKayak = (page: Page) =>
  take(page, 'Kayak for two hours', async () => {
    await button(page, 'Next').click();
    await button(page, /^\d\d:\d\d-/)
      .first()
      .click();
  });
async function fillIn(page: Page, name: string): Promise<void> {
  await button(page, 'Shopping cart').click();
  await button(page, 'Checkout').click();
  await shop(page).getByLabel('Name').fill(name);
  await shop(page).getByLabel('Email').fill('guest@example.com');
  await shop(page).getByLabel('Zip code').fill('612 30');
  await shop(page).getByLabel('City').fill('Strandvik');
}

test('a visitor orders goods, a free time and a place, and reads the message of the shop', async ({
  page,
  addresses,
}) => {
  await openShop(page);
  await takeMug(page);
  await takeMug(page);
  await takeKayak(page);
  await take(page, 'Sauna on the quay', () => button(page, 'Book').last().click());

  // The browser's own steps back end after the shop's. Until then they would take the place of the reload.
  await expect.poll(() => page.evaluate(() => history.state?.steps ?? 0)).toBe(0);
  await page.reload(); // the cart outlives it
  await expect(button(page, 'Shopping cart 3')).toBeVisible();
  await fillIn(page, 'Elin Berg');
  await expect(shop(page).getByText('Total: 768 :-')).toBeVisible();
  await button(page, 'Confirm order').click();

  const message = shop(page).getByRole('status');
  const time = String.raw`\d{4}-\d\d-\d\d \d\d:\d\d`;
  const told = [
    new RegExp(`We have order \\d+ of ${time}, 768 :- in all`),
    new RegExp(`Kayak for two hours ${time}-\\d\\d:\\d\\d`),
    new RegExp(`Sauna on the quay ${time}-\\d\\d:\\d\\d`),
  ];
  for (const text of told) await expect(message).toContainText(text);
  await page.goBack(); // not to the order once more
  await expect(button(page, 'Enamel mug')).toBeVisible();
  await expect(button(page, 'Shopping cart')).toHaveCount(0);

  await page.goto(`${addresses.services}outbox`);
  const letter = page.getByRole('article').first();
  for (const text of told) await expect(letter).toContainText(text);
});

test('of two people who order the last place and the same time, one gets them', async ({ browser, baseURL }) => {
  const customers = await Promise.all(['Elin', 'Oskar'].map((name) => fillCart(browser, baseURL!, name)));
  await Promise.all(customers.map((page) => button(page, 'Confirm order').click()));

  const messages = customers.map((page) => shop(page).getByText('Thank you!'));
  await expect(messages[0]!.or(shop(customers[0]!).getByRole('alert'))).toBeVisible();
  const late = customers[(await messages[0]!.isVisible()) ? 1 : 0]!;
  await expect(shop(late).getByRole('alert')).toHaveText(/Baking class: cinnamon buns, Kayak for two hours\s*$/);
  await expect(line(late, 'Baking class')).toBeInViewport();
  await expect(late.locator('ngb-toast')).toHaveCount(0);
  for (const name of ['Baking class', 'Kayak']) {
    await expect(line(late, name)).toContainText('Fully booked');
  }
  await expect(line(late, 'Enamel mug')).not.toContainText('Fully booked');
  for (const name of ['Baking class', 'Kayak']) await line(late, name).getByTitle('Remove').click();
  await button(late, 'Confirm order').click();
  for (const message of messages) await expect(message).toBeVisible();
  for (const page of customers) await page.context().close();
});

/** A customer who is about to order a mug, the last place in a baking class, and a kayak. */
async function fillCart(browser: Browser, baseURL: string, name: string): Promise<Page> {
  const context = await browser.newContext({ ...phone, baseURL, locale: 'en-GB' });
  const page = await context.newPage();
  await openShop(page);
  await takeMug(page);
  await takeKayak(page);
  await take(page, 'Baking class: cinnamon buns', async () => {
    await button(page, 'Rows').click();
    await line(page, 'Remaining places: 1').getByRole('button', { name: 'Book' }).click();
  });
  await fillIn(page, name);
  return page;
}

test('a time that the shop has moved is ordered once its customer has seen it', async ({ page, door }) => {
  await openShop(page);
  await take(page, 'Sauna on the quay', () => button(page, 'Book').last().click());
  await fillIn(page, 'Elin');
  const slot = await page.evaluate(() => {
    const key = Object.keys(localStorage).find((each) => each.startsWith('ShoppingCart_'))!;
    return JSON.parse(localStorage.getItem(key)!)[0].resourceSlot;
  });
  const moved = (date: string) => new Date(Date.parse(date) - 3 * 3600_000);
  const [start, end] = [moved(slot.startDate), moved(slot.endDate)];
  const { resourceSlotId, resourceId } = slot;
  const [startDate, endDate] = [start.toISOString(), end.toISOString()];
  await door.put({
    resourceslots: [{ resourceSlotId, resourceId, startDate, endDate, capacity: 6, reservations: 0, type: 2 }],
  });

  await button(page, 'Confirm order').click();
  const sauna = shop(page).locator('ecommerce-widget-shopping-cart').getByRole('listitem');
  await expect(sauna).toContainText('The shop has moved this time');
  await expect(sauna).toContainText(
    await page.evaluate((time) => new Date(time).toTimeString().slice(0, 5), startDate),
  );
  await expect(sauna).toBeInViewport();
  await button(page, 'Confirm order').click();
  await expect(shop(page).getByText('Thank you!')).toBeVisible();
});

test('an order on its way is sent once, and leaves in the cart what its visitor adds meanwhile', async ({ page }) => {
  let sent = 0;
  let go = () => {};
  const gate = new Promise<void>((resolve) => (go = resolve));
  await page.route('**/api/orders?**', async (route) => {
    if (route.request().method() === 'POST') sent++;
    await gate;
    await route.continue();
  });
  await openShop(page);
  await takeMug(page);
  await fillIn(page, 'Elin');
  await button(page, 'Confirm order').dblclick();
  await expect(button(page, 'Back')).toBeDisabled();
  await page.goBack();
  await expect(button(page, 'Confirm order')).toBeDisabled();
  const question = page.waitForEvent('dialog');
  void page.evaluate(() => location.reload());
  await (await question).dismiss();
  await page.getByRole('link', { name: 'Find us' }).last().click();
  await expect(shop(page)).toHaveCount(0);
  await page.getByRole('link', { name: 'Shop' }).last().click();
  for (const name of ['Enamel mug', 'Gift card']) await take(page, name, () => button(page, 'Buy').click());
  go();
  await expect(page.getByText('Thank you for your order.')).toBeVisible();
  expect(sent).toBe(1);
  await button(page, 'Shopping cart 2').click();
  await expect(line(page, 'Enamel mug').getByLabel('Quantity')).toHaveValue('1');
  await expect(line(page, 'Gift card')).toBeVisible();
});

test('an address that is typed is given up only when its customer says so', async ({ page }) => {
  await openShop(page);
  await takeMug(page);
  await fillIn(page, 'Elin');
  const followMenu = () => page.getByRole('link', { name: 'Shop' }).last().dblclick(); // to the page itself
  for (const leave of [() => button(page, 'Back').click(), () => page.goBack(), followMenu]) {
    await leave();
    await page.getByRole('dialog').getByRole('button', { name: 'Cancel' }).click();
    await expect(shop(page).getByLabel('Name')).toHaveValue('Elin');
  }
  await expect(page).toHaveURL(/harbour-cafe\/shop$/);
  await button(page, 'Confirm order').click();
  await expect(shop(page).getByText('Thank you!')).toBeVisible();
  await page.getByRole('link', { name: 'Find us' }).last().click(); // nothing is left to ask about
  await expect(shop(page)).toHaveCount(0);
});

test('somebody who is signed in orders as their own contact, and as anybody after a sign-out', async ({
  page,
  door,
  addresses,
  signInAs,
}) => {
  await signInAs('elias');
  await openShop(page);
  await takeMug(page);
  await page.getByRole('button', { name: 'Menu' }).first().click();
  await page.getByRole('link', { name: 'Sign in' }).click();
  await button(page, 'Shopping cart').click();
  await button(page, 'Checkout').click();
  await expect(shop(page).getByLabel('Name')).toHaveValue('Elias Ek');
  await expect(button(page, 'Confirm order')).toBeEnabled();
  await shop(page).getByRole('switch', { name: 'Other invoice address' }).check();
  await expect(shop(page).getByLabel('Name').last()).toHaveValue('Elias Ek');

  await shop(page).getByRole('switch', { name: 'Other invoice address' }).uncheck();
  await signOutElsewhere(page, door, addresses);
  await page.getByRole('button', { name: 'Go on without' }).click();
  await expect(shop(page).getByLabel('Contact')).toHaveCount(0);
  await button(page, 'Confirm order').click();
  await expect(shop(page).getByText('Thank you!')).toBeVisible();
});

test('the keyboard books a time that it can tell from the others, and goes on in the order', async ({ page }) => {
  await openShop(page);
  await button(page, 'Sauna on the quay').press('Enter');
  const book = button(page, /^Book (Evening|Family) sauna \d\d\/\d\d\/\d{4} \d\d:\d\d - \d\d:\d\d$/);
  await book.first().press('Enter');
  await expect(button(page, 'Checkout')).toBeVisible();
  await expect(button(page, 'Remove')).toHaveAccessibleDescription('Sauna on the quay');
  await page.keyboard.press('Tab'); // who goes on at once with the same key hasn't read what has come
  await button(page, 'Checkout').press('Enter');
  await expect(shop(page).getByLabel('Name')).toBeVisible();
  await expect(page.locator(':focus')).toContainText('Confirm order'); // screen readers read what stands in it
});

test('a shop leaves its page with its plug-in: no order waits where nobody looks', async ({
  page,
  context,
  addresses,
  signInAs,
}) => {
  await openShop(page);
  await takeMug(page);
  await fillIn(page, 'Elin');

  await signInAs('astrid');
  const admin = await context.newPage();
  await admin.goto(`${addresses.admin}#/applets/${await findApplet(page, addresses, 'harbour-cafe')}/settings/plugins`);
  await admin.getByRole('button', { name: 'E-commerce' }).click();
  await admin.getByRole('dialog').getByRole('button', { name: 'Uninstall' }).click();
  await expect(admin.getByText('The plugin has been removed')).toBeVisible();

  await button(page, 'Confirm order').click();
  await expect(page.getByText('This no longer exists')).toBeVisible();
  const visitor = await context.newPage();
  const answer = visitor.waitForResponse('**/appletobjects/details/shop?**');
  await visitor.goto('#/harbour-cafe/shop');
  expect((await (await answer).json()).widgets).toEqual([]);

  await admin.getByRole('dialog').getByRole('button', { name: 'Install' }).click();
  await expect(admin.getByText('The plugin has been added')).toBeVisible();
  await button(page, 'Confirm order').click();
  await expect(shop(page).getByText('Thank you!')).toBeVisible();
  await visitor.reload();
  await expect(button(visitor, 'Enamel mug')).toBeVisible();
});

test('a thousand articles are there at once, and quick to search', async ({ page, door }) => {
  const articles = Array.from({ length: 1000 }, (_, place) => ({
    ...{ articleId: 20_000 + place, shopId: 9, name: `Postcard ${place}`, price: 12, articleType: 1 },
  }));
  await door.put({ articles });
  await openShop(page);
  await page.goto('#/harbour-cafe');
  await page.goBack(); // whoever has come back to the shop finds their place in it, too
  const search = shop(page).getByRole('searchbox');
  expect(await searchTime(search, ['p', 'postcard', 'postcard 99', ''])).toBeLessThan(1000);
  await expect(shop(page).getByRole('listitem')).toHaveCount(1006);
  await button(page, 'Postcard 500').click();
  await expect(page.getByRole('heading', { name: 'Postcard 500' })).toBeVisible();
  await page.goBack();
  await expect(button(page, 'Postcard 500')).toBeInViewport();

  // The whole list shows again, at what a search had found.
  await search.fill('postcard 77');
  await button(page, 'Postcard 771').click();
  await expect(page.getByRole('heading', { name: 'Postcard 771' })).toBeVisible();
  await button(page, 'Back').click();
  await expect(search).toHaveValue('');
  await expect(shop(page).getByRole('listitem')).toHaveCount(1006); // which could push it away
  await expect(button(page, 'Postcard 771')).toBeInViewport();
});
