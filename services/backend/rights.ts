import { type Call, Refusal, type Resource, type Right, signedIn } from '../engine/resource.ts';
import type { Json } from '../engine/store.ts';
import { memberOf, requireMember } from './members.ts';

type Guard = NonNullable<Resource['guard']>;
export type Rights = Record<Right, boolean>;
const ALL: Rights = { read: true, create: true, edit: true, delete: true };
const NONE: Rights = { read: false, create: false, edit: false, delete: false };

/** The person's general rights on an applet, or those on one installed plug-in: own rows and those of all groups joined. */
export function rightsOn(applet: Json | undefined, call: Call, appletPluginId?: unknown): Rights {
  const member = applet && memberOf(applet['subscriptionId'], call);
  if (!member) return NONE;
  if (Number(member['role']) < 3) return ALL;
  const { api } = call;
  const memberId = member['subscriptionMemberId'];
  const groups = api.where('subscriptionmembergroupmembers', 'subscriptionMemberId', memberId);
  const rows =
    appletPluginId === undefined
      ? api.where('appletsubscriptionmemberpermissions', 'appletId', applet['appletId'])
      : api.where('appletpluginsubscriptionmemberpermissions', 'appletPluginId', appletPluginId);
  const own = rows.filter(
    (row) =>
      row['subscriptionMemberId'] === memberId ||
      groups.some((group) => group['subscriptionMemberGroupId'] === row['subscriptionMemberGroupId']),
  );
  const has = (right: Right) => own.some((row) => row[right] === true);
  return { read: has('read'), create: has('create'), edit: has('edit'), delete: has('delete') };
}

/** Whether an applet has a plug-in installed: without it nobody would see what visitors send. */
export function hasPlugin(selector: unknown, applet: Json | undefined, { api }: Call): boolean {
  return api
    .where('appletplugins', 'appletId', applet?.['appletId'])
    .some(({ pluginId }) => api.get('plugins', pluginId)?.['selector'] === selector);
}

/** Whether the person has a right on one of an applet's plug-ins; "publishing" stands for all its channels. */
export function hasPluginRight(right: Right, applet: Json | undefined, call: Call, ...selectors: string[]): boolean {
  const { api } = call;
  if (Number(memberOf(applet?.['subscriptionId'], call)?.['role']) < 3) return true;
  return api
    .where('appletplugins', 'appletId', applet?.['appletId'])
    .filter(({ pluginId }) => {
      const selector = String(api.get('plugins', pluginId)?.['selector']);
      return selectors.some((start) => selector.startsWith(start));
    })
    .some((installed) => rightsOn(applet, call, installed['appletPluginId'])[right]);
}
/** Whether the person works on an applet: with a general right, or on one of its plug-ins. */
export function worksOn(applet: Json | undefined, call: Call): boolean {
  const anyPlugin = ''; // each selector begins with it
  return Object.values(rightsOn(applet, call)).some(Boolean) || hasPluginRight('read', applet, call, anyPlugin);
}
/** Throws unless the person has the right on one of these plug-ins of the applet; without any, on the applet itself. */
export function requireRight(right: Right, applet: Json | undefined, call: Call, ...selectors: string[]): void {
  signedIn(call);
  // Somebody else has deleted it meanwhile: that is no matter of rights.
  if (!applet) throw new Refusal(404);
  const has = selectors.length ? hasPluginRight(right, applet, call, ...selectors) : rightsOn(applet, call)[right];
  if (!has) throw new Refusal(403, 'You have no right to do this');
}

/** A record that stands for a person may name one of the applet's users, by whom may know them. */
export function requireUser({ appletUserGuid }: Json, before: Json | undefined, applet: Json | undefined, call: Call) {
  // Who has left the applet stays named until somebody else is chosen.
  if (!appletUserGuid || appletUserGuid === before?.['appletUserGuid']) return;
  requireRight('read', applet, call, 'users');
  const user = call.api.byGuid('appletusers', appletUserGuid);
  if (!user || user['appletId'] !== applet?.['appletId']) throw new Refusal(400, 'This is no user of the applet');
}

/** What comes with the system: everybody reads it, and nobody changes it from outside. */
export const onlyRead: Guard = (right) => {
  if (right !== 'read') throw new Refusal(403, 'This can only be read');
};
/** Records that everybody may read to whom their applet is open, and that a plug-in's rights govern. */
export const ofPlugin =
  (...selectors: string[]): Guard =>
  (right, record, call, name) => {
    if (right !== 'read') requireRight(right, appletOf(name, record, call), call, ...selectors);
  };
/** As `ofPlugin`, but reading takes a right as well. */
export const insidePlugin =
  (...selectors: string[]): Guard =>
  (right, record, call, name) =>
    requireRight(right, appletOf(name, record, call), call, ...selectors);
/** Whoever may edit what a record is part of adds it and takes it away. */
export const asPart =
  (guard: Guard): Guard =>
  (right, ...rest) =>
    guard(right === 'read' ? right : 'edit', ...rest);

/** Who may build an applet, and who may enter it: a matter for those who administer all applets. */
export const ofAdministrators: Guard = (_right, record, call, name) =>
  void requireMember(appletOf(name, record, call)?.['subscriptionId'], call, [1, 2]);

/** The applet to which a record belongs, however far below it. */
export function appletOf(name: string, record: Json, call: Call): Json | undefined {
  if (name === 'applets') return record;
  const { parent = '' } = call.api.table(name);
  const owner = call.api.parentOf(name, record);
  return owner && appletOf(parent, owner, call);
}
