import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AuthService } from '@velko/core/auth/auth.service';

/** For pages that are about the signed-in person, while there is none. */
@Component({
  selector: 'sign-in-offer',
  imports: [TranslatePipe],
  template: `
    <p>{{ 'user.component.html.You are signed out' | translate }}</p>
    <button type="button" class="btn btn-primary" (click)="auth.signIn()">
      {{ 'sign-in-button.component.html.Sign in' | translate }}
    </button>
  `,
  host: { class: 'app-note' },
})
export class SignInOfferComponent {
  protected readonly auth = inject(AuthService);
}
