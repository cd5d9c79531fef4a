import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { NotificationService } from './notification.service';

/** The one place in which a program shows its toasts. */
@Component({
  selector: 'toast-host',
  imports: [TranslatePipe],
  styleUrl: './toast-host.component.css',
  template: `
    <div class="toasts toast-bottom-center" aria-live="polite">
      @for (toast of notifications.toasts(); track toast) {
        <div
          class="toast-note"
          [class.error]="toast.kind === 'error'"
          [attr.role]="toast.kind === 'error' ? 'alert' : null"
        >
          <i class="fa" [class]="toast.kind === 'error' ? 'fa-exclamation-circle' : 'fa-check-circle'"></i>
          <span>{{ toast.text | translate }}</span>
          <button
            type="button"
            class="icon-btn"
            [attr.aria-label]="'toast-host.component.html.Close' | translate"
            (click)="notifications.close(toast)"
          >
            <i class="fa fa-times"></i>
          </button>
        </div>
      }
    </div>
  `,
})
export class ToastHostComponent {
  protected readonly notifications = inject(NotificationService);
}
