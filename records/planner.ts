import { type Weekday, WEEKDAYS, weekdayNumber } from './weekday.ts';

/** What a resource of a type is. Only groups have members. */
export const ResourceKind = { Person: 1, Group: 2, Machine: 3, Facility: 4 } as const;
export type ResourceKind = (typeof ResourceKind)[keyof typeof ResourceKind];

export interface ResourceType {
  resourceTypeId: number;
  resourceTypeGuid: string;
  appletGuid: string;
  name: string;
  description?: string | null;
  /** "fa-database" */
  icon: string;
  type?: ResourceKind | null;
  /** Whether its resources may sign activities. */
  isActivitySigner: boolean;
  /** Whether its resources have weekly routines. */
  enableRoutines: boolean;
  createdDate?: string;
}

type PlanDays = Record<`allowPlan${Weekday}`, boolean>;

interface PlanHours {
  /** The first and the last hour of its calendar, 0 to 23. */
  planStartHour: number;
  planEndHour: number;
}
/** A person, a group, a machine or a room whose activities are planned. */
export interface PlannerResource extends PlanDays, PlanHours {
  resourceId: number;
  resourceGuid: string;
  appletGuid: string;
  name: string;
  description?: string | null;
  /** A whole address. */
  imageFilePath?: string | null;
  isActive: boolean;
  resourceTypeId: number;
  resourceType?: ResourceType;
  resourceMembers?: ResourceMember[];
  /** Those who sign its activities, each with its type. */
  signingResources?: PlannerResource[];
  /** Those whose activities it signs, each with its type. */
  resourcesToSign?: PlannerResource[];
  createdDate?: string;
}
/** A member of a group. It is saved with the group. */
interface ResourceMember {
  resourceMemberId: number;
  resourceId: number;
  resourceMemberResourceId: number;
  resourceMemberResource?: PlannerResource;
}
/** A user of the applet who works on a resource's activities. */
export interface ResourceUser {
  resourceUserId: number;
  resourceUserGuid: string;
  resourceId: number;
  name: string;
  appletUserGuid?: string | null;
  isActive: boolean;
  createdDate?: string;
  lastModifiedDate?: string;
}

export interface ActivityType {
  activityTypeId: number;
  activityTypeGuid: string;
  resourceTypeId: number;
  name: string;
  description?: string | null;
  /** "fa-calendar" */
  icon: string;
  color?: string | null;
  /** In minutes. */
  length: number;
  enableSigning: boolean;
  enableApproval: boolean;
  createdDate?: string;
}
/** A status that an activity type has besides the fixed ones. */
export interface ActivityStatus {
  /** Above 0. */
  activityStatusId: number;
  activityStatusGuid: string;
  activityTypeId: number;
  name: string;
  /** "#rrggbb" or "#rgb" */
  color: string;
  sortOrder: number;
}

export interface Activity {
  activityId: number;
  activityGuid: string;
  resourceId: number;
  resource?: PlannerResource;
  activityTypeId: number;
  activityType?: ActivityType;
  /** One of `ActivityStatusCode`, or the id of a status of its type. */
  activityStatusId?: number | null;
  activityStatus?: ActivityStatus | null;
  name: string;
  description?: string | null;
  startDate: string;
  /** May lie before the start. */
  endDate: string;
  /** "hh:mm:ss", made from start and end. */
  length?: string;
  /** How many minutes before the start somebody is reminded, as text; empty for never. */
  notification?: string | null;
  repeatInterval?: string | null;
  signingResourceId?: number | null;
  signingResource?: PlannerResource;
  completedDate?: string | null;
  /** Told with each answer: an activity that is shown for long goes by its end. */
  isExpired?: boolean;
  createdDate?: string;
  lastModifiedDate?: string;
}
/** A step in an activity's history. */
export interface ActivitySigning {
  activitySigningGuid: string;
  activityId: number;
  activityStatusId: number;
  activityStatusName?: string;
  /** Who signed, and the user who did it for them. */
  signingResourceId?: number | null;
  signingResourceName?: string | null;
  signingResourceUserName?: string | null;
  /** Who signs from now on, when the activity was handed on. */
  newSigningResourceId?: number | null;
  signingDate: string;
  comments?: string | null;
}

/** What a resource does every week. */
export interface ResourceRoutine extends Record<Lowercase<Weekday>, boolean> {
  resourceRoutineId: number;
  resourceRoutineGuid: string;
  resourceId: number;
  activityTypeId: number;
  activityType?: ActivityType;
  name: string;
  description?: string | null;
  /** In minutes. */
  length: number;
  /** "hh:mm" in Greenwich. */
  startTime: string;
  signingResourceId?: number | null;
  notification?: string | null;
  createdDate?: string;
}

/** The weekdays on which nothing is planned for a resource, as `Date.getDay` counts them. */
export function closedDays(resource: PlanDays): number[] {
  return WEEKDAYS.filter((day) => !resource[`allowPlan${day}`]).map(weekdayNumber);
}

/** The hours of a resource's calendar. Some were stored that end before they begin: those count as a whole day. */
export function planHours({ planStartHour: first, planEndHour: last }: PlanHours): readonly [number, number] {
  return last < first ? [0, 23] : [first, last];
}
