import { Component, inject, input } from '@angular/core';
import { type FieldTree, FormField } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import type { Weekday } from '@velko/records/weekday';
import { KitStyles } from '../styles/kit/kit-styles';
import { LabelledDirective } from './labelled.directive';

/** Translation keys. */
export const WEEKDAY_NAMES: Record<Weekday, string> = {
  Monday: 'weekday-switches.component.ts.Monday',
  Tuesday: 'weekday-switches.component.ts.Tuesday',
  Wednesday: 'weekday-switches.component.ts.Wednesday',
  Thursday: 'weekday-switches.component.ts.Thursday',
  Friday: 'weekday-switches.component.ts.Friday',
  Saturday: 'weekday-switches.component.ts.Saturday',
  Sunday: 'weekday-switches.component.ts.Sunday',
};

/** The days of the week as round switches, each with a field of its own: <weekday-switches [days]="[{ day, field }, …]" /> */
@Component({
  selector: 'weekday-switches',
  imports: [FormField, LabelledDirective, TranslatePipe],
  template: `
    <div labelled class="weekdays" role="group">
      @for (each of days(); track each.day) {
        @let name = names[each.day] | translate;
        <label [title]="name">
          <input type="checkbox" [attr.aria-label]="name" [formField]="each.field" />
          <span aria-hidden="true">{{ name.slice(0, 1) }}</span>
        </label>
      }
    </div>
  `,
})
export class WeekdaySwitchesComponent {
  readonly days = input.required<readonly { readonly day: Weekday; readonly field: FieldTree<boolean> }[]>();
  protected readonly names = WEEKDAY_NAMES;

  constructor() {
    inject(KitStyles);
  }
}
