import { TestBed } from '@angular/core/testing';
import { screen, waitFor, within } from '@testing-library/dom';
import userEvent from '@testing-library/user-event';
import { NotificationService } from '@velko/core/notifications/notification.service';
import { showWidget } from '@velko/core/testing/show-widget';
import { FilesWidgetComponent } from './files-widget.component';

const file = (fileName: string, fileType: number, tags = '') => ({
  fileName,
  fileType,
  tags,
  filePath: `/${fileName}`,
  fileSize: 1536,
  createdDate: '2027-01-02T12:00:00Z',
});
const files = [
  file('b.png', 1, 'x'),
  file('a.png', 1, 'y,xy'),
  file('c.mp4', 2, 'x'),
  file('d.mp3', 3),
  file('e.pdf', 4, 'X'),
  file('f.xlsx', 6, 'x'),
  file('g.odd', 9),
];
const object = { coverImage: '/cover.png', icon: 'fa-anchor' };
const show = (settings: object) =>
  showWidget(
    FilesWidgetComponent,
    { applet: { appletGuid: 'a1' }, object, ...settings },
    { 'GET api/appletfiles/a1': () => files },
  );
const list = 'GET api/appletfiles/a1';

it.each([
  [{ viewMode: 'image', fileName: 'object.coverImage' }, '.image', ['/cover.png'], []],
  [{ viewMode: 'image' }, '.image', ['/b.png'], [list]],
  [{ viewMode: 'video', fileName: 'a.png' }, '.video', [], [`${list}?fileName=a.png`]],
  [{ viewMode: 'sound', layout: 'full' }, '.sound.full audio', ['/d.mp3'], [list]],
  [{ viewMode: 'document' }, '.document', ['/e.pdf'], [list]],
  [{ viewMode: 'documents-text-image' }, '.documents-list', ['/e.pdf', '/f.xlsx'], [list]],
  [{ viewMode: 'images-gallery', selectedTags: ['x', 'a&b'] }, '.images-gallery', ['/b.png'], [`${list}?tags=x,a%26b`]],
  [
    { viewMode: 'archive', fileName: 'q', selectedTags: ['x'], systemTags: 'p1' },
    'files-archive',
    ['/b.png', '/c.mp4', '/f.xlsx'],
    [`${list}?fileName=q&tags=x&systemTags=p1`],
  ],
  [{ viewMode: 'constructor' }, '.media', [], [list]],
])('with %j', async (settings, block, shown, requested) => {
  const { element, requests } = await show(settings);
  const addresses = () =>
    [...element.querySelectorAll(block)]
      .flatMap((each) => [each, ...each.querySelectorAll('[src], a[href]')])
      .flatMap((each) => each.getAttribute('src') ?? each.getAttribute('href') ?? []);
  await waitFor(() => expect(addresses()).toEqual(shown));
  expect(requests).toEqual(requested);
});

it('stays empty without a word when the files cannot be read, but not in a project that one has opened', async () => {
  const settings = { applet: { appletGuid: 'a1' }, object, viewMode: 'archive' };
  const { element, fixture } = await showWidget(FilesWidgetComponent, settings);
  expect(element.querySelector('loader, files-archive, loading-state')).toBeNull();
  expect(TestBed.inject(NotificationService).toasts()).toEqual([]);
  fixture.componentRef.setInput('systemTags', 'p1');
  expect(await screen.findByRole('button', { name: /Try again/ })).toBeTruthy();
});

it("shows the object's own glyph, or the chosen one, without asking for files", async () => {
  const { element, fixture, requests } = await show({ viewMode: 'icon' });
  expect(element.querySelector('.icon .fa-anchor')).not.toBeNull();
  fixture.componentRef.setInput('iconName', 'fa-bell');
  await fixture.whenStable();
  expect(element.querySelector('.icon .fa-bell')).not.toBeNull();
  expect(requests).toEqual([]);
});

it('lets visitors search the archive; the tags that it was set to start ticked, and stay as they are', async () => {
  const selectedTags = ['x'];
  const { requests } = await show({ viewMode: 'archive', allowSearch: true, selectedTags });
  const names = () => screen.getAllByRole('listitem').map((item) => within(item).getByRole('link').textContent.trim());
  await waitFor(() => expect(names()).toEqual(['b.png', 'c.mp4', 'f.xlsx']));
  await userEvent.click(screen.getByTitle(/Tags/));
  expect(screen.getByLabelText<HTMLInputElement>('x').checked).toBe(true);
  await userEvent.click(screen.getByLabelText('x'));
  await waitFor(() => expect(names()).toHaveLength(files.length));
  await userEvent.type(screen.getByRole('searchbox'), 'C.');
  await waitFor(() => expect(names()).toEqual(['c.mp4']));
  expect(selectedTags).toEqual(['x']);
  expect(requests).toHaveLength(1);
});
