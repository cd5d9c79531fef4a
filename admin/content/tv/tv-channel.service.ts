import { inject, Injectable } from '@angular/core';
import { address, query } from '@velko/core/api/address';
import { ApiService } from '@velko/core/api/api.service';
import type { Applet } from '@velko/records/applet';
import type { AppletTVChannel, AppletTVChannelItem } from '@velko/records/applet-tv-channel';

interface TVChannelBody {
  readonly AppletTVChannelId: number;
  readonly AppletId: number;
  readonly Name: string;
}

/** The client of an applet's TV channels and of what they play. */
@Injectable({ providedIn: 'root' })
export class TVChannelService {
  private readonly api = inject(ApiService);

  getTVChannels(appletGuid: string): Promise<AppletTVChannel[]> {
    return this.api.get(address`api/applettvchannels/${appletGuid}`);
  }
  /** With its items and their objects. It is found under its own applet only: the rights on that one are asked. */
  async getTVChannel(appletTVChannelGuid: string, { appletId }: Applet): Promise<AppletTVChannel> {
    const path = address`api/applettvchannels/details/${appletTVChannelGuid}`;
    const channel = await this.api.get<AppletTVChannel | null>(path + query({ includes: 'Items,Items.Object' }));
    if (channel?.appletId !== appletId) throw new Error('tv.component.ts.There is no such TV-channel');
    return channel;
  }
  postTVChannel(channel: TVChannelBody): Promise<AppletTVChannel> {
    return this.api.post('api/applettvchannels', channel);
  }
  putTVChannel(appletTVChannelGuid: string, channel: TVChannelBody): Promise<void> {
    return this.api.put(address`api/applettvchannels/${appletTVChannelGuid}`, { ...channel, appletTVChannelGuid });
  }
  deleteTVChannel(appletTVChannelGuid: string): Promise<void> {
    return this.api.delete(address`api/applettvchannels/${appletTVChannelGuid}`);
  }

  postItem(item: AppletTVChannelItem): Promise<AppletTVChannelItem> {
    return this.api.post('api/applettvchannelitems', item);
  }
  putItem(item: AppletTVChannelItem): Promise<void> {
    return this.api.put(address`api/applettvchannelitems/${item.appletTVChannelItemGuid}`, item);
  }
  deleteItem(appletTVChannelItemGuid: string): Promise<void> {
    return this.api.delete(address`api/applettvchannelitems/${appletTVChannelItemGuid}`);
  }
}
