import type { WidgetTable } from '@velko/core/widgets/widget-kind';

export const widgets: WidgetTable = {
  'planner-widget': {
    renderer: () => import('./planner-widget.component').then((m) => m.PlannerWidgetComponent),
    editor: () => import('./planner-widget-editor.component').then((m) => m.PlannerWidgetEditorComponent),
  },
};
