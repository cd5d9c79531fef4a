import { Component, computed, inject, viewChildren } from '@angular/core';
import { RouterLink, RouterLinkActive } from '@angular/router';
import { NgbDropdown, NgbDropdownItem, NgbDropdownMenu, NgbDropdownToggle } from '@ng-bootstrap/ng-bootstrap/dropdown';
import { TranslatePipe } from '@ngx-translate/core';
import { AuthService } from '@velko/core/auth/auth.service';
import { closeMenusOnLeaving } from '@velko/core/routing/close-menus';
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
  protected readonly accountUrl = inject(APP_CONFIG).authorizationEndpoint;

  protected readonly user = this.auth.user;
  protected readonly member = computed(() => this.user()?.subscriptionMember);
  protected readonly isAdministrator = computed(() => this.member()?.role === MemberRole.SubscriptionAdministrator);

  private readonly menus = viewChildren(NgbDropdown);

  constructor() {
    closeMenusOnLeaving(this.menus);
  }

  protected logOut(): void {
    void this.auth.signOut();
  }
}
