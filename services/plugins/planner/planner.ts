import { ActivityStatusCode } from '../../../records/activity-status.ts';
import { weekdayKey, WEEKDAYS } from '../../../records/weekday.ts';
import { appletOf, asPart, hasPluginRight, insidePlugin, requireUser } from '../../backend/rights.ts';
import { now } from '../../clock.ts';
import type { Records } from '../../engine/records.ts';
import {
  type Call,
  derived,
  many,
  one,
  parts,
  Refusal,
  requireAmounts,
  requireName,
  type Resource,
  signedIn,
  uploadedFile,
} from '../../engine/resource.ts';
import type { Json } from '../../engine/store.ts';
import { activities, activitiesAround } from './activities.ts';
import { guardPlanner, ownResources, visibleResource } from './planner-access.ts';
import { schedule } from './routine-schedule.ts';

const ofMembers = insidePlugin('planner');
const resourcesOf = (ids: Iterable<unknown>, api: Records): Json[] =>
  [...new Set(ids)].map((id) => api.get('plannerresources', id)).filter((resource) => resource !== undefined);
/** What a type is called after must not vanish below it. */
function requireUnused(activityTypes: readonly Json[], api: Records): void {
  const isUsed = activityTypes.some(({ activityTypeId }) =>
    ['activities', 'resourceroutines'].some((name) => api.where(name, 'activityTypeId', activityTypeId).length),
  );
  if (isUsed) throw new Refusal(409, 'There are activities or routines of this type');
}

const signersOf = ({ resourceId }: Json, { api }: Call): Json[] => {
  const own = ['activities', 'resourceroutines'].flatMap((name) => api.where(name, 'resourceId', resourceId));
  return resourcesOf(
    own.map(({ signingResourceId }) => signingResourceId),
    api,
  );
};
const signedBy = ({ resourceId }: Json, { api }: Call): Json[] => {
  const owners = api.where('activities', 'signingResourceId', resourceId).map((activity) => activity['resourceId']);
  return resourcesOf(
    owners.filter((owner) => owner !== resourceId),
    api,
  );
};

const SIGNED: readonly unknown[] = [ActivityStatusCode.Completed, ActivityStatusCode.Rejected];

/** People, groups, machines and rooms, and what is planned for them. */
export const planner: Record<string, Resource> = {
  ...activities,
  resourcetypes: {
    record: 'ResourceType',
    parent: 'applets',
    parentKey: 'appletGuid',
    guard(right, type, call, name) {
      guardPlanner(right, type, call, name);
      if (right !== 'delete') return;
      const { api } = call;
      const { resourceTypeId } = type;
      if (api.where('plannerresources', 'resourceTypeId', resourceTypeId).length) {
        throw new Refusal(409, 'There are resources of this type');
      }
      requireUnused(api.where('activitytypes', 'resourceTypeId', resourceTypeId), api);
    },
    prepare(type, _call, before) {
      requireName({ ...before, ...type }, 'A resource type needs a name');
      return before ? { ...type, appletGuid: before['appletGuid'] } : type;
    },
  },
  activitytypes: {
    record: 'ActivityType',
    parent: 'resourcetypes',
    guard(right, type, call, name) {
      guardPlanner(right, type, call, name);
      if (right === 'delete') requireUnused([type], call.api);
    },
    prepare(type, _call, before) {
      requireName({ ...before, ...type }, 'An activity type needs a name');
      requireAmounts({ length: type['length'] }, before);
      return before ? { ...type, resourceTypeId: before['resourceTypeId'] } : type;
    },
  },
  activitystatuses: {
    record: 'ActivityStatus',
    parent: 'activitytypes',
    order: 'sortOrder',
    guard(right, status, call, name) {
      // Whoever may only create types makes them with their statuses.
      const isMade = right === 'create' && hasPluginRight(right, appletOf(name, status, call), call, 'planner');
      if (!isMade) asPart(guardPlanner)(right, status, call, name);
    },
    prepare({ isChanged: _isChanged, isDeleted: _isDeleted, ...status }, _call, before) {
      requireName({ ...before, ...status }, 'A status needs a name');
      return before ? { ...status, activityTypeId: before['activityTypeId'] } : status;
    },
    dropped({ activityStatusId }, records) {
      for (const activity of records.where('activities', 'activityStatusId', activityStatusId)) {
        records.update('activities', activity, { activityStatusId: -1 });
      }
    },
  },

  plannerresources: {
    record: 'Resource',
    address: 'resources',
    parent: 'applets',
    parentKey: 'appletGuid',
    relations: {
      resourceType: one('resourcetypes', undefined, { always: true }),
      resourceMembers: parts('resourcemembers'),
      memberships: many('resourcemembers', 'resourceMemberResourceId'),
      signingResources: derived('plannerresources', signersOf),
      resourcesToSign: derived('plannerresources', signedBy),
    },
    guard: guardPlanner,
    prepare(resource, { api }, before) {
      requireName({ ...before, ...resource }, 'A resource needs a name');
      const { planStartHour, planEndHour, resourceTypeId, appletGuid } = { ...before, ...resource };
      if (api.get('resourcetypes', resourceTypeId)?.['appletGuid'] !== appletGuid) {
        throw new Refusal(400, 'There is no such resource type');
      }
      if (Number(planEndHour) < Number(planStartHour)) throw new Refusal(400, 'The hours end before they begin');
      return before ? { ...resource, appletGuid: before['appletGuid'] } : resource;
    },
    /** Nobody is left to sign what is open. What was signed stays so. */
    dropped({ resourceId }, records) {
      for (const name of ['activities', 'resourceroutines']) {
        for (const record of records.where(name, 'signingResourceId', resourceId)) {
          if (!SIGNED.includes(record['activityStatusId'])) records.update(name, record, { signingResourceId: null });
        }
      }
    },
    derive(resource, call) {
      const type = resource['resourceType'] ?? call.api.get('resourcetypes', resource['resourceTypeId']);
      return visibleResource({ ...resource, resourceType: type }, call);
    },
    actions: {
      'GET user': (call) => {
        signedIn(call);
        const applet = call.api.find('applets', call.args[0] ?? '', call);
        return call.api.list('plannerresources', resourcesOf(ownResources(applet, call), call.api), call);
      },
      'GET …/activitysigners': (call) => {
        const { api } = call;
        const applet = api.find('applets', call.args[0]!, call);
        const { appletGuid } = applet;
        guardPlanner('read', { appletGuid }, call, 'plannerresources');
        const signers = api
          .where('plannerresources', 'appletGuid', appletGuid)
          .filter(({ isActive }) => isActive !== false)
          .filter(({ resourceTypeId }) => api.get('resourcetypes', resourceTypeId)?.['isActivitySigner']);
        return api.list('plannerresources', signers, call);
      },
      'GET …/activitytypes': (call) => {
        const { api } = call;
        const resource = api.find('plannerresources', call.args[0]!, call);
        guardPlanner('read', resource, call, 'plannerresources');
        const types = new Set([resource, ...signedBy(resource, call)].map(({ resourceTypeId }) => resourceTypeId));
        // Nobody could sign what was planned while a resource was of another type.
        const used = new Set(activitiesAround(resource, api).map(({ activityTypeId }) => activityTypeId));
        const found = api
          .all('activitytypes')
          .filter((type) => types.has(type['resourceTypeId']) || used.has(type['activityTypeId']));
        return api.list('activitytypes', found, call);
      },
      // Its records keep a picture's whole address.
      'POST upload': (call) => ({ filename: uploadedFile(call)['filePath'] }),
    },
  },
  resourcemembers: {
    record: 'ResourceMember',
    parent: 'plannerresources',
    relations: { resourceMemberResource: one('plannerresources', 'resourceMemberResourceId') },
    prepare({ resourceId, resourceMemberResourceId }, { api }) {
      const [group, member] = [resourceId, resourceMemberResourceId].map((id) => api.get('plannerresources', id));
      if (!member || member === group || member['appletGuid'] !== group?.['appletGuid']) {
        throw new Refusal(400, 'There is no such member');
      }
      return { resourceId, resourceMemberResourceId };
    },
  },
  resourceusers: {
    record: 'ResourceUser',
    parent: 'plannerresources',
    guard: ofMembers,
    prepare(user, call, before) {
      requireName({ ...before, ...user }, 'A user needs a name');
      const resourceId = before?.['resourceId'] ?? user['resourceId'];
      // The person will plan for the resource in the app.
      requireUser(user, before, appletOf('resourceusers', { resourceId }, call), call);
      return { ...user, resourceId, lastModifiedDate: now() };
    },
  },
  resourceroutines: {
    record: 'ResourceRoutine',
    parent: 'plannerresources',
    relations: { activityType: one('activitytypes') },
    guard: ofMembers,
    prepare(routine, { api }, before) {
      const { isSelected: _s, isChanged: _c, isDeleted: _d, ...values } = routine;
      requireName({ ...before, ...values }, 'A routine needs a name');
      requireAmounts({ length: values['length'] }, before);
      const { startTime, activityTypeId } = { ...before, ...values };
      if (!/^([01]\d|2[0-3]):[0-5]\d/.test(String(startTime))) throw new Refusal(400, 'A routine needs a start time');
      if (!api.get('activitytypes', activityTypeId)) throw new Refusal(400, 'There is no such activity type');
      const none = Object.fromEntries(WEEKDAYS.map((day) => [weekdayKey(day), false]));
      return before ? { ...values, resourceId: before['resourceId'] } : { ...none, ...values };
    },
    actions: { 'POST schedule': schedule },
  },
};
