import type { FastifyInstance } from 'fastify';
import { languageOf } from './page.ts';
import { addSocialNetworks } from './social-networks.ts';
import { documentPage, storePage } from './sign-in-page.ts';

/** What phones open beside the app (the viewer for documents, the store with its new version), and the social networks. */
export function addOutsidePages(app: FastifyInstance): void {
  app.get<{ Querystring: { url?: string } }>('/gview', async ({ headers, query }, reply) =>
    reply.type('text/html').send(documentPage(query.url ?? '', languageOf(headers['accept-language']))),
  );
  app.get('/store', async ({ headers }, reply) =>
    reply.type('text/html').send(storePage(languageOf(headers['accept-language']))),
  );
  addSocialNetworks(app);
}
