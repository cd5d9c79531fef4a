import { readFileSync } from 'node:fs';
import type { Page } from '@playwright/test';
import { strFromU8, unzipSync } from 'fflate';
import { expect, plugin, save, test } from './fixtures.ts';

/** Questions of every kind, with their options. */
const GROUPS: Record<string, [type: string, name: string, options?: string][]> = {
  'About you': [
    ['Text', 'Name'],
    ['E-mail address', 'Mail'],
    ['Text', 'Berth'],
  ],
  'Your boat': [
    ['Numeric', 'Length'],
    ['Single choice', 'Kind', 'Motor=0;Sail=1'],
    ['Multiple choice', 'We need', 'Tea, black;Water'],
    ['File', 'Picture'],
  ],
  'Your visit': [
    ['Date', 'Day'],
    ['Datetime', 'Arrival'],
    ['Url', 'Link'],
    ['Text (multiline)', 'Message'],
  ],
};

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

test('a form from its design to its report', async ({ page, browser, addresses, signInAs }) => {
  const feature = async (name: string) => {
    await page.locator('.applet-switch > button').click();
    await page.locator('.tile-grid').getByRole('link', { name, exact: true }).click();
  };
  const form = page.locator('list-item', { hasText: 'Guest harbour' });
  const panel = page.locator('.panel');
  const addField = async (kind: string) => {
    await panel.getByRole('button', { name: 'Add field' }).click();
    await page.locator('.add-field-menu').getByRole('button', { name: kind, exact: true }).click();
  };

  await test.step('it is designed', async () => {
    await signInAs('astrid');
    await page.goto(`${addresses.admin}#/applets`);
    await page.getByRole('link', { name: 'Lotsen Café' }).first().click();
    await feature('Forms');
    await page.getByRole('button', { name: 'New form' }).click();
    await page.getByLabel('Name').fill('Guest harbour');
    await page.getByLabel('Confirmation header').fill('Welcome');
    await page.getByLabel('Confirmation text').fill('We keep a berth for you.');
    await save(page, 'The form has been created');
    for (const [index, [group, questions]] of Object.entries(GROUPS).entries()) {
      // A group that stands alone needs no name.
      if (index) {
        await button(page, 'Field group').click();
        await expect(panel.locator('.panel-entry')).toHaveCount(0); // it is another group's panel by now
        await panel.getByLabel('Name').fill(group);
      }
      for (const [place, [type, name, options]] of questions.entries()) {
        await addField(type);
        await panel.locator('.panel-entry').nth(place).getByLabel('Name').fill(name);
        if (options) await panel.getByLabel('Predefined values').fill(options);
        if (name === 'Name') await panel.getByLabel('List field').check();
        if (name === 'Berth') await panel.getByLabel('Hidden field').check();
      }
    }
    await button(page, 'Field group 1').click();
    await panel.getByLabel('Name').first().fill('About you');
    // The preview sends nothing, the design least of all: it is still to be saved.
    await page.locator('.paper').getByLabel('Name').press('Enter');
    await expect(button(page, 'Submit')).toBeDisabled();
    await save(page, 'The form has been saved');
    await panel.getByLabel('Name').first().fill('You');
    await save(page, 'The form has been saved');
    await page.reload();
    await expect(page.locator('.paper field-question')).toHaveCount(11);
  });

  await test.step('its answers get a report', async () => {
    await feature('Forms');
    await form.getByTitle('Reports').click();
    await page.getByRole('button', { name: 'New report' }).click();
    await page.getByLabel('Name').fill('Boats');
    await save(page, 'The report has been created');
    for (const question of ['Kind', 'We need']) await addField(question);
    await save(page, 'The report has been saved');
  });

  await test.step('both stand on a page', async () => {
    await feature('Objects');
    await page.getByRole('link', { name: 'Gallery' }).click();
    const palette = page.locator('#WidgetsList');
    await palette.getByRole('button', { name: 'Form' }).click();
    await page.getByLabel('Form', { exact: true }).selectOption('Guest harbour');
    await button(page, 'Advanced').click();
    await page.getByLabel('Field groups').selectOption('Step by step');
    await page.getByLabel('Allow temporary save').check();
    await button(page, 'Close').click();
    await palette.getByRole('button', { name: 'Report' }).click();
    await page.getByLabel('Form', { exact: true }).selectOption('Guest harbour');
    await page.getByLabel('Report', { exact: true }).selectOption('Boats');
    await button(page, 'Close').click();
    await button(page, 'Save').first().click(); // the form on the canvas has one too
    await expect(page.getByText('The content has been saved')).toBeVisible();
  });

  await test.step('a visitor answers it on a phone', async () => {
    const phone = await browser.newContext({ viewport: { width: 390, height: 844 }, hasTouch: true, locale: 'en-GB' });
    const visitor = await phone.newPage();
    await visitor.goto(`${addresses.app}#/harbour-cafe/gallery`);
    const next = button(visitor, 'Next');
    await expect(next).toBeDisabled();
    await visitor.getByLabel('Name').fill('Elin Berg');
    await visitor.getByLabel('Mail').fill('elin@example.com');
    await next.click();
    await visitor.getByLabel('Length').fill('7');
    await visitor.getByText('Sail=1').click();
    await visitor.getByText('Tea, black').click();
    const chooser = visitor.waitForEvent('filechooser');
    await visitor.getByLabel('Picture', { exact: true }).click();
    await (await chooser).setFiles('assets/Logo.png');
    await expect(button(visitor, 'Clear')).toBeVisible();
    const leave = () => visitor.evaluate(() => void (location.hash = '#/harbour-cafe/about'));
    await leave();
    await expect(visitor.getByRole('dialog', { name: 'lose unsaved changes' })).toBeVisible();
    await button(visitor, 'Cancel').click();
    await button(visitor, 'Save').click();
    await button(visitor, 'OK').click();

    // Kept on this phone, they are not lost.
    await leave();
    await expect(visitor.getByLabel('Length')).toBeHidden();
    await visitor.goBack();
    await expect(visitor.getByLabel('Name')).toHaveValue('Elin Berg');
    await next.click();
    await next.click();
    await visitor.getByLabel('Day').fill('2027-05-01');
    await visitor.getByLabel('Arrival').fill('2027-05-01 18:30');
    await visitor.getByLabel('Link').fill('https://example.com/');
    await visitor.getByLabel('Message').fill('Two nights');
    await button(visitor, 'Submit').click();
    await expect(visitor.getByRole('dialog')).toContainText('We keep a berth for you.');
    await button(visitor, 'OK').click();
    await expect(visitor.getByLabel('Name')).toHaveValue('');
    // The report below has heard of it.
    await expect(visitor.locator('figures-table').first()).toHaveText('Sail1');
    await phone.close();
  });

  await test.step('a member corrects and exports it', async () => {
    await feature('Forms');
    await form.getByRole('link', { name: 'Guest harbour' }).click();
    await page.locator('list-item', { hasText: 'Elin Berg' }).getByRole('link').click();
    await expect(page.getByLabel('Tea, black')).toBeChecked();
    await page.getByLabel('Berth').fill('12');
    await page.getByLabel('Length').fill('8');
    await save(page, 'The form content has been saved');
    const pdf = page.waitForEvent('download');
    await page.getByTitle('Download').first().click();
    expect(readFileSync(await (await pdf).path(), 'latin1')).toContain('(Berth: 12)');
    await page.locator('.crumbs').getByRole('link', { name: 'Content' }).click();
    const sheet = page.waitForEvent('download');
    await button(page, 'Export').click();
    const parts = unzipSync(readFileSync(await (await sheet).path()));
    const cells = Object.values(parts)
      .map((part) => strFromU8(part))
      .join();
    for (const text of ['Berth', '12', 'Elin Berg', 'Tea, black', 'Two nights']) expect(cells).toContain(text);
  });
});

test('a report is whole on paper, however many answers there are', async ({ page, door, addresses, signInAs }) => {
  const towns = Array.from({ length: 30 }, (_, place) => `Municipality${place + 1}`);
  const guid = await door.putApplet({ appletId: 90, plugins: [{ plugin: plugin('forms') }] });
  const town = { appletObjectFormFieldId: 9001, name: 'Town', fieldType: 1 };
  await door.put({
    appletobjectforms: [
      {
        ...{ appletObjectFormId: 900, appletObjectFormGuid: 'f-1', appletId: 90, name: 'Where from' },
        fieldGroups: [{ fields: [town] }],
      },
    ],
    appletobjectformcontent: towns.map((value) => ({
      ...{ appletObjectFormId: 900, createdDate: '2026-12-01T10:00:00Z' },
      values: [{ appletObjectFormFieldId: 9001, value }],
    })),
    appletobjectformreports: [
      { appletObjectFormReportId: 900, appletObjectFormReportGuid: 'r-1', appletObjectFormId: 900, name: 'Towns' },
      { appletObjectFormReportId: 901, appletObjectFormReportGuid: 'r-2', appletObjectFormId: 900, name: 'Charts' },
      { appletObjectFormReportId: 902, appletObjectFormReportGuid: 'r-3', appletObjectFormId: 900, name: 'Both' },
    ],
    appletobjectformreportfields: [
      { appletObjectFormReportId: 900, appletObjectFormFieldId: 9001, reportFieldType: 1 },
      ...Array(8).fill({ appletObjectFormReportId: 901, appletObjectFormFieldId: 9001, reportFieldType: 6 }),
      ...[2, 1, 6].map((reportFieldType) => ({
        ...{ appletObjectFormReportId: 902, appletObjectFormFieldId: 9001, reportFieldType },
      })),
    ],
  });
  /** How much of the report stands on its first page. It is drawn twice as fine as on screen. */
  const onFirstPage = async () => {
    await page.locator('form-report-viewer').getByTitle('Actions').click();
    const download = page.waitForEvent('download');
    await button(page, 'Download').click();
    const pdf = readFileSync(await (await download).path(), 'latin1');
    return Number(/\/Height (\d+)/.exec(pdf)![1]) / 2;
  };
  await signInAs('astrid');
  await page.goto(`${addresses.admin}#/applets/${guid}/forms/f-1/reports/r-1`);
  await expect(page.getByText('Municipality30')).toBeAttached();
  const table = await page.locator('figures-table').boundingBox();
  // On screen most towns are scrolled away. On paper each has a line of its own.
  expect(await onFirstPage()).toBeGreaterThan((towns.length * table!.height) / 2);

  await page.goto(`${addresses.admin}#/applets/${guid}/forms/f-1/reports/r-2`);
  await expect(page.locator('.report-figure')).toHaveCount(8);
  const { y: top } = (await page.locator('form-report-viewer').boundingBox())!;
  const end = top + (await onFirstPage());
  for (const chart of await page.locator('.report-figure').all()) {
    const { y, height } = (await chart.boundingBox())!;
    expect(y < end && end < y + height).toBe(false);
  }

  // On a phone the table between two charts is longer than a page.
  await page.setViewportSize({ width: 390, height: 844 });
  await page.goto(`${addresses.admin}#/applets/${guid}/forms/f-1/reports/r-3`);
  await expect(page.locator('.report-figure')).toHaveCount(3);
  expect(await onFirstPage()).toBeGreaterThan(0);
});

test('a number takes a Swedish comma, whatever the language of the browser', async ({ page, addresses }) => {
  await page.goto(`${addresses.app}#/lotsen/boka-bord`);
  const guests = page.getByLabel('Hur många är ni?');
  await guests.click(); // until the page can be pressed, its fields hear no keys
  await guests.pressSequentially('2,5');
  await expect(guests).toHaveValue('2,5');
});

test('a visitor is told that a form without an answer may have arrived', async ({ page }) => {
  await page.goto('#/harbour-cafe/book-a-table');
  await page.getByLabel('When do you come?').fill('2027-02-01 18:00');
  await page.getByLabel('How many are you?').fill('3');
  await page.getByLabel('Inside').check();
  await page.getByLabel('Name', { exact: true }).fill('Kim');
  await page.getByLabel('E-mail address').fill('kim@example.com');
  await page.route('**/api/appletobjectformcontent', async (route) => {
    await route.fetch();
    await route.abort();
  });
  await button(page, 'Submit').click();
  await expect(page.getByText('sent again, it may arrive twice')).toBeVisible();
  await expect(page.getByLabel('Name', { exact: true })).toHaveValue('Kim');
});

test('Enter leads to the next step of a form, and sends it from the last one only', async ({ page }) => {
  await page.goto('#/strandvik-guide/report');
  const place = page.getByLabel('Street or place');
  await place.fill('Hamngatan 3');
  await place.press('Enter');
  await page.getByLabel('A street light').check();
  await page.getByLabel('Tell us more').fill('It flickers.');
  // Whatever is left may stay empty: the form could be sent from here, too.
  await expect(button(page, 'Submit')).toBeEnabled();
  await page.getByLabel('A street light').press('Enter');
  const mail = page.getByLabel('E-mail address');
  await mail.fill('kim@example.com');
  await mail.press('Enter');
  await expect(page.getByRole('dialog')).toContainText('Thank you');
});

test('after the day the time is typed at once: nobody books a table for midnight by accident', async ({ page }) => {
  await page.goto('#/harbour-cafe/book-a-table');
  await page.getByRole('button', { name: 'Show calendar' }).first().click();
  await page.getByRole('dialog').getByText('15', { exact: true }).click();
  await expect(page.getByLabel('Time')).toHaveValue('00:00');
  await page.keyboard.type('1830');
  await page.keyboard.press('Enter');
  await expect(page.getByLabel('When do you come?')).toHaveValue(/-15 18:30$/);

  // A phone held sideways shows all of it, too.
  await page.setViewportSize({ width: 667, height: 375 });
  await page.getByRole('button', { name: 'Show calendar' }).first().click();
  for (const part of [page.getByLabel('Time'), page.getByRole('button', { name: 'OK' })]) {
    await expect(part).toBeInViewport({ ratio: 1 });
  }
});
