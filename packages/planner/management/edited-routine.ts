import type { ResourceRoutine } from '@velko/records/planner';

/** A routine as its form has it: its time of day is that of the clock here. */
export interface EditedRoutine extends ResourceRoutine {
  description: string;
  notification: string;
  signingResourceId: number | null;
}

const DAY = 24 * 60;
const twoDigits = (value: number) => String(value).padStart(2, '0');
/** "08:00", moved by so many minutes within one day. */
function moved(time: string, minutes: number): string {
  const [hours = 0, rest = 0] = time.split(':').map(Number);
  const moment = (hours * 60 + rest + minutes + DAY) % DAY;
  return `${twoDigits(Math.floor(moment / 60))}:${twoDigits(moment % 60)}`;
}
/** Stored times are Greenwich's. They are told by today's distance from it, in summer and in winter. */
export const getUTCTime = (time: string): string => moved(time, new Date().getTimezoneOffset());
const getLocalTime = (time: string): string => moved(time, -new Date().getTimezoneOffset());

export const toEdited = (routine: ResourceRoutine): EditedRoutine => ({
  ...routine,
  description: routine.description ?? '',
  notification: String(routine.notification ?? ''),
  signingResourceId: routine.signingResourceId ?? null,
  startTime: getLocalTime(routine.startTime),
});
export const toStored = (routine: EditedRoutine): ResourceRoutine => ({
  ...routine,
  startTime: getUTCTime(routine.startTime),
});
