import type { WidgetTable } from '@velko/core/widgets/widget-kind';

export const widgets: WidgetTable = {
  'print-widget': {
    renderer: () => import('./print-widget.component').then((m) => m.PrintWidgetComponent),
    editor: () => import('./print-widget-editor.component').then((m) => m.PrintWidgetEditorComponent),
  },
};
