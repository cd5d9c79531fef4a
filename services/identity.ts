import { generateKeyPairSync, randomBytes } from 'node:crypto';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { text } from 'node:stream/consumers';
import { errors, interactionPolicy, Provider } from 'oidc-provider';
import { languageOf } from './page.ts';
import { sessionCheckPage, sessionState } from './session-check.ts';
import { Sessions } from './sessions.ts';
import { accountPage, signInPage } from './sign-in-page.ts';

export interface Person {
  /** The subject of the person's tokens. */
  readonly sub: string;
  readonly name: string;
  readonly email: string;
  readonly picture?: string;
  /** What the sign-in page says of the person. */
  readonly role?: string;
}
export interface Identity {
  handle(request: IncomingMessage, response: ServerResponse): Promise<void>;
  /** The subject of a valid access token, else null. */
  subjectOf(token: string): Promise<string | null>;
  /** Ends all sign-ins, as time does. */
  forget(): void;
  close(): void;
}
interface Options {
  /** The server's address; its path is where it is mounted. */
  readonly issuer: string;
  readonly database?: string;
  people(): readonly Person[];
  /** Lets a test name a person in a cookie instead of choosing one on the page. */
  readonly isTest: boolean;
}
export const SAMPLE_PERSON_COOKIE = 'sample-person';
const HOUR = 3600;
/** Both programs on any port, also under the names that stand for customers' own domains. */
const RETURN_ADDRESS = /^http:\/\/([\w-]+\.)*localhost(:\d+)?(\/|\/oidc\.html)?$/;

/** The OpenID Connect server that stands in for the outside one: implicit flow, no passwords. */
export function createIdentity({ issuer, database = ':memory:', people, isTest }: Options): Identity {
  const { pathname: mount, port } = new URL(issuer);
  const sessions = new Sessions(database);
  const policy = interactionPolicy.base();
  // A "native" client may use http://localhost; without this check it may renew silently (prompt=none).
  policy.get('consent')!.checks.remove('native_client_prompt');
  const client = (client_id: string) => ({
    client_id,
    application_type: 'native' as const, // of its addresses any port will do
    token_endpoint_auth_method: 'none' as const,
    grant_types: ['implicit'],
    response_types: ['id_token token' as const],
    redirect_uris: ['http://localhost'],
    post_logout_redirect_uris: ['http://localhost'],
  });
  const provider = new Provider(issuer, {
    adapter: (name: string) => sessions.adapter(name),
    jwks: { keys: [sessions.secret('key', () => ({ ...newKey(), use: 'sig', alg: 'RS256' }))] },
    clients: [client('VelkoApplets.App'), client('VelkoApplets.MobileApp')],
    responseTypes: ['id_token token'],
    scopes: ['openid', 'profile', 'VelkoApplets.API', 'VelkoApplets.Plugins.API'],
    claims: { openid: ['sub'], profile: ['name', 'email', 'picture'] },
    conformIdTokenClaims: false,
    clientBasedCORS: () => true,
    discovery: { check_session_iframe: `${issuer}/session/check` },
    cookies: {
      keys: [sessions.secret('cookies', () => randomBytes(32).toString('hex'))],
      // Cookies of localhost are shared by all ports: two copies of the services must not take each other's.
      names: { session: `session_${port}`, interaction: `interaction_${port}`, resume: `resume_${port}` },
    },
    ttl: { AccessToken: HOUR, IdToken: HOUR, Session: 24 * HOUR, Grant: 24 * HOUR, Interaction: HOUR },
    features: {
      devInteractions: { enabled: false },
      rpInitiatedLogout: {
        // Signs out without a question.
        logoutSource: (ctx, form) => {
          const answered = form.replace('</form>', '<input type="hidden" name="logout" value="yes"></form>');
          ctx.body = `<!doctype html><title>Velko</title>${answered}<script>document.forms[0].submit()</script>`;
        },
      },
    },
    interactions: { policy, url: (_ctx, interaction) => `${mount}/interaction/${interaction.uid}` },
    // Everything asked for is granted. A session's tokens hang on its one grant: a new one would end those of other tabs.
    async loadExistingGrant(ctx) {
      const { client, session, provider, requestParamScopes } = ctx.oidc;
      const { clientId } = client!;
      const accountId = session!.accountId!;
      const known = await provider.Grant.find(session!.grantIdFor(clientId) ?? '');
      const grant = known?.accountId === accountId ? known : new provider.Grant({ clientId, accountId });
      grant.addOIDCScope([...requestParamScopes].join(' '));
      await grant.save();
      return grant;
    },
    findAccount: (_ctx, sub) => {
      const person = people().find((each) => each.sub === sub);
      return person && { accountId: sub, claims: () => ({ ...person }) };
    },
  });
  const isReturnAddress = (address: string) => RETURN_ADDRESS.test(address);
  Object.assign(provider.Client.prototype, {
    redirectUriAllowed: isReturnAddress,
    postLogoutRedirectUriAllowed: isReturnAddress,
  });
  // Pages ask for the state of the browser's session, so their scripts must be able to read this cookie.
  const stateCookie = `state_${port}`;
  const stateOptions = { httpOnly: false, signed: false, sameSite: 'lax' } as const;
  provider.on('authorization.success', (ctx, answer) => {
    const { client, session, params } = ctx.oidc;
    ctx.cookies.set(stateCookie, session!.uid, stateOptions);
    answer!['session_state'] = sessionState(client!.clientId, String(params!['redirect_uri']), session!.uid);
  });
  provider.on('end_session.success', (ctx) => void ctx.cookies.set(stateCookie, 'signed-out', stateOptions));
  const answerStandard = provider.callback();

  return {
    async handle(request, response) {
      const url = new URL(request.url!, issuer);
      const html = { 'content-type': 'text/html; charset=utf-8', 'cache-control': 'no-store' };
      const language = languageOf(request.headers['accept-language']);
      if (url.pathname === mount || url.pathname === `${mount}/`) {
        response.writeHead(200, html).end(accountPage(language));
        return;
      }
      if (url.pathname === `${mount}/session/check`) {
        response.writeHead(200, html).end(sessionCheckPage(stateCookie));
        return;
      }
      if (!url.pathname.startsWith(`${mount}/interaction/`)) {
        if (request.method === 'POST' && url.pathname === `${mount}/session/end`) {
          // The standard asks for forms too; the library takes them only with cookies that need https.
          const form = await text(request);
          Object.assign(request, { method: 'GET', url: `${request.url}?${form}` });
        }
        // The server makes its own addresses from the difference between the two.
        Object.assign(request, { originalUrl: request.url, url: request.url!.slice(mount.length) });
        return void answerStandard(request, response);
      }
      try {
        const cookie = new RegExp(`${SAMPLE_PERSON_COOKIE}=([^;]+)`).exec(request.headers.cookie ?? '')?.[1];
        const accountId = url.searchParams.get('login') ?? (isTest && cookie ? decodeURIComponent(cookie) : null);
        if (accountId) await provider.interactionFinished(request, response, { login: { accountId } });
        else if (url.searchParams.has('cancel')) {
          await provider.interactionFinished(request, response, { error: 'access_denied' });
        } else response.writeHead(200, html).end(signInPage(people(), language));
      } catch (error) {
        response.writeHead(error instanceof errors.OIDCProviderError ? 400 : 500).end(String(error));
      }
    },
    async subjectOf(token) {
      const found = await provider.AccessToken.find(token);
      return found?.isValid ? (found.accountId ?? null) : null;
    },
    forget: () => sessions.forget(),
    close: () => sessions.close(),
  };
}

function newKey() {
  return generateKeyPairSync('rsa', { modulusLength: 2048 }).privateKey.export({ format: 'jwk' });
}
