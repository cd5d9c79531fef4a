import type { Type } from '@angular/core';

/** The panes that plug-ins add to a single object, by selector; "publishing" and "permissions" stand for all of theirs. */
export const objectPanes: Readonly<Record<string, () => Promise<Type<unknown>>>> = {
  content: () => import('../../widget-editor/widgets-editor.component').then((m) => m.WidgetsEditorComponent),
  links: () => import('../../content/links/links-manager.component').then((m) => m.LinksManagerComponent),
  permissions: () => import('../../users/object-permissions.component').then((m) => m.ObjectPermissionsComponent),
  publishing: () => import('../../publishing/object-publishing.component').then((m) => m.ObjectPublishingComponent),
  seo: () => import('../seo/object-seo.component').then((m) => m.ObjectSeoComponent),
};
