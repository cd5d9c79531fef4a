import { Component, inject } from '@angular/core';
import { Router, RouterOutlet } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { AuthService } from '@velko/core/auth/auth.service';
import { openPath } from '@velko/core/auth/return-path';
import { SignInRefusedComponent } from '@velko/core/auth/sign-in-refused.component';
import { keepFocus } from '@velko/core/keyboard/keep-focus';
import { startAtNewPages } from '@velko/core/keyboard/new-pages';
import { ToastHostComponent } from '@velko/core/notifications/toast-host.component';
import { restyleWhenResized } from '@velko/core/styles/restyle';
import { followPages } from './follow-pages';
import { followSignOuts } from './follow-sign-outs';

@Component({
  selector: 'my-app',
  imports: [RouterOutlet, SignInRefusedComponent, ToastHostComponent, TranslatePipe],
  template: `
    @if (auth.refusal()) {
      <sign-in-refused>
        <button type="button" class="btn btn-link" (click)="onGoOn()">
          {{ 'app.component.html.Go on without signing in' | translate }}
        </button>
      </sign-in-refused>
    } @else {
      <router-outlet />
    }
    <toast-host />
  `,
})
export class AppComponent {
  protected readonly auth = inject(AuthService);
  private readonly router = inject(Router);

  constructor() {
    followPages();
    followSignOuts();
    startAtNewPages('main h1:not(velko-applet *)', 'main > router-outlet');
    keepFocus();
    restyleWhenResized();
  }

  /** Most applets are open to everybody: back to the page from which the sign-in began. */
  protected async onGoOn(): Promise<void> {
    this.auth.refusal.set(null);
    await openPath(this.router, this.auth.returnPath.get() ?? '/');
  }
}
