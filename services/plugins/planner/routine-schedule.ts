import { firstStatus } from '../../../records/activity-status.ts';
import type { ActivityType, PlannerResource, ResourceRoutine } from '../../../records/planner.ts';
import { weekdayKey, WEEKDAYS } from '../../../records/weekday.ts';
import { requireRight } from '../../backend/rights.ts';
import { type Call, Refusal } from '../../engine/resource.ts';
import type { Json } from '../../engine/store.ts';

const MINUTE = 60_000;
const DAY = 24 * 60 * MINUTE;

interface Start {
  readonly midnight: number;
  readonly start: number;
}
/**
 * When a routine starts within a period. The period begins and ends with midnights of the sender's clock, and the weekdays
 * are those of that clock, but the time of day is Greenwich's.
 */
function startsOf(routine: ResourceRoutine, resource: PlannerResource, first: number, last: number): Start[] {
  const [hours = 0, minutes = 0] = routine.startTime.split(':').map(Number);
  const timeOfDay = (hours * 60 + minutes) * MINUTE;
  // A day on which the clocks change has 23 hours, or 25.
  const days = Math.round((last - first) / DAY) + 1;
  return Array.from({ length: days }, (_, day) => first + day * DAY)
    .filter((midnight) => {
      // At 13:00 it is the same day in Greenwich, for New Zealand's summer too.
      const weekday = WEEKDAYS[(new Date(midnight + 13 * 60 * MINUTE).getUTCDay() + 6) % 7]!;
      return routine[weekdayKey(weekday)] && resource[`allowPlan${weekday}`];
    })
    .map((midnight) => ({ midnight, start: midnight + ((timeOfDay - (midnight % DAY) + DAY) % DAY) }));
}

/**
 * Plans what the routines of a resource ask for, each once a day. What they have planned before stays as it is by now; only
 * its time follows the routine's, until somebody has changed or signed it.
 */
export function schedule(call: Call): Json[] {
  const { api, query } = call;
  const resource = api.find('plannerresources', query['resourceGuid'] ?? '', call);
  requireRight('create', api.byGuid('applets', resource['appletGuid']), call, 'planner');
  const [first, last] = [query['startDate'], query['endDate']].map((date) => Date.parse(date ?? ''));
  if (!(last! >= first!)) throw new Refusal(400, 'The period must not end before it begins');
  const { resourceId } = resource;
  return api.where('resourceroutines', 'resourceId', resourceId).flatMap((routine) => {
    const { resourceRoutineId, activityTypeId, name, description, length, signingResourceId, notification } = routine;
    const type = api.get('activitytypes', activityTypeId) as unknown as ActivityType;
    const planned = api.where('activities', 'resourceRoutineId', resourceRoutineId);
    const plannedOn = (midnight: number) =>
      planned.find(({ routineDate }) => {
        const passed = Date.parse(String(routineDate)) - midnight;
        return passed >= 0 && passed < DAY;
      });
    const starts = startsOf(
      routine as unknown as ResourceRoutine,
      resource as unknown as PlannerResource,
      first!,
      last!,
    );
    return starts.flatMap(({ midnight, start }): Json[] => {
      const startDate = new Date(start).toISOString();
      const endDate = new Date(start + Number(length ?? 0) * MINUTE).toISOString();
      const before = plannedOn(midnight);
      if (before) {
        const isSame = before['startDate'] === startDate && before['endDate'] === endDate;
        return isSame || before['lastModifiedDate']
          ? []
          : [api.update('activities', before, { startDate, endDate, routineDate: startDate })];
      }
      const activity = api.add('activities', {
        resourceId,
        resourceRoutineId,
        routineDate: startDate,
        activityTypeId,
        activityStatusId: firstStatus(type),
        name,
        description,
        startDate,
        endDate,
        signingResourceId: signingResourceId ?? null,
        notification: notification ?? '',
      });
      return [activity];
    });
  });
}
