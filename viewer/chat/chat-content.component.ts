import { Component, computed, inject, input } from '@angular/core';
import { address, query } from '@velko/core/api/address';
import { loaded } from '@velko/core/lists/loaded';
import { LoaderComponent } from '@velko/core/lists/loader.component';
import { SafePipe } from '@velko/core/pipes/safe.pipe';
import { WidgetReads } from '@velko/core/widgets/widget-reads';
import type { Applet } from '@velko/records/applet';
import type { AppletObjectChat } from '@velko/records/applet-object-chat';
import { ChatConversationComponent } from './chat-conversation.component';
import type { ChatMember } from './conversation';

/** The live conversation of one chat channel of an applet: the given one, or the one that a name or guid chooses. */
@Component({
  selector: 'chat-content',
  imports: [ChatConversationComponent, LoaderComponent, SafePipe],
  template: `
    @if (chats.isLoading()) {
      <loader class="data-loader" [loaderType]="loaderType()" [text]="loadingText()" />
    }
    <!-- Another channel is another conversation: nothing of the last one remains. -->
    @for (chat of [shownChat()]; track chat?.appletObjectChatGuid) {
      @if (chat) {
        <chat-conversation
          class="chat"
          [attr.style]="style() | safe: 'style'"
          [chat]="chat"
          [member]="member()"
          [showBotMessages]="showBotMessages()"
        />
      }
    }
  `,
})
export class ChatContentComponent {
  private readonly reads = inject(WidgetReads);

  readonly applet = input<Applet>();
  readonly chat = input<AppletObjectChat>();
  /** Is the same participant in every browser; visitors are known by theirs. */
  readonly member = input<ChatMember>();
  readonly chatName = input<string | null>();
  readonly chatGuid = input<string | null>();
  /** Tells who comes and goes. */
  readonly showBotMessages = input(true);
  readonly loaderType = input('circles');
  readonly loadingText = input('chat-content.component.ts.Loading chat');
  readonly style = input<string | null>();

  protected readonly chats = loaded(
    () => {
      const guid = this.applet()?.appletGuid;
      const names = query({ chatName: this.chatName() || undefined });
      return guid && !this.chat() ? address`api/appletobjectchats/${guid}` + names : undefined;
    },
    (path) => this.reads.get<AppletObjectChat[]>(path),
    [],
  );
  /** The channel shown; without a name or guid the applet's first one. */
  readonly shownChat = computed(() => {
    const name = this.chatName();
    const guid = this.chatGuid();
    const isChosen = (chat: AppletObjectChat) =>
      name ? chat.name === name : !guid || chat.appletObjectChatGuid === guid;
    return this.applet() && (this.chat() ?? this.chats.value().find(isChosen));
  });
}
