import { DatePipe } from '@angular/common';
import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ListFrameComponent } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import { recordList } from '@velko/core/lists/record-list';
import type { AppletObjectChat } from '@velko/records/applet-object-chat';
import { AppletObjectChatUserService } from './applet-object-chat-user.service';

/** Those who take part in a channel. They join by themselves. */
@Component({
  selector: 'chat-users',
  imports: [DatePipe, ListFrameComponent, ListItemComponent, TranslatePipe],
  template: `
    <list-frame
      fetchingText="chat-detail.component.html.Fetching chat-users"
      emptyText="chat-detail.component.html.No chat-users found"
      [of]="users"
    >
      @for (user of users.shown(); track user.appletObjectChatUserGuid) {
        <list-item
          icon="fa-user"
          deleteText="chat-detail.component.html.Delete"
          [name]="user.name"
          [logo]="user.subscriptionMember?.picture"
          [record]="user"
        >
          @if (users.viewMode() === 'rows') {
            {{ 'chat-detail.component.html.Created' | translate }}: {{ user.createdDate | date: 'shortDate' }}
          }
        </list-item>
      }
    </list-frame>
  `,
})
export class ChatUsersComponent {
  readonly chat = input.required<AppletObjectChat>();

  protected readonly users = recordList(() => this.chat().appletObjectChatGuid, inject(AppletObjectChatUserService), {
    by: 'name',
    includes: 'SubscriptionMember',
    question: 'chat-detail.component.html.Do you want to delete this chat-user?',
    deleted: 'chat-detail.component.ts.The user has been deleted',
  });
}
