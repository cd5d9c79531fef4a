import { expect, findApplet, press, save, test } from './fixtures.ts';

test.use({ timezoneId: 'Europe/Stockholm' });

test('a shop from nothing: goods, a boat by the hour and a planned evening are set up, ordered and found', async ({
  page,
  browser,
  addresses,
  signInAs,
}) => {
  const appletGuid = await findApplet(page, addresses, 'harbour-cafe');
  const applet = `${addresses.admin}#/applets/${appletGuid}`;
  const link = (name: string) => page.getByRole('link', { name, exact: true }).first().click();
  const fill = async (values: Record<string, string>) => {
    for (const [field, value] of Object.entries(values)) await page.getByLabel(field, { exact: true }).fill(value);
  };
  const choose = async (field: string, option: string) => {
    await page.getByRole('combobox', { name: field }).click();
    await page.getByRole('option', { name: option }).click();
  };
  const addArticle = async (name: string, price: string, type: 'Physical' | 'Service') => {
    await link('Articles');
    await press(page, 'New article');
    await fill({ Name: name, Price: price });
    await page.getByLabel(type).check();
    await save(page, 'The article has been created');
  };
  const connect = async (type: 'Planned' | 'Dynamic') => {
    await link('Resource connections');
    await press(page, 'New resource connection');
    await choose('Resource', 'Boathouse');
    await page.getByLabel(type).check();
    if (type === 'Dynamic') await page.getByLabel('Duration').fill('60');
    await save(page, 'The resource connection has been created');
  };

  await test.step('the shop, and what is booked there', async () => {
    await signInAs('astrid');
    await page.goto(`${applet}/shops`);
    await press(page, 'New shop');
    await fill({ Name: 'Boats', 'Order confirmation text': 'Order $orderNumber: $orderTotalPrice :-\n$orderItems' });
    await save(page, 'The shop has been created');
    await link('Resources');
    await press(page, 'New resource');
    await fill({ Name: 'Boathouse', 'Start time': '8', 'End time': '22' });
    await save(page, 'The resource has been created');
    await page.getByRole('link', { name: 'Boats' }).click();
  });

  await test.step('goods, free times by weekly rules, and one planned evening', async () => {
    await addArticle('Sponge', '19.9', 'Physical');
    await addArticle('Row boat', '100', 'Service');
    await connect('Dynamic');
    await link('Calendar rules');
    await page.getByTitle('Add rule').first().click();
    await save(page, 'The resource slot rules have been saved');
    await addArticle('Crayfish evening', '350', 'Service');
    await connect('Planned');
    await link('Calendar');
    await page.getByTitle('Next').click();
    await press(page, 'New event');
    await page.getByLabel('Bookable').check();
    const nextWeek = new Date(Date.now() + 7 * 24 * 3600_000).toLocaleDateString('sv');
    await fill({
      Name: 'August moon',
      'Start date': `${nextWeek} 19:00`,
      'End date': `${nextWeek} 21:00`,
      Capacity: '1',
    });
    await choose('Articles', 'Crayfish evening');
    await page.keyboard.press('Escape');
    await save(page, 'The resource slot has been created');
  });

  await test.step('the shop on a page', async () => {
    await page.goto(`${applet}/objects`);
    await press(page, 'New object');
    await fill({ Name: 'Boats' });
    await save(page, 'The object has been created');
    await link('Content');
    await page.locator('#WidgetsList').getByRole('button', { name: 'Shop' }).click();
    await page.getByLabel('Shop', { exact: true }).selectOption('Boats');
    await expect(page.locator('ecommerce-widget')).toContainText('Crayfish evening');
    await press(page, 'Close');
    await save(page, 'The content has been saved');
  });

  const phone = await browser.newPage({
    ...{ baseURL: addresses.app, viewport: { width: 390, height: 844 }, hasTouch: true },
    timezoneId: 'Europe/Stockholm',
  });
  const shop = phone.locator('ecommerce-widget');
  const tap = (name: string | RegExp) => shop.getByRole('button', { name }).first().tap();
  await test.step('a visitor orders one of each', async () => {
    await phone.goto('#/harbour-cafe/boats');
    for (const [article, take] of [
      ['Sponge', 'Buy'],
      ['Row boat', /^08:00-09:00/],
      ['Crayfish evening', /^\d\d:00-/],
    ] as const) {
      await tap(article);
      if (article !== 'Sponge') await tap('Next');
      await tap(take);
      await expect(shop.getByRole('button', { name: 'Checkout' })).toBeVisible();
      await tap('Back');
    }
    await tap('Shopping cart');
    await tap('Checkout');
    for (const [field, value] of Object.entries({ Name: 'Tove Palm', Email: 'tove@example.com', City: 'Strandvik' })) {
      await shop.getByLabel(field).fill(value);
    }
    await shop.getByLabel('Zip code').fill('612 30');
    await tap('Confirm order');
    await expect(shop.getByRole('status')).toContainText(/Order \d+: 469.9 :-/);
    await expect(shop.getByRole('status')).toContainText(/Crayfish evening \S+ 19:00-21:00/);
    await phone.close();
  });

  await test.step('the owner finds it, and takes out a line, whose place is free again', async () => {
    await page.goto(`${applet}/shops`);
    await link('Boats');
    await link('Orders');
    await page.getByRole('link', { name: /Tove Palm/ }).click();
    await link('Order items');
    await press(page, 'Rows');
    const line = page.getByRole('listitem').filter({ hasText: 'Crayfish evening' });
    await expect(line).toContainText('Event: August moon');
    await line.getByTitle('Delete').click();
    await press(page, 'OK');
    await expect(page.getByText('The order item has been deleted')).toBeVisible();
    await expect(line).toHaveCount(0);
    await link('Properties');
    await expect(page.getByText('119.9 :-')).toBeVisible();
    await page.getByRole('link', { name: 'Boats' }).click();
    await link('Resources');
    await link('Boathouse');
    await page.getByTitle('Next').click();
    await page.getByRole('button', { name: 'August moon' }).click();
    await expect(page.getByLabel('Reservations')).toHaveValue('0');
  });
});
