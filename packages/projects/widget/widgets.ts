import type { WidgetTable } from '@velko/core/widgets/widget-kind';

export const widgets: WidgetTable = {
  'projects-widget': {
    renderer: () => import('./projects-widget.component').then((m) => m.ProjectsWidgetComponent),
    editor: () => import('./projects-widget-editor.component').then((m) => m.ProjectsWidgetEditorComponent),
  },
};
