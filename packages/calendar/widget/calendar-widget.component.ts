import { Component, computed, inject, input } from '@angular/core';
import { NgbDropdownItem } from '@ng-bootstrap/ng-bootstrap/dropdown';
import { TranslatePipe } from '@ngx-translate/core';
import { address } from '@velko/core/api/address';
import { CalendarViewComponent } from '@velko/core/calendar/calendar-view.component';
import { ENVIRONMENT } from '@velko/core/environment/environment';
import { PressOnceDirective } from '@velko/core/forms/press-once.directive';
import { loaded } from '@velko/core/lists/loaded';
import { LoadingStateComponent } from '@velko/core/lists/loading-state.component';
import { SafePipe } from '@velko/core/pipes/safe.pipe';
import { WidgetReads } from '@velko/core/widgets/widget-reads';
import type { Applet } from '@velko/records/applet';
import type { AppletCalendar, AppletCalendarEvent } from '@velko/records/applet-calendar';
import { CalendarToggleComponent } from '../shared/calendar-toggle.component';
import { calendarsPath } from '../shared/calendar.service';
import { shownCalendars } from '../shared/shown-calendars';
import { ownSubscriptions } from './own-subscriptions';

/** Shows calendars of an applet. On a phone members can subscribe to them. */
@Component({
  selector: 'calendar-widget',
  imports: [
    CalendarToggleComponent,
    CalendarViewComponent,
    LoadingStateComponent,
    NgbDropdownItem,
    PressOnceDirective,
    SafePipe,
    TranslatePipe,
  ],
  templateUrl: './calendar-widget.component.html',
})
export class CalendarWidgetComponent {
  private readonly reads = inject(WidgetReads);
  private readonly isPhone = inject(ENVIRONMENT).environment === 'phone';

  readonly applet = input<Applet>();
  readonly calendarNames = input<readonly string[] | null>();
  readonly allowSubscriptions = input(false);
  /** All calendars of one project. */
  readonly systemTags = input<string | null>();
  readonly style = input<string | null>();

  private readonly path = computed(() => {
    const appletGuid = this.applet()?.appletGuid;
    const names = this.calendarNames() ?? [];
    const isChosen = names.length || this.systemTags();
    return appletGuid && isChosen ? calendarsPath(appletGuid, names, this.systemTags()) : undefined;
  });
  protected readonly answer = loaded(
    this.path,
    (path) => this.reads.get<AppletCalendar[]>(path),
    [],
    // While one chooses on the canvas, those that are shown stay.
    { keepsLast: (now, before) => now.split('?')[0] === before.split('?')[0] },
  );
  protected readonly calendars = this.answer.value;
  protected readonly shown = shownCalendars(this.calendars, (guid) =>
    this.reads.get<AppletCalendarEvent[]>(address`api/appletcalendarevents/${guid}?includes=Calendar`),
  );
  protected readonly subscriptions = ownSubscriptions(
    () => (this.isPhone && this.allowSubscriptions() ? this.applet() : undefined),
    this.calendars,
  );
}
