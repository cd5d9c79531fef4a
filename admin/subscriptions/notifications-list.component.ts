import { DatePipe } from '@angular/common';
import { Component, inject, ViewEncapsulation } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AuthService } from '@velko/core/auth/auth.service';
import { DeletionService } from '@velko/core/lists/deletion.service';
import { ListFrameComponent } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import { wholeList } from '@velko/core/lists/whole-list';
import type { SubscriptionMemberMessage } from '@velko/records/subscription-member-message';
import { MemberMessagesService } from './member-messages.service';

/** The messages to the active member, the newest first. */
@Component({
  selector: 'notifications-list',
  imports: [DatePipe, ListFrameComponent, ListItemComponent, TranslatePipe],
  templateUrl: './notifications-list.component.html',
  styleUrl: './notifications-list.component.css',
  encapsulation: ViewEncapsulation.None,
})
export class NotificationsListComponent {
  private readonly auth = inject(AuthService);
  private readonly deletions = inject(DeletionService);
  private readonly service = inject(MemberMessagesService);

  protected readonly messages = wholeList(
    () => this.auth.user()?.subscriptionMember?.subscriptionMemberGuid,
    (guid) => this.service.getMessages(guid),
    { by: 'subject', newestBy: 'sentDate' },
  );

  /** Of the plug-in that it concerns. */
  protected iconOf({ plugin }: SubscriptionMemberMessage): string {
    return plugin ? (plugin.plugin?.icon ?? '') : 'fa-bell-o';
  }
  protected async onDeleteMessage({ subscriptionMemberMessageGuid }: SubscriptionMemberMessage): Promise<void> {
    await this.deletions.delete({
      question: 'notifications-list.component.html.Do you want to delete this notification?',
      success: 'notifications-list.component.ts.The notification has been deleted',
      request: () => this.service.deleteMessage(subscriptionMemberMessageGuid),
      list: this.messages,
    });
  }
}
