import { inject, Injectable } from '@angular/core';
import { address } from '@velko/core/api/address';
import { ApiService } from '@velko/core/api/api.service';
import { AuthService } from '@velko/core/auth/auth.service';
import { NotificationService } from '@velko/core/notifications/notification.service';
import type { SubscriptionMemberMessage } from '@velko/records/subscription-member-message';

/** What the backend has told the active member. The top bar shows how much of it is unread. */
@Injectable({ providedIn: 'root' })
export class MemberMessagesService {
  private readonly api = inject(ApiService);
  private readonly auth = inject(AuthService);
  private readonly notifications = inject(NotificationService);

  async getMessages(subscriptionMemberGuid: string): Promise<SubscriptionMemberMessage[]> {
    const path = address`api/subscriptionmembermessages/${subscriptionMemberGuid}`;
    const messages = await this.api.get<SubscriptionMemberMessage[]>(path + '?includes=Plugin,Plugin.Plugin');
    this.countUnread(() => messages.filter(({ readDate }) => !readDate).length);
    return messages;
  }
  /** To be read: from then on it counts as read. */
  async openMessage(guid: string): Promise<SubscriptionMemberMessage> {
    const message = await this.api.get<SubscriptionMemberMessage>(
      address`api/subscriptionmembermessages/details/${guid}`,
    );
    if (!message.readDate) void this.markRead(message);
    return message;
  }
  deleteMessage(guid: string): Promise<void> {
    return this.api.delete(address`api/subscriptionmembermessages/${guid}`);
  }

  private async markRead(message: SubscriptionMemberMessage): Promise<void> {
    const path = address`api/subscriptionmembermessages/${message.subscriptionMemberMessageGuid}`;
    this.countUnread((count) => count - 1);
    try {
      await this.api.put(path, { ...message, readDate: new Date().toISOString() });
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
