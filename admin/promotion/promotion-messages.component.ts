import { DatePipe } from '@angular/common';
import { Component, computed, inject, ViewEncapsulation } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { ListFrameComponent } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import { recordList } from '@velko/core/lists/record-list';
import { channelKinds } from '@velko/records/message-channel';
import { AppletMessageService } from './applet-message.service';
import { promotionPlugin } from './promotion-plugin';

/** What an applet has told over its apps, or on social media. */
@Component({
  selector: 'promotion-messages',
  imports: [DatePipe, ListFrameComponent, ListItemComponent, RouterLink, TranslatePipe],
  templateUrl: './promotion-messages.component.html',
  styleUrl: './channels.css',
  encapsulation: ViewEncapsulation.None,
})
export class PromotionMessagesComponent {
  private readonly service = inject(AppletMessageService);
  protected readonly area = inject(AppletArea);
  private readonly plugin = promotionPlugin();

  protected readonly kinds = channelKinds;
  protected readonly url = computed(() => `${this.area.url()}/messages`);
  protected readonly messages = recordList(
    this.plugin.scope,
    { getAll: (scope) => this.service.getMessages(scope), delete: (message) => this.service.delete(message) },
    {
      by: 'subject',
      newestBy: 'createdDate',
      url: this.url,
      question: 'promotion-messages.component.html.Do you want to delete this message?',
      deleted: 'applet-detail.component.ts.The message has been deleted',
    },
  );
}
