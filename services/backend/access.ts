import type { Records } from '../engine/records.ts';
import { type Call, Refusal } from '../engine/resource.ts';
import type { Json } from '../engine/store.ts';
import { appletUsersOf, memberOf } from './members.ts';
import { rightsOn, worksOn } from './rights.ts';

/** By resource: the grants that open its records to an applet's users and their groups. */
const grants = { applets: 'appletuserpermissions', appletobjects: 'appletobjectuserpermissions' };

/**
 * Why an applet or an object is closed to the person. It is open to everybody, or to members with a right on the applet and
 * to those of its users who have a grant; with `allowMissingPermissionsList` to all of its users while nobody has one.
 */
export function closedTo(name: keyof typeof grants, record: Json, call: Call): Refusal | undefined {
  const { api, user } = call;
  if (record['allowAnonymousAccess'] !== false) return undefined;
  if (!user) return new Refusal(401, 'Sign in to read this');
  const applet = api.get('applets', record['appletId']);
  // Who works on a plug-in alone opens the applet for it. Its closed pages need a right on the applet itself.
  const isOpenToMember =
    name === 'applets' ? worksOn(applet, call) : Object.values(rightsOn(applet, call)).some(Boolean);
  if (isOpenToMember) return undefined;
  const own = appletUsersOf(call).find((each) => each['appletId'] === record['appletId']);
  const given = api.where(grants[name], api.idKey(name), record[api.idKey(name)]);
  const isOpen = given.length ? given.some((grant) => isFor(grant, own, call)) : record['allowMissingPermissionsList'];
  return own && isOpen ? undefined : new Refusal(401, 'This is for others'); // 403 would mean: not published
}

function isFor(grant: Json, appletUser: Json | undefined, { api }: Call): boolean {
  if (!grant['appletUserGroupId']) return grant['appletUserId'] === appletUser?.['appletUserId'];
  const group = api.get('appletusergroups', grant['appletUserGroupId']);
  const links = api.where('appletusergroupusers', 'appletUserId', appletUser?.['appletUserId']);
  return (
    group?.['isActive'] !== false && links.some((link) => link['appletUserGroupId'] === grant['appletUserGroupId'])
  );
}

/** What was for chosen people is for no others when none of them is left, until a member opens it. */
export function keepClosed(name: keyof typeof grants, record: Json, records: Records): Json {
  if (records.ownedBy(name, record, grants[name]).length) return record;
  return records.update(name, record, { allowMissingPermissionsList: false });
}
/** Lets those read a copy who may read its source. Another applet has none of these people. */
export function copyReaders(name: keyof typeof grants, source: Json, copy: Json, records: Records): Json {
  const given = records.ownedBy(name, source, grants[name]);
  if (!given.length) return copy;
  if (source['appletId'] === copy['appletId']) {
    const key = records.idKey(name);
    for (const grant of given) records.copy(grants[name], grant, { [key]: copy[key] });
  }
  return keepClosed(name, copy, records);
}

/** Who may enter is for administrators to say: from others the flags stay as they are, and new records begin open. */
export function accessFlags(applet: Json | undefined, values: Json, call: Call, before?: Json): Json {
  const isAdministrator = Number(memberOf(applet?.['subscriptionId'], call)?.['role']) < 3;
  const { allowAnonymousAccess = true, allowMissingPermissionsList = false } = {
    ...before,
    ...(isAdministrator ? values : {}),
  } as Json;
  return { allowAnonymousAccess, allowMissingPermissionsList };
}
