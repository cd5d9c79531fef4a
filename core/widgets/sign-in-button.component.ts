import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AuthService } from '../auth/auth.service';
import { SignInKeeper } from '../auth/sign-in-keeper.service';
import { NotificationService } from '../notifications/notification.service';
import { PersonService } from '../users/person.service';

/**
 * For what widgets show to people who are somebody, while nobody is signed in. The page stays as it is: whoever has walked
 * far into a widget, or typed something, goes on there.
 */
@Component({
  selector: 'sign-in-button',
  imports: [TranslatePipe],
  template: `
    <button type="button" class="btn btn-primary" (click)="onSignIn()">
      {{ 'sign-in-button.component.html.Sign in' | translate }}
    </button>
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class SignInButtonComponent {
  private readonly auth = inject(AuthService);
  private readonly keeper = inject(SignInKeeper);
  private readonly notifications = inject(NotificationService);
  private readonly persons = inject(PersonService);

  protected async onSignIn(): Promise<void> {
    await this.keeper.signIn();
    if (!this.auth.isLoggedIn()) return;
    await this.persons.authorize().catch((failure: unknown) => this.notifications.toastrError(failure));
  }
}
