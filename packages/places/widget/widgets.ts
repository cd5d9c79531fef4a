import type { WidgetTable } from '@velko/core/widgets/widget-kind';

export const widgets: WidgetTable = {
  'places-widget': {
    renderer: () => import('./places-widget.component').then((m) => m.PlacesWidgetComponent),
    editor: () => import('./places-widget-editor.component').then((m) => m.PlacesWidgetEditorComponent),
  },
};
