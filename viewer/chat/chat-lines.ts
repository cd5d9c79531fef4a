import {
  type AppletObjectChatMessageFile,
  type AppletObjectChatUser,
  type ChatSocketMessage,
  isPresence,
} from '@velko/records/applet-object-chat';
import { keyOf } from './frames';

/** One entry of the timeline as it is shown. */
interface ChatLine {
  readonly key: string;
  readonly name: string;
  /** The bot has a sign instead. */
  readonly initials?: string;
  readonly text: string;
  /** Who came or went: `text` is a translation key with that name in it. */
  readonly userName?: string;
  readonly files: readonly AppletObjectChatMessageFile[];
  readonly createdDate: string;
  readonly isOwn: boolean;
  /** The same person goes on: the name stands above already. */
  readonly follows: boolean;
}
const BOT = 'VelkoBot';
const PAUSE_MS = 5 * 60_000;
const NOTICES = {
  connected: 'chat-content.component.ts.{{userName}} has connected',
  disconnected: 'chat-content.component.ts.{{userName}} has been disconnected',
};

/** Entries as lines, in their order, as one of the participants sees them. */
export function toLines(
  entries: readonly ChatSocketMessage[],
  users: readonly AppletObjectChatUser[],
  chatUser: AppletObjectChatUser | null,
): ChatLine[] {
  const byId = new Map<number | string, AppletObjectChatUser>();
  for (const user of users) {
    byId.set(user.appletObjectChatUserId, user).set(user.appletObjectChatUserGuid, user);
  }
  return entries.map((entry, index) => {
    const { createdDate } = entry;
    const common = { key: keyOf(entry), createdDate, follows: follows(entry, entries[index - 1]) };
    if (isPresence(entry)) {
      const userName = byId.get(entry.userId)?.name ?? BOT;
      return { ...common, name: BOT, text: NOTICES[entry.message], userName, files: [], isOwn: false };
    }
    const name = byId.get(entry.appletObjectChatUserId)?.name;
    return {
      ...common,
      name: name ?? BOT,
      initials: name && initialsOf(name),
      text: entry.message ?? '',
      files: entry.files ?? [],
      isOwn: entry.appletObjectChatUserId === chatUser?.appletObjectChatUserId,
    };
  });
}

function follows(entry: ChatSocketMessage, before: ChatSocketMessage | undefined): boolean {
  if (!before || Date.parse(entry.createdDate) - Date.parse(before.createdDate) > PAUSE_MS) return false;
  if (isPresence(entry) || isPresence(before)) return isPresence(entry) && isPresence(before);
  return entry.appletObjectChatUserId === before.appletObjectChatUserId;
}

/** The first letters of a name's first two words. */
function initialsOf(name: string): string {
  const words = name.split(' ').slice(0, 2);
  return words.map((word) => [...word][0] ?? '').join('');
}
