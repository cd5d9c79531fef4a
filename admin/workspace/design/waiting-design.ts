import { inject, linkedSignal, type Signal } from '@angular/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import type { Applet } from '@velko/records/applet';

/** Whichever part is changed, a design can be saved only with all four images. */
export const hasImages = ({ icon, logotype, coverImageLandscape, coverImagePortrait }: Applet): boolean =>
  !!(icon && logotype && coverImageLandscape && coverImagePortrait);

/** A tab was changed before it could be saved: it stays as it is, behind the others, while the member fetches the images. */
export function waitsForImages(hasChanges: () => boolean): Signal<boolean> {
  const { applet } = inject(AppletArea);
  return linkedSignal<{ hasChanges: boolean; hasImages: boolean }, boolean>({
    source: () => ({ hasChanges: hasChanges(), hasImages: hasImages(applet()) }),
    computation: (now, before) => now.hasChanges && (!now.hasImages || !!before?.value),
  });
}
