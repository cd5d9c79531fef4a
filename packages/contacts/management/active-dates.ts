import type { Contact } from '@velko/records/contact';

/** A day is kept as its noon, so that people some hours away read the same day. */
export const noonOf = (day: Date): string =>
  new Date(day.getFullYear(), day.getMonth(), day.getDate(), 12).toISOString();

type ActiveDates = Pick<Contact, 'activationDate' | 'inactivationDate'>;
/** What the dates become when a contact is switched on or off: the stored ones, as far as they agree with that. */
export function activeDates(isActive: boolean, stored: ActiveDates, now = new Date()): ActiveDates {
  const today = noonOf(now);
  const { activationDate, inactivationDate } = stored;
  // By the day: whoever was switched off this morning is switched on again before noon.
  const isAhead = (date?: string | null) => !!date && new Date(date).setHours(12, 0, 0, 0) > Date.parse(today);
  if (!isActive) return { inactivationDate: inactivationDate && !isAhead(inactivationDate) ? inactivationDate : today };
  return {
    activationDate: activationDate && !isAhead(activationDate) ? activationDate : today,
    inactivationDate: isAhead(inactivationDate) ? inactivationDate! : null,
  };
}
