import type { WidgetTable } from '@velko/core/widgets/widget-kind';

export const widgets: WidgetTable = {
  'contacts-widget': {
    renderer: () => import('./contacts-widget.component').then((m) => m.ContactsWidgetComponent),
    editor: () => import('./contacts-widget-editor.component').then((m) => m.ContactsWidgetEditorComponent),
  },
};
