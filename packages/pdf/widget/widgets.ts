import type { WidgetTable } from '@velko/core/widgets/widget-kind';

export const widgets: WidgetTable = {
  'pdf-widget': {
    renderer: () => import('./pdf-widget.component').then((m) => m.PdfWidgetComponent),
    editor: () => import('./pdf-widget-editor.component').then((m) => m.PdfWidgetEditorComponent),
  },
};
