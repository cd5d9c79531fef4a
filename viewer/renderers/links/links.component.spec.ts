import { waitFor } from '@testing-library/dom';
import userEvent from '@testing-library/user-event';
import { TextComponent } from '../text/text.component';
import { showWidget } from '../testing/show-widget';
import { LinksComponent } from './links.component';

const applet = { appletGuid: 'a1', url: 'cafe' };
const target = (url: string) => ({ url, appletObjectGuid: url, applet });
const answers = {
  'GET api/appletobjectlinks/o1': () => [
    { linkType: 2, name: 'Lunch', sortOrder: 1, targetObject: target('lunch') },
    { linkType: 2, name: 'Gone', sortOrder: 0, targetObject: null },
    { linkType: 4, name: 'Lunch', sortOrder: 1, targetObject: target('lunch') },
    { linkType: 4, name: 'Old', sortOrder: 2, targetObject: target('old') },
  ],
  'GET api/appletobjects/details/lunch': () => ({
    ...target('lunch'),
    layoutTemplate: { settings: '{"layout":1}' },
    widgets: [
      { targetContainer: 'Container1', sortOrder: 1, widget: { selector: 'text' }, settings: '{"textName":"t"}' },
    ],
  }),
  'GET api/appletobjecttexts/lunch': () => [{ name: 't', content: '<a href="#/cafe/soup">Soup</a>' }],
};
/** The admin shows applets inside a page of its own. */
const admin = {
  program: { ownsPage: false, widgets: { text: { renderer: () => Promise.resolve(TextComponent) } } },
};

it('leads to the published page, beside a program that shows something else', async () => {
  const inputs = { applet, object: { appletObjectGuid: 'o1' }, viewMode: 'objects-text' };
  const { element } = await showWidget(LinksComponent, inputs, answers, admin);
  const links = [...element.querySelectorAll('a')];
  expect(links.map(({ href, target }) => [href, target])).toEqual([['http://localhost/cafe/lunch', '_blank']]);
});

it('says in place which embedded object is missing, and lets no link in a text lead the program away', async () => {
  const open = vi.spyOn(window, 'open').mockReturnValue(null);
  const inputs = { applet, object: { appletObjectGuid: 'o1' }, viewMode: 'objects-embedded' };
  const { element } = await showWidget(LinksComponent, inputs, answers, admin);
  const [lunch, old] = element.querySelectorAll('.embedded-object');
  expect(old?.textContent).toContain('applet-object-detail.component.html.Not found');
  await waitFor(() => expect(lunch?.querySelector('a')).toBeTruthy());
  await userEvent.click(lunch!.querySelector('a')!);
  expect(open).toHaveBeenCalledWith('http://localhost/#/cafe/soup', '_blank', 'noopener');
});
