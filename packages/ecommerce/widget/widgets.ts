import type { WidgetTable } from '@velko/core/widgets/widget-kind';

export const widgets: WidgetTable = {
  'ecommerce-widget': {
    renderer: () => import('./ecommerce-widget.component').then((m) => m.EcommerceWidgetComponent),
    editor: () => import('./ecommerce-widget-editor.component').then((m) => m.EcommerceWidgetEditorComponent),
  },
};
