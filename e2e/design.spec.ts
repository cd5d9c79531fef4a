import type { Page } from '@playwright/test';
import { type Door, expect, plugin, save, test } from './fixtures.ts';

const OMAR = 2; // his membership in Strandviks Krog, with a few rights

async function putApplet(door: Door, rights: object): Promise<string> {
  const guid = await door.putApplet({
    linkColor: '#E99619',
    css: 'a {\r\n  color: red;\r\n}',
    plugins: [{ plugin: plugin('design', 'Design'), memberPermissions: [{ subscriptionMemberId: OMAR, ...rights }] }],
    objects: [{ name: 'Start', url: 'start' }],
  });
  return `#/applets/${guid}/design`;
}
const saveButton = (page: Page) => page.getByRole('button', { name: 'Save' });

async function upload(page: Page, image: string, file: string): Promise<void> {
  const chooser = page.waitForEvent('filechooser');
  await page.getByLabel(image).click();
  await (await chooser).setFiles(file);
}

test('a member who may edit the design gives it images, colours and rules, and the app wears them', async ({
  page,
  addresses,
  door,
  signInAs,
}) => {
  const design = await putApplet(door, { read: true, edit: true });
  await signInAs('omar');
  await page.goto(addresses.admin + design);
  await upload(page, 'Icon', 'README.md');
  await expect(page.getByRole('alert')).toContainText('Allowed file types are .png,.jpg,.jpeg');
  for (const image of ['Icon', 'Logotype', 'Cover image (landscape)', 'Cover image (portrait)']) {
    await expect(saveButton(page)).toBeDisabled();
    await expect(page.getByText('All four images are needed')).toBeVisible();
    await upload(page, image, 'assets/Icon.png');
    await expect(page.getByLabel(image).locator('img')).toBeVisible();
  }
  await save(page, 'The design has been saved');
  await expect(saveButton(page)).toBeDisabled();
  await expect(page.getByLabel('Icon').locator('img')).toHaveAttribute('src', /\.png\?\d+$/);
  await expect(page.locator('.applet-switch img')).toBeVisible();

  await page.getByRole('link', { name: 'Colors' }).click();
  const color = page.getByLabel('Link color');
  await color.fill('#0b6370');
  await expect(page.locator('.phone')).toHaveCSS('--link', '#0b6370');
  await page.getByRole('link', { name: 'CSS' }).click();
  await page.getByRole('button', { name: 'Continue' }).click();
  await page.getByRole('link', { name: 'Colors' }).click();
  await expect(color).toHaveValue('#E99619'); // what was not saved is gone
  await color.fill('#0b6370');
  await save(page, 'The design has been saved');

  await page.getByRole('link', { name: 'CSS' }).click();
  const editor = page.getByRole('textbox', { name: /Tip/ });
  await expect(editor).toContainText('color: red;');
  await expect(saveButton(page)).toBeDisabled();
  await editor.fill('#wrapper { outline: 3px solid; }');
  await save(page, 'The design has been saved');

  await page.goto(`${addresses.app}#/bryggan`);
  await expect(page.locator(':root')).toHaveCSS('--link-color', '#0b6370');
  await expect(page.locator('#wrapper')).toHaveCSS('outline-width', '3px');
  await expect(page.locator('link[rel="shortcut icon"]')).toHaveAttribute('href', /files\/.+\.png/);
});

test('whoever may only read finds everything covered', async ({ page, addresses, door, signInAs }) => {
  const design = await putApplet(door, { read: true });
  await signInAs('omar');
  for (const [tab, field] of Object.entries({ images: 'Icon', colors: 'Link color', css: /Tip/ })) {
    await page.goto(`${addresses.admin}${design}/${tab}`);
    await expect(page.getByLabel(field)).toBeVisible();
    await expect(page.getByText('You are missing permission to edit this design.')).toBeVisible();
    await expect(saveButton(page)).toBeDisabled();
    await expect(page.locator('.read-only')).toHaveAttribute('inert');
  }
});
