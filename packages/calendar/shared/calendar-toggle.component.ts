import { Component, inject, input, output } from '@angular/core';
import { NgbDropdown, NgbDropdownMenu, NgbDropdownToggle } from '@ng-bootstrap/ng-bootstrap/dropdown';
import { TranslatePipe } from '@ngx-translate/core';
import { KitStyles } from '@velko/core/styles/kit/kit-styles';
import type { AppletCalendar } from '@velko/records/applet-calendar';

/** Switches a calendar on and off. What else can be done with it is its content: entries of a menu. */
@Component({
  selector: 'calendar-toggle',
  imports: [NgbDropdown, NgbDropdownMenu, NgbDropdownToggle, TranslatePipe],
  template: `
    <div class="mark-toggle" ngbDropdown container="body" placement="bottom-end">
      <button type="button" [attr.aria-pressed]="isOn()" (click)="switched.emit()">
        <span class="mark" [style.--mark]="calendar().color">
          @if (isOn()) {
            <i class="fa fa-check"></i>
          }
        </span>
        {{ calendar().name }}
      </button>
      @if (hasMenu()) {
        <button type="button" ngbDropdownToggle [title]="'calendar-toggle.component.html.Actions' | translate">
          <i class="fa fa-angle-down"></i>
        </button>
        <!-- On the body, since a phone's line of calendars would cut it -->
        <div class="row-menu" ngbDropdownMenu><ng-content /></div>
      }
    </div>
  `,
})
export class CalendarToggleComponent {
  readonly calendar = input.required<AppletCalendar>();
  readonly isOn = input.required<boolean>();
  readonly hasMenu = input(false);
  readonly switched = output<void>();

  constructor() {
    inject(KitStyles);
  }
}
