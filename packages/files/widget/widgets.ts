import type { WidgetTable } from '@velko/core/widgets/widget-kind';

export const widgets: WidgetTable = {
  'files-widget': {
    renderer: () => import('./files-widget.component').then((m) => m.FilesWidgetComponent),
    editor: () => import('./files-widget-editor.component').then((m) => m.FilesWidgetEditorComponent),
  },
};
