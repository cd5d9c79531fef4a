/*
 * Shows the calendars of an area with their events, and opens the dialogs that make or change
 * them. The list of calendars is loaded first, and `shown` builds on it to hold which are switched
 * on and to fetch their events. Dialogs report back while they are open: the calendar dialog
 * through a callback that reloads the list, the event dialog through `shown` itself. Copying and
 * deleting a calendar start from here without either dialog.
 */
import { Component, inject, signal } from '@angular/core';
import { NgbDropdownItem } from '@ng-bootstrap/ng-bootstrap/dropdown';
import { TranslatePipe } from '@ngx-translate/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { CalendarViewComponent } from '@velko/core/calendar/calendar-view.component';
import { DialogService } from '@velko/core/dialogs/dialog.service';
import { DeletionService } from '@velko/core/lists/deletion.service';
import { loaded } from '@velko/core/lists/loaded';
import { LoadingStateComponent } from '@velko/core/lists/loading-state.component';
import { NotificationService } from '@velko/core/notifications/notification.service';
import type { AppletCalendar, AppletCalendarEvent } from '@velko/records/applet-calendar';
import { CalendarEventService } from '../shared/calendar-event.service';
import { CalendarToggleComponent } from '../shared/calendar-toggle.component';
import { CalendarService } from '../shared/calendar.service';
import { shownCalendars } from '../shared/shown-calendars';
import { CalendarDialogComponent } from './calendar-dialog.component';
import { EventDialogComponent } from './event-dialog.component';

/** An applet's calendars, or those of one of its projects, with their events. */
@Component({
  selector: 'calendar',
  imports: [CalendarToggleComponent, CalendarViewComponent, LoadingStateComponent, NgbDropdownItem, TranslatePipe],
  templateUrl: './calendar.component.html',
})
export class CalendarComponent {
  private readonly deletions = inject(DeletionService);
  private readonly dialogs = inject(DialogService);
  private readonly eventService = inject(CalendarEventService);
  private readonly notifications = inject(NotificationService);
  private readonly service = inject(CalendarService);
  protected readonly area = inject(AppletArea);

  protected readonly calendars = loaded(
    () => this.area.applet().appletGuid,
    (guid) => this.service.getCalendars(guid, this.area.scope()),
    [],
  );
  /**
   * Gets the signal and not its present value, so it can follow the list when that is reloaded.
   */
  protected readonly shown = shownCalendars(this.calendars.value, (guid) => this.eventService.getAll(guid, 'Calendar'));
  /** The menu can be opened again before the copy is there. */
  protected readonly isCopying = signal(false);

  protected onOpenCalendar(calendar?: AppletCalendar): void {
    // Can run several times for one dialog: after the save that makes the calendar with `isNew`
    // true, and after later saves with false.
    const stored = (answer: AppletCalendar, isNew: boolean) => {
      // Also where none is on: the new one is then the only one.
      if (isNew) this.shown.show(answer.appletCalendarId);
      // Comes after `show`, which takes just an id and so can be called before the list holds the
      // new calendar.
      this.calendars.reload();
    };
    void this.dialogs.open(
      CalendarDialogComponent,
      (dialog) => dialog.begin({ area: this.area, calendar, stored }),
      'lg',
    );
  }
  protected async onCopyCalendar({ appletCalendarGuid }: AppletCalendar): Promise<void> {
    const success = 'calendar.component.ts.The calendar has been copied';
    this.isCopying.set(true);
    // Gives whether the copy succeeded. The flag is lowered either way, but a failed copy leaves
    // the list unread.
    const isCopied = await this.notifications.report(this.service.copyCalendar(appletCalendarGuid), success);
    this.isCopying.set(false);
    if (isCopied) this.calendars.reload();
  }
  protected async onDeleteCalendar(calendar: AppletCalendar): Promise<void> {
    await this.deletions.delete({
      question: 'calendar.component.html.Do you want to delete this calendar and all events?',
      success: 'calendar.component.ts.The calendar has been deleted',
      // Handed over as a function, so no request starts while the user has yet to answer the
      // question.
      request: () => this.service.delete(calendar),
      list: this.calendars,
    });
  }

  /** A new event begins in the first calendar that is shown. */
  protected onNewEvent(start: Date): void {
    // One hour in milliseconds: a start at 10:00 gives an end at 11:00.
    const end = new Date(start.getTime() + 3600_000);
    // If no calendar is shown, the destructured value is undefined and the default takes the first
    // of the whole list. With calendar 1 off and 2 on it is 2; with both off it is 1. At least one
    // calendar must exist.
    const [calendar = this.calendars.value()[0]!] = this.shown.calendars();
    this.openEvent({
      appletCalendarId: calendar.appletCalendarId,
      startDate: start.toISOString(),
      endDate: end.toISOString(),
    });
  }
  /**
   * Serves new and stored events alike; the dialog tells them apart by the guid. The calendars are
   * passed as they are at that moment, while `shown` is the live object, so the dialog can act on
   * this screen.
   */
  protected openEvent(event: Partial<AppletCalendarEvent>): void {
    const { area, calendars, shown } = this;
    void this.dialogs.open(
      EventDialogComponent,
      (dialog) => dialog.begin({ area, event, calendars: calendars.value(), shown }),
      'lg',
    );
  }
}
