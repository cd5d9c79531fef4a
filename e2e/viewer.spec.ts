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
  await page.evaluate(() => (location.hash = '#/user')); // in the applet's frame, but none of its pages
  await expect(page).toHaveTitle('Shop');
  const requests = await door.requests();
  expect(requests.filter((request) => request.includes('api/applets/details/shop'))).toHaveLength(1);
});

test('an applet without a start object and a cover opens on the first page of its menu', async ({ page, door }) => {
  const objects = ['Bread', 'Cakes'].map((name, place) => ({ name, url: name.toLowerCase(), sortOrder: place + 1 }));
  await door.put({ applets: [{ name: 'Bakery', url: 'bakery', subscriptionId: 1, objects }] });
  await page.goto('#/');
  await page.goto('#/bakery');
  await expect(page).toHaveURL(/#\/bakery\/bread$/);
  await expect(page).toHaveTitle('Bread');
  await page.goBack();
  await expect(page).toHaveURL(/#\/$/);
});

test('an animated applet waits for the next object, and then changes them', async ({ page, door }) => {
  await page.emulateMedia({ reducedMotion: 'no-preference' });
  const objects = ['home', 'other', 'last'].map((url) => ({
    name: url,
    url,
    layoutTemplateId: 11,
    widgets: [textWidget('a')],
    texts: [text('a', `<h1>This is ${url}</h1>`)],
  }));
  const animation = 'slideInRight;slideOutLeft';
  await door.put({ applets: [{ name: 'Shop', url: 'shop', subscriptionId: 1, animation, objects }] });
  await page.goto('#/shop/home');
  const [home, other] = ['home', 'other'].map((name) => page.getByRole('heading', { name: `This is ${name}` }));
  await expect(page.locator('#first-page')).toHaveCount(0); // which any other address takes away at once
  await expect(home!).toBeInViewport();
  let answer = () => {};
  const isAsked = new Promise<void>((resolve) => (answer = resolve));
  await page.route('**/api/appletobjects/details/other**', async (route) => {
    await isAsked;
    await route.continue();
  });
  await page.evaluate(() => (location.hash = '#/shop/other'));
  await expect(page.locator('#other[aria-busy=true]')).toBeAttached();
  await expect(home!).toBeInViewport();
  answer();
  await expect(other!).toBeInViewport({ ratio: 1 });
  await expect(home!).not.toBeInViewport();
  await expect(home!).toBeHidden();

  // One that was left before it came doesn't name the page afterwards
  const late = Promise.withResolvers<void>();
  await page.route('**/api/appletobjects/details/home**', async (route) => {
    await late.promise;
    await route.continue();
  });
  await page.evaluate(() => (location.hash = '#/shop/home'));
  await expect(page.locator('#home[aria-busy=true]')).toBeAttached();
  await page.evaluate(() => (location.hash = '#/shop/last'));
  await expect(page.getByRole('heading', { name: 'This is last' })).toBeInViewport({ ratio: 1 });
  const answered = page.waitForResponse('**/api/appletobjects/details/home**');
  late.resolve();
  await answered;
  await expect(page.locator('applet-object-detail')).toHaveCount(1);
  await expect(page).toHaveTitle('last');
});

test('an object shows once its template is there: nothing of it moves', async ({ page, door }) => {
  const objects = [11, 13].map((layoutTemplateId) => ({
    name: `${layoutTemplateId}`,
    url: `${layoutTemplateId}`,
    layoutTemplateId,
    widgets: [textWidget('a')],
    texts: [text('a', `<h1>In ${layoutTemplateId}</h1>`)],
  }));
  await door.put({ applets: [{ name: 'Shop', url: 'shop', subscriptionId: 1, objects }] });
  await page.goto('#/shop/11');
  await expect(page.locator('#first-page')).toHaveCount(0);
  const [asked, late] = [Promise.withResolvers<void>(), Promise.withResolvers<void>()];
  await page.route('**/object3.css*', async (route) => {
    asked.resolve();
    await late.promise;
    await route.continue();
  });
  await page.evaluate(() => (location.hash = '#/shop/13'));
  await asked.promise;
  for (let frame = 0; frame < 3; frame++) await page.evaluate(() => new Promise(requestAnimationFrame));
  await expect(page.getByRole('heading', { name: 'In 13' })).toBeHidden();
  late.resolve();
  await expect(page.getByRole('heading', { name: 'In 13' })).toBeVisible();
});

test("an object's own background is that of the whole page", async ({ page, door }) => {
  const object = { name: 'Home', url: 'home', layoutTemplateId: 11, style: 'background-color: rgb(253, 230, 138)' };
  const objects = [{ ...object, widgets: [textWidget('a')], texts: [text('a', '<h1>Welcome</h1>')] }];
  await door.put({ applets: [{ name: 'Shop', url: 'shop', subscriptionId: 1, objects }] });
  await page.goto('#/shop/home');
  await expect(page.locator('#first-page')).toHaveCount(0);
  const view = page.locator('applet-object-detail');
  await expect(view).toHaveCSS('background-color', 'rgb(253, 230, 138)');
  expect(await view.boundingBox()).toEqual(await page.locator('#applet').boundingBox());
});

test('a name may hold what addresses use themselves, and a text may lead to places of its own', async ({
  page,
  addresses,
  door,
}) => {
  const content =
    '<p><a href="#/shop/menu%20(new)#prices">Prices</a> <a href="#hours">Hours</a> <a href="#">Up</a></p>' +
    '<p style="height: 90rem"></p><h2><a name="hours">Opening hours</a></h2><h2 id="prices">All prices</h2>';
  const shown = { layoutTemplateId: 11, texts: [text('a', content)], widgets: [textWidget('a')] };
  const objects = ['home', 'menu (new)'].map((url) => ({ name: url, url, ...shown }));
  await door.put({ applets: [{ name: 'Shop', url: 'shop', subscriptionId: 1, objects }] });
  const heading = (name: string) => page.getByRole('heading', { name });

  await page.goto(`${addresses.app}shop/home`);
  await page.getByRole('link', { name: 'Hours' }).click();
  await expect(heading('Opening hours')).toBeInViewport();
  await page.getByRole('link', { name: 'Up' }).click();
  await expect(heading('Opening hours')).not.toBeInViewport();
  await page.getByRole('link', { name: 'Prices' }).click();
  await expect(page).toHaveTitle('menu (new)');
  await expect(heading('All prices')).toBeInViewport();

  await page.goto('about:blank');
  await page.goto(`${addresses.app}shop/menu (new)#prices`); // as a code or a letter may name it
  await expect(heading('All prices')).toBeInViewport();
});

test("on an applet's own domain a page may be called like one", async ({ page, addresses, door }) => {
  const shown = { layoutTemplateId: 11, texts: [text('a', 'Soup')], widgets: [textWidget('a')] };
  const objects = [{ name: 'Menu', url: 'menu-2.0', ...shown }];
  const domain = { domain: 'shop.localhost', layoutTemplateId: 1 };
  await door.put({ applets: [{ name: 'Shop', url: 'shop', subscriptionId: 1, domain, objects }] });
  await page.goto(`${addresses.app.replace('localhost', 'shop.localhost')}#/menu-2.0`);
  await expect(page.getByText('Soup')).toBeVisible();
});

test('whoever goes back finds the page where they left it', async ({ page, addresses, door }) => {
  const domain = { domain: 'shop.localhost', layoutTemplateId: 1 };
  const widgets = [textWidget('a'), { ...textWidget('b'), widgetId: 3, settings: { viewMode: 'objects-text' } }];
  const home = { appletObjectId: 901, name: 'Home', url: 'home', layoutTemplateId: 11, widgets };
  const objects = [
    {
      ...home,
      texts: [text('a', '<p style="height: 90rem"></p>')],
      links: [{ linkType: 2, targetAppletObjectId: 902, name: 'More' }],
    },
    { appletObjectId: 902, name: 'More', url: 'more', layoutTemplateId: 11 },
  ];
  await door.put({
    applets: [{ name: 'Shop', url: 'shop', subscriptionId: 1, startAppletObjectId: 901, domain, objects }],
  });
  for (const start of [`${addresses.app}#/shop`, addresses.app.replace('localhost', 'shop.localhost')]) {
    await page.goto(start);
    const link = page.locator('links').getByRole('link', { name: 'More' });
    await link.click(); // it stands far down
    await expect(page).toHaveTitle('More');
    await expect.poll(() => page.evaluate(() => scrollY)).toBe(0);
    await page.goBack();
    await expect(link).toBeInViewport();

    // Also after another look at the next page, before this one was there again
    await page.goForward();
    await expect(page).toHaveTitle('More');
    const home = '**/api/appletobjects/details/home?*';
    const asked = page.waitForRequest(home);
    await page.route(home, () => {}); // on its way
    await page.goBack();
    await asked;
    await page.goForward();
    await page.unroute(home);
    await page.goBack();
    await expect(link).toBeInViewport();
  }
});
