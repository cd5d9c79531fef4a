import type { Applet } from './applet';
import type { LayoutTemplate } from './layout-template';

/** A kind of widget. */
export interface Widget {
  widgetId: number;
  widgetGuid?: string;
  name: string;
  icon: string;
  selector: string;
  /** The plug-in that brings it; 0 for built-in ones. */
  pluginId?: number | null;
  defaultSettings?: WidgetSettings | string | null;
}
export type WidgetSettings = Record<string, unknown>;

/** A widget placed on an object. Each key of `settings` becomes an input of the widget's component. */
export interface AppletObjectWidget {
  appletObjectWidgetId: number;
  appletObjectWidgetGuid: string;
  appletObjectId: number;
  widgetId: number;
  widget?: Widget;
  targetContainer: string;
  sortOrder: number;
  style?: string | null;
  id?: string | null;
  settings?: WidgetSettings | string | null;
}

/** The widgets that belong in a container, in their order. */
export function widgetsIn<W extends AppletObjectWidget>(container: string, widgets?: readonly W[] | null): W[] {
  const placed = widgets?.filter(({ targetContainer }) => targetContainer === container) ?? [];
  return placed.toSorted((a, b) => a.sortOrder - b.sortOrder);
}

export interface AppletObjectSEO {
  appletObjectSEOId: number;
  appletObjectSEOGuid: string;
  appletObjectId: number;
  title?: string | null;
  description?: string | null;
}

/** A page of an applet. */
export interface AppletObject {
  appletObjectId: number;
  appletObjectGuid: string;
  appletId: number;
  name: string;
  url: string;
  createdDate?: string;
  description?: string | null;
  icon?: string | null;
  coverImage?: string | null;
  coverImageThumbnail?: string | null;
  coverImageFileName?: string | null;
  thumbnail?: { thumbnailPath?: string | null } | null;
  /** Joined by ",". */
  tags?: string | null;
  sortOrder?: number;
  css?: string | null;
  class?: string | null;
  style?: string | null;
  allowZoom?: boolean;
  applet?: Applet;
  layoutTemplateId?: number | null;
  layoutTemplate?: LayoutTemplate | null;
  widgets?: AppletObjectWidget[] | null;
  seo?: AppletObjectSEO | null;
  links?: AppletObjectLink[];
  isPublished?: boolean;
  publishStartDate?: string | null;
  publishEndDate?: string | null;
  /** Null in a change: they stay as they are. */
  files?: readonly unknown[] | null;
  allowAnonymousAccess?: boolean;
  allowMissingPermissionsList?: boolean;
  numberOfViews?: number;
}

export const LinkType = {
  Applet: 1,
  Object: 2,
  External: 3,
  EmbeddedObject: 4,
  EmbeddedExternal: 5,
  /** Written from its target's side; no stored link is of this type. */
  Incoming: 99,
} as const;

/** A way from one object to somewhere else. */
export interface AppletObjectLink {
  appletObjectLinkId: number;
  appletObjectLinkGuid: string;
  appletObjectId: number;
  linkType: number;
  name: string;
  url?: string | null;
  tags?: string | null;
  sortOrder: number;
  targetAppletId?: number | null;
  targetAppletObjectId?: number | null;
  targetApplet?: Applet | null;
  targetObject?: AppletObject | null;
  /** The object that carries it. */
  object?: AppletObject | null;
}
