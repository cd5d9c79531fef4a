import { Component, inject } from '@angular/core';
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
        <topnavbar />
        <router-outlet />
        <div class="toast-room"></div>
        <footer></footer>
      </div>
    </div>
  `,
})
export class AdminBasicLayoutComponent {
  protected readonly router = inject(Router);
}
