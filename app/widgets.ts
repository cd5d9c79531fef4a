import type { WidgetTable } from '@velko/core/widgets/widget-kind';
import * as packages from '@velko/widgets';

/** The widgets that the app shows. Each is downloaded with the first object that holds one. */
export const widgets: WidgetTable = {
  ...(Object.assign({}, ...Object.values(packages)) as WidgetTable),
  'chat-widget': {
    renderer: () => import('@velko/viewer/chat/chat-content.component').then((m) => m.ChatContentComponent),
  },
  'divider-widget': {
    renderer: () => import('@velko/viewer/renderers/divider/divider.component').then((m) => m.DividerComponent),
  },
  'follow-widget': {
    renderer: () => import('@velko/viewer/renderers/follow/follow.component').then((m) => m.FollowComponent),
  },
  'links-widget': {
    renderer: () => import('@velko/viewer/renderers/links/links.component').then((m) => m.LinksComponent),
  },
  'search-widget': {
    renderer: () => import('@velko/viewer/renderers/search/search.component').then((m) => m.SearchComponent),
  },
  'text-widget': { renderer: () => import('@velko/viewer/renderers/text/text.component').then((m) => m.TextComponent) },
  'tv-player-widget': {
    renderer: () => import('@velko/viewer/renderers/tv-player/tv-player.component').then((m) => m.TvPlayerComponent),
  },
};
