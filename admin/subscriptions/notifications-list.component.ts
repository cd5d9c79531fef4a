/*
 * Lists the messages of the active member through the shared recordList, which is given the
 * member's guid as its key, the service as its store and the fields to name and sort by. The guid
 * is read from the signed-in user, so the list follows a change of active membership.
 */
import { DatePipe } from '@angular/common';
import { Component, inject, ViewEncapsulation } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AuthService } from '@velko/core/auth/auth.service';
import { ListFrameComponent } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import { recordList } from '@velko/core/lists/record-list';
import type { SubscriptionMemberMessage } from '@velko/records/subscription-member-message';
import { SubscriptionMemberMessageService } from './subscription-member-message.service';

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

  /**
   * Without an active subscription the key is undefined, and no request is made. The inject call
   * works as an argument because field initialisers run in an injection context.
   */
  protected readonly messages = recordList(
    () => this.auth.user()?.subscriptionMember?.subscriptionMemberGuid,
    inject(SubscriptionMemberMessageService),
    {
      by: 'subject',
      newestBy: 'sentDate',
      question: 'notifications-list.component.html.Do you want to delete this notification?',
      deleted: 'notifications-list.component.ts.The notification has been deleted',
      can: () => true, // they are the member's own
    },
  );

  /** Of the plug-in that it concerns. */
  protected iconOf({ plugin }: SubscriptionMemberMessage): string {
    // A message without a plug-in gets the bell. One with a plug-in gets that plug-in's icon, or
    // an empty string when the icon is missing, not the bell.
    return plugin ? (plugin.plugin?.icon ?? '') : 'fa-bell-o';
  }
}
