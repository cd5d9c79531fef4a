import {
  type Call,
  derived,
  many,
  one,
  Refusal,
  requireAmounts,
  requireName,
  type Resource,
} from '../engine/resource.ts';
import type { Json } from '../engine/store.ts';
import { memberships } from './members.ts';
import { asPart, insidePlugin, ofPlugin, onlyRead, requireRight } from './rights.ts';
import { isShown, tagged } from './shown-objects.ts';

const CONVERSION_MS = 5000;

/** Visitors join and write where they may read; only who runs the chat changes or removes what is there. */
const ofChat: Resource['guard'] = (right, record, call) => {
  if (right === 'read') return;
  const chat = call.api.get('appletobjectchats', record['appletObjectChatId']);
  if (right !== 'create') requireRight(right, call.api.get('applets', chat?.['appletId']), call, 'chat');
  else if (chat) call.api.requireRead('appletobjectchats', chat, call);
};

/** Visitors are who they say they are. Who speaks as one of the applet's people is signed in as that person. */
function requireOwnName(participant: Json | undefined, { api, user }: Call): void {
  const member = api.get('subscriptionmembers', participant?.['subscriptionMemberId']);
  if (member && !memberships(api, user).includes(member)) throw new Refusal(403, 'This is another person’s name');
}

/** Widgets know a channel by its name: an applet has no two of one name. */
const withOwnName =
  (resource: string): Resource['prepare'] =>
  (channel, { api }, before) => {
    const { appletId, name }: Json = { ...before, ...channel };
    requireName({ name }, 'A channel needs a name');
    const idKey = api.idKey(resource);
    const rival = api.where(resource, 'appletId', appletId).find((other) => other['name'] === name);
    if (rival && rival[idKey] !== before?.[idKey]) throw new Refusal(409, 'There is another channel of this name');
    return channel;
  };

export const content: Record<string, Resource> = {
  applettvchannels: {
    record: 'AppletTVChannel',
    parent: 'applets',
    isPublic: true,
    relations: { items: many('applettvchannelitems') },
    guard: ofPlugin('tv'),
    prepare: withOwnName('applettvchannels'),
    // Players name the applet and the channel's name, the administration the channel itself.
    find(key, call) {
      const applet = call.api.byGuid('applets', key);
      return call.api
        .where('applettvchannels', 'appletId', applet?.['appletId'])
        .find((channel) => channel['name'] === call.query['tvChannelName']);
    },
  },
  applettvchannelitems: {
    record: 'AppletTVChannelItem',
    parent: 'applettvchannels',
    isPublic: true,
    order: 'sortOrder',
    guard: asPart(ofPlugin('tv')),
    relations: {
      object: one('appletobjects'),
      // Those of the item's own applet, which may be another than the channel's.
      taggedObjects: derived('appletobjects', (item, call) => {
        if (!item['tags']) return undefined;
        const channel = call.api.get('applettvchannels', item['appletTVChannelId']);
        const appletId = item['appletId'] || channel?.['appletId'];
        return tagged(item, appletId, call).filter((object) => isShown(object, call));
      }),
    },
    prepare(item, _call, before) {
      requireAmounts({ length: item['length'] }, before);
      return item;
    },
  },

  common: {
    record: 'Feed',
    isPublic: true,
    guard: onlyRead,
    actions: {
      // Only feeds of its own: a real backend must not fetch inner addresses either.
      'GET xmltojson': ({ api, query }) => {
        const feed = api.where('common', 'url', query['xmlUrl'])[0];
        if (!feed) throw new Refusal(404, 'No such feed');
        return { rss: { channel: { item: feed['items'] } } };
      },
    },
  },
  appletobjectrssfeeds: {
    record: 'AppletObjectRssFeed',
    parent: 'appletobjects',
    isPublic: true,
    relations: {
      channel: derived('common', (row, { api }) => {
        const feed = api.where('common', 'url', row['url'])[0];
        return feed && { items: feed['items'] };
      }),
    },
    guard: ofPlugin('integration', 'objects'),
  },
  appletintegrationrssfeeds: {
    record: 'AppletIntegrationRssFeed',
    parent: 'applets',
    guard: insidePlugin('integration'),
    prepare(feed, _call, before) {
      const { name, url }: Json = { ...before, ...feed };
      if (!name || !url) throw new Refusal(400, 'A feed needs a name and an address');
      return feed;
    },
  },

  appletobjectchats: {
    record: 'AppletObjectChat',
    parent: 'applets',
    isPublic: true,
    relations: { users: many('appletobjectchatusers'), messages: many('appletobjectchatmessages') },
    guard: ofPlugin('chat'),
    prepare: withOwnName('appletobjectchats'),
  },
  appletobjectchatusers: {
    record: 'AppletObjectChatUser',
    parent: 'appletobjectchats',
    isPublic: true,
    isOpen: true,
    guard: ofChat,
    relations: { subscriptionMember: one('subscriptionmembers') },
    prepare(participant, call) {
      requireName(participant, 'A participant needs a name');
      if (!call.api.get('appletobjectchats', participant['appletObjectChatId'])) throw new Refusal(404);
      requireOwnName(participant, call);
      return participant;
    },
    actions: {
      'GET details': (call) => {
        const { api, args, query } = call;
        const channel = api.byGuid('appletobjectchats', query['appletObjectChatGuid']);
        const member = channel && api.byGuid('subscriptionmembers', args[0]);
        const found = member
          ? api
              .where('appletobjectchatusers', 'appletObjectChatId', channel['appletObjectChatId'])
              .find((user) => user['subscriptionMemberId'] === member['subscriptionMemberId'])
          : api.byGuid('appletobjectchatusers', args[0]);
        if (found) api.requireRead('appletobjectchatusers', found, call);
        return found ?? null;
      },
    },
  },
  appletobjectchatmessages: {
    record: 'AppletObjectChatMessage',
    parent: 'appletobjectchats',
    isPublic: true,
    isOpen: true,
    guard: ofChat,
    relations: { files: many('appletobjectchatmessagefiles') },
    prepare(message, call) {
      const author = call.api.get('appletobjectchatusers', message['appletObjectChatUserId']);
      if (author?.['appletObjectChatId'] !== message['appletObjectChatId'])
        throw new Refusal(403, 'Join the chat first');
      requireOwnName(author, call);
      return message;
    },
    saved(message, call) {
      const { Files, files = Files } = call.body as Record<string, Json[] | undefined>;
      for (const { appletObjectChatMessageFileGuid: guid } of files ?? []) {
        const file = call.api.byGuid('appletobjectchatmessagefiles', guid);
        const { appletObjectChatMessageId } = message;
        if (file) call.api.update('appletobjectchatmessagefiles', file, { appletObjectChatMessageId });
      }
      return call.api.expand('appletobjectchatmessages', message, call, { files: {} });
    },
  },
  appletobjectchatmessagefiles: {
    record: 'AppletObjectChatMessageFile',
    isOpen: true,
    guard: ofChat,
    list: () => [], // they come with their messages
    prepare: ({ name, ...file }) => ({ ...file, fileName: name }),
    derive: (file) => ({
      ...file,
      isConverting: file['fileType'] === 2 && Date.now() - Date.parse(String(file['createdDate'])) < CONVERSION_MS,
    }),
  },
};
