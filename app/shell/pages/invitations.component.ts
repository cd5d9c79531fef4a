import { DatePipe } from '@angular/common';
import { Component, computed, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AuthService } from '@velko/core/auth/auth.service';
import { PressOnceDirective } from '@velko/core/forms/press-once.directive';
import { loaded } from '@velko/core/lists/loaded';
import { LoadingStateComponent } from '@velko/core/lists/loading-state.component';
import { OutsideTextDirective } from '@velko/core/markup/outside-text.directive';
import { NotificationService } from '@velko/core/notifications/notification.service';
import { SortPipe } from '@velko/core/pipes/sort.pipe';
import { PersonService } from '@velko/core/users/person.service';
import type { AppletUser } from '@velko/records/applet-user';
import { SignInOfferComponent } from './sign-in-offer.component';

/** The invitations to applets that wait for the signed-in person's answer. */
@Component({
  selector: 'invitations',
  imports: [
    DatePipe,
    LoadingStateComponent,
    OutsideTextDirective,
    PressOnceDirective,
    SignInOfferComponent,
    SortPipe,
    TranslatePipe,
  ],
  templateUrl: './invitations.component.html',
  styleUrl: './invitations.component.css',
})
export class InvitationsComponent {
  protected readonly auth = inject(AuthService);
  private readonly notifications = inject(NotificationService);
  private readonly persons = inject(PersonService);

  protected readonly invitations = loaded(
    () => this.auth.currentUser()?.profile.sub,
    () => this.getInvitations(),
  );
  private readonly isSending = signal(false);
  /** An answer is on its way, or the list without what was answered: a second tap must not give another. */
  protected readonly isAnswering = computed(() => this.isSending() || this.invitations.isLoading());

  constructor() {
    // Somebody who has just come back from the sign-in page without signing in is not sent there again.
    const { returnPath } = this.auth;
    if (!this.auth.isLoggedIn() && returnPath.get() !== 'invitations') void this.auth.signIn();
  }

  protected async onAcceptInvitation(invitation: AppletUser): Promise<void> {
    const answer = this.persons.acceptInvitation(invitation);
    await this.onAnswer(answer, 'invitations.component.ts.The invitation has been accepted', 1);
  }
  protected async onDeclineInvitation(invitation: AppletUser): Promise<void> {
    const answer = this.persons.declineInvitation(invitation);
    await this.onAnswer(answer, 'invitations.component.ts.The invitation has been declined', 1);
  }
  protected async onAcceptAllInvitations(): Promise<void> {
    const answer = this.persons.acceptAllInvitations();
    await this.onAnswer(answer, 'invitations.component.ts.All invitations have been accepted', Infinity);
  }

  private async getInvitations(): Promise<AppletUser[]> {
    if (!this.auth.user()) await this.persons.authorize(); // the page was opened at this address
    return this.persons.getInvitations('Applet,Applet.Subscription,Invitor');
  }
  private async onAnswer(answer: Promise<void>, success: string, answered: number): Promise<void> {
    this.isSending.set(true);
    if (await this.notifications.report(answer, success)) {
      this.auth.user.update((user) => {
        const numberOfUnansweredInvitations = Math.max(0, (user?.numberOfUnansweredInvitations ?? 0) - answered);
        return user && { ...user, numberOfUnansweredInvitations };
      });
      this.invitations.reload();
    }
    this.isSending.set(false);
  }
}
