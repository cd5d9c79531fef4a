import { type ActivityState, getStatus } from '@velko/records/activity-status';
import type { Activity } from '@velko/records/planner';

export const STATE_TEXTS: Record<ActivityState, string> = {
  Unapproved: 'shared-activities-list.component.html.Unapproved',
  Planned: 'shared-activities-list.component.html.Planned',
  Started: 'shared-activities-list.component.html.Started',
  Completed: 'shared-activities-list.component.html.Completed',
  Expired: 'shared-activities-list.component.html.Expired',
  Rejected: 'shared-activities-list.component.html.Rejected',
  Unknown: 'shared-activities-list.component.html.Unknown',
};

/** For `translate`: a translation key, or the name that the activity's type gives its status. */
export function statusText(activity: Activity, now: number): string {
  const state = getStatus(activity, now);
  return (state === 'Started' && activity.activityStatus?.name) || (state ? STATE_TEXTS[state] : '');
}
