import type { Type } from '@angular/core';
import type { Routes } from '@angular/router';

/**
 * The features of an applet, by the selector of their plug-in: the routes below "/applets/<appletGuid>/<plug-in's url>".
 * The screens of the plug-in packages join in the same way. A plug-in without a line here has no tile and no address.
 */
export const features: Readonly<Record<string, () => Promise<Routes>>> = {
  analytics: () => import('./analytics/analytics.routes').then((m) => m.analyticsRoutes),
  'applet-menu': () => import('./menu/menu.routes').then((m) => m.menuRoutes),
  design: () => import('./design/design.routes').then((m) => m.designRoutes),
  media: () => import('../content/media/media.routes').then((m) => m.mediaRoutes),
  objects: () => import('./objects/objects.routes').then((m) => m.objectsRoutes),
  seo: () => import('./seo/seo.routes').then((m) => m.seoRoutes),
  settings: () => import('./settings/settings.routes').then((m) => m.settingsRoutes),
};

/** The panes that plug-ins add to a single object, by selector; "publishing" and "permissions" stand for all of theirs. */
export const objectPanes: Readonly<Record<string, () => Promise<Type<unknown>>>> = {
  content: () => import('../widget-editor/widgets-editor.component').then((m) => m.WidgetsEditorComponent),
  links: () => import('../content/links/links-manager.component').then((m) => m.LinksManagerComponent),
  seo: () => import('./seo/object-seo.component').then((m) => m.ObjectSeoComponent),
};
