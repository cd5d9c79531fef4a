import type { CalendarViewEvent } from '@velko/core/calendar/drawn-events';
import { getStatusColor } from '@velko/records/activity-status';
import type { Activity, PlannerResource } from '@velko/records/planner';
import { otherResource } from './shown-activities';

export interface ActivityEvent extends CalendarViewEvent {
  readonly activity: Activity;
}

/** An activity as the calendar of a resource shows it: with the picture of the other one that it concerns. */
export function toEvent(activity: Activity, resource: PlannerResource, now: number): ActivityEvent {
  return {
    id: activity.activityId,
    title: activity.name,
    startDate: activity.startDate,
    endDate: activity.endDate,
    color: getStatusColor(activity, now),
    icon: `fa ${activity.activityType?.icon ?? 'fa-calendar'}`,
    image: otherResource(activity, resource)?.imageFilePath || undefined,
    activity,
  };
}
