import { Component, input, model, output } from '@angular/core';
import { form } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import type { ReportPeriods } from '@velko/records/form-report';
import { ReportPeriodComponent } from './report-period.component';

export type TriedPeriods = Required<ReportPeriods>;

/** The time that a report counts, and the one it is held against. */
@Component({
  selector: 'report-periods',
  imports: [ReportPeriodComponent, TranslatePipe],
  template: `
    <form novalidate (submit)="$event.preventDefault(); asked.emit()">
      <report-period
        label="form-report-viewer.component.html.Time period"
        [start]="fields.startDate"
        [end]="fields.endDate"
      />
      <report-period
        label="form-report-viewer.component.html.Compare time period"
        [start]="fields.compareStartDate"
        [end]="fields.compareEndDate"
      />
      <button class="btn btn-light not-in-pdf" [disabled]="!fields().valid() || isLoading()">
        {{ 'form-report-viewer.component.html.Get data' | translate }}
        @if (isLoading()) {
          <i class="fa fa-spinner fa-spin"></i>
        }
      </button>
    </form>
  `,
  styleUrl: './report-periods.component.css',
})
export class ReportPeriodsComponent {
  readonly periods = model.required<TriedPeriods>();
  readonly isLoading = input(false);
  readonly asked = output();
  protected readonly fields = form(this.periods);
}
