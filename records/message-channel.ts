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

/** The types that each promotion plug-in works with, as its settings name them in "channelTypes". */
export const CHANNEL_GROUPS = { apps: [1, 11, 12], socialmedia: [3, 4, 5, 6, 7, 8, 9, 10] } as const;
export type ChannelGroup = keyof typeof CHANNEL_GROUPS;

/** The group that a promotion plug-in's settings name; none for settings that can't be read. */
export function channelGroupOf(settings: string | null | undefined): ChannelGroup | undefined {
  try {
    const named = (JSON.parse(settings || '{}') as { channelTypes?: unknown } | null)?.channelTypes;
    return named === 'apps' || named === 'socialmedia' ? named : undefined;
  } catch {
    return undefined;
  }
}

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
  subject: string;
  content: string;
  /** When it is to be sent. */
  sendDate: string;
  sentDate?: string | null;
  createdDate: string;
  /** The object that it points to. */
  appletObjectId?: number | null;
  appletMessageChannelId?: number | null;
  appletMessageChannel?: AppletMessageChannel | null;
}
