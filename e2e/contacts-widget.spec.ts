import type { Locator, Page } from '@playwright/test';
import { choosePerson, expect, test } from './fixtures.ts';

test.use({ viewport: { width: 390, height: 844 }, hasTouch: true });

const widget = (page: Page) => page.locator('contacts-widget');
const rows = (page: Page) => widget(page).getByRole('listitem');
const button = (page: Page, name: string) => widget(page).getByRole('button', { name, exact: true });
const value = (page: Page, hasText: string) => widget(page).getByRole('definition').filter({ hasText });

/** Opens a page of the app as the person whom the sign-in page lets through. */
async function openSignedIn(page: Page, address: string): Promise<void> {
  await page.goto(address);
  await page.getByRole('link', { name: 'Sign in' }).click();
  await expect(widget(page).getByRole('button', { name: 'Edit' })).toBeVisible();
}
async function slide(page: Page, share: number): Promise<void> {
  const slider = page.getByRole('slider');
  await slider.scrollIntoViewIfNeeded();
  const { x, y, width, height } = (await slider.boundingBox())!;
  await page.mouse.move(x + height / 2, y + height / 2);
  await page.mouse.down();
  await page.mouse.move(x + width * share, y + height / 2, { steps: 5 });
  await page.mouse.up();
}
/** Counts the uses that are sent, and lets them wait until `go`. */
async function holdUses(page: Page) {
  let sent = 0;
  let go = () => {};
  const gate = new Promise<void>((resolve) => (go = resolve));
  await page.route('**/contactCoupons/consume/**', async (route) => {
    if (route.request().method() === 'PUT') sent++;
    await gate;
    await route.continue();
  });
  return { sent: () => sent, go: () => go() };
}
const placeOf = async (locator: Locator) => {
  const box = await locator.boundingBox();
  return box && [Math.round(box.x), Math.round(box.y)];
};

test('the list and the map stay as they were left while a contact is open', async ({ page }) => {
  await page.goto('#/strandvik-guide/associations');
  await expect(rows(page)).toHaveCount(9);
  await widget(page).getByRole('searchbox').fill('strandvik s');
  await expect(rows(page)).toHaveCount(1);
  await button(page, 'Strandvik Sailing Club').click();
  await expect(widget(page).getByText('Norra kajen 2', { exact: true })).toBeVisible();
  expect(await page.evaluate(() => document.documentElement.scrollWidth)).toBe(390);
  await button(page, 'Back').click();
  await expect(widget(page).getByRole('searchbox')).toHaveValue('strandvik s');
  await expect(rows(page)).toHaveCount(1);

  await widget(page).getByRole('searchbox').fill('');
  await expect(rows(page)).toHaveCount(9);
  await button(page, 'Map').click();
  const chess = button(page, 'Strandvik Chess Club');
  await chess.click();
  await expect(widget(page).getByText('Norrgatan 21, Strandvik')).toBeVisible();
  await button(page, 'Zoom in').click();
  await chess.scrollIntoViewIfNeeded(); // which waits until it stands still
  const before = await placeOf(chess);
  await button(page, 'More info').click();
  await expect(chess).toBeHidden();
  await button(page, 'Back').click();
  await expect.poll(() => placeOf(chess)).toEqual(before);
  await expect(button(page, 'More info')).toBeVisible();
});

test("the browser's Back closes an open contact before it leaves the page", async ({ page }) => {
  await page.goto('#/strandvik-guide');
  await page.goto('#/strandvik-guide/associations');
  const chess = button(page, 'Strandvik Chess Club');
  await chess.scrollIntoViewIfNeeded();
  const before = await placeOf(chess);
  const open = async () => {
    await chess.click();
    await expect(widget(page).getByText('Norrgatan 21', { exact: true })).toBeInViewport();
  };
  for (const back of [() => page.goBack(), () => button(page, 'Back').click()]) {
    await open();
    await back();
    await expect.poll(() => placeOf(chess)).toEqual(before);
  }
  await open();
  await page.reload(); // which opens the list again
  await expect(chess).toBeVisible();
  await page.goBack();
  await expect(page).toHaveURL(/#\/strandvik-guide$/);
});

test('visitors are told of others only what the page shows', async ({ page }) => {
  const answer = page.waitForResponse(/contacts\/api\/contacts\//);
  await page.goto('#/strandvik-guide/associations');
  const { contacts } = await (await answer).json();
  expect(contacts[0]).toMatchObject({ name: 'Harbour Choir', phoneNumber: '0490-555 14' });
  for (const hidden of ['contactNumber', 'legalNumber', 'note', 'isActive']) {
    expect(contacts[0]).not.toHaveProperty(hidden);
  }
  await page.goto('#/north-bay-sports/kiosk');
  await expect(widget(page).getByText('Sign in to see your contacts')).toBeVisible();
  await expect(button(page, 'Sign in')).toBeVisible();
});

test('whoever signs in at their own contact finds all of it there to change', async ({ page, door, addresses }) => {
  const details = `${addresses.services}api/applets/details/strandvik-guide?includes=Objects.Widgets`;
  const { appletGuid, objects } = await (await page.request.get(details)).json();
  const placed = objects
    .find(({ url }: { url: string }) => url === 'associations')
    .widgets.find(({ settings }: { settings: string }) => settings.includes('contactRegisterName'));
  const settings = { ...JSON.parse(placed.settings), allowEdit: true, viewLegalNumber: false };
  await door.put({ appletobjectwidgets: [{ ...placed, settings }] });
  const registers = await page.request.get(`${addresses.services}contacts/api/contactregisters/${appletGuid}`);
  const [{ contactRegisterId }] = await registers.json();
  const own = { name: 'Strandvik Anglers', type: 2, contactNumber: '77', legalNumber: '802400-1234', isActive: true };
  await door.put({ contacts: [{ contactRegisterId, ...own, emailAddress: 'elias@example.com' }] });

  await page.goto('#/strandvik-guide/associations');
  await button(page, 'Strandvik Anglers').click();
  const opened = page.waitForEvent('popup');
  await button(page, 'Sign in').click();
  await choosePerson(await opened, 'Elias Ek');
  await button(page, 'Edit').click();
  await expect(widget(page).getByLabel('Organisation number')).toHaveValue('802400-1234');
});

test('a browser that opens no windows leaves the page to sign in, and comes back to it', async ({ page }) => {
  await page.addInitScript(() => (window.open = () => null));
  await page.goto('#/north-bay-sports/kiosk');
  await button(page, 'Sign in').click();
  await choosePerson(page, 'Elias Ek');
  await expect(page).toHaveURL(/#\/north-bay-sports\/kiosk$/);
  await expect(button(page, 'Coffee and a waffle')).toBeVisible();
});

test('a coupon is used once by the slider, also by somebody who goes back meanwhile', async ({ page, signInAs }) => {
  await signInAs('elias');
  await openSignedIn(page, '#/north-bay-sports/kiosk');
  const uses = await holdUses(page);
  await button(page, 'Coffee and a waffle').click();
  await slide(page, 0.7);
  await expect(page.getByRole('slider')).toHaveValue('0');
  const { width, height } = (await page.getByRole('slider').boundingBox())!;
  await page.getByRole('slider').tap({ position: { x: width - 6, y: height / 2 } });
  await expect(page.getByRole('slider')).toHaveValue('0');
  await slide(page, 1);
  await expect(widget(page).getByText('Registers')).toBeVisible();

  await button(page, 'Back').click();
  await button(page, 'Coffee and a waffle').click();
  await expect(widget(page).getByText('Registers')).toBeVisible();
  await expect(button(page, 'Consume')).toBeDisabled(); // the code
  uses.go();
  await expect(widget(page).getByText('Successful')).toBeVisible();
  await button(page, 'Back').click();
  await expect(widget(page).getByText('Consumed')).toBeVisible();
  expect(uses.sent()).toBe(1);
});

test('a coupon is used once by its code', async ({ page, signInAs }) => {
  await signInAs('maj');
  await openSignedIn(page, '#/north-bay-sports/kiosk');
  const uses = await holdUses(page);
  await button(page, 'Coffee and a waffle').click();
  await button(page, 'Consume').dblclick();
  uses.go();
  await expect(widget(page).getByText('Successful')).toBeVisible();
  await button(page, 'Back').click();
  await button(page, 'Coffee and a waffle').click();
  await expect(widget(page).getByText('Consumed')).toBeVisible();
  await expect(page.getByRole('slider')).toHaveCount(0);
  expect(uses.sent()).toBe(1);
});

test('a visitor changes his own contact, and what he does not see stays', async ({ page, signInAs }) => {
  await signInAs('elias');
  await openSignedIn(page, '#/north-bay-sports/kiosk');
  await widget(page).getByRole('button', { name: 'Edit' }).click();
  await widget(page).getByLabel('Phone number').fill('070-555 99 99');
  await widget(page).getByRole('radio', { name: 'Walking football' }).check({ force: true });
  const read = page.waitForResponse(/contacts\/api\/contacts\/user\//);
  await button(page, 'Save').click();
  await expect(value(page, '070-555 99 99')).toBeVisible();
  await expect(value(page, 'Walking football')).toBeVisible();

  const [stored] = (await (await read).json()).contacts;
  expect(stored).toMatchObject({ contactNumber: '131', emailAddress: 'elias@example.com' });
  expect(stored.classificationContent.values.map(({ value }: { value: string }) => value)).toContain('7'); // his key
  await page.reload();
  await expect(value(page, '070-555 99 99')).toBeVisible();
});

test('the form of a contact is as wide as the phone, whatever its addresses are called', async ({ page, signInAs }) => {
  await signInAs('elias');
  await page.goto('#/lotsen/stamgast');
  await button(page, 'Logga in').click();
  await button(page, 'Ändra').click();
  await expect(button(page, 'Fakturaadress')).toBeVisible();
  expect(await page.evaluate(() => document.documentElement.scrollWidth)).toBe(390);
});
