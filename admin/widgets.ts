import type { WidgetTable } from '@velko/core/widgets/widget-kind';
import * as packages from '@velko/widgets';

/** The widgets that objects can be built of. */
export const widgets: WidgetTable = {
  ...(Object.assign({}, ...Object.values(packages)) as WidgetTable),
  'chat-widget': {
    renderer: () => import('@velko/viewer/chat/chat-content.component').then((m) => m.ChatContentComponent),
    editor: () => import('./widget-editor/editors/chat-widget.component').then((m) => m.ChatWidgetEditorComponent),
  },
  'divider-widget': {
    renderer: () => import('@velko/viewer/renderers/divider/divider.component').then((m) => m.DividerComponent),
    editor: () =>
      import('./widget-editor/editors/divider-widget.component').then((m) => m.DividerWidgetEditorComponent),
  },
  'follow-widget': {
    renderer: () => import('@velko/viewer/renderers/follow/follow.component').then((m) => m.FollowComponent),
    editor: () => import('./widget-editor/editors/follow-widget.component').then((m) => m.FollowWidgetEditorComponent),
    previewKeys: ['simulateFollow'],
  },
  'links-widget': {
    renderer: () => import('@velko/viewer/renderers/links/links.component').then((m) => m.LinksComponent),
    editor: () => import('./content/links/links-widget.component').then((m) => m.LinksWidgetEditorComponent),
  },
  'media-widget': {
    renderer: () => import('@velko/viewer/renderers/media/media.component').then((m) => m.MediaComponent),
    editor: () => import('@velko/files/widget/files-widget-editor.component').then((m) => m.FilesWidgetEditorComponent),
  },
  'rss-feeds-widget': {
    renderer: () => import('@velko/viewer/renderers/rss-feeds/rss-feeds.component').then((m) => m.RssFeedsComponent),
    editor: () =>
      import('./widget-editor/editors/rss-feeds-widget.component').then((m) => m.RssFeedsWidgetEditorComponent),
  },
  'search-widget': {
    renderer: () => import('@velko/viewer/renderers/search/search.component').then((m) => m.SearchComponent),
    editor: () => import('./widget-editor/editors/search-widget.component').then((m) => m.SearchWidgetEditorComponent),
  },
  'text-widget': {
    renderer: () => import('@velko/viewer/renderers/text/text.component').then((m) => m.TextComponent),
    editor: () => import('./widget-editor/editors/text-widget.component').then((m) => m.TextWidgetEditorComponent),
  },
  'tv-player-widget': {
    renderer: () => import('@velko/viewer/renderers/tv-player/tv-player.component').then((m) => m.TvPlayerComponent),
    editor: () =>
      import('./widget-editor/editors/tv-player-widget.component').then((m) => m.TvPlayerWidgetEditorComponent),
  },
};
