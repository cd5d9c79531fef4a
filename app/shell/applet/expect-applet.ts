import { inject } from '@angular/core';
import type { CanActivateFn } from '@angular/router';
import type { Applet } from '@velko/records/applet';
import { domainHost } from '@velko/records/applet-domain';
import { AppService } from '@velko/viewer/loading/app.service';
import { AppGlobals } from '@velko/viewer/session/app-globals';
import { Channel } from './channel';

/** Asks for an applet and its object while the screen that shows them is still being downloaded. */
export const expectApplet: CanActivateFn = ({ params }) => {
  const channel = inject(Channel);
  const globals = inject(AppGlobals);
  const { key, objectUrl } = channel.readTarget(
    params['appletUrl'] as string | undefined,
    params['objectUrl'] as string | undefined,
  );
  const current = channel.current();
  const open = globals.applet();
  if (open && isNamed(open, key) && open.publishingChannel === current) return true;
  globals.publishingChannel.set(current);
  inject(AppService).expect(key, objectUrl);
  return true;
};

export function isNamed(applet: Applet, key: string): boolean {
  return applet.url === key || domainHost(applet.domain?.domain ?? '') === key;
}
