import type { Page } from '@playwright/test';
import { choosePerson, type Door, expect, test } from './fixtures.ts';

test.use({
  viewport: { width: 390, height: 844 },
  hasTouch: true,
  geolocation: { latitude: 58.3512, longitude: 11.2275 },
});

const widget = (page: Page) => page.locator('places-widget');
const button = (page: Page, name: string) => widget(page).getByRole('button', { name, exact: true });
const rows = (page: Page) => widget(page).getByRole('listitem');
const markers = (page: Page) => widget(page).locator('.map-marker:not([hidden])');
const lines = (page: Page) => widget(page).locator('path.map-line');

/** The page with the town's map, whose widget gets these settings too. */
async function openTown(page: Page, door: Door, services: string, settings: object): Promise<void> {
  const { objects } = await (
    await page.request.get(`${services}api/applets/details/strandvik-guide?includes=Objects.Widgets`)
  ).json();
  const { widgets } = objects.find(({ url }: { url: string }) => url === 'outside');
  const [placed] = widgets;
  await door.put({ appletobjectwidgets: [{ ...placed, settings: { ...JSON.parse(placed.settings), ...settings } }] });
  await page.goto('#/strandvik-guide/outside');
}

test('a visitor finds the nearest place, reads what is known of it and opens its page', async ({ page, context }) => {
  await context.grantPermissions(['geolocation']);
  await page.goto('#/strandvik-guide/outside');
  await button(page, 'Rows').click();
  await expect(rows(page).first()).toContainText('Drinking water'); // by name
  await button(page, 'Enable GPS').click();
  await expect(rows(page).first()).toContainText(/Recycling, Hamngatan\s*Distance: 1\d\d m/);
  await button(page, 'Map').click();
  await expect(widget(page).locator('.own-position')).toBeVisible();
  await button(page, 'Harbour bath').click();
  await expect(widget(page).getByText('Jetty with a ladder')).toBeVisible();
  const opened = page.waitForEvent('popup');
  await widget(page).getByRole('link', { name: 'More info' }).click();
  await expect((await opened).getByRole('heading', { name: 'Bathing in Strandvik' })).toBeVisible();
});

test('types and search narrow the map and the list alike, lines follow the types alone', async ({ page }) => {
  await page.goto('#/strandvik-guide/outside');
  await expect(markers(page)).toHaveCount(9);
  await expect(lines(page)).toHaveCount(1);
  await button(page, 'Types of places').click();
  const type = (name: string) => page.locator('.filter-panel label', { hasText: name });
  await type('Recycling').click();
  await type('Standard').click(); // one without a type
  await expect(markers(page)).toHaveCount(6);
  await expect(lines(page)).toHaveCount(1);
  await page.keyboard.press('Escape');
  await widget(page).getByRole('searchbox').fill('Atlantis');
  await expect(widget(page).getByText('Nothing fits the search or filter')).toBeVisible();
  await widget(page).getByRole('searchbox').fill('l');
  await expect(markers(page)).toHaveCount(1);
  await expect(lines(page)).toHaveCount(1);
  await button(page, 'Rows').click();
  await expect(rows(page)).toHaveText(/Lotsholmen/);
});

test('the device is followed from map to map with one watch, and no longer than the page is open', async ({
  page,
  context,
  door,
  addresses,
}) => {
  await page.addInitScript(() => {
    const { geolocation } = navigator;
    const [watch, clear] = [geolocation.watchPosition.bind(geolocation), geolocation.clearWatch.bind(geolocation)];
    const running = new Set<number>();
    Object.assign(window, { running });
    geolocation.watchPosition = (...values) => {
      const id = watch(...values);
      running.add(id);
      return id;
    };
    geolocation.clearWatch = (id) => {
      running.delete(id);
      clear(id);
    };
  });
  const watches = () => page.evaluate(() => (window as unknown as { running: Set<number> }).running.size);
  await openTown(page, door, addresses.services, { mapName: null, showAllMaps: true });

  await button(page, 'Out and about').click();
  await button(page, 'Enable GPS').click(); // refused, which nobody is told
  await expect(button(page, 'Enable GPS')).toHaveAttribute('aria-pressed', 'true');
  await expect(widget(page).locator('.own-position')).toHaveCount(0);
  await button(page, 'Enable GPS').click();
  await expect.poll(watches).toBe(0);

  await context.grantPermissions(['geolocation']);
  await button(page, 'Enable GPS').click();
  await expect(widget(page).locator('.own-position')).toBeVisible();
  await page.goBack(); // to the maps
  await rows(page).getByRole('button').last().click();
  await expect(button(page, 'Disable GPS')).toBeVisible();
  await expect(widget(page).locator('.own-position')).toBeVisible();
  expect(await watches()).toBe(1);
  await page.goto('#/strandvik-guide/contact');
  await expect(widget(page)).toHaveCount(0);
  await expect.poll(watches).toBe(0);
});

test('a new place comes to where the visitor stands, or to what they looked at on the map', async ({
  page,
  context,
}) => {
  await page.goto('#/north-bay-sports/lifts');
  await expect(markers(page)).toHaveCount(4);
  await button(page, 'New place').click();
  const latitude = widget(page).getByRole('spinbutton', { name: 'Latitude' });
  await expect(latitude).toHaveValue(/^59\.33/);
  await button(page, 'Where the map was').click();
  await expect(latitude).toHaveValue(/^58\.3/);
  await button(page, 'Where I am').click();
  await expect(page.getByText('Your device does not tell where you are')).toBeVisible();
  await context.grantPermissions(['geolocation']);
  await button(page, 'Where I am').click();
  await expect(latitude).toHaveValue('58.3512');
});

test('whoever is not signed in fills in a place, signs in over the page and saves it once', async ({ page }) => {
  await page.goto('#/north-bay-sports/lifts');
  await expect(markers(page)).toHaveCount(4);
  await button(page, 'New place').click();
  await widget(page).getByRole('textbox', { name: 'Name' }).fill('Anna, by the bridge');
  const opened = page.waitForEvent('popup');
  await button(page, 'Sign in').click();
  await choosePerson(await opened, 'Elias Ek');
  await button(page, 'Save').click();
  await expect(page.getByText('The place has been created')).toBeVisible();
  await expect(markers(page)).toHaveCount(5);

  await button(page, 'Rows').click();
  const own = rows(page).filter({ hasText: 'Anna' });
  await own.getByRole('button', { name: 'Edit' }).click();
  await widget(page).getByRole('textbox', { name: 'Name' }).fill('Anna, at the station');
  await widget(page).getByRole('searchbox').fill('The');
  await expect(rows(page)).toHaveCount(4); // the one that is being changed stays
  await widget(page).getByRole('searchbox').fill('');
  await rows(page).filter({ hasText: 'The Bergs' }).getByRole('button', { name: 'Edit' }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Cancel' }).click(); // what was typed stays
  await button(page, 'Save').click();
  await expect(rows(page).filter({ hasText: 'Anna, at the station' })).toHaveCount(1);
  await expect(rows(page)).toHaveCount(5);
});
