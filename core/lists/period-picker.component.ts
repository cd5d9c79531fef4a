import { DatePipe } from '@angular/common';
import { Component, model, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { endOfDay } from 'date-fns';
import { DateControlComponent } from '../forms/date-control.component';

/** From the first moment of one day to the last of another. */
interface DayPeriod {
  readonly start: Date;
  readonly end: Date;
}

/** The period that a list shows. A press on it opens two days to choose, which count once "Show" is pressed. */
@Component({
  selector: 'period-picker',
  imports: [DateControlComponent, DatePipe, TranslatePipe],
  template: `
    <button
      type="button"
      class="btn btn-light"
      [attr.aria-expanded]="!!draft()"
      [title]="'period-picker.component.html.Timeperiod' | translate"
      (click)="onToggle()"
    >
      <i class="fa fa-calendar-o"></i>{{ period().start | date: 'shortDate' }} - {{ period().end | date: 'shortDate' }}
    </button>
    @if (draft(); as days) {
      <form novalidate (submit)="$event.preventDefault(); onShow()">
        <div class="period" role="group" [attr.aria-label]="'period-picker.component.html.Timeperiod' | translate">
          <date-control
            language="sv"
            emptyText="period-picker.component.html.From"
            [value]="days.start"
            (valueChange)="draft.set({ start: $event, end: days.end })"
          />
          -
          <date-control
            language="sv"
            emptyText="period-picker.component.html.To"
            [value]="days.end"
            (valueChange)="draft.set({ start: days.start, end: $event })"
          />
        </div>
        <button class="btn btn-primary" [disabled]="!days.start || !days.end">
          {{ 'period-picker.component.html.Show' | translate }}
        </button>
      </form>
    }
  `,
  styles: `
    form {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: 0.5rem 0.75rem;
      margin-top: 0.75rem;
    }
    .period {
      margin: 0;
    }
    date-control {
      max-width: 10.5rem;
    }
    @media (max-width: 575.98px) {
      form .btn {
        flex: 1;
      }
    }
  `,
})
export class PeriodPickerComponent {
  readonly period = model.required<DayPeriod>();
  protected readonly draft = signal<{ readonly start: string | null; readonly end: string | null } | undefined>(
    undefined,
  );

  protected onToggle(): void {
    const { start, end } = this.period();
    this.draft.update((draft) => (draft ? undefined : { start: start.toISOString(), end: end.toISOString() }));
  }
  protected onShow(): void {
    const [first = 0, last = 0] = [this.draft()?.start, this.draft()?.end]
      .map((day) => Date.parse(day ?? ''))
      .sort((a, b) => a - b);
    this.period.set({ start: new Date(first), end: endOfDay(last) });
    this.draft.set(undefined);
  }
}
