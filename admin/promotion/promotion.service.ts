import { inject, Injectable } from '@angular/core';
import { address, query } from '@velko/core/api/address';
import { ApiService } from '@velko/core/api/api.service';
import type { AppletMessage, AppletMessageChannel, MessageChannel } from '@velko/records/message-channel';
import type { MessageBody } from './message-values';
import type { PromotionScope } from './promotion-plugin';

const WITH_CHANNEL = 'AppletMessageChannel,AppletMessageChannel.MessageChannel';

/** What a connection is made of. Only the backend keeps the token. */
export interface NewConnection {
  readonly messageChannelId: number;
  readonly appletId: number;
  readonly name: string;
  /** Empty for apps. */
  readonly accessToken: string;
  readonly accessTokenExpires: string | number;
}

/** The client of an applet's connections, and of the messages that go out over them. */
@Injectable({ providedIn: 'root' })
export class PromotionService {
  private readonly api = inject(ApiService);

  /** What an applet can be connected to. */
  getMessageChannels({ channelTypes }: PromotionScope): Promise<MessageChannel[]> {
    return this.api.get('api/messagechannels' + query({ channelTypes }));
  }
  getConnections({ appletGuid, channelTypes }: PromotionScope): Promise<AppletMessageChannel[]> {
    return this.api.get(
      address`api/appletmessagechannels/${appletGuid}` + query({ includes: 'MessageChannel', channelTypes }),
    );
  }
  postConnection(connection: NewConnection): Promise<AppletMessageChannel> {
    return this.api.post('api/appletmessagechannels/', connection);
  }
  deleteConnection(appletMessageChannelGuid: string): Promise<void> {
    return this.api.delete(address`api/appletmessagechannels/${appletMessageChannelGuid}`);
  }

  /** Without types the messages of all channels, and of none. */
  getMessages({
    appletGuid,
    channelTypes,
  }: Pick<PromotionScope, 'appletGuid'> & Partial<PromotionScope>): Promise<AppletMessage[]> {
    const includes = channelTypes && WITH_CHANNEL;
    return this.api.get(address`api/appletmessages/${appletGuid}` + query({ includes, channelTypes }));
  }
  getMessage(appletMessageGuid: string): Promise<AppletMessage> {
    return this.api.get(address`api/appletmessages/details/${appletMessageGuid}` + query({ includes: WITH_CHANNEL }));
  }
  saveMessage(message: MessageBody): Promise<AppletMessage> {
    const { appletMessageGuid: guid } = message;
    return guid
      ? this.api.put(address`api/appletmessages/${guid}`, message)
      : this.api.post('api/appletmessages', message);
  }
  deleteMessage(appletMessageGuid: string): Promise<void> {
    return this.api.delete(address`api/appletmessages/${appletMessageGuid}`);
  }
}
