import { Component, inject, input } from '@angular/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { loaded } from '@velko/core/lists/loaded';
import { LoadingStateComponent } from '@velko/core/lists/loading-state.component';
import { breadCrumbs } from '@velko/core/routing/breadcrumbs.service';
import { FormReportViewerComponent } from '../shared/form-report-viewer.component';
import { FormReportService } from '../shared/form-report.service';
import { ownForm } from '../shared/own-form';

/** One report, with all that its viewer offers. */
@Component({
  selector: 'form-report-view',
  imports: [FormReportViewerComponent, LoadingStateComponent],
  template: `
    @if (report.value(); as report) {
      <form-report-viewer
        [report]="report"
        [showTitleAndDescription]="true"
        [allowChangeTimePeriod]="true"
        [allowDownload]="true"
      />
    } @else {
      <loading-state text="form-report-viewer.component.html.Loading report" [of]="report" />
    }
  `,
})
export class FormReportViewComponent {
  private readonly area = inject(AppletArea);
  private readonly service = inject(FormReportService);

  /** From the address. */
  readonly formGuid = input.required<string>();
  readonly formReportGuid = input.required<string>();

  protected readonly report = loaded(this.formReportGuid, async (guid) => {
    const report = await this.service.get(guid, 'Form,Fields,Fields.Field');
    return { ...report, form: ownForm(report.form, this.area) };
  });

  constructor() {
    breadCrumbs(() => {
      const report = this.report.value();
      if (!report) return [];
      const url = `${this.area.url()}/${this.formGuid()}/reports`;
      return [
        { name: report.form.name },
        { name: 'form-reports-list.component.ts.Reports', url },
        { name: report.name },
      ];
    });
  }
}
