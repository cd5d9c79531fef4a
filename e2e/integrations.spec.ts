import { expect, plugin, test } from './fixtures.ts';

test('feed addresses are kept, changed and removed, and can only be read without more rights', async ({
  page,
  browser,
  addresses,
  door,
  signInAs,
}) => {
  const selector = 'integration-rss-feeds';
  const memberPermissions = [{ subscriptionMemberId: 2, read: true }]; // Omar
  const guid = await door.putApplet({
    plugins: [{ plugin: { ...plugin(selector, 'RSS'), url: 'integration' }, memberPermissions }],
  });
  const integrations = `${addresses.admin}#/applets/${guid}/integration`;
  const rows = page.locator('tbody tr');
  const dialog = page.getByRole('dialog');
  const save = dialog.getByRole('button', { name: 'Save' });
  await signInAs('astrid');
  await page.goto(integrations);
  await expect(page.getByText('No RSS feeds found')).toBeVisible();

  await page.getByRole('button', { name: 'New RSS feed' }).click();
  await dialog.getByLabel('Name').fill('Ferries');
  await expect(save).toBeDisabled();
  await dialog.getByLabel('Url').fill('https://example.com/ferries.xml');
  await save.click();
  await expect(rows).toHaveText([/Ferries/]);
  await rows.first().click();
  await expect(dialog.getByRole('heading')).toHaveText('Ferries');
  await expect(dialog.getByLabel('Url')).toHaveValue('https://example.com/ferries.xml');
  await dialog.getByLabel('Name').fill('Boats');
  await save.click();
  await expect(rows).toHaveText([/Boats/]);

  const omar = await browser.newContext();
  await omar.addCookies([{ name: 'sample-person', value: 'omar', url: addresses.services }]);
  const reader = await omar.newPage();
  await reader.goto(integrations);
  await expect(reader.getByTitle('Delete')).toBeDisabled();
  await reader.getByRole('button', { name: 'Boats' }).click();
  await expect(reader.getByRole('dialog').getByRole('button', { name: 'Save' })).toHaveCount(0);

  await page.getByTitle('Delete').click();
  await expect(dialog.getByRole('heading')).toHaveText('Do you want to delete this RSS feed?');
  await page.getByRole('button', { name: 'OK' }).click();
  await expect(page.getByText('No RSS feeds found')).toBeVisible();
});
