import { SHOP_TIME_ZONE } from '../records/booking.ts';
import type { Json } from './engine/store.ts';

export const now = (): string => new Date().toISOString();

/** "01:30:00"; what ends before it starts has no length. */
export function lengthOf({ startDate, endDate }: Json): string {
  const seconds = Math.max(0, Math.round((Date.parse(String(endDate)) - Date.parse(String(startDate))) / 1000));
  const parts = [seconds / 3600, (seconds / 60) % 60, seconds % 60];
  return parts.map((part) => String(Math.floor(part)).padStart(2, '0')).join(':');
}

const format = new Intl.DateTimeFormat('sv-SE', {
  dateStyle: 'short',
  timeStyle: 'medium',
  timeZone: SHOP_TIME_ZONE,
});

/** What the clock on a wall in Sweden shows at a moment, as if it were UTC: so one can count in its days and hours. */
export const shownAt = (moment: number): number => Date.parse(`${format.format(moment).replace(' ', 'T')}Z`);

/** The moment at which that clock shows this. In spring it skips an hour: what it never shows lies an hour later. */
export function momentOf(shown: number): number {
  const guess = shown - (shownAt(shown) - shown);
  return shown - (shownAt(guess) - guess);
}
