import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { screen, within } from '@testing-library/dom';
import userEvent from '@testing-library/user-event';
import type { Answers } from '@velko/core/testing/stand-in-api';
import { openWorkspace } from '../testing/open-workspace';

const channel = (messageChannelId: number, name: string) => ({ messageChannelId, channelType: messageChannelId, name });
const [portal, android, twitter] = [channel(1, 'Portal'), channel(12, 'Android'), channel(4, 'Twitter')];
const connection = (id: number, name: string, messageChannel: ReturnType<typeof channel>) => ({
  appletMessageChannelId: id,
  appletMessageChannelGuid: `c${id}`,
  messageChannelId: messageChannel.messageChannelId,
  messageChannel,
  name,
  createdDate: '2026-09-01T08:00:00Z',
});
const refuse = () => {
  throw new HttpErrorResponse({ status: 403, error: 'No right to do this' });
};
const plugins = [
  { selector: 'promotion', settings: '{"channelTypes":"apps"}' },
  { selector: 'promotion', url: 'social', settings: '{"channelTypes":"socialmedia"}' },
  { selector: 'publishing-portal' },
  { selector: 'publishing-ios' },
];
const open = (path: string, answers: Answers, more: object = {}) =>
  openWorkspace(`/applets/a1/${path}`, { plugins, answers, ...more });
const button = (name: RegExp) => screen.findByRole<HTMLButtonElement>('button', { name });

it('opens on the messages of its own group of channels, which begin with the search text', async () => {
  const message = (subject: string, day: number) => ({
    appletMessageGuid: subject,
    subject,
    createdDate: `2026-09-0${day}T08:00:00Z`,
  });
  const messages = [message('Summer offer', 1), message('Big summer', 2), message('SUMMIT', 3)];
  const requests = await open('social', { 'GET api/appletmessages/a1': () => messages });
  await screen.findByText('SUMMIT');
  expect(TestBed.inject(Router).url).toBe('/applets/a1/social/messages');
  expect(requests.join()).toContain('channelTypes=3,4,5,6,7,8,9,10');
  await userEvent.type(screen.getByRole('searchbox'), 'sum');
  expect(screen.getAllByRole('link', { name: /sum/i }).map((link) => link.textContent?.trim())).toEqual([
    'SUMMIT',
    'Summer offer',
  ]);
});

it('offers the apps that exist and are not connected yet', async () => {
  const stored = [connection(1, 'Portal', portal)];
  await open('promotion/connect', {
    'GET api/messagechannels': () => [portal, android, channel(11, 'iPhone')],
    'GET api/appletmessagechannels/a1': () => stored,
    'POST api/appletmessagechannels/': () => connection(2, 'iPhone', channel(11, 'iPhone')),
    'DELETE api/appletmessagechannels/c1': () => null,
  });
  await screen.findByText('Portal');
  await userEvent.click(await button(/Connect an app/));
  expect(screen.queryByText('Android')).toBeNull();
  await userEvent.click(await button(/iPhone/));
  await screen.findByText(/The app has been connected/);
  await userEvent.click(await button(/Connect an app/));
  await screen.findByText(/No apps to connect/);
  await userEvent.click(within(screen.getAllByRole('listitem')[1]!).getByRole('button'));
  await userEvent.click(await button(/OK/));
  await screen.findByText(/The app has been disconnected/);
  await userEvent.click(await button(/Connect an app/));
  await button(/Portal/);
});

it('offers nothing to connect while it is unknown what is connected', async () => {
  await open('promotion/connect', {
    'GET api/messagechannels': () => [portal],
    'GET api/appletmessagechannels/a1': refuse,
  });
  await screen.findByText(/could not be fetched/);
  expect((await button(/Connect an app/)).disabled).toBe(true);
  expect(screen.queryByText(/No apps found/)).toBeNull();
});

it('sends a message to each chosen account, and once more only to those that failed', async () => {
  const sent: number[] = [];
  let isBroken = true;
  await open('social/messages/create', {
    'GET api/appletmessagechannels/a1': () => [connection(1, 'quay', twitter), connection(2, 'harbour', twitter)],
    'GET api/appletmessages/a1': () => [],
    'POST api/appletmessages': (body) => {
      const { AppletMessageChannelId: id } = JSON.parse(body) as { AppletMessageChannelId: number };
      if (id === 2 && isBroken) refuse();
      sent.push(id);
      return {};
    },
  });
  await userEvent.type(await screen.findByRole('textbox', { name: /Subject/ }), 'Soup');
  await userEvent.type(screen.getByRole('textbox', { name: /Content/ }), 'Hot');
  expect((await button(/Save/)).disabled).toBe(true); // it goes nowhere yet
  for (const name of ['quay', 'harbour']) await userEvent.click(screen.getByRole('checkbox', { name }));
  await userEvent.click(await button(/Save/));
  await screen.findByText(/No right to do this/);
  expect(screen.getByRole<HTMLInputElement>('checkbox', { name: 'quay' }).checked).toBe(false);
  expect(screen.getByRole<HTMLInputElement>('textbox', { name: /Subject/ }).value).toBe('Soup');
  isBroken = false;
  await userEvent.click(await button(/Save/));
  await screen.findByText(/The message has been created/);
  expect(sent).toEqual([1, 2]);
  await expect.poll(() => TestBed.inject(Router).url).toBe('/applets/a1/social/messages');
});

it('keeps a stored message with one connection of its kind', async () => {
  const own = connection(1, 'quay', twitter);
  const stored = {
    appletMessageId: 9,
    appletMessageGuid: 'm9',
    subject: 'Soup',
    sendDate: '2026-09-01T08:00:00Z',
    content: 'Hot',
    appletMessageChannel: own,
  };
  const bodies: object[] = [];
  await open('social/messages/m9', {
    'GET api/appletmessagechannels/a1': () => [
      own,
      connection(2, 'harbour', twitter),
      connection(3, 'page', channel(7, '')),
    ],
    'GET api/appletmessages/details/m9': () => stored,
    'PUT api/appletmessages/m9': (body) => (bodies.push(JSON.parse(body) as object), stored),
  });
  await userEvent.click(await screen.findByRole('checkbox', { name: 'harbour' }));
  expect(screen.getAllByRole<HTMLInputElement>('checkbox').map(({ checked }) => checked)).toEqual([false, true]);
  await userEvent.click(await button(/Save/));
  await screen.findByText(/The message has been saved/);
  expect(bodies).toMatchObject([{ appletMessageGuid: 'm9', AppletMessageId: 9, AppletMessageChannelId: 2 }]);
});

it('follows the rights on its own plug-in, not on the other one with its name', async () => {
  const rights = [{ read: true }, { read: true, create: true }];
  const answers = { 'GET api/appletmessages/a1': () => [] };
  await open('social', answers, {
    role: 3,
    plugins: plugins.slice(0, 2).map((each, i) => ({ ...each, rights: rights[i] })),
  });
  expect((await button(/New message/)).disabled).toBe(false);
  await TestBed.inject(Router).navigateByUrl('/applets/a1/promotion');
  await expect.poll(async () => (await button(/New message/)).disabled).toBe(true);
});
