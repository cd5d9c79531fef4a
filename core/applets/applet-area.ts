import { inject, type Signal } from '@angular/core';
import type { Applet } from '@velko/records/applet';
import type { PermissionRight } from '@velko/records/plugin';

/** What the page around a plug-in's screens tells them. The screens inject it, and find out nothing of it themselves. */
export abstract class AppletArea {
  /** The applet, with its installed plug-ins and the signed-in member's rights. */
  abstract readonly applet: Signal<Applet>;
  /** The area's own address; those of its screens begin with it. */
  abstract readonly url: Signal<string>;
  /** The guid of the project that the screens belong to, where they are shown inside one. */
  abstract readonly scope: Signal<string | undefined>;
  /** Whether the member has this right on the area's plug-in, or on another one that is named by its selector. */
  abstract hasPermission(right: PermissionRight, selector?: string): boolean;
}

/** The member's rights on the plug-in around the screen that is being made. */
export function areaRights(): (right: PermissionRight) => boolean {
  const area = inject(AppletArea);
  return (right) => area.hasPermission(right);
}
