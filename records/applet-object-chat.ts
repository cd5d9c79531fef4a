/** A chat channel of an applet. */
export interface AppletObjectChat {
  appletObjectChatId: number;
  appletObjectChatGuid: string;
  appletId: number;
  name: string;
  chatType: number;
  createdDate: string;
}
/** The only kind in use: what is written there can be read before joining. */
export const OPEN_CHAT = 1;

/** Somebody who has joined a channel, under a name of their choice. */
export interface AppletObjectChatUser {
  appletObjectChatUserId: number;
  appletObjectChatUserGuid: string;
  appletObjectChatId: number;
  name: string;
  createdDate: string;
  subscriptionMember?: { picture?: string | null } | null;
}

export interface AppletObjectChatMessage {
  appletObjectChatMessageGuid: string;
  appletObjectChatId: number;
  /** Who wrote it. */
  appletObjectChatUserId: number;
  message?: string | null;
  createdDate: string;
  files?: AppletObjectChatMessageFile[] | null;
}

export interface AppletObjectChatMessageFile {
  appletObjectChatMessageFileGuid: string;
  fileName: string;
  filePath: string;
  thumbnailPath: string;
  fileType: number;
  /** The server is still making a video ready to play. */
  isConverting?: boolean;
}
/** Files of any other kind are shown as links. */
export const ChatFileType = { Image: 1, Video: 2 } as const;

/** Tells a channel's participants that one of them has come or gone. */
interface ChatPresence {
  message: 'connected' | 'disconnected';
  /** The participant's guid. */
  userId: string;
  createdDate: string;
}
/** What comes over the chat's web socket. */
export type ChatSocketMessage = AppletObjectChatMessage | ChatPresence;

/** A message may say "connected" too: the author's id tells them apart. */
export const isPresence = (frame: ChatSocketMessage): frame is ChatPresence =>
  'userId' in frame && !('appletObjectChatUserId' in frame);
