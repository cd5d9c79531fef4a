import { address, query } from '@velko/core/api/address';
import { isValid, storedUser, userKey } from '@velko/core/auth/stored-user';
import type { Environment } from '@velko/core/environment/environment';
import type { Applet } from '@velko/records/applet';
import type { AppletObject } from '@velko/records/applet-object';
import { appletPath, objectPath, portalPath } from '@velko/viewer/loading/paths';
import type { AppletObjectText } from '@velko/viewer/renderers/text/object-texts';
import type { AskedPage } from './asked-page';
import { type FailedAnswer, keepAnswer } from './answers';

export interface ReadPage {
  readonly channel: AskedPage['channel'];
  readonly applet: Applet;
  /** None where the applet starts with its cover. */
  readonly object?: AppletObject;
  readonly texts: readonly AppletObjectText[];
}

/** Reads as the person who is signed in here, or as a visitor. */
function reader(environment: Environment): <T>(path: string) => Promise<T> {
  const { apiEndpoint, apiClientId, authorizationEndpoint, devToken, portalClientId, production } = environment;
  const user = storedUser(userKey(authorizationEndpoint, apiClientId));
  const isKnown = user ? isValid(user) : !storedUser(userKey(authorizationEndpoint, portalClientId));
  if (!isKnown) throw new Error('The program signs them in first');
  const token = user?.access_token ?? (production ? '' : devToken);
  const headers = { ...(token && { Authorization: `Bearer ${token}` }), 'Content-Type': 'application/json' };

  return async (path) => {
    const answer = await fetch(apiEndpoint + path, { headers }).catch(() => Response.error());
    const { ok, status } = answer;
    const text = await answer.text();
    if (!ok) throw { status, error: text } satisfies FailedAnswer;
    return JSON.parse(text || 'null');
  };
}

/** Asks for the applets that the start page shows. */
export function readPortal(environment: Environment): Promise<Applet[]> {
  const path = portalPath('web-portal');
  return keepAnswer(path, reader(environment)(path));
}

/** Asks for all that the page is made of, side by side where the address names the object. */
export async function readPage(
  { channel, appletKey, objectUrl }: AskedPage,
  environment: Environment,
): Promise<ReadPage> {
  const read = reader(environment);
  /** With the object's record the texts come a whole round trip earlier than by themselves. */
  async function readTexts(appletUrl: string, url: string): Promise<AppletObjectText[] | undefined> {
    const values = query({ appletUrl, publishingChannel: channel, includes: 'Texts' });
    return (await read<{ texts?: AppletObjectText[] }>(address`api/appletobjects/details/${url}` + values)).texts;
  }
  async function readObject(appletUrl: string, url: string): Promise<Pick<ReadPage, 'object' | 'texts'>> {
    const path = objectPath(appletUrl, url, channel);
    const answer = keepAnswer(path, read<AppletObject>(path));
    const early = readTexts(appletUrl, url).catch(() => undefined);
    const object = await answer;
    const textsPath = address`api/appletobjecttexts/${object.appletObjectGuid}`;
    const texts = await keepAnswer(
      textsPath,
      early.then((texts) => texts ?? read<AppletObjectText[]>(textsPath)),
    );
    return { object, texts };
  }

  const path = appletPath(appletKey, channel);
  const answer = keepAnswer(path, read<Applet>(path));
  const named = objectUrl && channel !== 'domain' ? readObject(appletKey, objectUrl) : undefined;
  named?.catch(() => undefined); // heard of below
  const applet = await answer;
  const url = objectUrl ?? applet.startObject?.url;
  return { channel, applet, texts: [], ...(await (named ?? (url ? readObject(applet.url, url) : undefined))) };
}
