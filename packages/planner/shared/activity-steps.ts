import {
  ActivityStatusCode,
  getStatus,
  isApprovalAllowed,
  isDelegatingAllowed,
  isRejectingAllowed,
  isSigningAllowed,
  isStatusChangeAllowed,
} from '@velko/records/activity-status';
import type { Activity } from '@velko/records/planner';

/** What may be done with activities here. Signing them is a change. */
export interface ActivityRights {
  readonly create: boolean;
  readonly edit: boolean;
  readonly delete: boolean;
  /** Any status can be given at any time. Without it only started activities can be brought to their end, in their rows. */
  readonly changeStatus: boolean;
}

/** A step in the signing of activities. */
export interface ActivityStep {
  readonly id: 'approve' | 'sign' | 'reject' | 'delegate' | 'changeStatus';
  readonly icon: string;
  /** A translation key. */
  readonly text: string;
  /** The status that it gives; the signer chooses where there is none. */
  readonly status?: number;
  readonly isAllowed: (activity: Activity, now: number) => boolean;
}
const STEPS: readonly ActivityStep[] = [
  {
    id: 'approve',
    icon: 'fa-check',
    text: 'shared-activity-menu.component.html.Approve',
    status: ActivityStatusCode.Approved,
    isAllowed: isApprovalAllowed,
  },
  {
    id: 'sign',
    icon: 'fa-check',
    text: 'shared-activity-menu.component.html.Sign',
    isAllowed: isSigningAllowed,
  },
  {
    id: 'reject',
    icon: 'fa-close',
    text: 'shared-activity-menu.component.html.Reject',
    status: ActivityStatusCode.Rejected,
    isAllowed: isRejectingAllowed,
  },
  {
    id: 'delegate',
    icon: 'fa-share',
    text: 'shared-activity-menu.component.html.Delegate',
    status: ActivityStatusCode.Delegated,
    isAllowed: isDelegatingAllowed,
  },
  {
    id: 'changeStatus',
    icon: 'fa-exchange',
    text: 'shared-activity-menu.component.html.Change status',
    isAllowed: isStatusChangeAllowed,
  },
];

/** Where activities are worked on: in a list, several at once, or one that is opened. */
export type ActivityPlace = 'row' | 'marked' | 'opened';

/** The steps that all of the activities allow. Several get no other status at once: each may have its own. */
export function allowedSteps(
  activities: readonly Activity[],
  rights: ActivityRights,
  now: number,
  place: ActivityPlace,
): readonly ActivityStep[] {
  if (!rights.edit || !activities.length) return [];
  const canEnd = place === 'row' && getStatus(activities[0]!, now) === 'Started';
  const canChange = rights.changeStatus ? place !== 'marked' : canEnd;
  return STEPS.filter(
    ({ id, isAllowed }) =>
      (id !== 'changeStatus' || canChange) && activities.every((activity) => isAllowed(activity, now)),
  );
}
