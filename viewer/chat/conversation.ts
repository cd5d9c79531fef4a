import { DestroyRef, inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { query } from '@velko/core/api/address';
import { ENVIRONMENT } from '@velko/core/environment/environment';
import { NotificationService } from '@velko/core/notifications/notification.service';
import { localStore } from '@velko/core/storage/browser-store';
import {
  type AppletObjectChat,
  type AppletObjectChatMessage,
  type AppletObjectChatMessageFile,
  type AppletObjectChatUser,
  type ChatSocketMessage,
  isPresence,
  OPEN_CHAT,
} from '@velko/records/applet-object-chat';
import { concatMap, delay, EMPTY, from, interval, type Observable, retry, switchMap } from 'rxjs';
import { AppGlobals } from '../session/app-globals';
import { ChatService } from './chat.service';
import { keyOf, readFrame } from './frames';
import { WsService } from './ws.service';

const LONGEST_PAUSE_MS = 10_000;
const CONVERSION_MS = 10_000;
const MAX_READS = 11;
const CLOSED = 'chat-content.component.ts.This chat has been closed, or you have been taken out of it';

/** One of the applet's own people, who takes part as such. */
export interface ChatMember {
  readonly subscriptionMemberId: number;
  readonly subscriptionMemberGuid: string;
  readonly name: string;
}

/** One chat channel, as long as it is shown: who takes part, what was written, and the socket that brings the rest. */
@Injectable()
export class Conversation {
  private readonly service = inject(ChatService);
  private readonly ws = inject(WsService);
  private readonly globals = inject(AppGlobals);
  private readonly notifications = inject(NotificationService);
  private readonly wsEndpoint = inject(ENVIRONMENT).wsEndpoint;
  private readonly destroyRef = inject(DestroyRef);
  private chat!: AppletObjectChat;
  private member?: ChatMember;
  /** Stored while no socket was open: the others get them from the next one. */
  private unsent: AppletObjectChatMessage[] = [];
  /** How often each message with a converting video has been read again. */
  private readonly reads = new Map<string, number>();

  /** As whom this browser takes part. */
  readonly chatUser = signal<AppletObjectChatUser | null>(null);
  readonly users = signal<readonly AppletObjectChatUser[]>([]);
  /** Messages, and who came and went; the oldest first. */
  readonly entries = signal<readonly ChatSocketMessage[]>([]);
  readonly isConnecting = signal(false);
  readonly isLoadingMessages = signal(false);
  /** What was written is known, be it nothing. */
  readonly hasRead = signal(false);

  constructor() {
    toObservable(this.chatUser)
      .pipe(
        switchMap((chatUser) => (chatUser ? this.listen(chatUser) : EMPTY)),
        takeUntilDestroyed(),
      )
      .subscribe();
    interval(CONVERSION_MS)
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.refreshPendingConversionMessages());
  }

  /**
   * Comes back as the member, or as the visitor who joined from this browser before; others look on from outside, where
   * the channel lets them.
   */
  async enter(chat: AppletObjectChat, member?: ChatMember): Promise<void> {
    this.chat = chat;
    this.member = member;
    try {
      const stored = localStore.getItem(this.storageKey);
      if (member || stored) {
        this.isConnecting.set(true);
        const chatUser = member
          ? await this.service.getMemberUser(member.subscriptionMemberGuid, chat.appletObjectChatGuid)
          : await this.service.getUser(stored!);
        if (chatUser) return this.chatUser.set(chatUser);
        this.isConnecting.set(false);
      }
      if (chat.chatType === OPEN_CHAT) await this.read();
    } catch (failure) {
      this.isConnecting.set(false);
      this.notifications.toastrError(failure);
    }
  }

  async join(name: string): Promise<void> {
    const chatUser = await this.service.postUser({
      AppletObjectChatId: this.chat.appletObjectChatId,
      Name: name,
      DeviceId: this.globals.device()?.deviceId ?? null,
      SubscriptionMemberId: this.member?.subscriptionMemberId ?? null,
    });
    if (this.destroyRef.destroyed) return;
    // A browser may be shared by members, and each speaks for themselves.
    if (!this.member) localStore.setItem(this.storageKey, chatUser.appletObjectChatUserGuid);
    this.isConnecting.set(true);
    this.chatUser.set(chatUser);
  }

  async send(text: string, files: readonly AppletObjectChatMessageFile[]): Promise<void> {
    const message = await this.service.postMessage({
      AppletObjectChatId: this.chat.appletObjectChatId,
      AppletObjectChatUserId: this.chatUser()!.appletObjectChatUserId,
      Message: text,
      Files: files,
    });
    this.add([message]);
    if (!this.ws.send(message)) this.unsent.push(message);
  }

  /** By a participant's id or guid. */
  private findUser(id: number | string): AppletObjectChatUser | undefined {
    return this.users().find((user) => user.appletObjectChatUserId === id || user.appletObjectChatUserGuid === id);
  }

  private get storageKey(): string {
    return `chatuser_${this.chat.appletObjectChatGuid}`;
  }

  /** Stays on the channel's socket. One that closes is opened again, after a longer pause each time it fails. */
  private listen({ appletObjectChatUserGuid: userId }: AppletObjectChatUser): Observable<void> {
    const address = this.wsEndpoint + query({ channelId: this.chat.appletObjectChatGuid, userId });
    return this.ws.connect(address).pipe(
      concatMap(async (text, index) => {
        if (index === 0) await this.catchUp();
        await this.receive(text);
      }),
      retry({
        resetOnSuccess: true,
        delay: (_, failures) => from(this.checkIn(userId)).pipe(delay(Math.min(500 * 2 ** failures, LONGEST_PAUSE_MS))),
      }),
    );
  }

  /** Reads only once the socket is there, so that no message falls between the two. */
  private async catchUp(): Promise<void> {
    await this.read();
    this.isConnecting.set(false);
    this.unsent = this.unsent.filter((message) => !this.ws.send(message));
  }

  /** Without a socket the conversation can still be read, unless the person has been taken out of it. */
  private async checkIn(userId: string): Promise<void> {
    try {
      if (!(await this.service.getUser(userId))) {
        this.chatUser.set(null);
        this.notifications.toastrError(CLOSED);
      } else if (this.isConnecting()) await this.read();
    } catch (failure) {
      if (this.isConnecting()) this.notifications.toastrError(failure); // later tries are nobody's business
    }
    this.isConnecting.set(false);
  }

  private async read(): Promise<void> {
    const { appletObjectChatGuid } = this.chat;
    this.isLoadingMessages.set(true);
    try {
      const [messages] = await Promise.all([this.service.getMessages(appletObjectChatGuid), this.readUsers()]);
      this.add(messages);
      this.hasRead.set(true);
    } finally {
      this.isLoadingMessages.set(false);
    }
  }
  private async readUsers(): Promise<void> {
    this.users.set(await this.service.getUsers(this.chat.appletObjectChatGuid));
  }

  private async receive(text: string): Promise<void> {
    const frame = readFrame(text);
    if (!frame) return;
    const sender = isPresence(frame) ? frame.userId : frame.appletObjectChatUserId;
    if (!this.findUser(sender)) await this.readUsers().catch(() => undefined); // the frame counts without a name too
    if (isPresence(frame)) {
      const before = this.entries().findLast((entry) => isPresence(entry) && entry.userId === sender);
      const isNews = before?.message !== frame.message; // not so when a lost socket was opened again
      if (isNews && (frame.message === 'connected' || this.findUser(sender))) this.add([frame]);
      return;
    }
    const isKnown = this.entries().some((entry) => keyOf(entry) === keyOf(frame));
    this.add([frame]);
    if (!isKnown && sender !== this.chatUser()?.appletObjectChatUserId) playSound();
  }

  /** Each entry stands once: a later copy takes the place of the first. */
  private add(arrived: readonly ChatSocketMessage[]): void {
    this.entries.update((entries) => {
      const byKey = new Map([...entries, ...arrived].map((entry) => [keyOf(entry), entry]));
      const inOrder = (a: ChatSocketMessage, b: ChatSocketMessage) =>
        a.createdDate < b.createdDate ? -1 : Number(a.createdDate > b.createdDate);
      return [...byKey.values()].sort(inOrder);
    });
  }

  private refreshPendingConversionMessages(): void {
    for (const entry of this.entries()) {
      if (isPresence(entry) || !entry.files?.some((file) => file.isConverting)) continue;
      const guid = entry.appletObjectChatMessageGuid;
      const reads = this.reads.get(guid) ?? 0;
      if (reads >= MAX_READS) continue;
      this.reads.set(guid, reads + 1);
      this.service.getMessage(guid).then(
        ({ files }) => this.add([{ ...entry, files }]),
        () => undefined, // the next round asks again
      );
    }
  }
}

function playSound(): void {
  // Browsers refuse sounds until the page has been touched.
  new Audio('/assets/chat.wav').play().catch(() => undefined);
}
