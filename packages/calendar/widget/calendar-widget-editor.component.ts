import { Component, computed, inject, input, model } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CheckControlComponent } from '@velko/core/forms/check-control.component';
import { hasNone, loaded } from '@velko/core/lists/loaded';
import { toggled } from '@velko/core/lists/toggled';
import { setting, type WidgetEditor } from '@velko/core/widgets/widget-editor';
import type { Applet } from '@velko/records/applet';
import type { AppletObjectWidget } from '@velko/records/applet-object';
import { CalendarService } from '../shared/calendar.service';

/** Which of the applet's calendars a widget shows. */
@Component({
  selector: 'calendar-widget-editor',
  imports: [CheckControlComponent, TranslatePipe],
  template: `
    @if (!calendars.isLoading()) {
      <fieldset class="field">
        <legend class="form-label">{{ 'calendar-widget-editor.component.html.Calendars' | translate }}</legend>
        @for (calendar of calendars.value(); track calendar.appletCalendarGuid) {
          <check-control
            [text]="calendar.name"
            [checked]="names().includes(calendar.name)"
            (checkedChange)="onSelectCalendar(calendar.name)"
          />
        } @empty {
          @if (hasNoCalendars()) {
            <p class="field-hint">
              {{
                'calendar-widget-editor.component.html.There are no calendars yet. Create one in the plugin Calendar.'
                  | translate
              }}
            </p>
          }
        }
      </fieldset>
      <fieldset class="field">
        <legend class="form-label">{{ 'calendar-widget-editor.component.html.Subscriptions' | translate }}</legend>
        <check-control
          text="calendar-widget-editor.component.html.Allow subscriptions (app only)"
          [(checked)]="allowSubscriptions"
        />
      </fieldset>
    }
  `,
  styles: `
    check-control {
      margin-bottom: var(--v-2);
    }
  `,
})
export class CalendarWidgetEditorComponent implements WidgetEditor {
  private readonly service = inject(CalendarService);

  readonly widget = model.required<AppletObjectWidget>();
  readonly applet = input.required<Applet>();

  protected readonly names = setting<readonly string[]>(this.widget, 'calendarNames', []);
  protected readonly allowSubscriptions = setting(this.widget, 'allowSubscriptions', false);
  protected readonly calendars = loaded(
    () => this.applet().appletGuid,
    (guid) => this.service.getAll(guid),
    [],
  );
  protected readonly hasNoCalendars = computed(() => hasNone(this.calendars));

  protected onSelectCalendar(name: string): void {
    this.names.update((names) => toggled(names, name));
  }
}
