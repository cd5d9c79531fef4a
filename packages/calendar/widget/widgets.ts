import type { WidgetTable } from '@velko/core/widgets/widget-kind';

export const widgets: WidgetTable = {
  'calendar-widget': {
    renderer: () => import('./calendar-widget.component').then((m) => m.CalendarWidgetComponent),
    editor: () => import('./calendar-widget-editor.component').then((m) => m.CalendarWidgetEditorComponent),
  },
};
