import { type Call, one, Refusal, type Resource, type Right } from '../engine/resource.ts';
import type { Json } from '../engine/store.ts';
import { appletOf, ofAdministrators } from './rights.ts';

type Holder = 'subscriptionmembers' | 'subscriptionmembergroups';
const ON_APPLET = 'appletsubscriptionmemberpermissions';
const ON_PLUGIN = 'appletpluginsubscriptionmemberpermissions';

/** The rows that members, or groups of them, hold on an applet. A query may name one holder. */
const heldBy = (name: string, holder: Holder) => (call: Call) => {
  const { api, args, query } = call;
  const applet = api.find('applets', args[0] ?? '', call);
  ofAdministrators('read', applet, call, 'applets');
  const plugins = api.ownedBy('applets', applet, 'appletplugins');
  const rows =
    name === ON_APPLET
      ? api.ownedBy('applets', applet, name)
      : plugins.flatMap((installed) => api.ownedBy('appletplugins', installed, name));
  const [key, guid] = [api.idKey(holder), query[api.guidKey(holder)]];
  const one = guid && api.find(holder, guid, call);
  return api.list(
    name,
    rows.filter((row) => (one ? row[key] === one[key] : row[key])),
    call,
  );
};
const isSameHolder = (a: Json, b: Json): boolean =>
  a['subscriptionMemberId']
    ? a['subscriptionMemberId'] === b['subscriptionMemberId']
    : a['subscriptionMemberGroupId'] === b['subscriptionMemberGroupId'];

/** What one member, or one group of members, may do with an applet or with one of its plug-ins. */
function rights(record: string, parent: 'applets' | 'appletplugins', offered: readonly Right[]): Resource {
  const name = `${record.toLowerCase()}s`;
  return {
    record,
    parent,
    relations: { member: one('subscriptionmembers'), memberGroup: one('subscriptionmembergroups') },
    guard: ofAdministrators,
    isSame: (row, { api }) =>
      api.where(name, api.parentKey(name), row[api.parentKey(name)]).find((other) => isSameHolder(row, other)),
    prepare(row, call, before) {
      const changes = Object.fromEntries(offered.map((right) => [right, (row[right] ?? before?.[right]) === true]));
      if (before) return changes;
      const { api } = call;
      const { subscriptionMemberId, subscriptionMemberGroupId } = row;
      const holder =
        api.get('subscriptionmembers', subscriptionMemberId) ??
        api.get('subscriptionmembergroups', subscriptionMemberGroupId);
      if (!holder || holder['subscriptionId'] !== appletOf(name, row, call)?.['subscriptionId']) {
        throw new Refusal(400, 'Name a member or a group of the applet’s subscription');
      }
      return { ...row, ...changes };
    },
    actions: {
      'GET members': heldBy(name, 'subscriptionmembers'),
      'GET membergroups': heldBy(name, 'subscriptionmembergroups'),
    },
  };
}

const onApplet = rights('AppletSubscriptionMemberPermission', 'applets', ['read', 'edit', 'delete']);
const onPlugin = rights('AppletPluginSubscriptionMemberPermission', 'appletplugins', [
  'read',
  'create',
  'edit',
  'delete',
]);

export const administration: Record<string, Resource> = {
  [ON_APPLET]: {
    ...onApplet,
    // Whoever has no right on the applet has none on its plug-ins, nor on those that may be installed again.
    dropped(row, records) {
      const plugins = ['appletId', 'removedFromId'].flatMap((key) =>
        records.where('appletplugins', key, row['appletId']),
      );
      for (const installed of plugins) {
        for (const other of records.ownedBy('appletplugins', installed, ON_PLUGIN)) {
          if (isSameHolder(row, other)) records.drop(ON_PLUGIN, other);
        }
      }
    },
  },
  [ON_PLUGIN]: {
    ...onPlugin,
    relations: { ...onPlugin.relations, plugin: one('appletplugins') },
    prepare(row, call, before) {
      const installed = call.api.get('appletplugins', row['appletPluginId']);
      const { selector } = call.api.get('plugins', installed?.['pluginId']) ?? {};
      if (selector === 'permissions') throw new Refusal(400, 'Only administrators give rights');
      return onPlugin.prepare!(row, call, before);
    },
  },
};
