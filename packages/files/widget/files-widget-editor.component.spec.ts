import { screen } from '@testing-library/dom';
import userEvent from '@testing-library/user-event';
import { showEditor } from '@velko/core/testing/show-editor';
import { FilesWidgetEditorComponent } from './files-widget-editor.component';

const viewModes = ['image', 'document', 'images-gallery', 'archive-text', 'icon'];
const file = (fileName: string, fileType: number) => ({ fileName, fileType, filePath: `/${fileName}` });
const files = [file('a.pdf', 4), file('b.png', 1), file('c.png', 1)];

async function show(settings: object, appletObjectWidgetId = 1) {
  const { fixture, changes, requests } = await showEditor(
    FilesWidgetEditorComponent,
    {},
    { 'GET api/appletfiles/a1': () => files },
  );
  fixture.componentRef.setInput('widget', {
    appletObjectWidgetId,
    widget: { defaultSettings: { viewModes } },
    settings,
  });
  await fixture.whenStable();
  return { changes, requests };
}
const field = (label: RegExp) => screen.getByLabelText(label);
const choose = (label: RegExp, value: string) => userEvent.selectOptions(field(label), value);
const pick = async (label: RegExp, name: RegExp) => {
  await userEvent.click(field(label));
  await userEvent.click(await screen.findByRole('option', { name }));
};

it.each([
  [
    { viewMode: 'images-gallery', selectedTags: ['x'] },
    () => choose(/View mode/, 'image'),
    { viewMode: 'image', fileName: 'b.png', selectedTags: [] },
  ],
  [
    { viewMode: 'image', fileName: 'b.png' },
    () => choose(/View mode/, 'archive-text'),
    { viewMode: 'archive-text', fileName: null },
  ],
  [
    { viewMode: 'image', fileName: 'b.png' },
    () => choose(/View mode/, 'document'),
    { viewMode: 'document', fileName: 'a.pdf', selectedTags: [] },
  ],
  [{ viewMode: 'image', fileName: 'b.png' }, () => pick(/\.Image$/, /c.png/), { fileName: 'c.png', selectedTags: [] }],
  [
    { viewMode: 'image', fileName: 'b.png' },
    () => pick(/\.Image$/, /cover image/),
    { fileName: 'object.coverImage', selectedTags: [] },
  ],
  [
    { viewMode: 'images-gallery', fileName: 'b.png' },
    async () => {
      await userEvent.type(field(/Tags/), 'sea, sun');
      await userEvent.tab();
    },
    { fileName: null, selectedTags: ['sea', 'sun'] },
  ],
  [{ viewMode: 'archive-text' }, () => choose(/Layout/, 'full'), { layout: 'full' }],
  [
    { viewMode: 'icon', iconName: 'fa-bell' },
    () => choose(/\.Icon$/, 'files-widget-editor.component.html.Object icon'),
    { iconName: 'object.icon' },
  ],
])('%j: the change gives up what the new choice does not use', async (settings, touch, changed) => {
  const { changes } = await show(settings);
  expect(changes).toEqual([]);
  await touch();
  expect(changes.at(-1)).toEqual({ ...settings, ...changed });
});

it('stores the file that a new widget shows: its end must show no other', async () => {
  const { changes } = await show({ viewMode: 'image' }, 0);
  expect(changes).toEqual([{ viewMode: 'image', fileName: 'b.png' }]);
});

it.each([
  ['b.png', 0],
  ['object.coverImage', 0],
  ['deleted.png', 1],
])('tells when the file that was chosen is gone: %s', async (fileName, count) => {
  await show({ viewMode: 'image', fileName });
  expect(screen.queryAllByText(/Nothing has this name/)).toHaveLength(count);
});
