/** A feed address that an applet keeps under a name. */
export interface AppletIntegrationRssFeed {
  appletIntegrationRssFeedId: number;
  appletIntegrationRssFeedGuid: string;
  appletId: number;
  name: string;
  url: string;
  createdDate: string;
}
