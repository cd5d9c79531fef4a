import userEvent from '@testing-library/user-event';
import { showWidget } from '../testing/show-widget';
import { MediaComponent } from './media.component';

const file = (fileName: string, fileType: number, tags = '') => ({
  fileName,
  fileType,
  tags,
  filePath: `/${fileName}`,
});
const files = [
  file('a.png', 1, 'x'),
  file('b.png', 1, 'y,xy'),
  file('c.mp4', 2, 'x'),
  file('d.mp3', 3),
  file('e.pdf', 4, 'X'),
  file('f.xlsx', 7, 'x'),
  file('g.odd', 9),
];
const object = { coverImage: '/cover.png', icon: 'fa-anchor' };
const show = (settings: object) =>
  showWidget(
    MediaComponent,
    { applet: { appletGuid: 'a1' }, object, ...settings },
    { 'GET api/appletfiles/a1': () => files },
  );
const library = 'GET api/appletfiles/a1?fileName=&tags=';

it.each([
  [{ viewMode: 'image', fileName: 'object.coverImage' }, '.image', ['/cover.png'], []],
  [{ viewMode: 'image' }, '.image', ['/a.png'], [library]],
  [{ viewMode: 'image', fileName: 'b.png' }, '.image', ['/b.png'], ['GET api/appletfiles/a1?fileName=b.png&tags=']],
  [{ viewMode: 'video', fileName: 'a.png' }, '.video', [], ['GET api/appletfiles/a1?fileName=a.png&tags=']],
  [{ viewMode: 'sound' }, '.sound', ['/d.mp3'], [library]],
  [{ viewMode: 'documents-text', layout: 'full' }, '.documents-list.full', ['/e.pdf', '/f.xlsx'], [library]],
  [{ viewMode: 'images-swiper', selectedTags: ['x'] }, '.images-swiper', ['/a.png'], [`${library}x`]],
  [{ viewMode: 'images-gallery', selectedTags: 'a&b' }, '.images-gallery', [], [`${library}a%26b`]],
  [{ viewMode: 'archive-text', selectedTags: null }, '.archive', files.map(({ filePath }) => filePath), [library]],
  [{ viewMode: 'constructor' }, '.media', [], [library]],
])('with %j', async (settings, block, shown, requested) => {
  const { element, requests } = await show(settings);
  const links = element.querySelectorAll(`${block} :is([src], a[href])`);
  expect([...links].map((each) => each.getAttribute('src') ?? each.getAttribute('href'))).toEqual(shown);
  expect(requests).toEqual(requested);
});

it("shows the object's own glyph, or the chosen one, without asking for files", async () => {
  const { element, fixture, requests } = await show({ viewMode: 'icon' });
  expect(element.querySelector('.icon .fa-anchor')).not.toBeNull();
  fixture.componentRef.setInput('iconName', 'fa-bell');
  await fixture.whenStable();
  expect(element.querySelector('.icon .fa-bell')).not.toBeNull();
  expect(requests).toEqual([]);
});

it('narrows the archive to one tag at a time, without asking again', async () => {
  const { element, fixture, requests } = await show({ viewMode: 'archive-text' });
  const press = async (name: string) => {
    const button = [...element.querySelectorAll('button')].find(({ textContent }) => textContent.trim() === name);
    await userEvent.click(button!);
    await fixture.whenStable();
    return element.querySelectorAll('.files a').length;
  };
  expect([...element.querySelectorAll('.tags button')].map(({ textContent }) => textContent.trim())).toEqual([
    'media.component.html.All',
    'x',
    'y',
    'xy',
    'X',
  ]);
  expect([await press('x'), await press('xy'), await press('xy')]).toEqual([3, 1, 1]);
  expect(await press('media.component.html.All')).toBe(files.length);
  expect(requests).toHaveLength(1);
});
