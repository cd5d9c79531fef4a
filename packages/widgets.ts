import type { WidgetTable } from '@velko/core/widgets/widget-kind';

/** The widgets that the packages bring: for the app, and for the admin, which alone asks for the editors. */
export const packageWidgets: WidgetTable = {
  'calendar-widget': {
    renderer: () => import('./calendar/widget/calendar-widget.component').then((m) => m.CalendarWidgetComponent),
    editor: () =>
      import('./calendar/widget/calendar-widget-editor.component').then((m) => m.CalendarWidgetEditorComponent),
  },
  'contacts-widget': {
    renderer: () => import('./contacts/widget/contacts-widget.component').then((m) => m.ContactsWidgetComponent),
    editor: () =>
      import('./contacts/widget/contacts-widget-editor.component').then((m) => m.ContactsWidgetEditorComponent),
  },
  'ecommerce-widget': {
    renderer: () => import('./ecommerce/widget/ecommerce-widget.component').then((m) => m.EcommerceWidgetComponent),
    editor: () =>
      import('./ecommerce/widget/ecommerce-widget-editor.component').then((m) => m.EcommerceWidgetEditorComponent),
  },
  'files-widget': {
    renderer: () => import('./files/widget/files-widget.component').then((m) => m.FilesWidgetComponent),
    editor: () => import('./files/widget/files-widget-editor.component').then((m) => m.FilesWidgetEditorComponent),
  },
  'forms-report-widget': {
    renderer: () => import('./forms/widget/forms-report-widget.component').then((m) => m.FormsReportWidgetComponent),
    editor: () =>
      import('./forms/widget/forms-report-widget-editor.component').then((m) => m.FormsReportWidgetEditorComponent),
  },
  'forms-widget': {
    renderer: () => import('./forms/widget/forms-widget.component').then((m) => m.FormsWidgetComponent),
    editor: () => import('./forms/widget/forms-widget-editor.component').then((m) => m.FormsWidgetEditorComponent),
  },
  'pdf-widget': {
    renderer: () => import('./pdf/widget/pdf-widget.component').then((m) => m.PdfWidgetComponent),
    editor: () => import('./pdf/widget/pdf-widget-editor.component').then((m) => m.PdfWidgetEditorComponent),
  },
  'planner-widget': {
    renderer: () => import('./planner/widget/planner-widget.component').then((m) => m.PlannerWidgetComponent),
    editor: () =>
      import('./planner/widget/planner-widget-editor.component').then((m) => m.PlannerWidgetEditorComponent),
  },
  'places-widget': {
    renderer: () => import('./places/widget/places-widget.component').then((m) => m.PlacesWidgetComponent),
    editor: () => import('./places/widget/places-widget-editor.component').then((m) => m.PlacesWidgetEditorComponent),
  },
  'print-widget': {
    renderer: () => import('./print/widget/print-widget.component').then((m) => m.PrintWidgetComponent),
    editor: () => import('./print/widget/print-widget-editor.component').then((m) => m.PrintWidgetEditorComponent),
  },
  'projects-widget': {
    renderer: () => import('./projects/widget/projects-widget.component').then((m) => m.ProjectsWidgetComponent),
    editor: () =>
      import('./projects/widget/projects-widget-editor.component').then((m) => m.ProjectsWidgetEditorComponent),
  },
  'rss-feed-widget': {
    renderer: () => import('./rss-feed/widget/rss-feed-widget.component').then((m) => m.RssFeedWidgetComponent),
    editor: () =>
      import('./rss-feed/widget/rss-feed-widget-editor.component').then((m) => m.RssFeedWidgetEditorComponent),
  },
};
