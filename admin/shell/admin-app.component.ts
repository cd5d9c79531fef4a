import { Component, inject } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { AuthService } from '@velko/core/auth/auth.service';
import { SignInRefusedComponent } from '@velko/core/auth/sign-in-refused.component';
import { keepFocus } from '@velko/core/keyboard/keep-focus';
import { startAtNewPages } from '@velko/core/keyboard/new-pages';
import { ToastHostComponent } from '@velko/core/notifications/toast-host.component';
import { KitStyles } from '@velko/core/styles/kit/kit-styles';
import { restyleWhenResized } from '@velko/core/styles/restyle';

@Component({
  selector: 'my-app',
  imports: [RouterOutlet, SignInRefusedComponent, ToastHostComponent],
  template: `
    @if (auth.refusal()) {
      <sign-in-refused />
    } @else {
      <router-outlet />
    }
    <toast-host />
  `,
})
export class AdminAppComponent {
  protected readonly auth = inject(AuthService);

  constructor() {
    inject(KitStyles);
    startAtNewPages('.page-head h1');
    keepFocus();
    restyleWhenResized();
  }
}
