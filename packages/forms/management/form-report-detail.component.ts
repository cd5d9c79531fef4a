import { Component, input } from '@angular/core';
import { ReportDesignerComponent } from './report-designer.component';

/** Gives each report a designer of its own, which outlives its tabs. */
@Component({
  selector: 'form-report-detail',
  imports: [ReportDesignerComponent],
  template: `
    @for (guid of [formReportGuid()]; track guid) {
      <report-designer [formGuid]="formGuid()" [guid]="guid" [property]="property()" />
    }
  `,
})
export class FormReportDetailComponent {
  /** From the address; "create" for a new report. */
  readonly formReportGuid = input.required<string>();
  readonly formGuid = input.required<string>();
  readonly property = input.required<string>();
}
