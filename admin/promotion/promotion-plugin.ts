import { computed, inject } from '@angular/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { isSame } from '@velko/core/panes/changes';
import { channelGroupOf, channelTypesOf } from '@velko/records/message-channel';

export interface PromotionScope {
  readonly appletGuid: string;
  /** "1,11,12" */
  readonly channelTypes: string;
}

/** Which of the two promotion plug-ins is open: the one for the applet's own apps, or that for social media. */
export function promotionPlugin() {
  const area = inject(AppletArea);
  const group = computed(() => {
    const installed = area.applet().plugins?.find(({ plugin }) => area.url().endsWith(`/${plugin?.url}`));
    return channelGroupOf(installed?.plugin?.settings);
  });
  return {
    isForApps: computed(() => group() === 'apps'),
    /** What its lists are read by. */
    scope: computed<PromotionScope>(
      () => ({ appletGuid: area.applet().appletGuid, channelTypes: channelTypesOf(group()) }),
      { equal: isSame },
    ),
  };
}
