import { type ArticleResource, ArticleResourceType, type FreeTime, isOver } from '../../../records/booking.ts';
import { momentOf, shownAt } from '../../clock.ts';
import type { Records } from '../../engine/records.ts';
import { Refusal } from '../../engine/resource.ts';
import type { Json } from '../../engine/store.ts';

const MINUTE = 60_000;
const DAY = 24 * 60 * MINUTE;
const YEAR = 366 * DAY;

/** "08:30:00" → 510. A window that ends at 00:00 lasts until midnight. */
export function minutesOf(time: unknown, isEnd = false): number {
  const [, hours, minutes] = /^([01]\d|2[0-3]):([0-5]\d)(:\d\d)?$/.exec(String(time)) ?? [];
  if (!hours) throw new Refusal(400, `"${time}" is no time of day`);
  return Number(hours) * 60 + Number(minutes) || (isEnd ? DAY / MINUTE : 0);
}
function momentIn(date: unknown): number {
  const moment = Date.parse(String(date));
  if (Number.isNaN(moment)) throw new Refusal(400, `"${date}" is no date`);
  return moment;
}
/** A date as all are stored and answered. */
export const dateText = (date: unknown): string => new Date(momentIn(date)).toISOString();

/** Slots that have to do with a period, the first one first. What ends when it begins has not. */
export function within(slots: readonly Json[], start: unknown, end: unknown): Json[] {
  const [from, to] = [momentIn(start), momentIn(end)];
  const begin = ({ startDate }: Json) => Date.parse(String(startDate));
  return slots
    .filter((slot) => begin(slot) <= to && (begin(slot) >= from || Date.parse(String(slot['endDate'])) > from))
    .sort((a, b) => begin(a) - begin(b));
}

/**
 * The times that the weekly rules of a dynamic article resource offer: whole ones of its length, one after the other. What
 * else happens to its resource takes those it meets.
 */
export function freeTimes(connection: Json, start: unknown, end: unknown, api: Records): FreeTime[] {
  const { duration, resourceId, type } = connection as unknown as ArticleResource;
  if (type !== ArticleResourceType.Dynamic) return [];
  const [from, to] = [momentIn(start), momentIn(end)];
  // Anybody may ask, and all wait for the answer.
  if (to - from > YEAR) throw new Refusal(400, 'Free times can be read for a year at most');
  const rules = api.ownedBy('articleresources', connection, 'articleresourceslotrules');
  const slots = api.where('resourceslots', 'resourceId', resourceId).map((slot) => ({
    slot,
    begin: Date.parse(String(slot['startDate'])),
    end: Date.parse(String(slot['endDate'])),
  }));
  // A time may reach beyond the period.
  const near = slots.filter(({ begin, end }) => begin < to + DAY && end > from - DAY);
  // By their start and end: where rules overlap, both offer the same ones.
  const times = new Map<string, FreeTime>();
  for (let day = Math.floor(shownAt(from) / DAY) * DAY; day <= shownAt(to); day += DAY) {
    for (const rule of rules.filter(({ dayOfWeek }) => dayOfWeek === new Date(day).getUTCDay())) {
      const opens = momentOf(day + minutesOf(rule['startTime']) * MINUTE);
      const closes = momentOf(day + minutesOf(rule['endTime'], true) * MINUTE);
      const length = Number(duration) > 0 ? Number(duration) * MINUTE : closes - opens;
      for (let begin = opens; length > 0 && begin + length <= closes; begin += length) {
        if (begin + length <= from || begin > to) continue;
        const taken = near.find((other) => other.begin < begin + length && other.end > begin)?.slot;
        times.set(`${begin}-${begin + length}`, {
          startDate: new Date(begin).toISOString(),
          endDate: new Date(begin + length).toISOString(),
          resourceSlotId: Number(taken?.['resourceSlotId'] ?? 0),
          ...(taken ? { name: String(taken['name'] ?? '') } : {}),
        });
      }
    }
  }
  return [...times.values()].sort((a, b) => a.startDate.localeCompare(b.startDate));
}

/** The slots that can be booked through a planned article resource: those of its resource to which it is connected. */
export function plannedSlots(connection: Json, api: Records): Json[] {
  const links = api.ownedBy('articleresources', connection, 'articleresourceslots');
  // A link that was changed may lead to where another one leads already.
  return [...new Set(links.map(({ resourceSlotId }) => resourceSlotId))].flatMap((id) => {
    const slot = api.get('resourceslots', id);
    return slot?.['resourceId'] === connection['resourceId'] ? [slot!] : [];
  });
}
export const hasBegun = (time: FreeTime): boolean => isOver(time, ArticleResourceType.Dynamic);
