import { DatePipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { ListFrameComponent } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import { recordList } from '@velko/core/lists/record-list';
import { AppletObjectChatService } from './applet-object-chat.service';

/** The chat channels of an applet. */
@Component({
  selector: 'chats-list',
  imports: [DatePipe, ListFrameComponent, ListItemComponent, RouterLink, TranslatePipe],
  templateUrl: './chats-list.component.html',
})
export class ChatsListComponent {
  protected readonly area = inject(AppletArea);

  protected readonly chats = recordList(() => this.area.applet().appletGuid, inject(AppletObjectChatService), {
    by: 'name',
    url: this.area.url,
    firstTab: 'properties',
    question: 'chats-list.component.html.Do you want to delete this chat-channel?',
    deleted: 'chat.component.ts.The chat has been deleted',
  });
}
