import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AuthService } from './auth.service';

/** Stands in place of the page when a sign-in did not come about: what happened, and the way to try again. */
@Component({
  selector: 'sign-in-refused',
  imports: [TranslatePipe],
  template: `
    <main class="sign-in-refused">
      <img src="assets/Icon.svg" alt="" />
      <h1>{{ 'sign-in-refused.component.html.You are not signed in' | translate }}</h1>
      <p>
        @if (auth.refusal() === 'access_denied') {
          {{ 'sign-in-refused.component.html.The sign-in was cancelled.' | translate }}
        } @else if (auth.refusal() === 'unknown_person') {
          {{ 'sign-in-refused.component.html.There is no account for you here.' | translate }}
        } @else if (auth.refusal() === 'storage_refused') {
          {{
            'sign-in-refused.component.html.Your browser keeps no data for this page. Allow it, and try again.'
              | translate
          }}
        } @else if (auth.refusal() === 'wrong_clock') {
          {{ 'sign-in-refused.component.html.The clock of this device is wrong. Set it, and try again.' | translate }}
        } @else {
          {{ 'sign-in-refused.component.html.The answer to the sign-in could not be trusted.' | translate }}
          <small>{{ auth.refusal() }}</small>
        }
      </p>
      <button type="button" class="btn btn-primary" (click)="signIn()">
        {{ 'sign-in-refused.component.html.Sign in again' | translate }}
      </button>
      <ng-content />
    </main>
  `,
  styleUrl: './sign-in-refused.component.css',
})
export class SignInRefusedComponent {
  protected readonly auth = inject(AuthService);

  /** The server would let the same person through again: whoever has no account here comes back as another one. */
  protected signIn(): Promise<void> {
    return this.auth.refusal() === 'unknown_person' ? this.auth.signOut() : this.auth.signIn();
  }
}
