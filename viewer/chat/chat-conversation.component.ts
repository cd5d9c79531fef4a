import { Component, inject, input, type OnInit, signal, ViewEncapsulation } from '@angular/core';
import { form, FormField, FormRoot } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { required } from '@velko/core/forms/required';
import { LoaderComponent } from '@velko/core/lists/loader.component';
import { NotificationService } from '@velko/core/notifications/notification.service';
import type { AppletObjectChat } from '@velko/records/applet-object-chat';
import { ChatComposerComponent } from './chat-composer.component';
import { ChatTimelineComponent } from './chat-timeline.component';
import { type ChatMember, Conversation } from './conversation';
import { WsService } from './ws.service';

/** One channel: a name to join with, then a field to write in, and what has been said. */
@Component({
  selector: 'chat-conversation',
  imports: [ChatComposerComponent, ChatTimelineComponent, FormField, FormRoot, LoaderComponent, TranslatePipe],
  providers: [Conversation, WsService],
  templateUrl: './chat-conversation.component.html',
  styleUrl: './chat-conversation.component.css',
  // Applets' own style rules name these classes, and must win with one class alone.
  encapsulation: ViewEncapsulation.None,
})
export class ChatConversationComponent implements OnInit {
  protected readonly conversation = inject(Conversation);
  private readonly notifications = inject(NotificationService);

  readonly chat = input.required<AppletObjectChat>();
  readonly member = input<ChatMember>();
  readonly showBotMessages = input(true);

  private readonly user = signal({ Name: '' });
  protected readonly userForm = form(this.user, ({ Name }) => required(Name), {
    submission: { action: () => this.saveUser() },
  });
  /** Who has just typed a name wants to write next; who only opened the page may want to read. */
  protected readonly hasJoined = signal(false);

  ngOnInit(): void {
    this.user.set({ Name: this.member()?.name ?? '' });
    void this.conversation.enter(this.chat(), this.member());
  }

  private async saveUser(): Promise<void> {
    if (!(await this.notifications.report(this.conversation.join(this.user().Name), undefined, this))) return;
    this.hasJoined.set(true);
    this.userForm().reset({ Name: '' });
  }
}
