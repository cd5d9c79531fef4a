import type { AppletObject } from './applet-object';
import type { LayoutTemplate } from './layout-template';
import type { AppletPlugin, Rights } from './plugin';
import type { Subscription } from './user';

/** The ways in which an applet is shown; each picks its own layout template. */
export type PublishingChannel = 'web-portal' | 'app-portal' | 'domain' | 'qr-code' | 'facebook' | 'ios' | 'android';

interface ChannelRecord {
  layoutTemplate?: LayoutTemplate | null;
}
export interface AppletDomain extends ChannelRecord {
  /** The host name under which the applet answers. */
  domain: string;
}
interface AppletPortal {
  webLayoutTemplate?: LayoutTemplate | null;
  appLayoutTemplate?: LayoutTemplate | null;
}

/** A version is an applet of its own; the main applet and all its versions carry the same list of them. */
interface AppletVersion {
  appletId: number;
  mainAppletId: number;
  applet?: Applet;
  mainApplet?: Applet;
}

export interface AppletSEO {
  appletSEOId: number;
  appletSEOGuid: string;
  appletId: number;
  title?: string | null;
  description?: string | null;
  googleSiteVerificationCode?: string | null;
}

/** A small app, made of objects. Related records are there when they were asked for. */
export interface Applet {
  appletId: number;
  appletGuid: string;
  subscriptionId: number;
  name: string;
  url: string;
  createdDate: string;
  /** A culture ("sv-SE"), or a flag's code from older applets. */
  language?: string | null;
  description?: string | null;
  aboutText?: string | null;
  tags?: string | null;
  icon?: string | null;
  logotype?: string | null;
  coverImagePortrait?: string | null;
  coverImagePortraitThumbnail?: string | null;
  coverImageLandscape?: string | null;
  coverImageLandscapeThumbnail?: string | null;
  primaryColor?: string | null;
  primaryTextColor?: string | null;
  secondaryColor?: string | null;
  secondaryTextColor?: string | null;
  linkColor?: string | null;
  linkTextColor?: string | null;
  /** The applet's own style rules. */
  css?: string | null;
  /** How objects come in and go out: two animation classes, joined by ";". */
  animation?: string | null;
  startAppletObjectId?: number | string | null;
  startObject?: AppletObject | null;
  versions?: AppletVersion[];
  subscription?: Subscription;
  plugins?: AppletPlugin[];
  /** The signed-in member's rights, as the admin reads them, and as the app does. */
  permissions?: Rights[];
  adminPermissions?: Rights[];
  portal?: AppletPortal | null;
  domain?: AppletDomain | null;
  qrCode?: ChannelRecord | null;
  facebook?: ChannelRecord | null;
  ios?: ChannelRecord | null;
  android?: ChannelRecord | null;
  seo?: AppletSEO | null;
  followersCount?: number;
  numberOfViews?: number;
  allowAnonymousAccess?: boolean;
  allowMissingPermissionsList?: boolean;
  /** The channel that the app loaded it for; never sent. */
  publishingChannel?: PublishingChannel;
}
