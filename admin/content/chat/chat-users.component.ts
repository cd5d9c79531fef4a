import { DatePipe } from '@angular/common';
import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { DeletionService } from '@velko/core/lists/deletion.service';
import { ListFrameComponent } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import { wholeList } from '@velko/core/lists/whole-list';
import type { AppletObjectChat, AppletObjectChatUser } from '@velko/records/applet-object-chat';
import { AppletObjectChatService } from './applet-object-chat.service';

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
          [canDelete]="area.hasPermission('delete')"
          (delete)="onDeleteUser(user)"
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
  private readonly deletions = inject(DeletionService);
  private readonly service = inject(AppletObjectChatService);
  protected readonly area = inject(AppletArea);

  readonly chat = input.required<AppletObjectChat>();

  protected readonly users = wholeList(
    () => this.chat().appletObjectChatGuid,
    (guid) => this.service.getUsers(guid),
    { by: 'name' },
  );

  protected async onDeleteUser({ appletObjectChatUserGuid }: AppletObjectChatUser): Promise<void> {
    await this.deletions.delete({
      question: 'chat-detail.component.html.Do you want to delete this chat-user?',
      success: 'chat-detail.component.ts.The user has been deleted',
      request: () => this.service.deleteUser(appletObjectChatUserGuid),
      list: this.users,
    });
  }
}
