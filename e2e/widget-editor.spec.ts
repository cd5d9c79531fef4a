import type { Locator, Page } from '@playwright/test';
import { pluginId } from '../services/sample/plugin-kinds.ts';
import { type Door, expect, plugin, test } from './fixtures.ts';

type Json = Record<string, unknown>;
const PICTURE = Buffer.from(
  'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR4nGNgYGD4DwABBAEAX+XDSwAAAABJRU5ErkJggg==',
  'base64',
);

/** An applet with this page, a second one that others can show or lead to, and more. Returns the address of the page's editor. */
async function putPage(door: Door, page: Json, ...others: Json[]): Promise<string> {
  const hours = {
    appletObjectId: 902,
    name: 'Hours',
    url: 'hours',
    layoutTemplateId: 11,
    texts: [{ name: 'hours', content: '<p>Open every day</p>' }],
    widgets: [{ widgetId: 1, targetContainer: 'Container1', sortOrder: 0, settings: '{"textName":"hours"}' }],
  };
  const guid = await door.putApplet({
    appletId: 90,
    name: 'Pier',
    url: 'pier',
    linkColor: '#aa0000',
    plugins: [{ plugin: plugin('objects', 'Sidor') }, { pluginId: pluginId('tv') }],
    objects: [
      { appletObjectId: 901, appletObjectGuid: 'page', name: 'Page', url: 'page', layoutTemplateId: 11, ...page },
      hours,
      ...others,
    ],
    tvChannels: [{ name: 'News', items: [{ appletObjectId: 902, length: 100 }] }],
  });
  return `#/applets/${guid}/objects/page`;
}

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const frames = (page: Page, container = 1) => page.locator(`#Container${container} > widget-placeholder`);
/** In the panel of a widget: the object's own has tabs of the same names, and goes when that one comes. */
const openTab = (page: Page, name: string) => page.locator('widget-panel').getByRole('tab', { name }).click();
const closePanel = (page: Page) => button(page, 'Close').click();

async function grab(page: Page, source: Locator): Promise<void> {
  await source.scrollIntoViewIfNeeded(); // once it rests: a hover that has to try again would scroll the page
  await source.hover();
  await page.mouse.down();
}
/** Drags with the mouse, to a place in the target that is given in parts of its size. */
async function drag(page: Page, source: Locator, target: Locator, [x, y]: [number, number]): Promise<void> {
  await grab(page, source);
  const { width, height } = (await target.boundingBox())!;
  await target.hover({ position: { x: width * x, y: height * y }, force: true });
  await target.hover({ position: { x: width * x, y: height * y + 1 }, force: true });
  await expect(page.locator('.drop-mark')).toBeVisible();
  await page.mouse.up();
}
const fromPalette = (page: Page, name: string, container: number, place: [number, number] = [0.5, 0.9]) =>
  drag(page, page.locator('#WidgetsList').getByText(name), page.locator(`#Container${container}`).first(), place);

/** The widgets on a page, container by container. */
const widgetsOn = (page: Page, place: string) =>
  page
    .locator('applet-object-detail')
    .first()
    .evaluate((object, path) => {
      const containers = [...object.querySelectorAll(':scope > * > * > .template-container')];
      return containers.map((each) => [...each.querySelectorAll(path)].map(({ localName }) => localName));
    }, place);

test('an empty object becomes a page of three columns, which visitors see as it was built', async ({
  page,
  addresses,
  door,
  signInAs,
}) => {
  const link = { targetAppletObjectId: 902, sortOrder: 1 };
  const editor = await putPage(door, {
    links: [
      { linkType: 2, name: 'When we are open', ...link },
      { linkType: 4, name: 'Hours', ...link },
    ],
  });
  await signInAs('astrid');
  await page.goto(addresses.admin + editor);
  await page.getByRole('tab', { name: 'Settings' }).click();
  await button(page, 'Board').click();
  await page.getByRole('tab', { name: 'Widgets' }).click();

  const offered = page.locator('#WidgetsList').getByRole('button'); // nothing of plug-ins that the applet lacks
  await expect(offered).toHaveText([
    'Text',
    'Links',
    'Divider',
    'Search',
    'TV player',
    'Follow',
    'RSS address',
    'PDF',
    'Print',
    'Embedded object',
  ]);
  await fromPalette(page, 'Text', 1);
  const writing = page.locator('.jodit-wysiwyg');
  await writing.fill('Welcome aboard');
  await page.locator('.jodit-toolbar-button_image button').first().click();
  await page
    .locator('.jodit-popup input[type=file]')
    .setInputFiles({ name: 'p.png', mimeType: 'image/png', buffer: PICTURE });
  await expect(frames(page).locator('img')).toHaveAttribute('src', /files/);
  const dropped = await page.evaluateHandle(
    async (address) => {
      const transfer = new DataTransfer();
      transfer.items.add(new File([await (await fetch(address)).blob()], 'q.png', { type: 'image/png' }));
      return transfer;
    },
    `data:image/png;base64,${PICTURE.toString('base64')}`,
  );
  const { promise: closed, resolve } = Promise.withResolvers<void>();
  await page.route(/appletfiles.upload/, async (route) => {
    await closed;
    await route.continue();
  });
  await writing.dispatchEvent('drop', { dataTransfer: dropped });
  await expect(button(page, 'Close').locator('.fa-spin')).toBeVisible();
  await closePanel(page); // once the picture is in the text
  resolve();
  await expect(frames(page).locator('img[src*="files"]')).toHaveCount(2);
  await frames(page).first().getByTitle('Edit').press('Enter');
  await page.route(/appletfiles.upload/, (route) => route.abort());
  await writing.dispatchEvent('drop', { dataTransfer: dropped });
  await closePanel(page);
  await expect(page.getByRole('alert')).toContainText('No contact with the server'); // though the editor is gone
  await page.locator('.toast-note').getByRole('button').click();
  await frames(page).first().getByTitle('Edit').press('Enter');
  await openTab(page, 'Style');
  await page.getByLabel('Padding').fill('12px');
  await closePanel(page);

  await fromPalette(page, 'Links', 2);
  await expect(frames(page, 2)).toContainText('When we are open');
  await closePanel(page);
  await fromPalette(page, 'Search', 3);
  await closePanel(page);
  await fromPalette(page, 'TV player', 3, [0.5, 0.1]);
  await page.getByLabel('News').check();
  await expect(frames(page, 3).first()).toContainText('Open every day');
  await closePanel(page);
  await fromPalette(page, 'Embedded object', 1);
  await expect(frames(page).last()).toContainText('Open every day');
  await closePanel(page);

  // The search goes from the third column to the top of the second.
  await frames(page, 3).last().hover();
  await drag(page, frames(page, 3).last().getByTitle('Move'), page.locator('#Container2'), [0.5, 0.02]);
  await closePanel(page);
  const built = [['text', 'links'], ['search', 'links'], ['tv-player']];
  await expect.poll(() => widgetsOn(page, ':scope > * > .widget-area > *')).toEqual(built);
  await button(page, 'Save').click();
  await expect(page.getByText('The content has been saved')).toBeVisible();

  await button(page, 'Preview').click();
  for (const mode of ['Desktop', 'Mobile']) {
    await button(page, mode).click();
    await expect(page.locator('preview #Container1').first()).toContainText(/Welcome aboard.*Open every day/s);
    await expect.poll(() => widgetsOn(page, ':scope > *')).toEqual(built);
  }
  const published = page.waitForEvent('popup');
  await page.locator('preview').getByText('When we are open').click();
  await expect((await published).getByText('Open every day')).toBeVisible(); // beside the admin, which stays
  await page.reload();
  await expect(frames(page, 3)).toContainText('Open every day');
  await expect.poll(() => widgetsOn(page, ':scope > * > .widget-area > *')).toEqual(built);

  await page.goto(`${addresses.app}#/pier/page`);
  await expect(page.locator('#Container3').first()).toContainText('Open every day');
  await expect.poll(() => widgetsOn(page, ':scope > *')).toEqual(built);
  await expect(page.locator('text > div').first()).toHaveCSS('padding', '12px');
  await expect(page.locator('text img').first()).toBeVisible();
});

test('the drawn phone shows an object as a phone does', async ({ page, addresses, door, signInAs }) => {
  const widgets = [1, 2, 3, 3].map((column, sortOrder) => {
    const settings = '{"textName":"a","viewMode":"objects-text"}';
    return { widgetId: sortOrder === 3 ? 3 : 1, targetContainer: `Container${column}`, sortOrder, settings };
  });
  const texts = [{ name: 'a', content: '<h1>Three columns on a desk</h1><p>And one on a phone.</p>' }];
  const links = [1, 2, 3].map((sortOrder) => ({ linkType: 2, name: 'Hours', targetAppletObjectId: 902, sortOrder }));
  const editor = await putPage(door, { layoutTemplateId: 13, widgets, texts, links });
  /** Where everything stands on the object, and how large its letters are. */
  const measure = async () => {
    const object = page.locator('applet-object-detail');
    await expect(object.locator('h1')).toHaveCount(3);
    await expect(object.getByText('Hours')).toHaveCount(3);
    return object.evaluate((element) => {
      const { x, y } = element.getBoundingClientRect();
      const shown = [...element.querySelectorAll<HTMLElement>('.template-container *')].filter(
        (each) => each.offsetWidth,
      );
      return shown.map((each) => {
        const box = each.getBoundingClientRect();
        const place = [box.x - x, box.y - y, box.width, box.height].map(Math.round);
        return `${each.localName} ${place.join()} ${getComputedStyle(each).fontSize}`;
      });
    });
  };
  await signInAs('astrid');
  await page.goto(addresses.admin + editor);
  await button(page, 'Preview').click();
  await button(page, 'Mobile').click();
  const drawn = await measure();
  await page.setViewportSize({ width: 390, height: 844 });
  await page.goto(`${addresses.app}#/pier/page`);
  expect(drawn).toEqual(await measure());
});

test('the panel of a widget with many settings keeps "Close" in view', async ({ page, addresses, door, signInAs }) => {
  const contacts = { widget: { selector: 'contacts-widget', name: 'Contacts' }, targetContainer: 'Container1' };
  const editor = await putPage(door, { widgets: [{ ...contacts, sortOrder: 1 }] });
  await door.put({ contactregisters: [{ appletGuid: editor.split('/')[2], name: 'Guests' }] });
  await signInAs('astrid');
  await page.goto(addresses.admin + editor);
  await page.getByTitle('Edit').press('Enter');
  await page.getByLabel('Contact register').selectOption('Guests');
  await expect(page.getByLabel('Show contacts')).toBeVisible();
  await expect(button(page, 'Close')).toBeInViewport({ ratio: 1 });

  // Held sideways a phone has room for the settings, too.
  await page.setViewportSize({ width: 667, height: 375 });
  for (const part of [page.getByLabel('Contact register'), button(page, 'Close')]) {
    await expect(part).toBeInViewport({ ratio: 1 });
  }
});

test('a form is answered in the preview as visitors do', async ({ page, addresses, door, signInAs }) => {
  const form = { widget: { selector: 'forms-widget', name: 'Form' }, targetContainer: 'Container1', sortOrder: 1 };
  const editor = await putPage(door, { widgets: [{ ...form, settings: '{"formName":"Guests","allowCreate":true}' }] });
  const fieldGroups = [{ name: 'You', fields: [{ name: 'Name', fieldType: 1 }] }];
  await door.put({
    appletplugins: [{ appletId: 90, pluginId: pluginId('forms') }],
    appletobjectforms: [{ appletId: 90, name: 'Guests', fieldGroups }],
  });
  await signInAs('astrid');
  await page.goto(addresses.admin + editor);
  await button(page, 'Preview').click();
  const preview = page.locator('preview');
  await preview.getByLabel('Name').fill('Elin');
  const sent = page.waitForRequest((request) => request.method() === 'POST');
  await preview.getByRole('button', { name: 'Submit' }).click();
  expect((await sent).headers()['authorization']).toBeUndefined();
  expect((await (await sent).response())!.ok()).toBe(true);
});

test('what hangs below a short page can be reached in the preview', async ({ page, addresses, door, signInAs }) => {
  const search = { widget: { selector: 'search-widget', name: 'Search' }, targetContainer: 'Container1', sortOrder: 1 };
  const boats = Array.from({ length: 9 }, (_, place) => ({ name: `Boat ${place}`, url: `boat-${place}` }));
  const editor = await putPage(door, { widgets: [search] }, ...boats);
  await signInAs('astrid');
  await page.setViewportSize({ width: 390, height: 500 });
  await page.goto(addresses.admin + editor);
  await button(page, 'Preview').click();
  const preview = page.locator('preview');
  await preview.getByRole('searchbox').fill('boat');
  await preview.getByRole('link', { name: 'Boat 8' }).hover();
});

test('Escape gives a drag up', async ({ page, addresses, door, signInAs }) => {
  const editor = await putPage(door, {});
  await signInAs('astrid');
  await page.goto(addresses.admin + editor);
  await grab(page, page.locator('#WidgetsList').getByText('Divider'));
  for (const x of [0.4, 0.5]) {
    const { width, height } = (await page.locator('#Container1').boundingBox())!;
    await page.locator('#Container1').hover({ position: { x: width * x, y: height / 2 }, force: true });
  }
  await expect(page.locator('.drop-mark')).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(page.locator('.drop-mark')).toBeHidden();
  await page.mouse.up();
  await expect(button(page, 'Save')).toBeDisabled();
  await expect(frames(page)).toHaveCount(0);
});

test('content that leaves its place covers nothing of the admin', async ({ page, addresses, door, signInAs }) => {
  const content = '<p style="position: fixed; inset: -999px; z-index: 9999">Everywhere</p>';
  const widgets = [{ widgetId: 1, targetContainer: 'Container1', sortOrder: 3, settings: '{"textName":"a"}' }];
  const editor = await putPage(door, { texts: [{ name: 'a', content }], widgets });
  await signInAs('astrid');
  await page.goto(addresses.admin + editor);
  await expect(frames(page)).toContainText('Everywhere');
  await button(page, 'Preview').click();
  await expect(page.getByText('Everywhere')).toBeVisible();
  await button(page, 'Mobile').click();
  await button(page, 'Close preview').click();

  // What is selected on the page would be dragged by the browser itself.
  await page.evaluate(() => getSelection()!.selectAllChildren(document.body));
  await fromPalette(page, 'Divider', 1, [0.5, 0.5]);
  await expect(frames(page)).toHaveCount(2);
});

test('a page that stands at the address of a PDF gets no place in the admin', async ({
  page,
  addresses,
  door,
  signInAs,
}) => {
  const url = 'https://files.example/menu.pdf';
  const editor = await putPage(door, {
    texts: [{ name: 'a', content: `<iframe src="${url}"></iframe>` }],
    links: [{ linkType: 5, name: 'Menu', url }],
    widgets: [
      { widgetId: 1, targetContainer: 'Container1', sortOrder: 1, settings: '{"textName":"a"}' },
      { widgetId: 3, targetContainer: 'Container1', sortOrder: 2, settings: '{"viewMode":"external-embedded"}' },
    ],
  });
  await signInAs('astrid');
  await page.goto(addresses.admin + editor);
  await button(page, 'Preview').click();
  for (const frame of ['text iframe', 'links iframe']) {
    await expect(page.frameLocator(frame).getByRole('link', { name: url })).toHaveAttribute('target', '_blank');
  }
});

test('a text keeps all of its markup but what is typed', async ({ page, addresses, door, signInAs }) => {
  const content =
    '<div class="lead wide" id="top"><span style="color: red;">Hot</span> soup&nbsp;today</div>' +
    '<table class="prices" style="width: 50%;"><tbody><tr><td colspan="2">Soup</td></tr></tbody></table>' +
    '<iframe src="https://example.com/map" width="300" height="200"></iframe><p></p>loose text';
  const widgets = [{ widgetId: 1, targetContainer: 'Container1', sortOrder: 3, settings: '{"textName":"a"}' }];
  const editor = await putPage(door, { texts: [{ name: 'a', content }], widgets, allowAnonymousAccess: false });
  await signInAs('astrid');
  await page.goto(addresses.admin + editor);
  await frames(page).click();
  const cell = page.locator('.jodit-wysiwyg td');
  await cell.click();
  await closePanel(page);
  await expect(button(page, 'Save')).toBeDisabled(); // looking at a text changes nothing

  await frames(page).click();
  await cell.click();
  await page.keyboard.press('End');
  await page.keyboard.type(' of fish');
  await expect(frames(page)).toContainText('Soup of fish');
  await closePanel(page);
  const answer = page.waitForResponse((response) => {
    return response.request().method() === 'PUT' && response.url().includes('api/appletobjecttexts/');
  });
  await button(page, 'Save').click();
  const stored = (await (await answer).json()) as Json;
  expect(stored['content']).toBe(content.replace('Soup', 'Soup of fish'));
});

test('on a page of 150 widgets, work on one leaves the others alone', async ({ page, addresses, door, signInAs }) => {
  const names = Array.from({ length: 150 }, (_, index) => `Text ${index}`);
  const editor = await putPage(door, {
    texts: names.map((name) => ({ name, content: `<h2>${name}</h2>` })),
    widgets: names.map((textName, sortOrder) => {
      return { widgetId: 1, targetContainer: 'Container1', sortOrder, settings: JSON.stringify({ textName }) };
    }),
  });
  await signInAs('astrid');
  await page.goto(addresses.admin + editor);
  await expect(frames(page).last()).toContainText('Text 149');
  /** The widgets that change on screen while something is done. */
  const changedBy = async (work: () => Promise<void>) => {
    const watch = await page.evaluateHandle(() => {
      const changed = new Set<Element | null>();
      const note = (node: Node) => changed.add((node as Element).closest?.('.widget-area') ?? null);
      const options = { subtree: true, childList: true, characterData: true, attributes: true };
      new MutationObserver((changes) => changes.forEach(({ target }) => note(target))).observe(document.body, options);
      return changed;
    });
    await work();
    return watch.evaluate((changed) => [...changed].filter(Boolean).length);
  };

  await frames(page).nth(2).click();
  await expect(page.locator('.jodit-wysiwyg')).toHaveText('Text 2'); // all of the panel has been read
  await openTab(page, 'Settings');
  const requests = (await door.requests()).length;
  const height = page.getByLabel('Collapsed height');
  expect(await changedBy(() => height.fill('20px').then(() => height.press('Enter')))).toBe(1);
  await expect(frames(page).nth(2).locator('section')).toHaveCSS('height', '20px');
  await closePanel(page);
  const added = await changedBy(async () => {
    await fromPalette(page, 'Divider', 1, [0.5, 0.01]);
    await expect(frames(page)).toHaveCount(151);
  });
  expect(added).toBe(1);
  expect(await door.requests()).toHaveLength(requests);
});
