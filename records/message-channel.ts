/** The kinds of channel that an applet can be connected to. */
export const MessageChannelType = {
  PortalApp: 1,
  FacebookUser: 3,
  Twitter: 4,
  GooglePlusUser: 5,
  LinkedInUser: 6,
  FacebookPage: 7,
  FacebookGroup: 8,
  GooglePlusPage: 9,
  LinkedInPage: 10,
  IOSApp: 11,
  AndroidApp: 12,
} as const;

/** What each of the two promotion plug-ins works with, as its settings name it in "channelTypes". */
export type ChannelGroup = 'apps' | 'socialmedia';

interface ChannelKind {
  readonly group: ChannelGroup;
  /** A glyph's class. The portal's app has the product's own picture. */
  readonly icon?: string;
  readonly color?: string;
  /** The app is there only with this plug-in. */
  readonly plugin?: string;
}
const social = (icon: string, color: string): ChannelKind => ({ group: 'socialmedia', icon, color });
const facebook = social('fa-facebook', '#1877f2');
const googlePlus = social('fa-google-plus', '#c53929');
const linkedIn = social('fa-linkedin', '#0a66c2');

/** By type. */
export const channelKinds: Readonly<Record<number, ChannelKind>> = {
  [MessageChannelType.PortalApp]: { group: 'apps', plugin: 'publishing-portal' },
  [MessageChannelType.FacebookUser]: facebook,
  [MessageChannelType.Twitter]: social('fa-twitter', '#1478b8'),
  [MessageChannelType.GooglePlusUser]: googlePlus,
  [MessageChannelType.LinkedInUser]: linkedIn,
  [MessageChannelType.FacebookPage]: facebook,
  [MessageChannelType.FacebookGroup]: facebook,
  [MessageChannelType.GooglePlusPage]: googlePlus,
  [MessageChannelType.LinkedInPage]: linkedIn,
  [MessageChannelType.IOSApp]: { group: 'apps', icon: 'fa-apple', plugin: 'publishing-ios' },
  [MessageChannelType.AndroidApp]: { group: 'apps', icon: 'fa-android', plugin: 'publishing-android' },
};

/** The group that a promotion plug-in's settings name; the apps, where they can't be read. */
export function channelGroupOf(settings: string | null | undefined): ChannelGroup {
  try {
    const named = (JSON.parse(settings || '{}') as { channelTypes?: unknown } | null)?.channelTypes;
    return named === 'socialmedia' ? named : 'apps';
  } catch {
    return 'apps';
  }
}
/** The types of a group, as lists are asked for them: "1,11,12". */
export const channelTypesOf = (group: ChannelGroup): string =>
  Object.keys(channelKinds)
    .filter((type) => channelKinds[Number(type)]!.group === group)
    .join();

/** A kind of channel, as the backend offers it. */
export interface MessageChannel {
  messageChannelId: number;
  channelType: number;
  name: string;
}

/** A connection of an applet to one of its apps, or to a social account, page or group. */
export interface AppletMessageChannel {
  appletMessageChannelId: number;
  appletMessageChannelGuid: string;
  appletId: number;
  messageChannelId: number;
  messageChannel?: MessageChannel;
  name: string;
  createdDate: string;
}

/** What is told about an applet over one connection. */
export interface AppletMessage {
  appletMessageId: number;
  appletMessageGuid: string;
  appletId?: number;
  appletMessageChannelId?: number;
  subject: string;
  content: string;
  /** When it is to be sent. */
  sendDate: string | null;
  sentDate?: string | null;
  createdDate: string;
  /** The object that it points to. */
  appletObjectId?: number | null;
  appletMessageChannel?: AppletMessageChannel | null;
}
