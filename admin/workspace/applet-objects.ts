import { inject } from '@angular/core';
import { AppletObjectService } from '@velko/core/applets/applet-object.service';
import { type Loaded, loaded } from '@velko/core/lists/loaded';
import type { AppletObject } from '@velko/records/applet-object';
import { AppletWorkspace } from './applet-workspace';

/** The objects of the applet on the page, read again after each import. */
export function appletObjects(): Loaded<AppletObject[]> {
  const { applet, objectsKey } = inject(AppletWorkspace);
  const objectService = inject(AppletObjectService);
  return loaded(objectsKey, () => objectService.getAll(applet().appletGuid), []);
}
