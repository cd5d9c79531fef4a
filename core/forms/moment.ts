// Records keep points in time, people write days: a day is its midnight where the browser stands.

const QUARTER_MS = 15 * 60 * 1000;
const MORNING_MS = 11 * 60 * 60 * 1000;

// A day alone would be read as midnight in Greenwich, and west of it be shown as the day before.
const parse = (stored: string) => new Date(/^\d{4}-\d\d-\d\d$/.test(stored) ? `${stored}T00:00` : stored);

/** A stored moment as "2027-04-30" or "2027-04-30 08:15", in local time; '' for none. */
export function writeMoment(stored: string | null | undefined, hasTime: boolean): string {
  if (!stored) return '';
  const moment = parse(stored);
  if (Number.isNaN(moment.getTime())) return stored;
  const [year, ...others] = [
    moment.getFullYear(),
    moment.getMonth() + 1,
    moment.getDate(),
    moment.getHours(),
    moment.getMinutes(),
  ];
  const [month, day, hours, minutes] = others.map((part) => String(part).padStart(2, '0'));
  const date = `${String(year).padStart(4, '0')}-${month}-${day}`;
  return hasTime ? `${date} ${hours}:${minutes}` : date;
}

/**
 * The day whose midnight is stored. Where the clock is some hours behind, that is still the evening before; eleven in the
 * morning is not, and where the clock is twelve hours ahead, it isn't the next day either. The last second of a day is
 * nobody's midnight: these are full quarters of an hour, everywhere.
 */
export function writeDay(midnight: string | null | undefined): string {
  const time = parse(midnight ?? '').getTime();
  return writeMoment(time % QUARTER_MS === 0 ? new Date(time + MORNING_MS).toISOString() : midnight, false);
}

/** Digits alone are a date when all eight are there: "190512" is a birthday of 2019, not of 1905. */
const WRITTEN = /^(?!\d{5,7}(?!\d))(\d{4})([-/. ]?)(\d{1,2})\2(\d{1,2})(?:[T ]+(\d{1,2})(?:[:.]?(\d{2}))?)?$/;

/** The moment that somebody has written, as the record keeps it; undefined for what is no date. */
export function readMoment(text: string): string | undefined {
  const [, year, , month, day, hours = 0, minutes = 0] = WRITTEN.exec(text.trim()) ?? [];
  const moment = new Date(Number(year), Number(month) - 1, Number(day), Number(hours), Number(minutes));
  // 31 April would become 1 May. An hour that summer time leaves out becomes the next, which is right.
  const isDay = moment.getMonth() === Number(month) - 1 && moment.getDate() === Number(day);
  return isDay && Number(hours) < 24 && Number(minutes) < 60 ? moment.toISOString() : undefined;
}
