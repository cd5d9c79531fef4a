/*
 * Lets a user make, change, move or delete one event. `begin` sets `opened`, and the event, the
 * rights, the calendars to choose from and the pages follow from it. The form takes its values
 * from the event; a save turns empty choices into null, sends the result, has the chosen calendar
 * shown and its events reloaded. The dialog closes after a save, and after a deletion if that
 * succeeded.
 */
import { Component, computed, inject, linkedSignal, signal } from '@angular/core';
import { FormField } from '@angular/forms/signals';
import { NgbActiveModal } from '@ng-bootstrap/ng-bootstrap/modal';
import { TranslatePipe } from '@ngx-translate/core';
import type { AppletArea } from '@velko/core/applets/applet-area';
import { AppletObjectService } from '@velko/core/applets/applet-object.service';
import { DialogFrameComponent } from '@velko/core/dialogs/dialog-frame.component';
import { ChoiceControlComponent } from '@velko/core/forms/choice-control.component';
import { DateTimeControlComponent } from '@velko/core/forms/date-time-control.component';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { keepLength } from '@velko/core/forms/keep-length';
import { notBefore } from '@velko/core/forms/not-before';
import { NotificationTimeControlComponent } from '@velko/core/forms/notification-time-control.component';
import { required } from '@velko/core/forms/required';
import { SelectControlComponent, type SelectItem } from '@velko/core/forms/select-control.component';
import { DeletionService } from '@velko/core/lists/deletion.service';
import { loaded } from '@velko/core/lists/loaded';
import { savedForm } from '@velko/core/panes/saved-form';
import type { AppletCalendar, AppletCalendarEvent } from '@velko/records/applet-calendar';
import { CalendarEventService } from '../shared/calendar-event.service';
import type { ShownCalendars } from '../shared/shown-calendars';
import { REPEAT_INTERVALS } from './repeat-intervals';

interface Opened {
  readonly area: AppletArea;
  /** A new one has no guid yet. */
  readonly event: Partial<AppletCalendarEvent>;
  /** Those to choose from. */
  readonly calendars: readonly AppletCalendar[];
  /** Where the event is seen once it is saved. */
  readonly shown: Pick<ShownCalendars, 'show' | 'reload'>;
}

/** One event of a calendar. */
@Component({
  selector: 'event-dialog',
  imports: [
    ChoiceControlComponent,
    DateTimeControlComponent,
    DialogFrameComponent,
    FormField,
    FormFieldComponent,
    NotificationTimeControlComponent,
    SelectControlComponent,
    TranslatePipe,
  ],
  templateUrl: './event-dialog.component.html',
})
export class EventDialogComponent {
  private readonly deletions = inject(DeletionService);
  private readonly modal = inject(NgbActiveModal);
  private readonly objects = inject(AppletObjectService);
  private readonly service = inject(CalendarEventService);

  private readonly opened = signal<Opened | undefined>(undefined);
  /**
   * Linked and not merely computed, because `refresh` must be able to overwrite it with the event
   * as read from the server. Setting `opened` again resets it.
   */
  protected readonly event = linkedSignal(() => this.opened()?.event ?? {});
  protected readonly isNew = computed(() => !this.event().appletCalendarEventGuid);
  /**
   * A new event asks for 'create' and a stored one for 'edit'; before `begin` the answer is false.
   */
  protected readonly canEdit = computed(() => !!this.opened()?.area.hasPermission(this.isNew() ? 'create' : 'edit'));
  protected readonly canDelete = computed(() => !!this.opened()?.area.hasPermission('delete'));
  protected readonly isDeleting = signal(false);

  protected readonly repeatIntervals = REPEAT_INTERVALS;
  protected readonly calendars = computed(() =>
    (this.opened()?.calendars ?? []).map(({ appletCalendarId: id, name: text, color }) => ({ id, text, color })),
  );
  protected readonly pages = loaded(
    () => this.opened()?.area.applet().appletGuid,
    (guid) => this.objects.getAll(guid),
    [],
  );
  protected readonly pageItems = computed((): SelectItem[] =>
    this.pages.value().map(({ appletObjectId: id, name: text, coverImage: picture }) => ({ id, text, picture })),
  );

  protected readonly form = savedForm({
    record: () => 'event',
    refresh: async () => {
      // A new event has no guid, so what the caller preset, such as its times, stays in place.
      const { appletCalendarEventGuid: guid } = this.event();
      if (guid) this.event.set(await this.service.get(guid));
    },
    stored: () => {
      // Missing values become what the controls can hold. The notification time turns into text:
      // 60 gives '60', 0 gives '0' and a missing one gives ''. `??` matters there, since `||`
      // would turn 0 into ''.
      const event = this.event();
      return {
        appletCalendarId: event.appletCalendarId ?? 0,
        title: event.title ?? '',
        description: event.description ?? '',
        startDate: event.startDate ?? null,
        endDate: event.endDate ?? null,
        notificationTime: String(event.notificationTime ?? ''),
        repeatInterval: event.repeatInterval ?? ('' as const),
        targetAppletObjectId: event.targetAppletObjectId ?? null,
      };
    },
    rules: (event) => {
      required(event.title);
      required(event.startDate);
      required(event.endDate);
      // The end comes first and the start second: it is the end that may not lie before the start.
      notBefore(event.endDate, event.startDate);
    },
    save: async (values) => {
      const { appletCalendarEventId = 0, appletCalendarEventGuid } = this.event();
      // The ids come from the event and not from the form; a new event has id 0 and no guid. `||`
      // turns '' into null but keeps '0', which is a non-empty text, so a notice at the time of
      // the event survives.
      const event = {
        ...values,
        appletCalendarEventId,
        appletCalendarEventGuid,
        notificationTime: values.notificationTime || null,
        repeatInterval: values.repeatInterval || null,
      };
      await this.service.save(event);
      const { shown } = this.opened()!;
      // Takes the calendar chosen in the form, which may differ from the one the event was in and
      // may be switched off. An event moved to a hidden calendar would otherwise vanish from view
      // on saving.
      shown.show(values.appletCalendarId);
      shown.reload();
    },
    success: 'calendar.component.ts.The event has been saved',
    saved: () => this.modal.close(),
  });

  constructor() {
    // Both dates are passed as functions, so `keepLength` can read the fields whenever it needs
    // them and not just once here.
    keepLength(
      () => this.form.fields.startDate(),
      () => this.form.fields.endDate(),
    );
  }

  /**
   * Setting this one signal is enough, since `event` is linked to it.
   */
  begin(opened: Opened): void {
    this.opened.set(opened);
  }

  protected async onDelete(): Promise<void> {
    this.isDeleting.set(true);
    // No `question` is given, unlike when a whole calendar is deleted, so the request goes out
    // without asking.
    const isGone = await this.deletions.delete({
      success: 'calendar.component.ts.The event has been deleted',
      // The cast counts on a stored event; a new one has nothing to delete.
      request: () => this.service.delete(this.event() as AppletCalendarEvent),
      list: this.opened()!.shown,
    });
    // Lowered before the result is looked at, so after a failure the dialog stays open and is no
    // longer marked as deleting.
    this.isDeleting.set(false);
    if (isGone) this.modal.close();
  }
}
