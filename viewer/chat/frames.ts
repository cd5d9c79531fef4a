import { type ChatSocketMessage, isPresence } from '@velko/records/applet-object-chat';

/** The text of a socket frame as what it tells; nothing for a frame that tells nothing. */
export function readFrame(text: string): ChatSocketMessage | undefined {
  let frame: ChatSocketMessage;
  try {
    frame = { createdDate: new Date().toISOString(), ...JSON.parse(text) };
  } catch {
    return undefined;
  }
  const isSound = isPresence(frame)
    ? frame.message === 'connected' || frame.message === 'disconnected'
    : !!frame.appletObjectChatMessageGuid;
  return isSound ? frame : undefined;
}

/** What makes a frame the same as another: a message may come from the API and over the socket. */
export function keyOf(frame: ChatSocketMessage): string {
  return isPresence(frame)
    ? `${frame.message} ${frame.userId} ${frame.createdDate}`
    : frame.appletObjectChatMessageGuid;
}
