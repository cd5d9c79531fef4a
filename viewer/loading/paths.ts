import { address, query } from '@velko/core/api/address';
import type { PublishingChannel } from '@velko/records/applet';

/** What an applet is loaded with on each channel: the layout template that holds there. */
const CHANNEL_INCLUDES: Partial<Record<PublishingChannel, string>> = {
  'web-portal': 'Portal.WebLayoutTemplate,SEO',
  'app-portal': 'Portal.AppLayoutTemplate',
  domain: 'Domain.LayoutTemplate,SEO',
  'qr-code': 'QRCode.LayoutTemplate',
  ios: 'IOS.LayoutTemplate',
  android: 'Android.LayoutTemplate',
};

/** All published applets, or those that a search finds. */
export function portalPath(publishingChannel: PublishingChannel, term?: string): string {
  const path = term === undefined ? 'api/applets' : address`api/applets/${term}`;
  return path + query({ includes: 'Domain', publishingChannel });
}

export function appletPath(appletKey: string, channel: PublishingChannel | null, moreIncludes?: string): string {
  const includes = [channel && CHANNEL_INCLUDES[channel], moreIncludes].filter(Boolean).join(',');
  return address`api/applets/details/${appletKey}` + query({ publishingChannel: channel ?? '', includes });
}

export function objectPath(
  appletUrl: string,
  objectUrl: string,
  channel: PublishingChannel | null,
  appletObjectGuid = '',
): string {
  const hasSeo = channel === 'web-portal' || channel === 'domain';
  const includes = `Widgets.Widget,LayoutTemplate${hasSeo ? ',SEO' : ''}`;
  const values = { appletUrl, appletObjectGuid, publishingChannel: channel ?? '', includes };
  return address`api/appletobjects/details/${objectUrl}` + query(values);
}
