import { readFile } from 'node:fs/promises';
import type { FileChooser, Page } from '@playwright/test';
import decodeQR from 'qr/decode.js';
import { type Addresses, expect, save, test } from './fixtures.ts';

/** The sample applet's guid, and that of its page "i-dag". */
async function lotsen(page: Page, { services }: Addresses) {
  const read = async (path: string) => (await page.request.get(`${services}api/${path}`)).json();
  const { appletGuid } = await read('applets/details/lotsen');
  const { appletObjectGuid } = await read('appletobjects/details/i-dag?appletUrl=lotsen');
  return { applet: `#/applets/${appletGuid}`, object: `#/applets/${appletGuid}/objects/${appletObjectGuid}` };
}

/** Starts the phone app that a person has installed. */
async function startPhone(page: Page, { phone }: Addresses, appId: string): Promise<void> {
  await page.addInitScript((text) => localStorage.setItem('simulated-phone', text), JSON.stringify({ appId }));
  await page.goto(phone);
  await expect(page.locator('.splash-screen')).toHaveCount(0);
}
const inPhone = (appId: string) => async (page: Page, addresses: Addresses, path: string) => {
  await startPhone(page, addresses, appId);
  await page.goto(`${addresses.phone}#/lotsen/${path}`);
};
const PORTAL = 'com.example.velko';
const unpublished = /Unpublished|Inte publicerat/;

for (const { channel, plugin = channel, place = 0, opens } of [
  {
    channel: 'web portal',
    plugin: 'portal',
    opens: (page: Page, { app }: Addresses, path: string) => page.goto(`${app}#/lotsen/${path}`),
  },
  { channel: 'app portal', plugin: 'portal', place: 1, opens: inPhone(PORTAL) },
  {
    channel: 'domain',
    opens: (page: Page, { app }: Addresses, path: string) =>
      page.goto(`${app.replace('localhost', 'lotsen.localhost')}#/${path}`),
  },
  {
    channel: 'qr',
    opens: async (page: Page, addresses: Addresses, path: string) => {
      await startPhone(page, addresses, PORTAL);
      await page.getByRole('link', { name: 'QR-reader', exact: true }).click();
      await page.getByLabel('Code before the camera').fill(`${addresses.app}lotsen/${path}`);
      await page.getByRole('button', { name: 'Scan' }).click();
    },
  },
  { channel: 'ios', opens: inPhone('com.example.ios.cafe') },
  { channel: 'android', opens: inPhone('com.example.cafe') },
]) {
  test(`${channel}: readers get the layout that was chosen for it, and no page that was taken away`, async ({
    page,
    context,
    addresses,
    signInAs,
  }) => {
    await signInAs('astrid');
    const { applet, object } = await lotsen(page, addresses);
    const admin = await context.newPage();
    await admin.goto(`${addresses.admin}${applet}/publishing/publishing-${plugin}`);
    await admin.getByRole('combobox', { name: 'Layout template' }).nth(place).click();
    await admin.getByRole('option', { name: 'Poster' }).click();
    await save(admin, 'settings has been saved');

    await opens(page, addresses, 'i-dag');
    await expect(page.locator('link[href*="applet5.css"]')).toBeAttached();
    await expect(page.getByRole('heading', { name: 'Lunch på kajen' })).toBeVisible();

    await admin.goto(`${addresses.admin}${object}/publishing-${plugin}`);
    await expect(admin.locator('.crumbs')).toContainText('I dag'); // the applet's own page has such switches, too
    await admin.getByRole('switch', { name: 'Publish' }).nth(place).uncheck();
    await save(admin, 'settings has been saved');
    await page.goto('about:blank');
    await opens(page, addresses, 'i-dag');
    await expect(page.getByRole('heading', { name: unpublished })).toBeVisible();
    await page.goto('about:blank');
    await opens(page, addresses, 'hitta-hit');
    await expect(page.getByRole('heading', { name: 'Hitta hit' })).toBeVisible();
    await expect(page.getByRole('link', { name: 'I dag' })).toHaveCount(0);
  });
}

test('a page is gone outside its publishing period', async ({ page, context, addresses, signInAs }) => {
  await signInAs('astrid');
  const { object } = await lotsen(page, addresses);
  const admin = await context.newPage();
  await admin.goto(`${addresses.admin}${object}/publishing-general`);
  for (const [end, heading] of [
    ['2026-06-01 12:00', unpublished],
    ['2099-06-01 12:00', 'Lunch på kajen'],
  ] as const) {
    await admin.getByLabel('End date').fill(end);
    await admin.keyboard.press('Tab');
    await save(admin, 'The publishing settings has been saved');
    await page.goto('about:blank');
    await page.goto(`${addresses.app}#/lotsen/i-dag`);
    await expect(page.getByRole('heading', { name: heading })).toBeVisible();
  }
  await admin.getByLabel('Start date').fill('');
  await admin.keyboard.press('Tab');
  await expect(admin.getByRole('button', { name: 'Save' })).toBeDisabled();
});

test('a domain typed in the admin shows the applet at its root, and "Open applet" leads there', async ({
  page,
  context,
  addresses,
  signInAs,
}) => {
  await signInAs('astrid');
  const { applet } = await lotsen(page, addresses);
  await page.goto(`${addresses.admin}${applet}/publishing/publishing-domain`);
  await page.getByLabel('Domain').fill('https://båthuset.localhost/');
  await save(page, 'The domain settings has been saved');
  await page.getByRole('button', { name: 'Actions' }).click();
  const opened = context.waitForEvent('page');
  await page.getByRole('link', { name: 'Open applet' }).click();
  const home = addresses.app.replace('localhost', 'xn--bthuset-exa.localhost'); // as browsers write it
  await expect(await opened).toHaveURL(new RegExp(`^${home}`));
  await expect((await opened).getByRole('link', { name: 'Hitta hit' }).first()).toHaveAttribute('href', '#/hitta-hit');
});

test('on a phone a channel that is opened shows what it holds', async ({ page, addresses, signInAs }) => {
  await page.setViewportSize({ width: 390, height: 844 });
  await signInAs('astrid');
  const { applet } = await lotsen(page, addresses);
  await page.goto(`${addresses.admin}${applet}/publishing`);
  await page.getByRole('button', { name: 'Facebook' }).click();
  await expect(page.getByRole('link', { name: 'General' }).last()).toBeInViewport({ ratio: 1 });
});

test('the code for the wall opens what it was made for', async ({ page, addresses, signInAs }) => {
  await signInAs('astrid');
  const { applet, object } = await lotsen(page, addresses);
  for (const [screen, text, heading] of [
    [`${applet}/publishing/publishing-qr`, 'lotsen', undefined],
    [`${object}/publishing-qr`, 'lotsen/i-dag', 'Lunch på kajen'],
  ] as const) {
    await page.goto(`${addresses.admin}${screen}`);
    const coming = page.waitForEvent('download');
    await page.getByTitle('Download QR-code').click();
    const download = await coming;
    expect(download.suggestedFilename()).toBe('qr_lotsen.png');
    const picture = (await readFile(await download.path())).toString('base64');
    const pixels = await page.evaluate(async (base64) => {
      const file = await (await fetch(`data:image/png;base64,${base64}`)).blob();
      const bitmap = await createImageBitmap(file);
      const { width, height } = bitmap;
      const pen = new OffscreenCanvas(width, height).getContext('2d')!;
      pen.drawImage(bitmap, 0, 0);
      return { width, height, data: [...pen.getImageData(0, 0, width, height).data] };
    }, picture);
    expect(pixels.width).toBe(400);
    const address = decodeQR({ ...pixels, data: Uint8Array.from(pixels.data) });
    expect(address).toBe(addresses.app + text);
    await page.goto(address);
    await expect(page.getByRole('link', { name: 'Hitta hit' }).first()).toBeVisible();
    if (heading) await expect(page.getByRole('heading', { name: heading })).toBeVisible();
  }
});

test("a store's pictures are kept, and its answer alone says how far the app has come", async ({
  page,
  addresses,
  signInAs,
}) => {
  await signInAs('astrid');
  const { applet } = await lotsen(page, addresses);
  await page.goto(`${addresses.admin}${applet}/publishing/publishing-ios`);
  const slot = (caption: string) => page.getByRole('figure').filter({ hasText: caption, visible: true }).first();
  const upload = async (caption: string, file: Parameters<FileChooser['setFiles']>[0]) => {
    const chooser = page.waitForEvent('filechooser');
    await slot(caption).getByRole('button').click();
    await (await chooser).setFiles(file);
  };
  await upload('29 x 29 px', 'services/pictures/cafe-icon.svg');
  await expect(page.getByText('The file "cafe-icon.svg" is invalid. Allowed file types are .png.')).toBeVisible();
  await upload('29 x 29 px', 'services/pictures/cafe-phone-menu.png');
  await expect(slot('29 x 29 px').locator('img')).toBeVisible();
  // Films are larger than pictures may be.
  await upload('.mp4', { name: 'tour.mp4', mimeType: 'video/mp4', buffer: Buffer.alloc(6 * 2 ** 20) });
  await expect(slot('.mp4').locator('video')).toBeAttached();
  await expect(page.getByText('Prepare submission')).toBeVisible();
  await page.getByRole('button', { name: 'Submit to App Store' }).click();
  await expect(page.getByText('The iOS settings has been saved')).toBeVisible();

  await page.reload();
  await expect(page.getByText('Submitted')).toBeVisible();
  const picture = slot('29 x 29 px').locator('img');
  await expect(picture).toHaveJSProperty('naturalWidth', 414);
  await expect(page.getByRole('button', { name: 'Submit to App Store' })).toBeDisabled();
  await page.getByLabel('Subtitle').fill('Lunch by the sea');
  await page.getByRole('link', { name: 'Applets' }).click();
  await page.getByRole('button', { name: 'Cancel' }).click(); // a listing is much to lose
  await expect(page.getByLabel('Subtitle')).toHaveValue('Lunch by the sea');
});

test('who lacks the right reads so, and still has what was typed', async ({ page, addresses, door, signInAs }) => {
  const plugin = {
    pluginId: 99,
    name: 'Domain',
    icon: 'fa-at',
    selector: 'publishing-domain',
    url: 'publishing-domain',
  };
  const omar = { subscriptionMemberId: 2, read: true };
  const plugins = [{ pluginId: 99, memberPermissions: [omar] }];
  await door.put({
    plugins: [{ ...plugin, isForApplet: true, isForObject: true, sortOrder: 1 }],
    applets: [{ appletGuid: 'quay', name: 'Quay', url: 'quay', subscriptionId: 1, memberPermissions: [omar], plugins }],
  });
  await signInAs('omar');
  await page.goto(`${addresses.admin}#/applets/quay/publishing`);
  await page.getByLabel('Domain').fill('quay.localhost');
  await page.getByRole('button', { name: 'Save' }).click();
  await expect(page.getByText('You have no right to do this')).toBeVisible();
  await expect(page.getByLabel('Domain')).toHaveValue('quay.localhost');
  await expect(page.getByRole('button', { name: 'Save' })).toBeEnabled();
});
