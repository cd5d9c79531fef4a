import { Component, inject, input, model } from '@angular/core';
import { CheckControlComponent } from '@velko/core/forms/check-control.component';
import { loaded } from '@velko/core/lists/loaded';
import { RecordFieldComponent } from '@velko/core/widgets/record-field.component';
import { setting, type WidgetEditor } from '@velko/core/widgets/widget-editor';
import type { Applet } from '@velko/records/applet';
import type { AppletObjectWidget } from '@velko/records/applet-object';
import { FormReportService } from '../shared/form-report.service';
import { FormsService } from '../shared/forms.service';

/** Which report a widget shows, and what of it. */
@Component({
  selector: 'forms-report-widget-editor',
  imports: [CheckControlComponent, RecordFieldComponent],
  template: `
    <record-field
      label="forms-report-widget-editor.component.html.Form"
      emptyText="forms-widget-editor.component.html.There are no forms yet. Create one in the plugin Forms."
      [of]="forms"
      [value]="formName() ?? ''"
      (valueChange)="onForm($event)"
    />
    <record-field
      label="forms-report-widget-editor.component.html.Report"
      [of]="reports"
      [value]="reportName() ?? ''"
      (valueChange)="reportName.set($event)"
    />
    @for (flag of flags; track flag.text) {
      <check-control [text]="flag.text" [checked]="!!flag.value()" (checkedChange)="flag.value.set($event)" />
    }
  `,
})
export class FormsReportWidgetEditorComponent implements WidgetEditor {
  private readonly service = inject(FormReportService);
  private readonly formsService = inject(FormsService);

  readonly widget = model.required<AppletObjectWidget>();
  readonly applet = input.required<Applet>();

  protected readonly formName = setting(this.widget, 'formName', '');
  protected readonly reportName = setting(this.widget, 'reportName', '');
  protected readonly flags = [
    {
      text: 'forms-report-widget-editor.component.html.Show title and description',
      value: setting(this.widget, 'showTitleAndDescription', false),
    },
    {
      text: 'forms-report-widget-editor.component.html.Show field labels',
      value: setting(this.widget, 'showFieldLabels', true),
    },
    {
      text: 'forms-report-widget-editor.component.html.Allow download/print',
      value: setting(this.widget, 'allowDownload', false),
    },
    {
      text: 'forms-report-widget-editor.component.html.Allow change time period',
      value: setting(this.widget, 'allowChangeTimePeriod', false),
    },
  ];

  protected readonly forms = loaded(
    () => this.applet().appletGuid,
    (guid) => this.formsService.getAll(guid),
    [],
  );
  protected readonly reports = loaded(
    () => this.forms.value().find(({ name }) => name === this.formName())?.appletObjectFormGuid,
    (guid) => this.service.getAll(guid),
    [],
  );

  /** A report belongs to one form: the other form's is chosen next. */
  protected onForm(name: string): void {
    this.formName.set(name);
    this.reportName.set('');
  }
}
