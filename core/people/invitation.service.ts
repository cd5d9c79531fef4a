import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import type { Access } from '@velko/records/user';
import { AuthService } from '../auth/auth.service';
import { NotificationService } from '../notifications/notification.service';

/** Sends invitations, and says to whom. */
@Injectable({ providedIn: 'root' })
export class InvitationService {
  private readonly auth = inject(AuthService);
  private readonly notifications = inject(NotificationService);
  private readonly translate = inject(TranslateService);

  /** The record as it is once the invitation has been sent; undefined if that has failed. */
  async send<T extends Access>(access: T, invitation: Promise<Access>): Promise<T | undefined> {
    const text = this.translate.instant('people.component.ts.An invitation has been sent to') as string;
    if (!(await this.notifications.report(invitation, `${text} ${access.user?.email ?? ''}`))) return undefined;
    const { invitationDate } = await invitation;
    return { ...access, invitationDate, invitor: this.auth.user() };
  }
}
