import { inject, Injectable } from '@angular/core';
import { RecordClient } from '@velko/core/api/record-client';
import { AuthService } from '@velko/core/auth/auth.service';
import { NotificationService } from '@velko/core/notifications/notification.service';
import type { SubscriptionMemberMessage } from '@velko/records/subscription-member-message';

/** The client of what the backend has told the active member. The top bar shows how much of it is unread. */
@Injectable({ providedIn: 'root' })
export class SubscriptionMemberMessageService extends RecordClient<
  SubscriptionMemberMessage,
  'subscriptionMemberMessageGuid'
> {
  private readonly auth = inject(AuthService);
  private readonly notifications = inject(NotificationService);

  constructor() {
    super({
      api: 'backend',
      path: 'api/subscriptionmembermessages',
      guid: 'subscriptionMemberMessageGuid',
      write: (message) => message,
    });
  }

  override async getAll(subscriptionMemberGuid: string): Promise<SubscriptionMemberMessage[]> {
    const messages = await super.getAll(subscriptionMemberGuid, 'Plugin,Plugin.Plugin');
    this.countUnread(() => messages.filter(({ readDate }) => !readDate).length);
    return messages;
  }
  /** To be read: from then on it counts as read. */
  async openMessage(guid: string): Promise<SubscriptionMemberMessage> {
    const message = await this.get(guid);
    if (!message.readDate) void this.markRead(message);
    return message;
  }

  private async markRead(message: SubscriptionMemberMessage): Promise<void> {
    this.countUnread((count) => count - 1);
    try {
      await this.put({ ...message, readDate: new Date().toISOString() });
    } catch (failure) {
      this.countUnread((count) => count + 1);
      this.notifications.toastrError(failure);
    }
  }
  private countUnread(change: (count: number) => number): void {
    this.auth.user.update((user) => {
      const member = user?.subscriptionMember;
      if (!member) return user;
      const numberOfUnreadMessages = Math.max(0, change(member.numberOfUnreadMessages ?? 0));
      return { ...user, subscriptionMember: { ...member, numberOfUnreadMessages } };
    });
  }
}
