import { randomUUID } from 'node:crypto';
import type { FastifyInstance } from 'fastify';
import { Refusal } from './engine/resource.ts';
import { escape, type Language, languageOf, page } from './page.ts';

/** The pages on which people let others post for them. Their addresses begin with the network's name. */
const networks = {
  facebook: { title: 'Facebook', path: '/v2.11/dialog/oauth' },
  google: { title: 'Google+', path: '/o/oauth2/v2/auth' },
  linkedin: { title: 'LinkedIn', path: '/oauth/v2/authorization' },
  twitter: { title: 'Twitter', path: '/oauth/authenticate' },
} as const;
export type NetworkName = keyof typeof networks;

interface Account {
  readonly id: number;
  readonly name: string;
  readonly nickname: string;
  readonly pages: readonly string[];
  readonly groups: readonly string[];
}
/** The same people have an account everywhere. */
const accounts: readonly Account[] = [
  {
    id: 71,
    name: 'Astrid Lund',
    nickname: 'lotsencafe',
    pages: ['Café Lotsen', 'Strandviks regatta'],
    groups: ['Hamnens vänner', 'Soppklubben'],
  },
  { id: 72, name: 'Elias Ek', nickname: 'eliasek', pages: [], groups: [] },
];

/** What a person has agreed to, by the code with which it can be exchanged, once. */
const consents = new Map<string, { readonly network: NetworkName; readonly account: Account; readonly to: string }>();
/** Twitter is told beforehand where its answer shall go. */
const requests = new Map<string, string>();

export function requestToken(returnUrl: string): string {
  const token = randomUUID();
  requests.set(token, returnUrl);
  return token;
}

/** The tokens for a code, as each network names them. */
export function exchangeConsent(network: NetworkName, body: Readonly<Record<string, string>>): object {
  const code = body['code'] ?? body['oauth_verifier'] ?? '';
  const consent = consents.get(code);
  consents.delete(code);
  const isTheirs = consent?.network === network && consent.to === (body['redirect_uri'] ?? body['oauth_token']);
  if (!isTheirs) throw new Refusal(400, `${networks[network].title} does not know this code`);
  const { id, name, nickname, pages, groups } = consent.account;
  const ofPlaces = (names: readonly string[], first: number) =>
    names.map((each, place) => ({ id: `${id}${first + place}`, name: each, access_token: randomUUID() }));
  const tokens = { name, user_id: `${id}`, access_token: randomUUID(), expires_in: 5_184_000 };
  switch (network) {
    case 'twitter': {
      const secrets = { oauth_token: randomUUID(), oauth_token_secret: randomUUID(), x_auth_expires: '0' };
      return { ...secrets, screen_name: nickname, user_id: `${id}` };
    }
    case 'google':
      return { ...tokens, refresh_token: randomUUID(), pages: ofPlaces(pages, 1) };
    default:
      return { ...tokens, pages: ofPlaces(pages, 1), groups: ofPlaces(groups, 5) };
  }
}

const texts = {
  en: { hint: 'This page stands in for the real one. Whose account may Velko post with?', cancel: 'Cancel' },
  sv: { hint: 'Den här sidan står för den riktiga. Med vems konto får Velko göra inlägg?', cancel: 'Avbryt' },
};
function consentPage(title: string, accept: (account: Account) => string, refuse: string, language: Language): string {
  const { hint, cancel } = texts[language];
  const entries = accounts.map((account) => {
    const { name, pages, groups } = account;
    const places = [...pages, ...groups].join(', ');
    return `<li><a href="${escape(accept(account))}"><span class="letter">${escape([...name][0])}</span>
      <span><b>${escape(name)}</b>${escape(places)}</span></a></li>`;
  });
  const body = `<h1>${title}</h1><p>${hint}</p><ul>${entries.join('')}</ul>`;
  return page(title, `${body}<a class="cancel" href="${escape(refuse)}">${cancel}</a>`, language);
}

export function addSocialNetworks(app: FastifyInstance): void {
  for (const [name, { title, path }] of Object.entries(networks)) {
    const network = name as NetworkName;
    app.get<{ Querystring: Record<string, string | undefined> }>(`/${name}${path}`, async (request, reply) => {
      const { redirect_uri: asked, state, oauth_token: token } = request.query;
      const returnUrl = (token ? requests.get(token) : asked) ?? '';
      if (!/^http:\/\/localhost:\d+\/\?/.test(returnUrl)) throw new Refusal(400, 'Nobody has asked for this');
      const back = (answer: Record<string, string>) => `${returnUrl}&${new URLSearchParams(answer)}`;
      const accept = (account: Account) => {
        const code = randomUUID();
        consents.set(code, { network, account, to: token ?? returnUrl });
        return back(token ? { oauth_token: token, oauth_verifier: code } : { code, state: state ?? '' });
      };
      const refuse = back(token ? { denied: token } : { error: 'access_denied', state: state ?? '' });
      const language = languageOf(request.headers['accept-language']);
      return reply.type('text/html').send(consentPage(title, accept, refuse, language));
    });
  }
}
