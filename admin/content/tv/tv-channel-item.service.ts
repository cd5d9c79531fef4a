import { Injectable } from '@angular/core';
import { RecordClient } from '@velko/core/api/record-client';
import type { AppletTVChannelItem } from '@velko/records/applet-tv-channel';

/** The client of what a TV channel plays. */
@Injectable({ providedIn: 'root' })
export class TVChannelItemService extends RecordClient<AppletTVChannelItem, 'appletTVChannelItemGuid'> {
  constructor() {
    super({
      api: 'backend',
      path: 'api/applettvchannelitems',
      guid: 'appletTVChannelItemGuid',
      write: (item) => item,
    });
  }
}
