import type { Page } from '@playwright/test';
import { expect, findApplet, plugin, press, save, test } from './fixtures.ts';

test.beforeEach(({ signInAs }) => signInAs('astrid'));

const button = (window: Page, name: string) => window.getByRole('dialog').getByRole('button', { name, exact: true });

test('two windows on one record keep each other’s work', async ({ page, context, addresses }) => {
  const appletGuid = await findApplet(page, addresses, 'harbour-cafe');
  const other = await context.newPage();
  /** Both stand on the record before either of them changes it. */
  async function open(area: string, ...links: (string | RegExp)[]): Promise<void> {
    await page.goto(`${addresses.admin}#/applets/${appletGuid}/${area}`);
    for (const name of links) await page.getByRole('link', { name }).first().click();
    await expect(page.getByRole('button', { name: 'Save', exact: true })).toBeVisible();
    await other.goto(page.url());
    await expect(other.getByRole('button', { name: 'Save', exact: true })).toBeVisible();
  }

  await test.step('an order: its customer moves, and changes the name', async () => {
    await open('shops', 'Shop on the quay', 'Orders', /Ture Ahl/, 'Properties');
    await page.getByPlaceholder('Name').first().fill('Ture Berg');
    await other.getByPlaceholder('City').first().fill('Kalmar');
    await save(page, 'The order has been saved');
    await save(other, 'The order has been saved');
    await expect(other.getByPlaceholder('Name').first()).toHaveValue('Ture Berg');
    await page.reload();
    await expect(page.getByPlaceholder('City').first()).toHaveValue('Kalmar');
  });

  await test.step('somebody who works on a resource', async () => {
    await open('planner', 'Kitchen', 'Users', 'Elias Ek');
    await page.getByLabel('Name').fill('Elias in the kitchen');
    await other.getByLabel('Active').uncheck();
    await save(page, 'The user has been saved');
    await save(other, 'The user has been saved');
    await expect(other.getByLabel('Name')).toHaveValue('Elias in the kitchen');
    await page.reload();
    await expect(page.getByLabel('Active')).not.toBeChecked();
  });

  await test.step('whom both delete is gone', async () => {
    const elias = (window: Page) => window.getByRole('listitem').filter({ hasText: 'Elias' });
    for (const window of [page, other]) {
      await window.getByRole('link', { name: 'Users' }).last().click();
      await expect(elias(window)).toBeVisible(); // in both, before either deletes him
    }
    for (const window of [page, other]) {
      await elias(window).getByTitle('Delete').click();
      await press(window, 'OK');
      await expect(window.getByText('The user has been deleted')).toBeVisible();
      await expect(elias(window)).toHaveCount(0);
    }
  });

  await test.step('a plug-in that both remove, and both install again', async () => {
    for (const window of [page, other]) {
      await window.goto(`${addresses.admin}#/applets/${appletGuid}/settings/plugins`);
      await press(window, 'Chat');
      await expect(button(window, 'Uninstall')).toBeVisible(); // in both, before either removes it
    }
    for (const [now, then] of [['Uninstall', 'Install'] as const, ['Install', 'Uninstall'] as const]) {
      for (const window of [page, other]) {
        await button(window, now).click();
        await expect(button(window, then)).toBeVisible();
      }
    }
  });

  for (const [area, list, record, one, two] of [
    ['contacts', 'Regulars', /Britt Sandell/, 'Nuts', 'Gluten'],
    ['forms', 'Book a table', /^\d+$/, 'A high chair', 'Room for a wheelchair'],
  ] as const) {
    await test.step(`${area}: both tick something in one question`, async () => {
      await open(area, list, record);
      await page.getByLabel(one).check();
      await other.getByLabel(two).check();
      for (const window of [page, other]) await save(window, 'has been saved');
      await page.reload();
      for (const name of [one, two]) await expect(page.getByLabel(name)).toBeChecked();
    });
  }

  await test.step('a form to which both add a field, and an option', async () => {
    await page.goto(`${addresses.admin}#/applets/${appletGuid}/forms`);
    const url = await page.getByRole('link', { name: 'Book a table' }).getAttribute('href');
    await open(`forms/${url!.split('/').find((part) => part.length === 36 && part !== appletGuid)}/design/fields`);
    for (const [window, name] of [[page, 'Dog’s name'] as const, [other, 'Table'] as const]) {
      await press(window, 'Your visit');
      await press(window, 'Add field');
      await press(window, 'Text');
      await window.locator('.panel-entry.active').getByLabel('Name').fill(name);
    }
    await save(page, 'The form has been saved');
    await save(other, 'The form has been saved');
    await page.reload();
    for (const name of ['Dog’s name', 'Table']) await expect(page.getByLabel(name)).toBeVisible();

    await other.reload();
    for (const [window, option] of [[page, 'A cushion'] as const, [other, 'A blanket'] as const]) {
      await press(window, 'Your visit');
      await press(window, 'We also need');
      const options = window.getByLabel('Predefined values');
      await options.fill(`${await options.inputValue()};${option}`);
    }
    for (const window of [page, other]) await save(window, 'The form has been saved');
    await page.reload();
    for (const name of ['A cushion', 'A blanket']) await expect(page.getByLabel(name)).toBeVisible();
  });
});

test('two who build one page keep each other’s work', async ({ page, context, addresses, door }) => {
  const widget = (widgetId: number, column: number, settings: object) => ({
    widgetId,
    targetContainer: `Container${column}`,
    sortOrder: 1,
    settings: JSON.stringify(settings),
  });
  const guid = await door.putApplet({
    plugins: [{ plugin: plugin('objects', 'Sidor') }],
    objects: [
      {
        appletObjectGuid: 'page',
        name: 'Page',
        url: 'page',
        layoutTemplateId: 13,
        texts: [{ name: 'hours', content: '<p>Open from 10</p>' }],
        widgets: [
          widget(1, 1, { textName: 'hours' }),
          { ...widget(4, 2, { borderStyle: 'solid' }), style: 'color: red' },
          widget(5, 3, {}),
        ],
      },
    ],
  });
  const other = await context.newPage();
  const widgets = (window: Page, column: number) => window.locator(`#Container${column} > widget-placeholder`);
  const editor = (window: Page) => window.locator('.jodit-wysiwyg');
  const text = (window: Page) => widgets(window, 1).first();
  const saved = (window: Page) => save(window, 'The content has been saved');
  async function write(window: Page, content: string): Promise<void> {
    await text(window).click();
    await editor(window).fill(content);
    await press(window, 'Close');
  }
  async function remove(window: Page, column: number): Promise<void> {
    await widgets(window, column).first().hover();
    await widgets(window, column).first().getByTitle('Delete').click();
  }
  for (const window of [page, other]) {
    await window.goto(`${addresses.admin}#/applets/${guid}/objects/page`);
    await expect(text(window)).toContainText('Open from 10');
  }

  await test.step('one setting each, and one rule of the style', async () => {
    for (const [window, tab, field, value] of [
      [page, 'Settings', 'Loading text', 'Wait'],
      [page, 'Style', 'Padding', '5px'],
      [other, 'Settings', 'Collapsed height', '70px'],
      [other, 'Style', 'Margin', '3px'],
    ] as const) {
      await widgets(window, 2).click();
      await window.locator('widget-panel').getByRole('tab', { name: tab }).click();
      await window.getByLabel(field).fill(value);
      await press(window, 'Close');
    }
    await saved(page);
    await saved(other);
    await page.reload();
    for (const [tab, fields] of [
      ['Settings', { 'Loading text': 'Wait', 'Collapsed height': '70px' }],
      ['Style', { Padding: '5px', Margin: '3px' }],
    ] as const) {
      await widgets(page, 2).click();
      await page.locator('widget-panel').getByRole('tab', { name: tab }).click();
      for (const [field, value] of Object.entries(fields)) await expect(page.getByLabel(field)).toHaveValue(value);
      await press(page, 'Close');
    }
  });

  await test.step('a text that both write: the second is asked which one stays', async () => {
    await write(page, 'Open from 11');
    await write(other, 'Open from 12');
    await saved(page);
    await press(other, 'Save');
    await expect(other.getByRole('dialog')).toContainText('“Open from 11”');
    await button(other, 'Cancel').click();
    await expect(text(other)).toContainText('Open from 12');
    await press(other, 'Save');
    await expect(other.getByRole('dialog')).toContainText('“Open from 11”');
    await write(page, 'Open from 9'); // while the question stands there
    await saved(page);
    for (const stored of ['“Open from 11”', '“Open from 9”']) {
      await expect(other.getByRole('dialog')).toContainText(stored);
      await other.getByRole('dialog').getByRole('combobox').selectOption('My text');
      await button(other, 'OK').click();
    }
    await expect(other.getByText('The content has been saved')).toBeVisible();
    // What was saved here gives way to what is stored by now.
    await text(page).click();
    await expect(editor(page)).toContainText('Open from 12');
    await press(page, 'Close');
    await expect(page.getByRole('button', { name: 'Save' })).toBeDisabled();
    // So is who meets a text that was saved here earlier, and that somebody has brought back.
    await write(page, 'Closed');
    await write(other, 'Open from 9');
    await saved(other);
    await press(page, 'Save');
    await page.getByRole('dialog').getByRole('combobox').selectOption('The other text');
    await button(page, 'OK').click();
    await expect(text(page)).toContainText('Open from 9');
  });

  await test.step('a widget that one deletes, and a column that the other takes away', async () => {
    await remove(other, 3);
    await write(other, 'Open from 8');
    await saved(other);
    await page.getByRole('tab', { name: 'Settings' }).click();
    await press(page, 'Sheet');
    await saved(page);
    await expect(widgets(page, 1)).toHaveCount(2);
    await expect(text(page)).toContainText('Open from 8');

    await widgets(other, 2).click();
    await press(other, 'Close');
    await press(other, 'Search'); // behind the widget that was open
    await press(other, 'Close');
    await expect(widgets(other, 2)).toHaveCount(2);
    await saved(other);
    await expect(widgets(other, 1)).toHaveCount(3);
  });

  await test.step('a text that somebody writes while its widget is deleted', async () => {
    await write(page, 'Open all night');
    await remove(other, 1);
    await saved(other);
    await saved(page);
    await other.reload();
    await expect(widgets(other, 1).filter({ hasText: 'Open all night' })).toBeVisible();
  });
});
