import { createServer } from 'node:http';
import { join } from 'node:path';
import cors from '@fastify/cors';
import statics from '@fastify/static';
import websocket from '@fastify/websocket';
import fastify, { type FastifyInstance, type FastifyRequest } from 'fastify';
import { addChat } from './chat.ts';
import { DocumentAnswer } from './documents.ts';
import type { Api } from './engine/api.ts';
import { Refusal } from './engine/resource.ts';
import type { Json } from './engine/store.ts';
import type { Identity } from './identity.ts';
import { addMapTiles, addStreetView } from './map-tiles.ts';
import { addOutbox } from './outbox.ts';
import { addOutsidePages } from './outside-pages.ts';
import { languageOf } from './page.ts';
import { addUploads, storeUpload } from './uploads.ts';

interface Options {
  readonly api: Api;
  /** The plug-ins with an API of their own: "contacts" answers below /contacts/api/. */
  readonly plugins: readonly string[];
  readonly identity: Identity;
  readonly identityPath: string;
  readonly uploads: string;
  /** Where letters lead: the addresses of "app", "admin" and "origin", which is this server's. */
  readonly places: Readonly<Record<string, string>>;
  /** Sees each request before it is answered. */
  heard?(request: { method: string; address: string; person: string | null; body: unknown }): void;
}
/** Stored addresses of own files keep this in place of the host, so that they outlive a change of port. */
const ORIGIN = '{origin}';

export async function createServices(options: Options): Promise<FastifyInstance> {
  const { api, plugins, identity, identityPath, uploads, places, heard } = options;
  const app = fastify({
    forceCloseConnections: true,
    serverFactory: (handler) =>
      createServer((request, response) =>
        request.url?.startsWith(identityPath) ? void identity.handle(request, response) : handler(request, response),
      ),
  });
  await app.register(cors, { origin: true, methods: ['GET', 'POST', 'PUT', 'DELETE'], maxAge: 600 });
  await app.register(websocket);
  await app.register(statics, { root: join(import.meta.dirname, 'pictures'), prefix: '/pictures/' });
  await addUploads(app, uploads);
  // The programs name "application/json" on every request, also on those without a body.
  app.removeContentTypeParser('application/json');
  app.addContentTypeParser('application/json', { parseAs: 'string' }, (request, body, done) => {
    try {
      done(null, body ? JSON.parse(String(body).replaceAll(originOf(request), ORIGIN)) : null);
    } catch {
      done(new Refusal(400, 'The body is no JSON'));
    }
  });
  app.setErrorHandler((error: Error & { status?: number; statusCode?: number; details?: Json }, _request, reply) => {
    const status = error.status ?? error.statusCode ?? 500;
    if (status === 500) console.error(error);
    return reply.code(status).send({ ErrorMessage: error.message, ...error.details });
  });

  for (const plugin of ['', ...plugins]) {
    const prefix = plugin && `/${plugin}`;
    app.all<{ Querystring: Record<string, string> }>(`${prefix}/api/*`, async (request, reply) => {
      const { method, url, query, headers } = request;
      const person = await personOf(request, identity);
      const user = api.where('users', 'sub', person)[0];
      const upload = request.isMultipart() ? await storeUpload(request, uploads) : undefined;
      const file = upload && join(uploads, String(upload['fileName']));
      const body = upload ?? request.body;
      heard?.({ method, address: url, person, body });
      // The path as it was sent: a decoded "/" would look like one more segment.
      const [path = '', search] = url.slice(`${prefix}/api/`.length).split(/\?(.*)/);
      const language = languageOf(headers['accept-language']);
      const asked = { plugin, method, path: path.replace(/\/$/, ''), query, search, body, file, language };
      const answer = await api.answer({ ...asked, user: person ? user : undefined });
      if (answer === undefined) return reply.code(204).send();
      if (answer instanceof DocumentAnswer) {
        const { type, content } = answer;
        return reply
          .type(type)
          .send(typeof content === 'string' ? withOrigin(content, request) : content(originOf(request)));
      }
      return reply.type('application/json').header('cache-control', 'no-store').send(write(answer, request));
    });
  }
  addChat(app, api, write);
  addOutbox(app, api, places);
  addOutsidePages(app);
  addMapTiles(app);
  addStreetView(app);
  return app;
}

/** Who has signed in; nobody without a token. */
async function personOf({ headers }: FastifyRequest, identity: Identity): Promise<string | null> {
  const token = /^Bearer (.+)$/.exec(headers.authorization ?? '')?.[1];
  if (!token) return null;
  const subject = await identity.subjectOf(token);
  if (!subject) throw new Refusal(401, 'The sign-in has expired');
  return subject;
}

const originOf = (request: FastifyRequest): string => `http://${request.host}`;
const withOrigin = (text: string, request: FastifyRequest): string => text.replaceAll(ORIGIN, originOf(request));
const write = (answer: unknown, request: FastifyRequest): string => withOrigin(JSON.stringify(answer), request);

/** Serves a built program. Every path without a file answers with its page, which knows what the path means. */
export async function createProgram(root: string): Promise<FastifyInstance> {
  const app = fastify({ forceCloseConnections: true });
  await app.register(statics, { root });
  app.setNotFoundHandler((_request, reply) => reply.sendFile('index.html'));
  return app;
}
