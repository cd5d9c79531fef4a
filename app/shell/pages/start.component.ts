import { Component, inject } from '@angular/core';
import { AuthService } from '@velko/core/auth/auth.service';

@Component({
  selector: 'start',
  template: `
    <div class="start-field"><h1>Velko</h1></div>
    <div class="app-page">
      @if (auth.user(); as user) {
        <p>{{ user.name }}</p>
        <button type="button" class="btn btn-primary" (click)="auth.signOut()">Log out</button>
      } @else {
        <button type="button" class="btn btn-primary" (click)="auth.signIn()">Sign in</button>
      }
    </div>
  `,
})
export class StartComponent {
  protected readonly auth = inject(AuthService);
}
