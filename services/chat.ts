import type { FastifyInstance, FastifyRequest } from 'fastify';
import type { WebSocket } from '@fastify/websocket';
import type { Api } from './engine/api.ts';
import type { Call } from './engine/resource.ts';
import type { Json } from './engine/store.ts';

const REFUSED = 1008;

/** Passes each message on to all who listen to its channel, the sender included, and tells them who comes and goes. */
export function addChat(
  app: FastifyInstance,
  api: Api,
  write: (answer: unknown, request: FastifyRequest) => string,
): void {
  /** The open sockets of each channel, with their participants. */
  const channels = new Map<string, Map<WebSocket, string>>();
  /** A socket brings no token: whoever takes part in a channel reads what is said there. */
  const visit = (): Call => ({
    api,
    method: 'GET',
    args: [],
    query: {},
    includes: {},
    body: null,
    refusals: new Map(),
  });

  /** The stored message that a frame speaks of: what else the frame says could speak under any name. */
  const messageOf = (frame: string, author: Json): unknown => {
    const { appletObjectChatMessageGuid: guid } = readJson(frame);
    const message = api.byGuid('appletobjectchatmessages', guid);
    if (!message || message['appletObjectChatUserId'] !== author['appletObjectChatUserId']) return undefined;
    return api.expand('appletobjectchatmessages', message, visit(), { files: {} });
  };

  // Whoever is taken out of a channel hears no more of it, from that moment on.
  app.addHook('onResponse', async ({ method }) => {
    if (method !== 'DELETE') return;
    for (const [socket, participant] of [...channels.values()].flatMap((sockets) => [...sockets])) {
      if (!api.byGuid('appletobjectchatusers', participant)) socket.close(REFUSED, 'No longer a participant');
    }
  });

  app.get<{ Querystring: { channelId?: string; userId?: string } }>(
    '/notifications',
    { websocket: true },
    (socket, request) => {
      const { channelId = '', userId = '' } = request.query;
      const channel = api.byGuid('appletobjectchats', channelId);
      const user = api.byGuid('appletobjectchatusers', userId);
      if (!channel || !user || user['appletObjectChatId'] !== channel['appletObjectChatId']) {
        socket.close(REFUSED, 'No participant of this channel');
        return;
      }
      const sockets = channels.get(channelId) ?? new Map<WebSocket, string>();
      channels.set(channelId, sockets.set(socket, userId));
      const tell = (frame: unknown) => {
        for (const each of sockets.keys()) each.send(write(frame, request));
      };
      const tellPresence = (message: string) => tell({ message, userId, createdDate: new Date().toISOString() });
      tellPresence('connected');
      socket.on('message', (data) => {
        const message = messageOf(String(data), user);
        if (message) tell(message);
      });
      socket.on('close', () => {
        sockets.delete(socket);
        tellPresence('disconnected');
      });
    },
  );
}

function readJson(text: string): Json {
  try {
    return Object(JSON.parse(text)) as Json;
  } catch {
    return {};
  }
}
