import { Injectable } from '@angular/core';
import { address, query } from '@velko/core/api/address';
import { RecordClient } from '@velko/core/api/record-client';
import type { AppletMessageChannel, MessageChannel } from '@velko/records/message-channel';
import type { PromotionScope } from './promotion-plugin';

/** The client of an applet's connections, over which its messages go out. */
@Injectable({ providedIn: 'root' })
export class AppletMessageChannelService extends RecordClient<AppletMessageChannel, 'appletMessageChannelGuid'> {
  constructor() {
    super({
      api: 'backend',
      path: 'api/appletmessagechannels',
      postPath: 'api/appletmessagechannels/',
      guid: 'appletMessageChannelGuid',
      write: (connection) => connection,
    });
  }

  /** What an applet can be connected to. */
  getMessageChannels({ channelTypes }: PromotionScope): Promise<MessageChannel[]> {
    return this.api.get('api/messagechannels' + query({ channelTypes }));
  }
  getConnections({ appletGuid, channelTypes }: PromotionScope): Promise<AppletMessageChannel[]> {
    const values = { includes: 'MessageChannel', channelTypes };
    return this.api.get(address`api/appletmessagechannels/${appletGuid}` + query(values));
  }
}
