import type { Locator, Page } from '@playwright/test';
import { type Addresses, type Door, expect, plugin, test } from './fixtures.ts';

type Json = Record<string, unknown>;
const RIGHTS = ['create', 'edit', 'delete'] as const;

/** An applet with both plug-ins, and one map or drawing. Returns the address of the plug-in's pages. */
async function putMap(door: Door, { admin }: Addresses, map: Json = {}, memberRights: Json = {}): Promise<string> {
  const memberPermissions = [{ subscriptionMemberId: 2, read: true, ...memberRights }];
  const plugins = ['Maps', 'Drawings', 'Objects'].map((name) => ({
    plugin: plugin(name.toLowerCase(), name),
    memberPermissions,
  }));
  const widget = { selector: 'places-widget', name: 'Map', icon: 'fa-map' };
  const widgets = [{ widget, targetContainer: 'Container1', sortOrder: 1, settings: '{"widgetMode":"maps"}' }];
  const objects = [{ appletObjectGuid: 'page', name: 'Around', url: 'around', layoutTemplateId: 11, widgets }];
  await door.put({
    applets: [{ appletGuid: 'a-1', subscriptionId: 1, name: 'Pier', url: 'pier', memberPermissions, plugins, objects }],
    maps: [{ mapId: 900, mapGuid: 'm-1', appletGuid: 'a-1', name: 'Harbour', mapType: 2, ...map }],
  });
  return `${admin}#/applets/a-1/${map['mapType'] === 1 ? 'drawings' : 'maps'}`;
}
const place = (name: string, latitude: number, longitude: number, more: Json = {}): Json => ({
  mapId: 900,
  name,
  latitude,
  longitude,
  ...more,
});
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const markers = (page: Page) => page.locator('.map-marker:not([hidden])');
const lines = (page: Page) => page.locator('.map-line');
/** Once the map is there: before that nothing hears a press. */
const ground = (page: Page) => page.locator('.map-ground.leaflet-container');
/** In the open menu of types. */
const type = (page: Page, name: string) => page.locator('.filter-panel label', { hasText: name });

/** Presses points of the map, given in parts of its size; the last one twice. */
async function draw(page: Page, ...points: (readonly [number, number])[]): Promise<void> {
  await button(page, 'Draw a line').click();
  const { width, height } = (await ground(page).boundingBox())!;
  for (const [index, [x, y]] of points.entries()) {
    const position = { x: width * x, y: height * y };
    await (index < points.length - 1 ? ground(page).click({ position }) : ground(page).dblclick({ position }));
  }
}
const storedLines = async (page: Page, { services }: Addresses): Promise<unknown> => {
  const map = await (await page.request.get(`${services}places/api/maps/details/m-1`)).json();
  return JSON.parse(map.polylines ?? '[]').map((line: Json) => line['placeType']);
};

test('a member makes a map with types, places and a line, and puts it on a page', async ({
  page,
  addresses,
  door,
  signInAs,
}) => {
  await signInAs('astrid');
  const url = await putMap(door, addresses);
  await page.goto(url);
  await button(page, 'New map').click();
  await page.getByLabel('Name').fill('Town');
  await button(page, 'Save').click();
  await expect(page.getByText('The map has been created')).toBeVisible();

  await button(page, 'Settings').click();
  await page.getByRole('link', { name: 'Place types' }).click();
  const types = { Bath: 'fa-life-ring', Play: 'fa-child', Path: 'fa-map-signs', Letters: 'fa-envelope-o' };
  for (const [name, icon] of Object.entries(types)) {
    await button(page, 'New place type').click();
    await page.getByLabel('Name').fill(name);
    await expect(button(page, 'Save')).toBeDisabled();
    await page.getByLabel('Map marker').click();
    await page.getByPlaceholder('Search').fill(icon);
    await page.getByRole('dialog').getByTitle(icon, { exact: true }).click();
    await button(page, 'Save').click();
    await expect(page.getByRole('link', { name, exact: true })).toBeVisible();
  }

  await page.getByRole('link', { name: 'Town', exact: true }).click();
  await ground(page).dblclick({ position: { x: 300, y: 300 } });
  await page.getByLabel('Name').fill('Harbour bath');
  await expect(page.getByLabel('Latitude')).not.toHaveValue(/^59\.33/);
  await page.getByLabel('Type of place').click();
  await page.getByRole('option', { name: 'Letters' }).click();
  await button(page, 'Save').click();
  await expect(page.getByText('The place has been created')).toBeVisible();
  await expect(markers(page)).toHaveCount(1);
  // The point went along with that one place only.
  await button(page, 'New place').click();
  await expect(page.getByLabel('Latitude')).toHaveValue(/^59\.33/);
  await page.getByLabel('Latitude').fill('');
  await expect(page.getByText('Required field')).toBeVisible();
  await page.getByLabel('Latitude').fill('58.35');
  await page.getByLabel('Name').fill('Square');
  await button(page, 'Save').click();
  await expect(markers(page)).toHaveCount(2);

  await button(page, 'Draw a line').click();
  await ground(page).click({ position: { x: 200, y: 300 } });
  await page.goBack();
  await page.getByRole('dialog', { name: 'lose unsaved changes' }).getByRole('button', { name: 'Cancel' }).click();
  await button(page, 'Cancel').click();
  await draw(page, [0.3, 0.6], [0.5, 0.7], [0.6, 0.5]);
  await page.getByRole('combobox', { name: 'Choose place type' }).selectOption('Path');
  const sent = page.waitForResponse((answer) => !!answer.request().postData()?.includes('Path'));
  await button(page, 'OK').click();
  await sent;
  await page.reload();
  await expect(lines(page)).toHaveCount(1);
  await expect(markers(page)).toHaveCount(2);
  const maps = await (await page.request.get(`${addresses.services}places/api/maps/a-1?mapType=2`)).json();
  const { mapGuid } = maps.find(({ name }: Json) => name === 'Town');
  const stored = await (await page.request.get(`${addresses.services}places/api/placetypes/${mapGuid}`)).json();
  expect(stored.at(-1)).toMatchObject({ mapMarker: 'fa-envelope-o|f003', color: '#000' });

  await page.goto(`${addresses.admin}#/applets/a-1/objects/page/content`);
  await page.getByTitle('Edit', { exact: true }).first().press('Enter');
  await page.getByLabel('Map', { exact: true }).selectOption('Town');
  await expect(markers(page)).toHaveCount(2);
  await page.getByLabel('Default map type').selectOption('Satellite');
  await expect(button(page, 'Satellite')).toHaveAttribute('aria-pressed', 'true');
  await page.getByLabel('Use GPS').check();
  await expect(button(page, 'Enable GPS')).toBeVisible();
  await page.getByLabel('Fullscreen').uncheck();
  await expect(button(page, 'Full screen')).toHaveCount(0);
  await page.getByLabel('Search text').fill('Where to?');
  await expect(page.getByPlaceholder('Where to?')).toBeVisible();
  await page.getByLabel('Allow create place').check();
  await expect(button(page, 'New place')).toBeVisible();
});

test('places stay where they are on a drawing, and never leave it', async ({ page, addresses, door, signInAs }) => {
  await signInAs('astrid');
  const url = await putMap(door, addresses);
  await page.goto(url.replace('maps', 'drawings'));
  await button(page, 'New drawing').click();
  await page.getByLabel('Name').fill('Piers');
  await expect(button(page, 'Save')).toBeDisabled();
  const choosing = page.waitForEvent('filechooser');
  await button(page, 'Choose image').click();
  await (await choosing).setFiles('services/pictures/cafe-phone-menu.png');
  await button(page, 'Save').click();
  await expect(page.getByText('The drawing has been created')).toBeVisible();

  const picture = page.locator('.leaflet-image-layer');
  await expect(picture).toHaveJSProperty('complete', true);
  const shape = async () => {
    const { width, height } = (await picture.boundingBox())!;
    return width / height;
  };
  const [width, height] = await picture.evaluate((image: HTMLImageElement) => [
    image.naturalWidth,
    image.naturalHeight,
  ]);
  expect(await shape()).toBeCloseTo(width! / height!, 1);
  /** Where on the picture the marker stands, in parts of its size. */
  const standing = async (marker: Locator) => {
    const [mark, box] = [(await marker.boundingBox())!, (await picture.boundingBox())!];
    return [(mark.x + mark.width / 2 - box.x) / box.width, (mark.y + mark.height / 2 - box.y) / box.height];
  };
  const isAt = ([x, y]: number[], [toX, toY]: number[]) => Math.hypot(x! - toX!, y! - toY!) < 0.02;

  const box = (await picture.boundingBox())!;
  await page.mouse.dblclick(box.x + box.width * 0.25, box.y + box.height * 0.75);
  await page.getByLabel('Name').fill('Berth');
  await expect(page.getByLabel('Latitude')).toHaveCount(0);
  await expect(markers(page)).toBeVisible();
  await expect.poll(async () => isAt(await standing(markers(page)), [0.25, 0.75])).toBe(true);
  // Beside the picture there is no place to put it.
  const [from, frame] = [(await markers(page).boundingBox())!, (await picture.boundingBox())!];
  await page.mouse.move(from.x + from.width / 2, from.y + from.height / 2);
  await page.mouse.down();
  await page.mouse.move(frame.x - 20, from.y, { steps: 5 });
  await page.mouse.up();
  await expect.poll(async () => isAt(await standing(markers(page)), [0.25, 0.75])).toBe(true);
  // The keyboard brings it as far as the mouse does.
  const [startX, startY] = await standing(markers(page));
  for (const key of ['ArrowRight', 'ArrowRight', 'ArrowUp']) await markers(page).press(key);
  const moved = [startX! + 20 / frame.width, startY! - 10 / frame.height];
  await expect.poll(async () => isAt(await standing(markers(page)), moved)).toBe(true);
  for (let press = 0; press < 60; press++) await markers(page).press('ArrowLeft');
  await expect.poll(async () => (await standing(markers(page)))[0]).toBeGreaterThan(0);
  await markers(page).press('ArrowRight');
  const end = await standing(markers(page));
  await button(page, 'Save').click();
  await expect(page.getByText('The place has been created')).toBeVisible();
  await page.reload();
  await expect(markers(page)).toHaveCount(1);
  await expect.poll(async () => isAt(await standing(markers(page)), end)).toBe(true);
});

test('three changes of lines on a slow connection end in the last state', async ({
  page,
  addresses,
  door,
  signInAs,
}) => {
  await signInAs('astrid');
  const url = await putMap(door, addresses);
  await door.put({ placetypes: [{ mapId: 900, name: 'Path', color: '#00f', mapMarker: 'fa-map-signs|f277' }] });
  let open = 0;
  let most = 0;
  const changed = Promise.withResolvers<void>();
  await page.route('**/polylines', async (route) => {
    most = Math.max(most, ++open);
    await changed.promise;
    await route.continue();
    open--;
  });
  await page.goto(`${url}/m-1/places`);
  await draw(page, [0.3, 0.3], [0.6, 0.5]);
  await page.getByRole('combobox', { name: 'Choose place type' }).selectOption('Path');
  await button(page, 'OK').click();
  await draw(page, [0.3, 0.6], [0.6, 0.8]);
  await button(page, 'Cancel').click();
  await expect(lines(page)).toHaveCount(2);
  // Leaving waits until all is stored.
  await page.getByRole('link', { name: 'Maps', exact: true }).click();
  changed.resolve();
  await expect(button(page, 'New map')).toBeVisible();
  expect(await storedLines(page, addresses)).toEqual(['Path', null]);
  expect(most).toBe(1);

  await page.getByRole('link', { name: 'Harbour' }).click();
  await page.locator('.map-line-edge').first().click();
  await page.getByRole('button', { name: 'Ta bort' }).click();
  await button(page, 'OK').click();
  await expect(lines(page)).toHaveCount(1);
  await expect.poll(() => storedLines(page, addresses)).toEqual([null]);
  // Saving the map's name leaves the lines alone.
  await button(page, 'Settings').click();
  await page.getByLabel('Name').fill('Quay');
  await button(page, 'Save').click();
  await expect(page.getByText('The map has been saved')).toBeVisible();
  expect(await storedLines(page, addresses)).toEqual([null]);
});

test('two windows draw on one map, and keep each other’s lines', async ({
  page,
  context,
  addresses,
  door,
  signInAs,
}) => {
  await signInAs('astrid');
  const known = [{ latLngs: [0.2, 0.24].map((point) => ({ lat: 58 + point, lng: 11 + point })), placeType: 'Known' }];
  const url = await putMap(door, addresses, { polylines: JSON.stringify(known) });
  await door.put({ placetypes: [{ mapId: 900, name: 'Path', color: '#00f', mapMarker: 'fa-map-signs|f277' }] });
  const other = await context.newPage();
  for (const window of [page, other]) {
    await window.goto(`${url}/m-1/places`);
    await expect(lines(window)).toHaveCount(1);
  }
  await page.bringToFront();
  await page.locator('.map-line-edge').click();
  await page.getByRole('button', { name: 'Ta bort' }).click();
  await button(page, 'OK').click();
  await draw(page, [0.3, 0.3], [0.6, 0.3]);
  await page.getByRole('combobox', { name: 'Choose place type' }).selectOption('Path');
  await button(page, 'OK').click();
  await expect.poll(() => storedLines(page, addresses)).toEqual(['Path']);

  await other.bringToFront();
  await draw(other, [0.3, 0.7], [0.6, 0.7]);
  await button(other, 'Cancel').click();
  await expect(lines(other)).toHaveCount(2);
  await expect.poll(() => storedLines(page, addresses)).toEqual([null, 'Path']);
});

test('types, "Standard" and the search choose together what shows', async ({ page, addresses, door, signInAs }) => {
  await signInAs('astrid');
  const line = (placeType: string | null, lat: number) => ({
    latLngs: [11.2, 11.24].map((lng) => ({ lat, lng })),
    placeType,
  });
  // The type of the last line has been given another name.
  const polylines = JSON.stringify([line('Bath', 58.34), line(null, 58.35), line('Before', 58.36)]);
  const url = await putMap(door, addresses, { polylines });
  await door.put({
    placetypes: [{ placeTypeId: 900, mapId: 900, name: 'Bath', color: '#00f', mapMarker: 'fa-life-ring|f1cd' }],
    places: [
      place('Bathing jetty', 58.34, 11.2, { placeTypeId: 900 }),
      place('Sauna', 58.35, 11.22, { placeTypeId: 900 }),
      place('Bakery', 58.36, 11.24),
    ],
  });
  await page.goto(`${url}/m-1/places`);
  await expect(lines(page)).toHaveCount(3);
  await button(page, 'Types of places').click();
  await type(page, 'Standard').click();
  await expect(markers(page)).toHaveCount(2);
  await expect(lines(page)).toHaveCount(1);
  await page.getByPlaceholder('Search').fill('ba');
  await expect(markers(page)).toHaveCount(1);
  await expect(lines(page)).toHaveCount(1);
  await button(page, 'Cards').click();
  await expect(page.getByRole('listitem').filter({ hasText: 'Bathing jetty' })).toHaveCount(1);
  await expect(page.getByRole('listitem').filter({ hasText: 'Bakery' })).toHaveCount(0);
  await button(page, 'Types of places').click();
  await type(page, 'Bath').click();
  await expect(page.getByText('Nothing fits the search or filter')).toBeVisible();
  // A new line is seen, of whatever type it becomes.
  await page.keyboard.press('Escape');
  await button(page, 'Map').click();
  await expect(lines(page)).toHaveCount(0);
  await draw(page, [0.3, 0.6], [0.6, 0.5]);
  await page.getByRole('combobox', { name: 'Choose place type' }).selectOption('Bath');
  await button(page, 'OK').click();
  await expect(lines(page)).toHaveCount(4);
});

test('each right on maps frees what it names, and no more', async ({ page, addresses, door, signInAs }) => {
  await signInAs('omar');
  for (const missing of [...RIGHTS, 'read'] as const) {
    await door.reset();
    const rights = Object.fromEntries(['read', ...RIGHTS].map((right) => [right, right !== missing]));
    const polylines = JSON.stringify([{ latLngs: [11.2, 11.24].map((lng) => ({ lat: 58.34, lng })), placeType: null }]);
    const url = await putMap(door, addresses, { polylines }, rights);
    await door.put({ places: [place('Jetty', 58.35, 11.22, { placeGuid: 'p-1' })] });
    await page.goto('about:blank'); // the rights that the program knows are those of a moment ago
    await page.goto(url);
    if (missing === 'read') {
      await expect(page.getByRole('link', { name: 'Harbour' })).toHaveCount(0);
      continue;
    }
    await expect(button(page, 'New map')).toBeEnabled({ enabled: missing !== 'create' });
    await expect(button(page, 'Copy')).toBeEnabled({ enabled: missing !== 'create' });
    await expect(button(page, 'Delete')).toBeEnabled({ enabled: missing !== 'delete' });
    await page.getByRole('link', { name: 'Harbour' }).click();
    await expect(button(page, 'New place')).toBeEnabled({ enabled: missing !== 'create' });
    await expect(button(page, 'Draw a line')).toHaveCount(missing === 'edit' ? 0 : 1);
    await markers(page).click();
    const notice = page.getByText('You are missing permission to edit this place.');
    await expect(page.getByLabel('Name')).toHaveValue('Jetty');
    await expect(notice).toBeVisible({ visible: missing === 'edit' });
  }
});

test('1,000 places and 200 lines show, narrow and are found without a pause', async ({
  page,
  addresses,
  door,
  signInAs,
}) => {
  await signInAs('astrid');
  const at = (index: number) => [58.3 + (index % 40) / 400, 11.1 + Math.floor(index / 40) / 100] as const;
  const polylines = Array.from({ length: 200 }, (_, index) => ({
    latLngs: [0, 1, 2, 3].map((step) => ({ lat: at(index * 5)[0] + step / 900, lng: at(index * 5)[1] + step / 400 })),
    placeType: index % 2 ? 'Bath' : null,
  }));
  const url = await putMap(door, addresses, { polylines: JSON.stringify(polylines) });
  await door.put({
    placetypes: [{ placeTypeId: 900, mapId: 900, name: 'Bath', color: '#00f', mapMarker: 'fa-life-ring|f1cd' }],
    places: Array.from({ length: 1000 }, (_, index) =>
      place(`Place ${index}`, ...at(index), { placeTypeId: index % 2 ? 900 : null }),
    ),
  });
  // What the page itself works, however busy the machine is.
  const meter = await page.context().newCDPSession(page);
  await meter.send('Performance.enable', { timeDomain: 'threadTicks' });
  const worked = async () => {
    const { metrics } = await meter.send('Performance.getMetrics');
    return metrics.find(({ name }) => name === 'TaskDuration')!.value;
  };
  const expectEase = async (change: () => Promise<unknown>, shown: Locator, count: number) => {
    const before = await worked();
    await change();
    await expect(shown).toHaveCount(count);
    expect((await worked()) - before).toBeLessThan(1); // a second: many times what it takes on a desk
  };
  const search = page.getByPlaceholder('Search');
  const rows = page.getByRole('listitem').filter({ hasText: 'Place' });

  await page.goto(url); // signing in takes a while of its own
  await page.getByRole('link', { name: 'Harbour' }).click();
  await expect(markers(page)).toHaveCount(1000);
  await button(page, 'Types of places').click();
  await expectEase(() => type(page, 'Standard').click(), markers(page), 500);
  await expect(lines(page)).toHaveCount(100);
  await expectEase(() => search.fill('Place 99'), markers(page), 6);
  await button(page, 'Rows').click();
  await expect(rows).toHaveCount(6);
  await expectEase(() => search.fill('Place 9'), rows, 56);
  await search.fill('');
  await expect(rows).toHaveCount(500);
});
