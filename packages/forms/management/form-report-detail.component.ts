import { Component, computed, inject, input } from '@angular/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { required } from '@velko/core/forms/required';
import { LoadingStateComponent } from '@velko/core/lists/loading-state.component';
import { opened } from '@velko/core/panes/opened';
import { RecordDatesComponent } from '@velko/core/panes/record-dates.component';
import { recordForm } from '@velko/core/panes/record-form';
import { SavePaneComponent } from '@velko/core/panes/save-pane.component';
import { savedRows } from '@velko/core/panes/saved-rows';
import { TabFrameComponent } from '@velko/core/panes/tab-frame.component';
import { breadCrumbs } from '@velko/core/routing/breadcrumbs.service';
import type { AppletObjectForm } from '@velko/records/form';
import type { AppletObjectFormReport, AppletObjectFormReportField } from '@velko/records/form-report';
import { FormReportViewerComponent } from '../shared/form-report-viewer.component';
import { FormReportFieldService } from '../shared/form-report-field.service';
import { FormReportService } from '../shared/form-report.service';
import { FormsService } from '../shared/forms.service';
import { ownForm } from '../shared/own-form';
import { ReportPeriodComponent } from '../shared/report-period.component';
import { ReportFieldsComponent } from './report-fields.component';

const FIELDS = { path: 'fields', name: 'form-report-detail.component.html.Fields', icon: 'fa-indent' };
const PROPERTIES = { path: 'properties', name: 'form-report-detail.component.html.Properties', icon: 'fa-bars' };
const WITH_FORM = 'Form,Form.FieldGroups,Form.FieldGroups.Fields,Fields,Fields.Field';

type Report = AppletObjectFormReport & { readonly form: AppletObjectForm };
const toDesign = (report?: Report) => ({
  name: report?.name ?? '',
  description: report?.description ?? '',
  startDate: report?.startDate || null,
  endDate: report?.endDate || null,
  compareStartDate: report?.compareStartDate || null,
  compareEndDate: report?.compareEndDate || null,
});

/** Designs one report: which fields it counts, each as a table or a chart, and over which time. */
@Component({
  selector: 'form-report-detail',
  imports: [
    FormFieldComponent,
    FormReportViewerComponent,
    LoadingStateComponent,
    ReportFieldsComponent,
    ReportPeriodComponent,
    RecordDatesComponent,
    SavePaneComponent,
    TabFrameComponent,
  ],
  templateUrl: './form-report-detail.component.html',
})
export class FormReportDetailComponent {
  private readonly forms = inject(FormsService);
  private readonly fieldService = inject(FormReportFieldService);
  private readonly service = inject(FormReportService);
  private readonly area = inject(AppletArea);

  /** From the address. */
  readonly formGuid = input.required<string>();
  /** "create" for a new report. */
  readonly formReportGuid = input.required<string>();
  /** The tab in the address. */
  readonly property = input.required<string>();

  private readonly listUrl = computed(() => `${this.area.url()}/${this.formGuid()}/reports`);
  protected readonly report = opened({ url: this.listUrl, get: (guid) => this.read(guid) }, this.formReportGuid, () =>
    this.begin(),
  );
  protected readonly isNew = this.report.isNew;
  protected readonly url = computed(() => `${this.report.url()}/design`);
  /** A new one has its properties only, whatever the address says. */
  protected readonly tab = computed(() => (this.isNew() ? PROPERTIES.path : this.property()));
  protected readonly tabs = computed(() => (this.isNew() ? [PROPERTIES] : [FIELDS, PROPERTIES]));

  protected readonly fields = savedRows<'appletObjectFormReportField', AppletObjectFormReportField>({
    kind: 'appletObjectFormReportField',
    record: this.formReportGuid,
    stored: () => this.report.value()?.fields ?? [],
    content: ({ reportFieldType, sortOrder }) => [reportFieldType, sortOrder],
    add: ({ field: _field, ...row }) => this.fieldService.post(row),
    change: ({ field: _field, ...row }) => this.fieldService.put(row),
    remove: (row) => this.fieldService.delete(row),
    read: async () => (await this.service.get(this.formReportGuid())).fields ?? [],
    keptBelow: this.url,
  });
  protected readonly design = recordForm(this.report, {
    stored: () => toDesign(this.report.value()),
    rules: (design) => required(design.name),
    save: async (design) => {
      const { appletObjectFormReportId, appletObjectFormReportGuid, appletObjectFormId, form } = this.report.record();
      const ids = { appletObjectFormReportId, appletObjectFormReportGuid, appletObjectFormId };
      return { ...(await this.service.save({ ...ids, ...design })), form };
    },
    rows: this.fields,
    keptBelow: this.url,
    created: 'form-report-detail.component.ts.The report has been created',
    saved: 'form-report-detail.component.ts.The report has been saved',
    opensAt: ({ appletObjectFormReportGuid }) => `${appletObjectFormReportGuid}/design/fields`,
  });
  /** Follows each change; the periods that are tried out there are its own. */
  protected readonly preview = computed((): AppletObjectFormReport => {
    return { ...this.report.value()!, ...this.design.fields().value(), fields: this.fields.rows() };
  });

  constructor() {
    breadCrumbs(() => {
      const report = this.report.value();
      if (!report) return [];
      return [
        { name: report.form.name },
        { name: 'form-reports-list.component.ts.Reports', url: this.listUrl() },
        ...(this.isNew()
          ? [{ name: 'form-report-detail.component.ts.New report' }]
          : [
              { name: report.name, url: `${this.listUrl()}/${this.formReportGuid()}` },
              { name: 'form-report-detail.component.ts.Design' },
            ]),
      ];
    });
  }

  private async begin(): Promise<Report> {
    const form = ownForm(await this.forms.get(this.formGuid()), this.area);
    const { appletObjectFormId } = form;
    return { appletObjectFormReportId: 0, appletObjectFormReportGuid: '', appletObjectFormId, name: '', form };
  }
  private async read(guid: string): Promise<Report> {
    const report = await this.service.get(guid, WITH_FORM);
    return { ...report, form: ownForm(report.form, this.area) };
  }
}
