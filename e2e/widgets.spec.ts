import type { Page } from '@playwright/test';
import { type Door, expect, findApplet, test } from './fixtures.ts';

type Json = Record<string, unknown>;

const widget = (selector: string, settings: unknown = {}, more: Json = {}): Json => ({
  widget: { selector, name: selector, icon: 'fa-cube' },
  targetContainer: 'Container1',
  sortOrder: 1,
  settings: JSON.stringify(settings),
  ...more,
});
const text = (content: string): Json => ({
  texts: [{ name: 'a', content }],
  widgets: [widget('text-widget', { textName: 'a' })],
});

/** An applet whose start object holds these widgets; the others have the ids 902 and up. */
async function putApplet(door: Door, start: Json, ...others: Json[]): Promise<void> {
  const objects = [{ name: 'Home', url: 'home', ...start }, ...others];
  const numbered = objects.map((object, index) => ({ appletObjectId: 901 + index, layoutTemplateId: 11, ...object }));
  const applet = { appletId: 90, name: 'Shop', url: 'shop', subscriptionId: 1, startAppletObjectId: 901 };
  await door.put({ applets: [{ ...applet, objects: numbered }] });
}
const open = (page: Page, route = 'shop') => page.goto(`#/${route}`);

test('widgets stand in their containers in order, whatever the settings of one of them hold', async ({
  page,
  door,
}) => {
  const odd = { viewMode: 5, linkName: {}, layout: null, tvChannelNames: 7, rssFeedUrl: [], collapsedHeight: true };
  const selectors = ['links', 'tv-player', 'rss-feed', 'search', 'divider', 'follow', 'pdf', 'print'];
  await putApplet(door, {
    layoutTemplateId: 12,
    texts: [{ name: 'a', content: 'First' }, { name: 'b', content: 'Last' }], // prettier-ignore
    widgets: [
      widget('text-widget', { textName: 'b' }, { sortOrder: 9 }),
      ...selectors.map((name, index) => widget(`${name}-widget`, odd, { sortOrder: 2 + index / 10 })),
      widget('media-widget', {}, { sortOrder: 0 }),
      widget('text-widget', { textName: 'a' }),
      widget('search-widget', {}, { targetContainer: 'Container2' }),
    ],
  });
  await open(page);
  await expect(page.locator('#Container1')).toContainText(/First.*Save as PDF.*Print.*Last/s);
  await expect(page.locator('#Container2').getByRole('searchbox')).toBeVisible();
});

test('a page downloads no widget that it does not show', async ({ page, door }) => {
  const scripts: Promise<string>[] = [];
  page.on('response', (response) => {
    if (response.url().includes('.js')) scripts.push(response.text());
  });
  await putApplet(door, text('Only a text'));
  await open(page);
  await expect(page.getByText('Only a text')).toBeVisible();
  const code = (await Promise.all(scripts)).join();
  expect(code).toContain('expand-collapse-container');
  for (const mark of ['tv-player-items', 'search-result', 'fa-external-link', 'rss-title', 'fa-print', 'snapdom']) {
    expect(code).not.toContain(mark);
  }
});

test('stored and outside HTML runs no script, and a long text opens', async ({ page, door }) => {
  const trap = '<img src="x" onerror="document.title=\'trap\'"><a href="javascript:document.title=\'trap\'">go</a>';
  const item = { title: `<b>News</b>${trap}`, description: trap, link: 'javascript:void 0', author: 'Me' };
  await door.put({ common: [{ url: 'https://example.com/?a=1&b=2', items: [item] }] });
  await putApplet(door, {
    texts: [{ name: 'a', content: `<p style="color: red">Long</p>${trap}` }],
    widgets: [
      widget('text-widget', { textName: 'a', collapsedHeight: '10px' }),
      widget('rss-feed-widget', { rssFeedUrl: 'https://example.com/?a=1&b=2' }, { sortOrder: 2 }),
    ],
  });
  await open(page);
  await expect(page.locator('.rss-title b')).toHaveText('News');
  await expect(page.locator('.rss-link')).toHaveCount(0);
  const section = page.locator('section.text');
  await expect(section).toHaveCSS('height', '10px');
  await page.getByRole('button', { name: 'Show all' }).click();
  await expect(section).not.toHaveCSS('height', '10px');
  await expect(section.locator('p')).toHaveAttribute('style', /red/);
  for (const link of await page.getByText('go', { exact: true }).all()) await link.click();
  await expect(page).toHaveTitle('Home');
});

test('what a member puts into a frame leads nobody away, and a feed brings no frames', async ({ page, door }) => {
  const frame = '<iframe src="https://film.example/1" allow="camera; autoplay" allowfullscreen></iframe>';
  const body = '<a href="https://elsewhere.example" target="_top">Free coffee</a>';
  await page.route('https://film.example/**', (route) => route.fulfill({ contentType: 'text/html', body }));
  const url = 'https://example.com/feed';
  await door.put({ common: [{ url, items: [{ title: 'News', description: `Read ${frame}` }] }] });
  await putApplet(door, {
    texts: [{ name: 'a', content: frame }],
    links: [{ linkType: 5, name: 'Page', url: 'https://film.example/2' }],
    widgets: [
      widget('text-widget', { textName: 'a' }),
      widget('links-widget', { viewMode: 'external-embedded' }, { sortOrder: 2 }),
      widget('rss-feed-widget', { rssFeedUrl: url }, { sortOrder: 3 }),
    ],
  });
  await open(page);
  await expect(page.getByText('Read')).toBeVisible();
  await expect(page.locator('#Container1 iframe')).toHaveCount(2);
  for (const shown of ['text iframe', 'links iframe']) {
    const refused = page.waitForEvent('console', (message) => message.text().includes('sandboxed'));
    await page.frameLocator(shown).getByRole('link', { name: 'Free coffee' }).click();
    await refused;
  }
  await expect(page.locator('text iframe')).toHaveAttribute('allow', 'autoplay');
});

test('links lead where they may, and objects that are gone leave their place empty', async ({ page, door }) => {
  const link = (linkType: number, name: string, sortOrder: number, more: Json) => ({
    linkType,
    name,
    sortOrder,
    ...more,
  });
  await putApplet(
    door,
    {
      links: [
        link(3, 'Third', 3, { url: 'https://example.com/3' }),
        link(3, 'Trap', 2, { url: ' javascript:alert(1)' }),
        link(3, 'First', 1, { url: 'mailto:a@example.com' }),
        link(4, 'Second', 2, { targetAppletObjectId: 902 }),
        link(4, 'Itself', 0, { targetAppletObjectId: 901 }),
        link(4, 'Private', 1, { targetAppletObjectId: 903 }),
        link(4, 'First', 1, { targetAppletObjectId: 904 }),
        link(2, 'Read more', 1, { targetAppletObjectId: 904 }),
      ],
      widgets: [
        widget('links-widget', { viewMode: 'external-text' }),
        widget('links-widget', { viewMode: 'objects-embedded' }, { sortOrder: 2 }),
        widget('links-widget', { viewMode: 'objects-text' }, { sortOrder: 3 }),
      ],
    },
    { name: 'B', url: 'b', ...text('Embedded B') },
    { name: 'Private', url: 'private', ...text('Secret') },
    { name: 'A', url: 'a', ...text('Embedded A') },
  );
  // Taken off between the list of links and the object itself
  await page.route('**/api/appletobjects/details/private?*', (route) => route.fulfill({ status: 403, body: '{}' }));
  await open(page);
  await expect(page.locator('.links.external .btn')).toHaveText(['First', 'Third']);
  await expect(page.locator('.embedded-object section')).toHaveText(['Embedded A', 'Embedded B']);
  await expect(page).toHaveTitle('Home');
  await page.getByRole('link', { name: 'Read more' }).click();
  await expect(page).toHaveTitle('A');
});

test("links to another applet's page lead there, in the widget and in the menu", async ({ page, door }) => {
  const jetty = { appletObjectId: 911, name: 'Jetty', url: 'jetty', layoutTemplateId: 11, ...text('Mind the gap') };
  await door.put({ applets: [{ appletId: 91, subscriptionId: 1, name: 'Pier', url: 'pier', objects: [jetty] }] });
  await putApplet(door, {
    links: [{ linkType: 2, name: 'To the jetty', targetAppletObjectId: 911 }],
    widgets: [widget('links-widget', { viewMode: 'objects-text' })],
  });
  await door.put({ appletportals: [{ appletId: 90, publishOnWeb: true, webLayoutTemplateId: 1 }] }); // with a menu
  await open(page);
  await page.getByRole('navigation').getByRole('button', { name: 'Home' }).click();
  const links = page.getByRole('link', { name: 'To the jetty' });
  await expect(links).toHaveCount(2);
  for (const link of await links.all()) await expect(link).toHaveAttribute('href', '#/pier/jetty');
  await links.last().click();
  await expect(page.getByText('Mind the gap')).toBeVisible();
});

test('a widget whose record is gone shows nothing, though there are others of its kind', async ({
  page,
  addresses,
  door,
}) => {
  const cafe = await findApplet(page, addresses, 'harbour-cafe'); // it has a record of every kind
  const { appletId } = await (await page.request.get(`${addresses.services}api/applets/details/${cafe}`)).json();
  const widgets = Object.entries({
    'chat-widget': { chatName: 'Gone' },
    'calendar-widget': { calendarNames: ['Gone'] },
    'ecommerce-widget': { shopName: 'Gone' },
    'forms-widget': { formName: 'Gone' },
    'forms-report-widget': { formName: 'Gone', reportName: 'Gone' },
    'contacts-widget': { contactRegisterName: 'Gone' },
    'places-widget': { mapName: 'Gone' },
    'tv-player-widget': { tvChannelNames: ['Gone'] },
    'rss-feeds-widget': { rssFeedName: 'Gone' },
    'rss-feed-widget': { rssFeedUrl: 'https://example.com/gone' },
    'files-widget': { viewMode: 'image', fileName: 'gone.png' },
    'text-widget': { textName: 'a' },
  }).map(([selector, settings], sortOrder) => widget(selector, settings, { sortOrder }));
  const texts = [{ name: 'a', content: 'The end' }];
  await door.put({ appletobjects: [{ appletId, name: 'Trial', url: 'trial', layoutTemplateId: 11, texts, widgets }] });
  await page.goto('#/harbour-cafe/trial');
  await expect(page.getByText('The end')).toBeVisible();
  await page.waitForLoadState('networkidle');
  const place = page.locator('#Container1');
  await expect(place).toHaveText('The end', { useInnerText: true });
  await expect(place.getByRole('button')).toHaveCount(0);
  await expect(page.locator('.toast-note')).toHaveCount(0);
});

test('the search shows what belongs to the last term, and the keyboard reaches it', async ({ page, door }) => {
  await putApplet(
    door,
    { widgets: [widget('search-widget')] },
    { name: 'Soup & bread', url: 'soup' },
    { name: 'Soap', url: 'soap' },
  );
  const late = Promise.withResolvers<void>();
  await page.route('**/api/appletobjects/shop?searchTerm=soa*', async (route) => {
    await late.promise;
    await route.continue();
  });
  await open(page);
  const field = page.getByRole('searchbox');
  const first = page.waitForRequest(/searchTerm=soa/);
  await field.click(); // until the page can be pressed, its fields hear no keys
  await field.pressSequentially('soa');
  const request = await first;
  await field.fill('soup & b');
  const results = page.locator('.search-result a');
  await expect(results).toHaveText(['Soup & bread']);
  late.resolve();
  await request.response(); // none, if it was given up
  await expect(results).toHaveText(['Soup & bread']);
  await field.fill('salt');
  await expect(page.getByText('Nothing found')).toBeVisible();
  await field.fill('soup & b');
  await expect(results).toHaveText(['Soup & bread']);
  await page.keyboard.press('Tab');
  await page.keyboard.press('Enter');
  await expect(page).toHaveTitle('Soup & bread');
  expect(await door.requests()).toContainEqual(
    expect.stringContaining('searchTerm=soup%20%26%20b&useFreeTextSearch=false'),
  );
});

test('a TV player repeats its objects, each for its time, and skips what it may not show', async ({ page, door }) => {
  await page.clock.install();
  await putApplet(
    door,
    { widgets: [widget('tv-player-widget', { tvChannelNames: ['Gone', 'Window & door'] })] },
    { name: 'A', url: 'a', ...text('Channel A') },
    { name: 'Gone', url: 'gone', isPublished: false, ...text('Secret') },
    { name: 'B', url: 'b', tags: 'x,y', ...text('Channel B') },
  );
  const items = [
    { appletObjectId: 902, length: 20, transition: 1, sortOrder: 1 },
    { appletObjectId: 903, length: 20, transition: 1, sortOrder: 2 },
    { tags: 'y', length: 30, transition: 9, sortOrder: 3 },
  ];
  await door.put({ applettvchannels: [{ appletId: 90, name: 'Window & door', items }] });
  await open(page);
  const [a, b] = [page.getByText('Channel A'), page.getByText('Channel B')];
  await expect(a).toBeVisible();
  await expect(b).toBeAttached(); // with the clock nothing more would arrive
  await expect(b).toBeHidden();
  await expect(page.locator('.tv-channel-item-object')).toHaveCount(3);
  await page.clock.pauseAt(await page.evaluate(() => Date.now() + 100));
  await page.clock.runFor(21_000);
  await expect(b).toBeVisible();
  await page.clock.runFor(1000);
  await expect(a).toBeHidden();
  await page.clock.runFor(30_000);
  await expect(a).toBeVisible();
  await expect(page).toHaveTitle('Home');
});

test('the object is saved as a PDF, and a failure says so', async ({ page, door }) => {
  const towns = '<td>Municipality</td>'.repeat(30);
  await putApplet(door, { ...text(`<p>On paper</p><table><tr>${towns}</tr></table>`), name: 'Price list' });
  await door.put({ appletobjectwidgets: [{ ...widget('pdf-widget'), appletObjectId: 901, sortOrder: 2 }] });
  await open(page);
  const button = page.getByRole('button', { name: 'Save as PDF' });
  const [file] = await Promise.all([page.waitForEvent('download'), button.click()]);
  expect(file.suggestedFilename()).toBe('Price list.pdf');
  const bytes = Buffer.concat(await (await file.createReadStream()).toArray());
  expect(bytes.subarray(0, 8).toString()).toBe('%PDF-1.4');
  // What scrolls on screen is whole on paper, where everything is drawn twice as fine.
  const [, drawn] = /\/Width (\d+)/.exec(bytes.toString('latin1'))!;
  const needed = await page.locator('table').evaluate((table) => table.scrollWidth);
  expect(Number(drawn) / 2).toBeGreaterThan(needed);
  await page.evaluate(() => (HTMLCanvasElement.prototype.toBlob = (done) => done(null)));
  await button.click();
  await expect(page.getByRole('alert')).toHaveText('The PDF could not be made');
  await expect(page.locator('applet-object-detail')).not.toHaveAttribute('style');
  await expect(button).not.toHaveAttribute('aria-busy', 'true');
});

test('only the object is printed, on white', async ({ page, door }) => {
  await putApplet(door, text('On paper'));
  await door.put({ appletobjectwidgets: [{ ...widget('print-widget'), appletObjectId: 901, sortOrder: 2 }] });
  await open(page);
  await page.evaluate(() => (window.print = () => undefined)); // the dialog stays open
  await page.getByRole('button', { name: 'Print' }).click();
  await expect(page.getByRole('navigation').first()).toBeVisible();
  await page.emulateMedia({ media: 'print' });
  await expect(page.getByText('On paper')).toBeVisible();
  await expect(page.getByRole('navigation').first()).toBeHidden();
  await page.evaluate(() => dispatchEvent(new Event('afterprint')));
  await expect(page.locator('.on-paper')).toHaveCount(0);
});
