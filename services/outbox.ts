import type { FastifyInstance } from 'fastify';
import type { Records } from './engine/records.ts';
import { escape, languageOf, page } from './page.ts';

export interface Letter {
  /** Velko itself, unless a customer has an address of its own for them. */
  readonly from?: string;
  readonly to: string;
  readonly subject: string;
  readonly text: string;
  /** An address may begin with "{app}", "{admin}" or "{origin}" (these services): so it outlives a change of port. */
  readonly links?: readonly { readonly name: string; readonly address: string }[];
}
interface SentLetter extends Letter {
  readonly sentDate: string;
}

/** Nobody sends real mail here: letters are kept, and shown on a page. */
export function sendLetter({ store }: Records, letter: Letter): void {
  store.save('letters', store.nextId('letters'), { ...letter, sentDate: new Date().toISOString() });
}

const texts = {
  en: { title: 'Outbox', hint: 'The letters that a real backend would have sent.', none: 'No letters yet.' },
  sv: { title: 'Utkorg', hint: 'Breven som en riktig server skulle ha skickat.', none: 'Inga brev än.' },
};
const style = `<style>
  body { place-items: start center; }
  main { width: min(44rem, 100%); }
  article { margin-bottom: 1rem; padding: 1rem 1.25rem; border: 1px solid #dce4e6; border-radius: 0.875rem; background: #fff; }
  h2 { margin: 0 0 0.25rem; font-size: 1.125rem; }
  small { color: #51636b; }
  article p { margin: 0.75rem 0; color: inherit; overflow-wrap: anywhere; white-space: pre-line; }
  article a { margin-right: 1.25rem; color: #0b6370; font-weight: 600; }
</style>`;

/** Shows the letters, the newest first. */
export function addOutbox(app: FastifyInstance, { store }: Records, places: Readonly<Record<string, string>>): void {
  const addressOf = (address: string) => address.replace(/^\{(\w+)\}/, (_, place: string) => places[place] ?? '');
  // All else that the services answer is for programs.
  app.get('/', (_request, reply) => reply.redirect('/outbox'));
  app.get('/outbox', async ({ headers }, reply) => {
    const language = languageOf(headers['accept-language']);
    const { title, hint, none } = texts[language];
    const letters = (store.all('letters') as unknown as SentLetter[]).toReversed().map(
      ({ from, to, subject, text, links = [], sentDate }) => `<article>
        <h2>${escape(subject)}</h2>
        <small>${from ? `${escape(from)} → ` : ''}${escape(to)} · ${new Date(sentDate).toLocaleString('sv-SE', { dateStyle: 'short', timeStyle: 'short' })}</small>
        <p>${escape(text)}</p>
        ${links.map(({ name, address }) => `<a href="${escape(addressOf(address))}">${escape(name)}</a>`).join('')}
      </article>`,
    );
    const body = `${style}<h1>${title}</h1><p>${hint}</p>${letters.join('') || `<p>${none}</p>`}`;
    return reply.type('text/html').send(page(title, body, language));
  });
}
