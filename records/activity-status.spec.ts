import {
  ActivityStatusCode,
  getStatus,
  getStatusColor,
  isApprovalAllowed,
  isDelegatingAllowed,
  isRejectingAllowed,
  isSigningAllowed,
  isStatusChangeAllowed,
  signedValues,
} from './activity-status.ts';
import type { Activity, ActivityType } from './planner.ts';

const NOON = '2027-05-03T12:00:00Z';
const now = Date.parse(NOON);
const later = '2027-05-03T12:00:01Z';
const HANDED_OVER = { name: 'Completed', color: '#123456' } as Activity['activityStatus'];

const activity = (values: Partial<Activity>, enableSigning = true) =>
  ({ signingResourceId: 4, endDate: later, activityType: { enableSigning } as ActivityType, ...values }) as Activity;
/** Which of the steps an activity allows, by their first letters. */
const steps = (judged: Activity) => {
  const rules = { A: isApprovalAllowed, S: isSigningAllowed, R: isRejectingAllowed, D: isDelegatingAllowed };
  const allowed = Object.entries({ ...rules, C: isStatusChangeAllowed }).filter(([, isAllowed]) =>
    isAllowed(judged, now),
  );
  return allowed.map(([letter]) => letter).join('');
};

describe("An activity's status", () => {
  it.each([
    ['waits for approval, also after its end', { activityStatusId: 0, endDate: NOON }, 'Unapproved', '#cccccc', 'ARD'],
    ['is planned', { activityStatusId: -1 }, 'Planned', '#818181', 'SRDC'],
    ['expires at its end', { activityStatusId: -1, endDate: NOON }, 'Expired', '#ff0000', 'SRDC'],
    ['has expired, says the answer', { activityStatusId: -1, isExpired: true }, 'Expired', '#ff0000', 'SRDC'],
    [
      'is its own, whatever its name',
      { activityStatusId: 5, activityStatus: HANDED_OVER },
      'Started',
      '#123456',
      'RDC',
    ],
    [
      'expires in its own status too',
      { activityStatusId: 5, activityStatus: HANDED_OVER, endDate: NOON },
      'Expired',
      '#ff0000',
      'SRDC',
    ],
    [
      'is completed, and leaves the colour of a former status',
      { activityStatusId: -2, endDate: NOON, activityStatus: HANDED_OVER },
      'Completed',
      '#01af01',
      'C',
    ],
    ['is rejected', { activityStatusId: -3 }, 'Rejected', '#000', 'SDC'],
    ['is unknown where nobody signs', { activityStatusId: -1, signingResourceId: null }, 'Unknown', '#818181', 'RDC'],
    ['has none with a code of no meaning', { activityStatusId: -100 }, undefined, '#818181', 'RDC'],
  ])('%s', (_name, values, status, color, allowed) => {
    expect([getStatus(activity(values), now), getStatusColor(activity(values), now)]).toEqual([status, color]);
    expect(steps(activity(values))).toBe(allowed);
    expect(steps(activity(values, false)), 'A type without signing').toBe('');
  });

  it('stays when the activity is handed on', () => {
    const signing = { activityStatusId: ActivityStatusCode.Delegated, newSigningResourceId: 7 };
    expect(signedValues(signing)).toEqual({ signingResourceId: 7 });
    expect(signedValues({ activityStatusId: -2 })).toEqual({ activityStatusId: -2 });
  });
});
