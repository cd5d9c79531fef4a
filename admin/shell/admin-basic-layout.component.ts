import { Component, computed, inject } from '@angular/core';
import { Router, RouterOutlet } from '@angular/router';
import { AdminFooterComponent } from './admin-footer.component';
import { AdminTopnavbarComponent } from './admin-topnavbar.component';

@Component({
  selector: 'basic',
  imports: [AdminFooterComponent, AdminTopnavbarComponent, RouterOutlet],
  template: `
    <div id="wrapper">
      <div id="page-wrapper" class="gray-bg">
        @if (router.currentNavigation()) {
          <div class="page-coming"></div>
        }
        <topnavbar [attr.inert]="isArriving() ? '' : null" />
        <router-outlet />
        <div class="toast-room"></div>
        <footer></footer>
      </div>
    </div>
  `,
})
export class AdminBasicLayoutComponent {
  protected readonly router = inject(Router);
  /** It is being found out where a sign-in leads: that would undo what is pressed meanwhile. */
  protected readonly isArriving = computed(
    () => this.router.lastSuccessfulNavigation()?.finalUrl?.toString() === '/subscription-authorize',
  );
}
