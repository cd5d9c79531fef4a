import type { Page } from '@playwright/test';
import { type Addresses, type Door, expect, plugin, test } from './fixtures.ts';

// What years of editors leave behind: nothing of it may be lost because somebody mends a word.
const TEXT = [
  '<h2 id="tider" class="lead text-center" style="color: #123456; font-family: \'Archivo\', serif">Hours &amp; prices</h2>',
  '<p></p><p style="margin: 0 !important">&nbsp;</p>Loose <font color="#cc0000"><b>old</b></font> <i class="fa fa-leaf"></i>',
  '<div class="row"><div class="col-md-6" data-place="1"><pre>  two\n    lines</pre></div><div class="col-md-6"></div></div>',
  '<table class="prices" border="1" cellpadding="4" style="width: 100%"><caption>Kayaks</caption>',
  '<colgroup><col style="width: 70%"><col></colgroup><thead><tr><th scope="col" colspan="2">HERE</th></tr></thead>',
  '<tbody><tr><td rowspan="2" bgcolor="#eeeeee"><table><tbody><tr><td>14:00</td></tr></tbody></table></td><td></td></tr>',
  '<tr><td>1 &lt; 2</td></tr></tbody></table>',
  '<iframe src="https://video.example/1?a=1&amp;b=2" width="560" height="315" frameborder="0" allowfullscreen=""></iframe>',
  '<p><a href="#tider" target="_blank" title="a &quot;b&quot;">Up</a><img src="{services}pictures/cafe-icon.svg" alt="" width="40" style="float: right"><br></p>',
].join('\n');

/** An applet with one object that holds these widgets. Opens the object's content in the admin. */
async function openContent(
  page: Page,
  { admin }: Addresses,
  door: Door,
  widgets: readonly { selector: string; settings?: object }[],
  more: object = {},
): Promise<void> {
  const placed = widgets.map(({ selector, settings = {} }, index) => ({
    appletObjectWidgetGuid: `w-${index + 1}`,
    widget: { selector, name: selector, icon: 'fa-cube', defaultSettings: { viewModes: ['text', 'puff'] } },
    targetContainer: 'Container1',
    sortOrder: index + 1,
    settings: JSON.stringify(settings),
  }));
  const object = {
    appletObjectId: 901,
    appletObjectGuid: 'o-1',
    name: 'Home',
    url: 'home',
    layoutTemplateId: 11,
    widgets: placed,
    ...more,
  };
  const channels = ['Bar', 'Hall'].map((name) => ({ name, items: [] }));
  await door.put({
    applets: [
      {
        ...{
          appletGuid: 'a-1',
          subscriptionId: 1,
          name: 'Shop',
          url: 'shop',
          plugins: [{ plugin: plugin('objects', 'Objects') }],
        },
        ...{ objects: [object], chats: [{ name: 'Team' }, { name: 'Board' }], tvChannels: channels },
      },
    ],
  });
  await page.goto(`${admin}#/applets/a-1/objects/o-1/content`);
}
/** Opens a widget's panel by keyboard: an empty widget is too small to be hit. */
const edit = (page: Page, place: number) =>
  page
    .getByTitle('Edit')
    .nth(place - 1)
    .press('Enter');
const save = async (page: Page) => {
  await page.getByRole('button', { name: 'Close', exact: true }).click();
  await page.getByRole('button', { name: 'Save' }).click();
  await expect(page.getByText('The content has been saved')).toBeVisible();
};

test('changing a word in a text changes that word only', async ({ page, addresses, door, request, signInAs }) => {
  const content = TEXT.replace('{services}', addresses.services);
  const texts = [{ appletObjectTextGuid: 't-1', name: 'a', content }];
  await signInAs('astrid');
  await openContent(page, addresses, door, [{ selector: 'text-widget', settings: { textName: 'a' } }], { texts });
  await edit(page, 1);
  const editor = page.getByRole('textbox', { name: 'Text' });
  await expect(editor.locator('img')).toHaveJSProperty('complete', true);
  await editor.getByText('HERE').click();
  await page.keyboard.press('End');
  await expect(page.getByRole('button', { name: 'Save' })).toBeDisabled();
  await page.getByRole('button', { name: 'Close', exact: true }).click();
  await expect(page.getByRole('button', { name: 'Save' })).toBeDisabled(); // looking is no change

  await edit(page, 1);
  await editor.getByText('HERE').click();
  await page.keyboard.press('End');
  await page.keyboard.type(' & now');
  await expect(page.locator('.canvas th')).toHaveText('HERE & now');
  await save(page);
  const stored = await (await request.get(`${addresses.services}api/appletobjecttexts/o-1`)).json();
  expect(stored).toEqual([expect.objectContaining({ name: 'a', appletObjectTextGuid: 't-1' })]);
  expect(stored[0].content).toBe(content.replace('HERE', 'HERE &amp; now'));
  await page.goto(`${addresses.app}#/shop/home`);
  await expect(page.locator('section.text th')).toHaveText('HERE & now');
});

test('what is typed while a text is being saved is the next to be saved', async ({
  page,
  addresses,
  door,
  signInAs,
}) => {
  const texts = [{ name: 'a', content: '<p>Open</p>' }];
  await signInAs('astrid');
  await openContent(page, addresses, door, [{ selector: 'text-widget', settings: { textName: 'a' } }], { texts });
  const editor = page.getByRole('textbox', { name: 'Text' });
  await edit(page, 1);
  await editor.fill('Open from 10');
  await page.getByRole('button', { name: 'Close', exact: true }).click();
  let answer = () => {};
  const isAsked = new Promise<void>((asked) => {
    void page.route('**/api/appletobjecttexts**', async (route) => {
      if (route.request().method() === 'GET') return route.continue();
      asked();
      await new Promise<void>((resolve) => (answer = resolve));
      await route.continue();
    });
  });
  await page.getByRole('button', { name: 'Save' }).click();
  await isAsked;
  await edit(page, 1);
  await editor.fill('Open from 11');
  answer();
  await expect(page.getByText('The content has been saved')).toBeVisible();
  await expect(editor).toHaveText('Open from 11');
  await page.getByRole('button', { name: 'Close', exact: true }).click();
  await expect(page.getByRole('button', { name: 'Save' })).toBeEnabled();
});

test('a new text takes a table whole', async ({ page, addresses, door, signInAs }) => {
  await signInAs('astrid');
  await openContent(page, addresses, door, [{ selector: 'text-widget' }]);
  await edit(page, 1);
  await expect(page.getByRole('textbox', { name: 'Text' })).toBeVisible();
  await page.getByRole('button', { name: 'Insert table' }).click();
  await page.getByRole('gridcell', { name: '2 by 2' }).click();
  await expect(page.locator('.canvas td')).toHaveCount(4);
});

test("a picture's link leads to the site that was typed", async ({ page, addresses, door, signInAs }) => {
  const texts = [{ name: 'a', content: `<img src="${addresses.services}pictures/cafe-icon.svg" width="90">` }];
  await signInAs('astrid');
  await openContent(page, addresses, door, [{ selector: 'text-widget', settings: { textName: 'a' } }], { texts });
  await edit(page, 1);
  await page.locator('.jodit-wysiwyg img').dblclick();
  await page.locator('.jodit-dialog [class*=imageLink]').first().fill('www.example.com');
  await page.getByRole('button', { name: 'Apply' }).click();
  await expect(page.locator('.canvas').getByRole('link')).toHaveAttribute('href', 'http://www.example.com');
});

test("a page that is framed in a text can't take the admin's place while the text is edited", async ({
  page,
  addresses,
  door,
  signInAs,
}) => {
  const leave = `top.location = 'https://video.example/sign-in'`;
  const body = `<body onclick="${leave}" onkeydown="${leave}"><button>Play</button></body>`;
  await page.route('https://video.example/**', (route) => route.fulfill({ contentType: 'text/html', body }));
  const texts = [{ name: 'a', content: '<p>A film</p><iframe src="https://video.example/1"></iframe>' }];
  await signInAs('astrid');
  await openContent(page, addresses, door, [{ selector: 'text-widget', settings: { textName: 'a' } }], { texts });
  await edit(page, 1);
  const text = page.locator('.jodit-wysiwyg');
  await expect(text.frameLocator('iframe').getByText('Play')).toBeVisible();
  await text.locator('iframe').click({ force: true });
  await text.getByText('A film').click();
  await page.keyboard.press('Tab');
  await page.keyboard.press('a');
  await text.getByText('A film').click();
  await page.keyboard.type('New: ');
  await expect(page.locator('text')).toContainText('New: ');
});

test('each widget shows its new settings at once, and has them after a save', async ({
  page,
  addresses,
  door,
  signInAs,
}) => {
  const feeds = ['News', 'Jobs'].map((name) => ({ name, url: `https://${name}.example` }));
  await door.put({
    common: feeds.map(({ name, url }) => ({ url, items: [{ title: `${name} of today` }] })),
    appletobjectrssfeeds: feeds.map((feed) => ({ ...feed, appletObjectId: 901 })),
  });
  await signInAs('astrid');
  const selectors = ['text', 'divider', 'search', 'follow', 'rss-feeds', 'chat', 'tv-player'];
  const widgets = selectors.map((name) => ({ selector: `${name}-widget` }));
  await openContent(page, addresses, door, widgets);
  const canvas = page.locator('.canvas');

  await edit(page, 1);
  await expect(canvas.getByText('Enter your text here')).toBeVisible();
  await edit(page, 2);
  await page.getByLabel('Line width').fill('3');
  await page.getByTitle('Dashed').click();
  await page.getByLabel('Line color').fill('#f00');
  await page.getByLabel('Line color').press('Tab');
  await expect(canvas.getByRole('separator')).toHaveCSS('border', '3px dashed rgb(255, 0, 0)');
  await edit(page, 3);
  await page.getByLabel('View mode').selectOption('Puff');
  await page.getByLabel('Watermark').fill('Find a boat');
  await page.getByLabel('Allow free text search').check();
  await expect(canvas.getByRole('searchbox')).toHaveAttribute('placeholder', /Find a boat/);
  await edit(page, 4);
  const button = canvas.locator('follow button');
  await expect(button).toHaveText('Follow');
  await page.getByLabel('Stop follow text').fill('Leave us');
  await page.getByLabel('Layout').selectOption('full-vertical');
  await page.getByLabel('Simulate follow').check();
  await expect(button).toHaveText('Leave us');
  await expect(button).toHaveClass(/full-vertical/);
  await edit(page, 5);
  await expect(canvas.locator('.rss-feed')).toContainText('News of today');
  await page.getByLabel('RSS feed').selectOption('Jobs');
  await expect(canvas.locator('.rss-feed')).toContainText('Jobs of today');
  await edit(page, 6);
  await page.getByLabel('Chat', { exact: true }).selectOption('Board');
  await page.getByLabel('Show bot messages').uncheck();
  await edit(page, 7);
  await page.getByLabel('Hall').check();
  await page.getByLabel('Bar').check();
  await save(page);

  await page.reload();
  await expect(canvas.getByText('Enter your text here')).toBeVisible();
  await expect(button).toHaveText('Follow'); // the other face was for the canvas only
  await edit(page, 2);
  await expect(page.getByLabel('Line width')).toHaveValue('3px');
  await edit(page, 5);
  await expect(page.getByLabel('RSS feed')).toHaveValue('Jobs');
  await edit(page, 6);
  await expect(page.getByLabel('Chat', { exact: true })).toHaveValue('Board');
  await expect(page.getByLabel('Show bot messages')).not.toBeChecked();
  await edit(page, 7);
  await expect(page.getByLabel('Hall')).toBeChecked();
  await expect(page.getByRole('button', { name: 'Save' })).toBeDisabled();
});
