import { computed, linkedSignal, type Signal } from '@angular/core';
import type { CalendarViewEvent } from '@velko/core/calendar/drawn-events';
import { loaded, type Reading } from '@velko/core/lists/loaded';
import { toggled } from '@velko/core/lists/toggled';
import type { AppletCalendar, AppletCalendarEvent } from '@velko/records/applet-calendar';

export interface ShownCalendars extends Reading {
  /** Those that are switched on. */
  readonly calendars: Signal<readonly AppletCalendar[]>;
  readonly events: Signal<readonly (AppletCalendarEvent & CalendarViewEvent)[]>;
  toggle(calendar: AppletCalendar): void;
  /** Switches one on, where it isn't. */
  show(appletCalendarId: number): void;
}

/**
 * Which of the calendars are switched on, and their events. The choice outlives each new reading of the list; where
 * none is on, all of them are after the next one.
 */
export function shownCalendars(
  all: Signal<readonly AppletCalendar[]>,
  read: (appletCalendarGuid: string) => Promise<AppletCalendarEvent[]>,
): ShownCalendars {
  const ids = linkedSignal<readonly AppletCalendar[], readonly number[]>({
    source: all,
    computation: (now, before) => {
      const known = now.map(({ appletCalendarId }) => appletCalendarId);
      return before?.value.length ? before.value.filter((id) => known.includes(id)) : known;
    },
  });
  const calendars = computed(() => all().filter(({ appletCalendarId }) => ids().includes(appletCalendarId)));
  const { value, isLoading, hasFailed, reload } = loaded(
    () =>
      calendars()
        .map(({ appletCalendarGuid }) => appletCalendarGuid)
        .join() || undefined,
    async (guids) => (await Promise.all(guids.split(',').map(read))).flat(),
    [],
    { keepsLast: () => true },
  );
  /** A calendar's new colour is theirs at once, and those of one that is switched off go with it. */
  const events = computed(() => {
    const byId = new Map(calendars().map((calendar) => [calendar.appletCalendarId, calendar]));
    return value().flatMap((event) => {
      const calendar = byId.get(event.appletCalendarId);
      return calendar ? { ...event, id: event.appletCalendarEventId, calendar } : [];
    });
  });
  const toggle = ({ appletCalendarId }: AppletCalendar) => ids.update((on) => toggled(on, appletCalendarId));
  const show = (id: number) => ids.update((on) => [...new Set([...on, id])]);
  return { calendars, events, isLoading, hasFailed, reload, toggle, show };
}
