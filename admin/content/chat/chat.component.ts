import { Component, computed, inject, input } from '@angular/core';
import { ApiService } from '@velko/core/api/api.service';
import { AppletArea } from '@velko/core/applets/applet-area';
import { AuthService } from '@velko/core/auth/auth.service';
import { LoadingStateComponent } from '@velko/core/lists/loading-state.component';
import { breadCrumbs } from '@velko/core/routing/breadcrumbs.service';
import { WidgetReads } from '@velko/core/widgets/widget-reads';
import { ChatContentComponent } from '@velko/viewer/chat/chat-content.component';
import { ChatService } from '@velko/viewer/chat/chat.service';
import { openedChat } from './opened-chat';

/** The live conversation of one channel, in which the member speaks as one of the applet's people. */
@Component({
  selector: 'chat',
  imports: [ChatContentComponent, LoadingStateComponent],
  // Here it is the member who reads, not a visitor.
  providers: [ChatService, { provide: WidgetReads, useExisting: ApiService }],
  template: `
    @if (chat.value(); as shown) {
      <chat-content [applet]="area.applet()" [chat]="shown" [member]="member()" />
    } @else {
      <loading-state text="chat.component.html.Fetching chat-channel" [of]="chat" />
    }
  `,
  styleUrl: './chat.component.css',
})
export class ChatComponent {
  private readonly auth = inject(AuthService);
  protected readonly area = inject(AppletArea);

  /** From the address. */
  readonly guid = input.required<string>();

  protected readonly chat = openedChat(this.guid);
  protected readonly member = computed(() => {
    const user = this.auth.user();
    return user?.subscriptionMember && { ...user.subscriptionMember, name: user.name };
  });

  constructor() {
    breadCrumbs(() => (this.chat.value() ? [{ name: this.chat.value()!.name }] : []));
  }
}
