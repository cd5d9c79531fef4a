import { domainHost } from '../../records/applet-domain.ts';
import { StoreSubmissionStatus } from '../../records/store-listing.ts';
import { type Call, one, Refusal, type Resource } from '../engine/resource.ts';
import type { Json } from '../engine/store.ts';
import { asPart, ofPlugin } from './rights.ts';

/** The portal's field for each of its two faces, in the records of applets and of their pages. */
const portalFields = new Map([
  ['web-portal', 'publishOnWeb'],
  ['app-portal', 'publishInApp'],
]);
const objectRecords = new Map([
  ['domain', 'appletobjectdomains'],
  ['qr-code', 'appletobjectqrcodes'],
  ['facebook', 'appletobjectfacebook'],
  ['ios', 'appletobjectios'],
  ['android', 'appletobjectandroid'],
]);

/** Whether a page is open to readers now, on the channel that they come by. */
export function isObjectPublished(object: Json, { api, query }: Call): boolean {
  const channel = query['publishingChannel'] ?? '';
  if (!channel || channel === 'null') return true; // the admin shows what is not published yet
  const now = new Date().toISOString();
  const field = portalFields.get(channel) ?? 'isPublished';
  const resource = objectRecords.get(channel) ?? 'appletobjectportals';
  const [record] = api.where(resource, 'appletObjectId', object['appletObjectId']);
  return (
    object['isPublished'] !== false &&
    String(object['publishStartDate'] ?? '') <= now &&
    (!object['publishEndDate'] || String(object['publishEndDate']) >= now) &&
    record?.[field] !== false // a page without a record has never been taken away from there
  );
}

const portalOf = (applet: Json, { api }: Call) => api.where('appletportals', 'appletId', applet['appletId'])[0];

/** What the member who publishes the applet tells about it. */
export const aboutText = (applet: Json, call: Call) => portalOf(applet, call)?.['aboutText'] ?? null;
/** What the portal's search looks through. */
export const searchedText = (applet: Json, call: Call) =>
  `${String(applet['name'])} ${String(portalOf(applet, call)?.['tags'] ?? '')}`.toLowerCase();
/** Whether the portal's front page names it. Its address opens for whoever may read it, listed or not. */
export function isAppletListed(applet: Json, call: Call): boolean {
  const field = portalFields.get(call.query['publishingChannel'] ?? '') ?? 'publishOnWeb';
  return portalOf(applet, call)?.[field] === true;
}

/** A record of which each applet or object has one at most. It is governed by the channel's own plug-in. */
const channelRecord = (record: string, parent: string, plugin: string, more: Partial<Resource> = {}): Resource => ({
  record,
  parent,
  isSingle: true,
  guard: asPart(ofPlugin(plugin)),
  ...more,
});
const layout = { relations: { layoutTemplate: one('layouttemplates') } };

/** The applet that an app from a store was made of. */
export const appletOfApp = (appId: unknown, { api }: Call): Json | undefined =>
  appId ? [...api.where('appletandroid', 'appId', appId), ...api.where('appletios', 'appId', appId)][0] : undefined;

/** By its host name: "https://www.firm.se/" is kept as it was typed, and found by "www.firm.se". */
export function appletDomain(domain: unknown, { api }: Call): Json | undefined {
  const host = domainHost(String(domain ?? ''));
  return host
    ? api.all('appletdomains').find((other) => domainHost(String(other['domain'] ?? '')) === host)
    : undefined;
}

/** Two applets can't share what leads readers to one of them. */
function refuseTaken(what: string, owner: Json | undefined, record: Json): void {
  if (owner && owner['appletId'] !== record['appletId']) throw new Refusal(409, `Another applet has the ${what}`);
}
const { Preparing, Submitted } = StoreSubmissionStatus;
const listing: Partial<Resource> = {
  ...layout,
  /** A member submits it; what becomes of it is for the store to say. */
  prepare({ status, downloadUrl: _ours, ...listing }, call, before) {
    refuseTaken(`app-id "${String(listing['appId'])}"`, appletOfApp(listing['appId'], call), { ...before, ...listing });
    return { ...listing, status: status === Submitted ? Submitted : (before?.['status'] ?? Preparing) };
  },
};

export const publishing: Record<string, Resource> = {
  appletportals: channelRecord('AppletPortal', 'applets', 'publishing-portal', {
    relations: {
      webLayoutTemplate: one('layouttemplates', 'webLayoutTemplateId'),
      appLayoutTemplate: one('layouttemplates', 'appLayoutTemplateId'),
    },
  }),
  appletdomains: channelRecord('AppletDomain', 'applets', 'publishing-domain', {
    ...layout,
    prepare(record, call, before) {
      const { domain } = record;
      refuseTaken(`domain "${String(domain)}"`, appletDomain(domain, call), { ...before, ...record });
      return record;
    },
  }),
  appletqrcodes: channelRecord('AppletQRCode', 'applets', 'publishing-qr', layout),
  appletfacebook: channelRecord('AppletFacebook', 'applets', 'publishing-facebook', layout),
  appletios: channelRecord('AppletIOS', 'applets', 'publishing-ios', listing),
  appletandroid: channelRecord('AppletAndroid', 'applets', 'publishing-android', listing),

  appletobjectportals: channelRecord('AppletObjectPortal', 'appletobjects', 'publishing-portal'),
  appletobjectdomains: channelRecord('AppletObjectDomain', 'appletobjects', 'publishing-domain'),
  appletobjectqrcodes: channelRecord('AppletObjectQRCode', 'appletobjects', 'publishing-qr'),
  appletobjectfacebook: channelRecord('AppletObjectFacebook', 'appletobjects', 'publishing-facebook'),
  appletobjectios: channelRecord('AppletObjectIOS', 'appletobjects', 'publishing-ios'),
  appletobjectandroid: channelRecord('AppletObjectAndroid', 'appletobjects', 'publishing-android'),
};
