import {
  type Call,
  derived,
  many,
  one,
  Refusal,
  requireName,
  type Resource,
  signedIn,
  single,
  uploadedFile,
} from '../engine/resource.ts';
import { now } from '../clock.ts';
import type { Includes } from '../engine/names.ts';
import type { Json } from '../engine/store.ts';
import { accessFlags, closedTo, copyReaders } from './access.ts';
import { inLanguage } from './language.ts';
import { memberships, requireMember } from './members.ts';
import { copyWithLinks } from './object-copies.ts';
import { aboutText, appletDomain, isAppletListed, isObjectPublished, searchedText } from './publishing.ts';
import { asPart, hasPluginRight, ofPlugin, onlyRead, requireRight, rightsOn, worksOn } from './rights.ts';
import { freeUrl, urlFor } from './urls.ts';

/** None while that page is not published: its visitors see what an applet without one begins with. */
function startObjectOf(applet: Json, call: Call): Json | undefined {
  const object = call.api.get('appletobjects', applet['startAppletObjectId']);
  return object && isObjectPublished(object, call) ? { url: object['url'] } : undefined;
}
/** The versions' list is the same for the main applet and for each of its versions. */
function versionsOf(applet: Json, call: Call): Json[] {
  const { api } = call;
  const id = applet['appletId'];
  const mainId = api.where('appletversions', 'appletId', id)[0]?.['mainAppletId'] ?? id;
  const open = (id: unknown) => {
    const version = api.get('applets', id);
    return version && !closedTo('applets', version, call) ? version : null;
  };
  return api
    .where('appletversions', 'mainAppletId', mainId)
    .map((version) => ({ ...version, applet: open(version['appletId']), mainApplet: open(mainId) }))
    .filter((version) => version.applet);
}

function withRights(applet: Json, call: Call, includes: Includes): Json {
  if (!includes['currentMemberPermissions']) return applet;
  const rights = [rightsOn(applet, call)];
  return { ...applet, permissions: rights, adminPermissions: rights }; // the admin reads the one, the app the other
}

function copyApplet(call: Call): Json {
  const { api, args, query } = call;
  const source = api.find('applets', args[0] ?? '', call);
  requireMember(source['subscriptionId'], call, [1, 2]);
  const { appletId, startAppletObjectId } = source;
  const name = `${String(source['name'])} (kopia)`;
  const begun = api.copy('applets', source, { name, url: freeUrl(api, 'applets', name), startAppletObjectId: null });
  const copy = copyReaders('applets', source, begun, api);
  for (const { pluginId } of api.where('appletplugins', 'appletId', appletId)) {
    api.add('appletplugins', { pluginId, appletId: copy['appletId'] });
  }
  if (query['includeObjects'] !== 'true') return copy;
  const objects = api.where('appletobjects', 'appletId', appletId);
  const copies = copyWithLinks(api, objects, copy['appletId']);
  const start = copies[objects.findIndex(({ appletObjectId }) => appletObjectId === startAppletObjectId)];
  return api.update('applets', copy, { startAppletObjectId: start?.['appletObjectId'] ?? null });
}

export const applets: Record<string, Resource> = {
  applets: {
    record: 'Applet',
    isPublic: true,
    relations: {
      subscription: one('subscriptions'),
      // Also when it is closed: whoever goes there is asked to sign in.
      startObject: derived('appletobjects', startObjectOf, { always: true }),
      versions: derived('appletversions', versionsOf, { always: true }),
      portal: single('appletportals'),
      qrCode: single('appletqrcodes'),
      domain: single('appletdomains'),
      facebook: single('appletfacebook'),
      ios: single('appletios'),
      android: single('appletandroid'),
      seo: single('appletseo'),
      plugins: many('appletplugins'),
      removedPlugins: many('appletplugins', 'removedFromId'),
      objects: many('appletobjects'),
      menu: single('appletmenus'),
      files: many('appletfiles'),
      calendars: many('appletcalendars'),
      tvChannels: many('applettvchannels'),
      chats: many('appletobjectchats'),
      integrationRssFeeds: many('appletintegrationrssfeeds'),
      messageChannels: many('appletmessagechannels'),
      messages: many('appletmessages'),
      users: many('appletusers'),
      userGroups: many('appletusergroups'),
      userGrants: many('appletuserpermissions'),
      followers: many('deviceapplets'),
      memberPermissions: many('appletsubscriptionmemberpermissions'),
    },
    find: (key, call) => {
      const { api } = call;
      const domain = appletDomain(key, call);
      return domain ? api.get('applets', domain['appletId']) : api.where('applets', 'url', key)[0];
    },
    list(call) {
      const { api, args, query } = call;
      if (query['publishingChannel']) {
        const term = (args[0] ?? '').toLowerCase();
        return api
          .all('applets')
          .filter((applet) => isAppletListed(applet, call) && searchedText(applet, call).includes(term));
      }
      const subscriptions = args[0]
        ? [api.find('subscriptions', args[0], call)['subscriptionId']]
        : memberships(api, signedIn(call)).map((member) => member['subscriptionId']);
      return subscriptions.flatMap((id) => {
        requireMember(id, call);
        return api
          .where('applets', 'subscriptionId', id)
          .filter((applet) => worksOn(applet, call))
          .map((applet) => ({
            ...applet,
            domain: api.where('appletdomains', 'appletId', applet['appletId'])[0] ?? null,
          }));
      });
    },
    guard(right, applet, call) {
      if (right === 'create') requireMember(applet['subscriptionId'], call, [1, 2]);
      else if (right === 'edit' && hasPluginRight('edit', applet, call, 'design')) return;
      else if (right !== 'read') requireRight(right, applet, call);
      else {
        const refusal = closedTo('applets', applet, call);
        if (refusal) throw refusal;
      }
    },
    prepare({ logoType, ...sent }, call, before) {
      const { api } = call;
      const applet: Json = {
        ...(before ? allowedOf(sent, before, call) : sent),
        ...accessFlags(before ?? sent, sent, call, before),
      };
      const values: Json = { ...before, ...applet };
      requireName(values, 'An applet needs a name');
      const isRival = (other: Json) => other['appletId'] !== before?.['appletId'];
      return {
        ...applet,
        ...(logoType ? { logotype: logoType } : {}), // the admin's own spelling of a new one
        url: urlFor(api, 'applets', values, isRival, 'applet'),
        startAppletObjectId: Number(values['startAppletObjectId']) || null,
        coverImagePortraitThumbnail: values['coverImagePortrait'],
        coverImageLandscapeThumbnail: values['coverImageLandscape'],
      };
    },
    derive(record, call, includes) {
      const applet = { ...record, aboutText: aboutText(record, call) };
      if (!includes['followers']) return withRights(applet, call, includes);
      const { followers, ...rest } = applet as Json;
      return withRights({ ...rest, followersCount: (followers as Json[]).length }, call, includes);
    },
    actions: {
      'GET copy': copyApplet,
      'POST upload': uploadedFile, // icon, logotype, coverimage
      'PUT registerviews': ({ api, body }) => {
        for (const { appletGuid, appletObjectGuid, numberOfViews } of body as Record<string, string>[]) {
          const name = appletObjectGuid ? 'appletobjects' : 'applets';
          const record = api.byGuid(name, appletObjectGuid ?? appletGuid);
          const views = Number(record?.['numberOfViews'] ?? 0) + Number(numberOfViews);
          if (record) api.update(name, record, { numberOfViews: views });
        }
      },
    },
  },
  appletversions: {
    record: 'AppletVersion',
    guard: onlyRead,
    relations: { applet: one('applets'), mainApplet: one('applets', 'mainAppletId') },
  },

  appletseo: {
    record: 'AppletSEO',
    parent: 'applets',
    isSingle: true,
    guard: asPart(ofPlugin('seo')),
  },

  plugins: { record: 'Plugin', order: 'sortOrder', guard: onlyRead, derive: inLanguage },
  appletplugins: {
    record: 'AppletPlugin',
    parent: 'applets',
    relations: {
      plugin: one('plugins'),
      memberPermissions: many('appletpluginsubscriptionmemberpermissions'),
    },
    guard(right, installed, call) {
      if (right !== 'read') requireRight('edit', call.api.get('applets', installed['appletId']), call);
    },
    isSame: ({ appletId, pluginId }, { api }) =>
      api.where('appletplugins', 'removedFromId', appletId).find((removed) => removed['pluginId'] === pluginId),
    prepare(installed, { api }) {
      const others = api.where('appletplugins', 'appletId', installed['appletId']);
      if (others.some((other) => other['pluginId'] === installed['pluginId'])) {
        throw new Refusal(409, 'This plug-in is installed already');
      }
      return { ...installed, createdDate: now(), removedFromId: null };
    },
    derive(installed, call, includes) {
      const isNew = call.method === 'POST';
      const added = isNew && call.api.get('plugins', installed['pluginId']);
      const plugin = added ? { plugin: call.api.expand('plugins', added, call) } : {};
      if (!isNew && !includes['currentMemberPermissions'] && !includes['permissions']) return installed;
      const applet = call.api.get('applets', installed['appletId']);
      return { ...installed, ...plugin, permissions: [rightsOn(applet, call, installed['appletPluginId'])] };
    },
    actions: {
      // The plug-in's data stay with the applet. So do its members' rights on them, for the day when it is installed again.
      'DELETE …/': (call) => {
        const { api, args } = call;
        const installed = api.find('appletplugins', args[0]!, call);
        const { appletId } = installed;
        requireRight('delete', api.get('applets', appletId), call);
        api.update('appletplugins', installed, { appletId: null, removedFromId: appletId });
      },
    },
  },
};

/** Who may change an applet's settings changes these; all else is its design. Nobody gives it to another subscription. */
const SETTINGS = ['name', 'url', 'language', 'startAppletObjectId'];
function allowedOf(sent: Json, applet: Json, call: Call): Json {
  const isOpen = { settings: rightsOn(applet, call).edit, design: hasPluginRight('edit', applet, call, 'design') };
  const allowed = Object.entries(sent).filter(([key]) => isOpen[SETTINGS.includes(key) ? 'settings' : 'design']);
  return { ...Object.fromEntries(allowed), subscriptionId: applet['subscriptionId'] };
}
