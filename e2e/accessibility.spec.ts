import type { Locator, Page } from '@playwright/test';
import { expect, findApplet, press, test } from './fixtures.ts';

const refusal = { status: 500, body: 'The kitchen is on fire, and nobody can answer before tomorrow' };
/** The services answer, but refuse everything that is sent. */
const refuseAll = (page: Page) =>
  page.route('**/api/**', (route) => (route.request().method() === 'GET' ? route.fallback() : route.fulfill(refusal)));
const edges = async (element: Locator) => {
  const { y, height } = (await element.boundingBox())!;
  return { top: y, bottom: y + height };
};

/** The words of a text that begin on one line and end on another. */
const cutWords = (text: Locator): Promise<string[]> =>
  text.evaluate((element) => {
    const walker = document.createTreeWalker(element, NodeFilter.SHOW_TEXT);
    const cut: string[] = [];
    while (walker.nextNode()) {
      const node = walker.currentNode;
      for (const { index, 0: word } of node.textContent!.matchAll(/\p{L}+/gu)) {
        const range = document.createRange();
        range.setStart(node, index);
        range.setEnd(node, index + word.length);
        if (new Set([...range.getClientRects()].map(({ top }) => top)).size > 1) cut.push(word);
      }
    }
    return cut;
  });

/** Goes on to it with the Tab key alone. */
async function tabTo(page: Page, element: Locator): Promise<void> {
  await expect(page.locator('#first-page')).toHaveCount(0); // until then the program hears no keys
  await expect(element).toBeVisible();
  const isThere = () => element.evaluate((each) => each === document.activeElement);
  for (let step = 0; step < 99 && !(await isThere()); step++) await page.keyboard.press('Tab');
  await expect(element).toBeFocused();
}
async function enter(page: Page, element: Locator): Promise<void> {
  await tabTo(page, element);
  await page.keyboard.press('Enter');
}

test('by keyboard alone a member opens a page of the admin, hears which one, writes its text and goes back', async ({
  page,
  addresses,
  signInAs,
}) => {
  await signInAs('astrid');
  await page.goto(`${addresses.admin}#/applets/${await findApplet(page, addresses, 'harbour-cafe')}`);
  const waffles = page.getByRole('link', { name: 'Waffles' });
  await enter(page, waffles);
  await expect(page.getByRole('heading', { name: 'Waffles', level: 1 })).toBeFocused();
  await expect(page).toHaveTitle('Waffles · Objects · Lotsen Café · Velko');
  await enter(page, page.getByRole('link', { name: 'Properties' }));
  await expect(page.getByLabel('Name')).toHaveValue('Waffles');
  await expect(page.getByRole('link', { name: 'Properties' })).toBeFocused();
  await page.goBack();

  await enter(page, page.getByRole('button', { name: 'Edit' }).first());
  await tabTo(page, page.getByRole('textbox', { name: 'Text' }));
  await page.keyboard.type('With jam. ');
  await expect(page.locator('#Container1')).toContainText('With jam.');
  await enter(page, page.getByRole('button', { name: 'Close' }));
  await enter(page, page.getByRole('button', { name: 'Save' }));
  await expect(page.getByText('The content has been saved')).toBeVisible();
  await page.goBack();
  await expect(waffles).toBeFocused();
  await expect(waffles).toBeInViewport();
});

test('by keyboard alone a visitor hears which page has opened, and keeps the place in its lists', async ({ page }) => {
  await page.goto('#/harbour-cafe/today');
  await enter(page, page.getByRole('link', { name: 'Shop' }).first());
  await expect(page.locator('[aria-live]').getByText('Shop')).toHaveCount(1);
  await tabTo(page, page.getByRole('searchbox', { name: 'Search' })); // not through the menu once more
  for (const [address, name] of [
    ['#/harbour-cafe/shop', 'Kayak for two hours'],
    ['#/strandvik-guide/associations', 'Strandvik Rowing Club'],
    ['#/strandvik-guide/works', 'Rosenlund playground'],
  ] as const) {
    await page.goto(address);
    const item = page.getByRole('button', { name });
    await enter(page, item);
    await enter(page, page.getByRole('button', { name: 'Back' }));
    await expect(item).toBeFocused();
  }
});

test('each page of an applet has one first heading: its own, or the name by which it opened', async ({ page }) => {
  const headings = page.getByRole('heading', { level: 1 });
  for (const [address, heading] of [
    ['#/harbour-cafe/shop', 'Shop'],
    ['#/harbour-cafe/book-a-table', 'Book a table'],
    ['#/harbour-cafe/about', 'About this applet'],
  ] as const) {
    await page.goto(address);
    await expect(headings).toHaveText([heading]);
  }
  await page.goto('#/harbour-cafe/shop');
  await press(page, /Kayak for two hours/);
  await expect(headings).toHaveText(['Kayak for two hours']);
  await page.goto('#/strandvik-guide/report');
  await expect(page.getByRole('heading', { name: 'What has broken', exact: true })).toBeVisible(); // a form's report
  await expect(headings).toHaveText(['Report a fault']);
});

test('by keyboard alone a visitor narrows a list, and goes on to what is left of it', async ({ page }) => {
  await page.goto('#/strandvik-guide/associations');
  const filter = page.getByRole('button', { name: 'Filter' });
  await enter(page, filter);
  await tabTo(page, page.getByLabel('Singing'));
  await page.keyboard.press('Space');
  await page.keyboard.press('Tab');
  await expect(filter).toBeFocused();
  await expect(page.getByLabel('Singing')).toBeHidden();
  await enter(page, page.getByRole('button', { name: 'Harbour Choir' }));
  await expect(page.getByText('Kyrkogatan 8', { exact: true })).toBeVisible();
});

test('by keyboard alone a visitor chooses a day, beginning at the one that is set', async ({ page }) => {
  await page.goto('#/harbour-cafe/book-a-table');
  const when = page.getByLabel('When do you come?');
  await when.fill('2027-05-01 18:30');
  await enter(page, page.getByRole('button', { name: 'Show calendar' }));
  await expect(page.getByLabel('lördag 1 maj 2027')).toBeFocused();
  await page.keyboard.press('ArrowDown');
  await page.keyboard.press('Enter');
  await page.keyboard.press('Escape');
  await expect(when).toHaveValue('2027-05-08 18:30');
  await expect(page.getByRole('button', { name: 'Show calendar' })).toBeFocused();
});

test('with letters twice as large a phone still shows the account, the search and the names of records', async ({
  page,
  addresses,
  signInAs,
}) => {
  await page.setViewportSize({ width: 390, height: 844 });
  await signInAs('astrid');
  await page.goto(`${addresses.admin}#/applets/${await findApplet(page, addresses, 'harbour-cafe')}/contacts`);
  const name = page.getByRole('link', { name: 'Regulars' });
  await expect(name).toBeVisible();
  await page.addStyleTag({ content: 'html { font-size: 200%; }' });
  await expect(page.getByRole('button', { name: 'Astrid Lund' })).toBeInViewport({ ratio: 1 });
  for (const element of [name, page.getByRole('searchbox')]) {
    await expect(element).toBeInViewport({ ratio: 1 });
    expect((await element.boundingBox())!.width).toBeGreaterThan(100);
  }
  await name.click();
  await press(page, 'Filter');
  await expect(page.getByText('Show only active contacts')).toBeVisible();
  expect(await page.evaluate(() => document.documentElement.scrollWidth)).toBe(390);
  await page.keyboard.press('Escape');
  await page.getByRole('link', { name: 'Anna Wik' }).click();
  await page.getByRole('link', { name: 'Notes' }).click();
  const crumb = page.locator('.crumbs').getByRole('link', { name: 'Anna Wik' });
  await expect(crumb).toBeVisible();
  expect(await crumb.evaluate(({ clientWidth, scrollWidth }) => scrollWidth - clientWidth)).toBe(0);

  // On a desk a form still has fields to write in
  await page.setViewportSize({ width: 1280, height: 900 });
  await page.getByRole('link', { name: 'Basic information' }).click();
  const field = page.getByLabel('First name');
  await expect(field).toHaveValue('Anna');
  expect((await field.boundingBox())!.width).toBeGreaterThan(200);
});

test('with letters twice as large a phone cuts no name in two, and nothing off the page', async ({ page }) => {
  await page.setViewportSize({ width: 390, height: 844 });
  for (const [address, name] of [
    ['#/strandvik-guide/associations', 'Lotsholmen Bathers'],
    ['#/harbour-cafe/menu', 'Breakfast'],
    ['#/stadsbiblioteket', 'Läsecirkeln'],
    ['#/north-bay-sports/chat', 'They are still in our car.'],
    ['#/personalhandboken', 'Personalhandboken'],
    ['#/nordvik', 'Hemmamatch på lördag'],
    ['#/strandviks-kommun/avfall', 'Avfall och återvinning'],
  ] as const) {
    await page.goto(address);
    const text = page.getByText(name, { exact: true }).filter({ visible: true }).first();
    await expect(text).toBeVisible();
    await page.addStyleTag({ content: 'html { font-size: 200%; }' });
    await expect.poll(() => cutWords(text), name).toEqual([]);
    expect(await page.evaluate(() => document.documentElement.scrollWidth), name).toBe(390);
  }
});

test('a message lies over nothing that has to be pressed again', async ({ page }) => {
  await page.setViewportSize({ width: 390, height: 844 });
  const field = page.getByPlaceholder('Write a message');
  const message = page.getByRole('alert').filter({ hasText: refusal.body });

  await page.goto('#/harbour-cafe/book-a-table');
  await page.getByPlaceholder('Enter your name').fill('Elin');
  await press(page, 'Connect');
  await expect(field).toBeVisible();
  await page.getByLabel('When do you come?').fill('2027-05-01 18:30');
  await page.getByLabel('How many are you?').fill('4');
  await page.getByText('On the quay').click();
  await page.getByRole('textbox', { name: 'Name', exact: true }).fill('Elin');
  await page.getByLabel('E-mail address').fill('elin@example.com');
  await refuseAll(page);
  const submit = page.getByRole('button', { name: 'Submit' });
  await submit.evaluate((button) => button.scrollIntoView({ block: 'end' }));
  await submit.click();
  await expect(message).toBeVisible();
  expect((await edges(message)).top).toBeGreaterThan((await edges(submit)).bottom);
  await message.getByRole('button').click();

  await field.fill('Hello');
  await press(page, 'Send');
  await expect.poll(async () => (await edges(message)).bottom).toBeLessThan((await edges(field)).top);
});
