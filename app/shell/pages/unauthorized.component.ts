import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AuthService } from '@velko/core/auth/auth.service';
import { FailurePageComponent } from './failure-page.component';

/** The content is not for this person, or not for people who are signed out. */
@Component({
  selector: 'unauthorized',
  imports: [FailurePageComponent, TranslatePipe],
  template: `
    <failure-page
      heading="unauthorized.component.html.Unauthorized"
      icon="fa-ban"
      text="unauthorized.component.html.You are not authorized to view this content"
      [leadsOn]="auth.isLoggedIn()"
    >
      @if (!auth.isLoggedIn()) {
        <button type="button" class="btn btn-primary" (click)="auth.signIn()">
          {{ 'unauthorized.component.html.Sign in' | translate }}
        </button>
      }
    </failure-page>
  `,
})
export class UnauthorizedComponent {
  protected readonly auth = inject(AuthService);
}
