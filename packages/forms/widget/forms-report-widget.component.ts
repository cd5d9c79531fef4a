import { Component, inject, input } from '@angular/core';
import { unlessGone } from '@velko/core/api/until-gone';
import { loaded } from '@velko/core/lists/loaded';
import { SafePipe } from '@velko/core/pipes/safe.pipe';
import { WidgetChanges } from '@velko/core/widgets/widget-changes';
import type { Applet } from '@velko/records/applet';
import { FormReportViewerComponent } from '../shared/form-report-viewer.component';
import { FormReportService } from '../shared/form-report.service';

/** A report on a form's entries. It counts anew when another widget of the page has sent one. */
@Component({
  selector: 'forms-report-widget',
  imports: [FormReportViewerComponent, SafePipe],
  template: `
    @if (report.value(); as report) {
      <form-report-viewer
        [attr.style]="style() | safe: 'style'"
        [report]="report"
        [showTitleAndDescription]="!!showTitleAndDescription()"
        [showFieldLabels]="!!showFieldLabels()"
        [allowChangeTimePeriod]="!!allowChangeTimePeriod()"
        [allowDownload]="!!allowDownload()"
      />
    }
  `,
})
export class FormsReportWidgetComponent {
  private readonly changes = inject(WidgetChanges);
  private readonly service = inject(FormReportService);

  readonly applet = input<Applet>();
  readonly style = input<string | null>();
  readonly formName = input<string | null>();
  readonly reportName = input<string | null>();
  readonly showTitleAndDescription = input(false);
  readonly showFieldLabels = input(true);
  readonly allowChangeTimePeriod = input(false);
  readonly allowDownload = input(false);

  protected readonly report = loaded(
    () => {
      const [appletGuid, formName, reportName] = [this.applet()?.appletGuid, this.formName(), this.reportName()];
      const change = this.changes.widgetChanged();
      return appletGuid && formName && reportName ? { appletGuid, formName, reportName, change } : undefined;
    },
    ({ appletGuid, formName, reportName }) =>
      // Renamed or deleted since: visitors needn't hear of that.
      unlessGone(this.service.findReport(appletGuid, formName, reportName)),
    undefined,
    { keepsLast: () => true },
  );
}
