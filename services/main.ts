// The local stand-ins for everything outside the programs. For development, tests and trying the product, not for use.
import { mkdirSync } from 'node:fs';
import { join, resolve } from 'node:path';
import { backend } from './backend/backend.ts';
import { Api } from './engine/api.ts';
import { Store } from './engine/store.ts';
import { createIdentity, type Person } from './identity.ts';
import * as plugins from './plugins/plugins.ts';
import { fillWithSamples, isOutdated, renewCatalogue } from './sample/sample.ts';
import { createProgram, createServices } from './server.ts';
import { addTestDoor } from './test-door.ts';

const { PORT = '4200', DATA, PROGRAMS, TEST } = process.env;
const port = Number(PORT);
const at = (distance: number) => `http://localhost:${port + distance}/`;
const origin = at(200).slice(0, -1);
if (DATA) mkdirSync(DATA, { recursive: true });

const store = new Store(DATA && join(DATA, 'records.db'));
const apis = Object.fromEntries(Object.entries(plugins).flatMap(([name, { api }]) => (api ? [[name, api]] : [])));
const api = new Api(store, { '': backend, ...apis });
const fill = () => store.together(() => fillWithSamples(api));
if (store.isEmpty) fill();
else if (isOutdated(api))
  // Not with `log`: its first line says that the services are there.
  console.warn('The stored data is older than this version: begin anew with "npm start -- --fresh"');
else store.together(() => renewCatalogue(api));

const identity = createIdentity({
  issuer: `${origin}/signin`,
  database: DATA && join(DATA, 'sessions.db'),
  people: () => {
    const people = api.all('users').filter((user) => user['sub']);
    return JSON.parse(JSON.stringify(people).replaceAll('{origin}', origin)) as Person[];
  },
  isTest: TEST === '1',
});
let heard: ReturnType<typeof addTestDoor> | undefined;
const services = await createServices({
  api,
  plugins: Object.keys(apis),
  identity,
  identityPath: '/signin',
  uploads: resolve(DATA || 'tmp', `uploads${DATA ? '' : port}`),
  places: { app: at(0), admin: at(100), origin },
  heard: (request) => heard?.(request),
});
if (TEST === '1') heard = addTestDoor(services, api, identity, fill);
const servers = [services];
await services.listen({ port: port + 200, host: 'localhost' });
if (PROGRAMS) {
  for (const [name, offset] of [
    ['app', 0],
    ['admin', 100],
    ['phone', 300],
  ] as const) {
    const program = await createProgram(join(process.cwd(), PROGRAMS, name, 'browser'));
    await program.listen({ port: port + offset, host: 'localhost' });
    servers.push(program);
  }
}
console.log(`Local services at ${origin}/`);

let isClosing = false;
for (const signal of ['SIGINT', 'SIGTERM'] as const) {
  process.on(signal, async () => {
    if (isClosing) return; // Ctrl-C comes from the terminal, and from whoever has started this
    isClosing = true;
    await Promise.all(servers.map((server) => server.close()));
    identity.close();
    store.close();
  });
}
