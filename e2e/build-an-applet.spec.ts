/*
 * Builds one applet in the admin page and checks the outcome in a second page that shows the app.
 * The steps share that applet and run in order: features are installed first, then come the
 * design, objects, settings, menu and search engine texts. Later steps rely on earlier names and
 * tags; the menu, for example, gathers objects by a tag given when they were created. The app page
 * is reloaded before results are read, so the checks see what was stored.
 */
import { expect, test } from './fixtures.ts';

test('a member builds an applet from nothing, and sees each step in the app', async ({
  page,
  context,
  addresses,
  signInAs,
}) => {
  // Both pages belong to one context and therefore share cookies, while each keeps its own address
  // and state.
  const app = await context.newPage();
  // The longest way goes as most people see it: with all that slides and fades.
  for (const window of [page, app]) await window.emulateMedia({ reducedMotion: 'no-preference' });
  const feature = async (name: string, tab?: string) => {
    await page.locator('.applet-switch > button').click();
    await page.locator('.tile-grid').getByRole('link', { name, exact: true }).click();
    if (tab) await page.getByRole('link', { name: tab }).click();
  };
  // Clicking the button inside the toast first waits for a toast with that text, so the next step
  // begins only after the save was reported. Two toasts with the same text at the same time would
  // make the locator ambiguous and fail the click.
  const save = async (toast: string) => {
    await page.getByRole('button', { name: 'Save' }).click();
    await page.locator('.toast-note').filter({ hasText: toast }).getByRole('button').click();
  };
  // The exact match matters in the menu step: "Object" would otherwise also find "Object tags" and
  // "Dynamic (object tags)".
  const choose = async (field: string, option: string) => {
    await page.getByLabel(field, { exact: true }).click();
    await page.getByRole('option', { name: option }).click();
  };

  await test.step('a new applet with its features', async () => {
    await signInAs('astrid');
    await page.goto(`${addresses.admin}#/applets`);
    await page.getByRole('button', { name: 'New applet' }).click();
    await page.getByLabel('Name').fill('Båthuset');
    await page.getByRole('button', { name: 'Create' }).click();
    for (const plugin of ['Objects', 'Menu', 'Design', 'Search engines']) {
      await page.getByRole('button', { name: plugin, exact: true }).click();
      // Without exact, "Install" would match "Uninstall" too, as names are compared by substring
      // and without case.
      await page.getByRole('dialog').getByRole('button', { name: 'Install', exact: true }).click();
      // The changed button shows that the installation is finished; closing the dialog before that
      // could cut in on it.
      await expect(page.getByRole('dialog').getByRole('button', { name: 'Uninstall' })).toBeVisible();
      await page.getByRole('dialog').getByRole('button', { name: 'Close' }).click();
    }
    // The address is expected to follow from the name, in lower case and without the ring:
    // "Båthuset" is reached as "bathuset".
    await app.goto(`${addresses.app}#/bathuset`);
    await expect(app).toHaveTitle('Båthuset');
  });

  await test.step('images and colours', async () => {
    await feature('Design');
    for (const image of ['Icon', 'Logotype', 'Cover image (landscape)', 'Cover image (portrait)']) {
      // The wait starts before the click and is awaited after it. Started later, it could miss the
      // event and hang until the timeout.
      const chooser = page.waitForEvent('filechooser');
      await page.getByLabel(image).click();
      await (await chooser).setFiles('assets/Logo.png');
      await expect(page.getByLabel(image).locator('img')).toBeVisible();
    }
    await save('The design has been saved');
    await page.getByRole('link', { name: 'Colors' }).click();
    const colors = {
      'Primary color': '#fff7e9',
      'Primary text color': '#1c2b30',
      'Secondary color': '#12333b',
      'Secondary text color': '#fff1d6',
      'Link color': '#cc4226',
      'Link text color': '#fffdfa',
    };
    for (const [name, color] of Object.entries(colors)) await page.getByLabel(name, { exact: true }).fill(color);
    await save('The design has been saved');
    await app.reload();
    for (const [name, color] of Object.entries(colors)) {
      // Each label is turned into the name of a custom property: "Primary text color" becomes
      // "--primary-text-color". Such a property gives back the text it was set to, so the hex
      // value can be compared directly, whereas an ordinary colour property would be reported as
      // rgb().
      await expect(app.locator(':root')).toHaveCSS(`--${name.toLowerCase().replaceAll(' ', '-')}`, color);
    }
    await expect(app.locator('img[src*="/files/"]').filter({ visible: true }).first()).toBeVisible();
  });

  await test.step('three objects', async () => {
    // The place counts from 0, so the sort orders are 1, 2 and 3. Place 0 is falsy and gets the
    // tag "start"; the other two share "bad", which the menu step uses to collect them.
    for (const [place, name] of ['Välkommen', 'Bastun', 'Bryggan'].entries()) {
      await feature('Objects');
      await page.getByRole('button', { name: 'New object' }).click();
      await page.getByLabel('Name').fill(name);
      await page.getByLabel('Sort order').fill(`${place + 1}`);
      await page.getByLabel('Object tags').fill(place ? 'bad' : 'start');
      await page.getByLabel('Object tags').press('Enter');
      await save('The object has been created');
    }
    await app.reload();
    await expect(app.getByRole('link', { name: 'Bastun' }).filter({ visible: true }).first()).toBeVisible();
  });

  await test.step('settings', async () => {
    await feature('Settings', 'General');
    await choose('Start object', 'Välkommen');
    await page.getByLabel('Name').fill('Båthuset i Strandvik');
    await save('The settings have been saved');
    // The applet was renamed just before, yet it is still opened under its first address. A goto
    // that changes at most the hash need not load the document again, hence the reload after it.
    await app.goto(`${addresses.app}#/bathuset`);
    await app.reload();
    // With a start object chosen, the title is that object's name and no longer the applet's.
    await expect(app).toHaveTitle('Välkommen');
  });

  await test.step('a menu with each kind of item', async () => {
    // Sort order and saving come last for each kind of item, after the fields that differ between
    // them.
    const saveItem = async (order: number) => {
      await page.getByLabel('Sort order').fill(`${order}`);
      await save('The menu item has been added');
    };
    const add = async (kind: string) => {
      await page.getByRole('button', { name: 'Add', exact: true }).click();
      await page.getByRole('button', { name: kind, exact: true }).click();
      await expect(page.getByRole('heading', { name: kind, exact: true })).toBeFocused(); // no longer the last one's form
    };
    await feature('Menu');
    await page.getByRole('button', { name: 'Create menu' }).click();
    await add('Object');
    await choose('Object', 'Välkommen');
    await saveItem(1);
    await add('Object');
    // A dynamic item names a tag instead of an object. This single item yields both "Bastun" and
    // "Bryggan", so the six items saved here appear as seven labels.
    await page.getByLabel('Dynamic (object tags)').check();
    await choose('Object tags', 'bad');
    await page.keyboard.press('Escape');
    await saveItem(2);
    await add('Anchor');
    await choose('Object', 'Välkommen');
    await page.getByLabel('Section').check();
    await page.getByLabel('Url').fill('priser');
    await page.getByLabel('Name').fill('Priser');
    await saveItem(3);
    await add('Applet');
    await choose('Applet', 'Café Lotsen');
    // The name is filled in from the chosen applet. Waiting for it keeps the item from being saved
    // before the name is there.
    await expect(page.getByLabel('Name')).toHaveValue('Café Lotsen');
    await saveItem(4);
    await add('External link');
    await page.getByLabel('Name').fill('Väder');
    await page.getByLabel('External address').fill('example.com/strandvik/');
    await saveItem(5);
    await add('Label');
    await page.getByLabel('Name').fill('Ring 0123-456');
    await saveItem(6);

    await app.reload();
    const menu = app.locator('.applet-objects-menu').filter({ visible: true }).first();
    // Given a list, toHaveText checks the number of labels and their order as well as their texts.
    await expect(menu.locator('.nav-label')).toHaveText([
      ...['Välkommen', 'Bastun', 'Bryggan', 'Priser', 'Café Lotsen', 'Väder', 'Ring 0123-456'],
    ]);
    const addressOf = (name: string) => menu.getByRole('link', { name, exact: true });
    await expect(addressOf('Bryggan')).toHaveAttribute('href', '#/bathuset/bryggan');
    await expect(addressOf('Priser')).toHaveAttribute('href', '#/bathuset/valkommen#priser');
    await expect(addressOf('Café Lotsen')).toHaveAttribute('href', /lotsen/);
    await expect(addressOf('Väder')).toHaveAttribute('href', 'https://example.com/strandvik/');
  });

  await test.step('what search engines are told', async () => {
    await feature('Search engines');
    // This code is entered once for the applet, but is expected on the page of a single object,
    // next to that object's own title and description.
    await page.getByLabel('Google site verification code').fill('velko-1');
    await save('The SEO has been saved');
    await feature('Objects');
    await page.getByRole('link', { name: 'Bastun' }).click();
    await page.getByRole('link', { name: 'Search engines' }).click();
    await page.getByLabel('Title').fill('Bastu vid havet');
    await page.getByLabel('Description').fill('Vedeldad, öppen hela året.');
    await save('The SEO has been saved');
    await app.goto(`${addresses.app}#/bathuset/bastun`);
    await app.reload();
    await expect(app).toHaveTitle('Bastu vid havet');
    await expect(app.locator('meta[name="description"]')).toHaveAttribute('content', 'Vedeldad, öppen hela året.');
    await expect(app.locator('meta[name="google-site-verification"]')).toHaveAttribute('content', 'velko-1');
  });
});
