import { Component, computed, effect, inject, untracked, viewChildren } from '@angular/core';
import { RouterLink, RouterLinkActive } from '@angular/router';
import { NgbDropdown, NgbDropdownItem, NgbDropdownMenu, NgbDropdownToggle } from '@ng-bootstrap/ng-bootstrap/dropdown';
import { TranslatePipe } from '@ngx-translate/core';
import { AuthService } from '@velko/core/auth/auth.service';
import { closeMenusAfterNavigation } from '@velko/core/routing/close-menus';
import { SubscriptionService } from '@velko/core/users/subscription.service';
import { MemberRole } from '@velko/records/user';
import { APP_CONFIG } from '../app-config';

/** The admin's global menu: applets, notifications, invitations, and the signed-in person. */
@Component({
  selector: 'topnavbar',
  imports: [
    NgbDropdown,
    NgbDropdownItem,
    NgbDropdownMenu,
    NgbDropdownToggle,
    RouterLink,
    RouterLinkActive,
    TranslatePipe,
  ],
  templateUrl: './admin-topnavbar.component.html',
})
export class AdminTopnavbarComponent {
  private readonly auth = inject(AuthService);
  private readonly subscriptions = inject(SubscriptionService);
  protected readonly accountUrl = inject(APP_CONFIG).authorizationEndpoint;

  protected readonly user = this.auth.user;
  protected readonly member = computed(() => this.user()?.subscriptionMember);
  protected readonly isAdministrator = computed(() => this.member()?.role === MemberRole.SubscriptionAdministrator);
  private readonly userGuid = computed(() => this.user()?.userGuid);

  private readonly menus = viewChildren(NgbDropdown);

  constructor() {
    closeMenusAfterNavigation(this.menus);
    effect(() => {
      if (this.userGuid()) untracked(() => void this.getInvitations()); // the answer changes the user
    });
  }

  /** Counts the invitations that wait for an answer. */
  private async getInvitations(): Promise<void> {
    const invitations = await this.subscriptions.getInvitations().catch(() => undefined);
    if (!invitations) return;
    const numberOfUnansweredInvitations = invitations.length;
    this.user.update((user) => user && { ...user, numberOfUnansweredInvitations });
  }

  protected logOut(): void {
    void this.auth.signOut();
  }
}
