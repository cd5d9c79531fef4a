import type { Page } from '@playwright/test';
import { expect, findApplet, press, save, test } from './fixtures.ts';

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

  await test.step('a form to which both add a field', async () => {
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
  });
});
