import type { Routes } from '@angular/router';

/**
 * The features of an applet, by the selector of their plug-in: the routes below "/applets/<appletGuid>/<plug-in's url>".
 * The screens of the plug-in packages join in the same way. A plug-in without a line here has no tile and no address.
 */
export const features: Readonly<Record<string, () => Promise<Routes>>> = {
  analytics: () => import('./analytics/analytics.routes').then((m) => m.analyticsRoutes),
  'applet-menu': () => import('./menu/menu.routes').then((m) => m.menuRoutes),
  calendar: () => import('@velko/calendar/management/calendar.routes').then((m) => m.calendarRoutes),
  chat: () => import('../content/chat/chat.routes').then((m) => m.chatRoutes),
  contacts: () => import('@velko/contacts/management/contacts.routes').then((m) => m.contactsRoutes),
  design: () => import('./design/design.routes').then((m) => m.designRoutes),
  ecommerce: () => import('@velko/ecommerce/management/ecommerce.routes').then((m) => m.ecommerceRoutes),
  drawings: () => import('@velko/places/management/places.routes').then((m) => m.placesRoutes('drawings')),
  forms: () => import('@velko/forms/management/forms.routes').then((m) => m.formsRoutes),
  integration: () => import('../content/integration/integration.routes').then((m) => m.integrationRoutes),
  maps: () => import('@velko/places/management/places.routes').then((m) => m.placesRoutes('maps')),
  media: () => import('@velko/files/management/files.routes').then((m) => m.filesRoutes),
  objects: () => import('./objects/objects.routes').then((m) => m.objectsRoutes),
  planner: () => import('@velko/planner/management/planner.routes').then((m) => m.plannerRoutes),
  permissions: () => import('../users/permissions.routes').then((m) => m.permissionsRoutes),
  projects: () => import('@velko/projects/management/projects.routes').then((m) => m.projectsRoutes),
  promotion: () => import('../promotion/promotion.routes').then((m) => m.promotionRoutes),
  publishing: () => import('../publishing/publishing.routes').then((m) => m.publishingRoutes),
  seo: () => import('./seo/seo.routes').then((m) => m.seoRoutes),
  settings: () => import('./settings/settings.routes').then((m) => m.settingsRoutes),
  tv: () => import('../content/tv/tv.routes').then((m) => m.tvRoutes),
  users: () => import('../users/users.routes').then((m) => m.usersRoutes),
};
