import { channelGroupOf, channelKinds } from '../../records/message-channel.ts';
import { type Call, one, Refusal, type Resource, signedIn } from '../engine/resource.ts';
import type { Json } from '../engine/store.ts';
import { inLanguage } from './language.ts';
import { exchangeConsent, type NetworkName, requestToken } from '../social-networks.ts';
import { appletOf, onlyRead, rightsOn } from './rights.ts';

/** What a list is narrowed to: "1,11,12". */
const askedTypes = ({ query }: Call): number[] => (query['channelTypes'] || undefined)?.split(',').map(Number) ?? [];
/** The type of the channel that a connection leads to, or a message's connection; of the last one, where that is gone. */
function typeOf(record: Json, { api }: Call): number | undefined {
  const connection = api.get('appletmessagechannels', record['appletMessageChannelId']) ?? record;
  return api.get('messagechannels', connection['messageChannelId'])?.['channelType'] as number | undefined;
}
const isForApp = (connection: Json, call: Call) => channelKinds[typeOf(connection, call)!]?.group === 'apps';
const ofAskedTypes: Resource['select'] = (records, call) => {
  const types = askedTypes(call);
  return types.length ? records.filter((record) => types.includes(typeOf(record, call)!)) : records;
};

/** The rights on the promotion plug-in that works with the record's type; on any of them, where there is none. */
const ofItsPlugin: Resource['guard'] = (right, record, call, name) => {
  signedIn(call);
  const { api } = call;
  const applet = appletOf(name, record, call);
  const group = channelKinds[typeOf(record, call) ?? askedTypes(call)[0] ?? 0]?.group;
  const isGoverned = api.where('appletplugins', 'appletId', applet?.['appletId']).some((installed) => {
    const plugin = api.get('plugins', installed['pluginId']);
    if (plugin?.['selector'] !== 'promotion') return false;
    const isMeant = !group || group === channelGroupOf(plugin['settings'] as string);
    return isMeant && rightsOn(applet, call, installed['appletPluginId'])[right];
  });
  if (!isGoverned) throw new Refusal(403, 'You have no right to do this');
};

const isDue = ({ sendDate }: Json): boolean => Date.parse(String(sendDate)) <= Date.now();
/** Nobody sends anything here: a message counts as sent once its time has come, while it has a connection. */
function sentDateOf(message: Json): unknown {
  const { appletMessageChannelId, sendDate, createdDate, sentDate } = message;
  if (!appletMessageChannelId) return sentDate ?? null;
  return isDue(message) ? [sendDate, createdDate].sort()[1] : null;
}

/** Turns what a network's page gave into tokens, in that network's own words. */
const exchange = (network: NetworkName) => (call: Call) => {
  signedIn(call);
  return exchangeConsent(network, call.body as Record<string, string>);
};

export const promotion: Record<string, Resource> = {
  authtokenexchanger: {
    record: 'AuthToken',
    guard: onlyRead,
    actions: {
      'POST getfacebooktoken': exchange('facebook'),
      'POST getlinkedintoken': exchange('linkedin'),
      'POST getgoogleplustoken': exchange('google'),
      'POST gettwittertoken': exchange('twitter'),
      'POST gettwitterrequesttoken': (call) => {
        signedIn(call);
        return { oauth_token: requestToken(String(call.body)) };
      },
    },
  },
  messagechannels: { record: 'MessageChannel', guard: onlyRead, select: ofAskedTypes, derive: inLanguage },
  appletmessagechannels: {
    record: 'AppletMessageChannel',
    parent: 'applets',
    relations: { messageChannel: one('messagechannels') },
    guard: ofItsPlugin,
    select: ofAskedTypes,
    prepare(connection, call, before) {
      const { appletId, messageChannelId } = connection;
      const others = call.api.where('appletmessagechannels', 'appletId', appletId);
      if (
        !before &&
        isForApp(connection, call) &&
        others.some((other) => other['messageChannelId'] === messageChannelId)
      ) {
        throw new Refusal(409, 'This app is connected already');
      }
      return connection;
    },
    // Whoever has the token can post in the account's name.
    derive: ({ accessToken: _secret, accessTokenExpires: _its, ...connection }) => connection,
    // Its messages stay. Those of an app that are still to come wait for it to be connected again.
    dropped({ appletMessageChannelId, messageChannelId }, records) {
      for (const message of records.where('appletmessages', 'appletMessageChannelId', appletMessageChannelId)) {
        const sentDate = sentDateOf(message);
        records.update('appletmessages', message, { appletMessageChannelId: null, messageChannelId, sentDate });
      }
    },
    saved(connection, call) {
      const { api, method } = call;
      const { appletId, appletMessageChannelId, messageChannelId } = connection;
      const waits = (message: Json) =>
        !message['appletMessageChannelId'] && message['messageChannelId'] === messageChannelId && !isDue(message);
      if (method === 'POST' && isForApp(connection, call)) {
        for (const message of api.where('appletmessages', 'appletId', appletId).filter(waits)) {
          api.update('appletmessages', message, { appletMessageChannelId });
        }
      }
      return api.expand('appletmessagechannels', connection, call, call.includes, true);
    },
  },
  appletmessages: {
    record: 'AppletMessage',
    parent: 'applets',
    relations: { appletMessageChannel: one('appletmessagechannels') },
    guard: ofItsPlugin,
    select: ofAskedTypes,
    prepare(message, { api }, before) {
      const { appletId, appletMessageChannelId, sendDate } = { ...before, ...message };
      const connection = api.get('appletmessagechannels', appletMessageChannelId);
      if (appletMessageChannelId && connection?.['appletId'] !== appletId) {
        throw new Refusal(400, 'The applet has no such connection');
      }
      return sendDate ? message : { ...message, sendDate: new Date().toISOString() };
    },
    derive: (message) => ({ ...message, sentDate: sentDateOf(message) }),
  },
};
