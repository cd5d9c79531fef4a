import { Injectable } from '@angular/core';
import { RecordClient } from '@velko/core/api/record-client';
import type { AppletTVChannel } from '@velko/records/applet-tv-channel';

/** The client of an applet's TV channels. */
@Injectable({ providedIn: 'root' })
export class TVChannelService extends RecordClient<AppletTVChannel, 'appletTVChannelGuid'> {
  constructor() {
    super({ api: 'backend', path: 'api/applettvchannels', guid: 'appletTVChannelGuid' });
  }

  /** With its items and their objects. */
  override get(appletTVChannelGuid: string, includes = 'Items,Items.Object'): Promise<AppletTVChannel> {
    return super.get(appletTVChannelGuid, includes);
  }
}
