/** Monday first, as screens list them. */
export const WEEKDAYS = ['Monday', 'Tuesday', 'Wednesday', 'Thursday', 'Friday', 'Saturday', 'Sunday'] as const;
export type Weekday = (typeof WEEKDAYS)[number];

/** "monday": what records call it. */
export const weekdayKey = <D extends Weekday>(day: D): Lowercase<D> => day.toLowerCase() as Lowercase<D>;
/** As `Date.getDay` counts them: 0 is Sunday. */
export const weekdayNumber = (day: Weekday): number => (WEEKDAYS.indexOf(day) + 1) % 7;
