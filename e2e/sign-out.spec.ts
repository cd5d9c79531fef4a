import { choosePerson, expect, test } from './fixtures.ts';

test('where frames of other sites get no cookies, people stay signed in', async ({ page, addresses }) => {
  const changed = `<script>addEventListener('message', ({ source, origin }) => source.postMessage('changed', origin))</script>`;
  await page.route('**/session/check', (route) => route.fulfill({ contentType: 'text/html', body: changed }));
  const refusal = page.waitForRequest(/oidc\.html/);
  await page.goto(`${addresses.app.replace('localhost', 'lotsen.localhost')}#/user`);
  await page.getByRole('button', { name: 'Sign in' }).click();
  await choosePerson(page, 'Elias Ek');
  await refusal;
  await expect(page.locator('iframe')).toHaveCount(0);
  await expect(page.getByRole('button', { name: 'Sign out' })).toBeVisible();
});
