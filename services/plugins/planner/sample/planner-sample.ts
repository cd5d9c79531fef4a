import { ActivityStatusCode, firstStatus } from '../../../../records/activity-status.ts';
import { type ActivityType, ResourceKind } from '../../../../records/planner.ts';
import { WEEKDAYS } from '../../../../records/weekday.ts';
import type { Json } from '../../../engine/store.ts';
import { type AppletSample, daysAgo, pictureAddress, type Words } from '../../../sample/applet-sample.ts';
import { moment, on, type Weekday } from '../../../sample/calendars.ts';
import { editionOf } from '../../../sample/edition.ts';
import { answered } from '../../../sample/people.ts';

interface ResourceTypeSample {
  readonly name: Words;
  readonly icon: string;
  readonly kind: keyof typeof ResourceKind;
  readonly signs?: boolean;
  readonly activityTypes?: readonly ActivityTypeSample[];
}
interface ActivityTypeSample {
  readonly name: Words;
  readonly description?: Words;
  readonly icon: string;
  readonly color?: string;
  readonly length: number;
  /** "approved" waits for an approval first. */
  readonly is?: 'signed' | 'approved';
  readonly statuses?: readonly (readonly [name: Words, color: string])[];
}
/** Resources, types and signers are named by their Swedish names. */
interface ResourceSample {
  readonly name: Words;
  readonly description?: Words;
  readonly type: string;
  readonly picture?: string;
  readonly isActive?: boolean;
  /** The ids of the people who plan for it in the app. */
  readonly users?: Readonly<Record<number, string>>;
  readonly members?: readonly string[];
  readonly hours?: readonly [first: number, last: number];
  readonly closed?: readonly Weekday[];
  readonly routines?: readonly RoutineSample[];
  readonly activities?: readonly ActivitySample[];
}
interface Planned {
  readonly name: Words;
  readonly description?: Words;
  readonly type: string;
  readonly signer?: string;
  readonly notice?: number;
}
interface RoutineSample extends Planned {
  /** "06:45", by the clock of the place. */
  readonly time: string;
  readonly length?: number;
  readonly days: readonly Weekday[];
}
/** What became of it: by itself it is signed once it is over. */
interface Told {
  /** An own status of its type has its Swedish name. */
  readonly status?: string;
  readonly comments?: Words;
}
interface ActivitySample extends Planned, Told {
  /** How many days from today. */
  readonly days: readonly number[];
  /** "09:00–10:00" */
  readonly time: string;
}
export interface PlannerSample {
  readonly applet: AppletSample;
  readonly types: readonly ResourceTypeSample[];
  readonly resources: readonly ResourceSample[];
}

const key = (name: Words): string => [name].flat()[0]!;
const WEEKS = [-2, -1, 0, 1];

/** An applet's planner in one language: weeks around today, with what was signed and what was forgotten. */
export function plannerRecords(sample: PlannerSample, language: number): Record<string, Json[]> {
  const edition = editionOf(sample.applet, language);
  const { appletId, guid, say } = edition;
  const id = (place: number) => appletId * 100 + place + 1;
  const placeOf = (list: readonly { readonly name: Words }[], name: string) => {
    const place = list.findIndex((each) => key(each.name) === name);
    if (place < 0) throw new Error(`The planner of ${key(sample.applet.name)} has no "${name}"`);
    return id(place);
  };
  const activityTypes = sample.types.flatMap((type) =>
    (type.activityTypes ?? []).map((each) => ({ ...each, resourceTypeId: placeOf(sample.types, key(type.name)) })),
  );
  const statuses = activityTypes.flatMap((type) =>
    (type.statuses ?? []).map(([name, color], place) => ({ name, color, sortOrder: place + 1, type: key(type.name) })),
  );
  const typeRecords = activityTypes.map((type) => ({
    activityTypeId: placeOf(activityTypes, key(type.name)),
    activityTypeGuid: guid(`activity-type/${key(type.name)}`),
    resourceTypeId: type.resourceTypeId,
    name: say(type.name),
    description: say(type.description) ?? '',
    icon: type.icon,
    color: type.color ?? null,
    length: type.length,
    enableSigning: type.is !== undefined,
    enableApproval: type.is === 'approved',
    createdDate: daysAgo(150),
  }));
  const users = [...new Set(sample.resources.flatMap((resource) => Object.keys(resource.users ?? {})))].map(Number);

  const signerOf = ({ signer }: Planned) => (signer ? placeOf(sample.resources, signer) : null);
  /** One activity, with what the record keeps besides. */
  const plan = (planned: Planned & Told, startDate: string, endDate: string, more: Json): Plan => {
    const type = typeRecords.find(({ activityTypeId }) => activityTypeId === placeOf(activityTypes, planned.type))!;
    const own = statuses.findIndex(({ name, type: of }) => key(name) === planned.status && of === planned.type);
    const code = own < 0 ? codeOf(type, endDate, planned.status) : id(own);
    return { planned, type, code, startDate, endDate, more };
  };
  const plans = sample.resources.flatMap(({ name, routines = [], activities = [] }) => {
    const resourceId = placeOf(sample.resources, key(name));
    const byRoutine = routines.flatMap((routine, place) =>
      routine.days
        .flatMap((weekday) => on(weekday, ...WEEKS))
        .map((day) => {
          const startDate = moment(day, routine.time);
          const endDate = new Date(Date.parse(startDate) + lengthOf(routine, activityTypes) * 60_000).toISOString();
          const resourceRoutineId = routineId(resourceId, place);
          // Now and then somebody forgets to sign.
          const status = (day + place) % 9 === 2 ? 'Planned' : undefined;
          return plan({ ...routine, status }, startDate, endDate, {
            resourceId,
            resourceRoutineId,
            routineDate: startDate,
          });
        }),
    );
    const single = activities.flatMap((activity) => {
      const [start = '', end = ''] = activity.time.split('–');
      return activity.days.map((day) => plan(activity, moment(day, start), moment(day, end), { resourceId }));
    });
    return [...byRoutine, ...single];
  });
  const activityId = (place: number) => appletId * 10_000 + place;

  return {
    appletusers: users.map((userId) => ({
      appletId,
      appletUserId: appletId * 100 + userId,
      appletUserGuid: guid(`user/${userId}`),
      userId,
      isActive: true,
      invitorId: 1,
      createdDate: daysAgo(100),
      ...answered(100),
    })),
    resourcetypes: sample.types.map(({ name, icon, kind, signs = false, activityTypes: own }, place) => ({
      resourceTypeId: id(place),
      resourceTypeGuid: guid(`resource-type/${key(name)}`),
      appletGuid: guid(),
      name: say(name),
      description: '',
      icon,
      type: ResourceKind[kind],
      isActivitySigner: signs,
      enableRoutines: !!own,
      createdDate: daysAgo(160 - place),
    })),
    activitytypes: typeRecords,
    activitystatuses: statuses.map(({ name, color, sortOrder, type }, place) => ({
      activityStatusId: id(place),
      activityTypeId: placeOf(activityTypes, type),
      name: say(name),
      color,
      sortOrder,
    })),
    plannerresources: sample.resources.map((resource, place) => ({
      resourceId: id(place),
      resourceGuid: guid(`resource/${key(resource.name)}`),
      appletGuid: guid(),
      name: say(resource.name),
      description: say(resource.description) ?? '',
      imageFilePath: resource.picture ? pictureAddress(resource.picture) : '',
      isActive: resource.isActive ?? true,
      resourceTypeId: placeOf(sample.types, resource.type),
      planStartHour: resource.hours?.[0] ?? 0,
      planEndHour: resource.hours?.[1] ?? 23,
      ...weekdays((day) => [`allowPlan${day}`, !resource.closed?.some((closed) => isSame(closed, day))]),
      createdDate: daysAgo(140 - place * 9),
    })),
    resourcemembers: sample.resources.flatMap(({ members = [] }, place) =>
      members.map((name) => ({
        resourceId: id(place),
        resourceMemberResourceId: placeOf(sample.resources, name),
      })),
    ),
    resourceusers: sample.resources.flatMap((resource, place) =>
      Object.entries(resource.users ?? {}).map(([userId, name]) => ({
        resourceId: id(place),
        name,
        appletUserGuid: guid(`user/${userId}`),
        isActive: true,
        createdDate: daysAgo(90),
        lastModifiedDate: daysAgo(90),
      })),
    ),
    resourceroutines: sample.resources.flatMap(({ routines = [] }, owner) =>
      routines.map((routine, place) => ({
        resourceRoutineId: routineId(id(owner), place),
        resourceId: id(owner),
        activityTypeId: placeOf(activityTypes, routine.type),
        name: say(routine.name),
        description: say(routine.description) ?? '',
        length: lengthOf(routine, activityTypes),
        startTime: moment(0, routine.time).slice(11, 16),
        ...weekdays((day) => [day.toLowerCase(), routine.days.some((chosen) => isSame(chosen, day))]),
        signingResourceId: signerOf(routine),
        notification: String(routine.notice ?? ''),
        createdDate: daysAgo(120 + place),
      })),
    ),
    activities: plans.map(({ planned, type, code, startDate, endDate, more }, place) => ({
      activityId: activityId(place),
      activityTypeId: type['activityTypeId'],
      activityStatusId: code,
      name: say(planned.name),
      description: say(planned.description) ?? '',
      startDate,
      endDate,
      notification: String(planned.notice ?? ''),
      signingResourceId: signerOf(planned),
      completedDate: code === ActivityStatusCode.Completed ? endDate : null,
      createdDate: daysAgo(20),
      // What is still to come has been planned by a routine, and nobody has touched it since.
      lastModifiedDate: code === ActivityStatusCode.Completed ? endDate : null,
      ...more,
    })),
    activitysignings: plans.flatMap(({ planned, code, endDate }, place) => {
      if (code === ActivityStatusCode.Unapproved || code === ActivityStatusCode.Approved) return [];
      const [status] = Object.entries(ActivityStatusCode).find(([, each]) => each === code) ?? [];
      const own = statuses.find(({ name }) => key(name) === planned.status);
      return {
        activityId: activityId(place),
        activityStatusId: code,
        activityStatusName: status ?? say(own?.name),
        signingResourceId: signerOf(planned),
        signingResourceName: planned.signer,
        signingResourceUserName: planned.signer,
        signingDate: code === ActivityStatusCode.Completed ? endDate : daysAgo(0.1),
        comments: say(planned.comments) ?? '',
      };
    }),
  };
}

interface Plan {
  readonly planned: Planned & Told;
  readonly type: Json;
  readonly code: number;
  readonly startDate: string;
  readonly endDate: string;
  readonly more: Json;
}
const routineId = (resourceId: number, place: number) => resourceId * 20 + place;
const isSame = (weekday: Weekday, day: string) => day.toLowerCase().startsWith(weekday);
const weekdays = (entry: (day: string) => readonly [string, boolean]) => Object.fromEntries(WEEKDAYS.map(entry));
const lengthOf = ({ length, type }: RoutineSample, types: readonly ActivityTypeSample[]): number =>
  length ?? types.find(({ name }) => key(name) === type)!.length;

function codeOf(type: Json, endDate: string, status?: string): number {
  const first = firstStatus(type as unknown as ActivityType);
  if (status === 'Unapproved') return first;
  if (status === 'Planned') return ActivityStatusCode.Approved;
  if (status === 'Rejected') return ActivityStatusCode.Rejected;
  if (!type['enableSigning'] || Date.parse(endDate) > Date.now()) return ActivityStatusCode.Approved;
  return ActivityStatusCode.Completed;
}
