import type { FastifyInstance } from 'fastify';
import type { WebSocket } from 'ws';
import type { Api } from './engine/api.ts';

/** Passes each frame on to all who listen to the same channel, the sender included, and tells them who comes and goes. */
export function addChat(app: FastifyInstance, api: Api): void {
  const channels = new Map<string, Set<WebSocket>>();
  app.get<{ Querystring: { channelId?: string; userId?: string } }>(
    '/notifications',
    { websocket: true },
    (socket, { query: { channelId = '', userId = '' } }) => {
      const channel = api.byGuid('appletobjectchats', channelId);
      const user = api.byGuid('appletobjectchatusers', userId);
      if (!channel || user?.['appletObjectChatId'] !== channel['appletObjectChatId']) {
        socket.close(1008, 'No participant of this channel');
        return;
      }
      const sockets = channels.get(channelId) ?? new Set();
      channels.set(channelId, sockets.add(socket));
      const tell = (frame: string) => sockets.forEach((each) => each.send(frame));
      const tellPresence = (message: string) =>
        tell(JSON.stringify({ message, userId, createdDate: new Date().toISOString() }));
      tellPresence('connected');
      socket.on('message', (data) => tell(String(data)));
      socket.on('close', () => {
        sockets.delete(socket);
        tellPresence('disconnected');
      });
    },
  );
}
