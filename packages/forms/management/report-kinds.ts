import { ReportFieldType } from '@velko/records/form-report';

/** How a field can be shown, in the order in which it is offered. */
export const reportKinds = [
  { type: ReportFieldType.BarChart, text: 'form-report-detail.component.ts.Bar chart', icon: 'fa-bar-chart' },
  {
    type: ReportFieldType.HorizontalBarChart,
    text: 'form-report-detail.component.ts.Bar chart (horizontal)',
    icon: 'fa-bar-chart',
  },
  { type: ReportFieldType.PieChart, text: 'form-report-detail.component.ts.Pie chart', icon: 'fa-pie-chart' },
  { type: ReportFieldType.DoughnutChart, text: 'form-report-detail.component.ts.Doughnut chart', icon: 'fa-pie-chart' },
  { type: ReportFieldType.LineChart, text: 'form-report-detail.component.ts.Line chart', icon: 'fa-line-chart' },
  { type: ReportFieldType.Table, text: 'form-report-detail.component.ts.Table', icon: 'fa-table' },
] as const;
export const reportKindOf = (type: ReportFieldType) => reportKinds.find((kind) => kind.type === type) ?? reportKinds[5];
