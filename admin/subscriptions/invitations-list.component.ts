import { DatePipe } from '@angular/common';
import { Component, inject, signal } from '@angular/core';
import type { Routes } from '@angular/router';
import { NgbDropdownItem } from '@ng-bootstrap/ng-bootstrap/dropdown';
import { TranslatePipe } from '@ngx-translate/core';
import { AuthService } from '@velko/core/auth/auth.service';
import { PressOnceDirective } from '@velko/core/forms/press-once.directive';
import { ListFrameComponent } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import { RowMenuComponent } from '@velko/core/lists/row-menu.component';
import { wholeList } from '@velko/core/lists/whole-list';
import { NotificationService } from '@velko/core/notifications/notification.service';
import { sortBy } from '@velko/core/pipes/sort.pipe';
import { SubscriptionMemberService } from '@velko/core/users/subscription-member.service';
import type { SubscriptionMember } from '@velko/records/user';

/** The subscriptions to which the person has been invited, and has not answered yet. */
@Component({
  selector: 'invitations-list',
  imports: [
    DatePipe,
    ListFrameComponent,
    ListItemComponent,
    NgbDropdownItem,
    PressOnceDirective,
    RowMenuComponent,
    TranslatePipe,
  ],
  templateUrl: './invitations-list.component.html',
  styleUrl: './invitations-list.component.css',
})
export class InvitationsListComponent {
  private readonly auth = inject(AuthService);
  private readonly notifications = inject(NotificationService);
  private readonly service = inject(SubscriptionMemberService);

  protected readonly invitations = wholeList(
    () => true,
    () => this.service.getInvitations(),
    { by: 'subscription.billingName', newestBy: 'invitationDate' },
  );
  /** Each is answered once. */
  protected readonly isAnswering = signal(false);

  protected async onAccept(invitation: SubscriptionMember): Promise<void> {
    const success = 'invitations-list.component.ts.The invitation has been accepted';
    await this.answer(this.service.acceptMemberInvitation(invitation.subscriptionMemberGuid), success, invitation);
  }
  protected async onDecline(invitation: SubscriptionMember): Promise<void> {
    const success = 'invitations-list.component.ts.The invitation has been declined';
    await this.answer(this.service.declineInvitation(invitation), success);
  }
  protected async onAcceptAll(): Promise<void> {
    const success = 'invitations-list.component.ts.All invitations have been accepted';
    const [newest] = sortBy(this.invitations.value(), 'invitationDate', 'desc');
    await this.answer(this.service.acceptAllMemberInvitations(), success, newest);
  }

  /** Who has worked in no subscription yet begins in the one that was accepted. */
  private async answer(request: Promise<void>, success: string, accepted?: SubscriptionMember): Promise<void> {
    this.isAnswering.set(true);
    if (await this.notifications.report(request, success)) {
      if (accepted && !this.auth.user()?.subscriptionMember) await this.service.setActiveSubscriptionMember(accepted);
      this.invitations.reload();
    }
    this.isAnswering.set(false);
  }
}

export const invitationsRoutes: Routes = [{ path: '', component: InvitationsListComponent }];
