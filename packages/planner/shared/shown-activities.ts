import { type ActivityState, getStatus } from '@velko/records/activity-status';
import type { Activity, ActivityType, PlannerResource } from '@velko/records/planner';

/** What a list shows the activities of, with all that they refer to. */
export interface PlannedResource {
  /** With its type, its signers and those whose activities it signs. */
  readonly resource: PlannerResource;
  readonly activityTypes: readonly ActivityType[];
}
export type CountedState = Exclude<ActivityState, 'Unknown'>;

/** The activities with the records that they name. */
export function withRecords<A extends Activity>(
  activities: readonly A[],
  { resource, activityTypes }: PlannedResource,
): readonly A[] {
  const types = new Map(activityTypes.map((type) => [type.activityTypeId, type]));
  const owners = new Map([...(resource.resourcesToSign ?? []), resource].map((each) => [each.resourceId, each]));
  const signers = new Map([resource, ...(resource.signingResources ?? [])].map((each) => [each.resourceId, each]));
  return activities.map((activity) => ({
    ...activity,
    activityType: types.get(activity.activityTypeId),
    resource: owners.get(activity.resourceId),
    signingResource: signers.get(activity.signingResourceId ?? 0),
  }));
}

/** How many there are of each, whether they show or not. What nobody signs counts as started once it has a status of its own. */
export function countStates(activities: readonly Activity[], now: number): Record<CountedState, number> {
  const counts = { Unapproved: 0, Planned: 0, Started: 0, Completed: 0, Expired: 0, Rejected: 0 };
  for (const activity of activities) {
    const state = getStatus(activity, now);
    if (state && state !== 'Unknown') counts[state] += 1;
    else if (Number(activity.activityStatusId) > 0) counts.Started += 1;
  }
  return counts;
}

/** The other resource that an activity concerns: whose it is, or who signs it. */
export const otherResource = (activity: Activity, { resourceId }: PlannerResource): PlannerResource | undefined =>
  activity.resourceId === resourceId ? activity.signingResource : activity.resource;

export const signerKey = (id: number) => `signer ${id}`;
export const resourceKey = (id: number) => `resource ${id}`;
export const typeKey = (id: number) => `type ${id}`;
/** The boxes that show or hide an activity of a resource, or one that it signs. */
export const boxesOf = (
  { activityTypeId, resourceId, signingResourceId }: Activity,
  resource: PlannerResource,
): readonly string[] => [
  resourceId === resource.resourceId ? signerKey(signingResourceId ?? 0) : resourceKey(resourceId),
  typeKey(activityTypeId),
];

interface ActivityFilter {
  readonly search: string;
  readonly states: ReadonlySet<ActivityState>;
  /** The boxes without a tick, by their keys. What has no box is never hidden. */
  readonly unticked: ReadonlySet<string>;
}
export function filterActivities(
  activities: readonly Activity[],
  resource: PlannerResource,
  { search, states, unticked }: ActivityFilter,
  now: number,
): readonly Activity[] {
  const start = search.trim().toLowerCase();
  return activities.filter((activity) => {
    const state = getStatus(activity, now);
    return (
      state &&
      (state === 'Unknown' || states.has(state)) &&
      activity.name.toLowerCase().startsWith(start) &&
      !boxesOf(activity, resource).some((box) => unticked.has(box))
    );
  });
}
