import { type Call, Refusal, type Resource, type Right, signedIn } from '../engine/resource.ts';
import type { Json } from '../engine/store.ts';
import { memberships, requireMember } from './members.ts';

const ALL = { read: true, create: true, edit: true, delete: true };
const NONE = { read: false, create: false, edit: false, delete: false };
export type Rights = Record<Right, boolean>;

/** The person's rights on an applet, or on one installed plug-in of it: own rows and those of all groups joined. */
export function rightsOn(applet: Json | undefined, call: Call, appletPluginId?: unknown): Rights {
  const member = memberships(call.api, call.user).find((each) => each['subscriptionId'] === applet?.['subscriptionId']);
  if (!member || !applet) return NONE;
  if (Number(member['role']) < 3) return ALL;
  const { api } = call;
  const memberId = member['subscriptionMemberId'];
  const groups = api.where('subscriptionmembergroupmembers', 'subscriptionMemberId', memberId);
  const [rows, key, id] =
    appletPluginId === undefined
      ? ['appletsubscriptionmemberpermissions', 'appletId', applet['appletId']]
      : ['appletpluginsubscriptionmemberpermissions', 'appletPluginId', appletPluginId];
  const own = api
    .where(rows, key, id)
    .filter(
      (row) =>
        row['subscriptionMemberId'] === memberId ||
        groups.some((group) => group['subscriptionMemberGroupId'] === row['subscriptionMemberGroupId']),
    );
  const has = (right: Right) => own.some((row) => row[right] === true);
  return { read: has('read'), create: has('create'), edit: has('edit'), delete: has('delete') };
}

/** Throws unless the person has the right on the applet's installed plug-in, or on the applet itself. */
export function requireRight(right: Right, appletId: unknown, call: Call, selectors: readonly string[] = []): void {
  signedIn(call);
  const { api } = call;
  const applet = api.get('applets', appletId);
  const installed = api.where('appletplugins', 'appletId', appletId).filter((each) => {
    const selector = String(api.get('plugins', each['pluginId'])?.['selector']);
    return selectors.some((start) => selector.startsWith(start)); // "publishing" stands for all its channels
  });
  const rights = [rightsOn(applet, call), ...installed.map((each) => rightsOn(applet, call, each['appletPluginId']))];
  if (!rights.some((each) => each[right])) throw new Refusal(403, 'You have no right to do this');
}

/** What comes with the system: everybody reads it, and nobody changes it from outside. */
export const onlyRead: Resource['guard'] = (right) => {
  if (right !== 'read') throw new Refusal(403, 'This can only be read');
};

/** Records that everybody may read to whom their applet is open, and that a plug-in's rights govern. */
export const ofPlugin =
  (...selectors: string[]): NonNullable<Resource['guard']> =>
  (right, record, call, name) => {
    if (right !== 'read') requireRight(right, appletOf(name, record, call)?.['appletId'], call, selectors);
  };
/** As `ofPlugin`, but reading takes a right as well. */
export const insidePlugin =
  (...selectors: string[]): NonNullable<Resource['guard']> =>
  (right, record, call, name) =>
    requireRight(right, appletOf(name, record, call)?.['appletId'], call, selectors);

/** The applet to which a record belongs, however far below it. */
export function appletOf(name: string, record: Json, call: Call): Json | undefined {
  if (name === 'applets') return record;
  const { parent = '' } = call.api.table(name);
  const owner = call.api.parentOf(name, record);
  return owner && appletOf(parent, owner, call);
}

export const onlyAdministrators = (appletId: unknown, call: Call): Json =>
  requireMember(call.api.get('applets', appletId)?.['subscriptionId'], call, [1, 2]);
