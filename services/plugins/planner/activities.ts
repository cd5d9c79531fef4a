import {
  ActivityStatusCode,
  firstStatus,
  isSigningStepAllowed,
  signedValues,
} from '../../../records/activity-status.ts';
import type { Activity, ActivitySigning, ActivityType } from '../../../records/planner.ts';
import { requireRight } from '../../backend/rights.ts';
import { lengthOf, now } from '../../clock.ts';
import type { Records } from '../../engine/records.ts';
import { type Call, one, Refusal, requireName, requirePeriod, type Resource, signedIn } from '../../engine/resource.ts';
import type { Json } from '../../engine/store.ts';
import { guardActivity } from './planner-access.ts';

function moment(value: unknown, name: string): string {
  const date = new Date(String(value));
  if (isNaN(date.getTime())) throw new Refusal(400, `${name} must be a date`);
  return date.toISOString();
}
/** A resource or type that an activity names must stand in the same applet. */
function named(name: 'plannerresources' | 'activitytypes', id: unknown, resourceId: unknown, api: Records): Json {
  const found = api.get(name, id);
  const home = name === 'activitytypes' ? api.get('resourcetypes', found?.['resourceTypeId']) : found;
  if (!found || home?.['appletGuid'] !== api.get('plannerresources', resourceId)?.['appletGuid']) {
    throw new Refusal(400, name === 'activitytypes' ? 'There is no such activity type' : 'There is no such signer');
  }
  return found;
}

function isExpired({ activityStatusId, endDate }: Json): boolean {
  const isOpen = activityStatusId === ActivityStatusCode.Approved || Number(activityStatusId) > 0;
  return isOpen && Date.parse(String(endDate)) <= Date.now();
}

/** Those of a resource and those that it signs. */
export function activitiesAround({ resourceId }: Json, api: Records): Json[] {
  const own = api.where('activities', 'resourceId', resourceId);
  return [...new Set([...own, ...api.where('activities', 'signingResourceId', resourceId)])];
}
/** As far as they touch the period, in the order of their starts. */
function activitiesOf(call: Call): Json[] {
  const { api, args, query } = call;
  const resource = api.find('plannerresources', args[0] ?? '', call);
  guardActivity('read', { resourceId: resource['resourceId'] }, call, 'activities');
  const first = query['startDate'] ? moment(query['startDate'], 'startDate') : '';
  const last = query['endDate'] ? moment(query['endDate'], 'endDate') : '9';
  return activitiesAround(resource, api)
    .filter(({ startDate, endDate }) => String(startDate) <= last && (startDate! >= first || endDate! > first))
    .sort((a, b) => String(a['startDate']).localeCompare(String(b['startDate'])));
}

function signed(signing: Json, call: Call): Json {
  const { api } = call;
  const activity = api.get('activities', signing['activityId'])!;
  const activityStatusId = Number(signing['activityStatusId']);
  const { activityTypeId, resourceId } = activity;
  const activityType = api.get('activitytypes', activityTypeId) as unknown as ActivityType;
  if (!isSigningStepAllowed(activityStatusId, { ...(activity as unknown as Activity), activityType }, Date.now())) {
    throw new Refusal(400, 'The activity does not allow this now');
  }
  const isDelegated = activityStatusId === ActivityStatusCode.Delegated;
  if (activityStatusId === ActivityStatusCode.Rejected && !String(signing['comments'] ?? '').trim()) {
    throw new Refusal(400, 'Tell why it is rejected');
  }
  const asked = Number(signing['signingResourceId'] || activity['signingResourceId']);
  // Whoever had rejected it may have been deleted since: then the person alone signs.
  const isGone = asked === activity['signingResourceId'] && !api.get('plannerresources', asked);
  const signer = isGone ? null : asked || null;
  return {
    activityId: activity['activityId'],
    activityStatusId,
    activityStatusName: statusName(activityStatusId, activityTypeId, api),
    signingResourceId: signer,
    signingResourceName: signer && named('plannerresources', signer, resourceId, api)['name'],
    signingResourceUserName: signedIn(call)['name'],
    newSigningResourceId: isDelegated
      ? named('plannerresources', signing['newSigningResourceId'], resourceId, api)['resourceId']
      : null,
    signingDate: signing['signingDate'] ? moment(signing['signingDate'], 'SigningDate') : now(),
    comments: signing['comments'] ?? '',
  };
}
const FIXED_NAMES = new Map<number, string>([
  [ActivityStatusCode.Approved, 'Planned'],
  [ActivityStatusCode.Completed, 'Completed'],
  [ActivityStatusCode.Rejected, 'Rejected'],
  [ActivityStatusCode.Delegated, 'Delegated'],
]);
function statusName(activityStatusId: number, activityTypeId: unknown, api: Records): unknown {
  const own = api.get('activitystatuses', activityStatusId);
  const name = own?.['activityTypeId'] === activityTypeId ? own?.['name'] : FIXED_NAMES.get(activityStatusId);
  if (!name) throw new Refusal(400, 'There is no such status');
  return name;
}

/** What is planned for resources, and how each of it was approved, signed or handed on. */
export const activities: Record<string, Resource> = {
  activities: {
    record: 'Activity',
    parent: 'plannerresources',
    relations: {
      activityType: one('activitytypes'),
      activityStatus: one('activitystatuses', undefined, { always: true }),
      resource: one('plannerresources'),
      signingResource: one('plannerresources', 'signingResourceId'),
    },
    guard: guardActivity,
    list: activitiesOf,
    prepare(activity, { api }, before) {
      const { name, description, startDate, endDate, notification, repeatInterval, signingResourceId } = activity;
      const resourceId = before?.['resourceId'] ?? activity['resourceId'];
      requireName({ ...before, ...activity }, 'An activity needs a name');
      requirePeriod(activity, before);
      const type = named('activitytypes', activity['activityTypeId'] ?? before?.['activityTypeId'], resourceId, api);
      // Whoever has signed it may have been deleted since.
      const isNewSigner = !!signingResourceId && signingResourceId !== before?.['signingResourceId'];
      return {
        resourceId,
        activityTypeId: type['activityTypeId'],
        activityStatusId: statusAfter(before, type, api),
        name,
        description,
        startDate: moment(startDate ?? before?.['startDate'], 'StartDate'),
        endDate: moment(endDate ?? before?.['endDate'], 'EndDate'),
        notification,
        repeatInterval,
        signingResourceId: isNewSigner
          ? named('plannerresources', signingResourceId, resourceId, api)['resourceId']
          : signingResourceId,
        lastModifiedDate: now(),
      };
    },
    derive: (activity) => ({ ...activity, length: lengthOf(activity), isExpired: isExpired(activity) }),
  },
  activitysignings: {
    record: 'ActivitySigning',
    parent: 'activities',
    guard(right, signing, call, name) {
      const activity = call.api.get('activities', signing['activityId']);
      if (!activity) throw new Refusal(404);
      const isHistory = right === 'edit' || right === 'delete';
      if (!isHistory) return guardActivity(right === 'create' ? 'edit' : right, activity, call, name);
      const { appletGuid } = call.api.parentOf('activities', activity)!;
      requireRight(right, call.api.byGuid('applets', appletGuid), call, 'planner');
    },
    prepare: (signing, call, before) => (before ? { comments: signing['comments'] } : signed(signing, call)),
    saved(signing, { api, method }) {
      if (method !== 'POST') return signing;
      const activity = api.get('activities', signing['activityId'])!;
      const { activityStatusId, signingDate } = signing;
      api.update('activities', activity, {
        ...signedValues(signing as unknown as ActivitySigning),
        ...(activityStatusId !== ActivityStatusCode.Delegated && {
          completedDate: activityStatusId === ActivityStatusCode.Completed ? signingDate : null,
        }),
        lastModifiedDate: now(),
      });
      return signing;
    },
  },
};

/** Only a signing gives another status: a form that was opened before would undo it. */
function statusAfter(before: Json | undefined, type: Json, api: Records): unknown {
  const code = before?.['activityStatusId'];
  const own = api.get('activitystatuses', code);
  const isLost = own && own['activityTypeId'] !== type['activityTypeId'];
  return code && !isLost ? code : firstStatus(type as unknown as ActivityType);
}
