import { appletUsersOf } from '../../backend/members.ts';
import { appletOf, hasPluginRight, requireRight } from '../../backend/rights.ts';
import { type Call, Refusal, type Resource } from '../../engine/resource.ts';
import type { Json } from '../../engine/store.ts';

type Guard = NonNullable<Resource['guard']>;

/** The ids of the resources for which the person plans, as a user of the applet. */
export function ownResources(applet: Json | undefined, call: Call): ReadonlySet<unknown> {
  const links = appletUsersOf(call)
    .filter((appletUser) => appletUser['appletId'] === applet?.['appletId'])
    .flatMap(({ appletUserGuid }) => call.api.where('resourceusers', 'appletUserGuid', appletUserGuid));
  return new Set(links.filter(({ isActive }) => isActive !== false).map(({ resourceId }) => resourceId));
}

/** Members by their rights. Whoever plans for one resource also reads which others there are, and the types. */
export const guardPlanner: Guard = (right, record, call, name) => {
  const applet = appletOf(name, record, call);
  if (right === 'read' && ownResources(applet, call).size) return;
  requireRight(right, applet, call, 'planner');
};

/** What everybody in the planner learns of a resource. */
const KNOWN_TO_ALL = [
  'resourceId',
  'resourceGuid',
  'appletGuid',
  'name',
  'imageFilePath',
  'resourceTypeId',
  'resourceType',
];
export function visibleResource(resource: Json, call: Call): Json {
  const applet = call.api.byGuid('applets', resource['appletGuid']);
  const isOpen =
    ownResources(applet, call).has(resource['resourceId']) || hasPluginRight('read', applet, call, 'planner');
  return isOpen ? resource : Object.fromEntries(KNOWN_TO_ALL.map((key) => [key, resource[key]]));
}

/** People work on the activities of their own resources, and on those that these sign. Deleting takes a right. */
export const guardActivity: Guard = (right, activity, call) => {
  const { api } = call;
  const stored = api.get('activities', activity['activityId']);
  const { resourceId, signingResourceId } = stored ?? activity;
  const resource = api.get('plannerresources', resourceId);
  if (!resource) throw new Refusal(404);
  const applet = api.byGuid('applets', resource['appletGuid']);
  const own = ownResources(applet, call);
  if (right !== 'delete' && (own.has(resourceId) || (stored && own.has(signingResourceId)))) return;
  requireRight(right, applet, call, 'planner');
};
