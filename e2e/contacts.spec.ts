import { readFileSync } from 'node:fs';
import type { Page } from '@playwright/test';
import { strFromU8, unzipSync } from 'fflate';
import { readSheet } from 'read-excel-file/node';
import writeExcelFile from 'write-excel-file/node';
import { type Addresses, type Door, expect, findApplet, save, test } from './fixtures.ts';

const ALL_KINDS = [
  ['Nickname', 1],
  ['About', 2],
  ['Other address', 3],
  ['Page', 4],
  ['Shirt', 5],
  ['Since', 6],
  ['Met', 7],
  ['Team', 8],
  ['Helps with', 9],
  ['Certificate', 10],
  // The name of another field, and of a standard one
  ['Shirt', 1],
  ['Name', 1],
] as const;
const OPTIONS: Record<number, string> = { 8: 'Girls=1;Boys=2', 9: 'Kiosk=1;Driving=2' };

/** A register of its own in the English edition of the club, with a field of each kind. */
async function openRegister(page: Page, door: Door, addresses: Addresses, more: object = {}) {
  const appletGuid = await findApplet(page, addresses, 'north-bay-sports');
  await door.put({
    contactregisters: [
      {
        contactRegisterId: 900,
        contactRegisterGuid: 'guests',
        appletGuid,
        name: 'Guests',
        settings: JSON.stringify({ UseImage: true }),
        classifications: [
          {
            name: 'Guests',
            fieldGroups: [
              {
                name: 'More',
                sortOrder: 1,
                fields: ALL_KINDS.map(([name, fieldType], index) => ({
                  classificationFieldId: 9000 + index,
                  name,
                  fieldType,
                  predefinedValues: OPTIONS[fieldType] ?? '',
                  sortOrder: index + 1,
                  isSearchable: fieldType === 8,
                })),
              },
            ],
          },
        ],
        ...more,
      },
    ],
  });
  const url = `${addresses.admin}#/applets/${appletGuid}/contacts/guests`;
  await page.goto(`${url}/contacts`);
  await expect(page.getByRole('button', { name: 'New contact' })).toBeVisible();
  return url;
}
const isSaved = (page: Page, text: string) => expect(page.getByText(text)).toBeVisible();
const contactOf = (name: string, contactId: number, team: number) => ({
  contactId,
  contactNumber: String(contactId),
  name,
  type: 1,
  classificationContent: { values: [{ classificationFieldId: 9007, value: String(team) }] },
});

async function importRows(page: Page, rows: (string | number | null)[][]): Promise<void> {
  const buffer = await writeExcelFile(rows).toBuffer();
  const chooser = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: 'Choose file' }).first().click();
  await (await chooser).setFiles({ name: 'guests.xlsx', mimeType: 'application/octet-stream', buffer });
  await page.getByRole('button', { name: 'Start import' }).first().click();
}

test('a template is filled in and imported, and the contacts come back in the export', async ({
  page,
  door,
  addresses,
  signInAs,
}) => {
  await signInAs('astrid');
  const url = await openRegister(page, door, addresses);
  await expect(page.getByText('No contacts found')).toBeVisible();
  await page.goto(`${url}/import`);
  const download = page.waitForEvent('download');
  await page.getByRole('button', { name: 'Download import template' }).first().click();
  const template = await download;
  expect(template.suggestedFilename()).toBe('Guests_Template.xlsx');
  const [titles] = await readSheet(await template.path());
  expect(titles).toHaveLength(31 + ALL_KINDS.length);
  expect(titles?.slice(-2)).toEqual(['Shirt (2)', 'Name (2)']);
  // Columns of texts leave a number its first zero. In the others programs read dates and decimals as people type them.
  const parts = unzipSync(readFileSync(await template.path()));
  const texts = [...strFromU8(parts['xl/worksheets/sheet1.xml']!).matchAll(/<col min="(\d+)"/g)];
  const others = titles!.filter((_, index) => !texts.some(([, place]) => Number(place) === index + 1));
  expect(others).toEqual([
    ...['Latitude', 'Longitude', 'ActivationDate', 'InactivationDate', 'CreatedDate', 'LastModifiedDate'],
    ...['Shirt', 'Since', 'Met'],
  ]);

  const row = (values: Record<string, string | number>) => titles!.map((title) => values[String(title)] ?? null);
  const elsa = { Name: 'Elsa', Type: 'Person', City: 'Strandvik', Shirt: 42, 'Shirt (2)': 'blue', Team: 'Boys' };
  const send = (rows: ReturnType<typeof row>[]) => importRows(page, [titles!.map(String), ...rows]);
  await send([row(elsa), row({ Name: 'Nobody', Shirt: 'large' })]);
  await isSaved(page, 'Row 3: "Shirt" cannot be read');
  await send([row({ Name: 'Nobody', Since: '2027-04-31' })]);
  await isSaved(page, 'Row 2: "Since" cannot be read');
  await send([row(elsa), row({ ContactNumber: 1, Name: 'Olle', 'Name (2)': 'Olof' })]);
  await isSaved(page, 'The import was succesful');
  await expect(page.getByText('guests.xlsx')).toHaveCount(0);

  await page.goto(`${url}/contacts`);
  await expect(page.locator('list-item')).toHaveCount(2);
  const sheet = page.waitForEvent('download');
  await page.getByRole('button', { name: 'Export' }).click();
  const [header, first, second] = await readSheet(await (await sheet).path());
  const cell = (cells: typeof header, title: string) => cells?.[header!.indexOf(title)];
  expect(['Name', 'Type', 'Shirt', 'Shirt (2)', 'Team'].map((title) => cell(first, title))).toEqual([
    'Elsa',
    'Person',
    '42',
    'blue',
    '2',
  ]);
  expect([cell(second, 'Name'), cell(second, 'Name (2)')]).toEqual(['Olle', 'Olof']);
  expect([first, second].map((cells) => cell(cells, 'ContactNumber'))).toEqual(['2', '1']); // the free one for Elsa
});

test('a register of thousands of contacts is exported', async ({ page, door, addresses, signInAs }) => {
  await signInAs('astrid');
  const contacts = Array.from({ length: 2000 }, (_, index) => contactOf(`Guest ${index}`, 9000 + index, 1));
  await openRegister(page, door, addresses, { contacts });
  const sheet = page.waitForEvent('download');
  await page.getByRole('button', { name: 'Export' }).click();
  expect(await readSheet(await (await sheet).path())).toHaveLength(2001);
});

test('an import loses no column, and nobody is led to repeat it', async ({ page, door, addresses, signInAs }) => {
  await signInAs('astrid');
  const url = await openRegister(page, door, addresses);
  await page.goto(`${url}/import`);
  await importRows(page, [
    ['Name', 'Mobile'],
    ['Olle', '070-555 12 34'],
  ]);
  await isSaved(page, 'The import failed. There is no column "Mobile" to import');
  await page.route('**/contacts/import/**', async (route) => {
    await route.fetch();
    await route.abort();
  });
  await importRows(page, [['Name'], ['Olle']]);
  await isSaved(page, 'Perhaps the import has succeeded all the same');
  await expect(page.getByText('Mobile')).toHaveCount(0);
});

test('two who add a contact at the same time give each a number of its own', async ({
  page,
  context,
  door,
  addresses,
  signInAs,
}) => {
  await signInAs('astrid');
  const url = await openRegister(page, door, addresses);
  const windows = [page, await context.newPage()];
  for (const window of windows) {
    await window.goto(`${url}/contacts/create/properties`);
    await expect(window.getByLabel('Contact number')).toHaveValue('1');
    await window.getByLabel('Company', { exact: true }).check();
    await window.getByLabel('Name', { exact: true }).first().fill('Rowing Club');
  }
  for (const [index, window] of windows.entries()) {
    await save(window, 'The contact has been created');
    await expect(window.getByLabel('Contact number')).toHaveValue(`${index + 1}`);
  }
});

test('a contact is made once, with all that a register asks', async ({ page, door, addresses, signInAs }) => {
  await signInAs('astrid');
  const url = await openRegister(page, door, addresses);
  await page.getByRole('button', { name: 'New contact' }).click();
  await page.getByLabel('Person', { exact: true }).check();
  await page.getByLabel('First name').fill('Elsa');
  await page.getByLabel('Last name').fill('Lind');
  for (const [name, value] of Object.entries({
    Nickname: 'Elsi',
    About: 'Likes waffles',
    'Other address': 'elsi@example.com',
    Page: 'https://example.com',
    Since: '2026-05-01',
    Met: '2026-05-01 18:30',
  })) {
    await page.getByLabel(name, { exact: true }).fill(value);
  }
  await page.getByLabel('Shirt').first().fill('42');
  await page.getByLabel('Girls').check();
  await page.getByLabel('Driving').check();
  await page.getByLabel('Kiosk').check();
  const picture = { name: 'elsa.png', mimeType: 'image/png', buffer: Buffer.from('89504e470d0a1a0a', 'hex') };
  for (const name of ['Certificate', 'Choose image']) {
    const chooser = page.waitForEvent('filechooser');
    await page.getByRole('button', { name }).click();
    await (await chooser).setFiles(picture);
  }

  await page.getByRole('button', { name: 'Mail address' }).click();
  await page.getByLabel('City').fill('Nowhere');
  await page.getByRole('button', { name: 'Get coordinates' }).click();
  await isSaved(page, 'The address could not be found');
  await page.getByLabel('City').fill('Strandvik');
  await page.getByRole('button', { name: 'Get coordinates' }).click();
  await expect(page.locator('position-map').getByTitle('Elsa')).toBeVisible();
  await page.getByLabel('Country').selectOption('Norway');

  // The contact is stored, what it has in the custom fields is not.
  const values = '**/api/classificationContent/';
  await page.route(values, (route) => route.fulfill({ status: 500, body: 'Out of order' }));
  await page.getByRole('button', { name: 'Save' }).click();
  await isSaved(page, 'Out of order');
  await expect(page).toHaveURL(/contacts\/(?!create)[-\w]+\/properties$/);
  await expect(page.getByLabel('Nickname')).toHaveValue('Elsi');
  await page.unroute(values);
  await save(page, 'The contact has been saved');
  await page.getByLabel('Nickname').fill('Els');
  await save(page, 'The contact has been saved');
  await expect(page.getByRole('button', { name: 'Save' })).toBeDisabled();

  // Straight from one contact to another one, as by a bookmark: from one that was made here, and from one that was read.
  const visitAnother = async () => {
    await page.goto(`${url}/contacts/create/properties`);
    await expect(page.getByLabel('Nickname')).toHaveValue('');
    await page.goBack();
    await expect(page.getByLabel('Nickname')).toHaveValue('Els');
  };
  await visitAnother();
  await page.reload();
  await expect(page.getByLabel('Nickname')).toHaveValue('Els');
  await expect(page.getByLabel('Driving')).toBeChecked();
  await expect(page.getByRole('group', { name: 'Certificate' }).getByRole('link', { name: 'Download' })).toBeVisible();
  await expect(page.getByLabel('Since')).toHaveValue('2026-05-01');
  await page.getByRole('button', { name: 'Mail address' }).click();
  await expect(page.getByLabel('Country').getByRole('option', { selected: true })).toHaveText('Norway');
  await visitAnother();
  await page.goto(`${url}/contacts`);
  await expect(page.locator('list-item')).toHaveCount(1);
});

test('a person gets an account, and a contact its notes', async ({ page, door, addresses, signInAs }) => {
  await signInAs('astrid');
  await openRegister(page, door, addresses, { contacts: [contactOf('Elsa', 901, 1)] });
  await page.getByRole('link', { name: 'Elsa' }).click();
  await page.getByRole('link', { name: 'Contact persons' }).click();
  await page.getByRole('button', { name: 'New contact person' }).click();
  await page.getByLabel('Name').fill('Nora');
  await page.getByRole('button', { name: 'Connect user' }).click();
  await page.getByPlaceholder('Velko-ID').fill('nora@example.com');
  await page.getByRole('button', { name: 'Create' }).click();
  await expect(page.getByText('Velko-ID: nora@example.com')).toBeVisible();
  await page.getByLabel('Send invitation').check();
  await page.getByRole('button', { name: 'Save' }).click();
  await isSaved(page, 'The contact person has been created');
  await page.getByRole('link', { name: 'Nora' }).click();
  await expect(page.getByText('Waiting for acceptance')).toBeVisible();
  await page.getByRole('button', { name: 'Disconnect user' }).click();
  await page.getByRole('button', { name: 'Save' }).click();
  await isSaved(page, 'The contact person has been saved');
  await expect(page.getByRole('button', { name: 'Connect user' })).toBeVisible();

  await page.getByRole('link', { name: 'Notes' }).click();
  await page.getByRole('button', { name: 'New Note' }).click();
  await page.getByRole('textbox', { name: 'Note' }).fill('Comes on Saturdays');
  await page.getByRole('button', { name: 'Save' }).click();
  await isSaved(page, 'The note has been created');
  await expect(page.getByRole('link', { name: 'Comes on Saturdays' })).toBeVisible();
});

test('a coupon goes to exactly those that the button counts', async ({ page, door, addresses, signInAs }) => {
  await signInAs('astrid');
  const contacts = [contactOf('Ada', 901, 1), contactOf('Bea', 902, 1), contactOf('Carl', 903, 2)];
  const url = await openRegister(page, door, addresses, { contacts });
  await page.goto(`${url}/coupons`);
  await page.getByRole('button', { name: 'New coupon' }).click();
  await page.getByLabel('Name').fill('Free coffee');
  await page.getByRole('button', { name: 'Save' }).click();
  await isSaved(page, 'The coupon has been created');

  await page.getByRole('button', { name: 'Add contacts' }).click();
  await expect(page.getByRole('button', { name: 'Add 3 contacts' })).toBeVisible();
  const panel = page.locator('.add-panel');
  await panel.getByRole('combobox').click();
  await page.getByRole('option', { name: 'Girls' }).click();
  await expect(page.getByRole('button', { name: 'Add 2 contacts' })).toBeVisible();

  // Nobody gets it while a search runs, or has failed.
  const search = '**/api/contacts/guests?couponGuid=*';
  await page.route(search, (route) => route.fulfill({ status: 500, body: 'Out of order' }));
  await panel.getByLabel('Search').fill('b');
  await isSaved(page, 'Out of order');
  await expect(page.getByRole('button', { name: /Add \d+ contact/ })).toHaveCount(0);
  await page.unroute(search);
  await panel.getByRole('button', { name: 'Try again' }).click();
  await page.getByRole('button', { name: 'Add 1 contact' }).click();
  await expect(page.locator('list-item')).toHaveText([/Bea/]);
  await expect(panel).toBeHidden();
});

test('who may only read changes nothing', async ({ page, door, addresses, signInAs }) => {
  await signInAs('omar');
  await openRegister(page, door, addresses, { contacts: [contactOf('Elsa', 901, 1)] });
  await expect(page.getByRole('button', { name: 'New contact' })).toBeDisabled();
  await expect(page.getByRole('button', { name: 'Delete' })).toBeDisabled();
  await page.getByRole('link', { name: 'Elsa' }).click();
  await expect(page.getByText('You are missing permission to edit this contact.')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Save' })).toBeDisabled();
});

test('the next page of a long register is read from its beginning', async ({ page, door, addresses, signInAs }) => {
  await signInAs('astrid');
  const contacts = Array.from({ length: 100 }, (_, index) => contactOf(`Guest ${index}`, 9100 + index, 1));
  await openRegister(page, door, addresses, { contacts });
  const first = (name: string) => page.locator('list-item').first().getByRole('link', { name });
  await expect(first('Guest 0')).toBeVisible();
  await page.getByRole('button', { name: 'Next', exact: true }).last().click();
  await expect(first('Guest 50')).toBeInViewport();
  await expect(page.getByRole('list').filter({ hasText: 'Guest 50' })).toBeFocused();
});
