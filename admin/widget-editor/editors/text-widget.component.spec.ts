import { screen, waitFor } from '@testing-library/dom';
import userEvent from '@testing-library/user-event';
import { showEditor } from '@velko/core/testing/show-editor';
import { TextWidgetEditorComponent } from './text-widget.component';

const stored = { appletObjectTextId: 7, appletObjectTextGuid: 't7', name: 'Text_1', content: '<p>Stored</p>' };
const editor = () => screen.findByLabelText(/Text/);

// The first import takes longer than any screen may.
beforeAll(() => import('@velko/core/forms/rich-text-editor.component'), 60_000);

it('gives a new widget its first text, once', async () => {
  const { changes, requests } = await showEditor(TextWidgetEditorComponent, {});
  const content = 'text-widget.component.ts.Enter your text here';
  expect(changes).toEqual([{ text: expect.objectContaining({ appletObjectTextId: 0, content }) }]);
  expect((await editor()).textContent).toBe(content);
  expect(requests).toEqual([]);
});

it('lets nobody write over a text that it could not read', async () => {
  let isDown = true;
  const { changes } = await showEditor(
    TextWidgetEditorComponent,
    { textName: 'Text_1' },
    {
      'GET api/appletobjecttexts/o1': () => {
        if (isDown) throw new Error('down');
        return [{ name: 'other' }, stored];
      },
    },
  );
  const again = await screen.findByRole('button', { name: /Try again/ });
  expect(screen.queryByLabelText(/Text/)).toBeNull();
  isDown = false;
  await userEvent.click(again);
  expect((await editor()).innerHTML).toBe(stored.content);
  expect(changes).toEqual([]);
});

it('goes on with what was typed before, and lets a text that is gone be written anew', async () => {
  const text = { ...stored, content: 'Typed', before: stored.content };
  const { fixture, requests } = await showEditor(
    TextWidgetEditorComponent,
    { textName: 'Text_1', text },
    { 'GET api/appletobjecttexts/o1': () => [] },
  );
  expect((await editor()).textContent).toBe('Typed');
  expect(requests).toEqual([]);
  fixture.componentRef.setInput('widget', { settings: { textName: 'Text_1' } });
  await waitFor(async () => expect((await editor()).textContent).toBe(''));
  expect(requests).toHaveLength(1);
});
