import { Component, DestroyRef, inject, input, type OnInit } from '@angular/core';
import { Router } from '@angular/router';
import { ApiFailure } from '@velko/core/api/api-failure';
import { AuthService } from '@velko/core/auth/auth.service';
import { DialogService } from '@velko/core/dialogs/dialog.service';
import { NotificationService } from '@velko/core/notifications/notification.service';
import { SubscriptionMemberService } from '@velko/core/users/subscription-member.service';

/** Time to read why it has failed. */
const FAILED_MS = 3000;

/** What the services say when there is nothing left to accept, and what it means for the person. */
const OBSTACLES = [
  {
    answer: 'already been accepted',
    title: 'subscription-member-accept-invitation.component.ts.The invitation has already been accepted',
  },
  {
    answer: 'already exists in subscription',
    title:
      'subscription-member-accept-invitation.component.ts.The current user is already a member of this subscription',
  },
];

/**
 * The link in an invitation's letter leads here. Whoever opens it is asked first: a link alone must not make anybody a
 * member of a stranger's subscription.
 */
@Component({ selector: 'subscription-member-accept-invitation', template: '' })
export class SubscriptionMemberAcceptInvitationComponent implements OnInit {
  private readonly auth = inject(AuthService);
  private readonly dialogs = inject(DialogService);
  private readonly notifications = inject(NotificationService);
  private readonly router = inject(Router);
  private readonly screen = inject(DestroyRef);
  private readonly service = inject(SubscriptionMemberService);

  /** From the address. */
  readonly subscriptionMemberGuid = input('');

  ngOnInit(): void {
    void this.ask();
  }

  private async ask(): Promise<void> {
    const { name, email } = this.auth.person();
    const answer = await this.dialogs.confirm({
      title:
        'subscription-member-accept-invitation.component.ts.You will accept this invitation using the account {{userName}}. Do you want to continue?',
      values: { userName: `${name} (${email})` },
      icon: 'fa-envelope-open-o',
      tone: 'info',
      confirmText: 'subscription-member-accept-invitation.component.ts.Continue',
    });
    if (answer) await this.confirm();
    this.goToStart();
  }

  private async confirm(): Promise<void> {
    try {
      await this.service.acceptMemberInvitation(this.subscriptionMemberGuid());
      await this.tell('subscription-member-accept-invitation.component.ts.The invitation was successfully accepted');
    } catch (failure) {
      const text = failure instanceof ApiFailure && failure.status === 400 ? JSON.stringify(failure.body) : '';
      const obstacle = OBSTACLES.find(({ answer }) => text.includes(answer));
      if (obstacle) {
        await this.tell(obstacle.title, true);
        return;
      }
      this.notifications.toastrError(failure);
      await new Promise((resolve) => setTimeout(resolve, FAILED_MS));
    }
  }
  private async tell(title: string, isWarning = false): Promise<void> {
    const icon = isWarning ? undefined : 'fa-envelope-open-o';
    await this.dialogs.confirm({ title, icon, tone: isWarning ? 'warning' : 'info', isMessage: true });
  }

  /** Reads anew who the person is, now perhaps with a first membership. Whoever has left is not called back. */
  private goToStart(): void {
    if (!this.screen.destroyed) void this.router.navigate(['subscription-authorize'], { replaceUrl: true });
  }
}
