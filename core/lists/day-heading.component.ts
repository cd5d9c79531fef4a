import { DatePipe } from '@angular/common';
import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { differenceInCalendarDays } from 'date-fns';

/** The days around today have names. */
const NAMES = new Map([
  [-2, 'day-heading.component.ts.Day before yesterday'],
  [-1, 'day-heading.component.ts.Yesterday'],
  [0, 'day-heading.component.ts.Today'],
  [1, 'day-heading.component.ts.Tomorrow'],
  [2, 'day-heading.component.ts.Day after tomorrow'],
]);

/** Stands above what happens on a day: "Tomorrow", "08/01/2027". */
@Component({
  selector: 'day-heading',
  imports: [DatePipe, TranslatePipe],
  template: `
    <h3 [class.today]="distance() === 0">
      @if (name(); as name) {
        {{ name | translate }}
      } @else {
        {{ date() | date: 'shortDate' }}
      }
    </h3>
  `,
  styles: `
    h3 {
      margin: var(--v-5) 0 var(--v-3);
      color: var(--v-muted);
      font-size: var(--v-size-lg);
      font-weight: var(--v-weight-title);
    }
    .today {
      color: var(--v-text);
    }
    .today::before {
      display: inline-block;
      width: 0.625rem;
      height: 0.625rem;
      border-radius: 50%;
      margin-right: 0.5rem;
      background: var(--v-fill);
      box-shadow: inset 0 0 0 1px var(--v-chosen); /* an applet's fill may be white */
      content: '';
    }
  `,
})
export class DayHeadingComponent {
  readonly date = input.required<number>();
  /** The day that the list takes for today, where it stays open overnight. */
  readonly today = input(Date.now());
  protected readonly distance = computed(() => differenceInCalendarDays(this.date(), this.today()));
  protected readonly name = computed(() => NAMES.get(this.distance()));
}

interface DayGroup<T> {
  /** Its midnight. */
  readonly date: number;
  readonly records: T[];
}
/** By the day of their start, in the order in which they came. */
export function groupByDay<T extends { readonly startDate: string }>(records: readonly T[]): readonly DayGroup<T>[] {
  const groups: DayGroup<T>[] = [];
  for (const record of records) {
    const date = new Date(record.startDate).setHours(0, 0, 0, 0);
    const last = groups.at(-1);
    if (last?.date === date) last.records.push(record);
    else groups.push({ date, records: [record] });
  }
  return groups;
}
