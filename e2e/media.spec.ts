/*
 * Browser tests for a library of uploaded files and for the widgets that show those files on a
 * page. A test first stores an applet through the door, then signs in and opens the admin page, so
 * the data is there at the first read. Files go in through a file chooser or a drop. Results are
 * read from the list of names, from toasts, and from the requests that the browser sent or the
 * door received. Routes laid over a request make the server seem to refuse or to be slow, and they
 * must be in place before the step that sends it.
 */
import type { Page } from '@playwright/test';
import { type Door, expect, plugin, test } from './fixtures.ts';

const OMAR = 2; // his membership in Strandviks Krog, with a few rights
/**
 * The type is the same for whatever name is given, so where one file is taken and another refused,
 * the name decides. The 1536 bytes are 1.5 KB, which the list shows rounded up as 2 KB.
 */
const upload = (name: string) => ({ name, mimeType: 'application/octet-stream', buffer: Buffer.alloc(1536) });

/** An applet of Strandviks Krog with these files; Omar may only read them. Returns the address of its page. */
async function putFiles(door: Door, files: object[], objects: object[] = []): Promise<string> {
  // A file's own fields are spread after the defaults and win over them: a film passes fileType 2
  // and replaces the 4. Omar gets his read right on the media plugin alone, since the entry for
  // objects names no member.
  const guid = await door.putApplet({
    plugins: [
      { plugin: plugin('media'), memberPermissions: [{ subscriptionMemberId: OMAR, read: true }] },
      { plugin: plugin('objects') },
    ],
    files: files.map((file) => ({ filePath: '{origin}/pictures/file-document.svg', fileType: 4, ...file })),
    objects,
  });
  // This is just the hash part. The tests put addresses.admin before it and a page such as /media
  // or /objects/o-1 behind it.
  return `#/applets/${guid}`;
}
const names = (page: Page) => page.getByRole('listitem').locator('.name-label');
/**
 * The text matches as a part and without regard to case. File names within a test must therefore
 * not contain one another: 'a.pdf' would also find a row 'extra.pdf', and a click on two matches
 * fails.
 */
const file = (page: Page, name: string) => page.getByRole('listitem').filter({ hasText: name });
async function choose(page: Page, ...files: ReturnType<typeof upload>[]): Promise<void> {
  // The wait has to begin before the click, or the chooser could open before anyone listens for
  // it.
  const chooser = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: 'New file' }).click();
  // This ends when the page has been handed the files, not when they are uploaded. Callers wait
  // for a name in the list or for a toast.
  await (await chooser).setFiles(files);
}
/**
 * Presses Delete and confirms the question, but does not wait for the server's answer. The caller
 * sees from the list or from an alert how it went.
 */
async function deleteFile(page: Page, name: string): Promise<void> {
  await file(page, name).getByTitle('Delete').click();
  await page.getByRole('button', { name: 'OK' }).click();
}

test('the library takes several files at once, with the ticked tags', async ({ page, addresses, door, signInAs }) => {
  const applet = await putFiles(door, [
    { fileName: 'b.png', tags: 'summer,sea' },
    { fileName: 'A.png', tags: 'beach' },
    { fileName: 'c.png', tags: 'Summer' },
  ]);
  await signInAs('astrid');
  await page.goto(`${addresses.admin}${applet}/media`);
  await expect(names(page)).toHaveText(['A.png', 'b.png', 'c.png']);
  await page.getByRole('button', { name: 'Tags' }).click();
  // Without exact the label would match in either case, and the tag 'Summer' of c.png could be
  // taken for this one.
  await page.getByLabel('summer', { exact: true }).check();
  await page.getByLabel('beach').check();
  await page.keyboard.press('Escape');
  // One of the ticked tags is enough: b.png has summer and A.png has beach. The capital letter
  // counts, so 'Summer' keeps c.png out.
  await expect(names(page)).toHaveText(['A.png', 'b.png']);

  const fromMac = 'Års"plan".PDF';
  // The refused file stands in the middle, so that the two behind it show that the rest goes on.
  // The last name is sent with its Å split into an A and a combining ring, and has quotation marks
  // and an ending in capitals.
  await choose(page, upload('1.pdf'), upload('x.svg'), upload('2.pdf'), upload(fromMac.normalize('NFD')));
  await expect(page.getByRole('alert')).toContainText('"x.svg" is invalid');
  // The list is still filtered, so the new files show up here because they were given the ticked
  // tags. The split Å must have become one letter again, and it sorts after b.
  await expect(names(page)).toHaveText(['1.pdf', '2.pdf', 'A.png', 'b.png', fromMac]);
  // Three files were saved, but they share one toast.
  await expect(page.getByText('The file has been saved')).toHaveCount(1);
  // The door's log tells what reached the server: four files were chosen and three records made,
  // so x.svg was stopped before that.
  const created = (await door.requests()).filter((request) => request === 'POST /api/appletfiles');
  expect(created).toHaveLength(3);
  await page.getByTitle('Rows').click();
  await expect(file(page, '1.pdf')).toContainText('File size: 2 KB');

  await page.getByRole('link', { name: '1.pdf' }).click();
  await page.getByRole('link', { name: 'Properties' }).click();
  await expect(page.locator('.ng-value-label')).toHaveText(['summer', 'beach']);
});

test('what was refused is over after its toast, and holds no other file up', async ({
  page,
  addresses,
  door,
  signInAs,
}) => {
  const applet = await putFiles(door, [{ fileName: 'a.pdf', tags: 'menu' }, { fileName: 'b.pdf' }]);
  await signInAs('astrid');
  await page.goto(`${addresses.admin}${applet}/media`);
  await expect(names(page)).toHaveCount(2);
  // The route answers a single request and is then gone, which lets the second attempt to delete
  // a.pdf through. Its star would fit appletfiles/upload too, so the delete has to come before the
  // first upload.
  await page.route('**/api/appletfiles/*', (route) => route.fulfill({ status: 409, body: 'In use' }), { times: 1 });
  await deleteFile(page, 'a.pdf');
  await expect(page.getByRole('alert')).toContainText('In use');
  // With nothing behind appletfiles this does not fit the upload address. The bytes get through,
  // and it is the making of the record that is refused.
  await page.route('**/api/appletfiles', (route) => route.fulfill({ status: 409, body: 'Full' }), { times: 1 });
  await choose(page, upload('c.pdf'));
  // The toast about a.pdf may still be there, and an expectation on two alerts at once would fail;
  // the newest is the last.
  await expect(page.getByRole('alert').last()).toContainText('Full');
  // The same name once more: the refused attempt must leave neither a row of its own nor a bar to
  // trying again.
  await choose(page, upload('c.pdf'));
  await expect(names(page)).toHaveText(['a.pdf', 'b.pdf', 'c.pdf']);

  await page.getByRole('button', { name: 'Tags' }).click();
  await page.getByLabel('menu').check();
  await page.keyboard.press('Escape');
  await expect(names(page)).toHaveText(['a.pdf']);
  await deleteFile(page, 'a.pdf');
  await expect(names(page)).toHaveText(['b.pdf', 'c.pdf']); // nothing carries the ticked tag any more
});

test('files on their way arrive also when the list is left', async ({ page, addresses, door, signInAs }) => {
  const applet = await putFiles(door, [{ fileName: 'a.pdf' }]);
  await signInAs('astrid');
  await page.goto(`${addresses.admin}${applet}/media`);
  // A latch for the upload: the route below waits for this promise, and the test resolves it once
  // the list has been left.
  const left = Promise.withResolvers<void>();
  await page.route('**/api/appletfiles/upload', async (route) => {
    await left.promise;
    await route.continue();
  });
  await choose(page, upload('b.pdf'));
  await page.getByRole('link', { name: 'a.pdf' }).click();
  // The Properties link proves that the file's page has replaced the list. Releasing the upload
  // earlier could let it finish while the list was still open.
  await expect(page.getByRole('link', { name: 'Properties' })).toBeVisible();
  left.resolve();
  await expect(page.getByText('The file has been saved')).toBeVisible();
  await page.goBack();
  await expect(names(page)).toHaveText(['a.pdf', 'b.pdf']);
});

test('a film gets another thumbnail with the next save', async ({ page, addresses, door, signInAs }) => {
  // The guid is given here so that the test can go straight to the file's page without looking it
  // up in the list.
  const applet = await putFiles(door, [{ appletFileGuid: 'f-1', fileName: 'a.mp4', fileType: 2 }]);
  await signInAs('astrid');
  await page.goto(`${addresses.admin}${applet}/media/f-1/properties`);
  const chooser = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: 'Upload' }).click();
  await (await chooser).setFiles({ name: 'still.png', mimeType: 'image/png', buffer: Buffer.alloc(10) });
  // The listener must be there before Save is pressed. It takes the first PUT of the page,
  // whatever its address.
  const sent = page.waitForRequest((request) => request.method() === 'PUT');
  await page.getByRole('button', { name: 'Save' }).click();
  // Choosing the picture is not enough to change the film; its path travels with the save. Just
  // the ending is checked, as the path itself is not known beforehand.
  expect((await sent).postDataJSON()).toHaveProperty('ThumbnailPath', expect.stringContaining('.png'));
  await expect(page.getByText('The file has been saved')).toBeVisible();
  await page.getByRole('link', { name: 'Preview' }).click();
  await expect(page.locator('video')).toHaveAttribute('poster', /\.png/);
});

test('a file gets a description and tags', async ({ page, addresses, door, signInAs }) => {
  const applet = await putFiles(door, [
    { appletFileGuid: 'f-1', fileName: 'a.pdf', tags: 'summer,beach', systemTags: 'p-1' },
    { fileName: 'b.pdf', tags: 'winter' },
  ]);
  await signInAs('astrid');
  await page.goto(`${addresses.admin}${applet}/media/f-1`);
  // The address without a page name leads on to the preview.
  await expect(page).toHaveURL(/f-1\/preview$/);
  await page.getByRole('link', { name: 'Properties' }).click();
  const save = page.getByRole('button', { name: 'Save' });
  const description = page.getByLabel('Description');
  // This text is left unsaved on purpose. Going to the preview brings up a question, and Continue
  // throws the text away, so the box is empty and Save is disabled on return.
  await description.fill('Given up');
  await page.getByRole('link', { name: 'Preview' }).click();
  await page.getByRole('button', { name: 'Continue' }).click();
  await page.getByRole('link', { name: 'Properties' }).click();
  await expect(description).toHaveValue('');
  await expect(save).toBeDisabled();

  const tags = page.getByLabel('Tags', { exact: true });
  await page.getByRole('button', { name: 'Remove beach' }).click();
  // Neither text becomes a tag even when confirmed with Enter, as the labels checked further down
  // show. The next fill replaces what may be left in the box.
  for (const refused of ['ab', 'a b c']) {
    await tags.fill(refused);
    await tags.press('Enter');
  }
  await tags.fill('sea');
  await description.fill('By the quay'); // leaving the box is enough
  await expect(page.locator('.ng-value-label')).toHaveText(['summer', 'sea']);
  const sent = page.waitForRequest((request) => request.method() === 'PUT');
  await save.click();
  const changes = { Description: 'By the quay', Tags: 'summer,sea' };
  // toEqual wants the whole body to match: the two changed fields and the guid. The system tag p-1
  // and the file name must not be sent along.
  expect((await sent).postDataJSON()).toEqual({ ...changes, appletFileGuid: 'f-1' });
  await expect(page.getByText('The file has been saved')).toBeVisible();
  // What was saved is the new starting point, so there is nothing left to save. The reload then
  // shows that the server kept it too.
  await expect(save).toBeDisabled();
  await page.reload();
  await expect(description).toHaveValue('By the quay');
  await expect(page.locator('.ng-value-label')).toHaveText(['summer', 'sea']);
});

test('whoever may only read the library changes nothing in it', async ({ page, addresses, door, signInAs }) => {
  const applet = await putFiles(door, [{ fileName: 'a.pdf' }]);
  await signInAs('omar');
  await page.goto(`${addresses.admin}${applet}/media`);
  await expect(page.getByRole('button', { name: 'New file' })).toBeDisabled();
  await expect(page.getByTitle('Delete')).toBeDisabled();
  await page.getByRole('link', { name: 'a.pdf' }).click();
  await page.getByRole('link', { name: 'Properties' }).click();
  await expect(page.getByText('You are missing permission to edit this file.')).toBeVisible();
  // Inside an inert element the browser passes on neither clicks nor focus, so the fields can be
  // seen but not changed.
  await expect(page.locator('.read-only')).toHaveAttribute('inert');
});

test('the canvas shows the files that a media widget is set to, also new ones', async ({
  page,
  addresses,
  door,
  signInAs,
}) => {
  const viewModes = ['image', 'images-gallery', 'documents-text'];
  const widget = { selector: 'media-widget', name: 'Media', icon: 'fa-cube', defaultSettings: { viewModes } };
  const settings = JSON.stringify({ viewMode: 'image', fileName: 'b.png' });
  const widgets = [{ widget, targetContainer: 'Container1', sortOrder: 1, settings }];
  const object = { appletObjectGuid: 'o-1', name: 'Home', url: 'home', layoutTemplateId: 11, widgets };
  const files = ['a.png', 'b.png'].map((fileName) => ({ fileName, fileType: 1, filePath: `{origin}/${fileName}` }));
  const applet = await putFiles(door, files, [object]);
  await signInAs('astrid');
  await page.goto(`${addresses.admin}${applet}/objects/o-1`);
  const canvas = page.locator('widget-placeholder');
  await canvas.click();
  await expect(page.locator('select-control').getByText('b.png')).toBeVisible();
  await page.getByLabel('Image', { exact: true }).click();
  await page.getByRole('option', { name: 'a.png' }).click();
  // Nothing has been saved yet: the canvas follows the choice in the settings at once, from b.png
  // to a.png.
  await expect(canvas.locator('img')).toHaveAttribute('src', /a\.png$/);

  await page.getByLabel('View mode').selectOption({ label: 'Documents: names' });
  await page.getByLabel('Tags').fill('menu,today');
  await page.getByRole('button', { name: 'Manage files' }).click();
  await choose(page, upload('c.pdf'));
  await file(page, 'c.pdf').getByRole('button', { name: 'c.pdf' }).click();
  const dialog = page.getByRole('dialog', { name: 'c.pdf' });
  await dialog.getByLabel('Tags', { exact: true }).fill('menu');
  await dialog.getByLabel('Tags', { exact: true }).press('Enter');
  await dialog.getByRole('button', { name: 'Save' }).click();
  // The dialog of the file lies over the one that manages the files. Until it is gone, the next
  // line would find two dialogs and fail.
  await expect(dialog).toBeHidden();
  await page.getByRole('dialog').getByRole('button', { name: 'Close' }).click();
  // The new document appears on the canvas without a reload, through the tag that it was given in
  // its dialog.
  await expect(canvas.getByRole('link')).toHaveText(['c.pdf']);
});

test('a gallery opens the picture that was pressed, and the browser’s Back closes it', async ({
  page,
  addresses,
  door,
  signInAs,
}) => {
  const widget = { selector: 'media-widget', name: 'Media', icon: 'fa-cube' };
  const settings = JSON.stringify({ viewMode: 'images-gallery' });
  const widgets = [{ widget, targetContainer: 'Container1', sortOrder: 1, settings }];
  const object = { appletObjectGuid: 'o-1', name: 'Home', url: 'home', layoutTemplateId: 11, widgets };
  const files = ['moorings', 'evening', 'icon'].map((name) => ({
    name,
    fileName: name,
    fileType: 1,
    filePath: `{origin}/pictures/cafe-${name}.svg`,
  }));
  const applet = await putFiles(door, files, [object]);
  await signInAs('astrid');
  await page.goto(`${addresses.admin}${applet}/objects/o-1`);
  await page.getByRole('button', { name: 'Preview' }).click();
  const picture = page.getByRole('button', { name: 'evening' });
  await picture.click();
  // The gallery keeps the stored order: moorings, evening, icon, so evening is 2 of 3. Sorted by
  // name it would have been the first.
  const gallery = page.getByRole('dialog').filter({ hasText: '2 / 3' });
  // The neighbouring pictures are in the dialog as well, so being there proves nothing. At least
  // half of the pressed one must be on the screen, and the one before it not at all.
  await expect(gallery.getByRole('img', { name: 'evening' })).toBeInViewport({ ratio: 0.5 });
  await expect(gallery.getByRole('img', { name: 'moorings' })).not.toBeInViewport();
  await page.goBack();
  await expect(gallery).toBeHidden();
  await expect(picture).toBeFocused();
});

test('twelve files dropped at once, and more meanwhile, arrive once each; then pages show them in every way', async ({
  page,
  addresses,
  door,
  signInAs,
}) => {
  // The order matters: these fourteen modes, the blocks and the counts further down are matched by
  // index. A mode added here needs an entry at the same place in both.
  const viewModes = [
    ...['image', 'video', 'sound', 'document', 'icon', 'images-swiper', 'images-gallery'],
    ...[
      'videos-text',
      'videos-text-image',
      'sounds-text',
      'sounds-text-image',
      'documents-text',
      'documents-text-image',
    ],
    'archive',
  ];
  const widget = { selector: 'files-widget', name: 'Files', icon: 'fa-cube' };
  const widgets = viewModes.map((viewMode, sortOrder) => {
    return { widget, targetContainer: 'Container1', sortOrder, settings: JSON.stringify({ viewMode }) };
  });
  const object = { name: 'Home', url: 'home', icon: 'fa-anchor', layoutTemplateId: 11, widgets };
  const applet = await putFiles(door, [{ fileName: 'first.pdf', tags: 'menu' }], [object]);
  await signInAs('astrid');
  await page.goto(`${addresses.admin}${applet}/media`);
  // The tag is ticked before the drop so that new files get it and show up in the filtered list
  // beside first.pdf.
  await page.getByRole('button', { name: 'Tags' }).click();
  await page.getByLabel('menu').check();
  await page.keyboard.press('Escape');

  const drop = async (...fileNames: string[]) => {
    // A DataTransfer exists only in the browser, so it is built there and handed to the event as a
    // handle.
    const dataTransfer = await page.evaluateHandle((all) => {
      const data = new DataTransfer();
      // The first match wins, and the pattern for application fits any ending, so it must stay
      // last. For 'a.mp3' image and video fail and audio matches, which gives audio/x; 'a.pdf'
      // falls through to application/x.
      const kinds = { image: /png|jpg|gif/, video: /mp4|mov/, audio: /mp3|wav/, application: /./ };
      for (const name of all) {
        const [kind] = Object.entries(kinds).find(([, endings]) => endings.test(name.split('.')[1]!))!;
        data.items.add(new File([name], name, { type: `${kind}/x` }));
      }
      return data;
    }, fileNames);
    await page.locator('.drop-area').dispatchEvent('drop', { dataTransfer });
  };
  const endings = ['png', 'jpg', 'mp4', 'mov', 'mp3', 'wav', 'pdf', 'doc', 'xls', 'xlsx', 'docx', 'exe'];
  await drop(...endings.map((ending) => `a.${ending}`));
  // The first drop returns once its event is sent, without waiting for uploads, so these two can
  // arrive while the twelve are on their way.
  await drop('b.png', 'b.gif');
  await expect(page.getByRole('alert')).toContainText('"a.exe" is invalid');
  // Eleven of the twelve, two more, and first.pdf make 14. The door must have seen 13 creations,
  // as first.pdf was stored beforehand; a file sent twice would raise that number.
  await expect(names(page)).toHaveCount(14);
  const { length } = (await door.requests()).filter((request) => request === 'POST /api/appletfiles');
  expect(length).toBe(13);

  await page.goto(`${addresses.app}#/bryggan/home`);
  const shown = page.locator('files-widget');
  const blocks = [
    ...['.image img', '.video video', '.sound audio', '.document a', '.icon .fa-anchor', '.images-swiper img'],
    ...['.images-gallery img', '.videos-list a', '.videos-list a img', '.sounds-list a', '.sounds-list a img'],
    ...['.documents-list a', '.documents-list a img', 'files-archive list-item'],
  ];
  // Pictures are png and jpg from the first drop and png and gif from the second: 4. There are 2
  // films, 2 sounds and 6 documents with first.pdf, and together they make the 14 of the archive.
  const counts = [1, 1, 1, 1, 1, 4, 4, 2, 2, 2, 2, 6, 5, 14]; // the first document has a glyph
  for (const [index, block] of blocks.entries()) {
    // The view mode is passed as the message, so a failure tells which widget was wrong.
    await expect(shown.nth(index).locator(block), viewModes[index]).toHaveCount(counts[index]!);
  }
});
