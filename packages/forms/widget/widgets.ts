import type { WidgetTable } from '@velko/core/widgets/widget-kind';

export const widgets: WidgetTable = {
  'forms-report-widget': {
    renderer: () => import('./forms-report-widget.component').then((m) => m.FormsReportWidgetComponent),
    editor: () => import('./forms-report-widget-editor.component').then((m) => m.FormsReportWidgetEditorComponent),
  },
  'forms-widget': {
    renderer: () => import('./forms-widget.component').then((m) => m.FormsWidgetComponent),
    editor: () => import('./forms-widget-editor.component').then((m) => m.FormsWidgetEditorComponent),
  },
};
