import { Injectable } from '@angular/core';
import { isPerhapsMade } from '@velko/core/api/api-failure';
import { NotificationService } from '@velko/core/notifications/notification.service';

/** Leads from a new record that may have been stored to where it would stand. What was typed stays here. */
@Injectable()
export class AdminNotifications extends NotificationService {
  private readonly look = {
    text: 'admin-notifications.service.ts.Look',
    choose: () => void open(location.href.replace(/\/create\b.*/, '')),
  };

  override toastrError(...[failure, answers, by]: Parameters<NotificationService['toastrError']>): void {
    super.toastrError(failure, isPerhapsMade(failure) ? [this.look] : answers, by);
  }
}
