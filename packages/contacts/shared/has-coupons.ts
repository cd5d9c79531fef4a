import { inject, type Signal } from '@angular/core';
import { AppletService } from '@velko/core/applets/applet.service';
import { loaded } from '@velko/core/lists/loaded';
import type { Applet } from '@velko/records/applet';

/** Whether the applet's contacts have coupons: a plug-in of its own switches them on. Called while a component is made. */
export function hasCoupons(applet: () => Applet | undefined): Signal<boolean> {
  const service = inject(AppletService);
  return loaded(
    () => applet()?.appletGuid,
    // Without an answer the contacts show without their coupons.
    () => service.hasPlugin(applet(), 'coupons').catch(() => false),
    false,
  ).value;
}
