import { type Call, one, Refusal, type Resource } from '../engine/resource.ts';
import type { Json } from '../engine/store.ts';
import { asPart, ofPlugin } from './rights.ts';

/** Where an applet's pages are published: the records that say so, and the field that does. */
const objectChannels: Readonly<Record<string, readonly [resource: string, field: string]>> = {
  'web-portal': ['appletobjectportals', 'publishOnWeb'],
  'app-portal': ['appletobjectportals', 'publishInApp'],
  domain: ['appletobjectdomains', 'isPublished'],
  'qr-code': ['appletobjectqrcodes', 'isPublished'],
  facebook: ['appletobjectfacebook', 'isPublished'],
  ios: ['appletobjectios', 'isPublished'],
  android: ['appletobjectandroid', 'isPublished'],
};

/** Whether a page is open to readers now, on the channel that they come by. */
export function isObjectPublished(object: Json, { api, query }: Call): boolean {
  const channel = query['publishingChannel'] ?? '';
  if (!channel || channel === 'null') return true; // the admin shows what is not published yet
  const now = new Date().toISOString();
  const [resource, field] = objectChannels[channel] ?? [];
  const [record] = resource ? api.where(resource, 'appletObjectId', object['appletObjectId']) : [];
  return (
    object['isPublished'] !== false &&
    String(object['publishStartDate'] ?? '') <= now &&
    (!object['publishEndDate'] || String(object['publishEndDate']) >= now) &&
    record?.[field!] !== false // a page without a record has never been taken away from there
  );
}

const portalOf = (applet: Json, { api }: Call) => api.where('appletportals', 'appletId', applet['appletId'])[0];
const portalField = ({ query }: Call) =>
  ({ 'web-portal': 'publishOnWeb', 'app-portal': 'publishInApp' })[query['publishingChannel'] ?? ''];

/** Whether an applet opens on the channel that a reader comes by. */
export function isAppletPublished(applet: Json, call: Call): boolean {
  const field = portalField(call);
  // An applet without a portal record has never been taken from the portal.
  return !field || portalOf(applet, call)?.[field] !== false;
}
/** Whether the portal's front page names it. */
export const isAppletListed = (applet: Json, call: Call): boolean =>
  portalOf(applet, call)?.[portalField(call) ?? 'publishOnWeb'] === true;

/** A record of which each applet or object has one at most. It is governed by the channel's own plug-in. */
const channelRecord = (record: string, parent: string, plugin: string, more: Partial<Resource> = {}): Resource => ({
  record,
  parent,
  isSingle: true,
  guard: asPart(ofPlugin(plugin)),
  ...more,
});
const layout = { relations: { layoutTemplate: one('layouttemplates') } };

/** The states of a store listing that a member brings about. The others are the store's answer. */
const PREPARING = 1;
const SUBMITTED = 2;
const listing: Partial<Resource> = {
  ...layout,
  prepare({ status, downloadUrl: _ours, ...listing }, _call, before) {
    return { ...listing, status: status === SUBMITTED ? SUBMITTED : (before?.['status'] ?? PREPARING) };
  },
};

/** The applet that an app from a store was made of. */
export const appletOfApp = (appId: unknown, { api }: Call): Json | undefined =>
  appId ? [...api.where('appletandroid', 'appId', appId), ...api.where('appletios', 'appId', appId)][0] : undefined;

export const publishing: Record<string, Resource> = {
  appletportals: channelRecord('AppletPortal', 'applets', 'publishing-portal', {
    relations: {
      webLayoutTemplate: one('layouttemplates', 'webLayoutTemplateId'),
      appLayoutTemplate: one('layouttemplates', 'appLayoutTemplateId'),
    },
  }),
  appletdomains: channelRecord('AppletDomain', 'applets', 'publishing-domain', {
    ...layout,
    prepare(record, { api }, before) {
      const { domain, appletId } = { ...before, ...record };
      const isTaken =
        domain && api.where('appletdomains', 'domain', domain).some((each) => each['appletId'] !== appletId);
      if (isTaken) throw new Refusal(409, `Another applet has the domain "${String(domain)}"`);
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
