import type { Activity, ActivitySigning, ActivityType } from './planner.ts';

/** The statuses that every activity knows. Codes above 0 are those of its type. */
export const ActivityStatusCode = {
  Unapproved: 0,
  Approved: -1,
  Completed: -2,
  Rejected: -3,
  /** Only in signings: the activity keeps its status and gets another signer. */
  Delegated: -100,
} as const;

/** Where an activity stands. "Started" is a status of its type, whose name is the customer's own text. */
export type ActivityState = 'Unapproved' | 'Unknown' | 'Expired' | 'Planned' | 'Started' | 'Completed' | 'Rejected';

const COLORS: Record<ActivityState, string> = {
  Unapproved: '#cccccc',
  Planned: '#818181',
  Started: '#f19814',
  Completed: '#01af01',
  Expired: '#ff0000',
  Rejected: '#000',
  Unknown: '#818181',
};
export const stateColor = (state: ActivityState): string => COLORS[state];

type Judged = Pick<Activity, 'activityStatusId' | 'activityStatus' | 'signingResourceId' | 'isExpired' | 'endDate'>;

/** `now` is asked for, so that everything on a screen follows the same clock. */
export function getStatus(activity: Judged, now: number): ActivityState | undefined {
  const { activityStatusId: code, signingResourceId, isExpired, endDate } = activity;
  if (code === ActivityStatusCode.Unapproved) return 'Unapproved';
  // Nobody can ever say that it is done.
  if (!signingResourceId) return 'Unknown';
  if (code === ActivityStatusCode.Completed) return 'Completed';
  if (code === ActivityStatusCode.Rejected) return 'Rejected';
  const isOpen = code === ActivityStatusCode.Approved || Number(code) > 0;
  if (!isOpen) return undefined;
  if (isExpired || now >= Date.parse(endDate)) return 'Expired';
  return code === ActivityStatusCode.Approved ? 'Planned' : 'Started';
}

/** A status of the activity's type brings its own colour, until the activity has expired. */
export function getStatusColor(activity: Judged, now: number): string {
  const state = getStatus(activity, now);
  const own = state !== 'Expired' && Number(activity.activityStatusId) > 0 && activity.activityStatus?.color;
  return own || (state ? COLORS[state] : COLORS.Planned);
}

type Rule = (activity: Judged & Pick<Activity, 'activityType'>, now: number) => boolean;
/** Only types with signing have any of these steps. */
const whenSigned =
  (allows: (state: ActivityState | undefined) => boolean): Rule =>
  (activity, now) =>
    !!activity.activityType?.enableSigning && allows(getStatus(activity, now));

export const isApprovalAllowed = whenSigned((state) => state === 'Unapproved');
export const isSigningAllowed = whenSigned(
  (state) => state === 'Planned' || state === 'Expired' || state === 'Rejected',
);
export const isRejectingAllowed = whenSigned((state) => state !== 'Completed' && state !== 'Rejected');
export const isStatusChangeAllowed = whenSigned((state) => state !== 'Unapproved');
export const isDelegatingAllowed = whenSigned((state) => state !== 'Completed');

/** Whether a signing with this status may follow, whichever way a screen came to it. */
export function isSigningStepAllowed(activityStatusId: number, ...judged: Parameters<Rule>): boolean {
  if (activityStatusId === ActivityStatusCode.Delegated) return isDelegatingAllowed(...judged);
  if (activityStatusId === ActivityStatusCode.Rejected) return isRejectingAllowed(...judged);
  if (activityStatusId === ActivityStatusCode.Approved && isApprovalAllowed(...judged)) return true;
  return isStatusChangeAllowed(...judged);
}

/** What a signing changes in its activity. */
export function signedValues(
  signing: Pick<ActivitySigning, 'activityStatusId' | 'newSigningResourceId'>,
): Pick<Activity, 'activityStatusId'> | Pick<Activity, 'signingResourceId'> {
  const { activityStatusId, newSigningResourceId } = signing;
  if (activityStatusId === ActivityStatusCode.Delegated) return { signingResourceId: newSigningResourceId };
  return { activityStatusId };
}

/** A new activity waits for approval only where somebody can approve it. */
export function firstStatus({ enableApproval, enableSigning }: ActivityType): number {
  return enableApproval && enableSigning ? ActivityStatusCode.Unapproved : ActivityStatusCode.Approved;
}
