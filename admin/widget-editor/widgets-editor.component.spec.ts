import { ApplicationRef } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { screen, within } from '@testing-library/dom';
import userEvent from '@testing-library/user-event';
import type { Answers } from '@velko/core/testing/stand-in-api';
import { provideViewerProgram } from '../shell/viewer-program';
import { openWorkspace } from '../testing/open-workspace';

// The first imports take longer than any screen may.
beforeAll(async () => {
  await import('./widgets-editor.component');
  await import('@velko/core/forms/rich-text-editor.component');
}, 60_000);

const divider = { widgetId: 4, name: 'Divider', icon: 'fa-minus', selector: 'divider-widget', pluginId: 0 };
const text = { widgetId: 1, name: 'Text', icon: 'fa-font', selector: 'text-widget' };
const placed = (guid: string, sortOrder: number) => ({
  appletObjectWidgetId: sortOrder,
  appletObjectWidgetGuid: guid,
  appletObjectId: 7,
  widgetId: 4,
  widget: divider,
  targetContainer: 'Container1',
  sortOrder,
  settings: '{"borderStyle":"solid"}',
});
const object = {
  appletObjectId: 7,
  appletObjectGuid: 'o1',
  appletId: 1,
  name: 'Menu',
  url: 'menu',
  layoutTemplateId: 11,
  layoutTemplate: { layoutTemplateId: 11, settings: '{"layout":1}' },
  widgets: [placed('w2', 2), placed('w1', 1)],
};

const button = (name: string) => screen.findByRole<HTMLButtonElement>('button', { name: new RegExp(name) });
const tab = async (name: string) => userEvent.click(await screen.findByRole('tab', { name: new RegExp(name) }));
const frames = () => [...document.querySelectorAll<HTMLElement>('widget-placeholder')];

/** Opens an object with two dividers. The requests named in `refused` fail; the others that change something are kept. */
async function open(answers: Answers = {}) {
  const refused = new Set<string>();
  const changes: string[] = [];
  const texts: object[] = [];
  const change =
    (name: string, answer: object = {}) =>
    (body: string) => {
      changes.push(name);
      if (refused.has(name)) throw new Error(`${name} failed`);
      return { ...(JSON.parse(body || '{}') as object), ...answer };
    };
  TestBed.configureTestingModule({ providers: [provideViewerProgram()] });
  await openWorkspace('/applets/a1/objects/o1', {
    plugins: [{ selector: 'objects' }],
    answers: {
      'GET api/widgets': () => [text, divider],
      'GET api/layouttemplates/': () => [],
      'GET api/appletobjects/details/o1': () => object,
      'GET api/appletobjects/details/menu': () => object,
      'GET api/appletobjecttexts/o1': () => texts,
      'PUT api/appletobjectwidgets/w1': change('change w1'),
      'DELETE api/appletobjectwidgets/w2': change('delete w2'),
      'POST api/appletobjectwidgets': change('add', { appletObjectWidgetId: 3 }),
      'POST api/appletobjecttexts': (body) => {
        texts.push(change('add text', { appletObjectTextId: 1, appletObjectTextGuid: 't1' })(body));
        return texts.at(-1);
      },
      'PUT api/appletobjects/o1': change('change object'),
      ...answers,
    },
  });
  await expect.poll(frames).toHaveLength(2); // the widgets come with imports of their own
  return { changes, refused };
}

it('sends only what has failed with the next save, and tells success when nothing is left', async () => {
  const { changes, refused } = await open();
  const save = await button('html.Save');
  expect(save.disabled).toBe(true);

  await tab('Settings');
  await userEvent.click(await screen.findByRole('checkbox', { name: /Allow zoom/ }));
  within(frames()[1]!)
    .getByTitle(/Delete/)
    .focus();
  await userEvent.keyboard('{Enter}');
  await userEvent.click(frames()[0]!);
  await tab('Style');
  await userEvent.type(screen.getByLabelText(/Padding/), '10px');
  await userEvent.click(await button('Close'));
  await tab('Widgets');
  await userEvent.click(await button('^Text'));
  await screen.findAllByText(/Enter your text here/);
  const close = await button('Close'); // the panel of the new widget is open
  expect(save.disabled).toBe(true);
  await userEvent.click(close);

  refused.add('add').add('delete w2');
  await userEvent.click(save);
  await screen.findByText('add failed');
  await screen.findByText('delete w2 failed');
  expect(screen.queryByText(/has been saved/)).toBeNull();
  expect(changes.splice(0).toSorted()).toEqual(['add', 'add text', 'change w1', 'delete w2']);
  expect(save.disabled).toBe(false);

  refused.clear();
  await userEvent.click(save);
  await screen.findByText(/The content has been saved/);
  expect(changes.pop()).toBe('change object');
  expect(changes.toSorted()).toEqual(['add', 'delete w2']);
  expect(save.disabled).toBe(true);
});

it('makes nothing twice when only the answer to a save was lost', async () => {
  vi.spyOn(crypto, 'randomUUID').mockReturnValue('new' as never);
  const made: Record<'widgets' | 'texts', object[]> = { widgets: [...object.widgets], texts: [] };
  const lose = (records: object[], ids: object) => (body: string) => {
    records.push({ ...(JSON.parse(body) as object), ...ids });
    throw new Error('No answer');
  };
  await open({
    'POST api/appletobjectwidgets': lose(made.widgets, { appletObjectWidgetId: 3, widget: text }),
    'POST api/appletobjecttexts': lose(made.texts, { appletObjectTextId: 1, appletObjectTextGuid: 't1' }),
    'GET api/appletobjects/details/o1': () => ({ ...object, widgets: made.widgets }),
    'GET api/appletobjecttexts/o1': () => made.texts,
  });
  await userEvent.click(await button('^Text'));
  await screen.findAllByText(/Enter your text here/);
  await userEvent.click(await button('Close'));
  const save = async () => {
    await userEvent.click(await button('html.Save'));
    await TestBed.inject(ApplicationRef).whenStable();
    return [made.texts.length, made.widgets.length];
  };
  expect(await save()).toEqual([1, 2]);
  expect(await save()).toEqual([1, 3]);
  expect(await save()).toEqual([1, 3]);
  await screen.findByText(/has been saved/);
});

it('offers the kinds of widgets that the admin can show and the applet has the plug-in for', async () => {
  const others = [{ selector: 'unknown' }, { pluginId: 0, name: 'Line' }, { pluginId: 99 }];
  await open({ 'GET api/widgets': () => [text, ...others.map((other) => ({ ...divider, ...other }))] });
  const names = () => [...document.querySelectorAll('#WidgetsList button')].map((each) => each.textContent?.trim());
  await expect.poll(names).toEqual(['Text', 'Line']); // they are read beside the object
});

it('counts a length while it is typed, and gives it its unit when the field is left', async () => {
  await open();
  await tab('Style');
  const padding = await screen.findByLabelText<HTMLInputElement>(/Padding/);
  await userEvent.type(padding, '12');
  expect((await button('html.Save')).disabled).toBe(false);
  expect(padding.value).toBe('12');
  await userEvent.tab();
  expect(padding.value).toBe('12px');
});
