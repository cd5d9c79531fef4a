import { TestBed } from '@angular/core/testing';
import { screen, waitFor } from '@testing-library/dom';
import userEvent from '@testing-library/user-event';
import { ApiService } from '@velko/core/api/api.service';
import { openScreen } from '@velko/core/testing/open-screen';
import type { Answers } from '@velko/core/testing/stand-in-api';
import { WidgetReads } from '@velko/core/widgets/widget-reads';
import { ChatContentComponent } from './chat-content.component';

/** Plays the chat server: greets each socket, or refuses all. */
class FakeSocket {
  static readonly OPEN = 1;
  static refuses = false;
  static last: FakeSocket;
  readonly sent: string[] = [];
  readyState = 0;
  onmessage?: (event: { data: string }) => void;
  onclose?: (event: { code: number }) => void;

  constructor(readonly address: string) {
    FakeSocket.last = this;
    queueMicrotask(() => {
      if (FakeSocket.refuses) return this.onclose?.({ code: 1006 });
      this.readyState = FakeSocket.OPEN;
      this.tell({ message: 'connected', userId: 'u1', createdDate: '2027-01-01T10:00:00Z' });
    });
  }
  tell(frame: unknown): void {
    this.onmessage?.({ data: typeof frame === 'string' ? frame : JSON.stringify(frame) });
  }
  send(text: string): void {
    this.sent.push(text);
  }
  close(): void {
    this.readyState = 3;
  }
}

const maj = { appletObjectChatUserId: 1, appletObjectChatUserGuid: 'u1', name: 'Maj Holm' };
const omar = { appletObjectChatUserId: 2, appletObjectChatUserGuid: 'u2', name: 'Omar' };
const say = (message: string, guid: string, { appletObjectChatUserId } = maj) => ({
  appletObjectChatMessageGuid: guid,
  appletObjectChatUserId,
  message,
  createdDate: `2027-01-01T11:00:0${guid}Z`,
  files: [],
});

/** Opens the chat as Maj, who has joined it from this browser before. */
function openChat(answers: Answers = {}): Promise<string[]> {
  localStorage.setItem('chatuser_c1', 'u1');
  const data = { applet: { appletGuid: 'a1' }, showBotMessages: true };
  TestBed.configureTestingModule({ providers: [{ provide: WidgetReads, useExisting: ApiService }] });
  return openScreen('/', [{ path: '', component: ChatContentComponent, data }], {
    'GET api/appletobjectchats/a1': () => [{ appletObjectChatId: 1, appletObjectChatGuid: 'c1', chatType: 1 }],
    'GET api/appletobjectchatusers/details/u1': () => maj,
    'GET api/appletobjectchatusers/c1': () => [maj],
    'GET api/appletobjectchatmessages/c1': () => [say('Welcome', '1')],
    ...answers,
  });
}
const lines = () => [...document.querySelectorAll('.vertical-timeline-block')].map((line) => line.textContent);
const writeField = () => screen.findByPlaceholderText(/Write a message/);

beforeEach(() => {
  FakeSocket.refuses = false;
  vi.stubGlobal('WebSocket', FakeSocket);
  vi.stubGlobal(
    'Audio',
    class {
      play = () => Promise.reject(new Error('not touched yet'));
    },
  );
});
afterEach(() => {
  vi.unstubAllGlobals();
});

it('skips frames that say nothing, and knows a message from a notice and its author by name', async () => {
  let users = [maj];
  await openChat({ 'GET api/appletobjectchatusers/c1': () => users });
  await screen.findByText('Welcome');
  users = [maj, omar];
  for (const frame of ['no JSON', 'null', {}, { message: 'connected' }, { userId: 'u2', message: 'typing' }]) {
    FakeSocket.last.tell(frame);
  }
  FakeSocket.last.tell(say('connected', '2', omar));
  FakeSocket.last.tell(say('connected', '2', omar));
  await screen.findByText('connected');
  expect(lines()).toEqual([
    expect.stringMatching(/^OOmar.*connected$/),
    expect.stringMatching(/^MHMaj Holm.*Welcome$/),
    expect.stringMatching(/^VelkoBot.*has connected$/),
  ]);
});

it('can be read and written to without a socket; the next one takes the message to the others', async () => {
  FakeSocket.refuses = true;
  await openChat({ 'POST api/appletobjectchatmessages': () => say('Hello', '2') });
  await userEvent.type(await writeField(), 'Hello{Enter}');
  await screen.findByText('Hello');
  expect(screen.getByText('Welcome')).toBeTruthy();
  FakeSocket.refuses = false;
  await waitFor(() => expect(FakeSocket.last.sent).toEqual([JSON.stringify(say('Hello', '2'))]));
  FakeSocket.last.tell(say('Hello', '2'));
  FakeSocket.last.tell(say('Hi Maj', '3'));
  await screen.findByText('Hi Maj');
  expect(screen.getAllByText('Hello')).toHaveLength(1);
});

it('says that the messages could not be read, and does not wait for them', async () => {
  await openChat({ 'GET api/appletobjectchatmessages/c1': undefined as never });
  await screen.findByText(/404/);
  await writeField();
  expect(screen.queryByText(/Connecting/)).toBeNull();
});

it('lets somebody who has been taken out of the chat join anew', async () => {
  await openChat({ 'GET api/appletobjectchatusers/details/u1': () => null });
  await screen.findByPlaceholderText(/Enter your name/);
  expect(await screen.findByText('Welcome')).toBeTruthy();
  expect(screen.queryByPlaceholderText(/Write a message/)).toBeNull();
});
