import type { FastifyInstance } from 'fastify';
import type { Api } from './engine/api.ts';
import type { Json } from './engine/store.ts';
import { type Identity, SAMPLE_PERSON_COOKIE } from './identity.ts';

interface Heard {
  method: string;
  address: string;
  person: string | null;
  body: unknown;
}

/** The door for tests, open with TEST=1 only: whoever passes it may do anything. The README describes its addresses. */
export function addTestDoor(app: FastifyInstance, api: Api, identity: Identity, fill: () => void) {
  const heard: Heard[] = [];

  app.post<{ Body: Record<string, Json[]> }>('/test/records', async (request) => {
    const stored = Object.entries(request.body).map(([name, records]) => [
      name,
      records.map((record) => api.put(name, record)),
    ]);
    return Object.fromEntries(stored);
  });
  app.delete('/test/records', async () => {
    api.store.clear();
    return {};
  });
  app.post('/test/sample', async () => {
    api.store.clear();
    fill();
    heard.length = 0;
    return {};
  });
  app.get('/test/requests', async () => heard);
  app.get('/test/letters', async () => api.store.all('letters'));
  app.get<{ Params: { person: string } }>('/test/sign-in/:person', async ({ params }, reply) =>
    reply.header('set-cookie', `${SAMPLE_PERSON_COOKIE}=${encodeURIComponent(params.person)}; Path=/`).send({}),
  );
  app.delete('/test/sign-ins', async () => {
    identity.forget();
    return {};
  });
  return (request: Heard): void => void heard.push(request);
}
