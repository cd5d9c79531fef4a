import { Injectable } from '@angular/core';
import { RecordClient } from '@velko/core/api/record-client';
import type { AppletIntegrationRssFeed } from '@velko/records/applet-integration-rss-feed';

/** The client of an applet's feed addresses. */
@Injectable({ providedIn: 'root' })
export class RssFeedService extends RecordClient<AppletIntegrationRssFeed, 'appletIntegrationRssFeedGuid'> {
  constructor() {
    super({ api: 'backend', path: 'api/appletintegrationrssfeeds', guid: 'appletIntegrationRssFeedGuid' });
  }
}
