import { computed, inject, type Signal } from '@angular/core';
import { address } from '@velko/core/api/address';
import { AppletArea } from '@velko/core/applets/applet-area';
import { qrPicture } from '@velko/core/media/qr-picture';
import { APP_CONFIG } from '../app-config';
import { ObjectWorkspace } from '../workspace/object-workspace';

/** The code that opens the applet in the app; inside an object's page, the one that opens that object. */
export function qrCode(): { readonly picture: Signal<string>; readonly fileName: Signal<string> } {
  const { appletUrl } = inject(APP_CONFIG);
  const { applet } = inject(AppletArea);
  const object = inject(ObjectWorkspace, { optional: true })?.object;
  const home = () => appletUrl + address`${applet().url}`; // a camera takes one with a space in it for a text
  return {
    picture: computed(() => qrPicture(home() + (object ? address`/${object().url}` : ''))),
    fileName: computed(() => `qr_${applet().url}.png`),
  };
}
