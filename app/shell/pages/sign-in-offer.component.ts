import { Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { SignInButtonComponent } from '@velko/core/widgets/sign-in-button.component';

/** For pages that are about the signed-in person, while there is none. */
@Component({
  selector: 'sign-in-offer',
  imports: [SignInButtonComponent, TranslatePipe],
  template: `
    <p>{{ 'user.component.html.You are signed out' | translate }}</p>
    <sign-in-button />
  `,
  host: { class: 'app-note' },
})
export class SignInOfferComponent {}
