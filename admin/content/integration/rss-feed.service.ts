import { inject, Injectable } from '@angular/core';
import { address } from '@velko/core/api/address';
import { ApiService } from '@velko/core/api/api.service';
import type { AppletIntegrationRssFeed } from '@velko/records/applet-integration-rss-feed';

interface RssFeedBody {
  readonly AppletId: number;
  readonly AppletIntegrationRssFeedId: number;
  readonly Name: string;
  readonly Url: string;
}

/** The client of an applet's feed addresses. */
@Injectable({ providedIn: 'root' })
export class RssFeedService {
  private readonly api = inject(ApiService);

  getFeeds(appletGuid: string): Promise<AppletIntegrationRssFeed[]> {
    return this.api.get(address`api/appletintegrationrssfeeds/${appletGuid}`);
  }
  postFeed(feed: RssFeedBody): Promise<AppletIntegrationRssFeed> {
    return this.api.post('api/appletintegrationrssfeeds', feed);
  }
  putFeed(appletIntegrationRssFeedGuid: string, feed: RssFeedBody): Promise<AppletIntegrationRssFeed> {
    const path = address`api/appletintegrationrssfeeds/${appletIntegrationRssFeedGuid}`;
    return this.api.put(path, { ...feed, appletIntegrationRssFeedGuid });
  }
  deleteFeed(appletIntegrationRssFeedGuid: string): Promise<void> {
    return this.api.delete(address`api/appletintegrationrssfeeds/${appletIntegrationRssFeedGuid}`);
  }
}
