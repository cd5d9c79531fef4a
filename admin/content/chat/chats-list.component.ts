import { DatePipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { Router, RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { DeletionService } from '@velko/core/lists/deletion.service';
import { ListFrameComponent } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import { wholeList } from '@velko/core/lists/whole-list';
import type { AppletObjectChat } from '@velko/records/applet-object-chat';
import { AppletObjectChatService } from './applet-object-chat.service';

/** The chat channels of an applet. */
@Component({
  selector: 'chats-list',
  imports: [DatePipe, ListFrameComponent, ListItemComponent, RouterLink, TranslatePipe],
  templateUrl: './chats-list.component.html',
})
export class ChatsListComponent {
  private readonly deletions = inject(DeletionService);
  private readonly router = inject(Router);
  private readonly service = inject(AppletObjectChatService);
  protected readonly area = inject(AppletArea);

  protected readonly chats = wholeList(
    () => this.area.applet().appletGuid,
    (guid) => this.service.getChats(guid),
    { by: 'name' },
  );

  protected async onCreate(): Promise<void> {
    await this.router.navigate([this.area.url(), 'create', 'properties']);
  }
  protected async onDeleteChat({ appletObjectChatGuid }: AppletObjectChat): Promise<void> {
    await this.deletions.delete({
      question: 'chats-list.component.html.Do you want to delete this chat-channel?',
      success: 'chat.component.ts.The chat has been deleted',
      request: () => this.service.deleteChat(appletObjectChatGuid),
      list: this.chats,
    });
  }
}
