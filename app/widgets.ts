import type { WidgetTable } from '@velko/viewer/program/viewer-program';

/** The widgets that the app shows. Each is downloaded with the first object that holds one. */
export const widgets: WidgetTable = {
  'chat-widget': () => import('@velko/viewer/chat/chat-content.component').then((m) => m.ChatContentComponent),
  'divider-widget': () => import('@velko/viewer/renderers/divider/divider.component').then((m) => m.DividerComponent),
  'follow-widget': () => import('@velko/viewer/renderers/follow/follow.component').then((m) => m.FollowComponent),
  'links-widget': () => import('@velko/viewer/renderers/links/links.component').then((m) => m.LinksComponent),
  'pdf-widget': () => import('@velko/pdf/widget/pdf-widget.component').then((m) => m.PdfWidgetComponent),
  'print-widget': () => import('@velko/print/widget/print-widget.component').then((m) => m.PrintWidgetComponent),
  'rss-feed-widget': () =>
    import('@velko/rss-feed/widget/rss-feed-widget.component').then((m) => m.RssFeedWidgetComponent),
  'search-widget': () => import('@velko/viewer/renderers/search/search.component').then((m) => m.SearchComponent),
  'text-widget': () => import('@velko/viewer/renderers/text/text.component').then((m) => m.TextComponent),
  'tv-player-widget': () =>
    import('@velko/viewer/renderers/tv-player/tv-player.component').then((m) => m.TvPlayerComponent),
};
