import { screen } from '@testing-library/dom';
import userEvent from '@testing-library/user-event';
import { showEditor } from '@velko/core/testing/show-editor';
import { ChatWidgetEditorComponent } from './chat-widget.component';
import { DividerWidgetEditorComponent } from './divider-widget.component';
import { FollowWidgetEditorComponent } from './follow-widget.component';
import { RssFeedsWidgetEditorComponent } from './rss-feeds-widget.component';
import { SearchWidgetEditorComponent } from './search-widget.component';
import { TvPlayerWidgetEditorComponent } from './tv-player-widget.component';

const named = (...names: string[]) => names.map((name) => ({ name, appletTVChannelGuid: name }));
const answers = {
  'GET api/appletobjectchats/a1': () => named('Team', 'Board'),
  'GET api/appletobjectrssfeeds/o1': () => named('News', 'Jobs'),
  'GET api/applettvchannels/a1': () => named('Bar', 'Hall', 'Door'),
};

const choose = (label: RegExp, value: string) => userEvent.selectOptions(screen.getByLabelText(label), value);
const tick = (label: RegExp | string) => userEvent.click(screen.getByLabelText(label));
const write = async (label: RegExp, text: string) => {
  const field = screen.getByLabelText(label);
  await userEvent.clear(field);
  if (text) await userEvent.type(field, text);
  await userEvent.tab();
};

it.each([
  [ChatWidgetEditorComponent, { chatName: 'Team' }, () => choose(/Chat/, 'Board'), { chatName: 'Board' }],
  [ChatWidgetEditorComponent, { chatName: 'Team' }, () => tick(/bot messages/), { showBotMessages: false }],
  [RssFeedsWidgetEditorComponent, { rssFeedName: 'Gone' }, () => choose(/RSS/, 'Jobs'), { rssFeedName: 'Jobs' }],
  [TvPlayerWidgetEditorComponent, {}, () => tick('Hall'), { tvChannelNames: ['Hall'] }],
  [
    TvPlayerWidgetEditorComponent,
    { tvChannelNames: ['Door', 'Gone', 'Bar'] },
    () => tick('Door'),
    { tvChannelNames: ['Gone', 'Bar'] },
  ],
  [DividerWidgetEditorComponent, {}, () => write(/width/, '3'), { borderWidth: '3px' }],
  [DividerWidgetEditorComponent, { borderWidth: '0.5em' }, () => write(/width/, ''), { borderWidth: '2px' }],
  [DividerWidgetEditorComponent, {}, () => tick(/Dashed/), { borderStyle: 'dashed' }],
  [DividerWidgetEditorComponent, {}, () => write(/Line color/, 'f00'), { borderColor: '#ff0000' }],
  [SearchWidgetEditorComponent, {}, () => choose(/View mode/, 'puff'), { viewMode: 'puff' }],
  [SearchWidgetEditorComponent, { placeholder: 'Find' }, () => write(/Watermark/, ''), { placeholder: '' }],
  [SearchWidgetEditorComponent, {}, () => tick(/free text/), { allowFreeTextSearch: true }],
  [FollowWidgetEditorComponent, { followText: 'Join' }, () => write(/Follow text/, ''), { followText: '' }],
  [FollowWidgetEditorComponent, {}, () => choose(/Layout/, 'full-vertical'), { layout: 'full-vertical' }],
  [FollowWidgetEditorComponent, {}, () => tick(/Simulate/), { simulateFollow: true }],
])('%o with %j changes only what was touched', async (editor, settings, touch, changed) => {
  const { changes } = await showEditor(editor, { loaderType: 'waves', ...settings }, answers);
  expect(changes).toEqual([]);
  await touch();
  expect(changes.at(-1)).toEqual({ loaderType: 'waves', ...settings, ...changed });
});

it.each([
  { widget: 'A new widget stores the record that it shows: its end must open no other', isNew: true, count: 1 },
  { widget: 'One that is stored is only looked at', isNew: false, count: 0 },
])('$widget', async ({ isNew, count }) => {
  const { changes } = await showEditor(ChatWidgetEditorComponent, {}, answers, { isNew });
  expect(changes).toEqual(Array(count).fill({ chatName: 'Team' }));
});

it.each([
  [{}, 'Team'],
  [{ chatName: 'Board' }, 'Board'],
  [{ chatName: 'Gone' }, 'Gone'],
])('the chat of %j reads "%s", and one that is gone is said to be', async (settings, name) => {
  await showEditor(ChatWidgetEditorComponent, settings, answers);
  expect(screen.getByLabelText<HTMLSelectElement>(/Chat/).value).toBe(name);
  expect(!!screen.queryByText(/Nothing has this name/)).toBe(name === 'Gone');
});
