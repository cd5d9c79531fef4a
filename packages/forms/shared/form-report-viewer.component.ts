import { formatDate } from '@angular/common';
import {
  Component,
  computed,
  ElementRef,
  inject,
  input,
  inputBinding,
  linkedSignal,
  LOCALE_ID,
  outputBinding,
  signal,
  twoWayBinding,
} from '@angular/core';
import { NgbDropdownItem } from '@ng-bootstrap/ng-bootstrap/dropdown';
import { TranslatePipe } from '@ngx-translate/core';
import { ChartComponent, type ChartSeries, type ChartType } from '@velko/core/charts/chart.component';
import { FieldTextPipe } from '@velko/core/fields/field-text.pipe';
import { DownloadFileService } from '@velko/core/files/download-file.service';
import { writeDay } from '@velko/core/forms/moment';
import { loaded } from '@velko/core/lists/loaded';
import { LoadingStateComponent } from '@velko/core/lists/loading-state.component';
import { RowMenuComponent } from '@velko/core/lists/row-menu.component';
import { NotificationService } from '@velko/core/notifications/notification.service';
import { isSame } from '@velko/core/panes/changes';
import { LateComponent } from '@velko/core/widgets/late.component';
import { inOrder, isDate } from '@velko/records/field';
import { newField, readField } from '@velko/records/field-records';
import {
  type AppletObjectFormReport,
  type AppletObjectFormReportField,
  figuresOf,
  ReportFieldType,
  type ReportPeriod,
  type ReportPeriods,
} from '@velko/records/form-report';
import { FiguresTableComponent } from './figures-table.component';
import { FormReportService } from './form-report.service';
import type { TriedPeriods } from './report-periods.component';

const CHARTS: Partial<Record<ReportFieldType, ChartType>> = {
  [ReportFieldType.BarChart]: 'bar',
  [ReportFieldType.PieChart]: 'pie',
  [ReportFieldType.DoughnutChart]: 'doughnut',
  [ReportFieldType.LineChart]: 'line',
  [ReportFieldType.HorizontalBarChart]: 'horizontalBar',
};
/** What a preview shows in place of counts. */
const SAMPLE = {
  labels: ['2006', '2007', '2008', '2009', '2010', '2011', '2012'],
  series: [
    { label: 'Series A', data: [65, 59, 80, 81, 56, 55, 40] },
    { label: 'Series B', data: [28, 48, 40, 19, 86, 27, 90] },
  ],
};

const periodsOf = (report: ReportPeriods): TriedPeriods => ({
  startDate: report.startDate || null,
  endDate: report.endDate || null,
  compareStartDate: report.compareStartDate || null,
  compareEndDate: report.compareEndDate || null,
});

/** How often a form's answers were given, as tables and charts. Periods tried out here change nothing in the report. */
@Component({
  selector: 'form-report-viewer',
  imports: [
    ChartComponent,
    FiguresTableComponent,
    LateComponent,
    LoadingStateComponent,
    NgbDropdownItem,
    RowMenuComponent,
    TranslatePipe,
  ],
  providers: [FieldTextPipe],
  templateUrl: './form-report-viewer.component.html',
  styleUrl: './form-report-viewer.component.css',
  host: { class: 'd-block' },
})
export class FormReportViewerComponent {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly fieldText = inject(FieldTextPipe);
  private readonly files = inject(DownloadFileService);
  private readonly locale = inject(LOCALE_ID);
  private readonly notifications = inject(NotificationService);
  private readonly service = inject(FormReportService);

  readonly report = input.required<AppletObjectFormReport>();
  /** Shows a sample, and asks for nothing. */
  readonly isPreview = input(false);
  readonly showTitleAndDescription = input(false);
  readonly showFieldLabels = input(true);
  readonly allowChangeTimePeriod = input(false);
  readonly allowDownload = input(false);

  protected readonly details = loaded(
    () => (this.report().fields?.length ? undefined : this.report().appletObjectFormReportGuid),
    (guid) => this.service.get(guid),
  );
  protected readonly fields = computed(() =>
    this.report().fields?.length ? this.report().fields : this.details.value()?.fields,
  );

  private readonly stored = computed(() => periodsOf(this.report()), { equal: isSame });
  private readonly periods = linkedSignal<TriedPeriods>(this.stored);
  /** Those of the last "Get data". */
  private readonly asked = linkedSignal(this.stored);
  protected readonly data = loaded(
    () => (this.isPreview() ? undefined : { report: this.report(), periods: this.asked() }),
    ({ report, periods }) => this.service.getData(report.appletObjectFormReportGuid, periods),
    undefined,
    { keepsLast: (now, before) => now.report.appletObjectFormReportGuid === before.report.appletObjectFormReportGuid },
  );

  protected readonly figures = computed(() =>
    inOrder(this.fields() ?? []).map((row) => ({
      id: row.appletObjectFormReportFieldGuid,
      name: row.field?.name,
      chart: CHARTS[row.reportFieldType],
      ...(this.isPreview() ? this.sample() : this.counted(row)),
    })),
  );
  private readonly sample = computed(() => ({
    labels: SAMPLE.labels,
    series: this.periods().compareStartDate ? SAMPLE.series : SAMPLE.series.slice(0, 1),
  }));

  /** Most visitors may choose none: they needn't load a calendar for it. */
  protected readonly periodFields = {
    load: () => import('./report-periods.component').then((m) => m.ReportPeriodsComponent),
    bindings: [
      twoWayBinding('periods', this.periods),
      inputBinding('isLoading', this.data.isLoading),
      outputBinding('asked', () => this.onGetData()),
    ],
  };

  protected readonly isMakingPdf = signal(false);

  protected onGetData(): void {
    if (!this.isPreview()) this.asked.set({ ...this.periods() });
  }
  protected async onDownload(opensPrint: boolean): Promise<void> {
    this.isMakingPdf.set(true);
    try {
      const { elementToPdf } = await import('@velko/core/files/element-to-pdf');
      const pdf = await elementToPdf(this.element, { margin: 30, opensPrint });
      this.files.download(pdf, `${this.report().name}.pdf`, 'application/pdf');
    } catch (failure) {
      console.error(failure);
      this.notifications.toastrError('form-report-viewer.component.ts.The PDF could not be made');
    } finally {
      this.isMakingPdf.set(false);
    }
  }

  private counted({ appletObjectFormFieldId: id, field: stored }: AppletObjectFormReportField) {
    const counts = this.data.value()?.fields.find(({ appletObjectFormFieldId }) => appletObjectFormFieldId === id);
    const { labels, series } = figuresOf(counts?.data ?? []);
    const field = stored ? readField('appletObjectForm', stored) : newField(id, {});
    return {
      labels: isDate(field) ? labels.map((label) => this.fieldText.transform(label, field)) : labels,
      series: series.map((period): ChartSeries => ({ label: this.nameOf(period), data: period.data })),
    };
  }
  /** The side that is open stays empty. */
  private nameOf({ startDate, endDate }: ReportPeriod): string {
    const day = (date?: string | null) => (date ? formatDate(writeDay(date), 'shortDate', this.locale) : '');
    return `${day(startDate)} - ${day(endDate)}`;
  }
}
