import { expect, test } from './fixtures.ts';

const text = (name: string, content: string) => ({ name, content });
const textWidget = (textName: string, more = {}) => ({
  widgetId: 1,
  targetContainer: 'Container1',
  sortOrder: 1,
  settings: JSON.stringify({ textName }),
  ...more,
});

test('an applet opens on its start object, and other objects follow without loading the applet again', async ({
  page,
  door,
}) => {
  const { applets } = await door.put({
    applets: [
      {
        name: 'Shop',
        url: 'shop',
        subscriptionId: 1,
        language: 'sv-SE',
        startAppletObjectId: 901,
        primaryColor: '#fff8ee',
        objects: [
          {
            appletObjectId: 901,
            name: 'Home',
            url: 'home',
            layoutTemplateId: 11,
            texts: [text('a', '<h1>Welcome</h1><img src=x onerror="document.title=1">'), text('b', '<p>Second</p>')],
            widgets: [
              textWidget('b', { sortOrder: 2 }),
              textWidget('a', { settings: '{"textName":"a"}' }),
              { ...textWidget('a'), widgetId: 99, sortOrder: 0 },
              textWidget('b', { sortOrder: 3, settings: '{broken' }),
            ],
          },
          { name: 'Other', url: 'other', layoutTemplateId: 12, texts: [text('c', 'Here')], widgets: [textWidget('c')] },
        ],
      },
    ],
  });
  expect(applets).toHaveLength(1);
  await page.goto('#/shop');
  await expect(page.getByRole('heading', { name: 'Welcome' })).toBeVisible();
  await expect(page.locator('#Container1 > text')).toHaveText(['Welcome', 'Second', '']);
  await expect(page).toHaveTitle('Home');
  await page.evaluate(() => (location.hash = '#/shop/other'));
  await expect(page.getByText('Here')).toBeVisible();
  await expect(page).toHaveTitle('Other');
  const requests = await door.requests();
  expect(requests.filter((request) => request.includes('api/applets/details/shop'))).toHaveLength(1);
});
