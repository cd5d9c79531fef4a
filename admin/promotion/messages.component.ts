import { DatePipe } from '@angular/common';
import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DialogService } from '@velko/core/dialogs/dialog.service';
import { ListFrameComponent } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import { recordList } from '@velko/core/lists/record-list';
import type { Applet } from '@velko/records/applet';
import type { AppletMessage } from '@velko/records/message-channel';
import { AppletMessageService } from './applet-message.service';
import { MessageDetailComponent } from './message-detail.component';
import { newMessage } from './message-values';

/** All messages of an applet, whatever channel they go to; each opens in a dialog. No page of the admin shows them yet. */
@Component({
  selector: 'messages',
  imports: [DatePipe, ListFrameComponent, ListItemComponent, TranslatePipe],
  template: `
    <list-frame
      newText="promotion-messages.component.html.New message"
      fetchingText="promotion-messages.component.html.Fetching messages"
      emptyText="promotion-messages.component.html.No messages found"
      [hasSearch]="false"
      [views]="['rows']"
      [of]="messages"
      (create)="onNewMessage()"
    >
      @for (message of messages.shown(); track message.appletMessageGuid) {
        <list-item
          icon="fa-commenting-o"
          deleteText="promotion-messages.component.html.Delete"
          [name]="message.subject"
          [isButton]="true"
          [record]="message"
          (open)="onSelectMessage(message)"
        >
          {{ 'promotion-messages.component.html.Scheduled' | translate }}: {{ message.sendDate | date: 'short' }}
        </list-item>
      }
    </list-frame>
  `,
})
export class MessagesComponent {
  private readonly dialogs = inject(DialogService);
  private readonly service = inject(AppletMessageService);

  readonly applet = input.required<Applet>();

  protected readonly messages = recordList(
    () => this.applet().appletGuid,
    {
      getAll: (appletGuid) => this.service.getMessages({ appletGuid }),
      delete: (message) => this.service.delete(message),
    },
    {
      by: 'subject',
      isOrdered: true,
      question: 'promotion-messages.component.html.Do you want to delete this message?',
      deleted: 'applet-detail.component.ts.The message has been deleted',
      can: () => true,
    },
  );

  protected async onNewMessage(): Promise<void> {
    const created = await this.open(newMessage());
    if (created) this.messages.value.update((all) => [...all, created]);
  }
  protected async onSelectMessage(message: AppletMessage): Promise<void> {
    const saved = await this.open(message);
    if (!saved) return;
    this.messages.value.update((all) =>
      all.map((each) => (each.appletMessageId === message.appletMessageId ? saved : each)),
    );
  }

  /** The message as it was saved; nothing when it wasn't. */
  private open(message: AppletMessage): Promise<AppletMessage | undefined> {
    return this.dialogs.open<AppletMessage, MessageDetailComponent>(MessageDetailComponent, (dialog) => {
      dialog.applet.set(this.applet());
      dialog.message.set(message);
    });
  }
}
