import { Component, computed, inject, input } from '@angular/core';
import { type FieldTree, FormField } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { DateControlComponent } from '@velko/core/forms/date-control.component';
import { KitStyles } from '@velko/core/styles/kit/kit-styles';

/** From one day to another; either side may stay open. */
@Component({
  selector: 'report-period',
  imports: [DateControlComponent, FormField, TranslatePipe],
  template: `
    <span class="form-label" aria-hidden="true">{{ label() | translate }}</span>
    <div class="period" role="group" [attr.aria-label]="label() | translate">
      <date-control language="sv" emptyText="form-report-viewer.component.html.No start date" [formField]="start()" />
      -
      <date-control language="sv" emptyText="form-report-viewer.component.html.No end date" [formField]="end()" />
    </div>
    @for (error of errors(); track $index) {
      <p class="field-error" role="alert"><i class="fa fa-exclamation-circle"></i> {{ error | translate }}</p>
    }
  `,
  styleUrl: './report-period.component.css',
})
export class ReportPeriodComponent {
  /** A translation key. */
  readonly label = input.required<string>();
  readonly start = input.required<FieldTree<string | null>>();
  readonly end = input.required<FieldTree<string | null>>();

  protected readonly errors = computed(() =>
    [this.start(), this.end()].flatMap((field) =>
      field()
        .errors()
        .map(({ message }) => message ?? ''),
    ),
  );

  constructor() {
    inject(KitStyles);
  }
}
