import { LowerCasePipe } from '@angular/common';
import { Component, input, model } from '@angular/core';
import type { FormValueControl } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { LabelledDirective } from './labelled.directive';

interface NotificationTime {
  readonly value: string;
  /** Stands before the text, which then continues in small letters. */
  readonly count?: number;
  /** A translation key. */
  readonly text: string;
}
const NOTIFICATION_TIMES: readonly NotificationTime[] = [
  { value: '', text: 'notification-time-control.component.ts.None' },
  { value: '0', text: 'notification-time-control.component.ts.At event time' },
  { value: '5', count: 5, text: 'notification-time-control.component.ts.Minutes before' },
  { value: '15', count: 15, text: 'notification-time-control.component.ts.Minutes before' },
  { value: '30', count: 30, text: 'notification-time-control.component.ts.Minutes before' },
  { value: '60', count: 1, text: 'notification-time-control.component.ts.Hour before' },
  { value: '120', count: 2, text: 'notification-time-control.component.ts.Hours before' },
  { value: '1440', count: 1, text: 'notification-time-control.component.ts.Day before' },
  { value: '2880', count: 2, text: 'notification-time-control.component.ts.Days before' },
  { value: '10080', count: 1, text: 'notification-time-control.component.ts.Week before' },
];

/** How many minutes before something begins somebody is reminded, as text; '' for never. */
@Component({
  selector: 'notification-time-control',
  imports: [LabelledDirective, LowerCasePipe, TranslatePipe],
  template: `
    <select #select labelled class="form-select" [disabled]="disabled()" (change)="value.set(select.value)">
      @for (time of times; track time.value) {
        <option [value]="time.value" [selected]="time.value === value()">
          @if (time.count; as count) {
            {{ count }} {{ time.text | translate | lowercase }}
          } @else {
            {{ time.text | translate }}
          }
        </option>
      }
    </select>
  `,
})
export class NotificationTimeControlComponent implements FormValueControl<string> {
  readonly value = model('');
  readonly disabled = input(false);
  protected readonly times = NOTIFICATION_TIMES;
}
