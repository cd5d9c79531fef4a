import { Injectable } from '@angular/core';
import { address, query } from '@velko/core/api/address';
import { RecordClient } from '@velko/core/api/record-client';
import type { AppletMessage } from '@velko/records/message-channel';
import type { PromotionScope } from './promotion-plugin';

const WITH_CHANNEL = 'AppletMessageChannel,AppletMessageChannel.MessageChannel';

/** The client of what is told about an applet. */
@Injectable({ providedIn: 'root' })
export class AppletMessageService extends RecordClient<AppletMessage, 'appletMessageGuid'> {
  constructor() {
    super({ api: 'backend', path: 'api/appletmessages', guid: 'appletMessageGuid' });
  }

  /** Without types the messages of all channels, and of none. */
  getMessages({
    appletGuid,
    channelTypes,
  }: Pick<PromotionScope, 'appletGuid'> & Partial<PromotionScope>): Promise<AppletMessage[]> {
    const includes = channelTypes && WITH_CHANNEL;
    return this.api.get(address`api/appletmessages/${appletGuid}` + query({ includes, channelTypes }));
  }
  override get(appletMessageGuid: string, includes = WITH_CHANNEL): Promise<AppletMessage> {
    return super.get(appletMessageGuid, includes);
  }
}
