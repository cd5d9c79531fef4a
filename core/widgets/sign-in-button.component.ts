import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AuthService } from '../auth/auth.service';

/** For what is shown to people who are somebody, while nobody is signed in. */
@Component({
  selector: 'sign-in-button',
  imports: [TranslatePipe],
  template: `
    <button type="button" class="btn btn-primary" (click)="auth.signIn()">
      {{ 'sign-in-button.component.html.Sign in' | translate }}
    </button>
  `,
})
export class SignInButtonComponent {
  protected readonly auth = inject(AuthService);
}
