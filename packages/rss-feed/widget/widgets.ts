import type { WidgetTable } from '@velko/core/widgets/widget-kind';

export const widgets: WidgetTable = {
  'rss-feed-widget': {
    renderer: () => import('./rss-feed-widget.component').then((m) => m.RssFeedWidgetComponent),
    editor: () => import('./rss-feed-widget-editor.component').then((m) => m.RssFeedWidgetEditorComponent),
  },
};
