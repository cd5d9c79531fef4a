import { DatePipe } from '@angular/common';
import { Component, computed, inject, ViewEncapsulation } from '@angular/core';
import { Router, RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { DeletionService } from '@velko/core/lists/deletion.service';
import { ListFrameComponent } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import { wholeList } from '@velko/core/lists/whole-list';
import { type AppletMessage, channelKinds } from '@velko/records/message-channel';
import { promotionPlugin } from './promotion-plugin';
import { PromotionService } from './promotion.service';

/** What an applet has told over its apps, or on social media. */
@Component({
  selector: 'promotion-messages',
  imports: [DatePipe, ListFrameComponent, ListItemComponent, RouterLink, TranslatePipe],
  templateUrl: './promotion-messages.component.html',
  styleUrl: './channels.css',
  encapsulation: ViewEncapsulation.None,
})
export class PromotionMessagesComponent {
  private readonly deletion = inject(DeletionService);
  private readonly service = inject(PromotionService);
  protected readonly area = inject(AppletArea);
  protected readonly router = inject(Router);
  private readonly plugin = promotionPlugin();

  protected readonly kinds = channelKinds;
  protected readonly url = computed(() => `${this.area.url()}/messages`);
  protected readonly messages = wholeList(this.plugin.scope, (scope) => this.service.getMessages(scope), {
    by: 'subject',
    newestBy: 'createdDate',
  });

  protected async onDeleteMessage({ appletMessageGuid }: AppletMessage): Promise<void> {
    await this.deletion.delete({
      question: 'promotion-messages.component.html.Do you want to delete this message?',
      success: 'applet-detail.component.ts.The message has been deleted',
      request: () => this.service.deleteMessage(appletMessageGuid),
      list: this.messages,
    });
  }
}
