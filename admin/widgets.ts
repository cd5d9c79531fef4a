import type { Type } from '@angular/core';
import type { WidgetEditor } from '@velko/core/widgets/widget-editor';

/** What the admin needs of one kind of widget. */
export interface AdminWidget {
  /** Shows it, on the canvas and in the preview. */
  readonly renderer: () => Promise<Type<unknown>>;
  /** Changes the settings of a placed one; without an editor only its style and place can be changed. */
  readonly editor?: () => Promise<Type<WidgetEditor>>;
  /** Settings that only the canvas gets to see: they are never stored. */
  readonly previewKeys?: readonly string[];
}

/** The widgets that objects can be built of, by selector. Each part is downloaded when it is needed. */
export const widgets: Readonly<Record<string, AdminWidget>> = {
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
    editor: () =>
      import('./widget-editor/editors/links/links-widget.component').then((m) => m.LinksWidgetEditorComponent),
  },
  'media-widget': {
    renderer: () => import('@velko/viewer/renderers/media/media.component').then((m) => m.MediaComponent),
    editor: () =>
      import('./widget-editor/editors/media/media-widget.component').then((m) => m.MediaWidgetEditorComponent),
  },
  'pdf-widget': {
    renderer: () => import('@velko/pdf/widget/pdf-widget.component').then((m) => m.PdfWidgetComponent),
    editor: () => import('@velko/pdf/widget/pdf-widget-editor.component').then((m) => m.PdfWidgetEditorComponent),
  },
  'print-widget': {
    renderer: () => import('@velko/print/widget/print-widget.component').then((m) => m.PrintWidgetComponent),
    editor: () => import('@velko/print/widget/print-widget-editor.component').then((m) => m.PrintWidgetEditorComponent),
  },
  'rss-feed-widget': {
    renderer: () => import('@velko/rss-feed/widget/rss-feed-widget.component').then((m) => m.RssFeedWidgetComponent),
    editor: () =>
      import('@velko/rss-feed/widget/rss-feed-widget-editor.component').then((m) => m.RssFeedWidgetEditorComponent),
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
